/*
 * Offers Bluetooth as both central and peripheral, with the peripheral plug-in chosen by platform
 * when the plug-ins are installed.
 */
import { memory, type PhonePart, platform } from '../phone';
import { central } from '../radio/central';
import { changeState, peripheralOnAndroid, peripheralOnIOS } from '../radio/peripheral';
import { RADIO, TERMINAL } from '../radio/terminal';

export default {
  plugins: () => ({
    bleCentral: central(),
    ...(platform() === 'iOS'
      ? { blePeripheralIOS: peripheralOnIOS() }
      : { blePeripheralAndroid: peripheralOnAndroid() }),
  }),
  events: {
    bluetoothOff: {
      label: 'Switch Bluetooth off',
      happen() {
        // Stored before the change is announced, so whatever asks for the choice in response
        // already finds `off`.
        memory.set('radio', 'off');
        changeState('off');
      },
    },
  },
  choices: {
    terminal: { label: "The shop's terminal", options: TERMINAL },
    radio: { label: 'The Bluetooth radio', options: RADIO },
  },
} satisfies PhonePart;
