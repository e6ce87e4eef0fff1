/*
 * Builds the launch configuration for trying out an instant game. A developer's parameters are
 * read from text where possible and laid over the usual ones, group by group. The two folders are
 * put in order first, since both the scripts to load and the configuration are built from them.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { isRecord } from 'site/core/utils/http/expectations';
import type { LaunchConfiguration, Parameters } from '../../frame/protocol';
import { controllerParameters, ON_A_PHONE } from '../../launch/EinstantConfigProviderUtils';

/** The controllers take these only as texts, however much they look like numbers. */
export const ALWAYS_TEXT = ['siteId', 'ticketId'];

/** A free try under the controller of version 1, with a developer's parameters over the usual ones. */
export function EinstantTestConfigProvider(custom: Parameters): LaunchConfiguration {
  // Exactly one slash ends each folder: `/crossword` and `/crossword//` both become `/crossword/`.
  const [urlGameFolder, urlHarnwickFolder] = [custom.urlGameFolder, custom.urlHarnwickFolder].map((folder) =>
    String(folder).replace(/\/*$/, '/'),
  );
  const usual = {
    ...controllerParameters(MobileConfig.einstanceHostExact),
    ...ON_A_PHONE,
    clientId: 'Einstants',
    balanceDisplayInGame: false,
    sessionTimeOutInMinutes: 60,
    wagerType: 'TRY',
    gameType: 'normal',
    ovkRequestHeaders: { 'x-site-id': MobileConfig['x-site-id'], 'X-DISPLAY-TYPE': 'Mobile', 'x-game-system': 'gis' },
  };
  // `5` and `true` typed as text become a number and a boolean, while the names in `ALWAYS_TEXT`
  // stay text.
  const given = Object.entries(custom).map(([name, value]) => [
    name,
    ALWAYS_TEXT.includes(name) ? String(value) : fromJson(value),
  ]);
  // The folders and `gameTypeInfo` come after the merged parameters, so these forms win over
  // whatever was given under the same names.
  return {
    assetsToEmbed: [`${urlHarnwickFolder}Harnwick.js`, `${urlGameFolder}game.js`],
    configObject: {
      ...mergeDeeply(usual, Object.fromEntries(given)),
      urlGameFolder,
      urlHarnwickFolder,
      gameTypeInfo: { ticketId: String(custom.ticketId ?? '') },
    },
  };
}

/**
 * Goes deeper only where both sides hold a record: a single header given in `ovkRequestHeaders`
 * leaves the other headers standing. Otherwise the value from `over` wins, even if it is null.
 */
export function mergeDeeply(base: Parameters, over: Parameters): Parameters {
  const merged = Object.entries(over).map(([name, value]) => {
    const below = base[name];
    return [name, isRecord(value) && isRecord(below) ? mergeDeeply(below, value) : value];
  });
  // A new object, so `base` stays as it was.
  return { ...base, ...Object.fromEntries(merged) };
}

function fromJson(value: unknown) {
  try {
    return typeof value === 'string' ? JSON.parse(value) : value;
  } catch {
    // Text that isn't JSON, such as `normal`, is meant as it stands.
    return value;
  }
}
