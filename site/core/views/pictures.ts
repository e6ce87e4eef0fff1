import { $, type Elements } from 'site/core/framework';

/** Pictures that are on their way fade in; one that doesn't come gives way to the address in its `data-fallback`. */
export function watchPictures(container: Elements) {
  for (const picture of container.find('img').get() as HTMLImageElement[]) {
    const { fallback } = picture.dataset;
    if (fallback) {
      delete picture.dataset.fallback;
      picture.addEventListener('error', () => picture.setAttribute('src', fallback), { once: true });
    }
    if (picture.complete) continue;
    $(picture)
      .addClass('is-coming')
      .one('load error', () => void $(picture).removeClass('is-coming').addClass('fade-in'));
  }
}
