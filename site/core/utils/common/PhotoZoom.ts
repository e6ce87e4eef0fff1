import { $, type Elements } from 'site/core/framework';
import { texts } from 'site/nls/i18n';
import { ZoomViewer } from './ZoomViewer';
import './photoZoom.css';

/** Lets the player open each picture of a container over the whole screen, and look at it from near. */
export class PhotoZoom {
  private zoomViewer: ZoomViewer | undefined;

  constructor(
    private readonly container: Elements,
    { infoText = texts.clickToZoom } = {},
  ) {
    const images = container.find('img').get();
    for (const image of images) {
      const hint = { type: 'button', class: 'zoom-available', 'data-content': infoText };
      if (!$(image).parent().is('.zoom-available')) $(image).wrap($('<button>', hint));
    }
    container.off('.photoZoom').on('click.photoZoom', '.zoom-available', ({ currentTarget }) => {
      this.close();
      this.zoomViewer = new ZoomViewer(images, images.indexOf(currentTarget.querySelector('img')!));
    });
  }

  isOpen() {
    return this.zoomViewer?.isOpen ?? false;
  }

  close() {
    this.zoomViewer?.close();
  }

  /** For a page that leaves. */
  destroy() {
    this.close();
    this.container.off('.photoZoom');
  }
}
