import { $, type Elements } from 'site/core/framework';
import LoaderTmpl from 'site/core/templates/LoaderTmpl.html';
import { requests } from 'site/core/utils/http/requests';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { isPaying } from 'site/core/utils/session/payment';

const { EVENTS } = MessageBus;

type Command = 'show' | 'success' | 'hide' | 'forcehide' | 'disableOneTime' | 'disable' | 'enable';
type Caption = string | { text?: string };

/** Bridges the gap between two requests that follow each other. */
const MOMENT = 100;
/** No request keeps the page covered for longer than this after a screen was ready. */
const LONGEST_WAIT = 2500;

/** The work that `whileWaiting` keeps the page covered for, and what tells whether it covers what is shown by now. */
const waits = new Map<object, () => boolean>();
let isDisabled = false;
let skipsNext = false;
let removal: ReturnType<typeof setTimeout> | undefined;
let latest: Elements = $();

const overlay = () => $('[data-qz-selector=loader]');

export const isLoading = () => overlay().length > 0;

/** Covers the page while the app waits. Hiding takes effect once no request is awaited. The caption is markup. */
export function loader(command: Command, caption?: Caption) {
  commands[command]?.(typeof caption === 'object' ? caption.text : caption);
}

/** Covers the page for work that doesn't do so itself, as a quiet request, until it ends or something else is shown. */
export async function whileWaiting<Result>(work: Promise<Result>, outlastsNews = () => false): Promise<Result> {
  const wait = {};
  waits.set(wait, outlastsNews);
  loader('show');
  try {
    return await work;
  } finally {
    if (waits.delete(wait)) loader('hide');
  }
}

/** Whatever an earlier page still waits for. */
MessageBus.subscribe(EVENTS.CONTENT_SHOWN, undefined, function endWaits() {
  if (isPaying()) return;
  for (const [wait, outlastsNews] of waits) if (!outlastsNews()) waits.delete(wait);
  loader('hide');
});

/** A payment keeps its cover when the popup goes that it lay in. */
MessageBus.subscribe(EVENTS.POPUP_HAS_CLOSED, undefined, function coverPayment() {
  if (isPaying() && !isLoading()) placeLatest();
});
/** A key reaches what the cover hides from a finger. */
document.addEventListener('click', holdPayment, { capture: true });
function holdPayment(tap: Event) {
  if (!isPaying() || (tap.target as Element).closest('dialog')) return;
  tap.preventDefault();
  tap.stopImmediatePropagation();
}
MessageBus.subscribe(EVENTS.PAYMENT_HAS_ENDED, undefined, function uncoverPayment() {
  waits.clear();
  loader('hide');
});

const commands: Record<Command, (caption?: string) => void> = {
  show: (caption) => show(false, caption),
  success: (caption) => show(true, caption),

  hide() {
    if (waits.size || isPaying()) return;
    if (requests.areAwaited) {
      removal ??= setTimeout(uncover, LONGEST_WAIT);
    } else {
      clearTimeout(removal);
      overlay().addClass('is-ending');
      removal = setTimeout(uncover, MOMENT);
    }
  },
  forcehide() {
    setTimeout(() => overlay().remove(), MOMENT);
  },

  disableOneTime() {
    skipsNext = true;
  },
  disable() {
    isDisabled = true;
  },
  enable() {
    isDisabled = false;
  },
};

function show(success: boolean, caption?: string) {
  if (isDisabled) return;
  if (skipsNext) {
    skipsNext = false;
    return;
  }
  clearTimeout(removal);
  removal = undefined;
  if (overlay().length) {
    overlay().removeClass('is-ending');
    if (caption) $('[data-qz-selector=loaderLabel]').html(caption);
    return;
  }
  latest = $(LoaderTmpl({ success, caption: caption ?? '' }));
  placeLatest();
}

/** Within an open dialog, since nothing outside it can cover it. */
function placeLatest() {
  const dialog = $('dialog[open]').last();
  latest.appendTo(dialog.length ? dialog : document.body);
  latest[0]?.showPopover?.();
}

function uncover() {
  removal = undefined;
  overlay().remove();
  $('#disablePageDiv').hide();
}
