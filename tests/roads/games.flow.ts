import { expect } from 'vitest';
import { game, openFields, tap } from '../support/einstants';
import { walk } from '../support/roads';
import { openSignIn, readMessage, signedInAs, typeCredentials } from '../support/signIn';
import { press } from '../support/wizard';

walk([
  {
    road: 'a game that is paid',
    event: 'a second tab, in which somebody else signs in',
    visit: {
      route: 'game/einstants/details/9013/400',
      features: 'sales',
      switches: { allowEInstants: true, multipleEinstantsCheckout: true },
    },
    async walk(page) {
      await page.locator('#pageContent [data-qz-selector=play]').click();
      await tap(page, 'Play for $');
      await tap(page, 'Confirm');
      await openFields(page, 2);
      const second = await page.context().newPage();
      await second.goto(page.url().replace(/#.*/, '#menu'));
      await signedInAs(second, 'Sam');
      await openFields(page, 5, 7);
      await tap(page, 'Reveal all');
      await game(page).getByText('You won $50').waitFor();

      await press(second, 'Sign Out');
      const message = page.getByRole('dialog').filter({ hasText: 'logged in another location' });
      await message.getByRole('button', { name: 'OK' }).click();
      expect([new URL(page.url()).hash, await page.locator('#gameIframe').count()]).toEqual(['', 0]);
      await readMessage(second, 'successfully signed out');
      await openSignIn(second);
      await typeCredentials(second, 'toni@example.com');
      await signedInAs(page, 'Toni');
    },
  },
]);
