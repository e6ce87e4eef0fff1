import { MobileConfig } from 'site/config/MobileConfig';
import { HttpWagerPurchaseProtocol } from './HttpWagerPurchaseProtocol';
import type { WagerPurchaseProtocol } from './WagerPurchaseProtocol';

/** By the names that `wagerPurchaseProtocol` gives them; an unknown name means "BLE". */
const protocols: Partial<Record<string, () => Promise<WagerPurchaseProtocol>>> = {
  HTTP: async () => HttpWagerPurchaseProtocol,
};

export const WagerPurchaseProtocolFactory = {
  /** Fails when the app doesn't have it. */
  async getProtocol(): Promise<WagerPurchaseProtocol> {
    const name = MobileConfig.wagerPurchaseProtocol;
    const load = protocols[name] ?? protocols.BLE;
    if (!load) throw new Error(`No purchase protocol ${name}`);
    return load();
  },
};
