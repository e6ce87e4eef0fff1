import { persistent } from 'site/core/utils/storage/storage';

const FLOW = 'registration_flow';

/** Whether a registration is under way: its sign-in mustn't set off a purchase that was waiting for one. */
export const RegistrationFieldsManager = {
  getRegistrationFlow: () => persistent.get(FLOW) === true,
  setRegistrationFlow: () => persistent.set(FLOW, true),
  removeRegistrationFlow: () => persistent.remove(FLOW),
};
