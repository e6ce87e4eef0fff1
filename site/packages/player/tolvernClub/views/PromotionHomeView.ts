import type { EventCallback, Fields } from 'site/core/framework';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import type { Promotion } from '../config';
import PromotionHomeTmpl from '../templates/PromotionHomeTmpl.html';
import { promoBanner } from '../utils/banners';
import { type PromotionContent, readContent, webAddress } from '../utils/content';
import { CLUB_HOME } from '../utils/routes';
import { BannerPageView } from './BannerPageView';

const MENU = '#secondChance/menu';

/** A way from a promotion's home to one of its pages; `label` names it in the reports. */
export type Door = [text: string, icon: string, route: string, label: string];

/** What a promotion adds to its home; all is markup. */
export interface HomeExtras {
  /** Beside the title. */
  action?: string;
  aboveDoors?: string;
  belowDoors?: string;
}

/**
 * The home of every promotion: banner, doors and rules. What can't be read is told in its place, since the doors are of
 * use without it, and a message would push aside the news of an entry that has just been made.
 */
export abstract class PromotionHomeView extends BannerPageView {
  declare protected content: PromotionContent | undefined;
  declare private extras: HomeExtras | undefined;
  declare private failure: string | undefined;

  abstract get promotion(): Promotion;

  abstract doors(): Door[];

  /** The button at the foot of the page, for promotions that have one. */
  scanTicket?(): void;

  async loadExtras(): Promise<HomeExtras> {
    return {};
  }

  override get section() {
    return this.promotion.section;
  }

  protected get bannerRecord(): Fields | undefined {
    return this.content?.advertised;
  }

  protected get backUrl() {
    return NavigationManager.backButtonUrl === MENU ? MENU : CLUB_HOME;
  }

  override events(): Record<string, EventCallback> {
    return {
      ...super.events(),
      'click #scanTicket': () => this.scanTicket?.(),
      'click #tryAgain': () => this.carryOut(() => this.whileShown(this.load()).then(() => this.render())),
    };
  }

  override async handlePageChange(..._parameters: string[]) {
    await this.load();
    await this.changePage();
  }

  override render() {
    const { title, banner, rules } = this.promotion;
    NavigationManager.setBackButtonUrl(this.backUrl);
    return this.renderPanels({ backUrl: this.backUrl }).renderTemplate(PromotionHomeTmpl, {
      ...this.extras,
      title,
      failure: this.failure,
      banner: promoBanner(this.bannerRecord, title, banner),
      doors: this.doors(),
      rules: rules && { name: rules.name, address: webAddress(this.content?.record[rules.field], rules.base) },
      canScan: this.scanTicket && this.extras,
    });
  }

  private async load() {
    this.failure = undefined;
    const noteFailure = (error: unknown) => {
      this.failure ??= failureText(error);
      return undefined;
    };
    [this.content, this.extras] = await Promise.all([
      readContent(this.promotion.document).catch(noteFailure),
      this.loadExtras().catch(noteFailure),
    ]);
  }
}
