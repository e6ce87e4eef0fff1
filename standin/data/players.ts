/*
 * Builds the complete starting state of each player from a short draft. Defaults fill what a draft
 * leaves out, the registration level decides how much personal and payment data there is, and the
 * remaining parts come from the sibling modules that create them. Each player gets separate
 * objects, so later changes to one don't reach another.
 */
import type { AuthorizedDevice } from 'site/externalServices/qz/models/AuthorizedDevicesCollection';
import type { DataExportRequest } from 'site/externalServices/qz/models/DataExportRequestsCollection';
import type { PersonalInfo } from 'site/externalServices/qz/models/PersonalInfoModel';
import type { PlayerAccount } from 'site/externalServices/qz/models/PlayerAccountModel';
import type { PlayerConsent } from 'site/externalServices/qz/models/PlayerConsentsCollection';
import type { PlayerProfile } from 'site/externalServices/qz/models/PlayerProfileModel';
import type { PlayerTicket } from 'site/externalServices/qz/models/PlayerTicketModel';
import { answersTo, createConsents } from './consents';
import { createTablet } from './devices';
import { DAY } from './durations';
import { createFavorites } from './favorites';
import { createSessionLimits, createSpendingLimits } from './limits';
import { createMessages } from './messages';
import { createCards, createPaymentSources } from './payments';
import { ALEX, JO, LEE, ROBIN, SAM, TONI } from './playerIds';
import { createPointsHistory } from './points';
import { createCommunicationPreferences, createNotificationPreferences } from './preferences';
import { createPurchases } from './purchases';

/**
 * Levels of registration. A draft without one counts as full.
 */
const LIGHT = 5;
const FULL = 2;

interface Draft {
  id: number;
  firstName: string;
  lastName: string;
  email: string;
  password: string;
  registrationLevel?: number;
  /** In cents. */
  money?: { gaming: number; bonus: number; winning: number };
  points?: number;
  /** Version of the consents that the player has accepted. */
  accepted?: '1' | '2';
  /** An optional consent that the player has given in its first version. */
  outdated?: string;
  /** Sign-ins are refused with this code. */
  refusal?: string | number;
  selfExcluded?: boolean;
  firstLoginDone?: boolean;
  emailVerified?: boolean;
  /** An upgrade stores birth dates at noon and phones without a sign; the player's own changes don't. */
  wasUpgraded?: boolean;
}

/**
 * Derived from the function below, so a field added to its result is part of the type at once.
 * This is also why empty lists there are cast: without a cast their element type would be lost.
 */
export type Player = ReturnType<typeof createPlayer>;

/** Everything that the platform keeps about one player. */
export function createPlayer(draft: Draft, startedAt: number) {
  const { id, firstName, lastName, email, registrationLevel = FULL, points = 0, accepted } = draft;
  const { gaming, bonus, winning } = draft.money ?? { gaming: 0, bonus: 0, winning: 0 };
  // The wallet is the sum of the three pockets: 8000, 1050 and 3500 give 12550. Points are kept
  // apart from it. Whoever changes a pocket has to change the wallet too.
  const balances = {
    wallet: gaming + bonus + winning,
    gamingPocket: gaming,
    bonusPocket: bonus,
    winningPocket: winning,
    points,
  };
  // A light player has no names, addresses or phones in the personal data, a non-financial
  // account, and neither payment sources nor cards.
  const isFull = registrationLevel === FULL;
  // The number ends in the last four digits of the id, 0117 for 100117, so ids that differ only
  // before these would share a phone.
  const phone = `${draft.wasUpgraded ? '1' : '+1 '}555010${String(id).slice(-4)}`;
  const address = {
    address1: `${id % 900} Harbor Street`,
    address2: '',
    city: 'Millbrook',
    state: 'KV',
    postalCode: '41077',
    isoCountryCode: 'US',
  };

  // The birth date depends on the id as well. Months count from 0, so 4 is May, and 100117 leaves
  // 17 when divided by 28: 17 May 1988. A remainder of 0, as for 100408, gives the day before 1
  // May, 30 April.
  const personalInfo: PersonalInfo & { timeZone: string } = {
    id,
    firstName: isFull ? firstName : null,
    lastName: isFull ? lastName : null,
    gender: 'OTHER',
    dateOfBirth: Date.UTC(1988, 4, id % 28, draft.wasUpgraded ? 12 : 0),
    citizenship: 'RESIDENT',
    addresses: isFull ? { MAILING: { ...address, type: 'MAILING' }, BILLING: { ...address, type: 'BILLING' } } : {},
    phones: isFull ? { HOME: { type: 'HOME', number: phone, provider: 'Regular' } } : {},
    emails: { PERSONAL: { type: 'PERSONAL', address: email, verified: draft.emailVerified ?? true } },
    passwordHints: [{ securityQuestion: { id: 31, question: 'securityQuestion.pet' }, securityAnswer: null }],
    pushClients: null,
    timeZone: 'America/New_York',
  };
  // The nickname is filled at both levels, so a light player still has a first name here though
  // the personal data has none. The user name is the e-mail address at this point, but it is a
  // separate field and doesn't follow a later change.
  const profile: PlayerProfile & { registrationDate: number } = {
    userName: email,
    nickName: firstName,
    registrationLevel,
    acceptsEmail: true,
    acceptsSms: false,
    acceptsPromotionalEmail: true,
    acceptsPromotionalSms: false,
    registrationDate: startedAt - 400 * DAY,
  };
  // Each balance is stored under its name and repeats that name inside: wallet becomes an entry
  // with type 'wallet' and balance 12550.
  const account: PlayerAccount = {
    type: isFull ? 'FINANCIAL' : 'NON_FINANCIAL',
    balances: Object.fromEntries(Object.entries(balances).map(([type, balance]) => [type, { type, balance }])),
  };

  // Only one player starts with a device and a points history; for the others both lists are
  // empty. Nothing bought is in here yet: purchases and stored tickets are filled afterwards, once
  // the player is part of the world.
  return {
    id,
    password: draft.password,
    securityAnswer: 'Rex',
    wrongAnswers: 0,
    refusal: draft.refusal,
    selfExcluded: draft.selfExcluded ?? false,
    dataAccuracy: 'UNCONFIRMED',

    personalInfo,
    profile,
    account,
    services: [{ serviceId: id * 10, serviceType: 5001, firstLoginDone: draft.firstLoginDone ?? true }],
    answers: answersTo(createConsents(startedAt), accepted, startedAt, draft.outdated) as PlayerConsent[],
    devices: (id === SAM ? [createTablet(firstName, startedAt)] : []) as AuthorizedDevice[],
    exports: [] as DataExportRequest[],

    spendingLimits: createSpendingLimits(),
    sessionLimits: createSessionLimits(),
    signedInAt: startedAt,
    paymentSources: isFull ? createPaymentSources(startedAt) : [],
    cards: isFull ? createCards() : [],
    purchases: createPurchases(),
    pointsHistory: id === SAM ? createPointsHistory(startedAt) : [],
    favorites: createFavorites(),
    storedTickets: [] as PlayerTicket[],
    messages: createMessages(startedAt),
    notificationPreferences: createNotificationPreferences(),
    communicationPreferences: createCommunicationPreferences(),
    invitations: [] as { type: string; name: string; email: string; status: string; invitationDate: number }[],
    optIn: { status: 'NOT_OPTED_IN', mobilePhone: { mobileNumber: '' } },
  };
}

/**
 * Shared by all the players below and added to each draft just before the player is built, which
 * is why the type check on the list leaves the password out.
 */
const password = 'Lottery1';

/**
 * The order matters: the past purchases go to whoever comes first, and the device and points
 * history go by id to that same player. The others each cover a different state, among them light
 * registration, self-exclusion, consents accepted only in their first version, a nearly empty
 * wallet, and sign-ins refused with a number or with a text code.
 */
export const createPlayers = (startedAt: number): Player[] =>
  (
    [
      {
        id: SAM,
        firstName: 'Sam',
        lastName: 'Whitlock',
        email: 'sam@example.com',
        money: { gaming: 8000, bonus: 1050, winning: 3500 },
        points: 2480,
        accepted: '2',
      },
      {
        id: LEE,
        firstName: 'Lee',
        lastName: 'Arden',
        email: 'lee@example.com',
        registrationLevel: LIGHT,
        points: 120,
        accepted: '2',
      },
      {
        id: ROBIN,
        firstName: 'Robin',
        lastName: 'Castell',
        email: 'robin@example.com',
        money: { gaming: 0, bonus: 0, winning: 1900 },
        accepted: '2',
        outdated: '13',
        selfExcluded: true,
        wasUpgraded: true,
      },
      {
        id: ALEX,
        firstName: 'Alex',
        lastName: 'Moreau',
        email: 'alex@example.com',
        accepted: '1',
        emailVerified: false,
        firstLoginDone: false,
      },
      {
        id: 100849,
        firstName: 'Max',
        lastName: 'Pennick',
        email: 'max@example.com',
        money: { gaming: 50, bonus: 0, winning: 0 },
        accepted: '2',
      },
      { id: 100511, firstName: 'Kit', lastName: 'Dunmore', email: 'kit@example.com', accepted: '2', refusal: 12 },
      {
        id: 100627,
        firstName: 'Noor',
        lastName: 'Ilvers',
        email: 'noor@example.com',
        accepted: '2',
        refusal: 'ACCOUNT_LOCKED',
      },
      { id: JO, firstName: 'Jo', lastName: 'Pellerin', email: 'jo@example.com', accepted: '2' },
      {
        id: TONI,
        firstName: 'Toni',
        lastName: 'Marsh',
        email: 'toni@example.com',
        money: { gaming: 6000, bonus: 0, winning: 0 },
        accepted: '2',
      },
    ] satisfies Omit<Draft, 'password'>[]
  ).map((draft) => createPlayer({ ...draft, password }, startedAt));
