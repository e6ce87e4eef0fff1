import type { Elements } from 'site/core/framework';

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
