/*
 * Pretends to be the camera and a barcode scanner, with the tester typing what the camera would
 * read. The camera's status follows the refuseCamera switch, the scanner's start its own.
 */
import { element } from '../element';
import { isOn, type PhonePart, soon } from '../phone';
import { showSheet } from '../sheet';

export default {
  plugins: () => ({
    cameraAccess: { getStatus: (answer) => soon(() => answer(isOn('refuseCamera') ? 'denied' : 'granted')) },
    scannerKit: {
      start: (started, failure) => soon(() => (isOn('brokenScanner') ? failure('No licence') : started())),
      // The first of the wanted formats is reported as that of the barcode, whatever was typed.
      async scan({ overlayText = '', formats: [format = ''] }, answer) {
        const input = element('input', { autofocus: true });
        const content = [overlayText, element('label', {}, 'Barcode', input)];
        const chosen = await showSheet('Camera', content, ['Read', 'Time out', 'Cancel']).answer;
        // A one-line input can't hold a line break, so a typed backslash with an n stands for one.
        if (chosen === 'Read') answer({ status: 'OK', text: input.value.replaceAll('\\n', '\n'), format });
        else answer({ status: chosen === 'Time out' ? 'TIMED_OUT' : 'CANCELLED' });
      },
    },
  }),
  switches: { brokenScanner: "The scanner kit doesn't start" },
} satisfies PhonePart;
