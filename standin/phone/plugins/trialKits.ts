/*
 * Puts two scanner kits with different interfaces on one pretend camera. Both start and scan
 * through the same functions, and each turns the common result, a text or undefined, into the
 * shape of its own interface. They also share the latest sheet, the last text and the count of
 * scans.
 */
import type { Answer, Failure } from 'site/core/utils/plugins/types/answers';
import { element } from '../element';
import { isOn, type PhonePart, soon } from '../phone';
import { showSheet } from '../sheet';

/**
 * Stays set after a scan; closing a dialog that is already closed does nothing.
 */
let camera: { close(): void } | undefined;
/** Offered again at the next scan, since a test reads one barcode over and over. */
let lastText = '';
/**
 * Failed and cancelled scans count as well. After two scans the picture is scan-2.jpg.
 */
let scans = 0;

const start = (started: Answer, failure: Failure) =>
  soon(() => (isOn('brokenScanner') ? failure('No licence') : started()));

async function scan(answer: Answer<string | undefined>, failure: Failure) {
  const input = element('input', { autofocus: true, value: lastText });
  const sheet = showSheet('Camera', [element('label', {}, 'Barcode', input)], ['Read', 'Fail', 'Cancel']);
  // Set before the wait, so that the app can close the sheet while it is open. The sheet then
  // answers Cancel, and the scan gives undefined.
  camera = sheet;
  const chosen = await sheet.answer;
  scans++;
  lastText = input.value;
  if (chosen === 'Fail') failure('CAMERA_BUSY');
  else answer(chosen === 'Read' ? lastText : undefined);
}

export default {
  plugins: () => ({
    stripewiseKit: {
      activate: start,
      // Reading an empty input gives null, just as cancelling does.
      open: (answer, failure) => scan((data) => answer(data ? { symbology: 'ITF', data } : null), failure),
      close: () => camera?.close(),
    },
    glimbeamKit: {
      prepare: (_options, prepared, failure) => start(prepared, failure),
      read: (answer, failure) =>
        scan((code) => answer(code ? { cancelled: false, type: 'I2OF5', code } : { cancelled: true }), failure),
      dismiss: () => camera?.close(),
      saveLastPicture: (answer) => soon(() => answer(scans ? `/pictures/scan-${scans}.jpg` : undefined)),
    },
  }),
} satisfies PhonePart;
