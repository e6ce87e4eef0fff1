/** Mixes the list in place. */
export function shuffle<Item>(items: Item[], random = Math.random) {
  for (let last = items.length - 1; last > 0; last--) {
    // The + 1 lets an item stay put, without which some orders could never occur.
    const other = Math.floor(random() * (last + 1));
    [items[last], items[other]] = [items[other]!, items[last]!];
  }
  return items;
}
