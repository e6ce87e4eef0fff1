import { MobileConfig } from 'site/config/MobileConfig';
import { ask } from 'site/core/utils/bluetooth/waiting';
import { phonePlugin } from 'site/core/utils/plugins/phone';

const NO_SESSION = 'NO_PROBE_DATA';

/** What a purchase carries so that the platform can find the device's profile. Fails when the profiling fails. */
export async function profileDevice(): Promise<{ headers: Record<string, string>; sessionId?: string }> {
  if (!MobileConfig.allowTMX) return { headers: {} };
  const profiler = phonePlugin('threatMetrix');
  if (!profiler) return { headers: { 'X-GEO-TOKEN': NO_SESSION } };
  const sessionId = await ask<string>('Profiling', (answer, failure) => profiler.doProfileRequest(answer, failure, {}));
  return { headers: { 'X-GEO-TOKEN': sessionId }, sessionId };
}
