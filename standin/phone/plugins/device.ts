/*
 * Describes the phone and turns the tester's events into events on the document, as a shell sends
 * them.
 */
import { isOn, type PhonePart, platform, tell } from '../phone';

const fire = (name: string) => () => document.dispatchEvent(new Event(name));

/**
 * Runs once, when the plug-ins are installed, so `oldPhone` takes effect at the next start. It
 * swaps the version only, such as 18.2 for 11.4.
 */
function describe() {
  const [model, version, old] = platform() === 'iOS' ? ['Pretend 15', '18.2', '11.4'] : ['Pretend A5', '15', '6.0'];
  return { platform: platform(), model, version: isOn('oldPhone') ? old : version, uuid: `pretend-${platform()}` };
}

export default {
  plugins: () => ({
    device: describe(),
    ...(platform() === 'Android' && { app: { exit: () => tell('The app has ended itself.') } }),
  }),
  events: {
    pause: { label: 'Leave the app', happen: fire('pause') },
    resume: { label: 'Come back', happen: fire('resume') },
    back: { label: "Android's back button", happen: fire('backbutton') },
  },
  switches: { oldPhone: 'The phone is old (from the next start)' },
} satisfies PhonePart;
