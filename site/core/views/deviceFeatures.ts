import type { Elements } from 'site/core/framework';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { texts } from 'site/nls/firstTexts';

const { FEATURE_AVAILABILITY, GET_FEATURES } = MessageBus.EVENTS;

/** What this phone can't do. The answers come at any time, and hold for every element with that name. */
const blocked = new Set<string | undefined>();

MessageBus.subscribe(FEATURE_AVAILABILITY, undefined, function noteFeature({ name, isAvailable }) {
  if (isAvailable) blocked.delete(name);
  else blocked.add(name);
});

document.addEventListener('click', refuseBlocked, { capture: true });

/** Asks whether the phone can do what the marked elements are for. */
export function askForFeatures(container: Elements) {
  const marked = container.find('[data-feature-name]').get();
  const names = new Set(marked.map((element) => element.dataset.featureName));
  if (names.size) MessageBus.publish(GET_FEATURES, [...names]);
}

function refuseBlocked(event: MouseEvent) {
  const element = (event.target as Element).closest<HTMLElement>('[data-feature-name]');
  if (!element || !blocked.has(element.dataset.featureName)) return;
  event.preventDefault();
  event.stopImmediatePropagation();
  console.log('This feature is blacklisted');
  GlobalMessageNotifier.showAlert(texts.thisFeatureIsNotSupported, texts.failureCallbackGenericTitle);
}
