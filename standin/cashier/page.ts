// The cashier's page. It belongs to another party, so it takes nothing from the app, not its looks either.
import type { PaymentSource } from '../data/payments';
import { element } from '../phone/element';
import { BROWSER_WINDOW } from '../phone/phone';

/**
 * The first button of the form gets the filled look, so the order of a page's actions decides
 * which one stands out.
 */
const STYLE = `
  body { max-width: 28rem; margin: 0 auto; padding: .5rem 1rem 1rem; color: #14302b; font: 1rem/1.4 system-ui, sans-serif; }
  form, label { display: grid; gap: .35rem; }
  form { gap: .75rem; padding: 1rem; border-radius: 1rem; background: #fff; }
  h2, p { margin: 0; }
  input, select, button { box-sizing: border-box; width: 100%; min-height: 44px; padding: 0 .75rem; border: 1px solid #5d736f;
    border-radius: .5rem; background: #fff; color: inherit; font: inherit; }
  button { border-color: #0b5d4e; color: #0b5d4e; font-weight: 600; }
  button:first-of-type { background: #0b5d4e; color: #fff; }
  button:disabled { opacity: .6; }
  [role=alert] { color: #b3261e; }
  [role=alert]:empty { display: none; }`;

/**
 * Keyed by the code in a refused answer, which ask throws as the message of its error. A code that
 * isn't listed gets the general text in carryOut.
 */
const REFUSALS: Record<string, string> = {
  AMOUNT_INVALID: 'Enter an amount in dollars and cents.',
  ACCOUNT_NOT_FOUND: 'Add a card first.',
  CARD_INVALID: 'A card number has 16 digits.',
  DEPOSIT_LIMIT_EXCEEDED: 'That is more than your deposit limit allows.',
  INSUFFICIENT_BALANCE: 'That is more than you have won.',
  PLAYER_IS_SELF_EXCLUDED: 'You are excluded from playing.',
  SESSION_TIMED_OUT: 'Your visit has ended. Please open the cashier again.',
};

/**
 * Amounts are in cents. Deposits, withdrawals and new cards are answered with a whole account,
 * which replaces the one before.
 */
interface Account {
  balance: number;
  winnings: number;
  sources: PaymentSource[];
}

/**
 * The group in the pattern keeps the rest of the hash: "#/deposit-money?amount=500" gives
 * "/deposit-money" and "amount=500". Without a hash the route is an empty text, which leads to the
 * lobby.
 */
const [route, queryOfRoute] = location.hash.slice(1).split(/[?&](.*)/);
/**
 * The address and the hash are read as one query. For a name that is in both, get returns the
 * first, so the address wins.
 */
const given = new URLSearchParams(`${location.search}&${queryOfRoute ?? ''}`);
/** Else the phone's browser shows the page, and only links reach the app. */
const isInApp = parent !== window && window.name !== BROWSER_WINDOW;
const form = element('form', { onsubmit: (event: Event) => event.preventDefault() });
/**
 * One element serves all pages: show puts it into each of them, so carryOut can write to it
 * without knowing which page is open.
 */
const problem = element('p', { role: 'alert' });
/**
 * Unset until the first request is answered. Every page reads it, so none may be shown earlier.
 */
let account: Account;

const dollars = (cents: number) => (cents / 100).toLocaleString('en-US', { style: 'currency', currency: 'USD' });

function tellApp(method: string, ...args: unknown[]) {
  // The browser delivers the message only if the parent has the same origin as this page.
  if (isInApp) parent.postMessage({ method, args }, location.origin);
}

function followLink(href: string) {
  const link = document.body.appendChild(element('a', { href }));
  link.click();
  link.remove();
}

/**
 * Outside the app the method and its arguments are dropped, and the same link is followed whatever
 * they were.
 */
const leave = (method: string, ...args: unknown[]) =>
  isInApp ? tellApp(method, ...args) : followLink('kvlottery://closeCashierApp');

const backToApp = () => leave('urlChange', 'back to the app');

async function ask<Reply>(path: string, body?: object): Promise<Reply> {
  const address = `${location.pathname}/${path}?tempSessionId=${encodeURIComponent(given.get('tempSessionId') ?? '')}`;
  // Without a body the options are undefined, which makes it a GET.
  const reply = await fetch(address, body && { method: 'POST', body: JSON.stringify(body) });
  const answer = await reply.json();
  // The app hears of the ended session, and the error below is still thrown, so the page shows the
  // reason as well.
  if (reply.status === 401) tellApp('sessionTimedOut');
  if (!reply.ok) throw new Error(answer.code);
  return answer;
}

/** One thing at a time, so that a second tap moves no money. */
async function carryOut(work: () => unknown) {
  // Collected before the work starts. If the work shows another page, that one has new buttons,
  // which were never disabled, and the loop at the end only reaches those already taken out.
  const buttons = [...form.querySelectorAll('button')];
  for (const button of buttons) button.disabled = true;
  problem.textContent = '';
  try {
    await work();
  } catch (error) {
    // A lost connection or an unreadable answer ends here too. The money may have moved by then,
    // hence the advice to look at the balance first.
    problem.textContent =
      REFUSALS[(error as Error).message] ?? 'No answer came. Check your balance before you try again.';
  }
  for (const button of buttons) button.disabled = false;
}

function show(title: string, content: Node[], actions: Record<string, () => unknown>) {
  // A detail above 1 marks the second click of a double click. It is dropped because the first may
  // already have brought up a page with another button in the same place.
  const buttons = Object.entries(actions).map(([label, work]) =>
    element('button', { onclick: (tap: MouseEvent) => tap.detail > 1 || carryOut(work) }, label),
  );
  const balance = element('p', {}, `Balance: ${dollars(account.balance)}`);
  form.replaceChildren(element('h2', {}, title), balance, ...content, problem, ...buttons);
  tellApp('locationChangeSuccess');
}

function transferFields(sources: PaymentSource[], cents: number) {
  // Cents become dollars, 1250 giving "12.50". Zero, or NaN from an amount in the address that is
  // no number, leaves the field empty.
  const amount = element('input', { inputMode: 'decimal', value: cents ? (cents / 100).toFixed(2) : '' });
  const source = element('select', {}, ...sources.map(({ id, name }) => element('option', { value: id }, name)));
  // Rounding is needed because 19.99 * 100 is slightly less than 1999. Text such as "1,000" or
  // ".50" doesn't match and becomes 0, an amount that checkAmount refuses.
  const read = () => ({
    amount: /^\d+(\.\d\d?)?$/.test(amount.value.trim()) ? Math.round(Number(amount.value) * 100) : 0,
    sourceId: source.value,
  });
  return { read, fields: [element('label', {}, 'Amount in dollars', amount), element('label', {}, 'Account', source)] };
}

function showLobby() {
  const sources = element('ul', {}, ...account.sources.map(({ name }) => element('li', {}, name)));
  show('Cashier', [sources], {
    'Deposit money': showDeposit,
    'Withdraw money': showWithdrawal,
    'Add a card': showNewCard,
    'Back to the app': backToApp,
  });
}

function showDeposit() {
  const { fields, read } = transferFields(account.sources, Number(given.get('amount')));
  // The account isn't replaced here: the answer holds just a link, and the page follows it, inside
  // the app too.
  const payByWallet = async () => followLink((await ask<{ link: string }>('wallet-payments', read())).link);
  show('Deposit money', fields, {
    async Deposit() {
      // Kept from before the request, as only the buttons are disabled meanwhile. The field can
      // still be edited, and reading it again afterwards could show an amount that was never sent.
      const transfer = read();
      account = await ask('deposits', transfer);
      tellApp('depositMoney');
      showDeposited(transfer.amount);
    },
    ...(given.get('channelSpecificMethods')?.includes('ApplePay') && { 'Apple Pay': payByWallet }),
    Cancel: () => leave('cancelDepositMoney'),
  });
}

function showWithdrawal() {
  const { fields, read } = transferFields(account.sources, 0);
  show('Withdraw money', [element('p', {}, `You have won ${dollars(account.winnings)}.`), ...fields], {
    async Withdraw() {
      const transfer = read();
      account = await ask('withdrawals', transfer);
      tellApp('withdrawMoney');
      showDone(`${dollars(transfer.amount)} withdrawn`);
    },
    Cancel: () => leave('cancelWithdrawMoney'),
  });
}

function showNewCard() {
  const number = element('input', { inputMode: 'numeric' });
  show('Add a card', [element('label', {}, 'Card number (any 16 digits)', number)], {
    async 'Add card'() {
      account = await ask('cards', { number: number.value });
      tellApp('cardAddedWithoutErrors', {});
      showDone('Card added');
    },
    Cancel: backToApp,
  });
}

/**
 * The default is for the "/deposited" route, which is opened without an argument and finds the
 * cents in the address.
 */
const showDeposited = (cents = Number(given.get('amount'))) => showDone(`${dollars(cents)} deposited`);

function showDone(title: string) {
  show(title, [], {
    'Back to the app': backToApp,
    'More in the cashier': () => (isInApp ? tellApp('urlChange', 'load cashier lobby') : showLobby()),
  });
}

const pages: Record<string, () => void> = {
  '/deposit-money': showDeposit,
  '/deposited': showDeposited,
  '/withdraw-money': showWithdrawal,
  '/add-card': showNewCard,
};

// The alert is in the form before any page is, so that a failure of the first request can be seen.
form.append(problem);
document.body.append(element('style', {}, STYLE), form);
// The account has to be there before a page is drawn, and the app is told last. If the request
// fails, no page is shown and appLoaded isn't sent.
void carryOut(async () => {
  account = await ask('account');
  (pages[route ?? ''] ?? showLobby)();
  tellApp('appLoaded');
});
