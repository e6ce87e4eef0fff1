/*
 * Keeps the player's personal record, above all the phones registered for push messages and the
 * password hints. Phones are stored as an object keyed by id, but worked on as a list sorted by
 * number; each change to them puts a new object into the model, or null when no phone is left.
 * Hints are completed on arrival and can be emptied of their answers later. Nothing here saves:
 * callers do that after a change.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';

/** A phone that takes the player's push messages. */
export interface PushClient {
  /** "PUSH_CLIENT_" and a number from 1: its own key in the record. */
  id: string;
  type: string;
  name: string;
  externalClientId: string;
}

export interface Address {
  address1?: string | null;
  address2?: string | null;
  address3?: string | null;
  city?: string | null;
  state?: string | null;
  /** The county. */
  region?: string | null;
  postalCode?: string | null;
  postalCodeAddon?: string | null;
  isoCountryCode?: string | null;
  type?: string;
}

export interface Phone {
  type: string;
  number: string | null;
  callingCode?: string | null;
  extension?: string | null;
  provider?: string | null;
}

export interface PasswordHint {
  securityQuestion: { id?: string | number; question?: string | null };
  securityAnswer: { id?: string | number; answer: string | null } | null;
}

/** Fields that aren't named here stay in the model as they came and go back with the next save. */
export interface PersonalInfo {
  id?: string | number;
  firstName?: string | null;
  middleName?: string | null;
  lastName?: string | null;
  suffix?: string | null;
  gender?: string | null;
  dateOfBirth?: number | null;
  citizenship?: string | null;
  countryOfOrigin?: string | null;
  nonpublicPersonalInfo?: { socialSecurityNumber?: string | null } | null;
  addresses?: Record<string, Address>;
  phones?: Record<string, Phone>;
  emails?: Record<string, { type: string; address: string; verified?: boolean }>;
  passwordHints?: PasswordHint[];
  pushClients?: Record<string, PushClient> | null;
}

const CLIENT_KEY = 'PUSH_CLIENT_';
/**
 * The first run of digits, so "PUSH_CLIENT_12" gives 12. An id without digits gives NaN, which
 * would upset both the sort and the next number.
 */
const numberOf = ({ id }: PushClient) => Number(/\d+/.exec(id)?.[0]);
const byKey = (clients: PushClient[]) => Object.fromEntries(clients.map((client) => [client.id, client]));

export class PersonalInfoModel extends BaseModel<PersonalInfo> {
  override url() {
    return `${MobileConfig.playersServiceHost}/players/self/personal-info`;
  }

  override parse(reply: PersonalInfo): PersonalInfo {
    if (!reply.passwordHints) return reply;
    // A hint without a question is dropped, since `emptyAnswerTo` and `clearPasswordHintsAnswers`
    // read the question's id. A missing answer is filled in, so that forms find an object there.
    const passwordHints = reply.passwordHints
      .filter((hint) => hint.securityQuestion)
      .map((hint) => ({ ...hint, securityAnswer: hint.securityAnswer ?? this.emptyAnswerTo(hint) }));
    return { ...reply, passwordHints };
  }

  /**
   * The answer borrows its question's id. The subclass leaves the id out.
   */
  protected emptyAnswerTo({ securityQuestion: { id } }: PasswordHint): PasswordHint['securityAnswer'] {
    return { id, answer: null };
  }

  /** Answers travel only when the player has just typed them. */
  clearPasswordHintsAnswers() {
    // Rebuilds each hint from its ids and the question's wording; other fields in it are lost. A
    // falsy id spreads to nothing, so the key is absent rather than undefined. A record without
    // hints gets undefined.
    const passwordHints = this.get('passwordHints')?.map(({ securityAnswer, securityQuestion }) => ({
      securityAnswer: { ...(securityAnswer?.id && { id: securityAnswer.id }), answer: null },
      securityQuestion: {
        ...(securityQuestion.id && { id: securityQuestion.id }),
        question: securityQuestion.question,
      },
    }));
    this.set('passwordHints', passwordHints);
  }

  getNumberOfDevices(): number {
    return this.pushClients.length;
  }

  /** Nothing when that can't be told. */
  isDeviceSubscribed(token?: string): boolean | undefined {
    // An empty object of phones still gives false; a missing or null one, or no token, gives
    // undefined.
    if (!token || !this.get('pushClients')) return undefined;
    return this.pushClients.some((client) => client.externalClientId === token);
  }

  /** A full record makes room for the new phone by losing its first one. Ask `isDeviceSubscribed` before. */
  addDevice(token: string, platformName: string) {
    let clients = this.pushClients;
    // Taken before a phone is dropped, because the renumbering below depends on it too.
    const isFull = clients.length >= MobileConfig.maxDevicesPerUser;
    // A single phone keeps its number, whatever it is: after 7 the new one gets 8. Phones 2 and 5
    // don't match their places 1 and 2, so they are renumbered and the new one becomes 3.
    const hasGaps = clients.length > 1 && clients.some((client, index) => numberOf(client) !== index + 1);
    if (isFull) clients = clients.slice(1);
    // With a limit of 10, dropping number 1 leaves 2 to 10. Renumbered they are 1 to 9, and the
    // new phone takes 10 instead of 11.
    if (isFull || hasGaps) clients = clients.map((client, index) => ({ ...client, id: `${CLIENT_KEY}${index + 1}` }));
    const last = clients.at(-1);
    const id = `${CLIENT_KEY}${last ? numberOf(last) + 1 : 1}`;
    const added = { id, type: platformName, name: platformName, externalClientId: token };
    this.set('pushClients', byKey([...clients, added]));
  }

  removeDevice(token: string) {
    this.keepDevices((client) => client.externalClientId !== token);
  }

  removeDeviceByPushClientId(id: string) {
    this.keepDevices((client) => client.id !== id);
  }

  /** The phone's token has changed. */
  updateDevice(oldToken: string, newToken: string) {
    const known = this.pushClients.find((client) => client.externalClientId === oldToken);
    // An unknown token changes nothing; the phone isn't added.
    if (!known) return;
    // The phone keeps its id and place; the other entries are carried over into the new object.
    this.set('pushClients', { ...this.get('pushClients'), [known.id]: { ...known, externalClientId: newToken } });
  }

  keepOnlyOneClientId(token: string, platformName: string) {
    // Must come first: with the list empty, `addDevice` gives the phone number 1 and has nothing
    // to renumber.
    this.set('pushClients', null);
    this.addDevice(token, platformName);
  }

  private keepDevices(test: (client: PushClient) => boolean) {
    const kept = this.pushClients.filter(test);
    // Sets the field just when a phone has gone, so an unknown token or id leaves the record
    // untouched. The numbers of those kept stay as they are; `addDevice` closes gaps later.
    if (kept.length !== this.pushClients.length) this.set('pushClients', kept.length ? byKey(kept) : null);
  }

  /** In the order of their numbers. */
  private get pushClients(): PushClient[] {
    // Compared as numbers, 10 comes after 2; as texts it would come before. `Object.values` makes
    // a new array, so sorting leaves the stored object alone.
    return Object.values(this.get('pushClients') ?? {}).sort((a, b) => numberOf(a) - numberOf(b));
  }
}

/** The same record on the older road, which the registration for push messages takes. */
export class PushNotifPersonalInfoModel extends PersonalInfoModel {
  override url() {
    return `${MobileConfig.serviceHost}v1/players/self/personal-info`;
  }

  protected override emptyAnswerTo() {
    return { answer: null };
  }
}
