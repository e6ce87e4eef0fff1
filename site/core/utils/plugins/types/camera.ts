import type { Answer, Failure } from './answers';

/** The camera, and the kit that reads barcodes with it. */
export interface CameraPlugins {
  /** Asks for its permission itself, and answers with a JPEG as base64 text. A player who gives up is a failure, too. */
  camera: { getPicture(settings: PhotoSettings, answer: Answer<string>, failure: Failure): void };
  /** Only iOS tells; Android is asked for its permission. */
  cameraAccess: { getStatus(answer: Answer<'granted' | 'denied' | 'restricted'>, failure: Failure): void };
  scannerKit: {
    start(started: Answer, failure: Failure): void;
    /** Fails only where the kit can't open its scanner, with its own words for that if it has any. */
    scan(settings: KitSettings, answer: Answer<KitResult>, failure: Answer<{ message?: string } | undefined>): void;
  };
}

export interface PhotoSettings {
  /** 0 the photo library, 1 the camera, 2 the album of saved photos. */
  sourceType: number;
  /** The photo is fitted into this size. */
  targetWidth: number;
  targetHeight: number;
  /** From 1 to 100. */
  quality: number;
  correctOrientation: boolean;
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
