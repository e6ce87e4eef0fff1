/*
 * Picks the purchase protocol by configuration, reading the name anew at each call.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { HttpWagerPurchaseProtocol } from './HttpWagerPurchaseProtocol';
import type { WagerPurchaseProtocol } from './WagerPurchaseProtocol';

export const WagerPurchaseProtocolFactory = {
  /** The one that `wagerPurchaseProtocol` names; an unknown name means "BLE". */
  async getProtocol(): Promise<WagerPurchaseProtocol> {
    const name = MobileConfig.wagerPurchaseProtocol;
    if (name === 'HTTP') return HttpWagerPurchaseProtocol;
    // Loaded on demand, as is the BLE protocol below; a failed load rejects here, which
    // `buyInVenue` reports as `cannotEnableBle`.
    if (name === 'MOCK_BLE') return (await import('./MockBleWagerPurchaseProtocol')).MockBleWagerPurchaseProtocol;
    return (await import('./BleWagerPurchaseProtocol')).BleWagerPurchaseProtocol;
  },
};
