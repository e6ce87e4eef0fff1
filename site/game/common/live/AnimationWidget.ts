import { SECOND } from 'site/config/durations';
import type { Fields } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseSubView } from 'site/core/views/BaseSubView';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import type { AnimationControls, Bridge, BridgeName, HostWindow } from './stage/bridge';
import AnimationFrameTmpl from './templates/AnimationFrameTmpl.html';

/** How long a frame may take until it reports ready. */
const PATIENCE = 15 * SECOND;
/** The draws are handed over once the frame's own call has returned. */
const HAND_OVER = 100;

/** The page that plays a game's draws. */
export interface Animation {
  /** Beside the app's page. */
  address: string;
  /** Width by height. */
  ratio: number;
  bridge: BridgeName;
  /** Stands before the topics under which its reports are published. */
  topicPrefix: string;
  /** What else the page may ask the app. */
  queries?: object;
}

/** Holds the frame of an animation, and is the bridge to it: reports become topics of the bus, steps become calls. */
export class AnimationWidget extends BaseSubView {
  declare options: { animation: Animation; title: string } & Fields;
  declare private anim: AnimationControls | undefined;
  declare private timer: ReturnType<typeof setTimeout> | undefined;
  /** The frame may be before the page has slid in. */
  declare private isReady: boolean;
  declare private onReady: (() => void) | undefined;

  override messageBusEventHandlers() {
    return {
      [this.readyTopic]: () => {
        this.isReady = true;
        this.onReady?.();
      },
    };
  }

  override render() {
    const { bridge, topicPrefix, queries } = this.options.animation;
    const api: Bridge = {
      ...queries,
      flashAnimationReady: () => MessageBus.publish(this.readyTopic),
      event: (name, data) => MessageBus.publish(`${topicPrefix}_ANIMATION_${name}`, data),
    };
    const host: HostWindow = window;
    host.tessaloom = { ...host.tessaloom, [bridge]: api };
    return this.renderTemplate(AnimationFrameTmpl, this.options);
  }

  /** Plays the draws as soon as the frame can, and answers whether it ever could. No answer once the widget has gone. */
  animate(draws: Draw[]): Promise<boolean> {
    return new Promise((resolve) => {
      this.timer = setTimeout(resolve, PATIENCE, false);
      this.onReady = () => {
        clearTimeout(this.timer);
        this.timer = setTimeout(() => {
          this.anim = this.findControls();
          this.anim?.drawDataReady({ draws });
          resolve(!!this.anim);
        }, HAND_OVER);
      };
      if (this.isReady) this.onReady();
    });
  }

  nextDraw() {
    this.anim?.nextDraw();
  }

  previousDraw() {
    this.anim?.prevDraw();
  }

  override remove() {
    clearTimeout(this.timer);
    return super.remove();
  }

  private get readyTopic() {
    return `${this.options.animation.topicPrefix}_FLASH_ANIMATION_READY`;
  }

  /** A page offers them under one name, or as globals of its own. */
  private findControls() {
    const page = this.el.querySelector('iframe')?.contentWindow as unknown as
      | (AnimationControls & { exportRoot?: AnimationControls })
      | undefined;
    return page?.exportRoot ?? page;
  }
}
