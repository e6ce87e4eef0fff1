/*
 * Puts the privacy notice above the consents and a signature below them, and stores the answers in
 * the claim. The route's action tells whether the player came from the review, which decides where
 * Back and cancel lead.
 */
import { Session } from 'site/core/utils/session/Session';
import type { FormValues } from 'site/packages/player/managePersonalInfo/views/FieldsView';
import ClaimFormTmpl from '../templates/ClaimFormTmpl.html';
import PrivacyNoticeTmpl from '../templates/PrivacyNoticeTmpl.html';
import SignatureTmpl from '../templates/SignatureTmpl.html';
import { consentFields, consentValues } from '../utils/consentFields';
import { MobileClaimsManager } from '../utils/MobileClaimsManager';
import { backTo, FROM_REVIEW, STEPS } from '../utils/steps';
import { ClaimFormView } from './ClaimFormView';

/** The privacy notice and the two consents, signed with the account's name. */
export class MobileClaimsSubmissionStepTwoView extends ClaimFormView {
  declare private isFromReview: boolean;

  override async handlePageChange(action?: string) {
    // Must be set before `changePage`, since `frame` reads it for the back address while the page
    // is drawn.
    this.isFromReview = action === FROM_REVIEW;
    await this.changePage();
  }

  protected frame() {
    return { step: 2, backUrl: this.isFromReview ? STEPS.review : backTo(STEPS.details) };
  }

  protected content() {
    // The session cuts a long first name short, which won't do for a signature.
    const { firstName, lastName } =
      MobileClaimsManager.getPersonalInfoModel()?.attributes ?? Session.getPlayerData() ?? {};
    // A missing part leaves no stray space: with only a last name "Lee" the signature is "Lee",
    // and with neither it is empty.
    const signature = [firstName, lastName].filter(Boolean).join(' ');
    return this.compileTemplate(ClaimFormTmpl, {
      above: PrivacyNoticeTmpl({}),
      below: this.compileTemplate(SignatureTmpl, { signature }),
    });
  }

  protected initialValues() {
    return consentValues(MobileClaimsManager.getClaimsModel());
  }

  protected groups() {
    return [{ fields: consentFields() }];
  }

  /** One answer points out that the other is missing. */
  protected override follow() {
    // Comes first, as it hands the fields their new values, on which the check then passes
    // judgement.
    super.follow();
    this.fields.check();
  }

  /**
   * The answers go into the model under the fields' own names, without the conversion that step
   * one needs.
   */
  protected save(consents: FormValues) {
    MobileClaimsManager.update(consents);
    this.redirect(STEPS.idPhoto);
  }

  protected override cancel() {
    // Returning to the review keeps the claim; the base would ask and then reset it.
    return this.isFromReview ? this.redirect(STEPS.review) : super.cancel();
  }
}
