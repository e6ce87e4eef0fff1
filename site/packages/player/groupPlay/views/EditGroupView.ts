/*
 * Changes the name, size and picture of a group that exists. The group is read before the page is
 * drawn, since the form and the way back both depend on it. Saving reads it once more, puts the
 * settings into that fresh copy, sends it and returns to the details.
 */
import type { Group, GroupModel } from 'site/externalServices/qz/models/GroupModel';
import { GroupPlayServiceManager } from 'site/externalServices/qz/services/v2/GroupPlayServiceManager';
import { texts } from 'site/nls/i18n';
import { routeOfGroup } from '../utils/GroupPlayUtils';
import { GroupFormView } from './GroupFormView';

export class EditGroupView extends GroupFormView {
  declare private group: GroupModel;

  override async handlePageChange(id: string) {
    this.group = (await GroupPlayServiceManager.getGroupDetails(id)).model;
    await this.changePage();
  }

  override render() {
    const { editGroup, saveChanges, groupNameRequired } = texts.groupPlay;
    this.renderPlainHeader({ title: editGroup, backUrl: this.details, headerFlowCancel: true });
    return this.drawForm(
      { ...this.group.attributes, action: saveChanges },
      { rules: {}, messages: { groupName: { required: groupNameRequired } } },
    );
  }

  protected override save(settings: Partial<Group>) {
    return this.carryOut(async () => {
      // Somebody may have joined since the page was opened.
      const { model: group } = await this.whileShown(GroupPlayServiceManager.getGroupDetails(this.group.id ?? ''));
      // The settings go over the group just read, not over this.group, so that members who came
      // meanwhile aren't overwritten by the older list.
      await this.whileShown(GroupPlayServiceManager.saveGroupChanges(group.set(settings)));
      this.redirect(this.details);
    });
  }

  private get details() {
    return routeOfGroup(this.group.id, true);
  }
}
