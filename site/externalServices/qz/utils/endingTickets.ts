import { ofPlayer } from 'site/core/utils/session/ofPlayer';

/** E-instant tickets that were left at their end, until the platform has heard of it. To the player they are over. */
export const endingTickets = ofPlayer(() => ({ ids: new Set<string>() }));
