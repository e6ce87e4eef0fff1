export const QueryUtils = {
  /** A query of the parts that hold something, or nothing at all. */
  compose(parts: (string | null | undefined)[]) {
    const filled = parts.filter(Boolean);
    return filled.length ? encodeURI(`?${filled.join('&')}`) : '';
  },
};
