import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';

/** A link to the present address changes nothing for the browser, but its page may have been refused, or be old. */
export function followRepeatedLinks() {
  document.addEventListener(
    'click',
    (tap) => {
      const address = (tap.target as Element).closest?.('a[href^="#"]')?.getAttribute('href');
      if (address !== NavigationUtils.getCurrentRoute()) return;
      // Once everybody has heard the tap, since a link may be a button.
      setTimeout(() => {
        const isStill = address === NavigationUtils.getCurrentRoute();
        if (isStill && !tap.defaultPrevented) NavigationUtils.redirect(address);
      });
    },
    { capture: true },
  );
}
