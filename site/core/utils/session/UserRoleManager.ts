/*
 * Holds the player's role names in a list in memory, which callers add to and query, and reads
 * from a reply's headers whether the roles have changed. That check only answers and leaves the
 * list as it is, so acting on it is up to the caller. A logout empties the list.
 */
import { atLogout } from 'site/core/utils/session/ofPlayer';

const ROLE = {
  SECOND_CHANCE: 'secondchance',
  SECOND_CHANCE_ENTRIES: 'secondchance-entries',
  SECOND_CHANCE_SUBMIT: 'secondchance-submit',
  MOBILE_CLAIMS: 'claims',
  MOBILE_CLAIMS_MFA: 'claims-mfa',
  MOBILE_CLAIMS_SUBMIT: 'claims-submit',
  EMAIL_NOT_VERIFIED: 'email-not-verified',
  ADDRESS_NOT_VERIFIED: 'address-needs-verification',
  PASSWORD_CHANGE_REQUIRED: 'require-password-update',
  NOTIFICATION: 'notification',
  UNREAD_MESSAGES: 'unread-messages',
  LOGIN_MFA: 'login-mfa',
} as const;

/** Roles that the player gained since the sign-in. */
export const UserRoleManager = {
  ROLE,
  currentUserRoles: [] as string[],

  hasRole: (role: string) => UserRoleManager.currentUserRoles.includes(role),
  addRole(role: string) {
    // A role added twice is listed twice, which makes no difference to `hasRole`.
    UserRoleManager.currentUserRoles.push(role);
  },

  /** Takes the headers of a reply as one text, a header a line. */
  rolesWereUpdated(headerText: string): boolean {
    // Splitting at the line feed may leave a carriage return at the end, so the value is looked
    // for with `includes` and not compared whole.
    const line = headerText.split('\n').find((header) => header.startsWith('x-roles-updated'));
    return !!line?.includes('x-roles-updated: 1');
  },
};

atLogout(function forgetRoles() {
  // A new array takes the old one's place, so a reference taken earlier still shows the old roles.
  UserRoleManager.currentUserRoles = [];
});
