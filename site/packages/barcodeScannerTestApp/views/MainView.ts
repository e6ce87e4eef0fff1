/*
 * Draws the list of kits that `BarcodeScannerSdkManager` holds, together with the app's version.
 * No kit is started here; that waits until its own page is opened.
 */
import 'site/skin/pieces/catalog.css';
import { getAppVersion } from 'site/core/utils/common/platform';
import { BaseView } from 'site/core/views/BaseView';
import { watchPictures } from 'site/core/views/pictures';
import placeholder from 'site/game/einstants/images/einstant-game-placeholder.svg?no-inline';
import MainTmpl from '../templates/MainTmpl.html';
import { BarcodeScannerSdkManager } from '../utils/BarcodeScannerSdkManager';
import { header } from './header';

/** The home page of the scanner test application: the kits to choose from. */
export class MainView extends BaseView {
  override get viewName() {
    return 'static';
  }

  override render() {
    const sdks = BarcodeScannerSdkManager.getList();
    this.renderPanels(header).renderTemplate(MainTmpl, { sdks, placeholder, version: getAppVersion() });
    // Comes after the rendering, which puts the pictures into the element.
    watchPictures(this.$el);
    return this;
  }
}
