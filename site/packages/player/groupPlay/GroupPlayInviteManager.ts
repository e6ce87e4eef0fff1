import { MessageBus } from 'site/core/utils/messages/MessageBus';

/** Outlives the moment in which a newcomer takes the place of an earlier player; the next sign-in begins without it. */
let held: (() => unknown) | undefined;

/** Keeps what was to follow a sign-in, as an invitation, for a visitor who goes on to register; or for an upgrade. */
export const GroupPlayInviteManager = {
  /** Without one, what was held is dropped. */
  setInvitationMessage(show?: () => unknown) {
    held = show;
  },

  /** Gives it once. */
  takeInvitationMessage() {
    const show = held;
    held = undefined;
    return show;
  },
};

/** `showAgain` belongs to this one sign-in, and to the registration that is begun from it. */
export function signInForInvitation(showAgain: () => unknown) {
  MessageBus.publish(MessageBus.EVENTS.OPEN_LOGIN_POPUP, {
    loginSuccessfulUrl: undefined,
    createElTemplateParams: { displayPopupWhenLoginComplete: showAgain },
  });
}
