/*
 * Leads four addresses to views that are imported on demand. The router's permission is 'Edit',
 * and the start page alone is given 'full' instead.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

/** Money that players give each other. */
export class YondlesRouter extends BaseRouter {
  override pages() {
    return {
      yondles: () => import('./views/MainView'),
      'yondles/send': () => import('./views/SendGift1View'),
      'yondles/send/2': () => import('./views/SendGift2View'),
      'yondles/enterGiftCode': () => import('./views/EnterGiftCodeView'),
    };
  }

  override get permission() {
    return 'Edit';
  }

  override permissions() {
    return { yondles: 'full' };
  }
}
