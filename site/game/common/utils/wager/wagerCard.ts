/*
 * Builds the markup of a ticket from a priced wager, along with the smaller texts and the click
 * handler that such a ticket needs. `wagerCard` first settles the number of draws, then hands it
 * to the summary and the detail rows, so that both tell the same number. The rows are gathered as
 * label and value pairs and rendered into the card in one go. Whether the details are open is kept
 * in the `hidden` property of the rendered element, which `toggleDetails` reads and flips.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { $, type DomEvent } from 'site/core/framework';
import { formatNumber, inDollars } from 'site/core/utils/common/money';
import { asWord } from 'site/core/utils/common/words';
import type { SharedValues } from 'site/core/widgets/SocialSharingWidget';
import type { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import WagerCardTmpl from 'site/game/common/templates/WagerCardTmpl.html';
import WagerDetailsTmpl from 'site/game/common/templates/WagerDetailsTmpl.html';
import { countOf } from 'site/game/common/utils/countOf';
import { texts } from 'site/nls/i18n';
import 'site/game/common/views/purchase.css';
import { generateBoards } from './boardRows';
import { flattenRow } from './boards';
import { gameOf } from './gameOf';
import { chargeOf, drawsOf } from './prices';
import { WagerUtils } from './WagerUtils';
import { addOnDetails, describeWager, type WagerDetail } from './wagerDetails';

/** A wager that the platform has priced, as a ticket: in the cart, on receipts, in popups. */
export interface WagerCard {
  wager: WagerModel;
  subscription?: SubscriptionModel;
  /** By which `cardIdAt` tells it from the others. */
  id?: string | number;
  /** Stands in the place of what it costs. */
  cost?: string;
  /** Come before what the player chose. */
  details?: WagerDetail[];
  /** Markup below the boards. */
  actions?: string;
  /** Icons beside "Show Details". */
  tools?: ('share' | 'favorite' | 'delete')[];
}

/** For the `events` of a view that shows such cards. */
export const wagerCardEvents = { 'click [data-qz-selector=wager-details-trigger]': toggleDetails };

export function wagerCard({ wager: own, subscription, details = [], cost, ...parts }: WagerCard): string {
  // Stays undefined without a subscription, so the `??` fallbacks below turn to the wager itself;
  // a subscription with no duration yet counts as 1.
  const subscribed = subscription && (subscription.get('subscriptionDuration') ?? 1);
  // The clone takes the subscription's duration, so the caller's wager keeps its own: with 5 draws
  // in the wager and 26 in the subscription, the card describes 26 and the wager still holds 5.
  const wager = subscribed ? own.clone().set('duration', subscribed) : own;
  const draws = subscribed ?? drawsOf(wager);
  const game = gameOf(wager);
  const { money, points } = chargeOf(wager, subscribed ?? 1);
  // The order here is the order on the card, after any `details` of the caller. The wager's own
  // rows wait until the game's matrix is loaded.
  const choices = [
    { label: texts.gameName, value: game.displayName ?? wager.get('gameName') ?? '' },
    ...(game.isGameMatrixLoaded ? describeWager(wager, draws) : []),
    ...(game.isKeno ? [quickPicked(wager)] : []),
    ...(subscription ? describeSubscription(subscription) : []),
  ];
  // `parts` is spread first, so the values worked out here win over it. The cost is the caller's
  // text if there is one, else points when they are not zero, else dollars.
  return WagerCardTmpl({
    ...parts,
    texts,
    game,
    name: game.displayName ?? wager.get('gameName'),
    cost: cost ?? (points ? formatPoints(points) : inDollars(money)),
    summary: summaryOf(wager, draws),
    mark: subscription && (subscription.get('autoRenew') ? texts.cartContinuousPlay : texts.typeSubscription),
    boards: generateBoards(wager),
    details: WagerDetailsTmpl({ details: [...details, ...choices] }),
  });
}

/**
 * Gives the id as the text of an attribute, so a card made with the number 7 answers "7";
 * undefined when the event lies outside a card.
 */
export const cardIdAt = ({ currentTarget }: DomEvent) =>
  $(currentTarget).closest('[data-card-id]').attr('data-card-id');

export const formatPoints = (points: number) => `${formatNumber(points)} ${texts.points}`;

/** "2 plays, 3 draws". */
export const summaryOf = (wager: WagerModel, draws = drawsOf(wager)) =>
  `${countOf(wager.get('rows').length, 'onePlay', 'plays')}, ${countOf(draws, 'oneDraw', 'draws')}`;

export const kenoDetails = (wager: WagerModel): WagerDetail[] => [
  { label: texts.consecutiveDraws, value: wager.get('duration') },
  ...addOnDetails(wager),
  quickPicked(wager),
];

/** What a player tells friends of a ticket; `gameName` is the game's word in the patterns. */
export function sharedValuesOf(wager: WagerModel, gameName: string): SharedValues {
  // One text for each board, its numbers parted by spaces; the message then joins the boards with
  // "and".
  const numbers = wager.get('rows').map((row) => `${flattenRow(row).join(' ')} `);
  return {
    message: [gameName, numbers.join(' and '), texts.sharing.downloadLink],
    image: [MobileConfig.serviceHostExact, gameName],
    subject: [texts.sharing.s2nUpcommingTitle],
  };
}

/**
 * An unset description or an empty list of draw days becomes an empty text, and the filter at the
 * end drops its row. The yes or no rows carry a word even when the answer is no.
 */
function describeSubscription(subscription: SubscriptionModel): WagerDetail[] {
  const { subscriptionDuration = 1, drawDays = [], autoRenew, autoTopUp, description } = subscription.attributes;
  return [
    {
      label: texts.typeSubscription,
      value: WagerUtils.createSubscriptionText(subscriptionDuration, subscription.getGameName()),
    },
    {
      label: texts.drawDays,
      value: drawDays.map(asWord).join(', '),
    },
    { label: texts.cartContinuousPlay, value: yesOrNo(autoRenew) },
    { label: texts.autoTopUp, value: yesOrNo(autoTopUp) },
    { label: texts.subscriptionDescription, value: description ?? '' },
  ].filter(({ value }) => value);
}

const yesOrNo = (isSo: unknown) => (isSo ? texts.yes : texts.no);

/**
 * Judges by the first number of the first board alone; a wager without boards counts as not quick
 * picked.
 */
const quickPicked = (wager: WagerModel) => ({
  label: texts.keno.quickpicked,
  value: yesOrNo(wager.get('rows')[0]?.primary[0]?.quickPick),
});

/**
 * Acts within the `article` around the trigger, so other cards on the page stay as they are.
 * `closedLabel` is for callers whose trigger has another text while closed.
 */
export function toggleDetails({ currentTarget }: DomEvent, closedLabel = texts.showDetails) {
  const details = $(currentTarget).closest('article').find('[data-qz-selector=wager-details]');
  // Read before the change: details that are hidden now are about to open, and the same value sets
  // `aria-expanded` and the label.
  const opens = details.prop('hidden');
  details.prop('hidden', !opens);
  $(currentTarget)
    .attr('aria-expanded', String(opens))
    .html(opens ? texts.hideDetails : closedLabel);
}
