import { whileWaiting } from 'site/core/utils/loader/Loader';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { playerStore } from 'site/core/utils/session/ofPlayer';
import { whileOnPage } from 'site/core/views/pageVisit';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import type { CartItem } from 'site/externalServices/qz/models/ShoppingCartModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import { getDrawDate, getTopPrizes, isSameDraw } from 'site/game/common/utils/draws/nextDraw';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { firstDrawOf } from 'site/game/common/utils/wager/firstDrawOf';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { escapeHtml, format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';

/** A ticket that isn't paid yet, and the draw in which it plays first, as far as the player has read. */
export interface Announced {
  wager: WagerModel;
  draw: DrawInfoModel;
}

const KEY = 'announcedDraws';

interface Note {
  /** What it plays. Its id in the cart is another one once a visitor has signed in. */
  digest: string | undefined;
  draw: Partial<Draw>;
}

/** Of the tickets in the cart: the platform sells them for the next draw, and doesn't know which one the player has in mind. */
export const announcedDraws = {
  of(items: CartItem[]): Announced[] {
    const notes = [...(playerStore.get<Note[]>(KEY) ?? [])];
    return items.flatMap(({ wager: own, subscription }) => {
      const wager = own ?? subscription?.get('wager');
      const place = wager ? notes.findIndex(({ digest }) => digest === wager.toJSON().digest) : -1;
      const [note] = place < 0 ? [] : notes.splice(place, 1);
      return wager && note ? [{ wager, draw: new DrawInfoModel(note.draw) }] : [];
    });
  },

  /** All that are known from now on. */
  keep(tickets: Announced[]) {
    const notes = tickets.map(({ wager, draw }): Note => {
      const { id, name, drawTime } = draw.attributes;
      return { digest: wager.toJSON().digest, draw: { id, name, drawTime } };
    });
    playerStore.set(KEY, notes);
  },
};

export const playsAsAnnounced = ({ wager, draw }: Announced) => isSameDraw(draw, firstDrawOf(wager));

/** Who has read of a draw that is closed by now is told in which one the ticket plays, and confirms again. */
export async function agreesToDraws(tickets: Announced[]): Promise<boolean> {
  if (tickets.every(playsAsAnnounced)) return true;
  // Without an answer, those that were known before tell which is next.
  await whileOnPage(whileWaiting(GameConfigurationLoader.loadGameRuleSets()).catch(() => undefined));
  const moved = tickets.flatMap((ticket) => {
    const next = firstDrawOf(ticket.wager);
    return next && !isSameDraw(next, ticket.draw) ? [{ ...ticket, next }] : [];
  });
  if (!moved.length) return true;
  const isAgreed = await GlobalMessageNotifier.askToConfirm({
    header: texts.wagerWizard.drawHasClosed,
    body: `<div class="stack">${moved.map(describe).join('')}</div>`,
    confirmButtonLabel: texts.confirm,
    cancelButtonLabel: texts.cancel,
  });
  return isAgreed && agreesToDraws(moved.map(({ wager, next }) => ({ wager, draw: next })));
}

type Moved = Announced & { next: DrawInfoModel };

/** Several tickets of a game that go from one draw to another are named together. */
function describe(ticket: Moved, _index: number, moved: Moved[]): string {
  const { wager, draw, next } = ticket;
  const game = gameOf(wager) as GameConfig;
  const alike = moved.filter(
    (other) => gameOf(other.wager) === game && isSameDraw(other.draw, draw) && isSameDraw(other.next, next),
  );
  if (alike[0] !== ticket) return '';
  // Midday's numbers and the evening's have the same date.
  const nameOf = (each: DrawInfoModel) =>
    getDrawDate(each) + (game.drawNames?.length && each.get('name') ? ` (${each.get('name')})` : '');
  const [prize] = getTopPrizes(game, next);
  const { playsInNextDraw, playInNextDraw } = texts.wagerWizard;
  return [
    `<p><b>${escapeHtml(game.displayName)}</b>`,
    format(alike.length === 1 ? playsInNextDraw : playInNextDraw, nameOf(draw), nameOf(next), alike.length),
    `${prize?.label}: <b>${prize?.amount}</b></p>`,
  ].join('<br>');
}
