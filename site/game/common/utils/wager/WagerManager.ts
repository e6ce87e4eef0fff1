import { MobileConfig } from 'site/config/MobileConfig';
import { atLogout } from 'site/core/utils/session/ofPlayer';
import { perRun } from 'site/core/utils/storage/storage';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';

/** In the tab's own store: an address within an edit outlives what is in memory. */
const PAGE_OF_EDITED = 'pageOfEditedTicket';

const playsOf = (model: WagerModel) => JSON.stringify(model.get('rows'));

let wager: WagerModel | undefined;
/** With the plays that it is kept with. */
let edited: { ticket: WagerModel; plays: string } | undefined;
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
    edited = undefined;
    quantity = 1;
  },

  /** Takes a ticket to be changed, which the player finds on that page until it is saved. */
  edit(ticket: WagerModel, page: string) {
    WagerManager.putWagerModel(ticket);
    edited = { ticket, plays: playsOf(ticket) };
    perRun.set(PAGE_OF_EDITED, page);
  },
  /** No more once it was saved or given up, nor after a reload. */
  isEditing: () => !!wager && wager === edited?.ticket,
  /** Where the ticket is kept that was edited last. */
  getPageOfEdited: () =>
    perRun.get<string>(PAGE_OF_EDITED) ?? (MobileConfig.allowShoppingCart ? '#cart' : '#myFavorites'),
  /** Whoever gives the wager up now loses chosen numbers. */
  hasUnkeptPlays: () => !!wager?.get('rows')?.length && !(WagerManager.isEditing() && playsOf(wager) === edited?.plays),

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
