import type { DomEvent } from 'site/core/framework';
import { dclickTimeout } from 'site/core/utils/common/guards';
import { isIOSPlatform } from 'site/core/utils/common/platform';
import { URLUtils } from 'site/core/utils/common/URLUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { hasSimCard } from 'site/core/utils/plugins/simCard';
import { texts } from 'site/nls/i18n';

const MAIL_ADDRESS = /^[^\s@?]+@[^\s@?]+$/;
const PHONE_NUMBER = /^\+?[\s().-]*(?:\d[\s().-]*){3,}$/;

/** For a tap on a mail link, which may name a subject as `data-subject`. */
export function writeMail(event: DomEvent) {
  event.preventDefault();
  const { subject } = event.currentTarget.dataset;
  const query = subject ? `?${URLUtils.objToQuery({ subject })}` : '';
  URLUtils.handleEmailLink({ url: addressOf(event, MAIL_ADDRESS) + query });
}

/** For a tap on a phone link. Other systems than iOS dial it by themselves. */
export async function placeCall(event: DomEvent) {
  if (!isIOSPlatform()) return;
  event.preventDefault();
  const url = addressOf(event, PHONE_NUMBER);
  if (await hasSimCard()) URLUtils.handlePhoneLink({ url });
  else GlobalMessageNotifier.showAlert(texts.noIOSSimCard, texts.failureCallbackGenericTitle);
}

/** A phone takes its time to offer the call, and people tap again meanwhile. The first tap counts however soon it comes. */
export const placeCallOnce = dclickTimeout(placeCall, 3000, Number.NEGATIVE_INFINITY);

/** What the player reads is what is reached, unless the link says something like "write to us". */
function addressOf({ currentTarget }: DomEvent, usable: RegExp) {
  const link = currentTarget as HTMLAnchorElement;
  const text = link.textContent.trim();
  return usable.test(text) ? link.protocol + text : link.href;
}
