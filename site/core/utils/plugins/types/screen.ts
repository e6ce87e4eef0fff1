import type { Answer, Failure } from './answers';

/** What the phone shows around the page. */
export interface ScreenPlugins {
  /** Screens of the host's own; they answer through `mobileapp.NativeViewBridge`. */
  nativeView: { open(parameters: { appConfig: object }, opened: Answer, failure: Failure): void };
  screenOrientation: {
    lock(orientation: 'portrait'): void;
    unlock(): void;
    current(): string | { type?: string } | undefined;
  };
  /** Runs a page in an activity with a newer web view, and answers "SUCESS" or that page's last message as JSON. */
  xwalk: {
    goToXwalkActivity(
      start: { page?: string; parameters: { data: object }; storageData: Record<string, string> },
      returned: Answer<string | undefined>,
      failure: Failure,
    ): void;
  };
  splashScreen: { hide(): void };
  statusBar: Record<'show' | 'hide' | 'styleDefault' | 'styleLightContent', () => void>;
  keyboard: { shrinkView(shrink: boolean): void; disableScrollingInShrinkView(disable: boolean): void };
  softKeyboard: { show(): void; hide(): void };
  /** By name, as "slide" and "fade"; each holds a picture of the old page until the new one is in place. */
  pageTransitions: Record<string, ((options: object, done: Answer, failure: Failure) => void) | undefined>;
  /** Android answers the day as text, iOS as a date; the position is that of a tablet's popover. */
  datePicker: {
    show(
      options: { date: Date; minDate?: Date; maxDate?: Date; x?: number; y?: number },
      chosen: Answer<Date | string>,
      cancelled: Answer,
    ): void;
  };
  /** Levels run from 0 to 1. */
  brightness: {
    get(answer: Answer<number | string>, failure: Failure): void;
    set(level: number, answer: Answer, failure: Failure): void;
  };
}
