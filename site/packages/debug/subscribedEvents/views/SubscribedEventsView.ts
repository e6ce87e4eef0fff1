/*
 * Reads the recorded subscriptions from the storage perRun, merges them by topic and draws them;
 * without a record the list is empty.
 */
import { perRun } from 'site/core/utils/storage/storage';
import { texts } from 'site/nls/i18n';
import { DebugPageView } from '../../views/DebugPageView';
import SubscribedEventsTmpl from '../templates/SubscribedEventsTmpl.html';

interface Subscription {
  topic: string;
  handler: string;
}

/** Lists who listens to the message bus. */
export class SubscribedEventsView extends DebugPageView {
  override render() {
    const topics = byTopic(perRun.get<Subscription[]>('subscribedEvents') ?? []);
    console.log(topics);
    return this.renderPage(texts.subscribedEvents, SubscribedEventsTmpl, { topics });
  }
}

function byTopic(subscriptions: Subscription[]): Subscription[] {
  // A Map keeps the order of first insertion: a/x, b/y, a/z become a with "x, z", then b with "y".
  // Repeated handlers stay repeated.
  const handlers = new Map<string, string[]>();
  for (const { topic, handler } of subscriptions) handlers.set(topic, [...(handlers.get(topic) ?? []), handler]);
  return [...handlers].map(([topic, names]) => ({ topic, handler: names.join(', ') }));
}
