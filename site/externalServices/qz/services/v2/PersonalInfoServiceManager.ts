/*
 * Reads the player's personal record and saves it, or other records, through one shared function.
 * Four of the manager's names are that same function, so a change to `save` affects them all, and
 * their failures share one error key.
 */
import type { BaseCollection } from 'site/core/models/BaseCollection';
import type { BaseModel } from 'site/core/models/BaseModel';
import { recordWith } from 'site/core/utils/http/expectations';
import { PersonalInfoModel, PushNotifPersonalInfoModel } from 'site/externalServices/qz/models/PersonalInfoModel';
import { callAddress, callService, type ServiceOptions } from 'site/externalServices/qz/services/callService';

const GET = 'ERROR.OVK.Player.PersonalInfo.GetPersonalInfo';
const UPDATE = 'ERROR.OVK.Player.PersonalInfo.UpdatePersonalInfo';

/** Sends the whole record, or `body` in its place. The profile and the preferences are saved this way too. */
const save = <M extends BaseModel<any> | BaseCollection<any>>(record: M, body?: object, options?: ServiceOptions) =>
  callService(record, 'update', UPDATE, { ...options, ...(body && { body }) });

export const PersonalInfoServiceManager = {
  // The reply is expected to have an `id`; the push variant below sets no such condition unless
  // its caller does.
  getPlayerPersonalInfo: (quiet?: boolean) =>
    callService(new PersonalInfoModel(), 'read', GET, { expects: recordWith('id'), quiet }),
  savePlayerPersonalInfo: save,
  updatePlayerPersonalInfo: save,
  saveNotificationPreferences: save,

  // Builds on the model's own address and sends this number alone, without the rest of the record.
  updateSSN: (socialSecurityNumber: string) =>
    callAddress(`${new PersonalInfoModel().url()}/ssn`, 'update', UPDATE, { body: { socialSecurityNumber } }),

  getPushNotifPlayerPersonalInfo: (options?: ServiceOptions) =>
    callService(new PushNotifPersonalInfoModel(), 'read', GET, options),
  updatePushNotifPlayerPersonalInfo: save,
};
