import type { Answer, Failure } from './answers';

/** The camera, and the kit that reads barcodes with it. */
export interface CameraPlugins {
  /** Only iOS tells; Android is asked for its permission. */
  cameraAccess: { getStatus(answer: Answer<'granted' | 'denied' | 'restricted'>, failure: Failure): void };
  scannerKit: {
    start(started: Answer, failure: Failure): void;
    /** Fails only where the kit can't open its scanner, with its own words for that if it has any. */
    scan(settings: KitSettings, answer: Answer<KitResult>, failure: Answer<{ message?: string } | undefined>): void;
  };
}

/** Beside these the kit is given its colours and switches, as the lottery's content names them. */
export interface KitSettings {
  formats: string[];
  orientation: 'PORTRAIT';
  overlayText?: string;
  cancelButtonTitle?: string;
  initialScanTimeout: number;
  delayAfterScan: number;
  finderAspectRatio: { width: number; height: number };
}

export type KitResult = { status: 'OK'; text: string; format: string } | { status: 'CANCELLED' | 'TIMED_OUT' };
