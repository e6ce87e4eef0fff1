/*
 * Has the identity document photographed: the base class draws the single frame named here, and
 * its photo opens the way to the ticket's photos.
 */
import { idFrame } from '../utils/photoFrames';
import { backTo, STEPS } from '../utils/steps';
import { PhotoStepView } from './PhotoStepView';

/** The photo of the identity document. */
export class MobileClaimsSubmissionStepThreeView extends PhotoStepView {
  protected frame() {
    return { step: 3, backUrl: backTo(STEPS.consents) };
  }

  protected photoFrames() {
    return [idFrame()];
  }

  protected proceed() {
    this.redirect(STEPS.ticketPhotos);
  }
}
