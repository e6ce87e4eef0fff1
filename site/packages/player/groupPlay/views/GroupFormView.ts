/*
 * Draws the form that the create and edit pages share, checks it and hands the result to the save
 * of the subclass. Name and size are read from the form's inputs when it is sent, but the picture
 * lives in a field, because it is chosen in a popup. A subclass passes its data and its own rules
 * to drawForm, which puts the shared rule for the name first.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { sendWhenValid, valuesIn } from 'site/core/utils/forms/sendWhenValid';
import type { ValidationSettings } from 'site/core/utils/forms/validateForm';
import { askInPopup } from 'site/core/views/AnswerPopupView';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import AvatarPickerPopupTmpl from '../templates/AvatarPickerPopupTmpl.html';
import GroupFormTmpl from '../templates/GroupFormTmpl.html';
import { avatarAddress, avatarOf } from '../utils/GroupPlayUtils';
import type { GroupDraft } from '../utils/groupDraft';
import { GroupPageView } from './GroupPageView';

type Settings = Pick<GroupDraft, 'name' | 'maxMembers' | 'avatarId'>;

/** Under the pages that create and edit a group: its name, its size and its picture. */
export abstract class GroupFormView extends GroupPageView {
  /**
   * Set by showAvatar alone, so that the value sent and the picture on the button agree.
   */
  declare private avatarId: string;

  /** Gets what both pages ask for, once the form is in order. */
  protected abstract save(settings: Settings): unknown;

  override events() {
    return { 'click [data-qz-selector=groupAvatarPicker]': this.showAvatarPicker };
  }

  protected drawForm(data: Settings & Fields, { rules, ...validation }: ValidationSettings) {
    const words = texts.groupPlay;
    // The group's own size is added in case the configuration doesn't offer it: 5, 10 and 20 with
    // a group of 15 give 5, 10, 15, 20. The set drops a duplicate, and the comparison keeps 5
    // before 10, which sorting as text would not.
    const counts = [...new Set([...MobileConfig.numberOFGroupMembers, data.maxMembers])].sort((a, b) => a - b);
    const sizes = counts.map((count) => ({
      count,
      text: count === 1 ? words.oneMember : format(words.amountOfMembers, count),
    }));
    this.renderTemplate(GroupFormTmpl, { ...data, sizes });
    // Needs the button that the template has just drawn.
    this.showAvatar(data.avatarId);
    const groupName = { trimSpaces: true, rangelength: [4, 20], regex: words.groupNameRegex };
    sendWhenValid(this.$('form'), { ...validation, rules: { groupName, ...rules } }, () => {
      const { groupName: name, maxMembers } = valuesIn<'groupName' | 'maxMembers'>(this.$('form'));
      // Form values are text, so the size is turned into a number here.
      return this.save({ name, maxMembers: Number(maxMembers), avatarId: this.avatarId });
    });
    return this;
  }

  private showAvatarPicker() {
    return this.carryOut(async () => {
      const { groupPlayAvatar } = MobileConfig.cms.endPoints;
      const content = await this.whileShown(ExternalContentManagerFactory.getContent(groupPlayAvatar, true));
      const avatars = content.first()?.get('imageList') ?? [];
      // The popup isn't awaited, so the work of carryOut ends once it has been asked for. An empty
      // answer leaves the picture as it is.
      void askInPopup(AvatarPickerPopupTmpl, { avatars, avatarAddress }).then((path) => path && this.showAvatar(path));
    }, this.$('[data-qz-selector=groupAvatarPicker]'));
  }

  private showAvatar(avatarId: string) {
    const { selectAvatar, chooseDifferentAvatar } = texts.groupPlay;
    this.avatarId = avatarId;
    this.$('[data-qz-selector=groupAvatarPicker]').html(
      avatarId ? avatarOf({ avatarId }) + chooseDifferentAvatar : selectAvatar,
    );
  }
}
