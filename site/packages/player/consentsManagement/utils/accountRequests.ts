import { Session } from 'site/core/utils/session/Session';
import { perRun } from 'site/core/utils/storage/storage';
import { outcomeOf } from 'site/externalServices/qz/services/callService';
import { ConsentsServiceManager } from 'site/externalServices/qz/services/v2/ConsentsServiceManager';

export const CONSENTS_HOME = '#player/consentsManagement';

const CLOSURE = 'lastClosure';

/** How the account was closed, for the summary, which may be loaded again. */
export const lastClosure = () => perRun.get<{ removeData: boolean; isConfirmed: boolean }>(CLOSURE);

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
  perRun.set(CLOSURE, { removeData, isConfirmed });
}

export const readLatestDataRequest = async () => (await ConsentsServiceManager.getUserDataRequests()).model.getLatest();
