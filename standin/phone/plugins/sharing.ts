/*
 * Shows in a sheet what would be shared and lets the tester send or cancel it.
 */
import { type PhonePart, tell } from '../phone';
import { showSheet } from '../sheet';

export default {
  plugins: () => ({
    socialSharing: {
      async shareWithOptions({ message, subject, files }, answer) {
        const completed =
          (await showSheet('Share', [subject, message, ...files], ['Send', 'Cancel']).answer) === 'Send';
        if (completed) tell(`Shared: ${message}`);
        // Cancelling is an answer with completed false and no app, not a failure.
        answer({ completed, app: completed ? 'Messages' : undefined });
      },
    },
  }),
} satisfies PhonePart;
