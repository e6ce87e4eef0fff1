import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';
import { outcomeOf } from 'site/externalServices/qz/services/callService';
import { ConsentsServiceManager } from 'site/externalServices/qz/services/v2/ConsentsServiceManager';

export const CONSENTS_HOME = '#player/consentsManagement';

/** How the account was closed, for the summary; unknown after a restart of the app. */
export const lastClosure = ofPlayer(() => ({ removeData: undefined as boolean | undefined, isConfirmed: true }));

/** The session ends even where no answer came: with the account it may be gone already. */
export async function closeAccount(removeData: boolean) {
  const isConfirmed = await ConsentsServiceManager.closeAccount(removeData).then(
    () => true,
    (error) => {
      if (outcomeOf(error) !== 'unknown') throw error;
      return false;
    },
  );
  Session.logout();
  Object.assign(lastClosure, { removeData, isConfirmed });
}

export const readLatestDataRequest = async () => (await ConsentsServiceManager.getUserDataRequests()).model.getLatest();
