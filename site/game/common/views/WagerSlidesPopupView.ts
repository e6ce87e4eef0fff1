import { $, type DomEvent, type Fields } from 'site/core/framework';
import { BaseCarouselPopupView } from 'site/core/views/BaseCarouselPopupView';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import WagerSlidesPopupTmpl from 'site/game/common/templates/WagerSlidesPopupTmpl.html';
import { countOf } from 'site/game/common/utils/countOf';
import { generateBoards } from 'site/game/common/utils/wager/boardRows';
import { drawsOf } from 'site/game/common/utils/wager/prices';

/** Wagers of one game, one at a time, each with what can be done with it. */
export abstract class WagerSlidesPopupView extends BaseCarouselPopupView {
  declare templateParams: { game: GameConfig; wagers: WagerModel[] } & Fields;

  /** The popup's `id`, the `title` behind the game's name, and what stands before that name `whenEmpty`. */
  abstract frame(): Fields;

  /** `options` and `actions` are markup. */
  abstract slideOf(wager: WagerModel): { cost: string; options?: string; actions: string };

  override get carouselOptions() {
    return { arrows: this.templateParams.wagers.length > 1, dots: false };
  }

  override getTemplate() {
    const slides = this.templateParams.wagers.map((wager) => ({
      ...this.slideOf(wager),
      plays: countOf(wager.get('rows').length, 'onePlay', 'plays'),
      draws: drawsOf(wager),
      boards: generateBoards(wager, { marks: 'count' }),
    }));
    return (data?: Fields) => WagerSlidesPopupTmpl({ ...data, ...this.frame(), slides });
  }

  /** That of the slide that was tapped. */
  protected wagerAt({ currentTarget }: DomEvent) {
    return this.templateParams.wagers[
      Number($(currentTarget).closest('[data-index]').attr('data-index'))
    ] as WagerModel;
  }
}
