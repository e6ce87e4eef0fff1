type Row = [gameId: number, name: string, dollars: number, picture: string];

/** Newest first. The content site has their pictures, the platform their prizes. */
export const scratchGames = (
  [
    [1712, 'Ember Gold', 10, 'ember'],
    [1711, 'Night Fern', 3, 'fern'],
    [1710, 'Tide Pool', 5, 'tide'],
    [1709, 'Lantern Lane', 2, 'lantern'],
    [1708, 'First Frost', 5, 'frost'],
    [1707, 'Kite Day', 1, 'kite'],
    [1706, 'Golden Embers', 20, 'ember'],
    [1705, 'Fern Fortune', 5, 'fern'],
    [1704, 'High Tide', 10, 'tide'],
    [1703, 'Lucky Lantern', 3, 'lantern'],
    [1702, 'Frosty Five', 5, 'frost'],
    [1701, 'Double Kite', 2, 'kite'],
  ] satisfies Row[] as Row[]
).map(([gameId, gameName, dollars, picture]) => ({
  gameId: String(gameId),
  gameName,
  ticketPrice: 100 * dollars,
  picture: `/content/dam/pictures/scratch-${picture}.svg`,
}));
