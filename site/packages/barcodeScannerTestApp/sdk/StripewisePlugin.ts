/*
 * Adapts the Stripewise kit to the shared base by naming its calls and reshaping what it reads. It
 * has no `getLastImage`, so the test page skips pictures for it.
 */
import { type PhonePlugins, phonePlugin } from 'site/core/utils/plugins/phone';
import type { Answer, Failure } from 'site/core/utils/plugins/types/answers';
import logo from '../images/logo-stripewise.svg?no-inline';
import { BaseBarcodeScannerPlugin, type Read } from './BaseBarcodeScannerPlugin';

type Kit = PhonePlugins['stripewiseKit'];

export class StripewisePlugin extends BaseBarcodeScannerPlugin<Kit> {
  readonly id = 'stripewise';
  readonly name = 'Stripewise';
  readonly featureName = 'stripewiseScanner';
  readonly logo = logo;
  override readonly sdkVersion = '4.2.0';
  override readonly pluginVersion = '1.3.1';

  protected readonly CUSTOM_ERRORS_MESSAGES = {
    CANCEL: 'The scan was cancelled',
    TIMEOUT: 'No barcode was read in time',
  };

  protected findKit() {
    return phonePlugin('stripewiseKit');
  }

  protected start(kit: Kit, started: Answer, failure: Failure) {
    kit.activate(started, failure);
  }

  protected openScanner(kit: Kit, answer: Answer<Read | undefined>, failure: Failure) {
    // `{ symbology: 'ITF', data: '0412' }` becomes type "ITF" and code "0412". A null answer
    // becomes undefined, which the base rejects as "CANCEL".
    kit.open((found) => answer(found ? { type: found.symbology, code: found.data } : undefined), failure);
  }

  protected closeScanner(kit: Kit) {
    kit.close();
  }
}
