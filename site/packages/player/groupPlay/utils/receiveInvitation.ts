import { inDollars } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { Session } from 'site/core/utils/session/Session';
import { askInPopup } from 'site/core/views/AnswerPopupView';
import { pageVisit } from 'site/core/views/pageVisit';
import type { GroupModel } from 'site/externalServices/qz/models/GroupModel';
import { GroupPlayServiceManager as groups } from 'site/externalServices/qz/services/v2/GroupPlayServiceManager';
import { asBuyer } from 'site/game/common/utils/purchase/buyer';
import { texts } from 'site/nls/i18n';
import { signInForInvitation } from '../GroupPlayInviteManager';
import ReceivedInvitationPopupTmpl from '../templates/ReceivedInvitationPopupTmpl.html';
import { avatarOf, nextDrawDay, readDraws, routeOfGroup } from './GroupPlayUtils';
import { memberships } from './memberships';

/** Shows the group to which a link invites. Without a token the player joins as anybody does. */
export async function receiveInvitation(groupId: string, token: string | undefined) {
  const reply = await groups.getGroupDetails(groupId).catch(() => undefined);
  if (!reply)
    return GlobalMessageNotifier.showAlert(texts.failureCallbackGenericMessage, texts.failureCallbackGenericTitle);
  const draws = await readDraws(reply.model).catch(() => undefined);
  void offer(reply.model, nextDrawDay(reply.model, draws), token);
}

async function offer(group: GroupModel, nextDraw: string | undefined, token: string | undefined): Promise<void> {
  const answer = await askInPopup(ReceivedInvitationPopupTmpl, {
    group,
    nextDraw,
    avatar: avatarOf(group.attributes),
    cost: inDollars(group.getCostToJoin()),
    isAuthenticated: Session.isAuthenticated(),
    isSelfExcluded: Session.isSelfExcluded,
  });
  if (answer === 'login') signInForInvitation(() => offer(group, nextDraw, token));
  if (answer === 'details') NavigationUtils.redirect(routeOfGroup(group.id, false));
  // A player who can't pay would spend the token for nothing.
  if (answer === 'join')
    await asBuyer(() => accept(group, token)).catch((error) => GlobalMessageNotifier.showFailure(error));
}

async function accept({ id }: GroupModel, token: string | undefined) {
  const isThere = pageVisit.presence();
  if (token) {
    await groups.acceptInvitation(token);
    memberships.set(id, { ...memberships.of(id), state: 'joined' });
  }
  if (isThere()) NavigationUtils.redirect(routeOfGroup(id, token ? 'join/true' : 'join'));
}
