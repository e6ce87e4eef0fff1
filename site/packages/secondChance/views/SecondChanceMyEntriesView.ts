/*
 * Lists the player's submissions for a chosen type and period, and leaves the paging to an
 * EndlessList. A filter becomes a function that reads the first page, and a page with a successor
 * carries a function that reads the next. The list thus needs to know nothing of filters or
 * addresses.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { EndlessList, type ListPage } from 'site/core/widgets/EndlessList';
import type { SecondChanceSubmission } from 'site/externalServices/qz/models/SecondChanceModels';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import { type Filter, type FilterSettings, periods } from '../filters/SecondChanceFilterWidget';
import SecondChanceEntryTmpl from '../templates/SecondChanceEntryTmpl.html';
import { formatTime } from '../utils/formats';
import { FilteredListView } from './FilteredListView';

/** What the player has entered, a page at a time. */
export class SecondChanceMyEntriesView extends FilteredListView {
  declare private entries: EndlessList<SecondChanceSubmission> | undefined;

  override get title() {
    return texts.myEntries;
  }

  override filterSettings(): FilterSettings {
    return {
      pickerTopic: MessageBus.EVENTS.MY_RECENT_ENTRY_FILTER_VALUE_CHANGED,
      rangesTitle: texts.period,
      ranges: periods().reverse(),
      firstRange: 'lastyear',
    };
  }

  override filterCatalogItems(filter: Filter) {
    // A render replaces the list element, and an EndlessList bound to the old one would draw out
    // of sight. As long as the element is the same, the existing list is kept and just given a new
    // first page.
    if (this.entries?.el !== this.list[0]) {
      const drawItem = (entry: SecondChanceSubmission) => this.tileOf(entry);
      this.entries = this.addPart(new EndlessList({ el: this.list[0], drawItem, empty: this.emptyMarkup() }));
    }
    return this.entries?.show(() => readPage(filter));
  }

  private tileOf(entry: SecondChanceSubmission) {
    // An entry without a game name, or of a game without a configuration, gets no class but is
    // still listed.
    const gameClass = GameConfigurationManager.getGameConfiguration(entry.gameName ?? '')?.classname;
    return this.compileTemplate(SecondChanceEntryTmpl, { ...entry, gameClass, time: formatTime(entry.dateSubmitted) });
  }
}

/**
 * Without a url this reads the first page. The filter goes along with every further page, and a
 * reply without nextPageUrl leaves next undefined, so there is nothing more to read.
 */
async function readPage(filter: Filter, url?: string): Promise<ListPage<SecondChanceSubmission>> {
  const { model, body } = await services.getSecondChanceSubmissions(filter.type, filter.range, url, { quiet: true });
  const { nextPageUrl } = body;
  return {
    items: model.models.map(({ attributes }) => attributes),
    next: nextPageUrl ? () => readPage(filter, nextPageUrl) : undefined,
  };
}
