/*
 * Fills the two tabs of a scratch game, one with its remaining prizes and one with how to play it.
 * The prize table is drawn at once from the record, and the lucky locations are read into a place
 * inside it afterwards. The how-to tab waits for content from the CMS, which also supplies details
 * for the list of locations. Slow reads go through `readInto`, so a tab's callback has to say
 * where the result belongs and how to draw it.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { Elements, Fields } from 'site/core/framework';
import { type Tab, TabWidget } from 'site/core/utils/tabs/TabWidget';
import { watchPictures } from 'site/core/views/pictures';
import { readInto } from 'site/core/views/readInto';
import { InstantsTicketServiceManager } from 'site/externalServices/qz/services/v1/InstantsTicketServiceManager';
import { articleOf, pictureAt } from 'site/game/common/utils/paperGames';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import placeholder from '../images/instant-ticket-placeholder-sq.svg?no-inline';
import InstantTicketPrizeBreakdownTmpl from '../templates/InstantTicketPrizeBreakdownTmpl.html';
import LuckyLocationsTmpl from '../templates/LuckyLocationsTmpl.html';
import TabContentTmpl from '../templates/TabContentTmpl.html';
import type { InstantTicket } from '../utils/instantTickets';
import { prizeRowsOf } from '../utils/prizeRows';

/** The tabs of a scratch game. What its record holds stands at once; the rest follows, or says why it can't. */
export class InstantTicketDetailsTabsWidget extends TabWidget {
  override tabs(): Tab[] {
    return [
      { name: texts.instantTicket.prizesRemaining, callback: this.renderPrizesRemaining },
      { name: texts.instantTicket.howToPlay, callback: this.renderHowToPlay },
    ];
  }

  async renderPrizesRemaining(content: Elements) {
    SiteAnalyticsManager.execute('instants-detail_clickPrizesTab');
    const { prizeTiers, totalTicketsPrinted } = this.game;
    const table = { rows: prizeRowsOf(prizeTiers), printed: totalTicketsPrinted?.toLocaleString() };
    // The table has to be in the page first, because the place for the locations is part of its
    // template.
    content.html(this.compileTemplate(InstantTicketPrizeBreakdownTmpl, table));
    const place = content.find('[data-qz=locations]');
    await readInto(
      place,
      () => this.readLocations(),
      (found) => place.html(this.compileTemplate(LuckyLocationsTmpl, found)),
    );
  }

  async renderHowToPlay(content: Elements) {
    SiteAnalyticsManager.execute('instants-detail_clickHowToTab');
    const ticket = pictureAt(this.game.imageTicketURL, placeholder);
    const draw = (details: Fields) =>
      watchPictures(content.html(this.compileTemplate(TabContentTmpl, { ...details, ticket, placeholder, articleOf })));
    // A rejected read is left to `readInto`, so `draw` handles nothing but details that arrived,
    // even if they are empty.
    await readInto(content, () => this.readDetails(), draw);
  }

  private get game(): InstantTicket {
    return this.options.gameDetails;
  }

  private async readDetails(): Promise<Fields> {
    const { linkAction } = this.game;
    // A game without a link has no article to ask for; the tab is then drawn from the ticket's
    // picture and the placeholder alone.
    if (!linkAction) return {};
    const address = MobileConfig.cms.portalBaseUrl + linkAction;
    // An answer without a first item counts as no details, not as a failure.
    return (await ExternalContentManagerFactory.getContent(address, true, { quiet: true })).first()?.attributes ?? {};
  }

  private async readLocations() {
    // Both reads run side by side. Failing details become an empty object and cost no locations,
    // while a failure of the locations rejects the whole. The service is asked without one leading
    // zero: "01234" becomes "1234", and "1234" stays.
    const [{ body }, details] = await Promise.all([
      InstantsTicketServiceManager.getInstantGameLocations(String(this.game.gameId).replace(/^0/, '')),
      // It has only the list's heading.
      this.readDetails().catch(() => ({})),
    ]);
    // `locations` comes last, so a CMS field of that name can't replace the list, which is empty
    // when the service names none.
    return { ...details, locations: body.luckyLocations ?? [] };
  }
}
