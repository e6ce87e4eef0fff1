/*
 * Builds an adapter for each analytics service whose switch in the configuration is on and, where
 * it needs a library or a phone plug-in, only if that is found at the moment of the call. What
 * turns up later gets no adapter from that call.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import type { AnalyticsPlugin } from './plugins/BaseAnalyticsPlugin';
import { FirebaseAnalyticsPlugin } from './plugins/FirebaseAnalyticsPlugin';
import { GAnalyticsPlugin } from './plugins/GAnalyticsPlugin';
import { GAnalyticsSDKPlugin } from './plugins/GAnalyticsSDKPlugin';
import { GTMPlugin } from './plugins/GTMPlugin';

declare global {
  interface Window {
    /** The web analytics library, where the page has it. */
    ga?: (...command: unknown[]) => unknown;
  }
}

/** Adapters for the services that are switched on and there. */
export function connectServices(): AnalyticsPlugin[] {
  const { GAnalytics, GoogleTagManager, GAnalyticsSDK, FirebaseAnalytics } = MobileConfig.analytics;
  const [library, kit, firebase] = [window.ga, phonePlugin('analytics'), phonePlugin('firebase')];
  const connected: AnalyticsPlugin[] = [];
  if (!GAnalytics.disabled && library) connected.push(new GAnalyticsPlugin(library, GAnalytics));
  // No library is looked for here: the adapter brings its own script into the page as it is made.
  if (!GoogleTagManager.disabled) connected.push(new GTMPlugin(GoogleTagManager.scriptAddress));
  if (!GAnalyticsSDK.disabled && kit) connected.push(new GAnalyticsSDKPlugin(kit, GAnalyticsSDK));
  if (!FirebaseAnalytics.disabled && firebase) connected.push(new FirebaseAnalyticsPlugin(firebase));
  console.log(`[SiteAnalyticsManager] ${connected.length} services`);
  return connected;
}
