import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';
import { ConsentsServiceManager } from 'site/externalServices/qz/services/v2/ConsentsServiceManager';

export const CONSENTS_HOME = '#player/consentsManagement';

/** How the account was closed, for the summary; unknown after a restart of the app. */
export const lastClosure = ofPlayer(() => ({ removeData: undefined as boolean | undefined }));

export async function closeAccount(removeData: boolean) {
  await ConsentsServiceManager.closeAccount(removeData);
  Session.logout();
  lastClosure.removeData = removeData;
}

export const readLatestDataRequest = async () => (await ConsentsServiceManager.getUserDataRequests()).model.getLatest();
