/*
 * Puts boards, a table, number balls, a photo and a form on one screen. The render method writes
 * the markup first and then attaches the table, date field and photo zoom to elements found in it.
 * The zoom is kept on the view because it has to be destroyed when the view goes. Clicks and the
 * form's submit event are handled through the events map.
 */
import { $, type DomEvent } from 'site/core/framework';
import { numberReel } from 'site/core/plugins/number-reel';
import BallsSubTmpl from 'site/core/templates/BallsSubTmpl.html';
import { FormUtils } from 'site/core/utils/common/FormUtils';
import { PhotoZoom } from 'site/core/utils/common/PhotoZoom';
import { BaseView } from 'site/core/views/BaseView';
import { TableSubView } from 'site/core/views/TableSubView';
import { NativeDatePickerWidget } from 'site/core/widgets/NativeDatePickerWidget';
import ticket from 'site/skin/images/ticket-barcode.svg';

const marks = ['digitalPlayslip', 'wagering', 'venuo wagering', 'convenience', 'default', 'groupPlay'];
/**
 * Each row holds six numbers, matching the five plus one balls declared in numbers.
 */
const wager = {
  classname: 'powerball',
  secondaryName: 'Power Ball',
  rows: [
    [5, 12, 23, 34, 45, 7],
    [2, 19, 31, 47, 60, 21],
  ],
  numbers: [{ numBalls: 5 }, { numBalls: 1 }],
};

export class PartsView extends BaseView {
  /**
   * With declare this is a type only: no field initializer runs after the base constructor to
   * reset the value.
   */
  declare zoom: PhotoZoom;

  override events() {
    return {
      'submit form': this.read,
      'click [data-spin]': this.spin,
      'click [name=day]': (tap: DomEvent) =>
        NativeDatePickerWidget.showNativeDatePicker(tap, new Date(), new Date(), 'auto'),
    };
  }

  override render() {
    this.renderPanels({ title: 'Boards, tables, forms' }).renderTemplate(
      () => `<h1 class="sr-only">Parts</h1><div class="stack">
        <section class="board is-powerball">${this.compileTemplate(BallsSubTmpl, wager)}</section>
        <div class="card" data-table></div>
        <div class="card card__body"><p data-reels>${[7, 3, 8].map((number) => `<span class="ball">${number}</span>`).join(' ')}</p>
          <button type="button" class="button button--small" data-spin>Spin</button></div>
        <div class="card card__body" data-photos><img src="${ticket}" alt="A ticket" /></div>
        <form class="card card__body stack">
          <label class="field"><span class="field__label">City</span><input class="field__input" name="address.city" value="Corvallen" /></label>
          <label class="field"><span class="field__label">Day</span><input class="field__input" name="day" ${NativeDatePickerWidget.getDatePickerFieldType()} /></label>
          <button class="button">To record</button><output></output>
        </form>
        <ul class="card card__body">${marks.map((mark) => `<li data-qz-appfeature="${mark}">${mark}</li>`).join('')}</ul>
        <button type="button" class="button" data-feature-name="barcodescanner">Only on phones with a camera</button>
      </div>`,
    );
    const columns = ['Match', 'Winners', 'Prize'];
    // The table takes its element from the markup just rendered, so this cannot move above
    // renderTemplate.
    const table = new TableSubView({ el: this.$('[data-table]')[0], columns, rows: [['5 of 5', '0', '$1,000,000']] });
    // Registered as a part of this view before it is rendered.
    this.addPart(table).render();
    const day = this.$('[name=day]')[0] as HTMLInputElement;
    // Both calls work on the input itself, so it has to be in the page markup by now. The range
    // starts from today, and today is also the date filled in.
    NativeDatePickerWidget.setRange(day, new Date());
    NativeDatePickerWidget.setDate(new Date(), day);
    this.zoom = new PhotoZoom(this.$('[data-photos]'));
    return this;
  }

  /**
   * Relies on render having run, since that is where zoom is set. The zoom is destroyed before the
   * base class does its own removal.
   */
  override onViewRemove() {
    this.zoom.destroy();
    super.onViewRemove();
  }

  spin(event: DomEvent) {
    numberReel(this.$('[data-reels] .ball'));
    // The button is disabled once the reels have been started, so one rendering gives one spin.
    this.disableButton($(event.currentTarget));
  }

  read(event: DomEvent) {
    // Without this the browser would submit the form itself and leave the screen.
    event.preventDefault();
    const form = event.currentTarget as HTMLElement as HTMLFormElement;
    // Written as text, so markup typed into a field is displayed and not interpreted.
    this.$('output').text(JSON.stringify(FormUtils.serializeJSON(form)));
  }
}
