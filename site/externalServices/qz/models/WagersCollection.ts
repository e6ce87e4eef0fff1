import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import type { Wager } from 'site/externalServices/qz/models/Wager';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';

/** The player's wagers, or those of a cart, which come as a bare list. */
export class WagersCollection extends BaseCollection<WagerModel> {
  override get model() {
    return WagerModel;
  }

  override url() {
    return `${MobileConfig.drawGamesServiceHost}/draw-games/wagers`;
  }

  override parse(reply: Wager[] | { wagers?: Wager[] }) {
    return (Array.isArray(reply) ? reply : (reply.wagers ?? [])).map((wager) => new WagerModel(wager, { parse: true }));
  }
}
