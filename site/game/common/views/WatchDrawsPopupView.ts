/*
 * The popup looks up a game by its `classname` and sets the form for watching draws inside its own
 * frame. The form closes the popup just before it leads to the drawings.
 */
import type { Fields } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import WatchDrawsPopupTmpl from 'site/game/common/templates/WatchDrawsPopupTmpl.html';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { WatchDrawsFormWidget } from './WatchDrawsFormWidget';

/** Opened with the `classname` of a game whose drawings can be watched. */
export class WatchDrawsPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return WatchDrawsPopupTmpl;
  }

  override createEl(selector?: string, params: Fields = {}) {
    const game = GameConfigurationManager.getGameConfiguration(params.classname);
    super.createEl(selector, { ...params, game });
    // Added as a part of the popup, then drawn into the wrapper, which is there only after
    // `super.createEl` has run the template.
    const form = this.addPart(new WatchDrawsFormWidget({ game, onNavigateCallback: () => this.close() }));
    this.$('[data-qz-selector=formWrapper]').append(form.render().el);
    return this.$el;
  }
}
