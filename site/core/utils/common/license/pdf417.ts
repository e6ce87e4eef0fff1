import { type License, parseDate, sexOf, swapHalves } from './License';

type Elements = Record<string, string | undefined>;

const SINCE_SIX = 'DAQ DCS DDE DAC DDF DAD DDG DCA DCB DCD DBD DBB DBA DBC DAU DAY DAG DAI DAJ DAK DCF';

/** The elements of each version of the standard, in the order in which cards hold them. */
const ORDERS: Record<number, string> = {
  1: 'DAQ DAA DAG DAI DAJ DAK DAQ DAR DAS DAT DBA DBB DBC DBD',
  2: 'DCA DCB DCD DBA DCS DCT DCU DBD DBB DBC DAY DAU DCE DAG DAI DAJ DAK DAQ DCF DCG DCH',
  3: 'DCA DCB DCD DBA DCS DCT DBD DBB DBC DAY DAU DAG DAI DAJ DAK DAQ DCF DCG DCH',
  6: SINCE_SIX,
  7: 'DCA DCB DCD DBA DCS DAC DAD DBD DBB DBC DAY DAU DAG DAI DAJ DAK DAQ DCF DCG DDE DDF DDG',
  9: SINCE_SIX,
};

/** The barcode on the back of a card. */
export function pdf417(text: string): License | undefined {
  const version = Number(text.match(/[A-Z ]{5}\d{6}(\d\d)/)?.[1]);
  const order = ORDERS[version]?.split(' ');
  if (!order) return undefined;
  const read = readElements(text, order);
  const { DAJ, DAI, DCS, DAC, DAD, DAG, DAQ, DBA, DBB, DAK, DCA, DBC } = { ...read, ...adjustments(version, read) };
  const born = DBB?.match(/\d{8}/)?.[0];
  return {
    state: DAJ,
    city: DAI,
    name: { last: DCS, first: DAC, middle: DAD },
    address: DAG,
    dl: DAQ,
    id: DAQ?.replace(/[^A-Z0-9]/g, ''),
    expiration_date: DBA && parseDate(DBA),
    birthday: born && swapHalves(born),
    postal_code: DAK?.slice(0, 5),
    klass: DCA,
    class: DCA,
    sex: sexOf(DBC),
  };
}

/** Nothing separates the elements any more, so each runs until one begins that comes later in the order. */
function readElements(text: string, order: string[]): Elements {
  const found = order.length ? new RegExp(order.join('|')).exec(text) : null;
  if (!found) return {};
  const later = order.slice(order.indexOf(found[0]) + 1);
  const rest = text.slice(found.index + 3);
  const end = later.length ? rest.search(later.join('|')) : -1;
  return { [found[0]]: (end < 0 ? rest : rest.slice(0, end)).trim(), ...readElements(rest, later) };
}

/** Where a version keeps things elsewhere, or writes them differently. */
function adjustments(version: number, { DAA, DAR, DBA, DBB, DCT, DAC, DCS }: Elements): Elements {
  const names = (list?: string) => list?.split(',').map((name) => name.trim()) ?? [];
  if (version === 1) {
    const [last, first, middle] = names(DAA);
    return { DCS: last, DAC: first, DAD: middle, DCA: DAR, DBB: DBB && swapHalves(DBB) };
  }
  if (version === 2 || version === 3) {
    const [first, middle] = names(DCT);
    return { DAC: first, DAD: middle };
  }
  return version === 9 ? { DAC: DAC?.split(' ')[0], DCS: DCS?.split(' ')[0], DBA: DBA && swapHalves(DBA) } : {};
}
