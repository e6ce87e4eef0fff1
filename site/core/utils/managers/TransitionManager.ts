let running = 0;
let underWay: Promise<void> | undefined;
let finish = () => {};

/** Lets a popup wait until every page change under way has ended. */
export const TransitionManager = {
  startPageTransition() {
    running++;
    underWay ??= new Promise((resolve) => {
      finish = resolve;
    });
  },

  endPageTransition() {
    running--;
    if (running) return;
    underWay = undefined;
    finish();
  },

  waitForPageTransition: () => underWay ?? Promise.resolve(),
};
