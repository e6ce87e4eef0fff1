import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { type BaseBarcodeScannerPlugin, ERRORS_MESSAGES, type Read } from '../sdk/BaseBarcodeScannerPlugin';
import { GlimbeamPlugin } from '../sdk/GlimbeamPlugin';
import { StripewisePlugin } from '../sdk/StripewisePlugin';

/** The barcode that every further scan should read, and how often that went well. */
export interface ScanTest extends Read {
  successes: number;
  failures: number;
}

const SDK: BaseBarcodeScannerPlugin[] = [new StripewisePlugin(), new GlimbeamPlugin()];

/** The kits that this build carries. */
export const BarcodeScannerSdkManager = {
  getList: () => SDK,

  getSdk(id: string) {
    const sdk = SDK.find((each) => each.id === id);
    if (!sdk) throw new ErrorForPlayer(ERRORS_MESSAGES.NOT_IMPLEMENTED_SDK);
    return sdk;
  },

  setNewTest: ({ type, code }: Read): ScanTest => ({ type, code, successes: 0, failures: 0 }),
};
