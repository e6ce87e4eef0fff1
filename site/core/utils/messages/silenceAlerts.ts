import { mobileapp } from 'site/core/mobileapp';

const silencers = new Set<string>();

/** Alerts stay away until every mode that silenced them has ended. */
export function silenceAlerts(mode: string, isOn: boolean) {
  if (isOn) silencers.add(mode);
  else silencers.delete(mode);
  mobileapp.suppressAlertNotifications = silencers.size > 0;
}
