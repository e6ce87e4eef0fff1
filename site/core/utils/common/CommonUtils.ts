import { formatMessage } from 'site/nls/format';
import * as addresses from './addresses';
import * as analyticsNames from './analyticsNames';
import * as dates from './dates';
import * as gamePages from './gamePages';
import * as guards from './guards';
import * as identifiers from './identifiers';
import * as masks from './masks';
import * as money from './money';
import * as numbers from './numbers';
import { pageShake } from './pageShake';
import * as platform from './platform';

/** The small operations that nearly every module uses; code that needs one of them can import it from its theme. */
export const CommonUtils = {
  ...platform,
  ...money,
  ...dates,
  ...masks,
  ...identifiers,
  ...numbers,
  ...gamePages,
  ...analyticsNames,
  ...addresses,
  ...guards,
  pageShake,
  formatMessage: (text: string, values: unknown[]) => formatMessage(text, ...values),
};
