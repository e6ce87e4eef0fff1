import { MobileConfig } from 'site/config/MobileConfig';
import { currencyDollarToCentDeformatted } from 'site/core/utils/common/money';
import type { GroupSearch } from 'site/externalServices/qz/models/GroupModel';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';

/** What stands in the filter's panel; prices are in dollars. */
export type GroupFilter = Partial<
  Record<'activity' | 'leaderName' | 'memberName' | 'deactivated' | 'minPrice' | 'maxPrice', string>
>;

/** An empty field asks for nothing. */
export function searchOf({
  activity,
  leaderName,
  memberName,
  deactivated,
  minPrice,
  maxPrice,
}: GroupFilter): GroupSearch {
  return {
    availability: !deactivated,
    ...(activity && { activity }),
    ...(leaderName && { leaderName }),
    ...(memberName && { memberName }),
    ...(minPrice && { minPrice: currencyDollarToCentDeformatted(minPrice) }),
    ...(maxPrice && { maxPrice: currencyDollarToCentDeformatted(maxPrice) }),
  };
}

/** The configuration names them as the web site does, and more than this lottery has. */
export const filterGames = () =>
  MobileConfig.groupPlay.gameNames.flatMap((name) =>
    Object.values(GameConfigurationManager.getAllGames()).filter(({ classname, portalPageName }) =>
      [classname, portalPageName].includes(name),
    ),
  );
