import type { Answer } from './answers';

/** A service of the phone that follows the position, fetches promotions and tells of those nearby. */
export interface PlayerLocationPlugins {
  playerLocation: {
    startService(options: PlmOptions, answer: Answer<unknown>, failure: PlmFailure): void;
    stopService(answer: Answer<unknown>, failure: PlmFailure): void;
    getStatus(answer: Answer<PlmStatus>, failure: PlmFailure): void;
  };
}

/** The plug-in defines the units. */
export interface PlmOptions {
  localMode: boolean;
  onLocalNotificationCallback: Answer<{ title?: string; body?: string }>;
  userRange: number;
  minDistanceBeforeLocationUpdate: number;
  minTimeBeforeLocationUpdate: number;
  promotionsListRefreshTime: number;
  hostUrl: string;
  siteId: string;
  clientId: string;
  pushId?: string;
  /** What the phone says for as long as the service runs. */
  servicePNTitle: string;
  servicePNText: string;
}

export interface PlmStatus {
  response: { isRunning: boolean; [field: string]: unknown };
}

/** `response` is a key of the texts under `plm`. */
export type PlmFailure = (failure?: { response?: string }) => void;
