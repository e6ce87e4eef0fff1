/*
 * Checks the markup of the standings for different replies of the platform, by joining the texts
 * of its headings, paragraphs and table cells.
 */
import { $ } from 'site/core/framework';
import { useStandIn } from 'standin/testing';
import { expect, test } from 'vitest';
import { KenoLeaderBoardView } from './KenoLeaderBoardView';

const standIn = useStandIn();

// In the first case the second entry has no team and no numeric score, so its two empty cells give
// the closing "2||".
test.each<[string, object, string]>([
  [
    'teams, by its first entry',
    {
      retailers: [
        { team: 'Owls', score: '1500.9' },
        { name: 'Kiosk', city: 'Millbrook', score: 'none' },
      ],
    },
    'Campaign 7|Pos|Team Name|Points|1|Owls|1,500|2||',
  ],
  [
    'nobody yet',
    { retailers: [], calculateTime: Date.UTC(2026, 2, 21, 18, 5) },
    'Campaign 7|Scores as of 03/21 - 02:05pm',
  ],
  ['no campaign', { campaignId: null, retailers: [{ name: 'Kiosk', score: 1 }] }, ''],
])('the standings of %s', async (_what, reply, shown) => {
  // The reply is spread last, so a case can replace the campaign's number with null.
  standIn.answer('keno/leaderboard', { campaignId: '7', ...reply });
  const markup = await new KenoLeaderBoardView().readMore();
  const parts = $('<div>').html(markup).find('h3, p:not(:empty), th, td').get();
  expect(parts.map(({ textContent }) => textContent).join('|')).toBe(shown);
});
