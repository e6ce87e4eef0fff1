type Settings = Record<'APP_PLATFORM_HOST' | 'APP_REMOTE_GAMES_HOST' | 'APP_GAME_FOLDERS' | 'APP_PLATFORM', string>;

/**
 * Where a frame's scripts may come from, beside the app's own libraries. A game's script can reach the app and the
 * player's tokens, so its source is the only fence. A folder without a host lies on the app's own.
 */
export const gameFolders = (settings: Settings) => [
  `${settings.APP_PLATFORM_HOST}/content/dam/einstants/reveals/`,
  `${settings.APP_REMOTE_GAMES_HOST}/eInstant/`,
  // The phone's own server, for games that are downloaded on demand
  ...(settings.APP_PLATFORM === 'iOS' ? ['http://localhost:8080/'] : []),
  ...settings.APP_GAME_FOLDERS.split(' ').filter(Boolean),
];
