import { _dobCustomStringToTimeStamp, _dobTimeStampToCustomString, type DateValue, formatDate } from './common/dates';

const CONTROL_KEYS = ['Alt', 'Control', 'Backspace', 'Shift'];
const CONTROL_CODES = [18, 17, 8, 16];

/** Draw dates in the lottery's own time zone, and help for fields that group their digits. */
export const KVCommonUtils = {
  formatDate: (value: DateValue, pattern: string) => formatDate(value, pattern, 'America/New_York'),
  _dobCustomStringToTimeStamp,
  _dobTimeStampToCustomString,

  isControlKey: (key?: string, keyCode?: number, which?: number) =>
    KVCommonUtils.checkIfKeyPressedIsValid(key, keyCode, which, CONTROL_KEYS, CONTROL_CODES),

  /** Nothing when there is no list to judge the key by. */
  checkIfKeyPressedIsValid(
    key?: string,
    keyCode?: number,
    which?: number,
    allowedKeys: string[] = [],
    allowedCodes: number[] = [],
  ) {
    if (key) return allowedKeys.length ? allowedKeys.includes(key) : undefined;
    const code = keyCode ?? which;
    return code !== undefined && allowedCodes.length ? allowedCodes.includes(code) : undefined;
  },

  /** Cuts a text into groups of equal size and one group of the rest, with dashes between them. */
  insertDashesIntoNumberByGroups(text: string, size: number, count: number) {
    const groups = Array.from({ length: count }, (_, index) => text.slice(index * size, (index + 1) * size));
    return [...groups, text.slice(size * count)].filter(Boolean).join('-').replaceAll(',', '');
  },
};
