import type { EinstantsPurchaseManager } from './EinstantsPurchaseManager';
import { EinstantsSynchronousPurchaseManager } from './EinstantsSynchronousPurchaseManager';

/** The manager in use: `RevealManager.setReveal(game)`, then `purchaseManager().buyWager()`. */
export const purchaseManager = (): EinstantsPurchaseManager => EinstantsSynchronousPurchaseManager;
