import type { GameConfig } from 'site/game/common/GameConfig';

/** The game has no jackpot: its motto takes the place. */
export const bubblixHeadline = ({ i18n }: GameConfig) => ({ prize: { label: i18n?.jackpotLabel ?? '', amount: '' } });
