import { format } from 'site/nls/format';
import { type Field, type Rule, validationRules } from './validationRules';

export interface ValidationSettings {
  /** By the field's name: the names of its rules, asked in this order, with their parameters. "email" is also for "email-2". */
  rules: Record<string, Record<string, unknown>>;
  /** By the field's name: one text for all its rules, or one for each. */
  messages?: Record<string, string | Record<string, string>>;
  /** Rules that only this form has. */
  ownRules?: Record<string, Rule>;
  /** Makes of a field's text what the rules are asked about. */
  normalizer?: (text: string) => string;
  /** Whether a failed check moves to the first field to mend; on when absent. */
  focusInvalid?: boolean;
}

export interface FormValidation {
  /** Checks the whole form and says beside each field what is wrong with it. */
  check(): boolean;
  checkField(field: Field): boolean;
  /** Whether everything passes, without showing anything. */
  passes(): boolean;
  /** Takes all messages and marks away. */
  reset(): void;
}

const hints = new WeakMap<Element, string>();

/**
 * Checks a form's fields by a table of rules: each when the player leaves it, all of them on `check`. The message
 * stands in the `field` around the input, or for several inputs that share one in their "group-error-container".
 */
export function validateForm(form: HTMLFormElement, settings: ValidationSettings): FormValidation {
  const errors = new Map<string, string>();
  let wholeFormChecked = false;
  form.noValidate = true;

  const checkedFields = () =>
    ([...form.elements] as Field[]).filter(
      (field) => field.name && !field.disabled && field.dataset.qzNoValidation !== 'true' && rulesOf(field).length,
    );

  const rulesOf = (field: Field) =>
    Object.entries({
      ...(field.required && { required: true }),
      ...(field.type === 'email' && { email: true }),
      ...entryFor(field, settings.rules),
    }).filter(([, parameter]) => parameter !== false);

  function findError(field: Field, isSilent = false) {
    for (const [name, parameter] of rulesOf(field)) {
      // The player may be between two words.
      if (isSilent && name === 'trimSpaces') continue;
      const rule = settings.ownRules?.[name] ?? validationRules[name];
      if (!rule) throw new Error(`No validation rule is called ${name}`);
      const value = settings.normalizer?.(readValue(field)) ?? readValue(field);
      if ((value || rule.asksEmpty) && !rule.test(value, parameter, field)) {
        return format(ownMessage(field, name) ?? rule.message(), ...[parameter].flat());
      }
    }
    return undefined;
  }

  function ownMessage(field: Field, rule: string) {
    const own = entryFor(field, settings.messages);
    const text = typeof own === 'string' ? own : own?.[rule];
    return text ?? (rule === 'required' ? field.dataset.msgRequired : undefined);
  }

  function checkField(field: Field) {
    const error = findError(field);
    if (error === undefined) errors.delete(field.name);
    else errors.set(field.name, error);
    show(holderOf(field));
    return error === undefined;
  }

  function show(holder: HTMLElement) {
    const fields = checkedFields().filter((field) => holderOf(field) === holder);
    const error = fields.map((field) => errors.get(field.name)).find((text) => text !== undefined);
    const message = messageOf(holder);
    message.innerHTML = error ?? hints.get(message) ?? '';
    for (const field of fields) {
      field.setAttribute('aria-invalid', String(errors.has(field.name)));
      field.setAttribute('aria-describedby', message.id);
    }
    holder.classList.toggle('is-invalid', error !== undefined);
    holder.classList.toggle('is-valid', error === undefined && fields.every(readValue));
    holder.classList.toggle('field--marked', fields.some(wantsMark));
  }

  form.addEventListener('focusout', ({ target }) => {
    const field = target as Field;
    // An empty field isn't wrong before the player has tried to send the form.
    const isDue = wholeFormChecked || errors.has(field.name) || readValue(field);
    if (isDue && checkedFields().includes(field)) checkField(field);
  });

  // Leaving a field brings its message or takes it away, and with it the button from under the finger: the focus stays.
  form.addEventListener('mousedown', (event) => {
    const field = checkedFields().find((each) => each === document.activeElement);
    const moves = field && (errors.has(field.name) || (wholeFormChecked && findError(field, true) !== undefined));
    if (moves && (event.target as Element).closest('.button, .icon-button')) event.preventDefault();
  });

  // Choosing something mends a missing choice at once.
  form.addEventListener('change', ({ target }) => {
    const field = target as Field;
    if (errors.has(field.name)) checkField(field);
  });

  return {
    checkField,
    passes: () => checkedFields().every((field) => findError(field, true) === undefined),

    check() {
      wholeFormChecked = true;
      const wrong = checkedFields().filter((field) => !checkField(field));
      if (settings.focusInvalid !== false) wrong[0]?.focus();
      return !wrong.length;
    },

    reset() {
      wholeFormChecked = false;
      errors.clear();
      for (const holder of new Set(checkedFields().map(holderOf))) {
        show(holder);
        holder.classList.remove('is-valid');
      }
    },
  };
}

const entryFor = <Entry>({ name }: Field, table: Record<string, Entry> = {}) =>
  table[name] ?? table[name.replace(/-\d+$/, '')];

function readValue(field: Field) {
  if (field.type !== 'checkbox' && field.type !== 'radio') return field.value;
  const choices = [...(field.form?.elements ?? [])] as HTMLInputElement[];
  return choices.find(({ name, checked }) => name === field.name && checked)?.value ?? '';
}

const wantsMark = ({ dataset }: Field) => dataset.validationSymbols !== undefined && !dataset.group;

const holderOf = (field: Field) =>
  (field.dataset.group && field.closest<HTMLElement>('[data-qz-selector="group-error-container"]')) ||
  field.closest<HTMLElement>('.field') ||
  (field.parentElement as HTMLElement);

let messageCount = 0;

/** The place for the message, with the hint that stands there while nothing is wrong. */
function messageOf(holder: HTMLElement) {
  let message = holder.querySelector<HTMLElement>(':scope > .field__message');
  if (!message) {
    message = document.createElement('p');
    message.className = 'field__message';
    holder.append(message);
  }
  if (!hints.has(message)) {
    hints.set(message, message.innerHTML);
    message.id ||= `field-message-${++messageCount}`;
    message.setAttribute('aria-live', 'polite');
  }
  return message;
}
