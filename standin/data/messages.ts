/*
 * Turns a fixed list of drafts into a player's messages, dating each one back from the start time
 * that is passed in. Each call makes new objects, so marking a message as read for one player
 * leaves the others alone.
 */
import { HOUR } from './durations';

export interface Message {
  id: string;
  uuid: string;
  date: number;
  subject: string;
  body: string;
  channel: 'EMAIL_CHANNEL' | 'PLAYER_PORTAL_CHANNEL' | 'PUSH_CHANNEL';
  read: boolean;
  parameters: { read: boolean };
}

type Draft = [hoursAgo: number, channel: Message['channel'], subject: string, body: string];

/**
 * Heading and text go in as they are, so the text may hold markup, as the jackpot message does
 * with its link.
 */
const page = (
  heading: string,
  text: string,
) => `<html><head><title>${heading}</title><style>td { color: #123; }</style></head>
<body><table width="600" border="0" cellpadding="8"><tr><td align="left"><h1>${heading}</h1><p>${text}</p></td></tr></table></body></html>`;

const DRAFTS: Draft[] = [
  [
    2,
    'PUSH_CHANNEL',
    'Powerball results',
    'The numbers of the last Powerball draw are in. Open the app to check your tickets.',
  ],
  [9, 'PLAYER_PORTAL_CHANNEL', 'You won $12.00', 'One of your Cash 5 tickets has won. The prize is in your account.'],
  [26, 'EMAIL_CHANNEL', 'Your deposit of $50.00', page('Thank you', 'We have received your deposit of $50.00.')],
  [31, 'PLAYER_PORTAL_CHANNEL', 'A new limit is in force', 'Your weekly spending limit is now $400.00.'],
  [
    75,
    'EMAIL_CHANNEL',
    'Mega Millions jackpot alert',
    page(
      'The jackpot keeps growing',
      'Mega Millions stands at $310 million. <a href="https://kvlottery.example/jackpots">See all jackpots</a>',
    ),
  ],
  [170, 'PUSH_CHANNEL', 'Second chance', 'Your entry takes part in the next second-chance draw.'],
  [400, 'EMAIL_CHANNEL', 'Welcome', page('Welcome', 'Good to have you with us. Play within your means and have fun.')],
];

/**
 * Ids follow the position: the second draft gets 9002, and its uuid ends in the same digits. The
 * uuid has room for one digit, hence for nine drafts. Messages older than 48 hours start as read,
 * here the last three, and both flags must agree.
 */
export const createMessages = (startedAt: number): Message[] =>
  DRAFTS.map(([hoursAgo, channel, subject, body], index) => ({
    id: String(9001 + index),
    uuid: `6f1d2c3b-0000-4000-8000-00000000900${index + 1}`,
    date: startedAt - hoursAgo * HOUR,
    subject,
    body,
    channel,
    read: hoursAgo > 48,
    parameters: { read: hoursAgo > 48 },
  }));
