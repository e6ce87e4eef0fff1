import { texts } from 'site/nls/i18n';
import { type NoticeBox, type NoticeChannel, noticeBoxes } from 'site/packages/player/register/utils/noticeBoxes';

type Named = [id: string, name: string];

/**
 * What a player reads for an event: its own text, or the words of the checkbox that stands for it elsewhere. Most
 * topics are one event for each channel, so the channel tells them apart.
 */
export function eventNamer() {
  const { EMAIL_CHANNEL, SMS_CHANNEL, PUSH_CHANNEL } = texts.messageChannels;
  const channels = { EMAIL: EMAIL_CHANNEL, SMS: SMS_CHANNEL, PUSH_CLIENT: PUSH_CHANNEL };
  const boxes = noticeBoxes();
  const without = withoutBox();
  const fromBoxes = (Object.keys(channels) as NoticeChannel[]).flatMap((channel) =>
    [...namesOf(boxes[channel]), ...Object.entries(without[channel])].map(
      ([id, name]): Named => [id, `${name} (${channels[channel]})`],
    ),
  );
  const { SCANSTORE_LOW_TIER_WIN, SCANSTORE_HIGH_TIER_WIN, SCANSTORE_NON_WIN } = texts;
  const own = { ...texts.notificationEvents, SCANSTORE_LOW_TIER_WIN, SCANSTORE_HIGH_TIER_WIN, SCANSTORE_NON_WIN };
  const names = new Map([...fromBoxes, ...Object.entries(own)]);
  return (id: string) => names.get(id) ?? spelledOut(id);
}

const namesOf = (boxes: NoticeBox[], prefix = ''): Named[] =>
  boxes.flatMap(({ id, label, members = [], inner = [] }) => [
    ...(id ? [[id, prefix + label] as Named] : []),
    ...namesOf(members, `${label}: `),
    ...namesOf(inner),
  ]);

function withoutBox(): Record<NoticeChannel, Record<string, string>> {
  const { drawGames, dailyWinningNumbers, promotionalOffers, focusGroups } = texts.notices;
  const { optInSweepstakesDrawings: sweepstakes } = texts.tolvernClubSection;
  return {
    EMAIL: {
      HANDFORT_INFO: `${drawGames}: Handfort`,
      BRM_INFO: `${promotionalOffers}: Brassmoor`,
      NETTLECREST_INFO: `${promotionalOffers}: Nettlecrest`,
      GLF_INFO: `${promotionalOffers}: Glimmerfold`,
      OPTIN_INFO: sweepstakes,
      ResearchContactedFocusGroup: focusGroups,
    },
    SMS: { OPTIN_TEXT: sweepstakes },
    PUSH_CLIENT: { OPTIN_PUSH: sweepstakes, RESULTS_HANDFORT: `${dailyWinningNumbers}: Handfort` },
  };
}

/** For an event that is newer than the app: "DRAW_DELAYED" and "DrawDelayed" read "Draw delayed". */
function spelledOut(id: string) {
  const words = id.replace(/([a-z])([A-Z])/g, '$1 $2').replace(/_+/g, ' ');
  return words.charAt(0).toUpperCase() + words.slice(1).toLowerCase();
}
