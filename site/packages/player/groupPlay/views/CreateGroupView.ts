/*
 * Asks for the settings of a new group and keeps them as the draft in creation, from which the
 * later pages go on. The form starts from the defaults, overlaid with a draft that exists already,
 * so a player who comes back finds their entries. GroupFormView checks the form and calls save
 * with the common settings; save adds the fields that this page alone has.
 */
import { valuesIn } from 'site/core/utils/forms/sendWhenValid';
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import CreateGroupHeaderTmpl from '../templates/CreateGroupHeaderTmpl.html';
import { CREATE_PAGE, creation, type GroupDraft, isPastStart, stageNames } from '../utils/groupDraft';
import { GroupFormView } from './GroupFormView';

/**
 * A draft's values are spread over these, so they show where the draft has none.
 */
const NEW_GROUP = { type: 'Public', name: '', maxMembers: 10, avatarId: '' };

export class CreateGroupView extends GroupFormView {
  override render() {
    const words = texts.groupPlay;
    // A game without showOrder counts as 0 and so comes before one with 1.
    const games = Object.values(GameConfigurationManager.getAllGames())
      .filter(({ showInGroupPlay }) => showInGroupPlay)
      .sort((a, b) => (a.showOrder ?? 0) - (b.showOrder ?? 0));
    const header = CreateGroupHeaderTmpl({ names: stageNames(), stage: 1 });
    this.renderPlainHeader({ title: words.createGroup, backUrl: '#player/groupPlay', headerFlowCancel: true });
    return this.drawForm(
      { ...NEW_GROUP, ...creation.draft, games, header, action: texts.next },
      {
        rules: { groupStartDate: { dateInPast: true } },
        ownRules: { dateInPast: { test: (day) => !isPastStart(day), message: () => words.pastStartDateMsg } },
        messages: {
          groupName: {
            required: words.groupNameReq,
            rangelength: words.groupNameLength,
            regex: words.groupNameRegexMsg,
          },
          groupStartDate: { required: words.groupStratDateReq },
          activity: words.gameTypeReq,
        },
      },
    );
  }

  protected override save(settings: Pick<GroupDraft, 'name' | 'maxMembers' | 'avatarId'>) {
    const {
      groupStatus: type,
      groupStartDate: startDate,
      activity,
    } = valuesIn<'groupStatus' | 'groupStartDate' | 'activity'>(this.$('form'));
    // The draft is replaced as a whole. The invitation is carried over, but a wager chosen before
    // is not, since it may belong to another game.
    creation.draft = { ...settings, type, startDate, activity, invitation: creation.draft?.invitation };
    FavoritesManager.resetState();
    this.redirect(`${CREATE_PAGE}/${activity}/0`);
  }
}
