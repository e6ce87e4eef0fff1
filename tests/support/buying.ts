import type { Page } from 'playwright-core';
import type { OrderOutcome } from 'standin/data/carts';
import { inject } from 'vitest';
import { keptPlayer } from './keptPlayer';
import { onOtherPhone } from './otherPhone';
import type { Visit } from './player';
import { press } from './wizard';

/** Sam, signed in where tickets are sold, on a device that tells where it is: the platform then asks for that. */
export const asBuyer = (visit: Visit = {}): Visit => ({
  features: 'sales',
  prepare: keptPlayer(),
  context: { permissions: ['geolocation'] },
  ...visit,
});

export const goTo = (page: Page, route: string) => page.evaluate((hash) => void location.assign(hash), `#${route}`);

/** One play of quick picks, up to the wizard's last step. */
export async function buildTicket(page: Page, game = 'powerball') {
  await goTo(page, `game/${game}/wizard/1`);
  await page.getByRole('link', { name: 'Quick Pick' }).click();
  if (game.startsWith('pck')) await press(page, 'Continue');
  await page.locator('[data-qz-selector=wager-ticket]').waitFor();
  await press(page, 'Continue');
  await page.getByRole('button', { name: 'Playslip' }).waitFor();
}

export async function addToCart(page: Page) {
  await press(page, 'Add to Cart');
  await page.getByRole('button', { name: 'Edit Ticket' }).first().waitFor();
}

/** Ticks the box of the confirmation, and gives the button that pays. */
export async function certify(page: Page) {
  await page.getByRole('checkbox', { name: 'I certify' }).check();
  return page.locator('#purchaseConfirm');
}

export const confirm = async (page: Page) => (await certify(page)).click();

/** A greyed button takes the tap all the same, and shows what is missing. */
export async function tapGreyed(page: Page, name: string) {
  const button = page.getByRole('button', { name, exact: true, disabled: true });
  // Waits until nothing covers it, which a forced click doesn't.
  await button.hover();
  await button.click({ force: true });
}

export const thanks = (page: Page) => page.getByText("You've successfully purchased your tickets");

export const nextOrder = (page: Page, outcome: OrderOutcome) =>
  page.request.post(`${inject('address')}/stand-in/next-order`, { data: { outcome } });

/** What the platform has taken from Sam in this world, in cents and points. */
export async function taken(page: Page) {
  const { wallet, points } = await balancesOf(page);
  return { money: 12_550 - wallet.balance, points: 2480 - points.balance };
}

export async function balancesOf(page: Page, email?: string) {
  return (await (await onOtherPhone(page, email)).read('v2/players/self/account')).balances;
}
