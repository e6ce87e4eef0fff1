import type { Answer, Failure } from './answers';

/** Files on the phone. */
export interface FilePlugins {
  /** Saves what an address holds among the app's own files, or where the player finds it, and answers where. */
  fileTransfer: {
    download(
      url: string,
      fileName: string,
      progress: Answer<{ loaded: number; total?: number }>,
      answer: Answer<string>,
      failure: Failure,
      options?: { headers?: Record<string, string>; folder?: 'downloads' },
    ): void;
  };
  /** Writes into the root of the app's lasting files, over one of that name, and answers the file's address. */
  fileArea: { writeText(name: string, text: string, answer: Answer<string>, failure: Answer<FileFailure>): void };
  fileOpener: { open(file: string, contentType: string, opened: Answer, failure: Failure): void };
  printer: { print(html: string): void };
  /** Answers progress as numbers from 0 to 1, then the path of the package. */
  onDemandResources: { getPath(tag: string, answer: Answer<number | string | undefined>, failure: Failure): void };
  webServer: {
    getUrl(answer: Answer<string>, failure: Failure): void;
    start(
      folder: string,
      options: { port: number; localhostOnly: boolean },
      answer: Answer<string>,
      failure: Failure,
    ): void;
    stop(answer: Answer, failure: Failure): void;
  };
}

export interface FileFailure {
  /** Opening the file area, creating the file, or writing it. */
  step: 'open' | 'create' | 'write';
  message?: string;
}
