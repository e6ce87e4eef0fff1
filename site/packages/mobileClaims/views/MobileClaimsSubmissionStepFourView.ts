/*
 * Has the ticket photographed: the base class draws the frames named here and opens the way to the
 * review once each has its photo.
 */
import { ticketFrames } from '../utils/photoFrames';
import { backTo, STEPS } from '../utils/steps';
import { PhotoStepView } from './PhotoStepView';

/** The photos of the ticket. */
export class MobileClaimsSubmissionStepFourView extends PhotoStepView {
  protected frame() {
    return { step: 4, backUrl: backTo(STEPS.idPhoto) };
  }

  protected photoFrames() {
    return ticketFrames();
  }

  protected proceed() {
    this.redirect(STEPS.review);
  }
}
