import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { takeCutOff } from './payment';

/** One that was cut off may have gone through. Goes on when the message is closed, whatever closes it. */
export async function tellOfPayment(): Promise<void> {
  // All tabs hear of a sign-in, and only one may tell: that at which the player looks.
  if (document.hidden) await new Promise((seen) => document.addEventListener('visibilitychange', seen, { once: true }));
  const payment = await takeCutOff();
  if (!payment) return;
  const { texts } = await import('site/nls/i18n');
  const { cannotConfirmWagerError, gameTicketWaits, failureCallbackGenericTitle: header } = texts;
  const body = payment.isForGame ? `${cannotConfirmWagerError} ${gameTicketWaits}` : cannotConfirmWagerError;
  await new Promise<void>((closed) => {
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: 'AlertPopupView',
      data: { header, body },
      forceClose: false,
      cancelCallback: () => closed(),
    });
  });
}
