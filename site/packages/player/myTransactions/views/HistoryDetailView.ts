import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { BaseView } from 'site/core/views/BaseView';
import { readInto } from 'site/core/views/readInto';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { texts } from 'site/nls/i18n';
import NothingTmpl from '../templates/NothingTmpl.html';
import { detailsHeader } from '../utils/facts';
import { HISTORY } from '../utils/HistoryUtils';

/** Under the page of details that a row of a history leads to. */
export abstract class HistoryDetailView extends BaseView {
  declare private uuid: string;

  /** Reads the record, and gives its cards as markup: none for a record that the platform doesn't have. */
  abstract readDetails(uuid: string): Promise<string[]>;

  override get viewName() {
    return 'transactionDetails';
  }

  header() {
    return detailsHeader('transactionDetailsTitle', HISTORY);
  }

  /** The service says with this failure that it has no such record. */
  meansNotFound(_error: ServiceError) {
    return false;
  }

  override async handlePageChange(uuid: string) {
    this.uuid = uuid;
    await this.changePage();
  }

  override render() {
    const place = this.renderPanels(this.header()).$el.html('<div class="stack"></div>').children();
    void readInto(
      place,
      () => this.readCards(),
      (cards) => place.html(cards.join('') || NothingTmpl({ text: texts.historyDataNotFound })),
    );
    return this;
  }

  /** These services have no words of their own for a failure; those that they borrow speak of other things. */
  private async readCards() {
    try {
      return await this.readDetails(this.uuid);
    } catch (error) {
      if (!(error instanceof ServiceError)) throw error;
      if (this.meansNotFound(error)) return [];
      throw error.reply.status ? new ErrorForPlayer(texts.failureCallbackGenericMessage) : error;
    }
  }
}
