import { MobileConfig } from 'site/config/MobileConfig';
import { Session } from 'site/core/utils/session/Session';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { DrawGamesVoucherServiceManager } from 'site/externalServices/qz/services/v1/DrawGamesVoucherServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { setGameRules } from 'site/externalServices/qz/utils/gameRules';
import { storedVouchers } from 'site/externalServices/qz/utils/storedVouchers';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { AnonymousVoucherServiceManager } from './AnonymousVoucherServiceManager';
import { YondleVoucherServiceManager } from './YondleVoucherServiceManager';

const standIn = useStandIn();
const balance = async () => (await services.getPlayerAccount()).model.getBalance();

beforeEach(() => standIn.signIn());
afterEach(() => {
  Session.personalInfoModel = undefined;
});

test('a voucher of the venue loses its code from the address once its state is known', async () => {
  standIn.answer('/vouchers/A%2F1/login', { code: 'A/1', voucherState: 'ACTIVE' });
  standIn.answer('/vouchers/login', { code: 'A/1', state: 'CONFIRMED' });
  const { model: voucher } = await AnonymousVoucherServiceManager.getVoucher('A/1');
  standIn.answer('/vouchers/A%2F1/login', { code: 'A/1', state: 'CONFIRMED' });
  await AnonymousVoucherServiceManager.validateVoucher(voucher);
  await AnonymousVoucherServiceManager.validateVoucher(voucher);
  expect(standIn.sent.map(({ method, path }) => `${method} ${path.split('vouchers')[1]}`)).toEqual([
    'GET /A%2F1/login',
    'PUT /A%2F1/login',
    'PUT /login',
  ]);
  expect(voucher.isValidated()).toBe(true);
});

test('a voucher is closed once its wagers have been drawn', () => {
  storedVouchers.addStoredVoucher({ code: 7, rawcode: 'V-7-1' });
  storedVouchers.addStoredVoucher({ code: '7', rawcode: 'again' });
  storedVouchers.updateStoredVoucher(7, { upcomingDrawDate: Date.now() + 60_000 });
  storedVouchers.markVoucherAsClosed(7);
  expect(storedVouchers.getLastUsedVoucher()).toMatchObject({ code: '7', rawcode: 'V-7-1' });
  storedVouchers.updateStoredVoucher(7, { upcomingDrawDate: Date.now() - 1 });
  storedVouchers.markVoucherAsClosed(7);
  expect(storedVouchers.getLastUsedVoucher()).toBeUndefined();
  expect(storedVouchers.getStoredVouchers()).toHaveLength(1);
});

test('the latest pending draw is found among games that share a number, on the phone’s clock', async () => {
  const game = (apiName: string) => ({ classname: apiName, apiName, productId: '11' });
  setGameRules({ getAllGames: () => ({ pck6: game('Pick 6'), cash5: game('Cash 5') }) });
  const bought = Date.now() - 1000;
  standIn.answer('/transactions/lottery', {
    transactions: [{ id: 1, product: 11, endDrawNumber: 40, transactionTimeUTC: bought }],
  });
  // In the other game the draw of this number is long past.
  standIn.answer('/draws/Pick%206/40', { id: 40, drawTime: bought - 9_000_000 });
  standIn.answer('/draws/Cash%205/40', { id: 40, drawTime: bought + 5_000_000 });
  expect(await AnonymousVoucherServiceManager.getMaxPendingDraws()).toBeCloseTo(bought + 5_000_000, -3);
  standIn.answer('/draws/Cash%205/40', { code: 'SYSTEM_ERROR' }, 500);
  standIn.answer('/draws/Pick%206/40', { code: 'SYSTEM_ERROR' }, 500);
  await expect(AnonymousVoucherServiceManager.getMaxPendingDraws()).rejects.toMatchObject({ code: 'SYSTEM_ERROR' });
});

test('a voucher whose answer got lost is bought once', async () => {
  const pick = { classname: 'pck6', apiName: 'Pick 6' };
  setGameRules({ getGameConfiguration: () => pick });
  const wager = new WagerModel({ gameName: 'Pick 6', stake: 200, price: 200 });
  wager.addRow([1, 2, 3, 4, 5, 6]);
  await standIn.refuse({ kind: 'answer-lost', path: '/draw-games/vouchers', times: 1 });
  await expect(DrawGamesVoucherServiceManager.buyVoucher(wager)).rejects.toMatchObject({ reply: { status: 0 } });
  const { model: voucher } = await DrawGamesVoucherServiceManager.buyVoucher(wager);
  const { model: vouchers } = await DrawGamesVoucherServiceManager.getVouchers();
  expect(vouchers.pluck('voucherCode')).toEqual([voucher.get('voucherCode'), 'RW-40118', 'RW-40087']);
  expect(vouchers.sortBy('issueDate', 'asc').first()?.get('voucherCode')).toBe('RW-40087');
  const { body } = await services.getPlayerLoyaltyHistory(new Date(Date.now() - 60_000), new Date(Date.now() + 60_000));
  expect(body.transactions).toMatchObject([{ type: 'REDEEMED', amount: -Number(voucher.get('voucherValue')) }]);
});

test('a gift that is accepted with thanks counts in the balance; one that fails stays as it was', async () => {
  Session.personalInfoModel = (await services.getPlayerPersonalInfo()).model;
  const before = Number(await balance());
  const gift = (await YondleVoucherServiceManager.getReceivedVouchers()).first();
  if (!gift) throw new Error('No gift');
  await standIn.refuse({ kind: 'error', path: '/vouchers/gift', times: 1 });
  await expect(YondleVoucherServiceManager.acceptVoucher(gift, true)).rejects.toMatchObject({ reply: { status: 500 } });
  expect(gift.get('voucherValue').value).toBe(1000);
  await YondleVoucherServiceManager.acceptVoucher(gift, true);
  expect(standIn.sent.at(-1)?.body).toEqual({
    code: 'GV-7KQ2M',
    state: 'CONFIRMED',
    giftReceiver: { message: 'Dear Robin Castell, Thank you for your Gift!<br>Sam.' },
  });
  expect([gift.get('state'), await balance()]).toEqual(['VALIDATED', before + 1000]);
});

test('gifts come from every page, and lists of states as one value', async () => {
  const page = (code: string, nextPageUrl: string | null) => ({ vouchers: [{ code }], nextPageUrl });
  standIn.answer('page=3', page('c', null));
  standIn.answer('page=2', page('b', `${MobileConfig.serviceHostExact}/api/v2/vouchers/gift?page=3`));
  standIn.answer('/vouchers/gift', page('a', '/api/v2/vouchers/gift?page=2'));
  const gifts = await YondleVoucherServiceManager.getSentVouchers({ states: ['ACTIVE', 'CONFIRMED'] });
  expect(gifts.pluck('code')).toEqual(['a', 'b', 'c']);
  expect(standIn.sent[0]?.query).toEqual({ 'ownership-type': 'CREATOR', states: 'ACTIVE,CONFIRMED' });
});
