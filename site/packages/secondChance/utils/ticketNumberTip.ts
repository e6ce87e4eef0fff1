/*
 * Reads a document from the content system and shows its text, followed by its picture if it has
 * one, as a tooltip.
 */
import { cleanHtml } from 'site/core/utils/common/cleanHtml';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { whileOnPage } from 'site/core/views/pageVisit';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';

/**
 * Taken from `getContent` itself, so the two can't drift apart.
 */
type TipDocument = Parameters<typeof ExternalContentManagerFactory.getContent>[0];

/** Where a paper ticket has its number. */
export async function showTicketNumberTip(document: TipDocument, pictureName = '') {
  const content = await whileOnPage(ExternalContentManagerFactory.getContent(document));
  // An empty answer leaves an empty text and no picture.
  const { contentText = '', image } = content.first()?.attributes ?? {};
  const picture = image ? format('<img class="img-responsive" src="{0}" alt="{1}">', image, pictureName) : '';
  // Cleaned after joining, so text and picture both pass through it.
  GlobalMessageNotifier.showTooltip(cleanHtml(contentText + picture), texts.whereToFindTicketNumber);
}
