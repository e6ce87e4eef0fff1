/*
 * Adapts the Glimbeam kit to the shared base, which holds the order of calls, the time limit and
 * the error lookup. Unlike the minimum that the base asks for, it can also give the path of the
 * last scan's picture.
 */
import { type PhonePlugins, phonePlugin } from 'site/core/utils/plugins/phone';
import type { Answer, Failure } from 'site/core/utils/plugins/types/answers';
import logo from '../images/logo-glimbeam.svg?no-inline';
import { BaseBarcodeScannerPlugin, type Read } from './BaseBarcodeScannerPlugin';

type Kit = PhonePlugins['glimbeamKit'];

export class GlimbeamPlugin extends BaseBarcodeScannerPlugin<Kit> {
  readonly id = 'glimbeam';
  readonly name = 'Glimbeam';
  readonly featureName = 'glimbeamScanner';
  readonly logo = logo;
  override readonly sdkVersion = '2.7.4';
  override readonly pluginVersion = '1.0.6';

  protected readonly CUSTOM_ERRORS_MESSAGES = {
    CANCEL: 'The scanner was closed',
    TIMEOUT: 'The scanner found no barcode in time',
    NO_IMAGE: 'There is no image of a scan yet',
    IMAGE_NOT_SAVED: 'The image could not be saved',
  };

  override async getLastImage() {
    // Throws "NOT_INITIALIZED" before a successful start; in an async method the caller gets that
    // as a rejection.
    const kit = this.startedKit();
    // An empty path becomes "NO_IMAGE", and a failed save "IMAGE_NOT_SAVED" whatever the kit
    // reported.
    return new Promise<string>((resolve, reject) =>
      kit.saveLastPicture(
        (path) => (path ? resolve(path) : reject('NO_IMAGE')),
        () => reject('IMAGE_NOT_SAVED'),
      ),
    );
  }

  protected findKit() {
    return phonePlugin('glimbeamKit');
  }

  protected start(kit: Kit, started: Answer, failure: Failure) {
    kit.prepare({ keepPictures: true }, started, failure);
  }

  protected openScanner(kit: Kit, answer: Answer<Read | undefined>, failure: Failure) {
    // Undefined makes the base reject with "CANCEL". Other results pass through unchanged, as they
    // already have `type` and `code`.
    kit.read((result) => answer(result.cancelled ? undefined : result), failure);
  }

  protected closeScanner(kit: Kit) {
    kit.dismiss();
  }
}
