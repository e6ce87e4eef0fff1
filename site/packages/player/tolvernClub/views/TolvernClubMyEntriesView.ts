/*
 * Lists the player's entries for one promotion and reads them anew when another choice is made in
 * the select. `handlePageChange` settles the group and the way back, `find` reads the entries, and
 * `render` draws what `result` holds. A tap on a row puts its record into the imported
 * `chosenEntry`, under the group's name.
 */
import type { DomEvent } from 'site/core/framework';
import { BaseView } from 'site/core/views/BaseView';
import type {
  SecondChanceDrawModel,
  SecondChanceSubmissionModel,
} from 'site/externalServices/qz/models/SecondChanceModels';
import { texts } from 'site/nls/i18n';
import { type Group, groupCalled, promotions } from '../config';
import ClubPageTmpl from '../templates/ClubPageTmpl.html';
import MyEntriesTmpl from '../templates/MyEntriesTmpl.html';
import { chosenEntry, entryDate, LAST_MONTH, LAST_YEAR, readEntries } from '../utils/entries';
import { generalFailure } from '../utils/generalFailure';
import { CLUB_HOME, clubRoute } from '../utils/routes';
import './club.css';

interface Found {
  search?: string;
  draws: SecondChanceDrawModel[];
  records: SecondChanceSubmissionModel[];
}

/** The player's entries into Brassmoor or Glimmerfold, by period or by drawing. */
export class TolvernClubMyEntriesView extends BaseView {
  declare private group: Group;
  declare private home: string;
  declare private result: Found;
  /**
   * The newest request. `search` compares it by identity, so an answer that was overtaken by a
   * later choice is dropped.
   */
  declare private latest: Promise<Found>;

  override get viewName() {
    return 'tolvernClub-myEntries';
  }

  override get failureUrl() {
    return this.home;
  }

  override events() {
    return { 'change #searchDrawings': this.search, 'click [data-index]': this.chooseEntry };
  }

  override async handlePageChange(contextName?: string) {
    // Set before the name is checked, since `failureUrl` returns it: an unknown name leads back to
    // the club's home, and later failures to the home of the promotion.
    this.home = CLUB_HOME;
    this.group = groupCalled(contextName) ?? generalFailure();
    this.home = promotions()[this.group].home;
    this.result = await this.find();
    await this.changePage();
  }

  override render() {
    const words = texts.tolvernClubSection;
    const { draws, records, search } = this.result;
    const ofDraws = draws.map((draw) => [String(draw.get('drawNumber')), draw.get('drawName')]);
    // Without drawings there is no choice at all, not even the two periods. Two drawings give four
    // pairs: last month, both drawings, last year.
    const choices = draws.length ? [[LAST_MONTH, words.lastMonth], ...ofDraws, [LAST_YEAR, words.lastYear]] : [];
    const rows = records.map((record, index) => ({
      date: entryDate(record),
      drawName: record.get('drawName'),
      route: clubRoute(this.group.toLowerCase(), 'entry', index),
    }));
    return this.renderPanels({ backUrl: this.home }).renderTemplate(ClubPageTmpl, {
      title: promotions()[this.group].title,
      heading: words.myEntriesSubTitle,
      content: this.compileTemplate(MyEntriesTmpl, { choices, search, rows }),
    });
  }

  /** After a failure the choice goes back to that of the rows that are shown. */
  private async search({ currentTarget }: DomEvent) {
    // `find` sets `latest` before it returns, so both are the same promise until the next change.
    // If drawing 12 is chosen and then 15 before the first answer is there, the answer for 12
    // fails the checks below and changes nothing.
    const asked = this.find((currentTarget as HTMLSelectElement).value);
    try {
      const result = await this.whileShown(asked);
      if (asked === this.latest) this.result = result;
    } catch (error) {
      if (asked === this.latest) this.showFailure(error);
    }
    if (asked === this.latest) this.render();
  }

  private find(search?: string) {
    // The choice travels with its answer, so the select and the rows always change together. On
    // the first load it is undefined.
    this.latest = readEntries(this.group, search).then(
      ({ draws, submissions }) => ({ search, draws: draws.models, records: submissions.models }),
      generalFailure,
    );
    return this.latest;
  }

  private chooseEntry({ currentTarget }: DomEvent) {
    // The index counts in the records of `result`, the same list from which `render` made the
    // rows.
    chosenEntry[this.group] = this.result.records[Number(currentTarget.dataset.index)];
  }
}
