/*
 * Shows the claim's rows, consents and photos as they stand in the claim model, and submits the
 * claim. Personal info is loaded before anything is drawn. The main button first looks for missing
 * rows and stops with an alert if there are some; otherwise it sends the claim and replaces the
 * page with the last step, whose route carries the returned id. Errors end in `showFailure`, which
 * logs a shortened message and shows the whole one.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { texts } from 'site/nls/i18n';
import { FieldsView } from 'site/packages/player/managePersonalInfo/views/FieldsView';
import ReviewTmpl from '../templates/MobileClaimsSubmissionStepFiveTmpl.html';
import { consentFields, consentValues } from '../utils/consentFields';
import { fixed } from '../utils/fieldKinds';
import { MobileClaimsManager } from '../utils/MobileClaimsManager';
import { idFrame, ticketFrames } from '../utils/photoFrames';
import { missingRows, reviewRows } from '../utils/reviewRows';
import { backTo, FROM_REVIEW, STEPS } from '../utils/steps';
import { ClaimUnconfirmed, submitClaim } from '../utils/submitClaim';
import { PhotoStepView } from './PhotoStepView';

/** Shows all that the claim will carry, and sends it. */
export class MobileClaimsSubmissionStepFiveView extends PhotoStepView {
  /** The player may come from changing the account. */
  override async handlePageChange() {
    // Loaded on every visit, whereas step one skips this when a model is already there.
    await MobileClaimsManager.loadPersonalInfo();
    await this.changePage();
  }

  override render() {
    super.render();
    const el = this.$('[data-qz-selector=fields]')[0];
    const values = consentValues(MobileClaimsManager.getClaimsModel());
    // No reference is kept, because no answers are read back here: they are changed on the
    // consents page, which `content` links to.
    this.addPart(new FieldsView({ el, groups: [{ fields: consentFields().map(fixed) }], values })).render();
    return this;
  }

  /** A review that couldn't be opened leads to the step before it. */
  override showFailure(error: unknown, redirectUrl?: string) {
    // A redirect address means the page has to be left. The one passed in is dropped in favour of
    // this step's own way back.
    if (redirectUrl) return super.showFailure(error, this.frame().backUrl);
    const message = failureText(error);
    // What testers read below an empty line may quote the claim.
    const told = message.split('<br><br>')[0]?.replace(/<[^>]*>/g, ' ');
    SiteAnalyticsManager.execute('mobile-claims_step_two_error_popup_text', { message: told });
    const count = () => SiteAnalyticsManager.execute('mobile-claims_step_two_error_popup_button', { buttonName: 'ok' });
    // Only an unconfirmed claim gives the alert a route to go on to. After other errors there is
    // none, so the review stays.
    const next = error instanceof ClaimUnconfirmed ? '#myClaims' : undefined;
    this.showAlert(message, '', next, count, undefined, texts.ok);
  }

  protected frame() {
    return { step: 5, backUrl: backTo(STEPS.ticketPhotos), confirmLabel: texts.submit };
  }

  /**
   * The base's markup holds the place that `drawPhotos` fills; without it the review would show no
   * photos.
   */
  protected override content() {
    const lists = reviewRows(MobileClaimsManager.getClaimsModel());
    return (
      this.compileTemplate(ReviewTmpl, { lists, consentsUrl: `${STEPS.consents}/${FROM_REVIEW}` }) + super.content()
    );
  }

  protected photoFrames() {
    return [{ ...idFrame(), prompt: texts.claimSteps.uploadId }, ...ticketFrames()];
  }

  protected async proceed() {
    const missing = missingRows(MobileClaimsManager.getClaimsModel());
    if (missing.length) return this.showAlert(`${texts.claimSteps.missing}<br><br><b>${missing.join('<br>')}</b>`, '');
    const isSent = await this.carryOut(async () => {
      const id = await submitClaim();
      // A player who has left while the claim was being sent isn't pulled to the last step.
      // Encoding keeps the id in one piece of the route: "A/7" becomes "A%2F7". A missing id
      // travels as "null".
      if (this.isOnPage()) NavigationUtils.replace(`${STEPS.inProgress}/${encodeURIComponent(id ?? 'null')}`);
    });
    // The last step may be a moment in coming.
    if (isSent) this.disableButton(this.$('button'));
  }
}
