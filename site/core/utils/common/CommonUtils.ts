import * as dates from './dates';
import * as guards from './guards';
import * as money from './money';

/** The small operations that nearly every module uses; code that needs one of them can import it from its theme. */
export const CommonUtils = { ...money, ...dates, ...guards };
