/*
 * Pretends to be a location service that is started, stopped and asked for its state. The options
 * of a successful start are the one record that it runs: they fill the status and hold the
 * callback for a nearby promotion. A promotion therefore reaches the app only between a start and
 * a stop.
 */
import type { PlmOptions } from 'site/core/utils/plugins/types/playerLocation';
import { isOn, type PhonePart, soon, tell } from '../phone';

/** What the service was started with, for as long as it runs. */
let running: PlmOptions | undefined;

const status = () => ({
  response: { isRunning: Boolean(running), userRange: running?.userRange, pushId: running?.pushId },
});

/**
 * The order decides which code is given when several apply: a second start is told that the
 * service runs, even if the location is refused by then.
 */
function objection() {
  if (running) return 'SERVICE_ALREADY_RUNNING';
  if (isOn('refuseLocation')) return 'NO_LOCATION_PERMISSION';
  return isOn('plmFails') ? 'UI_BACKGROUND_REFRESH_STATUS_DENIED' : undefined;
}

export default {
  plugins: () => ({
    playerLocation: {
      startService: (options, answer, failure) =>
        soon(() => {
          // Asked inside the delayed step, so that of two quick starts the second finds what the
          // first has set.
          const response = objection();
          if (response) return failure({ response });
          running = options;
          tell(`The location module runs: ${options.servicePNTitle} ${options.servicePNText}`);
          answer(status());
        }),
      stopService: (answer, failure) =>
        soon(() => {
          // A failed stop leaves the options in place, so promotions still arrive.
          if (isOn('plmFails')) return failure({ response: 'SERVICE_BUSY' });
          running = undefined;
          tell('The location module has stopped');
          answer(status());
        }),
      getStatus: (answer) => soon(() => answer(status())),
    },
  }),
  events: {
    promotionNearby: {
      label: 'Come near a promotion',
      fields: { title: 'Millbrook Market', body: 'A free Pick 3 play with every Powerball ticket.' },
      happen: (notice) =>
        running ? running.onLocalNotificationCallback(notice) : tell("The location module isn't running"),
    },
  },
  switches: { plmFails: "The location module can't be started or stopped" },
} satisfies PhonePart;
