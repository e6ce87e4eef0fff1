/*
 * Registers, reads, updates and removes this phone's entry for push messages, each with one call
 * whose body describes the phone. Reading turns the error for an unknown phone into an ordinary
 * result with `enabled` null, and registerIfNotRegistered relies on that null to decide whether to
 * register.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { data } from 'site/core/utils/http/expectations';
import { callAddress, type ServiceError } from 'site/externalServices/qz/services/callService';
import { pushDevice } from 'site/externalServices/qz/utils/pushDevice';

export interface ConveniencePush {
  applicationId: string | null;
  deviceType: string;
  /** Null for a phone that the platform doesn't know. */
  enabled: boolean | null;
}

type Operation = 'register' | 'get' | 'update' | 'delete';

const call = (path: Operation, verb: 'create' | 'update', errorName: string) =>
  callAddress<ConveniencePush>(
    `${MobileConfig.serviceHost}v2/players/client-device/${path}`,
    verb,
    `ERROR.OVK.Players.PlmPush.${errorName}`,
    { body: thisPhone(), ...(path === 'get' && { expects: data }) },
  );

const thisPhone = (): ConveniencePush => ({
  applicationId: pushDevice.getPushId() ?? null,
  deviceType: pushDevice.getPlatform(),
  enabled: null,
});

/** Whether this phone takes the push messages that need no account. */
export const ConveniencePushServiceManager = {
  register: () => call('register', 'create', 'REGISTER'),
  update: () => call('update', 'update', 'UPDATE'),
  unregister: () => call('delete', 'update', 'DELETE'),

  fetch: () => fetchAs('GET'),

  async registerIfNotRegistered() {
    const result = await fetchAs('REGISTER');
    // Only null leads to a registration. False is an answer too, so a phone known as switched off
    // keeps its setting and the result of the read is returned.
    return result.body.enabled === null ? ConveniencePushServiceManager.register() : result;
  },
};

const fetchAs = (errorName: string) =>
  call('get', 'create', errorName).catch((error: ServiceError) => {
    // Any other failure goes on to the caller, so a failed read is never taken for an unknown
    // phone.
    if (error.code !== 'CLIENT_DEVICE_NO_CONTACT_FOUND') throw error;
    return { model: undefined, body: thisPhone(), options: {} };
  });
