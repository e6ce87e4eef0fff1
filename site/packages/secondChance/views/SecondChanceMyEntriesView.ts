import { $ } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { InfinityScrollWidget } from 'site/core/widgets/InfinityScrollWidget';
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

  protected override async load({ type, range }: Filter, isLatest: () => boolean) {
    let nextPage: string | null | undefined;
    const readPage = async (options?: { quiet: boolean }) => {
      const { model, body } = await services.getSecondChanceSubmissions(type, range, nextPage, options);
      nextPage = body.nextPageUrl;
      return model.models.map(({ attributes }) => this.tileOf(attributes));
    };
    // What was read stays above a failure.
    const readOn = () =>
      readPage({ quiet: true }).catch((error) => {
        nextPage = undefined;
        return [this.failureMarkup(error)];
      });

    const firstPage = await readPage();
    if (!isLatest()) return;
    if (!firstPage.length) return void this.list.html(this.emptyMarkup());
    const tiles = $('<div class="stack">').appendTo(this.list.empty());
    await new InfinityScrollWidget<string>({
      el: tiles,
      itemRenderCallbackFN: (markup) => markup,
      getDisplayItemsCallbackFN: () => (tiles.is(':empty') ? firstPage : readOn()),
      hasNextPageCallbackFN: () => Boolean(nextPage),
    }).renderItems();
  }

  private tileOf(entry: SecondChanceSubmission) {
    const gameClass = GameConfigurationManager.getGameConfiguration(entry.gameName ?? '')?.classname;
    return this.compileTemplate(SecondChanceEntryTmpl, { ...entry, gameClass, time: formatTime(entry.dateSubmitted) });
  }
}
