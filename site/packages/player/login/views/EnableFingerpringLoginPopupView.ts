import type { EventCallback } from 'site/core/framework';
import { Session } from 'site/core/utils/session/Session';
import { BaseAlertPopupView } from 'site/core/views/BaseAlertPopupView';
import EnableFingerprintLoginPopupTmpl from '../templates/EnableFingerprintLoginPopupTmpl.html';
import './biometrics.css';

export type OfferAnswer = 'enable' | 'cancel' | 'dismissed' | 'unasked';

/** Offers the sign-in by finger or face, and hands the answer to the request's `answered`. */
export class EnableFingerpringLoginPopupView extends BaseAlertPopupView {
  declare private answer: OfferAnswer | undefined;

  override get popupType() {
    return 'centered popup--white';
  }

  override events(): Record<string, EventCallback> {
    return {
      'click [data-qz-selector=enable]': () => this.choose('enable'),
      'click [data-qz-selector=cancel]': () => this.choose('cancel'),
    };
  }

  override getTemplate() {
    return EnableFingerprintLoginPopupTmpl;
  }

  /** It may have waited for new terms; whoever declined those is no longer there. */
  override beforeOpen() {
    const isSignedIn = Session.isAuthenticated();
    if (!isSignedIn) this.options.answered('unasked');
    return isSignedIn;
  }

  override cancelCallback() {
    this.options.answered(this.answer ?? 'dismissed');
  }

  private choose(answer: OfferAnswer) {
    this.answer = answer;
    this.close();
  }
}
