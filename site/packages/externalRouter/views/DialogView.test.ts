/*
 * Checks the two ways out of DialogView: the confirm button, which may act once per showing, and
 * Android's back button, which has to reload the current route.
 */
import { history } from 'site/core/framework';
import { HeaderView } from 'site/packages/layout/header/views/HeaderView';
import { expect, test, vi } from 'vitest';
import { DialogView } from './DialogView';

test('leads out once, however often the player taps, and again the next time', async () => {
  document.body.innerHTML = '<main id="pageContent"></main>';
  const dialog = new DialogView();
  const leave = vi.fn();
  // The same dialog is shown twice, so the second round proves that the target and the button come
  // back.
  for (const times of [1, 2]) {
    await dialog.handlePageChange(leave);
    const button = dialog.$('#dialogConfirm');
    expect(button.css('display')).not.toBe('none');
    // Two taps a round, yet the total of calls is 1 and then 2.
    button.trigger('click').trigger('click');
    expect(leave).toHaveBeenCalledTimes(times);
    expect(button.css('display')).toBe('none');
  }
});

test("Android's back button leads to the page before, not out of the app, also at home", async () => {
  const exit = vi.fn();
  Object.assign(window, { platform: 'Android', plugins: { app: { exit } } });
  document.body.innerHTML = '<header id="header"></header><main id="pageContent"></main>';
  // Replaced so that the call is counted and no route is loaded.
  const reopen = vi.spyOn(history, 'loadUrl').mockReturnValue(true);
  await new DialogView({ panels: [new HeaderView({ el: '#header' })] }).handlePageChange('https://example.com');
  document.dispatchEvent(new Event('backbutton'));
  await vi.waitFor(() => expect(reopen).toHaveBeenCalledOnce());
  expect(exit).not.toHaveBeenCalled();
});
