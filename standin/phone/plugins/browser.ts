/*
 * Stands in for the phone's two browser plug-ins with a sheet that holds a frame or, for an
 * address elsewhere, just its text. Both go through `browse`, and the promise of its sheet tells
 * when the browser is closed.
 */
import { element } from '../element';
import { BROWSER_WINDOW, type PhonePart, soon, tell } from '../phone';
import { showSheet } from '../sheet';

/**
 * `hide` gets no handle from its caller, so the sheet shown last is kept here.
 */
let shown: { close(): void } | undefined;

/** Only pages of the stand-in are really loaded: nothing leaves this machine. */
function browse(url: string) {
  tell(`The browser shows ${url}`);
  // A relative address is resolved against this page and so counts as local.
  const isLocal = new URL(url, location.href).origin === location.origin;
  return showSheet('Browser', [isLocal ? windowFor(url) : url], ['Done']);
}

/** A link of the app's own scheme goes to the app. */
function windowFor(url: string) {
  const frame = element('iframe', { src: url, title: url, name: BROWSER_WINDOW });
  // Each page loaded into the frame has a new document, so the listener is added at every load.
  frame.onload = () =>
    frame.contentDocument?.addEventListener('click', (tap) => {
      const link = (tap.target as Element).closest('a');
      if (link?.protocol !== 'kvlottery:') return;
      tap.preventDefault();
      window.handleOpenURL(link.href);
    });
  return frame;
}

export default {
  plugins: () => ({
    browserView: {
      isAvailable: (answer) => soon(() => answer(true)),
      show({ url }, answer) {
        const sheet = browse(url);
        shown = sheet;
        for (const event of ['opened', 'loaded'] as const) soon(() => answer({ event }));
        void sheet.answer.then(() => answer({ event: 'closed' }));
      },
      hide(answer) {
        shown?.close();
        soon(answer);
      },
    },
    inAppBrowser: {
      open(url, target) {
        if (target === '_system') {
          tell(`Another app opens ${url}`);
          return { addEventListener() {}, close() {} };
        }
        const { answer, close } = browse(url);
        return {
          close,
          addEventListener(name, listener) {
            // `exit` waits for the sheet, `customscheme` is never called, and other names are
            // answered soon after they are added.
            if (name === 'exit') void answer.then(() => listener({ url }));
            else if (name !== 'customscheme') soon(() => listener({ url }));
          },
        };
      },
    },
  }),
} satisfies PhonePart;
