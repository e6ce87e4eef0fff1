import { mobileapp } from 'site/core/mobileapp';
import { isAndroidPlatform, isIOSPlatform } from 'site/core/utils/common/platform';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { phonePlugin } from './phone';
import type { BrowserPage } from './types/links';

type OverlayEvent = 'opened' | 'loaded' | 'closed' | 'error' | 'notavailable';
type Listener = (event: OverlayEvent, error?: unknown) => void;

const FIRST_IOS_WITH_BROWSER_VIEW = 11;

/** Shows a web page over the app, in the phone's own browser where it can. */
export const BrowserOverlayPlugin = {
  /** On "notavailable" the caller opens the page in its own way. */
  async open(url: string, listener: Listener = () => {}) {
    const browserView = phonePlugin('browserView');
    if (!browserView) return listener('notavailable');
    if (await canShowBrowserView()) {
      browserView.show(
        { url },
        ({ event }) => listener(event),
        (error) => listener('error', error),
      );
    } else openInApp(url, listener);
  },

  /** Settled once the page is gone. */
  close: () =>
    new Promise<void>((resolve) => {
      const page = openPage();
      const browserView = phonePlugin('browserView');
      if (page) {
        page.addEventListener('exit', () => resolve());
        page.close();
      } else if (browserView) browserView.hide(resolve, () => resolve());
      else resolve();
    }),
};

const openPage = (): BrowserPage | undefined => mobileapp.inappbr;

async function canShowBrowserView() {
  const isOffered = await new Promise<boolean>((resolve) =>
    phonePlugin('browserView')?.isAvailable(resolve, () => resolve(false)),
  );
  const version = Number.parseInt(phonePlugin('device')?.version ?? '', 10);
  return isOffered && (isAndroidPlatform() || (isIOSPlatform() && version >= FIRST_IOS_WITH_BROWSER_VIEW));
}

function openInApp(url: string, listener: Listener) {
  const page = phonePlugin('inAppBrowser')?.open(url, '_blank', 'location=yes');
  if (!page) return listener('notavailable');
  mobileapp.inappbr = page;
  page.addEventListener('loadstart', () => listener('opened'));
  page.addEventListener('loadstop', () => listener('loaded'));
  page.addEventListener('exit', () => {
    if (openPage() === page) mobileapp.inappbr = undefined;
    listener('closed');
  });
  // The page asks to be closed, and its "exit" follows: whoever hears the topic takes the overlay down.
  page.addEventListener('customscheme', (event) => {
    if (event.url.includes('closeCashierApp')) MessageBus.publish(MessageBus.EVENTS.CLOSE_CASHIER_APP, event.url);
  });
}
