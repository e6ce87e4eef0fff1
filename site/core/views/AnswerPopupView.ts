import type { DomEvent, EventCallback, Fields } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BasePopupView } from './BasePopupView';
import type { Template } from './CommonBaseView';

/** Shows a template whose buttons, marked `data-answer`, each close it with their word. */
class AnswerPopupView extends BasePopupView {
  declare private answer: string | undefined;

  override get popupType() {
    return this.options.popupType ?? 'standard';
  }

  override events(): Record<string, EventCallback> {
    return { 'click [data-answer]': this.takeAnswer };
  }

  override getTemplate() {
    return this.templateParams.template;
  }

  override cancelCallback() {
    return this.options.answered(this.answer);
  }

  private takeAnswer(event: DomEvent) {
    this.answer = event.currentTarget.dataset.answer;
    this.close(event);
  }
}

/** Gives the player's answer once the popup has gone; none, if it was closed in another way. */
export const askInPopup = (template: Template, data: Fields = {}, popupType?: 'centered') =>
  new Promise<string | undefined>((answered) =>
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: AnswerPopupView,
      createElTemplateParams: { ...data, template },
      popupType,
      answered,
    }),
  );
