/** A claim's ticket as players read it. Terminals of several generations print codes of their own lengths. */
export function serialNumberFormatter(code?: string | null): string {
  if (!code) return '';
  if (code.length === 19) return inGroups(code);
  if (code.length === 26) return code.replace(/(\d{2})(\d{4})(\d{7})(\d{3})(\d{10})/, '$1-$2-$3-$4-$5');
  if (code.length === 56) return inGroups(code.slice(code.indexOf(':') + 1, code.lastIndexOf(';')));
  return code.length === 65 ? inGroups(code.slice(11, 30)) : code;
}

const inGroups = (serial: string) => serial.replace(/(\d{4})(\d{9})(\d{6})/, '$1-$2-$3');
