import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { HTMLContentUtils } from 'site/core/utils/common/HTMLContentUtils';
import type { DynamicContentCollection } from 'site/packages/cms/models/DynamicContentCollection';

// The platform knows a paper game's price and prizes; its pictures and texts come from the content site.

/** Gives each game the fields of the record with its id, which either side may write as a text or as a number. */
export function mergeContent(
  games: { attributes: Fields; set(fields: Fields): unknown }[],
  content: DynamicContentCollection,
  idField: string,
) {
  for (const { attributes } of content.models) {
    const game = games.find((each) => String(each.attributes[idField]) === String(attributes[idField]));
    game?.set({ ...attributes, [idField]: game.attributes[idField] });
  }
}

/** The address of a picture of the content site, or the placeholder for a game without one. */
export const pictureAt = (path: string | undefined, placeholder: string) =>
  path ? MobileConfig.cms.baseUrl + path : placeholder;

/** A text of the content site as clean markup, whether or not its tags were written with entities. */
export const articleOf = (text: string | null | undefined) =>
  HTMLContentUtils.convertRelativeLinksToAbsolute(HTMLContentUtils.toMarkup(text ?? ''), MobileConfig.cms.baseUrl);
