/*
 * Checks that scanned license texts become holder records, that an age follows from the birth
 * date, and that other texts are refused. Cards are built by hand, as a barcode with a chosen
 * version or as a magnetic stripe, and go through `parse` or `decode`.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { DriversLicenseParser } from './DriversLicenseParser';

/**
 * Elements are parted by "|" here and by line breaks in the text. The version matters: 01 writes a
 * birth date as 19800704, 06 as 07041980, and both must come out as 19800704.
 */
const barcode = (version: string, elements: string) =>
  `@\n\u001e\rANSI 636000${version}0002DL00410278DL${elements.replaceAll('|', '\n')}\r`;
const LAST_TRACK = `#! 41077      C ${' '.repeat(14)}2506130BRNGRN?`;

// The age test sets the clock, which would otherwise stay set for later tests.
afterEach(() => vi.useRealTimers());

test.each([
  [
    barcode('01', 'DAQK-12 34|DAAREED,SAM,LEE|DAG1 ELM ST|DAIMILLBROOK|DAJKV|DAK410771234  |DARC|DBB19800704|DBCM'),
    { name: { last: 'REED', first: 'SAM', middle: 'LEE' }, id: 'K1234', postal_code: '41077', class: 'C' },
    { birthday: '19800704', sex: 'MALE', address: '1 ELM ST', city: 'MILLBROOK', state: 'KV' },
  ],
  [
    barcode('03', 'DCAC|DCSREED|DCTSAM,LEE|DBCX'),
    { name: { first: 'SAM', middle: 'LEE' } },
    { sex: 'MISSING/INVALID' },
  ],
  [barcode('06', 'DAQ1|DCSREED|DACDAQUAN|DBB07041980|DBC2'), { name: { first: 'DAQUAN' } }, { sex: 'FEMALE' }],
  [barcode('09', 'DAQ1|DCSREED JR|DBA07042030'), { name: { last: 'REED' } }, { expiration_date: '20300704' }],
  [barcode('09', 'DAQ1|DBA20300704'), { birthday: undefined }, { expiration_date: '20300704' }],
  [
    `%FLMILLBROOK^REED$SAM$LEE^1 ELM ST^?;6360101234567890123=3012198099047=?${LAST_TRACK}`,
    { name: { last: 'REED', first: 'SAM', middle: 'LEE' }, id: 'L345678901237', birthday: '19801204' },
    { sex: 'FEMALE', expiration_date: '3012', height: '506', eye_color: 'GRN', address: '1 ELM ST' },
  ],
])('reads card %#', (text, holder, more) => {
  // Only the listed fields are compared, so a card may yield more; `birthday: undefined` still
  // demands that none was found.
  expect(DriversLicenseParser.parse(text)).toMatchObject({ ...holder, ...more });
});

test('tells the age, which grows on the birthday', async () => {
  // The times name no zone and lie at noon, so the local calendar day is the one written, wherever
  // the test runs.
  const ageOn = async (today: string, elements = 'DAQ1|DBB07041980') => {
    vi.setSystemTime(today);
    return (await DriversLicenseParser.decode(barcode('06', elements))).age;
  };
  expect(await ageOn('2026-07-03T12:00')).toBe(45);
  expect(await ageOn('2026-07-04T12:00')).toBe(46);
  expect(await ageOn('2026-07-04T12:00', 'DAQ1')).toBe(-1);
});

// The first text starts with neither "@" nor "%", so no reader takes it; the others reach the
// barcode and the stripe reader. The same lone `DAQ1` passes in version 06 above.
test.each(['0412031000000116791900', barcode('04', 'DAQ1'), '%KVMILLBROOK^REED^ELM^?;636010123=301219800704?'])(
  'refuses %j',
  (text) => expect(DriversLicenseParser.decode(text)).rejects.toThrow('not that of a license'),
);
