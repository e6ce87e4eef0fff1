import { $ } from 'site/core/framework';
import LoaderTmpl from 'site/core/templates/LoaderTmpl.html';
import { requests } from 'site/core/utils/http/requests';
import { MessageBus } from 'site/core/utils/messages/MessageBus';

type Command = 'show' | 'success' | 'hide' | 'forcehide' | 'disableOneTime' | 'disable' | 'enable';
type Caption = string | { text?: string };

/** Bridges the gap between two requests that follow each other. */
const MOMENT = 100;
/** No request keeps the page covered for longer than this after a screen was ready. */
const LONGEST_WAIT = 2500;

/** The work that `whileWaiting` keeps the page covered for. */
const waits = new Set<object>();
let isDisabled = false;
let skipsNext = false;
let removal: ReturnType<typeof setTimeout> | undefined;

const overlay = () => $('[data-qz-selector=loader]');

export const isLoading = () => overlay().length > 0;

/** Covers the page while the app waits. Hiding takes effect once no request is awaited. The caption is markup. */
export function loader(command: Command, caption?: Caption) {
  commands[command]?.(typeof caption === 'object' ? caption.text : caption);
}

/** Covers the page for work that doesn't do so itself, as a quiet request, until it ends or another screen comes. */
export async function whileWaiting<Result>(work: Promise<Result>): Promise<Result> {
  const wait = {};
  waits.add(wait);
  loader('show');
  try {
    return await work;
  } finally {
    if (waits.delete(wait)) loader('hide');
  }
}

MessageBus.subscribe(MessageBus.EVENTS.CONTENT_SHOWN, undefined, function endWaits() {
  if (!waits.size) return;
  waits.clear();
  loader('hide');
});

const commands: Record<Command, (caption?: string) => void> = {
  show: (caption) => show(false, caption),
  success: (caption) => show(true, caption),

  hide() {
    if (waits.size) return;
    if (requests.areAwaited) {
      removal ??= setTimeout(uncover, LONGEST_WAIT);
    } else {
      clearTimeout(removal);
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
  if (!overlay().length) cover(LoaderTmpl({ success, caption: caption ?? '' }));
  else if (caption) $('[data-qz-selector=loaderLabel]').html(caption);
}

/** Within an open dialog, since nothing outside it can cover it. */
function cover(markup: string) {
  const dialog = $('dialog[open]').last();
  $(markup).appendTo(dialog.length ? dialog : document.body);
  overlay()[0]?.showPopover?.();
}

function uncover() {
  removal = undefined;
  overlay().remove();
  $('#disablePageDiv').hide();
}
