const QUIET = 300;

/** The body carries "is-scrolling" until the page has rested for a moment. */
export function markScrolling() {
  let rest: ReturnType<typeof setTimeout> | undefined;
  const mark = (isScrolling: boolean) => document.body.classList.toggle('is-scrolling', isScrolling);
  window.addEventListener(
    'scroll',
    () => {
      mark(true);
      clearTimeout(rest);
      rest = setTimeout(() => mark(false), QUIET);
    },
    { passive: true },
  );
}

/** The root carries "landscape" or "portrait"; a keyboard that takes half the height changes nothing. */
export function markOrientation() {
  const landscape = matchMedia('(orientation: landscape)');
  const mark = () => {
    const isLandscape = landscape.matches;
    document.documentElement.classList.toggle('landscape', isLandscape);
    document.documentElement.classList.toggle('portrait', !isLandscape);
  };
  window.addEventListener('orientationchange', () => requestAnimationFrame(mark));
  mark();
}
