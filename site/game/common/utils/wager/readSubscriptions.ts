import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import type { ListPage } from 'site/core/widgets/EndlessList';
import type { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';

export const SUBSCRIPTIONS = '#player/mysubscriptions';

const LISTED = 'ACTIVE,CANCELLED,CANCELLED_INVALID_PAYMENT,PAUSED,FINISHED';
/** A ticket may lead to one that no list shows. */
const EVERY_STATUS = `${LISTED},EXPIRED,CANCELED,PENDING,TERMINATED`;
const STATUSES: Record<string, string> = { ALL: LISTED, CANCELLED: 'CANCELLED,CANCELLED_INVALID_PAYMENT' };

/** The first page of those that a choice of the filter stands for. */
export const listSubscriptions = (choice: string) => readPage(STATUSES[choice] ?? choice, 20);

export async function findSubscription(id: string): Promise<SubscriptionModel> {
  let page: ListPage<SubscriptionModel> | undefined = await readPage(EVERY_STATUS, 100);
  for (; page; page = await page.next?.()) {
    const found = page.items.find((subscription) => String(subscription.id) === id);
    if (found) return found;
  }
  throw new ErrorForPlayer(texts.subscriptionCannotBeFound);
}

/** Newest first, within the page. */
async function readPage(statuses: string, size: number, page = 0): Promise<ListPage<SubscriptionModel>> {
  // The open draws tell which games can be subscribed to.
  await GameConfigurationLoader.whenLoaded();
  const games = GameConfigurationManager.getSubscribableGames();
  const { model, body } = await services.getSubscriptions(statuses, games, page, size, true);
  return {
    items: model.newestFirst(),
    next: body.nextPageUrl ? () => readPage(statuses, size, page + 1) : undefined,
  };
}
