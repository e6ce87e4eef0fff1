/*
 * Names the settings a page can hand over when it embeds a game, once as a table that exists at
 * run time and once as types that vanish on compilation. Neither is derived from the other, so a
 * setting that is added or renamed has to be changed in both. Each text declared in the language
 * type is optional, so code that reads one has to cope with its absence.
 */
import type { MoneyFormat } from '../shared/moneyFormat';
import { type ControllerParameters, isPositive, parameterTable } from '../shared/parameters';
import type { RevealDetails } from '../shared/records';
import type { ServiceSettings } from './ResourceService';

/**
 * The names stand in one text, parted by spaces and line breaks. A setting that needs a type and a
 * check of its own gets an entry in the second argument, as the bar height does with a positive
 * number.
 */
export const PARAMETERS = parameterTable(
  `autoRevealEnabled balanceDisplayInGame channel clientId compulsionDelayInSeconds currency demosB4Move2MoneyButton
  demoSupported deviceCapabilities encourageToLogIn encourageToLogInFunction ovkRequestHeaders ovkTimeoutPeriodInSeconds
  ovkTimeoutNumberOfRetries exitFunction fixedConfigurationSpotPrice gameType gameTypeInfo harnwickPhase
  harnwickUIBarHeight locale modifyRevealDetailsFunction moveToMoneyButtonEnabledWhilePlaying orientationSetBySite
  playerMovedToMoneyGameFunction playerWantsToBuyFunction revealHeightToUse revealVersionId revealWidthToUse
  screenEnvironment secondsDelayB4ResultScreen secondsDelayUpdateRevealData sessionTimeOutInMinutes siteId
  soundStartDisabled subChannel targetDivId urlOVKAccount urlGameFolder urlHarnwickFolder urlOVKReveal urlOVKWagerBuy
  urlOVKWagerTry wagerPurchasedOrFinishedFunction wagerType`,
  { harnwickUIBarHeight: ['number', false, isPositive] },
);

type Answer = (yes: boolean) => void;

export interface Parameters extends ControllerParameters, ServiceSettings {
  channel: string;
  subChannel: string;
  /** 0: no warning. */
  sessionTimeOutInMinutes: number;
  encourageToLogIn?: boolean;
  /** Answers whether the player goes to sign in. */
  encourageToLogInFunction?(answer: Answer, texts: object): void;
  /**
   * Price and balance can both be missing, so a host can't rely on them for the question it shows.
   */
  playerWantsToBuyFunction?(answer: Answer, price?: number, balance?: number): void;
  /**
   * Has to return the details, even if the host only changes the object it was given.
   */
  modifyRevealDetailsFunction?(details: RevealDetails): RevealDetails;
  wagerPurchasedOrFinishedFunction?(): void;
  exitFunction?(message: object): void;
}

/** A site's section of the language file. */
export interface Language extends MoneyFormat {
  warningMessage?: string;
  exitButton?: string;
  continueButton?: string;
  outdatedOSMessage?: string;
  logInMessage1?: string;
  logInMessage2?: string;
  logInButtonMessage?: string;
  declineLogInButtonMessage?: string;
  genericErrorText?: string;
  otherError?: string;
  errors?: Record<string, string>;
}
