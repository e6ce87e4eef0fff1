import { MessageBus } from 'site/core/utils/messages/MessageBus';

const { CONTENT_SHOWN } = MessageBus.EVENTS;

/** For screens that must open without network: their modules load as soon as the first screen is there. */
export function loadAfterStart(load: () => Promise<unknown>) {
  MessageBus.subscribe(CONTENT_SHOWN, undefined, function loadNow() {
    MessageBus.unsubscribe(CONTENT_SHOWN, loadNow);
    load().catch((error) => console.warn('[start] a screen for times without network is missing', error));
  });
}
