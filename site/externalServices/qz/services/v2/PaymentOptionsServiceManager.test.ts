/*
 * Follows the exchange for a new way to pay through the requests it sends: the platform opens it,
 * the processor gets the form, and the platform completes it. The second test stops it after the
 * first step.
 */
import { useStandIn } from 'standin/testing';
import { expect, test } from 'vitest';
import { PaymentOptionsServiceManager } from './PaymentOptionsServiceManager';
import { PaymentSourcesServiceManager } from './PaymentSourcesServiceManager';

const standIn = useStandIn();
const form = { 'billing-cc-number': '4111111111111881', cvv: '123' };

test('a new card goes to the processor alone, and is there afterwards', async () => {
  await standIn.signIn();
  await PaymentOptionsServiceManager.addPlayerCards(form, { store: true, amount: '25.50', preferred: true });
  const [init, processor, complete] = standIn.sent;
  // The card is stored, so 25.50 dollars are sent as 2550 cents.
  expect(init?.body).toMatchObject({ amount: 2550, storePaymentOption: true, ach: false, paymentProvider: 'Verifi' });
  expect(processor?.body).toBe('billing-cc-number=4111111111111881&cvv=123');
  // The player's token must not travel to the outside processor.
  expect(processor?.headers.has('Authorization')).toBe(false);
  expect(complete?.body).toEqual({ tokenId: 'T1', transactionId: 'XT1' });
  const { model: cards } = await PaymentSourcesServiceManager.getPSPlayerCards();
  // Exactly one card may be preferred, so the new one must have replaced any earlier choice.
  expect(cards.filter((card) => card.get('preferred')).map((card) => card.get('name'))).toEqual([
    'Card ending in 1881',
  ]);
});

test('without an address of the processor nothing is sent to it', async () => {
  await standIn.signIn();
  // This reply has no `actionUrl`, which ends the exchange.
  standIn.answer('/three-step/init', {});
  await expect(PaymentOptionsServiceManager.addBankAccount(form)).rejects.toMatchObject({
    code: 'VERIFY_NO_PROVIDER_URL',
  });
  expect(standIn.sent).toHaveLength(1);
});
