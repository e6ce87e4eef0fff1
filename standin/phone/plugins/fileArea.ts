/*
 * Writes a text file as a blob in the page's memory and answers with its address, which works only
 * until the page is closed or reloaded.
 */
import { isOn, type PhonePart, soon, tell } from '../phone';

export default {
  plugins: () => ({
    fileArea: {
      writeText: (name, text, answer, failure) =>
        soon(() => {
          if (isOn('storageFull')) return failure({ step: 'write', message: 'No space left' });
          const address = URL.createObjectURL(new Blob([text], { type: 'text/plain' }));
          tell(`Wrote the file ${name}: ${address}`);
          answer(address);
        }),
    },
  }),
  switches: { storageFull: 'There is no room for another file' },
} satisfies PhonePart;
