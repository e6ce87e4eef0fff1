import { perRun } from 'site/core/utils/storage/storage';
import { type BusTopic, MessageBusEvents } from './MessageBusEvents';

// biome-ignore lint/suspicious/noExplicitAny: each topic has data of its own shape
export type BusHandler = (data?: any) => unknown;

interface Subscription {
  topic: BusTopic;
  context: object | undefined;
  handler: BusHandler;
  name: string;
}

const ANONYMOUS = 'Anonymous';
const MIRROR_KEY = 'subscribedEvents';

const nameOf = (handler: BusHandler) => handler.name.replace(/^(bound )+/, '') || ANONYMOUS;

let subscriptions: Subscription[] = [];

let isMirrored = true;

/** The list of subscriptions can be read on the debug pages of the app. Many change at once, and are written once. */
function mirror() {
  if (isMirrored) queueMicrotask(writeMirror);
  isMirrored = false;
}

function writeMirror() {
  isMirrored = true;
  const rows = subscriptions.map(({ topic, name }) => ({ topic, handler: name }));
  perRun.set(MIRROR_KEY, rows);
}

/** The one channel through which the parts of the app reach each other's effects; delivers at once, in order. */
export const MessageBus = {
  EVENTS: MessageBusEvents,

  /** One subscription for each topic, receiver and method; a built function that belongs to nobody has no lasting name. */
  subscribe(topic: BusTopic, context: object | undefined, handler: BusHandler) {
    if (!topic) throw new Error(`No such topic for ${nameOf(handler)}`);
    const name = nameOf(handler);
    const isSame = (each: Subscription) =>
      each.handler === handler || (context !== undefined && name !== ANONYMOUS && each.name === name);
    const known = subscriptions.some((each) => each.topic === topic && each.context === context && isSame(each));
    if (!known) {
      subscriptions = [...subscriptions, { topic, context, handler, name }];
      mirror();
    }
    return MessageBus;
  },

  /** Removes a handler from a topic: for one receiver when it is given, else for all. */
  unsubscribe(topic: BusTopic, handler: BusHandler, context?: object) {
    const left = subscriptions.filter(
      (each) => each.topic !== topic || each.handler !== handler || (context && each.context !== context),
    );
    if (left.length !== subscriptions.length) {
      subscriptions = left;
      mirror();
    }
    return MessageBus;
  },

  // The log names the topic alone: data may hold links with one-time tokens.
  publish(topic: BusTopic, data?: unknown) {
    if (!topic) throw new Error('No such topic to publish');
    console.log(`[MessageBus] publish for ${topic}`);
    for (const { context, handler, name } of subscriptions.filter((each) => each.topic === topic)) {
      try {
        handler.call(context, data);
      } catch (error) {
        console.error(`[MessageBus] ${name} failed for ${topic}`, error);
      }
    }
    return MessageBus;
  },

  isSubscribed: (topic: BusTopic, name: string) =>
    name !== ANONYMOUS && subscriptions.some((each) => each.topic === topic && each.name === name),
};
