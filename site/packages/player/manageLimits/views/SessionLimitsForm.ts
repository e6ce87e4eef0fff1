import { SECOND } from 'site/config/durations';
import type { DomEvent } from 'site/core/framework';
import { startCountdown } from 'site/core/utils/common/countdown';
import { withChanges } from 'site/core/utils/common/withChanges';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import type { ConfirmOptions } from 'site/core/utils/messages/MessageNotifier';
import { BaseSubView } from 'site/core/views/BaseSubView';
import { readInto } from 'site/core/views/readInto';
import {
  type RemainingSessionLimits,
  type SessionLimits,
  SessionLimitsModel,
} from 'site/externalServices/qz/services/v2/LimitsServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { getErrorMessage, joinLimits, SESSION_LIMITS, type SessionLimit } from '../utils/sessionLimits';

/** Under both forms for the session limits: reads them, counts down what is left, checks and saves. */
export abstract class SessionLimitsForm extends BaseSubView {
  declare protected limits: SessionLimits;
  declare private stops: (() => void)[];

  /** Asked before an update. */
  protected abstract get question(): ConfirmOptions['data'];

  /** Draws `limits`; `endOf` tells when one of them will be used up, if that is known. */
  protected abstract draw(endOf: (limit: SessionLimit) => number | undefined): void;

  protected abstract tellUpdated(): void;

  abstract resetLimits(): Promise<void>;

  override initialize() {
    this.stops = [];
  }

  override events() {
    return { 'submit form': this.updateSessionLimits, 'click [data-qz-selector=resetLimits]': this.resetLimits };
  }

  override render() {
    this.show();
    return this;
  }

  override remove() {
    this.stopCountdowns();
    // A read that is under way draws nothing then.
    this.$el.empty();
    return super.remove();
  }

  async updateSessionLimits(event: DomEvent) {
    event.preventDefault();
    if (!(await this.askToConfirm(this.question))) return;
    const wanted = joinLimits(this.limits, (name) => this.$(`#${name}`).val());
    const objection = getErrorMessage(wanted, this.limits);
    if (objection) this.showAlert(objection, texts.failureCallbackGenericTitle);
    else if (await this.carryOut(() => this.save((now) => this.changed(now, wanted)))) this.tellUpdated();
  }

  protected async read(): Promise<[SessionLimits, RemainingSessionLimits | undefined]> {
    const [{ model }, remaining] = await Promise.all([services.getSessionLimits(), this.readRemaining()]);
    return [model.attributes, remaining];
  }

  protected async readRemaining() {
    return (await services.getRemainingSessionLimits())?.body;
  }

  /** Changes the limits as they are by now. What is left changes with them, so the form is read anew. */
  protected async save(change: (now: SessionLimits) => SessionLimits) {
    const { model } = await services.getSessionLimits();
    await services.setSessionLimits(new SessionLimitsModel(change(model.attributes)));
    if (this.el.isConnected) this.render();
  }

  /** The others may have been changed elsewhere, and no longer fit: then they are what the objection is about. */
  private changed(now: SessionLimits, wanted: SessionLimits) {
    const limits = withChanges(now, this.limits, wanted);
    const objection = getErrorMessage(limits, this.limits);
    if (!objection) return limits;
    if (this.el.isConnected) this.show(limits);
    throw new ErrorForPlayer(objection);
  }

  /** Reads the limits; the fields may hold others, which the player has yet to mend. */
  private show(typed?: SessionLimits) {
    this.stopCountdowns();
    void readInto(
      this.$el,
      () => this.read(),
      ([limits, remaining]) => {
        this.limits = typed ?? limits;
        this.draw(({ left }) => remaining && Date.now() + Number(remaining[left]));
        this.limits = limits;
        if (typed) this.enableButton(this.$('[type=submit]'));
      },
    );
  }

  /** The limits with their values, for a template. */
  protected get rows() {
    return SESSION_LIMITS.map((limit) => ({
      ...limit,
      value: this.limits[limit.prefix],
      most: this.limits[limit.max],
    }));
  }

  /** Keeps the element with that mark at the time left, as `write` puts it in markup. */
  protected countDown(mark: string, end: number | undefined, write: (left: number) => string, ended?: () => void) {
    if (!end) return;
    const display = this.$(`[data-left=${mark}]`);
    const stop = startCountdown(end, {
      tick: (_text, seconds) => display.html(write(seconds * SECOND)),
      end() {
        display.html(write(0));
        ended?.();
      },
    });
    this.stops.push(stop);
  }

  private stopCountdowns() {
    for (const stop of this.stops.splice(0)) stop();
  }
}
