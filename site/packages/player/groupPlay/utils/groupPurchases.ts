import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import type { GroupModel, NewGroup } from 'site/externalServices/qz/models/GroupModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { GroupPlayServiceManager as groups } from 'site/externalServices/qz/services/v2/GroupPlayServiceManager';
import { UserBalanceManager } from 'site/game/common/managers/UserBalanceManager';
import { mayBuy } from 'site/game/common/utils/purchase/buyer';
import { isOutcomeUnknown, payThenShow, tellIfUnknown } from 'site/game/common/utils/purchase/payThenShow';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { memberships, routeOfGroup, showSuccess } from './GroupPlayUtils';
import { CREATE_PAGE, deleteGroupPlayModel, type GroupDraft, isPastStart } from './groupDraft';

// Neither purchase has a request id, so nothing here is sent a second time without a tap.

const canPay = (wager: WagerModel) => UserBalanceManager.canPay({ money: wager.get('price') ?? 0 });

/** The platform takes the group's wager as the captain's purchase. */
export async function createGroup(draft: GroupDraft & NewGroup) {
  const words = texts.groupPlay;
  if (isPastStart(draft.startDate))
    return GlobalMessageNotifier.showAlert(words.pastStartDateMsg, texts.failureCallbackGenericTitle, CREATE_PAGE);
  if (!mayBuy()) return;
  await payThenShow({
    async pay() {
      if (!(await canPay(draft.wager))) return undefined;
      const { model: group } = await groups.createGroupPlay(draft);
      deleteGroupPlayModel();
      memberships.of.set(String(group.id), 'paid');
      return { id: group.id, invitations: await invite(group, draft) };
    },
    show({ id, invitations }) {
      const sent = invitations === 'sent' ? [words.invititationSentMessage] : [];
      const lines = [words.thankYouForYourPurchase, ...sent, words.goodluck.toUpperCase()];
      showSuccess(draft, words.successMessageTop, lines, invitations === 'failed' ? words.invitationsFailed : '');
      return routeOfGroup(id, true);
    },
    tellFailure: tellIfUnknown(words.purchaseUnconfirmed, '#player/groupPlay'),
  });
}

/** The group stands by now, whatever becomes of this. */
async function invite(group: GroupModel, { invitation }: GroupDraft) {
  if (!invitation?.emails.length) return 'none';
  return groups.inviteFriends(group, invitation.message, invitation.emails).then(
    () => 'sent',
    () => 'failed',
  );
}

/** An invited player is a member already, and only buys. */
export function joinAndPurchase(group: GroupModel, wager: WagerModel, isInvited: boolean) {
  const words = texts.groupPlay;
  const id = String(group.id);
  return payThenShow({
    async pay() {
      if (!(await canPay(wager))) return undefined;
      if (!isInvited && memberships.of.get(id) !== 'joined') await join(group);
      await groups.buyWager(wager.clone().set('groupId', wager.get('groupId') ?? id));
      return memberships.of.set(id, 'paid');
    },
    show() {
      const welcome = `${words.youAreNowPartOfThe} ${escapeHtml(group.get('name'))} ${words.group}`;
      showSuccess(group.attributes, words.joinGroupSuccessMsgHeroTitle, [words.ticketPurchaseSuccess, welcome]);
      return routeOfGroup(id, true);
    },
    tellFailure: tellIfUnknown(words.purchaseUnconfirmed),
  });
}

/** "Already a member" keeps a member from paying again, unless it answers a join of ours whose answer got lost. */
async function join(group: GroupModel) {
  const id = String(group.id);
  try {
    await groups.joinGroup(id);
  } catch (error) {
    const isOurs =
      memberships.of.get(id) === 'asked' && error instanceof ServiceError && error.code === 'ALREADY_A_MEMBER';
    if (isOutcomeUnknown(error) && group.get('isMember') === false) memberships.of.set(id, 'asked');
    if (!isOurs) throw error;
  }
  memberships.of.set(id, 'joined');
}
