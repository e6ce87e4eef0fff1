/*
 * Reads the group of a link and its draws, then offers it in a popup whose answer decides what
 * follows: signing in, the group's details or joining. The group, the draw day and the token
 * travel along as arguments, so after a sign-in the same offer can be made again. Joining reads
 * the group anew before any token is spent.
 */
import { inDollars } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { Session } from 'site/core/utils/session/Session';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import { askInPopup } from 'site/core/views/AnswerPopupView';
import { pageVisit } from 'site/core/views/pageVisit';
import type { GroupModel } from 'site/externalServices/qz/models/GroupModel';
import { GroupPlayServiceManager as groups } from 'site/externalServices/qz/services/v2/GroupPlayServiceManager';
import { asBuyer } from 'site/game/common/utils/purchase/buyer';
import { texts } from 'site/nls/i18n';
import { signInForInvitation } from '../GroupPlayInviteManager';
import ReceivedInvitationPopupTmpl from '../templates/ReceivedInvitationPopupTmpl.html';
import { avatarOf, nextDrawDay, readDraws, routeOfGroup } from './GroupPlayUtils';
import { becomeMember, memberships } from './memberships';

/** Shows the group to which a link invites. Without a token the player joins as anybody does. */
export async function receiveInvitation(groupId: string, token: string | undefined) {
  // A failed read becomes undefined and ends in the general alert, so the caller gets no rejection
  // from it.
  const reply = await groups.getGroupDetails(groupId).catch(() => undefined);
  if (!reply)
    return GlobalMessageNotifier.showAlert(texts.failureCallbackGenericMessage, texts.failureCallbackGenericTitle);
  // The offer can do without draws: when they can't be read, nextDrawDay gets undefined in their
  // place.
  const draws = await readDraws(reply.model).catch(() => undefined);
  // Not awaited, so the caller needn't wait until the player has answered the popup.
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
  const offerAgain = () => offer(group, nextDraw, token);
  if (answer === 'login') signInForInvitation(offerAgain);
  if (answer === 'details') NavigationUtils.redirect(routeOfGroup(group.id, false));
  // A player who can't pay would spend the token for nothing.
  if (answer === 'join')
    await asBuyer(() => accept(String(group.id), token), offerAgain).catch((error) =>
      GlobalMessageNotifier.showFailure(error),
    );
}

/** Whoever has followed the link before goes on where they were. */
async function accept(groupId: string, token: string | undefined) {
  // Has to be taken before the first await, while the player is still on the page where they
  // accepted.
  const isThere = pageVisit.presence();
  const { model: group } = await whilePlayerStays(groups.getGroupDetails(groupId));
  // check first drops the record if the fresh group says isMember is false, so an old "paid"
  // doesn't keep such a player from accepting the token.
  const hasPaid = memberships.check(group) === 'paid';
  if (token && !hasPaid) await becomeMember(group, () => groups.acceptInvitation(token));
  // Gives routeOfGroup true for a member who has paid, "join/true" after a token was used, and
  // "join" without one.
  if (isThere()) NavigationUtils.redirect(routeOfGroup(groupId, hasPaid || (token ? 'join/true' : 'join')));
}
