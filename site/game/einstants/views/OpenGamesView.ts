import type { DomEvent, EventCallback } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import { watchPictures } from 'site/core/views/pictures';
import { readInto } from 'site/core/views/readInto';
import EinstantsPageTmpl from '../templates/EinstantsPageTmpl.html';
import { GameTiles, TILE_TAP } from './GameTiles';

const { EVENTS } = MessageBus;

/** A page with the player's open games: it is read anew when a game has ended, and when the player changes. */
export abstract class OpenGamesView extends BaseView {
  protected readonly tiles = new GameTiles();

  abstract get heading(): string;
  /** The markup below the heading. */
  abstract readModules(): Promise<string>;

  override events(): Record<string, EventCallback> {
    return { [TILE_TAP]: (event: DomEvent) => this.tiles.open(event) };
  }

  override messageBusEventHandlers() {
    return {
      [EVENTS.CHECK_UNFINISHED_GAMES]: this.renewModules,
      ...this.atSignIn(this.renderModules),
      [EVENTS.SESSION_LOGOUT_COMPLETE]: this.renderModules,
    };
  }

  override render() {
    this.renderTemplate(EinstantsPageTmpl, { heading: this.heading });
    void this.renderModules();
    return this;
  }

  renderModules() {
    const place = this.$('[data-qz=modules]');
    return readInto(
      place,
      () => this.readModules(),
      (markup) => watchPictures(place.html(markup)),
    );
  }

  /** Nobody has asked for it: what is there stays until there is news. */
  private async renewModules() {
    const reading = this.readModules().catch((error) => console.warn('[einstants] the games are old ones', error));
    const markup = await this.whileShown(reading);
    if (markup !== undefined) watchPictures(this.$('[data-qz=modules]').html(markup));
  }
}
