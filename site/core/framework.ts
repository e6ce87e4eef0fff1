import Backbone from 'backbone';
import $ from 'jquery';

// The framework's one typed face. Its tables (`events`, `routes`, `defaults`) are methods here, so that a class can
// override them and call `super`; the framework accepts both. Its constructors call `initialize` before the fields of
// a subclass are set: what `initialize` sets is declared without a value.

Backbone.$ = $;

export { $ };
export type Elements = JQuery<HTMLElement>;
export type DomEvent = JQuery.TriggeredEvent<HTMLElement, unknown, HTMLElement, HTMLElement>;
/** Events carry what their sender gives them. */
export type EventCallback = (...data: any[]) => unknown;
/** Records of the platform hold whatever it sends. */
export type Fields = Record<string, any>;
export type SyncMethod = 'create' | 'read' | 'update' | 'patch' | 'delete';
type SetOptions = {
  silent?: boolean;
  unset?: boolean;
  merge?: boolean;
  add?: boolean;
  remove?: boolean;
  at?: number;
  parse?: boolean;
};

declare class EventsFace {
  on(name: string, callback: EventCallback, context?: unknown): this;
  once(name: string, callback: EventCallback, context?: unknown): this;
  off(name?: string | null, callback?: EventCallback | null, context?: unknown): this;
  trigger(name: string, ...data: unknown[]): this;
}

declare class ModelFace<T extends object> extends EventsFace {
  constructor(attributes?: Partial<T>, options?: Fields);
  attributes: T;
  id: string | number | undefined;
  cid: string;
  collection: CollectionFace<ModelFace<T>> | undefined;
  initialize(attributes?: Partial<T>, options?: Fields): void;
  defaults(): Partial<T>;
  get idAttribute(): string;
  url(): string;
  get urlRoot(): string;
  get<K extends keyof T>(name: K): T[K];
  set(values: Partial<T>, options?: SetOptions): this;
  set<K extends keyof T>(name: K, value: T[K], options?: SetOptions): this;
  unset(name: keyof T, options?: SetOptions): this;
  has(name: keyof T): boolean;
  clear(options?: SetOptions): this;
  clone(): this;
  isNew(): boolean;
  isValid(): boolean;
  hasChanged(name?: keyof T): boolean;
  previous<K extends keyof T>(name: K): T[K];
  parse(reply: unknown, options?: Fields): Partial<T>;
  toJSON(options?: Fields): Fields;
  sync(method: SyncMethod, model: unknown, options?: Fields): unknown;
}

declare class CollectionFace<M extends ModelFace<any>> extends EventsFace {
  constructor(models?: unknown[], options?: Fields);
  models: M[];
  length: number;
  initialize(models?: unknown[], options?: Fields): void;
  get model(): new (
    ...args: any[]
  ) => M;
  get comparator(): string | ((a: M, b: M) => number) | undefined;
  url(): string;
  modelId(attributes: Fields): string | number | undefined;
  get(id: string | number | M | Fields): M | undefined;
  at(index: number): M;
  add(models: unknown, options?: SetOptions): M;
  remove(models: unknown, options?: SetOptions): M;
  reset(models?: unknown[], options?: SetOptions): M[];
  set(models: unknown[], options?: SetOptions): M[];
  sort(options?: SetOptions): this;
  parse(reply: unknown, options?: Fields): unknown[];
  toJSON(): Fields[];
  sync(method: SyncMethod, model: unknown, options?: Fields): unknown;
  find(test: (model: M, index: number) => unknown): M | undefined;
  filter(test: (model: M, index: number) => unknown): M[];
  map<R>(turn: (model: M, index: number) => R): R[];
  some(test: (model: M, index: number) => unknown): boolean;
  every(test: (model: M, index: number) => unknown): boolean;
  each(visit: (model: M, index: number) => unknown): M[];
  pluck(name: string): any[];
  where(fields: Fields): M[];
  findWhere(fields: Fields): M | undefined;
  first(): M | undefined;
  last(): M | undefined;
  isEmpty(): boolean;
}

declare class ViewFace extends EventsFace {
  constructor(options?: Fields);
  cid: string;
  el: HTMLElement;
  $el: Elements;
  /** Runs before the element and its events are made. */
  preinitialize(options?: Fields): void;
  initialize(options?: Fields): void;
  events(): Record<string, string | EventCallback>;
  get tagName(): string;
  get className(): string;
  get id(): string;
  attributes(): Record<string, unknown>;
  $(selector: string): Elements;
  render(): this;
  remove(): this;
  setElement(element: HTMLElement | Elements): this;
  delegateEvents(events?: Record<string, string | EventCallback>): this;
}

declare class RouterFace extends EventsFace {
  constructor(options?: Fields);
  initialize(options?: Fields): void;
  /** Route pattern to the name of the method that shows it. */
  routes(): Record<string, string>;
  route(pattern: string, name: string, handler?: EventCallback): this;
  navigate(fragment: string, options?: { trigger?: boolean; replace?: boolean }): this;
  execute(handler: EventCallback, parameters: (string | null)[], name: string): unknown;
  _extractParameters(pattern: RegExp, fragment: string): (string | null)[];
}

export class Model<T extends object = Fields> extends (Backbone.Model as unknown as typeof ModelFace)<T> {}
export class Collection<
  M extends Model<any> = Model,
> extends (Backbone.Collection as unknown as typeof CollectionFace)<M> {}
export class View extends (Backbone.View as unknown as typeof ViewFace) {}
export class Router extends (Backbone.Router as unknown as typeof RouterFace) {}

export const history = Backbone.history as unknown as {
  start(options?: { silent?: boolean }): boolean;
  stop(): void;
  loadUrl(fragment?: string): boolean;
  navigate(fragment: string, options?: { trigger?: boolean; replace?: boolean }): void;
  getFragment(): string;
  fragment: string | undefined;
};
