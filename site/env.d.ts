/// <reference types="vite/client" />

interface ViteTypeOptions {
  /**
   * Vite looks only for the presence of this key, not its type: with it, reading a name that
   * `ImportMetaEnv` doesn't declare is a type error instead of `any`.
   */
  strictImportMetaEnv: unknown;
}

/**
 * Merges with Vite's own interface of this name, which works only while the file has no top-level
 * import or export. These are promises to the compiler: a variable that is not set at build time
 * is still typed as a string. Vite exposes the prefix `VITE_` by default, so `APP_` has to be
 * configured.
 */
interface ImportMetaEnv {
  readonly APP_PLATFORM_HOST: string;
  readonly APP_WEB_SITE_HOST: string;
  readonly APP_EINSTANT_HOST: string;
  readonly APP_REMOTE_GAMES_HOST: string;
  readonly APP_EINSTANT_CONTENT_HOST: string;
  readonly APP_VENUE_HOST: string;
  readonly APP_GAME_FOLDERS: string;
  readonly APP_PROMOTIONS_HOST: string;
  readonly APP_CLAIMS_HOST: string;
  readonly APP_CONTENT_DELIVERY_HOST: string;
  readonly APP_SECOND_CHANCE_INFO_HOST: string;
  readonly APP_DOCUMENT_VIEWER_HOST: string;
  readonly APP_CASHIER_URL: string;
  readonly APP_CASHIER_REDIRECTOR_BASE: string;
  readonly APP_MAP_HOST: string;
  readonly APP_DIRECTIONS_HOST: string;
  readonly APP_VIDEO_HOST: string;

  /**
   * Values arrive as text, identifiers too: one that looks like a number must be converted before
   * it is compared with a number by `===`.
   */
  readonly APP_PLATFORM: string;
  readonly APP_SITE_ID: string;
  readonly APP_EINSTANT_SITE_ID: string;
  readonly APP_CLAIMS_SITE_ID: string;
  readonly APP_CLAIMS_ENVIRONMENT: string;
  readonly APP_VALIDATIONS_EMAIL: string;
  readonly APP_CUSTOMER_SERVICE_EMAIL: string;
  readonly APP_DEBUG_EMAIL: string;
  readonly APP_SECOND_DEBUG_EMAIL: string;

  readonly APP_MERCHANT_ID: string;
  readonly APP_PUSH_SENDER_ID: string;
  readonly APP_ANALYTICS_WEB_ACCOUNT: string;
  readonly APP_ANALYTICS_PHONE_ACCOUNT: string;
  readonly APP_TAG_MANAGER_SCRIPT: string;
  readonly APP_VIDEO_PAGE: string;
  readonly APP_STREAM_SITE: string;
  readonly APP_DAILY_STREAM: string;
  readonly APP_PELLMARK_STREAM: string;
  readonly APP_MAP_KEY: string;
  readonly APP_MAP_CENTRE: string;

  readonly APP_CLAIMS_API_KEY: string;
  readonly APP_TICKET_INQUIRY_API_KEY: string;
  readonly APP_SCRATCH_INQUIRY_API_KEY: string;
  readonly APP_GATEWAY_SIGNING_KEY: string;
  readonly APP_DIRECT_SIGNING_KEY: string;
  readonly APP_VOUCHER_LOGIN_PASSWORD: string;
}
