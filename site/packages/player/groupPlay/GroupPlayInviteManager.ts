import { MessageBus } from 'site/core/utils/messages/MessageBus';

let held: (() => unknown) | undefined;

/** Keeps an invitation, to a group or to a gift, for a visitor who goes on to register instead of signing in. */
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
    createElTemplateParams: { displayPopupWhenLoginComplete: showAgain, displayPopupWhenRegistered: showAgain },
  });
}
