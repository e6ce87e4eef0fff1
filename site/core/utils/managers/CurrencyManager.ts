const CURRENCIES = { USD: 'USD', POINTS: 'POINTS' } as const;

export type Currency = keyof typeof CURRENCIES;

/** Dollars and loyalty points. Which of them pays is said by the wager: its `paymentType` is "POINTS", or it has none. */
export const CurrencyManager = {
  CURRENCIES,
  /** What one unit of each is worth. */
  RATIOS: { USD: 1, POINTS: 1 } as Record<Currency, number>,

  recalculate(amount: number, from: Currency, to: Currency) {
    const { RATIOS } = CurrencyManager;
    return (amount * RATIOS[from]) / RATIOS[to];
  },
};
