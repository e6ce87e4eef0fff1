/**
 * Builds a player's notification settings and general communication settings as plain data. The
 * event ids, split from one block of text, are joined with the account notices, and each id is
 * crossed with the channels listed here. A table of choices then switches on at most one channel
 * for an id. Both functions make new objects at each call, so changing one result leaves the
 * others alone.
 */
const CHANNELS = ['PLAYER_PORTAL', 'PUSH_CLIENT', 'SMS', 'EMAIL'];

/** What the platform can tell a player about. */
const EVENTS = `
  JACKPOT_CSH5_TEXT JACKPOT_CSH5_INFO SecondChanceOptIn_PUSH INSTANT_PRICE_3_INFO JACKPOT_P6 CSH5_INFO PMK_INFO
  KENO_INFO PROMO_MESSAGE_TEXT PB_INFO JACKPOT_PB SecondChanceOptIn_TEXT INSTANT_GAME_INFO P6_INFO NewsEvent
  DRAW_GAMES_INFO ParticipateOnlineSurveys CLAIM_EMAIL RESULTS_P3 MM_INFO RESULTS_P4 RESULTS_P6 NewsEvent_PUSH
  DailyWinningNumbers INSTANT_PRICE_20_INFO RESULTS_PB BRISKTAB_INFO JACKPOT_CSH5 JackpotAlert JACKPOT_MM P3_INFO
  INSTANT_PRICE_5_INFO GAMES_INFO INSTANT_PRICE_1_INFO ParticipateOnlineSurveys_PUSH JACKPOT_PB_TEXT JACKPOT_PB_INFO
  PROMO_MESSAGE JACKPOT_P6_TEXT JACKPOT_P6_INFO JACKPOT_MM_TEXT ParticipateOnlineSurveys_TEXT JACKPOT_MM_INFO
  RESULTS_CSH5 P4_INFO RESULTS_MM INSTANT_PRICE_2_INFO SecondChanceOptIn RESULTS_PMK HANDFORT_INFO JACKPOT_ALERT_TEXT
  INSTANT_PRICE_10_INFO JACKPOT_ALERT_INFO INSTANT_PRICE_30_INFO RESULTS_HANDFORT ResearchContactedFocusGroup
  BUBBLIX_INFO INSTANT_PRICE_25_INFO BRM_INFO NETTLECREST_INFO GLF_INFO OPTIN_INFO BRM_PUSH NETTLECREST_PUSH GLF_PUSH
  OPTIN_PUSH BRM_TEXT NETTLECREST_TEXT GLF_TEXT OPTIN_TEXT
  SCANSTORE_LOW_TIER_WIN SCANSTORE_HIGH_TIER_WIN SCANSTORE_NON_WIN`
  .trim()
  .split(/\s+/);

/** Notices about the account itself. */
const REQUIRED = ['PasswordForgotten', 'PersonalInfo', 'PersonalInfoEmailChangeOldEmail', 'AdminNotification'];

/** Wanted by the players of the stand-in. */
const CHOSEN: Record<string, string> = {
  JACKPOT_PB_INFO: 'EMAIL',
  DailyWinningNumbers: 'EMAIL',
  JACKPOT_MM: 'PUSH_CLIENT',
  RESULTS_PB: 'PUSH_CLIENT',
};

/**
 * An id missing from CHOSEN yields undefined there, which matches no channel, so its four channels
 * are present but disabled. JACKPOT_MM, for example, has PUSH_CLIENT enabled and the other three
 * off, and PersonalInfo has none on. An id put in both lists would come out twice.
 */
export const createNotificationPreferences = () =>
  [...EVENTS, ...REQUIRED].map((id) => ({
    id,
    eventType: id,
    channels: Object.fromEntries(
      CHANNELS.map((type) => [type, { type, contactIDs: [], enabled: CHOSEN[id] === type, preferred: false }]),
    ),
    eventPreferences: {},
    notificationType: REQUIRED.includes(id) ? 'Maintenance' : 'Alert',
    required: REQUIRED.includes(id),
  }));

/**
 * The blackout times are clock times without a zone, and each span crosses midnight: 22:00 to
 * 07:00 is nine hours. Code that reads them can't expect the start to be less than the end.
 */
export const createCommunicationPreferences = () => ({
  preferredChannel: 'EMAIL',
  emailFormat: 'HTML',
  email: { ALERT: true, PROMOTION: false, ALARM: true, MAINTENANCE: true },
  sms: { ALERT: false, PROMOTION: false, ALARM: true, MAINTENANCE: true },
  pushClients: { ALERT: true, PROMOTION: false, ALARM: true, MAINTENANCE: true },
  smsPersonalBlackoutTime: { startTime: '22:00', endTime: '07:00', enabled: true },
  pushClientPersonalBlackoutTime: { startTime: '22:00', endTime: '07:00', enabled: false },
  smsGlobalBlackoutTime: { startTime: '23:00', endTime: '06:00', enabled: true },
  pushClientGlobalBlackoutTime: { startTime: '23:00', endTime: '06:00', enabled: true },
});
