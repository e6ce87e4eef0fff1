/*
 * Checks how documents are loaded, stored, filtered and renewed, against a fake site that answers
 * by address and lists the requests in `sent`. Just `Date` is faked, so promises and timers run as
 * usual while a test ages a copy by moving the clock. The clock and the answer for the tips are
 * set anew before each test.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { mobileapp } from 'site/core/mobileapp';
import { persistent } from 'site/core/utils/storage/storage';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { ExternalContentManagerFactory as content } from './ExternalContentManagerFactory';

const HOUR = 3_600_000;
const address = 'site/packages/cms/mock/en/1.0.0/tips.json';
const site = useStandIn();
const titles = async (...parameters: Parameters<typeof content.getContent>) =>
  (await content.getContent(...parameters)).pluck('title');

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-26T12:00:00Z') });
  // At the faked time only 'on' is in force: its end equals now, and a record is dropped only when
  // its end is earlier. 'unmarked' has no `active` and counts as off, 'over' ended a millisecond
  // ago, and 'to come' fails by its start, since a null end sets no limit.
  site.answer('tips.json', [
    { title: 'on', active: true, endDate: '2026-12-26T12:00:00Z' },
    { title: 'off', active: false },
    { title: 'unmarked' },
    { title: 'over', active: true, endDate: Date.now() - 1 },
    { title: 'to come', active: true, startDate: '2027-01-01', endDate: null },
  ]);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

describe('a document', () => {
  test('comes without the records that are not in force, from the site as from the copy', async () => {
    // Both calls begin before there is a copy and so share one request, yet each gets its own
    // records: purging one list down to a single record leaves the other at five.
    expect(await Promise.all([titles(address), titles(address, true)])).toEqual([
      ['on'],
      expect.objectContaining({ length: 5 }),
    ]);
    expect(await titles(address)).toEqual(['on']);
    // The copy is stored before the filter runs, so the inactive records are still in it.
    expect(await titles(address, true)).toHaveLength(5);
    expect(site.sent).toHaveLength(1);
  });

  test('answers from its copy for an hour; then still, while the new one loads', async () => {
    await content.getContent(address);
    site.answer('tips.json', [{ title: 'new', active: true }]);
    // One millisecond short of the hour the copy is fresh and nothing is sent. At the full hour it
    // has expired: the old records are given once more while the new ones load.
    vi.setSystemTime(Date.now() + HOUR - 1);
    await content.getContent(address, true);
    expect(site.sent).toHaveLength(1);
    vi.setSystemTime(Date.now() + 1);
    expect((await content.getContent(address, true)).pluck('title')).toContain('on');
    await vi.waitFor(async () => expect(await titles(address)).toEqual(['new']));
  });

  test('that must never be stale is neither stored nor read from the store, and comes whole', async () => {
    // Without the store, `getContent` returns before the filter, so all five records come although
    // `keepInactive` is false.
    expect(await titles(address, false, { localStoreCache: false })).toHaveLength(5);
    expect(persistent.keys()).toEqual([]);
  });

  test('that is missing, a page in its place, or has nothing in force, fails in words for the player', async () => {
    const message = 'Unable to load content';
    site.answer('tips.json', { code: 'NOT_FOUND' }, 404);
    await expect(content.getContent(address)).rejects.toMatchObject({ message, reply: { status: 404 } });
    site.answer('tips.json', '<!doctype html>');
    await expect(content.getContent(address)).rejects.toMatchObject({ message });
    site.answer('tips.json', [{ title: 'off', active: false }]);
    await expect(content.getContent(address)).rejects.toMatchObject({ message });
    site.answer('empty.json', []);
    // The first pass loads the empty list and stores it, the second reads that copy.
    for (const _from of ['site', 'copy']) expect(await titles('http://localhost/empty.json')).toEqual([]);
  });

  test('is asked for in the language of the app, and never with the player’s token', async () => {
    await site.signIn();
    site.answer('tips/', [{ active: true }]);
    await content.getContent({ url: 'http://localhost/tips/{locale}/{locale}.json' });
    // `replace` with a string changes the first match only, so the second {locale} stays in the
    // path.
    expect(decodeURI(site.sent[0]?.path ?? '')).toBe('/tips/en/{locale}.json');
    expect(site.sent[0]?.headers.has('Authorization')).toBe(false);
  });
});

describe('at the start', () => {
  const { endPoints } = MobileConfig.cms;

  test('the documents of every run are loaded, and one that fails comes from its second address', async () => {
    vi.spyOn(console, 'log').mockImplementation(() => {});
    site.answer('/content/', { code: 'NOT_FOUND' }, 404);
    site.answer('mock/en/1.0.0/deviceBlackList.json', [{ active: true, rules: [] }]);
    site.answer('appLaunchData.json', [{ currentDate: '2026-12-26' }]);
    content.preload();
    await vi.waitFor(() =>
      expect(persistent.get(endPoints.deviceBlackList.url)).toMatchObject({ data: [{ rules: [] }] }),
    );
    await vi.waitFor(() => expect(mobileapp.configModel?.get('currentDate')).toBe('2026-12-26'));
  });

  test('expired copies go, and those that each run reads anew; what isn’t ours to judge stays', () => {
    const fresh = { data: [], cachedDate: Date.now() };
    persistent.set(endPoints.privacyContent.url, fresh);
    persistent.set('http://localhost/old.json', { data: [], cachedDate: Date.now() - HOUR - 1 });
    persistent.set('http://localhost/new.json', fresh);
    // This key passes the prefix filter of `verifyCache`, but without a `cachedDate` it is left
    // alone.
    localStorage.setItem('site-notes', 'no JSON');
    // The privacy copy is still fresh, so it goes by this call; the old one goes by the next.
    content.flushCache();
    content.verifyCache();
    expect(persistent.keys().sort()).toEqual(['http://localhost/new.json', 'site-notes']);
  });
});
