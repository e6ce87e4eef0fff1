/*
 * Takes a game from the host's parameters to the point where it can begin: checks the parameters,
 * reads the key and settings files from the game's folder, creates the game's main object and
 * settles which server requests come first. checkParameters has to run before the file readers,
 * which join a file name straight onto the folder that it ended in a slash. readGameSettings has
 * to run before createGame, which finds the game by the namespace that those settings put into the
 * parameters.
 */
import { isRecord } from 'site/core/utils/http/expectations';
import { API_KEY_FILE, ERROR_CODES, GAME_CONF_FILE } from './constants';
import './namespaces';
import { type ControllerParameters, GAME_SETTINGS } from './parameters';
import type { ErrorRecord, Game } from './records';
import { AS_JSON, type RequestFailure, requestJson, TIMEOUT } from './request';
import { addFinalSlash, checkTable, getLogger, type Parameter, pick } from './utilities';

// The steps of a start that both controllers take. Each throws a `StartFailure`.

export class StartFailure extends Error {
  readonly record: ErrorRecord;

  constructor(errorCode: string, errorDescriptionSpecific?: unknown, error?: unknown) {
    super(errorCode);
    this.record = { errorCode, errorDescriptionSpecific, error };
  }
}

/** Also makes the two folders end in a slash. */
export function checkParameters(table: Parameter[], parameters: ControllerParameters) {
  const { INCORRECT_PARAMS, INCOMPLETE_PARAMS } = ERROR_CODES;
  const failed = checkTable(table, parameters)?.errorMessage;
  // A required value that is absent, null or empty gives the incomplete code; one of the wrong
  // type, or refused by its validator, gives the incorrect one.
  if (failed) throw new StartFailure(failed.present ? INCORRECT_PARAMS : INCOMPLETE_PARAMS, failed);
  if (!parameters.demoSupported && parameters.wagerType === 'TRY') {
    throw new StartFailure(INCORRECT_PARAMS, 'Demo mode not supported but the wager type is TRY');
  }
  if (parameters.gameType === 'ticketReady' && !parameters.gameTypeInfo?.ticketId) {
    throw new StartFailure(INCORRECT_PARAMS, 'Game type is "ticket Ready" but there is no ticket id available');
  }
  parameters.urlGameFolder = addFinalSlash(parameters.urlGameFolder);
  parameters.urlHarnwickFolder = addFinalSlash(parameters.urlHarnwickFolder);
}

interface StartFile {
  url: string;
  /** In milliseconds. */
  timeout: number;
  code: string;
  /** How the descriptions of a time-out and of any other failure begin. */
  timedOut: string;
  notFound?: string;
}

export async function obtainJsonData({ url, timeout, code, timedOut, notFound = '' }: StartFile) {
  getLogger().log(`requesting ${url}`);
  try {
    const content = await requestJson(url, { headers: AS_JSON }, timeout);
    // Valid JSON that isn't a record becomes an empty one, so that the callers' own checks report
    // what is missing.
    return isRecord(content) ? content : {};
  } catch (error) {
    const { status, text } = error as RequestFailure;
    // A time-out has the same code whichever file was asked for; any other failure takes the
    // caller's code.
    throw status === TIMEOUT
      ? new StartFailure(ERROR_CODES.TIMEOUT_REQUESTING_ASSETS, `${timedOut}${status} : `)
      : new StartFailure(code, `${notFound}${status} : ${text}`);
  }
}

export async function readKeyFile({ urlGameFolder }: ControllerParameters, timeout: number) {
  const file = await obtainJsonData({
    url: urlGameFolder + API_KEY_FILE,
    timeout,
    code: ERROR_CODES.API_KEY_NOT_FOUND,
    timedOut: 'Time out requesting api key file: ',
  });
  if (!file.apikey) throw new StartFailure(ERROR_CODES.API_KEY_ERROR, 'apikey not found');
  return file as { apikey: string };
}

/** Adds the game's settings to the parameters. */
export async function readGameSettings(parameters: ControllerParameters, timeout: number, codeIfMissing: string) {
  const settings = await obtainJsonData({
    url: parameters.urlGameFolder + GAME_CONF_FILE,
    timeout,
    code: codeIfMissing,
    timedOut: 'Timeout requesting game settings file:',
  });
  const failed = checkTable(GAME_SETTINGS, settings);
  if (failed) throw new StartFailure(ERROR_CODES.GAME_CONF_ERROR, failed);
  // Just these names are copied, so that the file can't replace other parameters such as the
  // folders. A name that the file lacks is still set, to undefined.
  const taken = ['gameNamespace', 'harnwickUISkinImplementer', 'harnwickUISkinId', 'orientationSupported'];
  Object.assign(parameters, pick(settings, ...taken));
}

export function createGame({ gameNamespace = '' }: ControllerParameters): Game {
  const entry = window.game?.[gameNamespace];
  if (!entry?.lib?.Main) {
    throw new StartFailure(ERROR_CODES.GAME_NOT_FOUND, 'Game Main class (entry point) not present');
  }
  try {
    entry.main = new entry.lib.Main();
    return entry.main;
  } catch (error) {
    throw new StartFailure(ERROR_CODES.GAME_MAIN_ERROR, error, error);
  }
}

/** What has to be read before the game can begin: a ticket, the game's details, or both. */
export function firstRequests(flow: number, parameters: ControllerParameters) {
  const { gameType, gameTypeInfo, fixedConfigurationSpotPrice: isFixed } = parameters;
  // Flow 1 reads the ticket alone. In flow 2 a ready ticket is read alone if the price is fixed
  // and together with the details if it isn't, while a normal game reads the details alone.
  const ticketTellsAll = flow === 1 || (gameType === 'ticketReady' && isFixed);
  const needsTicket = ticketTellsAll || (gameType !== 'normal' && !isFixed);
  // checkParameters has already refused a ready ticket without an id; this catches the other
  // cases, such as flow 1 with a normal game.
  if (needsTicket && !gameTypeInfo?.ticketId) {
    throw new StartFailure(ERROR_CODES.INCORRECT_PARAMS, 'A wager is needed but there is no ticket id available');
  }
  return { ticketId: needsTicket ? gameTypeInfo?.ticketId : undefined, needsDetails: !ticketTellsAll };
}
