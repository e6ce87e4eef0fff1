import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import type { GroupModel, NewGroup } from 'site/externalServices/qz/models/GroupModel';
import { numbersOf, type Row } from 'site/externalServices/qz/models/Wager';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { outcomeOf } from 'site/externalServices/qz/services/callService';
import { GroupPlayServiceManager as groups } from 'site/externalServices/qz/services/v2/GroupPlayServiceManager';
import { UserBalanceManager } from 'site/game/common/managers/UserBalanceManager';
import { asBuyer } from 'site/game/common/utils/purchase/buyer';
import { payThenShow, tellIfUnknown } from 'site/game/common/utils/purchase/payThenShow';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { routeOfGroup, showSuccess } from './GroupPlayUtils';
import { CREATE_PAGE, creation, deleteGroupPlayModel, type GroupDraft, isPastStart, joining } from './groupDraft';
import { becomeMember, memberships, type UnansweredBuy } from './memberships';

const GROUP_PAGE = 'player/groupPlay/:id/:member';

// Neither purchase has a request id, so nothing here is sent a second time without a tap.

const canPay = (wager: WagerModel) => whilePlayerStays(UserBalanceManager.canPay({ money: wager.get('price') ?? 0 }));

/** The platform takes the group's wager as the captain's purchase. */
export async function createGroup(draft: GroupDraft & NewGroup) {
  const words = texts.groupPlay;
  if (isPastStart(draft.startDate))
    return GlobalMessageNotifier.showAlert(words.pastStartDateMsg, texts.failureCallbackGenericTitle, CREATE_PAGE);
  await asBuyer(() => payForGroup(draft));
}

function payForGroup(draft: GroupDraft & NewGroup) {
  const words = texts.groupPlay;
  return payThenShow({
    receipt: GROUP_PAGE,
    async pay() {
      if (!(await canPay(draft.wager))) return undefined;
      const { model: group } = await groups.createGroupPlay(draft);
      deleteGroupPlayModel();
      memberships.set(group.id, { state: 'paid' });
      return { id: group.id, invitations: await invite(group, draft) };
    },
    show({ id, invitations }) {
      const sent = invitations === 'sent' ? [words.invititationSentMessage] : [];
      const lines = [words.thankYouForYourPurchase, ...sent, words.goodluck.toUpperCase()];
      showSuccess(draft, words.successMessageTop, lines, INVITATION_NOTES[invitations]);
      return routeOfGroup(id, true);
    },
    tellFailure(error) {
      // The group may stand, so the way back must not find a purchase that is ready to go again.
      if (outcomeOf(error) === 'unknown') delete creation.draft?.wager;
      return tellIfUnknown(words.groupUnconfirmed, '#player/groupPlay')(error);
    },
  });
}

const INVITATION_NOTES = {
  none: '',
  sent: '',
  refused: texts.groupPlay.invitationsFailed,
  unsent: texts.groupPlay.invitationsFailed,
  unknown: texts.groupPlay.invitationsUnconfirmed,
};

/** The group stands by now, whatever becomes of this. */
async function invite(group: GroupModel, { invitation }: GroupDraft): Promise<keyof typeof INVITATION_NOTES> {
  if (!invitation?.emails.length) return 'none';
  return groups.inviteFriends(group, invitation.message, invitation.emails).then(() => 'sent', outcomeOf);
}

/** An invited player is a member already, and only buys. */
export function joinAndPurchase(group: GroupModel, wager: WagerModel, isInvited: boolean) {
  const words = texts.groupPlay;
  const id = String(group.id);
  return payThenShow({
    receipt: GROUP_PAGE,
    async pay() {
      const { unanswered } = memberships.of(id) ?? {};
      if (!unanswered || !(await hasArrived(id, unanswered))) {
        if (!(await canPay(wager))) return undefined;
        if (!isInvited) await becomeMember(group, () => groups.joinGroup(id));
        await buy(group, wager);
      }
      memberships.set(id, { state: 'paid' });
      joining.groupId = undefined;
      return id;
    },
    show() {
      const welcome = `${words.youAreNowPartOfThe} ${escapeHtml(group.get('name'))} ${words.group}`;
      showSuccess(group.attributes, words.joinGroupSuccessMsgHeroTitle, [words.ticketPurchaseSuccess, welcome]);
      return routeOfGroup(id, true);
    },
    tellFailure: tellIfUnknown(words.purchaseUnconfirmed),
  });
}

/** Noted before it goes, as the app may be closed while it waits. Only a refusal says that nothing was bought. */
async function buy(group: GroupModel, wager: WagerModel) {
  const id = String(group.id);
  const board = boardOf(wager.get('rows')[0] as Row);
  const before = memberships.of(id);
  const unanswered = { board, timesBefore: timesPlayed(group, board) };
  memberships.set(id, { state: 'joined', unanswered });
  try {
    await whilePlayerStays(groups.buyWager(wager.clone().set('groupId', wager.get('groupId') ?? id)));
  } catch (error) {
    if (outcomeOf(error) !== 'unknown') memberships.set(id, before);
    else if (await hasArrived(id, unanswered).catch(() => false)) return;
    throw error;
  }
}

/** The group's plays tell whether a buy was made. */
async function hasArrived(groupId: string, { board, timesBefore }: UnansweredBuy) {
  return timesPlayed((await groups.getGroupDetails(groupId)).model, board) > timesBefore;
}

const timesPlayed = (group: GroupModel, board: string) =>
  group.getRows().filter((row) => boardOf(row) === board).length;

/** The same for the same numbers, in whichever order the platform gives them back. */
const boardOf = ({ primary, secondary }: Row) => [primary, secondary].map((part) => numbersOf(part).sort()).join('+');
