import type { GameConfig, WizardType } from 'site/game/common/GameConfig';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';

/** The steps of each family of games; the first is the game's own page. */
const STEPS: Record<WizardType, string[]> = {
  drawBasedGames: ['Zero', 'One', 'Two', 'Three'],
  pickGames: ['Zero', 'One', 'Two', 'Three', 'Four'],
  kenoGames: ['Zero', 'One', 'Two'],
  bubblixGames: ['Zero', 'One', 'Two'],
};

const screens = import.meta.glob<object>('../*/views/WagerWizardStep*View.ts');

/** Finds the screen of a step, by the game's family. */
export const WizardDispatcher = {
  hasStep: ({ wizardType }: GameConfig, step: string | number) =>
    !!wizardType && /^\d$/.test(String(step)) && Number(step) < STEPS[wizardType].length,

  /** What can be played must be known before a wager is begun; the game's own page also comes without. */
  async loadStep(game: GameConfig, step: number): Promise<object> {
    const family = game.wizardType as WizardType;
    const load = screens[`../${family}/views/WagerWizardStep${STEPS[family][step]}View.ts`] as () => Promise<object>;
    if (step > 0) await GameConfigurationLoader.requireRules([game]);
    return load();
  },
};
