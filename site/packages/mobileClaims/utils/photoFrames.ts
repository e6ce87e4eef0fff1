import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import type { PhotoLabel } from '../models/ClaimFields';

/** The place of one photo, with what the player is told about it. */
export interface PhotoFrame {
  label: PhotoLabel;
  title: string;
  prompt: string;
  /** On its button until there is a photo. */
  action: string;
}

export const idFrame = (): PhotoFrame => ({
  label: 'ID_FRONT',
  title: format(texts.FRONT_OF_LABEL, texts.claimSteps.id),
  prompt: format(texts.MobileClaimsMessages.MSG_110104, texts.claimSteps.id),
  action: texts.claimSteps.uploadImage,
});

export const ticketFrames = (): PhotoFrame[] => [
  {
    label: 'TICKET_FRONT',
    title: texts.FRONT_OF_TICKET,
    prompt: texts.claimSteps.frontOfTicket,
    action: texts.FRONT_OF_TICKET_INSTRUCTIONS,
  },
  {
    label: 'TICKET_BACK',
    title: texts.BACK_OF_TICKET,
    prompt: texts.claimSteps.backOfTicket,
    action: texts.BACK_OF_TICKET_INSTRUCTIONS,
  },
];
