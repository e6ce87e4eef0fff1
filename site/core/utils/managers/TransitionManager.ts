let underWay: Promise<void> | undefined;
let finish = () => {};

/** Lets a popup wait until the page change under way has ended. */
export const TransitionManager = {
  startPageTransition() {
    underWay ??= new Promise((resolve) => {
      finish = resolve;
    });
  },

  endPageTransition() {
    underWay = undefined;
    finish();
  },

  waitForPageTransition: () => underWay ?? Promise.resolve(),
};
