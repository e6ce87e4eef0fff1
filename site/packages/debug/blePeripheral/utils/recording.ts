/*
 * Switches the debug manager's recording on and off around a test and picks the radio's lines from
 * it.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { DebugManager } from 'site/core/debugManager/DebugManager';
import { dayjs } from 'site/core/utils/common/dayjs';

const TAIL_LINES = 30;
/** The radio still says what it does to come to rest. */
const AFTERMATH = 1000;

let ending: ReturnType<typeof setTimeout> | undefined;

export function startLogRecording({ keepsMessages = false } = {}) {
  // A stop may still be pending from the run before, and would end this recording within a second.
  clearTimeout(ending);
  MobileConfig.debugManager = true;
  // Old messages stay only if that was asked for and there are some.
  if (!keepsMessages || !DebugManager.getGroups()) DebugManager.clear();
  DebugManager.record();
}

export function stopLogRecording() {
  clearTimeout(ending);
  ending = setTimeout(() => {
    MobileConfig.debugManager = false;
    DebugManager.stop();
  }, AFTERMATH);
}

/**
 * Undefined before the radio has logged anything; tail then gives an empty text.
 */
export const bleGroup = () => DebugManager.getGroups()?.find(({ type }) => type === 'ble');

/** The radio's latest lines, oldest first. */
export const tail = () =>
  (bleGroup()?.messages ?? [])
    .slice(-TAIL_LINES)
    .map(({ message, time }, index) => `(${index + 1}) ${message} at ${dayjs(time).format('hh:mm:ss')}`)
    .join('\n');
