import { mobileapp } from 'site/core/mobileapp';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { texts } from 'site/nls/i18n';

/** For pages on a detour from a game: going back asks before the chosen numbers are lost. */
export function guardChosenNumbers() {
  if (NavigationManager.registrationSuccessfulUrl?.includes('game')) {
    mobileapp.backConfirmMessage = texts.leaveBoardSelectionWarning;
  }
}
