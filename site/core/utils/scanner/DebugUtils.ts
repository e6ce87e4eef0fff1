import { MobileConfig } from 'site/config/MobileConfig';

const entries = ['>>> start'];

/** What the scanner did in this run of the app; kept only while it is being debugged. */
export const DebugUtils = {
  log(text: string) {
    if (!MobileConfig.debugMode) return;
    const line = text.replace(/\r\n?|\n/g, '\\n');
    entries.push(line);
    console.log(line);
  },
  getLogs: () => [...entries, '<<< end'],
  getLogsAsString: () => DebugUtils.getLogs().join('\n\n'),
};
