import { expect } from 'vitest';
import { addToCart, asBuyer, balancesOf, buildTicket, confirm, taken, thanks } from '../support/buying';
import { whenQuiet } from '../support/network';
import { happen } from '../support/phone';
import { changePlayer, hold, isCovered, walk } from '../support/roads';
import { press } from '../support/wizard';

walk([
  {
    road: 'a cart',
    event: 'back while it is checked',
    visit: asBuyer({ route: 'myFavorites', platform: 'Android' }),
    async walk(page) {
      await buildTicket(page);
      await addToCart(page);
      const { arrived, release } = await hold(page, 'carts/validate');
      await press(page, 'Checkout');
      await confirm(page);
      await arrived;
      await happen(page, 'back');
      await page.waitForTimeout(300);
      expect(new URL(page.url()).hash).toBe('#cart');
      await page.goBack();
      await page.waitForURL('**/*#cart');
      expect(await isCovered(page)).toBe(true);
      release();
      await thanks(page).waitFor();
      expect((await taken(page)).money).toBe(200);
    },
  },
  {
    road: 'a ticket bought at once',
    event: 'another player',
    visit: asBuyer({ route: 'myFavorites' }),
    async walk(page) {
      await buildTicket(page);
      const { arrived, release } = await hold(page, 'gaming-system/uid');
      await press(page, 'Buy Now');
      await confirm(page);
      await arrived;
      await changePlayer(page);
      release();
      await whenQuiet(page);
      expect((await balancesOf(page, 'toni@example.com')).wallet.balance).toBe(6000);
      expect((await taken(page)).money).toBe(0);
      await buildTicket(page);
      await press(page, 'Buy Now');
      await confirm(page);
      await thanks(page).waitFor();
    },
  },
]);
