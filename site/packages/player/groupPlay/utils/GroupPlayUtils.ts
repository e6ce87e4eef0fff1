import { MobileConfig } from 'site/config/MobileConfig';
import { formatDate } from 'site/core/utils/common/dates';
import { Session } from 'site/core/utils/session/Session';
import { askInPopup } from 'site/core/views/AnswerPopupView';
import type { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import type { GroupModel } from 'site/externalServices/qz/models/GroupModel';
import type { Id } from 'site/externalServices/qz/models/Id';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import GroupHeadingTmpl from '../templates/GroupHeadingTmpl.html';
import GroupPlaySuccessPopupTmpl from '../templates/GroupPlaySuccessPopupTmpl.html';
import '../views/groupPlay.css';

export const isFullPlayer = () =>
  Session.hasAccount() && !Session.hasRegistrationLevelName(MobileConfig.registrationLevels.LIGHT);

/** "true" leads to the details as a member sees them, "false" as others do. */
export const routeOfGroup = (id: Id | null | undefined, page: boolean | 'edit' | 'join' | 'join/true') =>
  `#player/groupPlay/${encodeURIComponent(id ?? '')}/${page}`;

/** The draws that the group plays. */
export async function readDraws(group: GroupModel): Promise<DrawInfoCollection> {
  const { model } = await services.getDrawInfo({
    gameNames: group.getGameName(),
    startDate: group.get('deadlineToJoin'),
    previousDraws: 0,
    nextDraws: group.getDuration(),
  });
  return model;
}

export const formatDay = (time: number | string | undefined) => formatDate(time, texts.dateFormats.groupPlayDateFormat);

export function nextDrawDay(group: GroupModel, draws?: DrawInfoCollection) {
  const draw = draws?.getNextDrawForGroup(group);
  return draw && formatDay(draw.getDrawTime());
}

export const avatarAddress = (path: string) => `${MobileConfig.cms.portalBaseUrl}/${path.replace(/^\//, '')}`;

/** Markup; none for a group without a picture. */
export const avatarOf = ({ avatarId, name }: { avatarId?: string; name?: string }) =>
  avatarId
    ? format(
        '<img class="group-avatar" src="{0}" alt="{1} {2}">',
        avatarAddress(avatarId),
        texts.groupPlay.avatar,
        name,
      )
    : '';

/** What the game calls its multiplier. */
export const multiplierName = (classname?: string) =>
  ({ mega: texts.prizePayoutsMultiplier.megamillions, powerball: texts.prizePayoutsMultiplier.powerball })[
    classname ?? ''
  ];

/** Markup with a countdown, for `startCountdowns`. Draws further ahead have no jackpot yet: the open one's is shown. */
export function groupHeading(group: GroupModel, draws: DrawInfoCollection, membership = '') {
  const gameName = group.getGameName() ?? '';
  const next = draws.getNextDrawForGroup(group);
  const priced = next && (GameConfigurationLoader.latestDraws()?.getOpenDrawByGameName(gameName) ?? next);
  return GroupHeadingTmpl({
    texts,
    gameName,
    membership,
    name: group.get('name'),
    avatar: avatarOf(group.attributes),
    classname: group.getGroupGameClass(),
    jackpot: priced?.get('estimatedJackpot') && priced.getFormattedEstimatedJackpot(),
    drawTime: next?.getDrawTime(),
  });
}

/** The receipt of a group's purchase, over the group's details. All texts are markup. */
export function showSuccess(group: Parameters<typeof avatarOf>[0], title: string, lines: string[], warning?: string) {
  void askInPopup(GroupPlaySuccessPopupTmpl, { avatar: avatarOf(group), title, lines, warning }, 'centered');
}
