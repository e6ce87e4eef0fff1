/*
 * Ties the addresses of group play to views that are imported on demand, and names the permission
 * that goes with them.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

/** Players who buy one wager together, each with numbers of their own. */
export class GroupPlayRouter extends BaseRouter {
  override pages() {
    // Patterns overlap: `player/groupPlay/7/edit` fits both the first and the second, so mind how
    // `BaseRouter` picks one before changing their order.
    return {
      'player/groupPlay/:id/:member': () => import('./views/GroupPlayDetailView'),
      'player/groupPlay/:id/edit': () => import('./views/EditGroupView'),
      'player/groupPlay/:id/join(/:invited)': () => import('./views/JoinGroupView'),
      'player/groupPlay(/:tab)': () => import('./views/GroupPlayHomeView'),
      'player/group/create': () => import('./views/CreateGroupView'),
      'player/group/create/:className(/:step)': () => import('./wizard/GroupPlayWizardStepOneView'),
      'player/group/create/:className/1': () => import('./wizard/GroupPlayWizardStepTwoView'),
      'player/group/inviteMembers': () => import('./views/CreateGroupInviteMembersView'),
    };
  }

  override get permission() {
    return 'Edit';
  }

  /**
   * Exceptions to `permission`, with keys spelled just as in `pages`; the addresses for editing,
   * creating and inviting have none.
   */
  override permissions() {
    return {
      'player/groupPlay/:id/:member': 'View',
      'player/groupPlay/:id/join(/:invited)': 'full',
      'player/groupPlay(/:tab)': 'View',
    };
  }
}
