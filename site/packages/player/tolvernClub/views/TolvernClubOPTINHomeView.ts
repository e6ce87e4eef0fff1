import { texts } from 'site/nls/i18n';
import { promotions } from '../config';
import { clubRoute } from '../utils/routes';
import { type Door, PromotionHomeView } from './PromotionHomeView';

/** Players enter the sweepstakes from the club's mails; here are the results and the rules. */
export class TolvernClubOPTINHomeView extends PromotionHomeView {
  override get viewName() {
    return 'tolvernClub-optInSweepstakes-home';
  }

  override get promotion() {
    return promotions().OPTIN;
  }

  override doors(): Door[] {
    const { resultsAndWinnersSweepstakes } = texts.tolvernClubSection;
    return [[resultsAndWinnersSweepstakes, 'trophy', clubRoute('optin', 'resultsandwinners'), 'results & winners']];
  }
}
