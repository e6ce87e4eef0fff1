/*
 * Turns the messages sent to a player into text and markup that the app can show. The collection
 * reads a page of them, remembers where the next page is and sorts by date. For display, `content`
 * parses a body into a document of its own; the preview takes the text from it and the full view
 * its cleaned markup. The stored body stays as it came.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import { cleanHtml } from 'site/core/utils/common/cleanHtml';
import { formatDate } from 'site/core/utils/common/dates';
import { texts } from 'site/nls/i18n';

export type MessageChannel = 'EMAIL_CHANNEL' | 'PLAYER_PORTAL_CHANNEL' | 'PUSH_CHANNEL';

/** A message that the platform has sent to the player. */
export interface Notification {
  id: string | number;
  uuid?: string;
  date: number | null;
  channel: MessageChannel | '';
  subject: string;
  /** Markup, as it was sent. */
  body: string;
  read: boolean;
  parameters?: { read?: boolean };
}

/**
 * In characters: a text of 30 stays whole, one of 31 is cut to 30 and gets three dots.
 */
const PREVIEW = 30;
const LAYOUT = 'style width height border cellpadding cellspacing colspan rowspan valign align bgcolor'.split(' ');
const address = () => `${MobileConfig.serviceHostExact}/api/v2/players/self/notifications`;
const toPage = (markup: string) => new DOMParser().parseFromString(markup, 'text/html');

export class NotificationModel extends BaseModel<Notification> {
  override get urlRoot() {
    return address();
  }

  override defaults() {
    // The null date shows as an empty text in `displayDate` and counts as 0 in the collection's
    // order, which puts such a message last.
    return { body: '', channel: '' as const, date: null, read: false, subject: '' };
  }

  get displayDate(): string {
    const date = this.get('date');
    return date === null ? '' : formatDate(date, texts.dateFormats.notificationDateFormat);
  }

  get displayBody(): string {
    const text = this.content().body.textContent?.trim() ?? '';
    return text.length > PREVIEW ? `${text.slice(0, PREVIEW)}...` : text;
  }

  /** The body for our own page: a mail's looks and pictures stay behind. */
  getStrippedBody(): string {
    const { body } = this.content();
    // `content` parses afresh on each call, so taking attributes away here can't alter the stored
    // body or the preview.
    for (const element of body.querySelectorAll('*')) for (const name of LAYOUT) element.removeAttribute(name);
    return cleanHtml(body.innerHTML);
  }

  /** Some bodies come with their marks written out as "&lt;". */
  private content(): Document {
    const body = String(this.get('body') ?? '');
    // A body without a "<" is parsed twice: the first pass turns written-out marks into real ones,
    // the second builds elements from them. A body that has one is parsed once, so marks written
    // out in its text stay text.
    const page = toPage(body.includes('<') ? body : (toPage(body).body.textContent ?? ''));
    // The text inside a style element counts as `textContent`, so without this step style rules
    // could fill the preview.
    for (const element of page.querySelectorAll('style, title, meta, img')) element.remove();
    return page;
  }
}

/** Newest first. */
export class NotificationsCollection extends BaseCollection<NotificationModel> {
  /**
   * `declare` adds a type and no code, so constructing the collection doesn't reset the field;
   * `parse` fills it.
   */
  declare nextPageUrl?: string;

  override get model() {
    return NotificationModel;
  }

  override get comparator() {
    return (a: NotificationModel, b: NotificationModel) => (b.get('date') ?? 0) - (a.get('date') ?? 0);
  }

  override url() {
    return address();
  }

  override parse(reply: { notifications?: Notification[]; nextPageUrl?: string }) {
    // Set on every reply: one without an address clears that of the page before.
    this.nextPageUrl = reply.nextPageUrl;
    return reply.notifications ?? [];
  }
}
