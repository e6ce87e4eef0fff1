/** Does what can wait until the page, as it stands now, can be seen. */
export const afterPaint = (work: () => unknown, pause = 0) => requestAnimationFrame(() => setTimeout(work, pause));
