import { persistent } from 'site/core/utils/storage/storage';

interface Choices {
  /** In draws. */
  'wager-duration': number;
  'draw-selected': boolean;
  /** A number of draws in a row, or what the player chose of a subscription. */
  'select-draw': { 'data-type': 'wager' | 'subscription'; 'data-value': number | string };
  'stake-selected': boolean;
  'select-stake': number;
  'drawName-selected': boolean;
  'set-drawName': { 'data-value': string };
  /** How many times the wager is bought. */
  'ticket-quantity': number;
}

const CHOICES: (keyof Choices)[] = [
  'wager-duration',
  'draw-selected',
  'select-draw',
  'stake-selected',
  'select-stake',
  'drawName-selected',
  'set-drawName',
  'ticket-quantity',
];

/** What the player chose for a wager's draws and stake, kept on the phone so that a page drawn anew shows it again. */
export const StateManager = {
  get: <Name extends keyof Choices>(name: Name) => persistent.get<Choices[Name]>(name),
  set: <Name extends keyof Choices>(name: Name, value: Choices[Name]) => void persistent.set(name, value),
  remove: (name: keyof Choices) => persistent.remove(name),
  /** For a new wager. */
  resetAll: () => CHOICES.forEach(persistent.remove),
};
