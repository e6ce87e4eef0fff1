import { $, type Elements, type Fields } from 'site/core/framework';
import TicketActionsTmpl from 'site/core/templates/TicketActionsTmpl.html';
import { BallsSubView } from './BallsSubView';
import { BaseSubView } from './BaseSubView';

/**
 * One board of a wager. Options: those of its balls, `ticketNumber`, and, to leave out its controls or one of them,
 * `showControls` false, `disableDelete`, `disableEdit`.
 */
export class BoardBallsSubView extends BaseSubView {
  declare ballsSubView: BallsSubView;
  declare private ticketActions: Elements;

  override get tagName() {
    return 'li';
  }

  override get className() {
    return 'board__line';
  }

  /** How many rows one board shows. */
  get ticketsPerBoard() {
    return 1;
  }

  override initialize(options?: Fields) {
    this.ballsSubView = this.addPart(new BallsSubView(options));
    this.ticketActions = $('<div class="ticket-actions">');
    this.$el.append(this.ballsSubView.el);
    if (this.options.showControls !== false) this.$el.append(this.ticketActions);
  }

  override render(rows: (number | string)[][] = []) {
    this.ballsSubView.render(rows[0]);
    this.$el.toggleClass('filled', Boolean(rows[0]?.length));
    return this.updateTicketActions();
  }

  updateTicketActions() {
    this.ticketActions.html(this.compileTemplate(TicketActionsTmpl, this.options));
    return this;
  }

  animate(type: string | undefined, list: Elements) {
    this.ballsSubView.animate(type, this.$el, list);
  }
}
