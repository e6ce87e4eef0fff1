// What the app and the page in a game's frame say to each other.

export type Parameters = Record<string, unknown>;

/** Plain data only: it is posted to the frame, or handed to another activity as JSON. */
export interface LaunchConfiguration {
  /** Scripts and style sheets; the game starts when all have loaded. */
  assetsToEmbed: string[];
  /** For the controller. */
  configObject: Parameters;
  /** For the backend library; without it the controller is one of version 1. */
  configJBC?: Parameters;
  confirmationPopup?: { content: string };
  sessionWarningPopup?: { content: string };
}

export interface FrameMessage {
  /** The page asks for its launch configuration. */
  harnwick2Init?: boolean;
  /** The game can be seen, and with it its own way out. */
  hasDrawn?: boolean;
  message?: string;
  errorCode?: string;
  wager?: { wagerType?: string };
  data?: FrameFailure & LocationRequest & TrackedEvent;
}

/** In a venue: the app's question before it empties the cart, and its answer to "placeWager". */
export type AppMessage = { message: 'confirmCartPurge' } | { message: 'placeWagerResponse'; wager: object };

export interface FrameFailure {
  code?: string;
  errorCode?: string;
  textMsg?: unknown;
  /** The body of the refusal. */
  xhr?: string;
  errorData?: string;
  /** The player has read of it on the game's own error screen. */
  shownByGame?: boolean;
}

export interface LocationRequest {
  forceRefresh?: boolean;
  callbackFn?: string;
}

export interface TrackedEvent {
  eventName?: string;
  eventDetails?: { gameName?: string; action?: string; pricePoint?: number };
}

/** `code` is the proof of the player's location, or says why there is none. */
export interface LocationAnswer {
  proceedWager: boolean;
  code: string;
}

/** The functions of the frame's window by which the app answers. */
export interface FrameCallbacks {
  purchaseConfirmCallbackHandler(answer: LocationAnswer): void;
  getGeoTokenCallbackHandler(answer: LocationAnswer): void;
  sessionWarningCallbackHandler(answer: true): void;
}

/** Whether a message comes from the app's own place. Where a web view opened the pages as plain files, that has no name. */
export const isOwnOrigin = (origin: string) =>
  origin === window.origin || (origin === 'null' && location.protocol === 'file:');

/** A message may be its name alone. */
export const readMessage = (data: unknown): FrameMessage =>
  typeof data === 'string' ? { message: data } : ((data ?? {}) as FrameMessage);
