// The shop's terminal at the other end of the pretend radio. It reads frames with code of its own, as a real one does.
import { TEST_CHECKSUM } from 'site/core/utils/bluetooth/frames';
import { chosen, tell } from '../phone';

/**
 * The number keys double as the code of the answer: serve turns the chosen key back into a number.
 */
export const TERMINAL = {
  usual: 'answers at once',
  late: 'places the cart and answers after four seconds',
  wrong: 'answers with a wrong checksum, and places nothing',
  twice: 'answers twice',
  mute: 'places the cart, but never answers',
  deaf: 'neither places the cart nor answers',
  absent: 'is out of reach',
  68: 'places the cart, and says that it has no confirmation (68)',
  83: 'says that the daily limit is reached (83)',
  84: 'says that the weekly limit is reached (84)',
  85: 'says that the monthly limit is reached (85)',
  99: 'answers with a code that nobody knows (99)',
  short: 'answers without a code',
};

export const RADIO = {
  usual: 'works',
  off: 'is off (Android switches it on when asked)',
  staysOff: 'is off and stays off',
  scan: "can't scan",
  connect: "can't connect",
  hangs: 'never gets its connection',
  service: 'finds a reader without the service',
  write: "can't write",
  notice: "can't send the disconnect notice",
  centralOnly: "knows that it can't advertise (Android)",
  unsupported: "finds out that it can't advertise (Android)",
  advertise: 'fails when it is to advertise',
};

/**
 * A key such as 68 is a number in the type, but the choice is compared as text.
 */
export const terminalIs = (way: keyof typeof TERMINAL) => chosen('terminal') === String(way);
export const radioIs = (way: keyof typeof RADIO) => chosen('radio') === way;

/** Of one step through the air, in milliseconds. */
export const AIR_TIME = 60;
const LATE = 4000;

/**
 * Adding 256 makes three digits of each byte, and cutting the first keeps the leading zero: 10
 * becomes 266, then 10a, then 0a.
 */
export const hex = (bytes: Uint8Array) => [...bytes].map((byte) => (256 + byte).toString(16).slice(1)).join('');
/**
 * The way back from hex. A single digit left at the end is dropped.
 */
const bytesOf = (digits: string) => (digits.match(/../g) ?? []).map((pair) => Number.parseInt(pair, 16));

/** Takes half a checksum and a cart id, in hexadecimal digits, and gives the frames with which it answers. */
export async function serve(digits: string): Promise<Uint8Array[]> {
  // Expects 40 digits: 8 of the checksum and 32 of the cart id, which gets its hyphens back after
  // 8, 12, 16 and 20 digits. Input of another length gives no frames.
  const [, proof, ...groups] = /^(.{8})(.{8})(.{4})(.{4})(.{4})(.{12})$/.exec(digits) ?? [];
  const cartId = groups.join('-');
  if (!proof || terminalIs('deaf')) return [];
  tell(`The terminal has read the cart ${cartId}.`);
  // Waits before the cart is placed, so the order is late as well as the answer.
  if (terminalIs('late')) await new Promise((resolve) => setTimeout(resolve, LATE));

  const isTest = TEST_CHECKSUM.startsWith(proof);
  // A test brings a known checksum and needs no server; for a real cart the server is asked.
  const checksum = isTest ? TEST_CHECKSUM : (await platform('GET', cartId))?.checksum;
  // An unknown cart, a server out of reach and a wrong first half all end in silence.
  if (!checksum?.startsWith(proof)) return [];
  // The phone has shown the first 8 digits, and the terminal proves itself with the rest.
  const answer = bytesOf(checksum.slice(8));
  // Inverting makes each byte differ from the right one: 1f becomes e0. This and the short answer
  // return before the cart is placed.
  if (terminalIs('wrong')) return [Uint8Array.from([...answer.map((byte) => 255 - byte), 0])];
  if (terminalIs('short')) return [Uint8Array.from(answer)];

  // A word such as usual gives NaN and so undefined, while 83 stays 83.
  const ordered = Number(chosen('terminal')) || undefined;
  // Of the ordered codes only 68 places the cart. A test never does.
  const places = !isTest && (!ordered || ordered === 68);
  // An order that fails, or a reply without a code, counts as 68; where nothing is placed the
  // result is 0, which an ordered code replaces.
  const result = places ? ((await platform('POST', cartId))?.code ?? 68) : 0;
  const frame = Uint8Array.from([...answer, ordered ?? result]);
  // Comes after the order on purpose: the cart is placed although the phone hears nothing.
  if (terminalIs('mute')) return [];
  return terminalIs('twice') ? [frame, frame] : [frame];
}

/**
 * A network error and a refusal both give undefined, which serve takes for silence when it asks
 * and for 68 when it orders.
 */
async function platform(method: string, cartId: string): Promise<{ checksum?: string; code?: number } | undefined> {
  const reply = await fetch(`/stand-in/terminal/carts/${cartId}`, { method }).catch(() => undefined);
  return reply?.ok ? reply.json() : undefined;
}
