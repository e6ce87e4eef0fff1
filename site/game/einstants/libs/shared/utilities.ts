/** A set of allowed values, each under a name. */
export class StateObject {
  constructor(description: Record<string, unknown>) {
    Object.assign(this, description);
  }

  isValid(value: unknown) {
    return Object.values(this).includes(value);
  }
}

export interface CheckResult {
  /** Whether a value was there, though a wrong one. */
  present: boolean;
  parameter: string;
}

type Validator = StateObject | ((value: never) => unknown);

/** One entry of a table of parameters; without a type any will do. */
export class Parameter {
  constructor(
    readonly name: string,
    readonly type: 'boolean' | 'number' | 'object' | 'string' | 'function' | 'Array' | undefined,
    readonly required: boolean,
    readonly validator?: Validator,
  ) {}

  /** Nothing where the value passes. */
  checkValue(value: unknown): CheckResult | undefined {
    const { name: parameter, type, validator } = this;
    if (value === undefined || value === null || value === '') {
      if (!this.required) return undefined;
      console.error(`Error: parameter ${parameter} is required but no value was found`);
      return { present: false, parameter };
    }
    const hasType = !type || (type === 'Array' ? Array.isArray(value) : typeof value === type);
    const isValid = () =>
      validator instanceof StateObject ? validator.isValid(value) : !validator || validator(value as never);
    return hasType && isValid() ? undefined : { present: true, parameter };
  }
}

/** The first entry that fails. */
export function checkTable(table: Parameter[], values: unknown) {
  for (const [errorIndex, entry] of table.entries()) {
    const errorMessage = entry.checkValue((values as Record<string, unknown> | undefined)?.[entry.name]);
    if (errorMessage) return { errorIndex, errorMessage };
  }
  return undefined;
}

const MOST_MESSAGES = 1000;

/** Keeps its latest lines to itself until a game or a host switches it on, or flushes it. */
class Log {
  enabled = false;
  private readonly stored: { method: 'log' | 'error'; args: unknown[] }[] = [];

  setEnabled() {
    this.enabled = true;
  }

  setDisabled() {
    this.enabled = false;
  }

  log(...args: unknown[]) {
    this.write('log', args);
  }

  error(...args: unknown[]) {
    this.write('error', args);
  }

  flushLogs() {
    for (const { method, args } of this.stored.splice(0)) console[method](...args);
  }

  private write(method: 'log' | 'error', args: unknown[]) {
    if (this.enabled) console[method](...args);
    else if (this.stored.push({ method, args }) > MOST_MESSAGES) this.stored.shift();
  }
}

let log: Log | undefined;

export function getLogger() {
  log ??= new Log();
  return log;
}

export const byteLength = (text: string) => new TextEncoder().encode(text).length;

export const addFinalSlash = (address: string) => (address.endsWith('/') ? address : `${address}/`);

export const stackOf = (error: unknown) => (error as Error | undefined)?.stack ?? '';

export const pick = <Record extends object, Name extends keyof Record>(record: Record, ...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, record[name]])) as Pick<Record, Name>;
