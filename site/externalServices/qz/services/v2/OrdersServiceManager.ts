/*
 * Reads the player's orders: one by its own id, one by the cart it came from, or a span of dates
 * page by page. Single orders fill a model and must have an `id`, while the history stays a plain
 * record.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { recordWith } from 'site/core/utils/http/expectations';
import { type Order, type OrderHistory, OrderModel } from 'site/externalServices/qz/models/OrderModel';
import { callAddress, callService } from 'site/externalServices/qz/services/callService';
import { historyCopy, spanQuery } from 'site/externalServices/qz/utils/histories';

const GET = 'ERROR.OVK.Player.Orders.GetOrders';

const address = (...path: (string | number)[]) =>
  [`${MobileConfig.playersServiceHost}/players/self/orders`, ...path.map(encodeURIComponent)].join('/');

export const OrdersServiceManager = {
  getOrder: (id: string | number) =>
    callService<OrderModel, Order>(new OrderModel(), 'read', GET, { url: address(id), expects: recordWith('id') }),

  /** `page` is counted from 1. */
  getOrderHistory(
    from: Date,
    to: Date,
    useCache = false,
    { lotteryTransactionType }: { lotteryTransactionType?: string } = {},
    page = 0,
  ) {
    // "In progress" becomes "IN_PROGRESS"; an empty text becomes undefined, like a missing one.
    const status = lotteryTransactionType?.toUpperCase().replaceAll(' ', '_') || undefined;
    // Page 0 sends neither page nor size, page 1 only size 20, and page 3 both. Status and page
    // also go to historyCopy, since they change the reply.
    return callAddress<OrderHistory>(address(), 'read', GET, {
      query: {
        ...spanQuery(from, to),
        status,
        page: page > 1 ? page : undefined,
        size: page ? 20 : undefined,
      },
      ...(useCache && { localstorage: historyCopy('order-history', from, to, status ?? '', page) }),
    });
  },

  getOrderByCartId: (cartId: string | number, quiet?: boolean) =>
    callService<OrderModel, Order>(new OrderModel(), 'read', GET, {
      url: address('cart', cartId),
      quiet,
      expects: recordWith('id'),
    }),
};
