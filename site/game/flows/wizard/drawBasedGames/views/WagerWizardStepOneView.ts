/*
 * Offers the ways to fill a draw-based wager and, where the game has it, system play. The models
 * are made anew in `prepare`, before anything is chosen. A route can name favorites or recent play
 * as its pick method, and the matching popup then opens by itself. The system play controls read
 * and write the wager through `systemPlayChoice`, and `showSystemPlay` brings the page in line
 * afterwards.
 */
import type { DomEvent } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import { RecentPlayManager } from 'site/game/common/managers/RecentPlayManager';
import { showFavoritesGamesPopup } from 'site/game/common/utils/wager/playFavorites';
import { systemPlayChoice } from 'site/game/common/utils/wager/wagerOptions';
import { DrawGameSummaryView } from 'site/game/common/views/DrawGameSummaryView';
import { drawBasedSteps } from '../stepNames';
import WagerWizardStepOneTmpl from '../templates/WagerWizardStepOneTmpl.html';

/** Begins a new wager, whatever was left of an earlier one, and asks how to fill it. */
export class WagerWizardStepOneView extends DrawGameSummaryView {
  override get step() {
    return 1;
  }

  override stepNames() {
    return drawBasedSteps(this);
  }

  override events() {
    return {
      'click [data-qz-selector=recentPlay]': this.recentPlay,
      'change [data-qz-selector=systemPlayPickerCheckbox]': this.toggleSystemPlayPicker,
      'click [data-qz-selector=systemPlayPicker]': this.selectSystemPlayPicker,
    };
  }

  override prepare() {
    this.initModels();
    FavoritesManager.resetState();
  }

  override async handlePageChange(...route: Parameters<DrawGameSummaryView['handlePageChange']>) {
    // The base class has to finish with the route first, since the popups below depend on the pick
    // method and the game.
    await super.handlePageChange(...route);
    if (this.pickMethod === 'favorites') this.favorites();
    if (this.pickMethod === 'recentPlay') this.recentPlay();
  }

  override render() {
    const { game } = this;
    this.renderPanels({ backUrl: this.routeTo(0), hideHeaderMyFavoritesButton: false });
    // System play is offered only if the game allows it and also lists at least one bet type.
    return this.renderTemplate(WagerWizardStepOneTmpl, {
      game,
      header: this.wizardHeader(),
      nextStep: this.routeTo(2),
      offersSystemPlay: game.enableSystemWagering && game.systemBetTypes?.length,
    });
  }

  favorites() {
    // Self-exclusion is checked for players who are signed in; a guest goes straight on to the
    // popup.
    if (Session.isAuthenticated() && Session.isSelfExcluded) MessageBus.publish(MessageBus.EVENTS.SELF_EXCLUDED_PLAYER);
    else void showFavoritesGamesPopup(this.game);
  }

  recentPlay() {
    // Shared by both branches, so a guest gets the popup after signing in without tapping again.
    const choose = () => void RecentPlayManager.showRecentPlayGamesPopup(this.game);
    if (Session.isAuthenticated()) choose();
    else MessageBus.publish(MessageBus.EVENTS.OPEN_LOGIN_POPUP, { loginSuccessCallback: choose });
  }

  toggleSystemPlayPicker({ currentTarget }: DomEvent) {
    const { values, choose } = systemPlayChoice(this.getWagerModel());
    const [first] = values;
    // Ticking the box takes the first bet type as the start value. Unticking it, or having no
    // types to offer, removes the field from the wager.
    if (first && (currentTarget as HTMLInputElement).checked) choose(first.value);
    else this.getWagerModel().unset('systemBetType');
    this.showSystemPlay();
  }

  selectSystemPlayPicker() {
    this.openChoicePopup(systemPlayChoice(this.getWagerModel()), () => this.showSystemPlay());
  }

  private showSystemPlay() {
    // Read anew on each call, because the wager has just changed. Without a chosen type the picker
    // is hidden and its label emptied.
    const { chosen } = systemPlayChoice(this.getWagerModel());
    this.$('[data-qz-selector=systemPlayPicker]').prop('hidden', !chosen);
    this.$('[data-qz-selector=systemBetTypeLabel]').html(chosen?.text ?? '');
  }
}
