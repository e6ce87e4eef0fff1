/*
 * Draws banners with the app's own template and checks which parts appear for which fields of a
 * record, that a second render replaces the first, and that an unknown type gives undefined.
 */
import { $ } from 'site/core/framework';
import BannerContentTmpl from 'site/packages/cms/templates/BannerContentTmpl.html';
import { expect, test } from 'vitest';
import { DynamicContentWidgetFactory as widgets } from './DynamicContentWidgetFactory';

const link = { linkAction: '#game/ember', linkText: 'Play <Now>' };

test.each([
  ['text and link', { contentText: 'Go on<script>x</script>', ...link }, ['Go on', 'Play <Now>']],
  ['text without a label for its link', { contentText: 'Go on', linkAction: '#' }, ['Go on']],
  ['a picture that is a link', { linkAction: '#game/ember' }, ['']],
  ['a mark that closes', { contentText: 'Go on', closeBtn: true }, ['Go on', '']],
])('draws %s, once however often', (_case, contentModel, parts) => {
  const place = $('<div></div>');
  const banner = widgets.create(widgets.TypeEnum.BANNER_CONTENT, {
    el: place,
    contentModel,
    template: BannerContentTmpl,
  });
  banner?.render();
  banner?.render();
  expect(place.children()).toHaveLength(1);
  const drawn = place.find('.eInstant-catalog-header').children().get();
  // An empty string in `parts` means an element that is there but has no text, such as the picture
  // link or the mark that closes.
  expect(drawn.map((element) => element.textContent?.trim())).toEqual(parts);
});

test('knows no other kind', () => {
  expect(widgets.create(2, { el: 'body', contentModel: {}, template: BannerContentTmpl })).toBeUndefined();
});
