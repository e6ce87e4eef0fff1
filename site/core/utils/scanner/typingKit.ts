import { $ } from 'site/core/framework';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import { texts } from 'site/nls/i18n';
import { ErrorCodes } from './ErrorCodes';
import { ScanError, type ScannerKit } from './Scan';
import TypeBarcodeTmpl from './TypeBarcodeTmpl.html';

/** What was typed and didn't serve: the next scan begins with it, so that nobody types a barcode twice. */
export const typed = ofPlayer(() => ({ refused: '' }));

/** Where there is no camera kit, the player types what the barcode says. */
export const typingKit: ScannerKit = {
  async doScan({ barcodeTypes: [type = ''] }) {
    const data = await askForText();
    if (!data) throw new ScanError(ErrorCodes.CANCELLED);
    return { data, type };
  },
};

/** In a sheet of its own: as a popup it would close the one that asked for the scan. */
function askForText() {
  const sheet = $(TypeBarcodeTmpl({ texts })).appendTo('#container')[0] as HTMLDialogElement;
  const close = () => sheet.close();
  let text = '';
  $(sheet)
    .on('click', '[data-qz-selector=cancelScan]', close)
    .on('submit', (event) => {
      event.preventDefault();
      text = withoutSpacing(sheet.querySelector('input')?.value ?? '');
      close();
    });
  window.addEventListener('hashchange', close);
  sheet.showModal();
  const input = sheet.querySelector('input');
  if (input) input.value = typed.refused;
  input?.select();
  return new Promise<string>((resolve) =>
    sheet.addEventListener('close', () => {
      window.removeEventListener('hashchange', close);
      $(sheet).remove();
      resolve(text);
    }),
  );
}

/** Digits are printed in groups, and their barcode holds them without the gaps. */
const withoutSpacing = (typed: string) => (/^[\d\s-]+$/.test(typed) ? typed.replace(/\D/g, '') : typed.trim());
