import type { Group } from 'site/externalServices/qz/models/GroupModel';
import type { WagerRecord } from 'site/externalServices/qz/models/Wager';
import { avatars } from './avatars';
import { draftWager } from './draftWager';
import { DAY } from './durations';
import { ALEX, LEE, ROBIN, SAM, TONI } from './playerIds';

const member = (id: number, name: string, answer: 'hasAccepted' | 'hasDeclined' | 'invited') => ({
  id,
  name,
  hasAccepted: false,
  hasDeclined: false,
  invited: false,
  [answer]: true,
});

export function createGroups(startedAt: number): Group[] {
  const group = (
    id: string,
    name: string,
    wager: WagerRecord,
    more: Partial<Group> & Pick<Group, 'members' | 'leaderId'>,
  ): Group => ({
    id,
    name,
    type: 'PUBLIC',
    activity: wager.gameName ?? '',
    available: true,
    drawSyndicate: {
      type: null,
      wager: { ...wager, groupId: id },
      groupWagers: [wager],
      totalWins: 0,
      totalWinningAmount: 0,
    },
    creationDate: startedAt - 4 * DAY,
    deadlineToJoin: startedAt + 3 * DAY,
    minMembers: 1,
    maxMembers: 25,
    location: null,
    avatarId: '',
    coverPhotoId: '',
    ...more,
  });

  return [
    group('G-301', 'Friday Dreamers', draftWager('Powerball', [[[4, 17, 28, 41, 63], [9]]], { duration: 2 }), {
      leaderId: SAM,
      members: [member(SAM, 'Sam', 'hasAccepted'), member(LEE, 'Lee', 'hasAccepted'), member(ALEX, 'Alex', 'invited')],
    }),
    group('G-302', 'Harbor Street Six', draftWager('Pick 6', [[[3, 8, 19, 27, 33, 44]]], { duration: 3 }), {
      leaderId: ROBIN,
      members: [member(ROBIN, 'Robin', 'hasAccepted')],
    }),
    group('G-303', 'Office Pool', draftWager('Mega Millions', [[[7, 21, 35, 50, 66], [12]]], { stake: 500 }), {
      leaderId: LEE,
      type: 'PRIVATE',
      available: false,
      deadlineToJoin: startedAt - DAY,
      members: [member(LEE, 'Lee', 'hasAccepted'), member(SAM, 'Sam', 'hasAccepted')],
    }),
    group(
      'G-304',
      'Millbrook Runners',
      draftWager(
        'Powerball',
        [
          [[2, 11, 30, 44, 58], [5]],
          [[9, 23, 36, 51, 67], [20]],
        ],
        { duration: 2 },
      ),
      {
        leaderId: TONI,
        avatarId: avatars[0]?.path ?? '',
        members: [member(TONI, 'Toni', 'hasAccepted')],
      },
    ),
    group('G-305', 'Early Birds', draftWager('Powerball', [[[6, 14, 25, 39, 60], [3]]], { duration: 6 }), {
      leaderId: TONI,
      creationDate: startedAt - 10 * DAY,
      deadlineToJoin: startedAt - 7 * DAY,
      members: [member(TONI, 'Toni', 'hasAccepted'), member(SAM, 'Sam', 'hasAccepted')],
    }),
  ];
}
