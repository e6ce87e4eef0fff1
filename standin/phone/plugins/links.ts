/*
 * Hands a link to the app in one of two ways, by its address.
 */
import type { PhonePart } from '../phone';

let follow: ((link: { url: string }) => void) | undefined;

export default {
  plugins: () => ({
    universalLinks: {
      subscribe(_name, listener) {
        follow = listener;
      },
    },
  }),
  events: {
    link: {
      label: 'Open the link',
      fields: { url: 'https://kvlottery.example/powerball' },
      // A web link is dropped until the app has subscribed.
      happen: ({ url = '' }) => (url.startsWith('http') ? follow?.({ url }) : window.handleOpenURL(url)),
    },
  },
} satisfies PhonePart;
