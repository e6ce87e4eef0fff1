import { $, type DomEvent, type Elements, type Fields } from 'site/core/framework';
import { hasContacts, pickContact } from 'site/core/utils/plugins/contacts';
import { BaseSubView } from 'site/core/views/BaseSubView';
import type { Template } from 'site/core/views/CommonBaseView';

/**
 * Rows of a form that the player adds and removes; the first one stays. The template finds `index`, which no two rows
 * share, `isFirst` and `hasContacts`. It marks its inputs with `data-value`, and its place in the list "rowNumber".
 */
export class FormRows<Name extends string> extends BaseSubView {
  declare options: { el: HTMLElement | undefined; template: Template } & Fields;
  declare private lastIndex: number | undefined;

  override events() {
    return {
      'click [data-qz-selector=removeRow]': this.removeRow,
      'click [data-qz-selector=openContacts]': this.openContacts,
    };
  }

  get count() {
    return this.$el.children().length;
  }

  /** Gives the new row's first input. */
  add(values: Partial<Record<Name, string>> = {}): Elements {
    this.lastIndex = (this.lastIndex ?? 0) + 1;
    const data = { index: this.lastIndex, isFirst: !this.count, hasContacts: hasContacts() };
    const row = $(this.compileTemplate(this.options.template, data).trim()).appendTo(this.el);
    this.fill(row, values);
    return row.find('input').first();
  }

  /** Of each row, without blanks around them. */
  values(): Record<Name, string>[] {
    return [...this.el.children].map((row) =>
      Object.fromEntries([...row.querySelectorAll('input')].map(({ dataset, value }) => [dataset.value, value.trim()])),
    );
  }

  private removeRow({ currentTarget }: DomEvent) {
    const row = this.rowOf(currentTarget);
    row.prev().find('input').first().trigger('focus');
    row.remove();
    this.changed();
  }

  private async openContacts({ currentTarget }: DomEvent) {
    const row = this.rowOf(currentTarget);
    const contact = await pickContact().catch((error) => this.showFailure(error));
    // A contact who has nothing of what the row asks for leaves it alone.
    if (contact && (contact.email || row.find('[data-value=name]').length)) this.fill(row, contact);
  }

  private fill(row: Elements, values: Record<string, string | undefined>) {
    for (const input of row.find('input').get()) {
      input.value = values[input.dataset.value ?? ''] ?? '';
      input.dispatchEvent(new Event('change', { bubbles: true }));
    }
    this.changed();
  }

  private rowOf(control: HTMLElement) {
    return this.$el.children().has(control);
  }

  private changed() {
    for (const [place, row] of [...this.el.children].entries())
      $(row)
        .find('[data-qz-selector=rowNumber]')
        .text(place + 1);
    this.$el.trigger('input');
  }
}
