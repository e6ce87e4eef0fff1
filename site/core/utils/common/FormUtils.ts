import type { Fields } from 'site/core/framework';
import type { Field } from 'site/core/utils/forms/validationRules';
import { isAndroidPlatform } from './platform';

/** Turns forms into nested objects and back: a field "address.city" or "address[city]" stands in `address`. */
export const FormUtils = {
  serializeJSON(form: HTMLFormElement): Fields {
    const result: Fields = {};
    for (const [name, value] of new FormData(form)) {
      const path = name.split(/[[\].]/).filter(Boolean);
      const last = path.pop();
      if (last === undefined) continue;
      let place = result;
      path.forEach((step, index) => {
        const next = path[index + 1] ?? last;
        place[step] ??= /^\d+$/.test(next) ? [] : {};
        place = place[step];
      });
      place[last] = value;
    }
    return result;
  },

  /** Fields without a value in `data` keep theirs, unless `cleanEmpty` is set. */
  deserializeJSON<List extends Iterable<Field>>(fields: List, data: Fields, { cleanEmpty = false } = {}): List {
    for (const field of fields) {
      const value = field.name ? lookUp(data, field.name) : undefined;
      if (!field.name || (value === undefined && !cleanEmpty)) continue;
      const text = value ? String(value) : '';
      if (field instanceof HTMLInputElement && ['radio', 'checkbox'].includes(field.type)) {
        field.checked = field.value === text;
      } else field.value = text;
    }
    return fields;
  },

  /** Android's number keyboard lacks what the amounts need. */
  getInputFieldNumberType: () => (isAndroidPlatform() ? "type='tel'" : "type='number'"),
};

/** Only brackets lead into an entry here; a name with points is one key. */
function lookUp(data: Fields, name: string): unknown {
  const [, head, inner, rest] = /^([^[]+)\[([^\]]+)\](.*)$/.exec(name) ?? [];
  if (head === undefined) return data[name];
  return data[head] ? lookUp(data[head], `${inner}${rest}`) : data[head];
}
