/*
 * Saves a log as a file on the phone and opens the share sheet with it. The file must be written
 * first, since the sheet is given its address. A failed write reaches the caller as an
 * ErrorForPlayer, while a failed sharing is only logged.
 */
import { loader, whileWaiting } from 'site/core/utils/loader/Loader';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { openShareSheet } from 'site/core/utils/plugins/shareSheet';
import type { FileFailure } from 'site/core/utils/plugins/types/files';
import { escapeHtml } from 'site/nls/format';

/** Writes the text to a new file of the phone, and offers that in the share sheet. */
export async function shareLogFile(prefix: string, extension: string, text: string) {
  loader('show', 'Preparing logs');
  const address = await whileWaiting(createLogfile(`${prefix}_log_${Date.now()}.${extension}`, text));
  const shared = { message: 'Logs attached for reference.', subject: 'BLE Peripheral Test logs', files: [address] };
  // Not awaited: the caller is done once the sheet has been asked for, however long the user takes
  // to choose.
  openShareSheet(shared).then(
    ({ completed, app }) => {
      console.log(`[ble]Share completed? ${completed}`);
      console.log(`[ble]Shared to app: ${app}`);
    },
    (failure) => console.log(`[ble]Sharing failed with message: ${failure}`),
  );
}

const createLogfile = (name: string, text: string) =>
  new Promise<string>((resolve, reject: (failure: FileFailure) => void) => {
    const area = phonePlugin('fileArea');
    // A missing plugin is rejected in the shape of a failed open, so one handler words both.
    if (area) area.writeText(name, text, resolve, reject);
    else reject({ step: 'open' });
  }).catch(({ step, message }: FileFailure) => {
    const reasons = {
      open: 'File system fail...',
      create: 'unable to create file',
      write: `Failed file write: ${message}`,
    };
    console.log(reasons[step]);
    throw new ErrorForPlayer(escapeHtml(reasons[step]));
  });
