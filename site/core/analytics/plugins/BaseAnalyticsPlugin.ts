// biome-ignore lint/suspicious/noExplicitAny: each command has values of its own
export type Values = Record<string, any>;

/** What a service is told: its own words, with places such as "{{game}}" or "{{device.uuid}}" for the values. */
export type Step = unknown[] | Record<string, unknown>;

/** A function where a value must stay a number. */
export type Command = Step[] | ((values: Values) => Step[]);

export interface AnalyticsPlugin {
  execute(name: string, values?: Values): void;
}

/** Under the adapter of each service, which knows some commands and says how the service takes them. */
export abstract class BaseAnalyticsPlugin<S extends Step = unknown[]> implements AnalyticsPlugin {
  /** `settings` take the place of values with the same name. */
  constructor(
    private readonly commands: Record<string, Command>,
    private readonly settings: Values = {},
  ) {}

  execute(name: string, values: Values = {}) {
    const command = Object.hasOwn(this.commands, name) ? this.commands[name] : undefined;
    if (!command) return;
    const known = { ...values, ...this.settings };
    const steps = typeof command === 'function' ? command(known) : command;
    for (const step of steps) this.executeCommand(fill(step, known) as S);
  }

  protected abstract executeCommand(step: S): void;
}

function fill(part: unknown, values: Values): unknown {
  if (typeof part === 'string') return part.replace(/\{\{([\w.]+)\}\}/g, (_place, path) => textAt(path, values));
  if (Array.isArray(part)) return part.map((each) => fill(each, values));
  if (part === null || typeof part !== 'object') return part;
  return Object.fromEntries(Object.entries(part).map(([key, value]) => [key, fill(value, values)]));
}

const textAt = (path: string, values: Values) =>
  String(path.split('.').reduce<Values | undefined>((value, key) => value?.[key], values) ?? '');
