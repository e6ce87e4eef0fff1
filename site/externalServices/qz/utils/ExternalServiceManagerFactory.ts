import { AccountServiceManager } from 'site/externalServices/qz/services/v2/AccountServiceManager';

/**
 * What the app asks of the lottery's services, a line for each client (`...WagersServiceManager`). An operation that
 * goes by another name here, or alone of its client, has a line of its own.
 */
export const services = {
  getPlayerAccount: AccountServiceManager.getPlayerAccount,
};
