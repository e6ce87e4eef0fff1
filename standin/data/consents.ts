/*
 * Creates the consents that players are asked for, and the answers of one player to them. The
 * consents come first, since the answers are worked out from that list: how many texts a consent
 * has tells whether an accepted version is still the newest. A further text for a mandatory
 * consent thus makes earlier answers outdated without any other change.
 */
import type { Consent } from 'site/externalServices/qz/models/ConsentsCollection';
import type { PlayerConsent } from 'site/externalServices/qz/models/PlayerConsentsCollection';
import { DAY } from './durations';
import { paragraphs } from './markup';

/** Terms, privacy policy and research have a second version, which some players have yet to accept. */
export function createConsents(startedAt: number): Consent[] {
  // Bodies are given oldest first, and their position makes the version. With two of them, version
  // 1 is dated 40 days before the start and version 2 is dated 20 days before, the same as the
  // last update.
  const consent = (
    id: string,
    name: string,
    mandatory: boolean,
    processes: string[],
    ...bodies: string[]
  ): Consent => ({
    id,
    name,
    enabled: true,
    mandatory,
    lastUpdateTime: startedAt - 20 * DAY,
    processes: processes.map((process) => ({ id: process })),
    descriptions: bodies.map((body, index) => ({
      version: String(index + 1),
      language: 'en_US',
      coolOffDate: startedAt - (bodies.length - index) * 20 * DAY,
      body,
      shortDescription: name,
    })),
  });

  // The id "11" is also used in answersTo, which enables that consent though it isn't mandatory.
  return [
    consent(
      '9',
      'Terms and Conditions',
      true,
      ['ACCOUNT'],
      paragraphs('You must be 18 or older and a resident to hold an account.'),
      paragraphs(
        'You must be 18 or older to hold an account, and inside the state whenever you buy a ticket.',
        'A ticket that you bought online is kept in your account, and prizes up to $600 are paid into it.',
        'You can set limits, take a break or close your account at any time. The <a href="/content/second-chance">web site</a> says more.',
      ),
    ),
    consent(
      '10',
      'Privacy Policy',
      true,
      ['ACCOUNT'],
      paragraphs('We keep what we need to run your account.'),
      paragraphs(
        'We keep what we need to run your account, to pay your prizes and to keep games fair.',
        'We use your position only when you buy, and we never sell what we know about you.',
      ),
    ),
    consent('11', 'Alerts', false, ['7'], paragraphs('We may tell you about draws, prizes and your tickets.')),
    consent('12', 'Promotions', false, ['8'], paragraphs('We may send you offers picked by what you like to play.')),
    consent(
      '13',
      'Research',
      false,
      ['RESEARCH'],
      paragraphs('We may ask you to take part in surveys about our games.'),
      paragraphs('We may ask you to take part in surveys about our games, by e-mail or by phone.'),
    ),
  ];
}

/** A player's answers: everything accepted in the version given, or nothing asked yet. */
export function answersTo(
  consents: Consent[],
  version: '1' | '2' | undefined,
  startedAt: number,
  outdated?: string,
): PlayerConsent[] {
  // Not being asked yet is an empty list, not a list of refusals.
  if (!version) return [];
  return consents.map(({ id, mandatory, descriptions }) => {
    // A consent is outdated when it is the one named, or when it is mandatory and has a newer
    // text. A player at version "1" must accept Terms and Conditions again, as it has two texts,
    // and is offered "2". Research has two as well but isn't mandatory, so it stays at "1" unless
    // it is named.
    const isOutdated = id === outdated || (mandatory && Number(version) < descriptions.length);
    return {
      id,
      enabled: mandatory || id === '11' || isOutdated,
      language: 'en_US',
      version: mandatory ? version : '1',
      requiresConsent: isOutdated,
      nextVersion: isOutdated ? String(descriptions.length) : null,
      updateDate: startedAt - 60 * DAY,
    };
  });
}
