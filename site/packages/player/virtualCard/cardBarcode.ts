import { MobileConfig } from 'site/config/MobileConfig';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { barcodeMarkup } from 'site/core/widgets/barcode';
import { LimitsServiceManager } from 'site/externalServices/qz/services/v2/LimitsServiceManager';
import { texts } from 'site/nls/i18n';

const HEIGHT = 225;

/** The barcode as markup, or why the player gets none. */
export interface CardBarcode {
  barcode?: string;
  objection?: ErrorForPlayer;
}

export function cardBarcode(number: string | undefined, isBarred: boolean): CardBarcode {
  if (isBarred) return { objection: new ErrorForPlayer(texts.playerSelfExcluded) };
  const barcode = barcodeMarkup(String(number ?? ''), 'ITF', HEIGHT);
  return barcode ? { barcode } : { objection: new ErrorForPlayer(texts.generalError) };
}

/** A player of whom the platform doesn't say otherwise counts as self-excluded. */
export async function isBarredFromCard(): Promise<boolean> {
  if (MobileConfig.allowGenerateVirtualCardIfSelfExcluded) return false;
  const acl = (await LimitsServiceManager.getRemainingSessionLimits())?.body.acl;
  return !acl || !!acl.self_excluded;
}
