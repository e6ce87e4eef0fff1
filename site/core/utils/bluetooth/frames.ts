// What a phone and a shop's terminal say to each other. The wagers never travel: the phone names its cart with the first
// half of the cart's checksum, the terminal fetches the cart from the platform and answers with the second half.

/** What a terminal's reader offers. */
export const centralModeServiceId = 'e20a39f4-73f5-4bc4-a12f-17d1ad07a961';
/** What the phone offers, and the one characteristic of it. */
export const serviceId = '19843928-60CA-4312-979E-13FEA280376A';
export const charUUID = '08590F7E-DB05-467E-8757-72F6FAEB13D4';

/** A test terminal takes this for the checksum of any cart, and places nothing. */
export const TEST_CHECKSUM = '7e57ca27ac0c0de5';

/** Hexadecimal digits as bytes. Dashes and an odd last digit are dropped; a pair that isn't hexadecimal is 0. */
export const str2ab = (text: string) =>
  Uint8Array.from(text.replaceAll('-', '').match(/../g) ?? [], (pair) => Number(`0x${pair}`) || 0);

/** One character a byte. */
export const ab2str = (bytes: Uint8Array) => String.fromCharCode(...bytes);

/** Two hexadecimal digits a byte. */
export const buff2Str = (bytes: Uint8Array) => Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');

const textToBytes = (text: string) => Uint8Array.from(text, (character) => character.charCodeAt(0));

export const base64ToBuffer = (text: string) => textToBytes(atob(text));

const firstHalf = (checksum: string) => checksum.slice(0, 8);
const secondHalf = (checksum: string) => checksum.slice(8, 16).toLowerCase();

export const getSecurityCheckSumForAdvertising = (cartId: string, checksum: string) =>
  str2ab(serviceId.slice(0, 8) + firstHalf(checksum) + cartId);

export const getCartIdWithChecksumToWrite = (cartId: string, checksum: string) => str2ab(firstHalf(checksum) + cartId);

export const DISCONNECT_NOTICE = textToBytes('disconnect\0');

/** Whether the second half of the checksum is anywhere in what the terminal wrote. */
export const validateSecurityCheckSum = (written: Uint8Array, checksum: string) =>
  buff2Str(written).includes(secondHalf(checksum));

export interface Acknowledgement {
  code?: number;
}

/** Nothing, unless the frame is the answer for the cart with this checksum. */
export const readAcknowledgement = (frame: Uint8Array, checksum: string): Acknowledgement | undefined =>
  buff2Str(frame.subarray(0, 4)) === secondHalf(checksum) ? { code: frame[4] } : undefined;
