/*
 * Gathers the values that the rest of the game code compares against or reports: states, sets of
 * allowed settings, file names and error codes. The sets wrapped in `StateObject` are handed to
 * the rules in parameters.ts as validators, while the states of game and wager are plain objects.
 */
import { StateObject } from './utilities';

/**
 * The numbers from 0 to 40 are also the keys of `CHANGE_STATUS_CODES`, so both must change
 * together. The help, orientation and error states have no entry there, and a lookup with 100, 110
 * or -1 gives undefined.
 */
export const GameStates = {
  NEW_WEB_VIEW_SCREEN: 0,
  LOADING_SCREEN: 10,
  LOADED_SCREEN: 20,
  PLAYING_SCREEN: 30,
  RESULT_SCREEN: 40,
  HELP_SCREEN: 100,
  ORIENTATION_SCREEN: 110,
  ERROR: -1,
};

export const WagerStates = { SUCCESSFULLY_PLAYED: 0 };

export const GameTypes = new StateObject({
  MINIGAME: 'miniGame',
  NORMAL: 'normal',
  READY: 'ticketReady',
  REPLAY: 'ticketReplay',
});
export const DeviceOrientation = new StateObject({
  PORTRAIT: 'ORIENTATION_PORTRAIT_ONLY',
  LANDSCAPE: 'ORIENTATION_LANDSCAPE_ONLY',
  ANY: 'ORIENTATION_ANY',
});
/**
 * The key DEMO stands for the value 'TRY', the text that `WagerClient` compares with to choose the
 * address for trying over the one for buying.
 */
export const WagerTypes = new StateObject({ BUY: 'BUY', DEMO: 'TRY' });
/** 1: the game plays a ticket that was bought before it. 2: it buys its tickets itself. */
export const HarnwickFlows = new StateObject({ FLOW_1: 1, FLOW_2: 2 });
export const ScreenEnv = new StateObject({ DESKTOP: 'desktop', DEVICE: 'device' });
export const Channels = new StateObject({ INTERNET: 'Internet', MOBILE: 'Mobile' });

export const API_KEY_FILE = 'apikey.json';
export const GAME_CONF_FILE = 'game_settings.json';

/** What both versions report themselves. */
export const ERROR_CODES = {
  TIMEOUT_REQUESTING_ASSETS: '20710',
  GAME_CONF_NOT_FOUND: '20734',
  GAME_CONF_ERROR: '20738',
  API_KEY_NOT_FOUND: '20746',
  API_KEY_ERROR: '20750',
  INCOMPLETE_PARAMS: '20782',
  INCORRECT_PARAMS: '20786',
  GAME_NOT_FOUND: '20822',
  GAME_MAIN_ERROR: '20826',
  GAME_REINITIALIZE_ERROR: '20854',
  MOVE_TO_MONEY_GAME_ERROR: '20855',
  GAME_INIT_ERROR: '21010',
  START_ASSET_LOADING_ERROR: '21180',
  GAME_INITIALIZE_ERROR: '23060',
  RESULT_SCREEN_ERROR: '27010',
  UPDATE_BALANCE_METHOD: '29001',
  START_USER_INT_ERROR: '04020',
  RESTART_USER_INT_ERROR: '04090',
};

/** The code of a call that isn't allowed, by the state in which it came. */
export const CHANGE_STATUS_CODES: Record<number, string | undefined> = {
  0: '21210',
  10: '22470',
  20: '23780',
  30: '24830',
  40: '27750',
};
