/** What the phone's shell offers to the drawing of pages; in a browser none of it exists. */
interface PhonePlugins {
  StatusBar?: Record<'show' | 'hide' | 'styleDefault' | 'styleLightContent', () => void>;
  MobileAccessibility?: { isScreenReaderRunning(answer: (running: boolean) => void): void };
  plugins?: { nativepagetransitions?: Record<string, PageTransition | undefined> };
}

export type PageTransition = (options: object, done: () => void, failed: (error: unknown) => void) => void;

export const phonePlugins = () => window as unknown as PhonePlugins;

export const statusBar = {
  show: () => phonePlugins().StatusBar?.show(),
  hide: () => phonePlugins().StatusBar?.hide(),
  styleDefault: () => phonePlugins().StatusBar?.styleDefault(),
  styleLightContent: () => phonePlugins().StatusBar?.styleLightContent(),
};
