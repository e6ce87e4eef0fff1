type Row = [name: string, dollars: number, motif: string, gridStatus?: string];

/** Newest first. The content site has their pictures and texts, the platform their prices and prizes, in cents. */
export const brisktabGames = (
  [
    ['Lantern Rush', 1, 'lantern'],
    ['Harbor Gold', 2, 'tide'],
    ['Ruby Rush', 5, 'ember'],
    ['Night Market', 10, 'fern'],
    ['Quick Kite', 3, 'kite'],
    ['Snow Day', 20, 'frost'],
    ['Tide Match', 5, 'tide'],
    ['Fern Five', 5, 'fern'],
    ['Hot Spark', 2, 'ember'],
    ['Paper Moon', 3, 'lantern'],
    ['High Flyer', 10, 'kite'],
    ['Cold Cash', 1, 'frost'],
    ['Old Pier', 2, 'tide', 'CLOSED'],
  ] satisfies Row[] as Row[]
).map(([name, dollars, motif, gridStatus = 'ACTIVE'], index) => ({
  gridId: 2101 + index,
  name,
  motif,
  gridStatus,
  ticketPrice: 100 * dollars,
  overallOdds: 4.5 - dollars / 20,
  prizeTiers: [5000, 50, 5, 1].map((times) => ({ prizeAmount: 100 * dollars * times })),
}));
