import { $, type Elements } from 'site/core/framework';
import PhotoZoomTmpl from 'site/core/templates/PhotoZoomTmpl.html';
import { texts } from 'site/nls/i18n';
import { followGestures, type Point } from './gestures';

/** How much larger a tap makes a picture, and two fingers at most. */
const [NEAR, NEAREST] = [2.5, 5];
/** In pixels: a shorter swipe springs back. */
const SWIPE = 60;
const STEPS: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 };
const STILL: Point = { x: 0, y: 0 };

const within = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most);

/**
 * Pictures over the whole screen, one at a time. A tap or two fingers go near, and a finger then moves the picture. From
 * afar a swipe sideways brings the next one, and a swipe up or down closes.
 */
export class ZoomViewer {
  private readonly dialog: Elements;
  private scale = 1;
  /** Of the picture's middle from the screen's. */
  private offset = STILL;
  private swipe = STILL;

  constructor(
    private readonly images: HTMLImageElement[],
    private index: number,
  ) {
    this.dialog = $(PhotoZoomTmpl({ texts, images })).appendTo('body');
    this.dialog
      .on('close', () => this.close())
      .on('click', '[data-qz=close]', () => this.close())
      .on('click', '[data-qz=zoom]', () => this.toggle(STILL))
      .on('keydown', ({ key = '' }) => void (STEPS[key] && this.turn(STEPS[key])));
    followGestures(this.dialog.find('.photo-zoom__track')[0]!, {
      tap: (point) => this.toggle(this.fromMiddle(point)),
      drag: (by) => this.drag(by),
      pinch: (factor, point) => this.zoom(this.scale * factor, this.fromMiddle(point)),
      hold: () => this.dialog.addClass('is-held'),
      release: () => this.release(),
    });
    this.draw();
    this.element.showModal();
  }

  get isOpen() {
    return this.element.open;
  }

  close() {
    this.element.close();
    this.dialog.remove();
  }

  private toggle(point: Point) {
    this.zoom(this.scale > 1 ? 1 : NEAR, point);
  }

  /** What lies at the point stays there. */
  private zoom(wanted: number, { x, y }: Point) {
    const scale = within(wanted, 1, NEAREST);
    const factor = scale / this.scale;
    this.scale = scale;
    this.swipe = STILL;
    this.moveTo(x - (x - this.offset.x) * factor, y - (y - this.offset.y) * factor);
  }

  private drag({ x, y }: Point) {
    if (this.scale > 1) return this.moveTo(this.offset.x + x, this.offset.y + y);
    this.swipe = { x: this.swipe.x + x, y: this.swipe.y + y };
    this.draw();
  }

  private release() {
    const { x, y } = this.swipe;
    this.swipe = STILL;
    this.dialog.removeClass('is-held');
    if (Math.abs(y) > Math.max(Math.abs(x), 2 * SWIPE)) this.close();
    else if (Math.abs(x) > SWIPE) this.turn(-Math.sign(x));
    else this.draw();
  }

  private turn(step: number) {
    this.index = within(this.index + step, 0, this.images.length - 1);
    this.zoom(1, STILL);
  }

  /** No further than until the picture's edge meets the screen's. */
  private moveTo(x: number, y: number) {
    const { naturalWidth, naturalHeight } = this.images[this.index]!;
    const { clientWidth, clientHeight } = this.element;
    const size = this.scale * Math.min(clientWidth / naturalWidth, clientHeight / naturalHeight);
    const spareX = Math.max(0, naturalWidth * size - clientWidth) / 2;
    const spareY = Math.max(0, naturalHeight * size - clientHeight) / 2;
    this.offset = { x: within(x, -spareX, spareX), y: within(y, -spareY, spareY) };
    this.draw();
  }

  private draw() {
    const { dialog, index, scale, offset, swipe } = this;
    const shift = `calc(${-100 * index}% + ${swipe.x}px), ${Math.abs(swipe.y) > Math.abs(swipe.x) ? swipe.y : 0}px`;
    dialog.find('.photo-zoom__track').css('transform', `translate(${shift})`);
    const shown = dialog.find('img').css('transform', '').attr('aria-hidden', 'true').eq(index);
    shown.css('transform', `translate(${offset.x}px, ${offset.y}px) scale(${scale})`).removeAttr('aria-hidden');
    dialog.find('[data-qz=zoom]').attr('aria-pressed', String(scale > 1));
  }

  private fromMiddle({ x, y }: Point): Point {
    return { x: x - this.element.clientWidth / 2, y: y - this.element.clientHeight / 2 };
  }

  private get element() {
    return this.dialog[0] as HTMLDialogElement;
  }
}
