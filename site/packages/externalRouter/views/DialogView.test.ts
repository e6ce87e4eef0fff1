import { expect, test, vi } from 'vitest';
import { DialogView } from './DialogView';

test('leads out once, however often the player taps, and again the next time', async () => {
  document.body.innerHTML = '<main id="pageContent"></main>';
  const dialog = new DialogView();
  const leave = vi.fn();
  for (const times of [1, 2]) {
    await dialog.handlePageChange(leave);
    const button = dialog.$('#dialogConfirm');
    expect(button.css('display')).not.toBe('none');
    button.trigger('click').trigger('click');
    expect(leave).toHaveBeenCalledTimes(times);
    expect(button.css('display')).toBe('none');
  }
});
