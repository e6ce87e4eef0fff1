import { BaseRouter, type StartOptions } from 'site/core/routers/BaseRouter';

/** Who may see the page, and its screen. Where two patterns know an address, the later wins. */
const pages: Record<string, [permission: 'View' | 'Edit' | 'full', load: () => Promise<object>]> = {
  'player/groupPlay/:id/:member': ['View', () => import('./views/GroupPlayDetailView')],
  'player/groupPlay/:id/edit': ['Edit', () => import('./views/EditGroupView')],
  'player/groupPlay/:id/join(/:invited)': ['full', () => import('./views/JoinGroupView')],
  'player/groupPlay(/:tab)': ['View', () => import('./views/GroupPlayHomeView')],
  'player/group/create': ['Edit', () => import('./views/CreateGroupView')],
  'player/group/create/:className(/:step)': ['Edit', () => import('./wizard/GroupPlayWizardStepOneView')],
  'player/group/create/:className/1': ['Edit', () => import('./wizard/GroupPlayWizardStepTwoView')],
  'player/group/inviteMembers': ['Edit', () => import('./views/CreateGroupInviteMembersView')],
};

/** Players who buy one wager together, each with numbers of their own. */
export class GroupPlayRouter extends BaseRouter {
  override initialize(options: StartOptions) {
    super.initialize(options);
    for (const [pattern, [, load]] of Object.entries(pages)) this.route(pattern, pattern, () => this.show(load));
  }

  override permissions() {
    return Object.fromEntries(Object.entries(pages).map(([pattern, [permission]]) => [pattern, permission]));
  }
}
