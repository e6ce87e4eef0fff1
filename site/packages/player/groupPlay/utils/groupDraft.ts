import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import { deadlineOf } from 'site/externalServices/qz/models/GroupModel';
import type { Row } from 'site/externalServices/qz/models/Wager';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { texts } from 'site/nls/i18n';

export const CREATE_PAGE = '#player/group/create';

export interface Invitation {
  message: string;
  emails: string[];
}

/** The group being created. */
export interface GroupDraft {
  type: string;
  name: string;
  /** The game's class name. */
  activity: string;
  /** As year-month-day. */
  startDate: string;
  /** The first after that day's deadline, once it is known. */
  firstDraw?: DrawInfoModel;
  maxMembers: number;
  avatarId: string;
  /** With its price, from the wizard's last step on. */
  wager?: WagerModel;
  /** Is sent once the group stands. */
  invitation?: Invitation;
}

/** There is a draft from the create page's "Next" until the group stands, or another is begun. */
export const creation = ofPlayer(() => ({ draft: undefined as GroupDraft | undefined }));

/** The numbers for the group that the player is about to join, until it is joined or another one is opened. */
export const joining = ofPlayer(() => ({ groupId: undefined as string | undefined, rows: [] as Row[] }));

export function deleteGroupPlayModel() {
  creation.draft = undefined;
  WagerManager.clear();
}

/** Gives the wager up; the create page still has what was entered. */
export async function cancelWizardFlow() {
  const question = { header: texts.leavePage, body: texts.leaveBoardSelectionWarning, confirmButtonLabel: texts.ok };
  if (!(await GlobalMessageNotifier.askToConfirm(question))) return;
  delete creation.draft?.wager;
  WagerManager.clear();
  NavigationUtils.redirect(CREATE_PAGE);
}

/** A day that is over on the phone, or by the deadline: in America today's passes in the evening. */
export const isPastStart = (startDate: string) =>
  Math.min(deadlineOf(startDate), new Date(`${startDate}T23:59:59`).getTime()) <= Date.now();

export const stageNames = () => [
  texts.groupPlay.groupSettings,
  texts.groupPlay.gameOptions,
  texts.groupPlay.inviteMembers,
];
