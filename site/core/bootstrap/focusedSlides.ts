/** The browser leaves a tile where it is when an edge of it can be seen; who moves by keys needs it whole. */
export function followFocusedSlides() {
  document.addEventListener('focusin', ({ target }) => {
    const focused = target as Element;
    const slide = focused.closest('.carousel:not(.carousel--driven) > .carousel__track > *');
    if (slide && focused.matches(':focus-visible')) slide.scrollIntoView({ block: 'nearest', inline: 'start' });
  });
}
