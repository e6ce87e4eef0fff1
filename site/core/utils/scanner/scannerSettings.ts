import type { KitSettings } from 'site/core/utils/plugins/types/camera';

/** The lottery's settings for each scanner kit. The content stands above the core: the app's start says how to read. */
export const scannerSettings = {
  read: async (): Promise<Record<string, Partial<KitSettings> | undefined> | undefined> => undefined,
};
