import { MobileConfig } from 'site/config/MobileConfig';
import type { EinstantsPurchaseManager } from './EinstantsPurchaseManager';
import { EinstantsShoppingCartPurchaseManager } from './EinstantsShoppingCartPurchaseManager';
import { EinstantsSynchronousPurchaseManager } from './EinstantsSynchronousPurchaseManager';

/** The manager in use: `RevealManager.setReveal(game)`, then `purchaseManager().buyWager()`. */
export const purchaseManager = (): EinstantsPurchaseManager =>
  MobileConfig.venuo ? EinstantsShoppingCartPurchaseManager : EinstantsSynchronousPurchaseManager;
