import { isOn, type PhonePart, soon, tell } from '../phone';

export default {
  plugins: () => ({
    sms: {
      async send(number, text, _options, sent, failed) {
        if (isOn('noSms')) return soon(() => failed('No service'));
        // Awaited, so that sent is called after the server has replied. The number isn't posted.
        await fetch('/stand-in/sms', { method: 'POST', body: JSON.stringify({ text }) });
        tell(`SMS to ${number}: ${text}`);
        sent();
      },
    },
  }),
  switches: { noSms: 'No SMS can be sent' },
} satisfies PhonePart;
