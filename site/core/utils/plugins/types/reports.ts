/*
 * Types the plug-ins that take the app's reports: two for usage figures and one for log lines.
 * Their methods return nothing, so a caller learns the outcome only from the two callbacks,
 * success always before failure.
 */
import type { Answer, Failure } from './answers';

/** Where the app reports to. */
export interface ReportPlugins {
  analytics: {
    setTrackingId(account: string, done: Answer<unknown>, failure: Failure): void;
    set(field: string, value: string, done: Answer<unknown>, failure: Failure): void;
    /**
     * Dimensions and metrics are addressed by number, not by name; a dimension takes text, a
     * metric a number.
     */
    setDimension(index: number, value: string, done: Answer<unknown>, failure: Failure): void;
    setMetric(index: number, value: number, done: Answer<unknown>, failure: Failure): void;
    sendAppView(name: string, done: Answer<unknown>, failure: Failure): void;
    sendEvent(event: object, done: Answer<unknown>, failure: Failure): void;
    sendTransaction(transaction: object, done: Answer<unknown>, failure: Failure): void;
    sendItem(item: object, done: Answer<unknown>, failure: Failure): void;
  };
  firebase: {
    setScreenName(name: string, done: Answer, failure: Failure): void;
    logEvent(name: string, parameters: object, done: Answer, failure: Failure): void;
  };
  logGrabber: { store(level: string, success: Answer, failure: Failure): void };
}
