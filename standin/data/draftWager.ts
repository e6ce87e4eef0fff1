import type { WagerRecord } from 'site/externalServices/qz/models/Wager';
import { digestOf } from '../digest';

/** A wager as the app sends it, for what was bought before the stand-in started. */
export function draftWager(
  gameName: string,
  boards: [primary: number[], secondary?: number[]][],
  more: Partial<WagerRecord> = {},
): WagerRecord {
  const stake = more.stake ?? 200;
  const wager: WagerRecord = {
    type: 'NORMAL',
    gameName,
    duration: 1,
    delay: 0,
    stake,
    price: stake * boards.length * (more.duration ?? 1),
    boards: boards.map(([primarySelections, secondarySelections]) => ({
      multiplier: false,
      primarySelections,
      ...(secondarySelections && { secondarySelections }),
      quickPickCount: 0,
      secondaryQuickPickCount: 0,
      quickpick: false,
    })),
    drawNames: [],
    error: null,
    ...more,
  };
  return { ...wager, digest: digestOf(wager) };
}
