/*
 * Runs the form about the claimant, from the claim model to answers and back. Before drawing,
 * missing personal info is loaded and the model gets its defaults; `answersOf` then makes the
 * answers, and `toClaimFields` turns them back for storing.
 */
import ClaimFormTmpl from '../templates/ClaimFormTmpl.html';
import { type Answers, answersOf, settle, toClaimFields } from '../utils/claimantAnswers';
import { claimantGroups } from '../utils/claimantFields';
import { MobileClaimsManager } from '../utils/MobileClaimsManager';
import { FROM_REVIEW, STEPS } from '../utils/steps';
import { ClaimFormView } from './ClaimFormView';

/** Asks what the lottery needs to pay a prize and report it: tax number, document, and how to pay. */
export class MobileClaimsSubmissionStepOneView extends ClaimFormView<Answers> {
  declare private isFromReview: boolean;

  override async handlePageChange(action?: string) {
    // Set before `changePage`, and decides where `cancel` leads.
    this.isFromReview = action === FROM_REVIEW;
    if (!MobileClaimsManager.getPersonalInfoModel()) await MobileClaimsManager.loadPersonalInfo();
    MobileClaimsManager.populateModelWithDefaults();
    await this.changePage();
  }

  protected frame() {
    return { step: 1, backUrl: '#' };
  }

  protected override header() {
    // The header's Back runs `cancel`, so it asks before the claim is dropped, or returns to the
    // review.
    return { ...super.header(), backFunction: () => this.cancel() };
  }

  protected content() {
    return this.compileTemplate(ClaimFormTmpl);
  }

  protected initialValues() {
    return answersOf(MobileClaimsManager.getClaimsModel());
  }

  protected groups(answers: Answers) {
    return claimantGroups(answers);
  }

  protected override settle(before: Answers, now: Answers) {
    // Calls the imported function, not this method, so there is no recursion.
    return settle(before, now);
  }

  protected save(answers: Answers) {
    MobileClaimsManager.update(toClaimFields(answers));
    this.redirect(STEPS.consents);
  }

  protected override cancel() {
    // From the review the claim has to survive, while the base's way resets it after a yes.
    return this.isFromReview ? this.redirect(STEPS.review) : super.cancel();
  }
}
