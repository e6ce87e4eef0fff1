import type { Elements } from 'site/core/framework';
import { isOnline } from 'site/core/utils/common/network';

/** Pictures that are on their way fade in; one that doesn't come gives way to its `data-fallback`, or stays unseen. */
export function watchPictures(container: Elements) {
  for (const picture of container.find('img').get() as HTMLImageElement[]) {
    const { fallback } = picture.dataset;
    if (fallback) {
      delete picture.dataset.fallback;
      picture.addEventListener('error', () => picture.setAttribute('src', fallback), { once: true });
    }
    if (picture.complete) continue;
    picture.classList.add('is-coming');
    picture.addEventListener('load', () => picture.classList.replace('is-coming', 'fade-in'), { once: true });
  }
}

/** What a lost network has kept away comes with the next one: nobody would draw the page anew for it. */
export function bringLostPictures() {
  const lost = new Map<HTMLImageElement, string>();
  const noteLoss = ({ target: picture }: Event) => {
    // Its fallback takes the place, and is lost as well.
    if (picture instanceof HTMLImageElement && !isOnline() && !lost.has(picture)) lost.set(picture, picture.src);
  };
  document.addEventListener('error', noteLoss, { capture: true });
  window.addEventListener('online', () => {
    for (const [picture, src] of lost) picture.src = src;
    lost.clear();
  });
}
