/*
 * Runs the game between an outside controller, which calls the public methods, and the Stage,
 * which shows the result. The init method must come first, since it creates the stage and the
 * initial price choice. A ticket then arrives through startUserInteraction, its fields are opened,
 * and the controller is told when the last one has been seen. After that enterResultScreenState
 * shows the outcome. The set of opened places is the state that ties clicks, restored tickets and
 * the end of a round together.
 */
import type { ErrorRecord, Game, PrizeDetails, Wager } from 'site/game/einstants/libs/shared/records';
import type { HarnwickVersion2 } from 'site/game/einstants/libs/version2/HarnwickVersion2';
import { type Action, Stage } from './Stage';

interface StartRecord {
  targetDivId: string;
  urlGameFolder: string;
  wagerType: string;
  harnwickPhase: number;
  autoRevealEnabled: boolean;
  compulsionDelayInSeconds: number;
  demosB4Move2MoneyButton?: number;
  gameConfigurationDetails: { pricePointGameDefault: number; revealConfigurations: PrizeDetails[] };
}

const RULE = 'Find three alike and win their prize.';

/** Both versions answer the same calls. */
const controller = () => window.vbq?.harnwick as HarnwickVersion2;
const money = (amount: number) => controller().formatCurrency({ amount }).formattedAmount;
const exit = () => controller().playerWantsToExit();

/** Nine fields hide nine prizes; the ticket has settled beforehand whether three of them are alike. */
export class ThreeAlike implements Game {
  declare private start: StartRecord;
  declare private stage: Stage;
  declare private choice: PrizeDetails;
  declare private ticket: Wager;
  private opened = new Set<number>();
  private isTry = false;
  private countdown: ReturnType<typeof setTimeout> | undefined;

  init(start: StartRecord) {
    const { revealConfigurations, pricePointGameDefault } = start.gameConfigurationDetails;
    this.start = start;
    this.isTry = start.wagerType === 'TRY';
    // Falls back to the first configuration if none has the default price, so the list must not be
    // empty.
    this.choice = revealConfigurations.find(({ price }) => price === pricePointGameDefault) ?? revealConfigurations[0]!;
    this.stage = new Stage(exit);
    controller().gamePreInited();
  }

  async startAssetLoading() {
    try {
      // The file name is appended directly, so the folder has to end in a slash.
      const theme = await (await fetch(`${this.start.urlGameFolder}theme.json`)).json();
      this.stage.dress(theme.name, theme.hue);
    } catch {
      // Reached when the request fails, the answer is not JSON, or the theme has no name. The game
      // then goes on with this look.
      this.stage.dress('Three Alike', 250);
    }
    this.stage.markTry(this.isTry);
    this.showTopPrize();
    // Added to the page after it has been dressed, so the player does not see it without name and
    // colour.
    this.stage.enter(document.getElementById(this.start.targetDivId) as HTMLElement);
    controller().assetsLoadedAndGameReady();
  }

  initialize() {
    // A tick still pending from the replay countdown would otherwise overwrite the buttons offered
    // below.
    clearTimeout(this.countdown);
    this.stage.cover();
    this.stage.say(RULE);
    this.offerPlay(this.isTry ? 'Try for free' : 'Play', (request) => controller().playerWantsToPlay(request));
  }

  reInitialize() {
    // Must be set before initialize, which chooses the button label by it.
    this.isTry = false;
    this.stage.markTry(false);
    this.initialize();
  }

  startUserInteraction(ticket: Wager) {
    this.ticket = ticket;
    // Restores opened places from single digits, the form in which open saves them: "048" gives 0,
    // 4 and 8. Without data the set is empty.
    this.opened = new Set(ticket.wagerData?.match(/\d/g)?.map(Number));
    const fields = this.divisions.map((division) => ({
      division,
      amount: money(ticket.prizeTable?.find((prize) => prize.division === division)?.prize ?? 0),
    }));
    this.stage.deal(fields, (place) => this.open([place]));
    this.stage.say(RULE);
    const revealAll = { label: 'Reveal all', isQuiet: true, act: () => this.open([...fields.keys()]) };
    // Comes before endIfAllOpen, whose waiting sign would otherwise be replaced by these buttons.
    this.stage.offer(this.start.autoRevealEnabled ? [revealAll] : []);
    // Goes straight to the stage and not through open, which would skip these places as already
    // opened.
    this.stage.uncover([...this.opened]);
    this.endIfAllOpen();
  }

  reStartUserInteraction(ticket: Wager) {
    this.startUserInteraction(ticket);
  }

  enterResultScreenState() {
    const { prizeValue, prizeDivision } = this.ticket;
    // A prize of zero and a missing one both count as no win.
    if (!prizeValue) this.stage.say('No three alike this time.');
    else this.stage.celebrate(prizeDivision, this.isTry ? 'You would have won' : 'You won', money(prizeValue));
    if (this.start.harnwickPhase === 2) this.offerReplay(this.start.compulsionDelayInSeconds);
    else this.stage.offer([{ label: 'Done', act: exit }]);
  }

  updateBalance({ formattedBalance }: { formattedBalance: string }) {
    this.stage.showBalance(formattedBalance);
  }

  error({ errorDescriptionSpecific, errorDescriptionGeneric }: ErrorRecord) {
    // Stops the countdown from changing the controls behind the question.
    clearTimeout(this.countdown);
    this.stage.ask(String(errorDescriptionSpecific), errorDescriptionGeneric, [{ label: 'Exit', act: exit }]);
  }

  /**
   * The continue button has an empty act because a button without one is disabled. Closing the
   * dialog is left to the stage.
   */
  playingSessionTimeoutWarning(texts: Record<'warningMessage' | 'exitButtonText' | 'continueButtonText', string>) {
    this.stage.ask(texts.warningMessage, '', [
      { label: texts.continueButtonText, act() {} },
      { label: texts.exitButtonText, isQuiet: true, act: exit },
    ]);
  }

  private get divisions() {
    // Turns "3,1,3" into [3, 1, 3]: the position is the place on the board, the number its
    // division.
    return (this.ticket.scenario ?? '').split(',').map(Number);
  }

  private open(places: number[]) {
    // Leaves out places that are already open, so a second click on a field neither saves nor ends
    // the round again.
    const fresh = places.filter((place) => !this.opened.has(place));
    if (!fresh.length) return;
    for (const place of fresh) this.opened.add(place);
    this.stage.uncover(fresh);
    // Saves places in the order of opening. If 2 was open before "Reveal all", the string is
    // "201345678".
    controller().revealDataSave({ revealDataSave: 'three-alike', wagerDataSave: [...this.opened].join('') });
    this.endIfAllOpen();
  }

  private endIfAllOpen() {
    // Compares with the number of divisions in the ticket, so the controller hears of the end once
    // the last place is open.
    if (this.opened.size < this.divisions.length) return;
    this.stage.wait();
    controller().ticketResultHasBeenSeen({ tierPrizeShown: this.ticket.prizeDivision });
  }

  /** Nobody is to buy in a rush. */
  private offerReplay(seconds: number) {
    const label = this.isTry ? 'Try again' : 'Play again';
    if (seconds <= 0) return this.offerPlay(label, (request) => controller().playerWantsToRePlay(request));
    // This action has no act and is therefore disabled. From 3 seconds the label counts 3, 2, 1
    // before the working button appears.
    this.stage.offer([{ label: `${label} in ${seconds}` }, ...this.moveToMoney()]);
    // The newest timer is stored at each step, so that initialize and error can cancel it.
    this.countdown = setTimeout(() => this.offerReplay(seconds - 1), 1000);
  }

  private offerPlay(label: string, play: (request: object) => void) {
    const { price, spots } = this.choice;
    const prices = this.start.gameConfigurationDetails.revealConfigurations.map((choice) => ({
      label: money(choice.price),
      isChosen: choice === this.choice,
      act: () => {
        // A new price redraws the top prize and this offer, so that label and request use the new
        // choice.
        this.choice = choice;
        this.showTopPrize();
        this.offerPlay(label, play);
      },
    }));
    // Covers the old board and removes the buttons before the request goes out, so a second click
    // cannot send another.
    const act = () => {
      this.stage.cover();
      this.stage.say(RULE);
      this.stage.wait();
      play({ price, spots });
    };
    const actions = [{ label: this.isTry ? label : `${label} for ${money(price)}`, act }, ...this.moveToMoney()];
    // With a single configuration there is nothing to choose, so the price row is left out.
    this.stage.offer(actions, prices.length > 1 ? prices : []);
  }

  private moveToMoney(): Action[] {
    // The offer is for free tries, and a setting of -1 turns it off there too.
    if (!this.isTry || this.start.demosB4Move2MoneyButton === -1) return [];
    return [{ label: 'Play for money', isQuiet: true, act: () => controller().playerWantsToMoveToMoneyGame() }];
  }

  private showTopPrize() {
    const prizes = this.choice.prizeStructure ?? this.choice.prizeTable ?? [];
    // The leading 0 covers an empty list, for which Math.max would otherwise return -Infinity.
    this.stage.showTopPrize(money(Math.max(0, ...prizes.map(({ prize }) => prize))));
  }
}
