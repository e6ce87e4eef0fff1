/*
 * Draws the gallery's title bar and a row of links to its screens, anew at each update.
 */
import { BasePanelView } from 'site/core/views/BasePanelView';

/**
 * Keys are link targets and must match the routes in main.ts.
 */
const PAGES = { '#': 'Popups', '#catalog': 'Catalogue', '#tabs': 'Tabs', '#parts': 'Parts', '#sections': 'Sections' };

export class GalleryHeader extends BasePanelView {
  override update({ title = 'Widgets' }) {
    const links = Object.entries(PAGES).map(([route, name]) => `<a class="pill" href="${route}">${name}</a>`);
    this.$el.html(`<div class="header-bar" id="defaultHeader"><b class="header-bar__title">${title}</b></div>
      <div class="pills">${links.join('')}</div>`);
  }
}
