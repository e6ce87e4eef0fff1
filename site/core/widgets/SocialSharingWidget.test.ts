/*
 * Draws share buttons into a real view and taps them, with the phone's share plugin and the
 * reading of patterns replaced. Before each test the switch, the plugin, the patterns and the view
 * are set anew, so a test may change them freely. What the plugin is handed shows how patterns and
 * values were joined.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { CommonBaseView } from 'site/core/views/CommonBaseView';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { SocialSharingWidget } from './SocialSharingWidget';
import { sharingContent } from './sharingContent';

const PLACE = '<p data-qz-selector="socialShareContainer"></p>';
const shareWithOptions = vi.fn();
let view: CommonBaseView;

const addButtons = () =>
  SocialSharingWidget.addTo(view, 'WinnersPage', (index) => ({ message: [`Ann & Bo ${index}`], image: ['a', 'b'] }));
const tap = (index: number) => view.$('button')[index]?.click();

beforeEach(() => {
  MobileConfig.enableSocialSharing = true;
  window.plugins = { socialSharing: { shareWithOptions } };
  // The first record belongs to another page, so a lookup that ignored `gamepage` would share
  // empty text.
  sharingContent.read = async () => [
    { gamepage: 'RetailerPage', message: '', subject: '', image: '' },
    { gamepage: 'WinnersPage', message: '{0} won', subject: 'Winners', image: '{0}/{1}.png' },
  ];
  view = new CommonBaseView();
  view.$el.html(PLACE.repeat(2)).appendTo(document.body);
});
afterEach(() => {
  view.remove();
  shareWithOptions.mockReset();
});

test('each button shares its own values as plain text, one sheet at a time', async () => {
  await addButtons();
  tap(1);
  tap(1);
  expect(shareWithOptions).toHaveBeenCalledTimes(1);
  const [shared, , fail] = shareWithOptions.mock.calls[0]!;
  expect(shared).toEqual({ message: 'Ann & Bo 1 won', subject: 'Winners', files: ['a/b.png'] });
  fail('cancelled');
  // The button is released in a promise callback, not inside `fail`, so the test must yield before
  // it taps again.
  await Promise.resolve();
  tap(1);
  expect(shareWithOptions).toHaveBeenCalledTimes(2);
});

test('with the switch off there is no button', async () => {
  MobileConfig.enableSocialSharing = false;
  await addButtons();
  expect(view.$('button')).toHaveLength(0);
});

test('patterns that cannot be read are told, unless the view has gone', async () => {
  sharingContent.read = () => Promise.reject(new Error('no document'));
  const showFailure = vi.spyOn(view, 'showFailure').mockImplementation(() => {});
  await addButtons();
  // The removed view still holds its places, so the second call gets as far as the failed read;
  // being out of the document is what keeps it silent.
  view.remove();
  await addButtons();
  expect(showFailure).toHaveBeenCalledTimes(1);
});
