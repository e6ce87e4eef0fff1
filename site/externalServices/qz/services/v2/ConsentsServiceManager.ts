/*
 * Joins the platform's consents with the player's answers, and sends new answers back.
 * `getPlayerFullConsents` fills the shared set `pending` with the ids of consents that still need
 * an answer; the `has…` questions about updates of single consents read that set without a
 * request. So they say no until it has run. Saved answers take their ids out again, and the logout
 * empties the set.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { atLogout } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';
import { CONSENT_LANGUAGE, ConsentModel, ConsentsCollection } from 'site/externalServices/qz/models/ConsentsCollection';
import { DataExportRequestsCollection } from 'site/externalServices/qz/models/DataExportRequestsCollection';
import {
  type PlayerConsent,
  PlayerConsentModel,
  PlayerConsentsCollection,
  playerConsentDefaults,
} from 'site/externalServices/qz/models/PlayerConsentsCollection';
import { callAddress, callService, type ServiceResult } from 'site/externalServices/qz/services/callService';
import { texts } from 'site/nls/i18n';

const GET = 'ERROR.OVK.Players.Consents.GetConsents';
const query = { language: CONSENT_LANGUAGE };

/** Consents that await the player's answer. */
let pending = new Set<string>();

// Without this the next player would be asked about the former one's consents.
atLogout(function forgetPendingConsents() {
  pending = new Set();
});

/** What the player agrees to, and what the player may ask of the data that we keep. */
export const ConsentsServiceManager = {
  getConsents: (quiet?: boolean) => callService(new ConsentsCollection(), 'read', GET, { query, quiet }),

  getPlayerConsents: (quiet?: boolean) => callService(new PlayerConsentsCollection(), 'read', GET, { quiet }),

  /** The consents in use, each with the player's answer; those that await one are known from then on. */
  async getPlayerFullConsents(quiet?: boolean): Promise<ServiceResult<ConsentsCollection>> {
    // Both reads run at once, and if either fails, the call fails and `pending` stays as it was.
    const [result, { model: answers }] = await Promise.all([
      ConsentsServiceManager.getConsents(quiet),
      ConsentsServiceManager.getPlayerConsents(quiet),
    ]);
    // The filter also writes: each consent gets its answer attached before it is judged. Consents
    // that are switched off, or have no answer at all, drop out.
    const kept = result.model.filter((consent) => {
      // A stored answer goes before one made up for a consent that the player hasn't met.
      const answer = answers.get(consent.id ?? '')?.attributes ?? firstAnswer(consent);
      if (answer) consent.set('playerConsent', answer);
      return consent.get('enabled') && answer;
    });
    // Replaces the whole set, so consents settled elsewhere leave it too. Ids become text because
    // they are looked up as text.
    pending = new Set(kept.filter(awaitsAnswer).map(({ id }) => String(id)));
    // Narrows the collection inside `result`, so callers get only the kept consents.
    result.model.reset(kept);
    return result;
  },

  getConsent: (id: string) =>
    callService(new ConsentModel({ id }), 'read', 'ERROR.OVK.Players.Consents.GetConsent', { query }),

  getTermsAndConditionsConsent: () => ConsentsServiceManager.getConsent(MobileConfig.consents.termsAndConditionsId),

  // Accepting version "1" with next version "2" sends version "2", with `nextVersion` and
  // `requiresConsent` null. Without a next version the accepted version stays as it is.
  acceptConsent({ nextVersion, ...answer }: PlayerConsent) {
    const renewal = nextVersion ? { version: nextVersion, requiresConsent: null } : {};
    return ConsentsServiceManager.updateConsent({ ...answer, nextVersion: null, ...renewal, enabled: true });
  },

  withdrawConsent: (answer: PlayerConsent) => ConsentsServiceManager.updateConsent({ ...answer, enabled: false }),

  async updateConsent(answer: PlayerConsent) {
    // A copy, so the caller's answer keeps its old values; the date is from the phone's clock.
    const saved = new PlayerConsentModel({ ...answer, language: CONSENT_LANGUAGE, updateDate: Date.now() });
    const result = await callService(saved, 'update', 'ERROR.OVK.Players.Consents.UpdateConsent', {
      unconfirmed: texts.unconfirmed,
    });
    // Reached only when the platform took the answer; after a failure the consent goes on waiting.
    if (!saved.get('requiresConsent')) pending.delete(String(saved.id));
    return result;
  },

  /** Stores these answers, and leaves the others as they are. */
  updatePlayerConsents: (answers: PlayerConsentsCollection) =>
    callService(answers, 'update', 'ERROR.OVK.Players.Consents.UpdateConsents'),

  /** Terms and privacy policy stay: without them there is no account. */
  async withdrawAllConsents() {
    const { model: answers } = await ConsentsServiceManager.getPlayerConsents();
    const excluded = ConsentsServiceManager.getConsentsToExclude();
    const updateDate = Date.now();
    const withdrawn = answers
      .filter(({ id }) => !excluded.includes(String(id)))
      .map(({ attributes }) => ({ ...attributes, enabled: false, updateDate, language: CONSENT_LANGUAGE }));
    // Only the withdrawn answers are left to be sent. Since the update leaves out the others, the
    // platform keeps those as they are.
    answers.reset(withdrawn);
    const result = await ConsentsServiceManager.updatePlayerConsents(answers);
    // Withdrawing counts as an answer too, so these are no longer pending.
    for (const { id } of withdrawn) pending.delete(String(id));
    return result;
  },

  hasUpdate: (id: string) => pending.has(id),
  hasNewVersionOfTermsAndConditions: () => pending.has(MobileConfig.consents.termsAndConditionsId),

  // Light registration has a policy of its own; everyone else, also a player without a known
  // level, is judged by the full one.
  hasNewVersionOfPrivacyPolicy() {
    const { consents, registrationLevels } = MobileConfig;
    if (Session.hasRegistrationLevelName(registrationLevels.LIGHT)) return pending.has(consents.lightPrivacyPolicyId);
    return pending.has(consents.fullPrivacyPolicyId);
  },

  /** Consents that have screens of their own. */
  getConsentsToExclude(): string[] {
    const { termsAndConditionsId, fullPrivacyPolicyId, lightPrivacyPolicyId } = MobileConfig.consents;
    return [termsAndConditionsId, fullPrivacyPolicyId, lightPrivacyPolicyId];
  },

  // Looks at the given consents, not at `pending`, so they need their answers attached. A consent
  // that is switched off still counts if the player had agreed to it.
  hasUpdatedConsent(consents: ConsentsCollection, withoutExcluded = false): boolean {
    const excluded = withoutExcluded ? ConsentsServiceManager.getConsentsToExclude() : [];
    return consents.some(
      (consent) =>
        !excluded.includes(String(consent.id)) &&
        consent.hasUpdate() &&
        (consent.get('enabled') || consent.get('playerConsent')?.enabled),
    );
  },

  /** The answers that a registration brings along. */
  getTermsAndConditionsAndPrivacyPolicyPlayerConsentDTO: (
    consents: ConsentsCollection,
    privacyPolicyId: string,
  ): PlayerConsent[] =>
    [MobileConfig.consents.termsAndConditionsId, privacyPolicyId]
      .map((id) => consents.get(id))
      .filter((consent) => consent !== undefined)
      .map((consent) => ({
        ...playerConsentDefaults,
        id: String(consent.id),
        enabled: true,
        version: consent.getLatestVersion()?.version ?? null,
      })),

  getUserDataRequests: () =>
    callService(new DataExportRequestsCollection(), 'read', 'ERROR.OVK.Players.RequestData.GetRequests'),

  // Posts without a body; the collection is made only for its address.
  sendUserDataRequests: () =>
    callAddress(new DataExportRequestsCollection().url(), 'create', 'ERROR.OVK.Players.RequestData.SendRequest', {
      unconfirmed: texts.unconfirmed,
    }),

  closeAccount: (removeData: boolean) =>
    callAddress(
      `${MobileConfig.playersServiceHost}/players/self/close`,
      'create',
      'ERROR.OVK.Players.Account.CloseAccount',
      { body: { removeData } },
    ),
};

/** Only registered players can answer a consent that they haven't met yet. */
function firstAnswer(consent: ConsentModel): PlayerConsent | undefined {
  const { LIGHT, FULL } = MobileConfig.registrationLevels;
  // The method is handed over without its `this`, so it has to work without one.
  if (![LIGHT, FULL].some(Session.hasRegistrationLevelName)) return undefined;
  // The first description decides language and version; without descriptions the version is null.
  const { language = CONSENT_LANGUAGE, version = null } = consent.get('descriptions')?.[0] ?? {};
  return { ...playerConsentDefaults, id: String(consent.id), language, version };
}

function awaitsAnswer(consent: ConsentModel) {
  const answer = consent.get('playerConsent');
  // An accepted consent waits only if it asks for renewal. One that isn't enabled waits only if
  // mandatory, so a declined optional consent isn't asked for again.
  return answer?.enabled ? answer.requiresConsent : consent.get('mandatory');
}
