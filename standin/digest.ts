/*
 * Joins the fields of a wager in a fixed order into one text and hashes it with SHA-256, so a
 * digest made elsewhere matches only if it joins the same values in the same order.
 */
import { createHash } from 'node:crypto';
import type { WagerRecord } from 'site/externalServices/qz/models/Wager';

/** The digest that a wager must carry, worked out from what arrived. */
export function digestOf({ gameName, duration, drawNames, boards, stake, addonWagers }: WagerRecord): string {
  // `Number` matters when the stake arrives as text: '200' with an add-on of 100 must give 300,
  // not '200100'.
  const amount = Number(stake) + (addonWagers?.[0]?.boards[0]?.stake ?? 0);
  const stakesEachBoard = gameName === 'Pick 3' || gameName === 'Pick 4';
  // A Pick 4 wager with two boards, no duration and no draw names starts as 'Pick 412': the name,
  // 1 for the duration, 2 for the boards.
  let text = `${gameName}${duration || 1}${(drawNames ?? []).join('')}${boards.length}`;
  if (!stakesEachBoard) text += amount;
  if (boards[0]?.multiplier) text += 'TRUE';
  for (const { betType = '', primarySelections = [], secondarySelections = [] } of boards) {
    if (stakesEachBoard) text += betType + amount;
    text += primarySelections.join('') + secondarySelections.join('');
  }
  return createHash('sha256').update(text).digest('hex');
}
