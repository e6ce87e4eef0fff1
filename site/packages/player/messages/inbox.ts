/*
 * Builds the inbox's routes and formats message times for display.
 */
import { formatDate } from 'site/core/utils/common/dates';
import type { NotificationModel } from 'site/externalServices/qz/models/NotificationsCollection';

/**
 * Each step is encoded, so a slash within one can't split the route: `inboxRoute('a/b', 3)` gives
 * "#player/messages/a%2Fb/3".
 */
export const inboxRoute = (...steps: (string | number)[]) =>
  ['#player/messages', ...steps.map(encodeURIComponent)].join('/');

export const messageTime = (message: NotificationModel) =>
  formatDate(message.get('date') ?? Number.NaN, 'DD/MM/YYYY [at] HH:mm');
