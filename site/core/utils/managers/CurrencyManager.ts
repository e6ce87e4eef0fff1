const CURRENCIES = { USD: 'USD', POINTS: 'POINTS' } as const;

export type Currency = keyof typeof CURRENCIES;

let current: Currency = 'USD';

/** Whether wager screens show and reckon in dollars or in loyalty points. */
export const CurrencyManager = {
  CURRENCIES,
  /** What one unit of each is worth. */
  RATIOS: { USD: 1, POINTS: 1 } as Record<Currency, number>,

  /** An unknown code means dollars. */
  setCurrency(code: string | undefined) {
    current = code === 'POINTS' ? code : 'USD';
    return CurrencyManager;
  },

  getCurrency: () => current,
  is: (code: string) => current === code,

  recalculate(amount: number, from: Currency, to: Currency = current) {
    const { RATIOS } = CurrencyManager;
    return (amount * RATIOS[from]) / RATIOS[to];
  },
};
