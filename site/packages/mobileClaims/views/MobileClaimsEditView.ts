/*
 * Shows one group of a claim's details, picked by the name in the route. If the page has
 * `changes`, it is a form: the main button checks it, and `save` puts what `changes` returns into
 * the claim. If not, the main button just leaves, as cancel does.
 */
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { texts } from 'site/nls/i18n';
import type { FormValues } from 'site/packages/player/managePersonalInfo/views/FieldsView';
import ClaimFormTmpl from '../templates/ClaimFormTmpl.html';
import { type EditPage, editPages, editValues } from '../utils/editPages';
import { MobileClaimsManager } from '../utils/MobileClaimsManager';
import { STEPS } from '../utils/steps';
import { ClaimFormView } from './ClaimFormView';

/** One group of the claim's details on a page of its own. Every way out leads to the review. */
export class MobileClaimsEditView extends ClaimFormView {
  declare private page: EditPage;

  override async handlePageChange(name: string) {
    const pages = editPages();
    // A plain lookup would also find inherited names such as "constructor"; this lets through only
    // the pages' own keys.
    if (!Object.hasOwn(pages, name)) return NavigationUtils.replace('#');
    this.page = pages[name] as EditPage;
    MobileClaimsManager.populateModelWithDefaults();
    await this.changePage();
  }

  protected frame() {
    return { backUrl: STEPS.review, confirmLabel: texts.save };
  }

  protected content() {
    return this.compileTemplate(ClaimFormTmpl, { above: this.page.notice });
  }

  protected initialValues() {
    return editValues(MobileClaimsManager.getClaimsModel());
  }

  protected groups() {
    const { title, fields, changes } = this.page;
    // Without `changes` nothing is stored, so the fields are copied without their rules and no
    // answer is measured against them.
    return [{ title, fields: changes ? fields : fields.map(({ rules: _rules, ...field }) => field) }];
  }

  protected override proceed() {
    return this.page.changes ? super.proceed() : this.cancel();
  }

  protected save(values: FormValues) {
    MobileClaimsManager.update(this.page.changes?.(values) ?? {});
    this.redirect(STEPS.review);
  }

  /**
   * Skips the base's question and reset, since the claim must still be there for the review.
   */
  protected override cancel() {
    this.redirect(STEPS.review);
  }
}
