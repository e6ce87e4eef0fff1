const listOf = (ids: string): readonly string[] => ids.trim().split(/\s+/);
const mapOf = (ids: readonly string[]): Readonly<Record<string, string>> =>
  Object.fromEntries(ids.map((id) => [id, id]));

const email = listOf(`
  PB_INFO MM_INFO P6_INFO P3_INFO P4_INFO CSH5_INFO BRISKTAB_INFO HANDFORT_INFO KENO_INFO BUBBLIX_INFO
  JACKPOT_PB_INFO JACKPOT_MM_INFO JACKPOT_P6_INFO JACKPOT_CSH5_INFO JACKPOT_ALERT_INFO PMK_INFO DRAW_GAMES_INFO
  INSTANT_GAME_INFO INSTANT_PRICE_1_INFO INSTANT_PRICE_2_INFO INSTANT_PRICE_3_INFO INSTANT_PRICE_5_INFO
  INSTANT_PRICE_10_INFO INSTANT_PRICE_20_INFO INSTANT_PRICE_25_INFO INSTANT_PRICE_30_INFO GAMES_INFO
  DailyWinningNumbers SecondChanceOptIn NewsEvent ParticipateOnlineSurveys ResearchContactedFocusGroup BRM_INFO
  NETTLECREST_INFO GLF_INFO OPTIN_INFO CLAIM_EMAIL`);

const push = listOf(`
  JackpotAlert JACKPOT_PB JACKPOT_MM JACKPOT_P6 JACKPOT_CSH5 RESULTS_P3 RESULTS_P4 RESULTS_P6 RESULTS_CSH5
  RESULTS_HANDFORT RESULTS_PB RESULTS_MM RESULTS_PMK PROMO_MESSAGE SecondChanceOptIn_PUSH NewsEvent_PUSH
  ParticipateOnlineSurveys_PUSH BRM_PUSH NETTLECREST_PUSH GLF_PUSH OPTIN_PUSH`);

const text = listOf(`
  JACKPOT_P6_TEXT JACKPOT_MM_TEXT JACKPOT_PB_TEXT JACKPOT_CSH5_TEXT JACKPOT_ALERT_TEXT SecondChanceOptIn_TEXT
  PROMO_MESSAGE_TEXT ParticipateOnlineSurveys_TEXT BRM_TEXT NETTLECREST_TEXT GLF_TEXT OPTIN_TEXT`);

const results = listOf(
  'RESULTS_P3 RESULTS_P4 RESULTS_CSH5 RESULTS_P6 RESULTS_PB RESULTS_MM RESULTS_PMK RESULTS_HANDFORT',
);

const maps = { push: mapOf(push), text: mapOf(text), results: mapOf(results) };

/** The events that a player can choose to hear of. Each is offered on one channel: by e-mail, by push or by text. */
export const CommNotifPreferencesUtils = {
  getGamesEvents: () => email,
  getPushEventsArray: () => push,
  getPushEventsObject: () => maps.push,
  getTextEventsArray: () => text,
  getTextEventsObject: () => maps.text,
  getPushDailyWinninNumbersEventsAsArray: () => results,
  getPushDailyWinninNumbersEventsAsObject: () => maps.results,
};
