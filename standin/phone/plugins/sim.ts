/*
 * Reports the SIM's network code, which is 65535 while the tester says that there is no SIM.
 */
import { isOn, type PhonePart, soon } from '../phone';

export default {
  on: ['iOS'],
  plugins: () => ({ sim: { getSimInfo: (answer) => soon(() => answer({ mnc: isOn('noSim') ? '65535' : '001' })) } }),
  switches: { noSim: 'There is no SIM card (iOS)' },
} satisfies PhonePart;
