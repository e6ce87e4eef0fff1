import { atLogout } from 'site/core/utils/session/ofPlayer';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';

let wager: WagerModel | undefined;
let quantity = 1;
let subscription: SubscriptionModel | undefined;
let playslipWagers: WagerModel[] | undefined;
let currentPlayslipWager: WagerModel | undefined;

/**
 * What the player puts together over several screens, until the app ends: one wager and one subscription, whatever their
 * game, and the wagers to be shown to a retailer. Every screen gets the same object and sees each other's changes.
 */
export const WagerManager = {
  /** Gives up whatever was being built. */
  clear() {
    WagerManager.deleteWagerModel();
    WagerManager.deleteSubscriptionModel();
  },

  getWagerModel(): WagerModel {
    wager ??= new WagerModel({ multiplier: false, rows: [] });
    return wager;
  },
  /** A subscription to another wager goes, since the steps would show that one. */
  putWagerModel(model: WagerModel) {
    if (WagerManager.isSubscription() && subscription?.get('wager') !== model) subscription = undefined;
    if (model !== wager) quantity = 1;
    wager = model;
  },
  deleteWagerModel() {
    wager = undefined;
    quantity = 1;
  },

  /** How many tickets of the same wager. */
  getQuantity: () => quantity,
  setQuantity(count: number) {
    quantity = count;
  },

  getSubscriptionModel(): SubscriptionModel {
    subscription ??= new SubscriptionModel();
    return subscription;
  },
  putSubscriptionModel(model: SubscriptionModel) {
    subscription = model;
  },
  deleteSubscriptionModel() {
    subscription = undefined;
  },
  /** The player subscribes instead of playing once. */
  isSubscription: () => !!subscription?.get('wager'),

  getPlayslipWagers: () => playslipWagers,
  putPlayslipWagers(wagers: WagerModel | WagerModel[]) {
    playslipWagers = [wagers].flat();
  },
  getPlayslipWagerByCID: (cid: string) => playslipWagers?.find((each) => each.cid === cid),
  /** Puts a changed wager in the place of the one that it was made from. */
  updatePlayslipWager(changed: WagerModel) {
    const isSame = ({ id, cid }: WagerModel) => (id !== undefined && id === changed.id) || cid === changed.cid;
    const place = playslipWagers?.findIndex(isSame) ?? -1;
    playslipWagers = playslipWagers?.map((each, index) => (index === place ? changed : each));
  },

  /** The one that is being changed. */
  getCurrentPlayslipWager: () => currentPlayslipWager,
  putCurrentPlayslipWager(model: WagerModel) {
    currentPlayslipWager = model;
  },
};

// A subscription that the platform plays, an item of the cart and a ticket's playslip are their player's; what a visitor
// could have built too may stay.
atLogout(function forgetWhatWasKept() {
  if (subscription?.has('status') || subscription?.id || wager?.id) WagerManager.clear();
  playslipWagers = undefined;
});
