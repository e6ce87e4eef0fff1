import { renderSVG } from 'uqr';

/** A scanner finds the code by the empty space around it, which is four of its squares wide. */
const QUIET_ZONE = 4;

/** The markup of a picture that holds the text. */
export const qrCode = (text: string) => renderSVG(text, { ecc: 'M', border: QUIET_ZONE });
