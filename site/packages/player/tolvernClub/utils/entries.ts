import { formatDate } from 'site/core/utils/common/dates';
import { dayjs } from 'site/core/utils/common/dayjs';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import type { SecondChanceSubmissionModel } from 'site/externalServices/qz/models/SecondChanceModels';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import type { Group } from '../config';

export const LAST_MONTH = '__LAST_MONTH__';
export const LAST_YEAR = '__LAST_YEAR__';

/** The entry that the player has tapped in a promotion's list: the platform can't be asked for one alone. */
export const chosenEntry = ofPlayer((): Partial<Record<Group, SecondChanceSubmissionModel>> => ({}));

/** `search` is a period or the number of a drawing; without one, the last month of the newest drawing. */
export function readEntries(group: Group, search?: string) {
  const ofGroup = { 'group-name': group };
  const query = { ...ofGroup, 'sort-columns': 'dateSubmitted', 'sort-orders': 'desc', ...narrowedBy(search) };
  return services.getAllPersonalDrawsAndSubmissions({ query: ofGroup }, { query });
}

function narrowedBy(search?: string) {
  const last = (unit: 'month' | 'year') => ({
    'date-from': dayjs().subtract(1, unit).valueOf(),
    'date-to': Date.now(),
  });
  if (!search) return { ...last('month'), onlyRecentDraw: true };
  if (search === LAST_MONTH) return last('month');
  return search === LAST_YEAR ? last('year') : { 'draw-ids': search };
}

export function entryDate(record: SecondChanceSubmissionModel) {
  const date = record.get('submissions')?.[0]?.dateSubmitted;
  return date ? formatDate(date, 'M/D/YYYY hh:mm a') : texts.tolvernClubSection.unknown;
}
