import type { GameConfig } from 'site/game/common/GameConfig';
import { texts } from 'site/nls/i18n';
import FactsTmpl from '../templates/FactsTmpl.html';
import '../views/history.css';

/** The label is markup, the value is plain. */
export type Fact = [label: string, value: string | number | null | undefined, more?: FactExtras];

interface FactExtras {
  /** A class for the value. */
  look?: string;
  /** A button that changes the value. */
  action?: { name: string; text: string } | false;
}

/** Lets a list say `condition && [label, value]`. */
export type Facts = (Fact | false | 0 | '' | null | undefined)[];

export interface FactSheet {
  /** Its logo heads the sheet. */
  game?: Partial<GameConfig>;
  heading?: string;
  facts: Facts;
  /** Rows of balls as `generateBoards` makes them, under a label. */
  numbers?: { label: string; boards: string };
  /** Markup below everything else. */
  foot?: string;
}

/** The card of labelled facts that all details of histories and subscriptions stand on. */
export function factSheet({ facts, numbers, ...sheet }: FactSheet): string {
  const lines = facts
    .filter((fact): fact is Fact => !!fact)
    .map(([label, value, more]) => ({ label: withColon(label), value: value ?? '', ...more }));
  return FactsTmpl({ ...sheet, lines, numbers: numbers && { ...numbers, label: withColon(numbers.label) } });
}

/** The header of a page of details. */
export const detailsHeader = (title: keyof typeof texts.myTransactions, backUrl: string) => ({
  title: texts.myTransactions[title],
  backUrl,
  hidePlayerInfo: true,
  hideHeaderBalanceSection: true,
  hideheaderWinningAmtSection: true,
  hideShoppingCartButton: true,
});

const withColon = (label: string) => label.replace(/:?\s*$/, ':');
