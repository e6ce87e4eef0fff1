import { MobileConfig } from 'site/config/MobileConfig';

declare global {
  interface Window {
    /** The phone's plug-in that profiles the device against fraud. */
    ThreatMetrix?: {
      doProfileRequest(succeed: (sessionId: string) => void, fail: (error: unknown) => void, options: object): void;
    };
  }
}

const NO_SESSION = 'NO_PROBE_DATA';

/** What a purchase carries so that the platform can find the device's profile. Fails when the profiling fails. */
export async function profileDevice(): Promise<{ headers: Record<string, string>; sessionId?: string }> {
  if (!MobileConfig.allowTMX) return { headers: {} };
  const plugIn = window.ThreatMetrix;
  if (!plugIn) return { headers: { 'X-GEO-TOKEN': NO_SESSION } };
  const sessionId = await new Promise<string>((resolve, reject) => plugIn.doProfileRequest(resolve, reject, {}));
  return { headers: { 'X-GEO-TOKEN': sessionId }, sessionId };
}
