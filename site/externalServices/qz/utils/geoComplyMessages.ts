/*
 * Turns the code of an unconfirmed location check into the text that the player reads. The code
 * lists are inverted once, at load, into a lookup from code to text name, which both exported
 * functions use. For a message, a field error of the reply may name a finer reason, and that goes
 * before the code's own text. A code that neither table knows ends as the technical error.
 */
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';

type TextName = keyof typeof texts.geocomply;

/** Why no location could be confirmed: codes of the kit and of the platform, by the text that explains them. */
const CODES = {
  accuracyError: 'gps_acc gsm_acc wifi_acc ip_acc',
  gpsTurnedOff: '202 GEO_COMPLIANCE_REQUIRES_DEVICE_AUTH GEO_COMPLIANCE_OPT_IN_REQUIRED',
  phoneNotReturningData: '203',
  gpsServiceDisabled: '204',
  insufficientData: '206 207',
  noNetwork: '602',
  poorConnection: 'min_loc_number GEO_COMPLIANCE_UNCONFIRMED_BOUNDARY',
  ipfilter: 'ip_filter',
  blacklisted: 'device',
  versionThreshold: 'version_threshold',
  rootedPhone: 'root',
  blockedSoftware: 'blocked_software vpn_detection GEO_COMPLIANCE_BLOCKED_SOFTWARE',
  inconsistentData: 'inconsistent_data',
  mockedLocation: 'mocked_location',
  proxy: 'device_proxy proxy',
  simulatedLocation: 'simulated_location',
  outOfBoundary: 'boundary GEO_COMPLIANCE_OUT_OF_BOUNDARY',
  noPlugin: 'no_plugin',
  gpsPermissionDenied: 'no_permission 615 PERMISSION_DENIED',
  invalidUserInput: '635',
  unknownCase: '201',
} satisfies Partial<Record<TextName, string>>;

/**
 * Each list is split at its spaces, so '206 207' yields two entries that both lead to
 * insufficientData. A code listed under two names would keep the later one.
 */
const TEXT_OF = new Map(
  Object.entries(CODES).flatMap(([name, codes]) => codes.split(' ').map((code) => [code, name as TextName])),
);

/** The platform's finer reasons, by the field that it names; each holds for some codes only. */
const BOUNDARY_FIELDS: Record<string, TextName> = { LOCATION_DATA_MISSING: 'geoComplyBoundaryTypeNoData' };
/**
 * The outer key is the reply's code, the inner one its field. GEO_COMPLIANCE_DENIED has no text in
 * CODES, so without a known field it gets the technical error.
 */
const FIELDS: Record<string, Record<string, TextName>> = {
  min_loc_number: BOUNDARY_FIELDS,
  GEO_COMPLIANCE_UNCONFIRMED_BOUNDARY: BOUNDARY_FIELDS,
  boundary: BOUNDARY_FIELDS,
  GEO_COMPLIANCE_OUT_OF_BOUNDARY: BOUNDARY_FIELDS,
  blocked_software: { PROXY_SERVER: 'proxy' },
  vpn_detection: { PROXY_SERVER: 'proxy' },
  GEO_COMPLIANCE_BLOCKED_SOFTWARE: { PROXY_SERVER: 'proxy' },
  GEO_COMPLIANCE_DENIED: {
    DEVICE_BLACKLISTED: 'blacklisted',
    CHECK_FAILED: 'poorConnection',
    GPS_ACCURACY: 'poorConnection',
    GSM_ACCURACY: 'poorConnection',
    IP_ACCURACY: 'poorConnection',
    WIFI_ACCURACY: 'poorConnection',
    DEVICE_PROXY: 'proxy',
    PROXY_SERVER: 'proxy',
    MOCKED_LOCATION: 'mockedLocation',
    OUTSIDE_ZONE: 'ipfilter',
    INCONSISTENT_DATA: 'inconsistentData',
    SIMULATED_LOCATION: 'simulatedLocation',
    DEVICE_ROOTED: 'rootedPhone',
    VERSION_THRESHOLD: 'versionThreshold',
    WRONG_IP_DETECTED: 'technicalError',
  },
};

interface Reply {
  fieldErrors?: { code: string | number; field?: string }[];
}

/**
 * Goes by the code alone: 'boundary' counts even where the field LOCATION_DATA_MISSING gives the
 * message another text.
 */
export const isOutOfBoundary = (code: string | number) => TEXT_OF.get(String(code)) === 'outOfBoundary';

/** The player's text for a location that wasn't confirmed; the last field that has a text of its own decides. */
export function geoComplyMessage(code: string | number, reply?: Reply): string {
  // Codes come as numbers or strings, while the keys of both tables are strings.
  const reason = String(code);
  const fields = (reply?.fieldErrors ?? [])
    .filter((error) => error.code === 'COMPLIANCE_ERROR_CODE')
    .map(({ field = '' }) => field)
    .filter((field) => FIELDS[reason]?.[field]);
  // Undefined when no field error fits, and then the code's own text is used.
  const field = fields.at(-1);
  const name = (field && FIELDS[reason]?.[field]) || (TEXT_OF.get(reason) ?? 'technicalError');
  // A wrong IP is shown by its field name instead of the general code; a code of 0 is shown as
  // Unknown.
  const shown = field === 'WRONG_IP_DETECTED' ? field : reason;
  return format(texts.geocomply[name], shown === '0' ? 'Unknown' : shown);
}
