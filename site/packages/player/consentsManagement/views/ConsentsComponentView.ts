/*
 * Loads the consents, draws those on offer and turns clicks into stored answers or collected
 * changes. A changed switch is first noted in `changed`, which overrules the stored answer
 * wherever the list is drawn or serialized. With `updateConsents` it is then sent; otherwise it
 * stays noted until the page collects it. Each update ends the same way: the note is dropped, the
 * list redrawn and the page told.
 */
import type { DomEvent } from 'site/core/framework';
import { formatDate } from 'site/core/utils/common/dates';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { CommonBaseView } from 'site/core/views/CommonBaseView';
import {
  CONSENT_LANGUAGE,
  type ConsentModel,
  type ConsentsCollection,
} from 'site/externalServices/qz/models/ConsentsCollection';
import { type PlayerConsent, playerConsentDefaults } from 'site/externalServices/qz/models/PlayerConsentsCollection';
import { outcomeOf } from 'site/externalServices/qz/services/callService';
import { ConsentsServiceManager } from 'site/externalServices/qz/services/v2/ConsentsServiceManager';
import { escapeHtml, format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { consentMarkup } from 'site/packages/player/consents/consentMarkup';
import ConsentsComponentTmpl from '../templates/ConsentsComponentTmpl.html';
import { UpdateConsentPopupView } from './UpdateConsentPopupView';
import './consents.css';

interface ConsentsOptions {
  /** Every switch is stored at once. Without it the page collects them with `serializeConsents`. */
  updateConsents?: boolean;
  /** Hears that an answer was stored, or why it wasn't. */
  onUpdateConsent?(failure?: string): unknown;
}

/** The optional consents, a switch each. A page loads them, gives the list its place with `setElement`, and draws it. */
export class ConsentsComponentView extends CommonBaseView {
  declare options: ConsentsOptions;
  declare consents: ConsentsCollection | undefined;
  /** The next change of a switch is explained. */
  declare showConsentTooltip: boolean | undefined;
  /** Switches that were changed and aren't stored, by the consent's id. */
  declare private changed: Record<string, boolean>;

  override initialize() {
    // Must be there before the first draw, because `isOn` looks into it.
    this.changed = {};
  }

  override events() {
    return {
      'change [data-qz-id]': this.onConsentChange,
      'click [data-qz-selector=updateConsent]': this.updateConsent,
      'click [data-qz-selector=updateConsentInfo]': this.showUpdateConsentInfo,
      'click [data-qz-selector=consentInfo]': this.showTooltip,
    };
  }

  /** Without anybody's answers. */
  getConsents() {
    return this.load(ConsentsServiceManager.getConsents);
  }

  getPlayerConsents() {
    return this.load(ConsentsServiceManager.getPlayerFullConsents);
  }

  override render() {
    // `isOn` includes a change not yet stored, while `isApproved` is the stored answer alone, so
    // the two can differ. `approvedOn` holds the same day in two formats, or nothing without an
    // update date.
    const rows = this.offered.map((consent) => {
      const { enabled: isApproved, updateDate } = consent.get('playerConsent') ?? {};
      const { genericDateFormat, htmlDateTimeFormat } = texts.dateFormats;
      return {
        id: consent.id,
        label: consent.getCurrentVersion()?.shortDesciption || consent.get('name'),
        version: consent.getLatestVersion()?.version,
        isOn: this.isOn(consent),
        isApproved,
        approvedOn: updateDate && [genericDateFormat, htmlDateTimeFormat].map((form) => formatDate(updateDate, form)),
        hasUpdate: isApproved && consent.hasUpdate(),
      };
    });
    return this.renderTemplate(ConsentsComponentTmpl, { rows });
  }

  serializeConsents() {
    // Takes the same consents as `render`, in the same order, with unsent changes included.
    return this.offered.map((consent) => ({
      id: String(consent.id),
      enabled: this.isOn(consent),
      version: String(consent.getLatestVersion()?.version ?? ''),
      language: CONSENT_LANGUAGE,
    }));
  }

  async onConsentChange(event: DomEvent) {
    const consent = this.consentAt(event);
    if (!consent) return;
    const { checked } = event.currentTarget as HTMLInputElement;
    // Noted in both modes. Where switches are stored at once, `updateConsentCallback` removes the
    // note again.
    this.changed[String(consent.id)] = checked;
    if (this.showConsentTooltip) {
      GlobalMessageNotifier.showTooltip(texts.gdpr.consentsAndAlertsTipBody, texts.gdpr.consentsAndAlertsTipTitle);
      this.showConsentTooltip = false;
    }
    if (this.options.updateConsents) await this.updateConsentCallback(consent, checked);
  }

  /**
   * Sends the acceptance even where switches are just collected, since it concerns new terms and
   * not a switch.
   */
  async updateConsent(event: DomEvent) {
    const consent = this.consentAt(event);
    if (consent) await this.updateConsentCallback(consent, true);
  }

  showUpdateConsentInfo(event: DomEvent) {
    const consent = this.consentAt(event);
    if (!consent) return;
    const name = consent.get('name');
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: UpdateConsentPopupView,
      createElPopupSelector: '#updateConsentPopup',
      createElTemplateParams: {
        name,
        reason: format(texts.gdpr.termsHaveChangedMessage, consent.getLatestVersion()?.shortDescription || name),
        updated: formatDate(consent.get('lastUpdateTime'), texts.dateFormats.genericDateFormat),
        body: consentMarkup(consent, consent.getNextVersion()),
      },
      // Nothing is accepted by opening the popup; the answer is sent when it calls back.
      successCallback: () => this.updateConsentCallback(consent, true),
    });
  }

  showTooltip(event: DomEvent) {
    const consent = this.consentAt(event);
    if (!consent) return;
    const description = consent.isPublic() ? consent.getLatestVersion() : consent.getCurrentVersion();
    GlobalMessageNotifier.showTooltip(consentMarkup(consent, description), escapeHtml(consent.get('name')));
  }

  private async load(read: () => Promise<{ model: ConsentsCollection }>) {
    // Emptied before the request, so a failed read leaves no old consents or changes behind, and
    // the list draws no rows.
    this.consents = undefined;
    this.changed = {};
    this.consents = (await read()).model;
    return this.consents;
  }

  /** After a failure the switch shows what is stored. */
  private async updateConsentCallback(consent: ConsentModel, accepts: boolean) {
    const { acceptConsent, withdrawConsent } = ConsentsServiceManager;
    let failure: string | undefined;
    try {
      // Both functions are called apart from the manager, so they can't rely on `this`.
      const { model: stored } = await (accepts ? acceptConsent : withdrawConsent)(answerTo(consent));
      consent.set('playerConsent', stored.attributes);
    } catch (error) {
      // An error counts as a failure only if a second look doesn't find the choice stored.
      if (!(await this.hasArrived(error, consent, accepts))) failure = failureText(error);
    }
    // Has to go before the redraw, or `isOn` would still show the player's change. Stored on and
    // switched off, a refused withdrawal falls back to on.
    delete this.changed[String(consent.id)];
    this.render();
    this.options.onUpdateConsent?.(failure);
  }

  /** Where only the answer got lost, the platform has stored what the player chose. */
  private async hasArrived(error: unknown, { id }: ConsentModel, accepts: boolean) {
    // Any other outcome is final, so just the unknown one is worth another request.
    if (outcomeOf(error) !== 'unknown') return false;
    const stored = await ConsentsServiceManager.getPlayerFullConsents().catch(() => undefined);
    const answer = stored?.model.get(id as string)?.get('playerConsent');
    // Without a stored answer, or if this read fails too, the value is `undefined`. That equals
    // neither choice, so even a withdrawal is reported as failed.
    if (answer?.enabled !== accepts) return false;
    // The answer comes from a fresh collection and is copied into the one being shown.
    this.consents?.get(id as string)?.set('playerConsent', answer);
    return true;
  }

  private isOn(consent: ConsentModel) {
    // A noted `false` counts, as `??` passes on just null and undefined: changed to false and
    // stored as true gives false. Without a note or an answer the switch is off.
    return this.changed[String(consent.id)] ?? consent.get('playerConsent')?.enabled === true;
  }

  private consentAt({ currentTarget }: DomEvent) {
    // The row carries the id, so a button and a switch in it find the same consent. Handlers do
    // nothing when none is found.
    return this.consents?.get(currentTarget.closest('li')?.dataset.consent ?? '');
  }

  private get offered(): ConsentModel[] {
    // `enabled` here belongs to the consent itself, not to the player's answer. Before loading the
    // result is an empty list.
    const excluded = ConsentsServiceManager.getConsentsToExclude();
    return this.consents?.filter((consent) => consent.get('enabled') && !excluded.includes(String(consent.id))) ?? [];
  }
}

/**
 * A player who never answered has no record to send back, so one is built from the defaults with
 * the consent's id and latest version.
 */
const answerTo = (consent: ConsentModel): PlayerConsent =>
  consent.get('playerConsent') ?? {
    ...playerConsentDefaults,
    id: String(consent.id),
    version: consent.getLatestVersion()?.version ?? null,
  };
