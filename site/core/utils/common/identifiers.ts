export const EXTERNAL_ID_MASK_REGEX = '(-[0-9]+-[0-9]+)([0-9]{4})';
export const EXTERNAL_ID_MASK_REPLACE = '-xxxx$2';
export const SUB_ID_MASK_REGEX = '(-[0-9]+)';
export const SUB_ID_MASK_REPLACE = '-xxxx';

/** The display form of a wager ("I...") or subscription ("S..."); other identifiers stay as they are. */
export const formatWagerID = (id: string | undefined) => (/^[IS]/.test(id ?? '') ? buildDispIWId(id) : (id ?? ''));

/** Shows the head, a few characters of the middle and the tail: "I1-345-678-12" becomes "I1-xx45-xx12". */
export function buildDispIWId(id: string | undefined) {
  const parts = (id ?? '').split('-');
  if (parts.length < 3) return id ?? '';
  return `${parts[0]?.slice(0, 2)}-xx${middleOf(parts)}-xx${parts.at(-1)?.slice(-2)}`;
}

function middleOf(parts: string[]) {
  if (parts.length === 4) return parts[1]?.slice(-2);
  const [before = '', nextToLast = ''] = parts.slice(-3, -1);
  const source = parts.length === 5 && nextToLast.length < 3 ? before : nextToLast;
  return source.slice(-3);
}

export const buildDispSubId = buildDispIWId;

export const maskIWId = (text: string) =>
  text.replace(new RegExp(EXTERNAL_ID_MASK_REGEX, 'g'), EXTERNAL_ID_MASK_REPLACE);

export const maskSubId = (text: string) => text.replace(new RegExp(SUB_ID_MASK_REGEX), SUB_ID_MASK_REPLACE);

/** Keeps the first four and the last four letters or digits of a longer identifier. */
export const getMaskedId = (id: string | number) => String(id).replace(/(\w{4}).+(\w{4})/, '$1-xxxx-$2');

/** A random identifier; also where the web view offers none of its own, as on pages without a secure address. */
export function generateUUID() {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  bytes[6] = ((bytes[6] as number) & 0x0f) | 0x40;
  bytes[8] = ((bytes[8] as number) & 0x3f) | 0x80;
  const digits = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  return digits.replace(/(.{8})(.{4})(.{4})(.{4})(.{12})/, '$1-$2-$3-$4-$5');
}
