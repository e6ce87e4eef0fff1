import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import type { GameConfig } from 'site/game/common/GameConfig';
import { texts } from 'site/nls/i18n';

/** So many different numbers of the game, in the order in which the platform drew them. */
export async function quickPickNumbers(game: GameConfig, count: number): Promise<number[]> {
  const numbers = await services.getQuickPicks({ ...game, minPrimarySelections: count }, 1, true).then(
    ({ model }) => model[0]?.boards[0],
    () => undefined,
  );
  if (!numbers?.length) throw new ErrorForPlayer(texts.generalError);
  return numbers;
}
