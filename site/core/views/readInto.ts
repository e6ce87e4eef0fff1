import type { Elements } from 'site/core/framework';
import ReadIntoTmpl from 'site/core/templates/ReadIntoTmpl.html';
import { keepPhonesWhole } from 'site/core/utils/common/keepPhonesWhole';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { signInLacks } from 'site/core/utils/session/askBack';
import { texts } from 'site/nls/i18n';

const { SESSION_LOGIN_ALL_PROCESSES_COMPLETE, SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE } = MessageBus.EVENTS;
/** Here, or in another tab. */
const SIGNED_IN = [SESSION_LOGIN_ALL_PROCESSES_COMPLETE, SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE];

/** Shows in a part of a page that it is being read, then what `draw` makes of it, or the failure and another try. */
export async function readInto<Result>(
  place: Elements,
  read: () => Promise<Result>,
  draw: (result: Result) => unknown,
) {
  const waiting = place.html(ReadIntoTmpl({})).children()[0];
  const lacksSignIn = signInLacks();
  const isAwaited = () => waiting?.parentNode === place[0];
  try {
    const result = await read();
    if (isAwaited()) draw(result);
  } catch (error) {
    if (!isAwaited()) return;
    const isAskedBack = lacksSignIn();
    const failure = isAskedBack ? texts.sessionTimeout : keepPhonesWhole(failureText(error));
    const button = offerRetry(place, failure, () => readInto(place, read, draw));
    if (!isAskedBack) return;
    for (const signedIn of SIGNED_IN) MessageBus.subscribe(signedIn, button, readAgain);
    function readAgain() {
      for (const signedIn of SIGNED_IN) MessageBus.unsubscribe(signedIn, readAgain, button);
      if (button[0]?.isConnected) button.trigger('click');
    }
  }
}

/** Shows a failure in the place of what was read, and gives the button of another try. */
export function offerRetry(place: Elements, failure: string, tryAgain: () => unknown): Elements {
  place.html(ReadIntoTmpl({ texts, failure }));
  return place.find('[data-qz-selector=tryAgain]').on('click', ({ currentTarget }) => {
    // The button gives way to what is read.
    if (currentTarget === document.activeElement) place.attr('tabindex', -1)[0]?.focus({ preventScroll: true });
    tryAgain();
  });
}
