/*
 * Lists what the player reads when a call about payment sources, orders, the cart, player cards or
 * adding funds fails. The entries follow the operation keys, some of which end in the kind of
 * account and carry their own wording for it. Limits, self-exclusion and location refusals use
 * shared constants; at checkout the location refusal has a constant of its own, separate from the
 * one for wagers and subscriptions.
 */
import type { FailureTable } from 'site/nls/messages/failureRows';
import {
  cardLimitReached,
  generalError,
  outsideStateAtCheckout,
  purchaseLimitReached,
  selfExcluded,
  withSupport,
} from 'site/nls/messages/standardTexts';

/**
 * Four operations have no `otherwise`: `PaymentSources`, `VerifyBankAccount`, `ERROR.OVK.Player`
 * and `ERROR.OVK.TOPUP`. They yield rows for their listed codes only, so a code beyond those finds
 * no general text under the bare key here; `GENERAL_ERROR` is an ordinary code and becomes
 * `ERROR.OVK.TOPUP.GENERAL_ERROR`. Operations that extend another's key are independent: the three
 * for deleting a source each hold their own copy of the `ACCOUNT_NOT_FOUND` text, and a new
 * wording has to be entered in each. A code added to `PaymentSources` must not be named like an
 * operation below it, such as `AddBankAccount`, or both give the same key.
 */
export const payments: FailureTable = {
  'ERROR.OVK.Player.PaymentSources.GetPaymentSources': withSupport('Unable to get payments, please try again.'),
  'ERROR.OVK.Player.PaymentSources.GetPaymentSources.BankAccount': withSupport(
    'Error getting Bank Accounts, please try again.',
  ),
  'ERROR.OVK.Player.PaymentSources.GetPaymentSources.CreditDebitAccount': 'Error getting Payment Cards',
  'ERROR.OVK.Player.PaymentSources.DeletePaymentSources': {
    otherwise: withSupport('Unable to delete account, please try again.'),
    ACCOUNT_NOT_FOUND: 'Tried to delete an non-existing account, or an account that does not belong to the player',
  },
  'ERROR.OVK.Player.PaymentSources.DeletePaymentSources.BankAccount': {
    otherwise: withSupport('Unable to delete account, please try again.'),
    ACCOUNT_NOT_FOUND: 'Tried to delete an non-existing account, or an account that does not belong to the player',
  },
  'ERROR.OVK.Player.PaymentSources.DeletePaymentSources.CreditDebitAccount': {
    otherwise: 'Unable to delete account',
    ACCOUNT_NOT_FOUND: 'Tried to delete an non-existing account, or an account that does not belong to the player',
  },
  'ERROR.OVK.Player.PaymentSources.AddBankAccount': withSupport('Error adding bank account, please try again.'),
  'ERROR.OVK.Player.PaymentSources': {
    ACCOUNT_TYPE_LIMIT_EXCEEDED: 'Limit exceeded on accounts added',
  },
  'ERROR.OVK.Player.PaymentSources.AddPaymentCard': {
    otherwise: withSupport('Error adding payment card, please try again.'),
    DEPOSIT_LIMITS_EXCEEDED: cardLimitReached,
    TOKEN_NOT_AUTHORIZED:
      'Your email address requires verification to use all of our services. Please go to your mailbox and follow instructions provided in the message.',
    TRANSFER_FAILED:
      "We're having problems processing your payment. Check your account to make sure you have enough available funds.",
  },
  'ERROR.OVK.Player.PaymentSources.SetPreferredAccount': {
    otherwise: 'Error setting preferred account',
    ACCOUNT_NOT_FOUND: 'Tried to set an non-existing account, or an account that does not belong to the player.',
  },
  'ERROR.OVK.Player.PaymentSources.SetPreferredAccount.CreditDebitAccount': {
    otherwise: 'Error setting preferred account',
    ACCOUNT_NOT_FOUND: 'Tried to set an non-existing account, or an account that does not belong to the player.',
  },
  'ERROR.OVK.Player.PaymentSources.VerifyBankAccount': {
    BAD_AMOUNTS: 'Verification amounts do not match.',
    INVALID_OPERATION: 'The operation you were trying to perform was invalid. Please try again.',
  },
  'ERROR.OVK.Player.Orders.GetOrders': withSupport('Error getting orders, please try again.'),
  'ERROR.OVK.Player.ORDER': {
    otherwise: withSupport('There was an issue with your order, please try again.', 'at'),
    PAYMENT_FAILED: 'There is a problem with purchase with card. Please verify your card details.',
    SPENDING_LIMIT_EXCEEDED: purchaseLimitReached,
    PAYMENT_LIMITS_EXCEEDED: purchaseLimitReached,
    DAILY_SPENDING_LIMIT_EXCEEDED: purchaseLimitReached,
    WEEKLY_SPENDING_LIMIT_EXCEEDED: purchaseLimitReached,
    MONTHLY_SPENDING_LIMIT_EXCEEDED: purchaseLimitReached,
    NOT_ENOUGH_FUNDS:
      'Unfortunately, your selected payment source has reached the credit limit. Please select an alternate payment source to complete your purchase.',
    CART_EMPTY: 'Cart is empty please try again',
    CART_ALREADY_PROCESSED: 'The cart item is already processed.Should not be here. Need to check why',
    CHECKOUT_REJECTED: 'The cart is rejected. Please contact the player hot line at 1-877-555-0142 for more info.',
    GEO_COMPLIANCE: outsideStateAtCheckout,
    GEO_COMPLIANCE_DEVICE_AUTH_FAILED: outsideStateAtCheckout,
    GEO_COMPLIANCE_DENIED: outsideStateAtCheckout,
    PLAYER_IS_SELF_EXCLUDED: selfExcluded,
  },
  'ERROR.OVK.Player.ADDTOCART': {
    otherwise: 'An error occurred during adding the item(s) to the cart',
    CANNOT_CALCULATE_SUBSCRIPTION_PRICE: 'An error occurred during adding the item(s) to the cart',
    SOFT_LIMIT_REACHED: 'You have reached the maximum number of items allowed in a single cart purchase.',
  },
  'ERROR.OVK.Player': {
    CART_ALREADY_EXISTS: 'U already have a cart item',
    TOKEN_ALREADY_ACTIVATED: 'Your account is already active, please login to play',
  },
  'ERROR.OVK.Player.Cards': {
    otherwise: withSupport('Error updating player card, please try again.'),
    CARD_NOT_ACTIVE: 'Error updating player card. Card is not active.',
    PLAYER_NOT_FOUND: generalError,
    CARD_EQUAL_TO_EXISTING: generalError,
    CARD_NON_MATCHING_CARD: generalError,
    INVALID_WALLET_STATE: generalError,
    SYSTEM: generalError,
    PLAYER_IS_SELF_EXCLUDED: 'Player self excluded',
  },
  'ERROR.OVK.Player.TILLVANE': {
    otherwise: generalError,
    SESSION_TIMED_OUT: 'You have exeeded your session limits, please log-in once session limits are refreshed',
  },
  'ERROR.OVK.TOPUP': {
    GENERAL_ERROR: 'Unable to add funds to your account.',
    TRANSACTION_NOT_FOUND: 'This card is not valid or could not be processed.',
    TRANSACTION_ALREADY_PERFORMED: 'This card has already been used.',
    MISSING_BARCODE: 'This is not a valid card. Please try again.',
    BARCODE_NOT_FOUND: 'Card not found, please check and try again.',
  },
};
