import { BaseRouter } from 'site/core/routers/BaseRouter';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';

/** The screens that one game has of its own, open to everybody. Content may take the game away, and its routes with it. */
export abstract class GameRouter extends BaseRouter {
  abstract get classname(): string;
  override async show(...screen: Parameters<BaseRouter['show']>) {
    if (GameConfigurationManager.getGameConfiguration(this.classname)) await super.show(...screen);
    else NavigationUtils.replace('#');
  }
}
