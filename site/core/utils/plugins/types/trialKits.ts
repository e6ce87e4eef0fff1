import type { Answer, Failure } from './answers';

/** The scanner kits on trial. Only a shell for the scanner test application carries them. */
export interface TrialKitPlugins {
  stripewiseKit: {
    activate(activated: Answer, failure: Failure): void;
    /** Answers null when the tester closes the scanner. */
    open(answer: Answer<{ symbology: string; data: string } | null>, failure: Failure): void;
    close(): void;
  };
  glimbeamKit: {
    prepare(options: { keepPictures: boolean }, prepared: Answer, failure: Failure): void;
    read(
      answer: Answer<{ cancelled: true } | { cancelled: false; type: string; code: string }>,
      failure: Failure,
    ): void;
    dismiss(): void;
    /** Saves what the camera saw last and answers the file's path; nothing before the first scan. */
    saveLastPicture(answer: Answer<string | undefined>, failure: Failure): void;
  };
}
