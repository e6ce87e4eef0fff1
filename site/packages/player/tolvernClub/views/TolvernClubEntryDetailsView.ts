/*
 * Shows one entry with its tickets and deletes it once the player has confirmed. The entry isn't
 * read here: it comes from the shared `chosenEntry`, filed by group, and must be there before the
 * page opens. After a deletion the shared entry is dropped and the player is led back to the list.
 */
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import type { SecondChanceSubmissionModel } from 'site/externalServices/qz/models/SecondChanceModels';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { type Group, groupCalled, promotions } from '../config';
import ClubPageTmpl from '../templates/ClubPageTmpl.html';
import EntryDetailsTmpl from '../templates/EntryDetailsTmpl.html';
import { countTap } from '../utils/countTap';
import { chosenEntry, entryDate } from '../utils/entries';
import { generalFailure } from '../utils/generalFailure';
import { CLUB_HOME, clubRoute } from '../utils/routes';
import './club.css';

const sections = { BRM: 'brassmoor', GLF: 'glimmerfold' };

/** The tickets of one entry, which can be taken back while its drawing is open. */
export class TolvernClubEntryDetailsView extends BaseView {
  declare private group: Group;
  declare private record: SecondChanceSubmissionModel;

  override get viewName() {
    return 'tolvernClub-myEntries';
  }

  override get failureUrl() {
    return this.listUrl;
  }

  override events() {
    return { 'click #deleteEntry': this.askToDelete };
  }

  override async handlePageChange(contextName?: string) {
    const group = groupCalled(contextName);
    if (!group) return NavigationUtils.replace(CLUB_HOME);
    // Set before the check of the entry, because failureUrl builds the list's address from the
    // group.
    this.group = group;
    const record = chosenEntry[group];
    // Nothing is chosen once an entry has been deleted, for instance; an entry without submissions
    // is turned down in the same way.
    if (!record?.get('submissions')?.length) return generalFailure();
    this.record = record;
    await this.changePage();
  }

  override render() {
    const { record, group } = this;
    // The game's name already stands before the dash, so it is cut from the code: name "Gold",
    // code "Gold123" and ticket 45 give "Gold - 12345".
    const tickets = record
      .get('submissions')
      ?.map(({ gameName, entryCode, ticketId }) => `${gameName} - ${entryCode.replace(gameName, '')}${ticketId ?? ''}`);
    // An entry of GLF is told by the name of its draw, one of BRM by its number of entries.
    const facts = group === 'GLF' ? { drawName: record.get('drawName') } : { count: record.getTotalEntriesCount() };
    return this.renderPanels({ backUrl: this.listUrl }).renderTemplate(ClubPageTmpl, {
      title: promotions()[group].title,
      content: this.compileTemplate(EntryDetailsTmpl, { ...facts, date: entryDate(record), tickets }),
    });
  }

  private get listUrl() {
    return clubRoute(this.group.toLowerCase(), 'my-entries');
  }

  private askToDelete() {
    const section = sections[this.group];
    const { DELETE_ENTRY: header, DELETE_ENTRY_BODY: body } = texts.TolvernClub;
    countTap(section, 'delete my entries', 'delete');
    this.openConfirmPopup({
      data: { header, body, confirmButtonLabel: texts.delete, cancelButtonLabel: texts.cancel },
      cancelCallback(event?: Event) {
        // Only an event bound to a button with an id counts as a tap; a call without an event, or
        // from another element, is not counted.
        const isButton = (event?.currentTarget as HTMLElement | undefined)?.matches('button[id]');
        if (isButton) countTap(section, 'cancel my entries - final warning popup', 'cancel');
      },
      confirmCallback: () => {
        countTap(section, 'delete my entries - final warning popup', 'delete');
        // Told to close before the deletion starts, so that the popup doesn't stay open for a
        // second confirmation while the request runs.
        MessageBus.publish(MessageBus.EVENTS.FORCE_CURRENT_POPUP_TO_CLOSE);
        void this.carryOut(() => this.deleteEntry());
      },
    });
  }

  private async deleteEntry() {
    // Held from before the wait, so the steps after it deal with the entry that was confirmed,
    // even if the fields have changed meanwhile.
    const { group, record, listUrl } = this;
    const outcomes = texts.TolvernClub.SubmissionOutcome;
    // The submissionId of the first ticket is the one sent. A draw that is no longer open has its
    // own words; every other failure gets the generic ones.
    await services.deleteSubmission(record.get('submissions')?.[0]?.submissionId).catch((error) => {
      const isLocked = error instanceof ServiceError && error.code === 'SC_DELETE_DRAW_NOT_OPEN';
      throw new ErrorForPlayer(isLocked ? outcomes.SC_DELETE_DRAW_NOT_OPEN : outcomes.SC_DELETE_FAIL_GENERIC);
    });
    // Another entry may have been chosen during the request, and that one has to stay.
    if (chosenEntry[group] === record) delete chosenEntry[group];
    const leave = () => NavigationUtils.leaveFor(listUrl);
    this.showSuccess(outcomes.SC_DELETE_SUCCESS, texts.successCallbackGenericTitle, undefined, leave);
  }
}
