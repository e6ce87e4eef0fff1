import { $, type Elements } from 'site/core/framework';
import PhotoZoomTmpl from 'site/core/templates/PhotoZoomTmpl.html';
import { texts } from 'site/nls/i18n';
import './photoZoom.css';

/** Lets the player open each picture of a container over the whole screen, and look at it from near. */
export class PhotoZoom {
  private viewer: Elements = $();

  constructor(private readonly container: Elements) {
    container.find('img').each((_, image) => {
      const hint = { type: 'button', class: 'zoom-available', 'data-content': texts.clickToZoom };
      if (!$(image).parent().is('.zoom-available')) $(image).wrap($('<button>', hint));
    });
    container.on('click.photoZoom', '.zoom-available', ({ currentTarget }) => {
      this.show(currentTarget.querySelector('img')!);
    });
  }

  isOpen() {
    return this.viewer.length > 0;
  }

  close() {
    (this.viewer[0] as HTMLDialogElement | undefined)?.close();
    this.viewer.remove();
    this.viewer = $();
  }

  /** For a page that leaves. */
  destroy() {
    this.close();
    this.container.off('.photoZoom');
  }

  private show({ src, alt }: HTMLImageElement) {
    this.close();
    this.viewer = $(PhotoZoomTmpl({ texts, src, alt })).appendTo('body');
    this.viewer.on('close', () => this.close()).on('click', '[data-qz=close]', () => this.close());
    this.viewer.on('click', '[data-qz=zoom]', () => this.zoom());
    this.viewer.on('click', 'img', ({ clientX = 0, clientY = 0 }) => {
      this.zoom(clientX / window.innerWidth, clientY / window.innerHeight);
    });
    (this.viewer[0] as HTMLDialogElement).showModal();
  }

  /** Goes near, with that point of the picture in the middle, or back. */
  private zoom(x = 0.5, y = 0.5) {
    const isNear = this.viewer.toggleClass('is-near').hasClass('is-near');
    this.viewer.find('[data-qz=zoom]').attr('aria-pressed', String(isNear));
    const view = this.viewer.find('.photo-zoom__view')[0]!;
    const { scrollWidth, scrollHeight, clientWidth, clientHeight } = view;
    view.scrollTo(x * scrollWidth - clientWidth / 2, y * scrollHeight - clientHeight / 2);
  }
}
