/*
 * Builds four tabs for watching drawings: two fill a stream template with addresses from the
 * configuration, and two hold a form widget for one game. Each tab draws itself through a callback
 * that receives its content element. Taps on links are counted under the same section name that
 * the tabs are given.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent, Elements } from 'site/core/framework';
import { countToolTap } from 'site/game/common/utils/countToolTap';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { WatchDrawsFormWidget } from 'site/game/common/views/WatchDrawsFormWidget';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { PlayerToolView } from 'site/packages/player/views/PlayerToolView';
import StreamTabTmpl from '../templates/StreamTabTmpl.html';
import './watchDrawings.css';

const SECTION = 'watch drawings';

/** The ways to see a drawing: live streams on another site, and the app's own animations of the fast games. */
export class WatchDrawingsView extends PlayerToolView {
  override get viewName() {
    return 'watch-drawings';
  }

  override render() {
    // The name is markup, with a line break before the translated word, while the label is plain
    // text.
    const tab = (name: string, label: string, callback: (content: Elements) => unknown) => ({
      name: `${name} <br>${texts.watchDraws.drawings}`,
      label,
      callback,
    });
    this.renderHeader(texts.menuNavWatchDrawings).$el.html(
      '<div class="stack watch-drawings" data-qz-selector="tabs"></div>',
    );
    return this.renderTabs(SECTION, [
      tab('KV Lottery', 'KV lottery life drawings', (content) => this.showStream(content, 'daily')),
      tab('Blinkwin', 'blinkwin life drawings', (content) => this.showForm(content, 'keno')),
      tab('Pellmark', 'pellmark drawings', (content) => this.showStream(content, 'pellmark')),
      tab('Bubblix', 'bubblix life drawings', (content) => this.showForm(content, 'bubblix')),
    ]);
  }

  override openLink(event: DomEvent) {
    // Counted first, because opening the link may take the player away from the page.
    countToolTap(SECTION, event.currentTarget.textContent);
    super.openLink(event);
  }

  private showStream(content: Elements, stream: 'daily' | 'pellmark') {
    // The stream's name is also the key of its address: 'daily' reads liveStreams.daily. A new
    // stream needs an entry of the same name in the configuration.
    const { site, [stream]: address } = MobileConfig.liveStreams;
    content.html(StreamTabTmpl({ stream, site, address }));
  }

  private showForm(content: Elements, gameName: string) {
    const game = GameConfigurationManager.getGameConfiguration(gameName);
    // The display name goes into a string of markup and so has to be escaped. This call replaces
    // the element's content, which is why the widget is appended only afterwards.
    content.addClass('card card__body').html(`<h2 class="sr-only">${escapeHtml(game?.displayName)}</h2>`);
    content.append(this.addPart(new WatchDrawsFormWidget({ game })).render().el);
  }
}
