import { BaseRouter, type StartOptions } from 'site/core/routers/BaseRouter';

/** Who may see the page, and its screen. */
const pages: Record<string, [permission: 'Edit' | 'full', load: () => Promise<object>]> = {
  yondles: ['full', () => import('./views/MainView')],
  'yondles/send': ['Edit', () => import('./views/SendGift1View')],
  'yondles/send/2': ['Edit', () => import('./views/SendGift2View')],
  'yondles/enterGiftCode': ['Edit', () => import('./views/EnterGiftCodeView')],
};

/** Money that players give each other. */
export class YondlesRouter extends BaseRouter {
  override initialize(options: StartOptions) {
    super.initialize(options);
    for (const [pattern, [, load]] of Object.entries(pages)) this.route(pattern, pattern, () => this.show(load));
  }

  override permissions() {
    return Object.fromEntries(Object.entries(pages).map(([pattern, [permission]]) => [pattern, permission]));
  }
}
