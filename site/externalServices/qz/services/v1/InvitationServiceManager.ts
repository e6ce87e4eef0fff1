/*
 * Sends invitations and reads campaigns and past invitations; both reads reshape the body and keep
 * the rest of the result.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { callAddress } from 'site/externalServices/qz/services/callService';
import { texts } from 'site/nls/i18n';

export interface Campaign {
  type: string;
  name: string;
  status: string;
}

export interface Invitation {
  /** The campaign's. */
  type: string;
  name: string;
  email: string;
  status?: string;
  invitationDate?: number;
  /** When the friend registered. */
  completionDate?: number;
}

const KEY = 'ERROR.OVK.INVITE';
/**
 * A function, so the host is read at each call and not once at import.
 */
const address = () => `${MobileConfig.serviceHost}v1/players/self/invitations`;

/** Players bring their friends along. */
export const InvitationServiceManager = {
  sendInvitation: (invitations: Invitation[]) =>
    callAddress(address(), 'create', KEY, { body: invitations, unconfirmed: texts.unconfirmed }),

  /** The body holds the campaigns that run. */
  async getActiveInvitation() {
    const result = await callAddress<Campaign[]>(`${MobileConfig.serviceHost}v1/invitations`, 'read', KEY);
    // Campaigns with another status are dropped here; if none is active, the body is an empty
    // list.
    return { ...result, body: result.body.filter(({ status }) => status === 'ACTIVE') };
  },

  async getInvitationHistory() {
    const result = await callAddress<{ invitations?: Invitation[] }[]>(address(), 'read', KEY);
    // The reply is a list, of which the first record counts. An empty reply, or a record without
    // invitations, gives an empty list.
    return { ...result, body: result.body[0]?.invitations ?? [] };
  },
};
