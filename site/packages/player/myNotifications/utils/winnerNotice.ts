/*
 * Turns the notice of a win into what the views show: the address of its claim instructions, its
 * title in the list and the details in the popup. The promotion's group name and whether the
 * winner is an alternate decide the wording.
 */
import { formatDate } from 'site/core/utils/common/dates';
import { inDollars } from 'site/core/utils/common/money';
import type { SecondChanceNotification } from 'site/externalServices/qz/models/SecondChanceModels';
import { texts } from 'site/nls/i18n';

export const INBOX = '#myAccount/myNotifications';

/** The instructions differ by promotion, and for alternates. */
export function claimRoute({ drawGroupName, alternate }: SecondChanceNotification) {
  // 'BRM' gives 'brm-alternate' for an alternate and 'brm-semifinalist' otherwise.
  const name = `${(drawGroupName ?? '').toLowerCase()}-${alternate ? 'alternate' : 'semifinalist'}`;
  return `#player/tolvernclub/claiminstructions/${encodeURIComponent(name)}`;
}

/** A notice of a promotion that the app doesn't know goes by its drawing. */
export function listTitle({ drawGroupName, alternate, drawName }: SecondChanceNotification) {
  const titles: Record<string, string> = texts.tolvernClub.WinnerNotifications;
  const title = titles[`LIST_TITLE_${drawGroupName?.toUpperCase()}${alternate ? '_ALTERNATE' : ''}`];
  return title ?? drawName ?? texts.tolvernClubSection.unknown;
}

/** What the winner reads; `message` is markup. */
export function describeWin(notice: SecondChanceNotification) {
  const words = texts.tolvernClub.WinnerNotifications;
  const { unknown } = texts.tolvernClubSection;
  const { drawGroupName, alternate, prizeDescription, prizePrice } = notice;
  const day = (time?: number) => (time ? formatDate(time, texts.dateFormats.genericDateFormat) : unknown);
  // Gaps are filled with the text for unknown, a date of 0 included. A prize's description comes
  // before its price, and a price of 0 is still shown as an amount.
  const win = {
    drawName: notice.drawName || unknown,
    drawDate: day(notice.drawDate),
    claimBy: day(notice.drawClaimByDate),
    tickets: notice.winningTickets ?? [],
    prize: prizeDescription || (prizePrice === undefined || prizePrice === null ? unknown : inDollars(prizePrice)),
  };
  // GLF has one message for all its winners, and other promotions besides BRM have none. BRM tells
  // alternates apart, and just for them the prize is replaced by a fixed text.
  if (drawGroupName !== 'BRM') return { ...win, message: drawGroupName === 'GLF' ? words.WINNER : '' };
  if (!alternate) return { ...win, message: words.SEMI_FINALIST };
  return { ...win, message: words.ALTERNATE_SEMI_FINALIST, prize: words.ALTERNATE_SEMI_FINALIST_PRIZE };
}
