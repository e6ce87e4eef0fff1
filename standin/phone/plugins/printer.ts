/*
 * Boils the markup that is to be printed down to one line of text and tells it.
 */
import { type PhonePart, tell } from '../phone';

export default {
  plugins: () => ({
    printer: {
      print(html) {
        // textContent puts nothing between elements, so without the added space two adjoining
        // paragraphs A and B would read AB.
        const page = new DOMParser().parseFromString(html.replaceAll('><', '> <'), 'text/html');
        tell(`Printed: ${page.body.textContent.replace(/\s+/g, ' ').trim()}`);
      },
    },
  }),
} satisfies PhonePart;
