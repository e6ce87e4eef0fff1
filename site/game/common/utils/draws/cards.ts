import type { DrawnNumber } from './drawnNumbers';

const VALUES = ['2', '3', '4', '5', '6', '7', '8', '9', '10', 'J', 'Q', 'K', 'A'];
const FIGURES: Record<string, string> = { J: 'Jack', Q: 'Queen', K: 'King', A: 'Ace' };
const SUITS = [
  { name: 'Hearts', symbol: '♥', isRed: true },
  { name: 'Diamonds', symbol: '♦', isRed: true },
  { name: 'Spades', symbol: '♠', isRed: false },
  { name: 'Clubs', symbol: '♣', isRed: false },
];

/** Drawn numbers count through the deck, from 1, the two of hearts, to 52, the ace of clubs. */
export function toCard(number: number): DrawnNumber {
  const value = VALUES[(number - 1) % VALUES.length] ?? '';
  const suit = SUITS[Math.floor((number - 1) / VALUES.length)];
  return {
    text: value + (suit?.symbol ?? ''),
    kind: suit?.isRed ? 'red' : undefined,
    name: `${FIGURES[value] ?? value} of ${suit?.name ?? ''}`,
  };
}
