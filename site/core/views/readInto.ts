import type { Elements } from 'site/core/framework';
import ReadIntoTmpl from 'site/core/templates/ReadIntoTmpl.html';
import { keepPhonesWhole } from 'site/core/utils/common/keepPhonesWhole';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { texts } from 'site/nls/i18n';

/** Shows in a part of a page that it is being read, then what `draw` makes of it, or the failure and another try. */
export async function readInto<Result>(
  place: Elements,
  read: () => Promise<Result>,
  draw: (result: Result) => unknown,
) {
  const waiting = place.html(ReadIntoTmpl({})).children()[0];
  const isAwaited = () => waiting?.parentNode === place[0];
  try {
    const result = await read();
    if (isAwaited()) draw(result);
  } catch (error) {
    if (!isAwaited()) return;
    place.html(ReadIntoTmpl({ texts, failure: keepPhonesWhole(failureText(error)) }));
    place.find('[data-qz-selector=tryAgain]').on('click', () => readInto(place, read, draw));
  }
}
