/*
 * Shows an advertisement from the content service and remembers when a player closes it. Closing
 * stores a mark and the time; the next render reads the document again and compares that time with
 * the number of hours it names. A failed read leaves the place empty with a warning in the
 * console.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { cleanHtml } from 'site/core/utils/common/cleanHtml';
import { HTMLContentUtils } from 'site/core/utils/common/HTMLContentUtils';
import { persistent } from 'site/core/utils/storage/storage';
import { openLink } from 'site/core/views/openLink';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import { BaseWidget } from '../BaseWidget';
import AdTmpl from './AdTmpl.html';
import MyAdTmpl from './MyAdTmpl.html';

const CLOSED = 'myAdWigetClosed';
const CLOSED_AT = 'lastSeenAdWidgetDate';
/**
 * In milliseconds, as the clock counts.
 */
const HOUR = 3_600_000;

/** One advertisement. A player who closes it is left alone for as long as its document says. */
class MyAdWidget extends BaseWidget {
  override getWrapperClass() {
    return 'ad-container';
  }

  override events() {
    return { 'click [data-qz-selector=closeAd]': this.closeMyAdWidget, 'click a': openLink };
  }

  override showLoading() {}

  override render() {
    void this.showAd();
    return this;
  }

  closeMyAdWidget() {
    persistent.set(CLOSED, true);
    // Read back as text and parsed when the advertisement is next due to be drawn.
    persistent.set(CLOSED_AT, new Date());
    this.$el.empty();
  }

  private async showAd() {
    try {
      const { myAdWidgetContent } = MobileConfig.cms.endPoints;
      const content = await ExternalContentManagerFactory.getContent(myAdWidgetContent, true, { quiet: true });
      const record = content.first()?.attributes ?? {};
      // Can be decided only after the read, since the document itself says how long the pause
      // lasts.
      if (isLeftAlone(record.myAdWidgetNextAppearDuration)) return;
      const decode = (name: string) => HTMLContentUtils.decodeHTML(String(record[name] ?? ''));
      const [image, text, link, linkText] = ['imageUrl', 'text', 'buttonLink', 'buttonText'].map(decode);
      // Cleaning comes after decoding and filling in the template, so it also covers markup that
      // was written with entities.
      this.renderTemplate(MyAdTmpl, { ad: cleanHtml(AdTmpl({ image, text, link, linkText })) });
    } catch (error) {
      console.warn('[myAdWidget] no advertisement', error);
    }
  }
}

function isLeftAlone(hours: unknown) {
  const closedAt = Date.parse(persistent.get<string>(CLOSED_AT) ?? '');
  // With 24 hours and a closing at noon, it stays away until noon the next day. A missing time or
  // an unreadable number of hours gives NaN, the comparison fails and the advertisement shows.
  return persistent.get(CLOSED) === true && closedAt + Number.parseInt(String(hours), 10) * HOUR > Date.now();
}

export const myAdWidget = new MyAdWidget();
