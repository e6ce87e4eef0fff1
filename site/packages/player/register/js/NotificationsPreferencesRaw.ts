import type {
  ChannelKey,
  NotificationPreference,
} from 'site/externalServices/qz/models/NotificationPreferencesCollection';

const CHANNELS: ChannelKey[] = ['PLAYER_PORTAL', 'PUSH_CLIENT', 'SMS', 'EMAIL'];

/** Notices about the account itself, which nobody can switch off. */
const REQUIRED = ['PasswordForgotten', 'PersonalInfo', 'PersonalInfoEmailChangeOldEmail', 'AdminNotification'];

const EVENTS = `
  JACKPOT_CSH5_TEXT JACKPOT_CSH5_INFO SecondChanceOptIn_PUSH INSTANT_PRICE_3_INFO JACKPOT_P6 CSH5_INFO PMK_INFO
  KENO_INFO PROMO_MESSAGE_TEXT PB_INFO JACKPOT_PB SecondChanceOptIn_TEXT INSTANT_GAME_INFO P6_INFO NewsEvent
  DRAW_GAMES_INFO ParticipateOnlineSurveys CLAIM_EMAIL ResearchContactedFocusGroup RESULTS_P3 MM_INFO RESULTS_P4
  RESULTS_P6 NewsEvent_PUSH DailyWinningNumbers INSTANT_PRICE_20_INFO RESULTS_PB BRISKTAB_INFO JACKPOT_CSH5
  JackpotAlert JACKPOT_MM P3_INFO INSTANT_PRICE_5_INFO GAMES_INFO INSTANT_PRICE_1_INFO ParticipateOnlineSurveys_PUSH
  BRM_PUSH NETTLECREST_PUSH GLF_PUSH OPTIN_PUSH JACKPOT_PB_TEXT JACKPOT_PB_INFO PROMO_MESSAGE JACKPOT_P6_TEXT
  JACKPOT_P6_INFO PasswordForgotten JACKPOT_MM_TEXT ParticipateOnlineSurveys_TEXT BRM_TEXT NETTLECREST_TEXT GLF_TEXT
  OPTIN_TEXT JACKPOT_MM_INFO RESULTS_CSH5 P4_INFO RESULTS_MM PersonalInfo INSTANT_PRICE_2_INFO SecondChanceOptIn
  BRM_INFO NETTLECREST_INFO GLF_INFO OPTIN_INFO RESULTS_PMK PersonalInfoEmailChangeOldEmail HANDFORT_INFO
  JACKPOT_ALERT_TEXT AdminNotification INSTANT_PRICE_10_INFO JACKPOT_ALERT_INFO INSTANT_PRICE_30_INFO
  RESULTS_HANDFORT`
  .trim()
  .split(/\s+/);

/** A new player's first records, with every channel off. Only copies of it are changed. */
export const NotificationsPreferencesRaw: readonly NotificationPreference[] = EVENTS.map((id) => ({
  id,
  eventType: id,
  channels: Object.fromEntries(
    CHANNELS.map((type) => [type, { type, contactIDs: [], enabled: false, preferred: false }]),
  ),
  eventPreferences: {},
  notificationType: REQUIRED.includes(id) ? 'Maintenance' : 'Alert',
  required: REQUIRED.includes(id),
}));
