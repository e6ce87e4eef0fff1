/*
 * Translates the command list that the web library shares into calls of the phone's own kit. The
 * first entry of a filled step picks a function in the operations table, the others become its
 * arguments, and a command that the table lacks is passed over. Dimensions and metrics found among
 * the fields are set on the kit before the view, event or purchase they belong to is sent.
 */
import type { PhonePlugins } from 'site/core/utils/plugins/phone';
import { CommonCommands } from '../CommonCommands';
import { BaseAnalyticsPlugin, type Values } from './BaseAnalyticsPlugin';

const sent = (result: unknown) => console.log('[GAnalyticsSDKPlugin] GAnalyticsSDKPlugin Success: ', result);
const notSent = (error: unknown) => console.warn('[GAnalyticsSDKPlugin] GAnalyticsSDKPlugin Error: ', error);

const isRecord = (value: unknown): value is Values => typeof value === 'object' && value !== null;
/**
 * A value filled into a place is text, so '2.50' becomes 2.5 here; an empty or unreadable one
 * counts as 0.
 */
const numberOf = (value: unknown) => Number(value) || 0;

/** The phone's own analytics kit, which has an operation for each kind of command. */
export class GAnalyticsSDKPlugin extends BaseAnalyticsPlugin {
  constructor(
    private readonly kit: PhonePlugins['analytics'],
    settings: Values,
  ) {
    super(CommonCommands, settings);
  }

  protected override executeCommand([command, ...details]: unknown[]) {
    this.operations[String(command)]?.(...details);
  }

  // biome-ignore lint/suspicious/noExplicitAny: each command has details of its own
  private readonly operations: Record<string, ((...details: any[]) => void) | undefined> = {
    create: (account: string, { clientId }: Values) => {
      this.kit.setTrackingId(account, sent, notSent);
      this.kit.set('clientId', clientId, sent, notSent);
    },
    set: (fields: unknown) => this.setFields(fields),
    send: (kind: string, ...details: unknown[]) => {
      if (kind === 'pageview') this.sendView(details[0] as Values);
      if (kind === 'event') this.sendEvent(details);
    },
    'ecommerce:addTransaction': (fields: Values) => {
      this.setFields(fields);
      const { id, affiliation, revenue } = fields;
      this.kit.sendTransaction({ id, affiliation, revenue: numberOf(revenue) }, sent, notSent);
    },
    'ecommerce:addItem': (fields: Values) => {
      this.setFields(fields);
      const { id, name, sku = '', category = '', price, quantity } = fields;
      const item = { id, name, sku, category, price: numberOf(price), quantity: numberOf(quantity) };
      this.kit.sendItem(item, sent, notSent);
    },
  };

  private sendView(fields: Values) {
    this.setFields(fields);
    this.kit.sendAppView(fields.page, sent, notSent);
  }

  private sendEvent([category, action, label, value]: unknown[]) {
    // The fields may stand in the place of the label or of the value: for ['event', 'Cart', 'Add',
    // { dimension2: 'x' }] the label goes out as '' and the value as 0.
    this.setFields(isRecord(label) ? label : value);
    const event = {
      category: String(category),
      action: String(action),
      label: typeof label === 'string' ? label : '',
      value: numberOf(value),
    };
    this.kit.sendEvent(event, sent, notSent);
  }

  /** "dimension2" and "metric1" are fields of the tracker, to be set before what they belong to. */
  private setFields(fields: unknown) {
    if (!isRecord(fields)) return;
    for (const [name, value] of Object.entries(fields)) {
      // Other names, such as 'page' or 'dimension0', match nothing and are left alone;
      // 'dimension12' gives the kind 'dimension' and the index 12.
      const [, kind, index] = /^(dimension|metric)([1-9]\d*)$/.exec(name) ?? [];
      if (kind === 'dimension') this.kit.setDimension(Number(index), String(value), sent, notSent);
      if (kind === 'metric') this.kit.setMetric(Number(index), numberOf(value), sent, notSent);
    }
  }
}
