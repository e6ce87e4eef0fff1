/*
 * Holds the questions and answers of the club's help as ready markup and hands them out as five
 * titled sections. The titles come from the i18n texts at each call of faqSections, while the
 * questions and answers are fixed English strings, built once when the module loads. The contact
 * links stand before the lists because the answers interpolate them. Answers are markup as
 * written, so an ampersand is spelled as an entity, and bold or link tags may stand in them.
 */
import { texts } from 'site/nls/i18n';

/** Markup; a line without an answer is a heading. */
type Entry = [question: string, answer?: string];

/** `openAtStart` counts the answers that can be read without a tap. */
export function faqSections() {
  // Read inside the function and not at load, so the titles are those that the texts hold at the
  // time of the call. The lists are constants declared further down: a call made while this module
  // is still loading, say through a circular import, would throw.
  const titles = texts.faqsSection;
  // The sections come out in this order. The counts are set by hand, except for Nettlecrest, where
  // the list's length covers all 18 answers. That works because its list has no heading; one added
  // there would be counted as if it were an answer.
  return [
    { title: titles.TOLVERNCLUB_FAQ_TITLE, entries: club, openAtStart: 1 },
    { title: titles.BRM_FAQ_TITLE, entries: brassmoor, openAtStart: 2 },
    { title: titles.NETTLECREST_FAQ_TITLE, entries: nettlecrest, openAtStart: nettlecrest.length },
    { title: titles.GLF_FAQ_TITLE, entries: glimmerfold, openAtStart: 1 },
    { title: titles.OPTIN_FAQ_TITLE, entries: sweepstakes, openAtStart: 1 },
  ];
}

/**
 * The number is both the target and the words of the link, so it has to be written in a form that
 * can be dialled and read alike. It enters the markup as it stands: pass a literal without quotes
 * or angle brackets.
 */
const phone = (number: string) => `<a href="tel:${number}">${number}</a>`;
/**
 * Takes its argument under the same conditions as phone, and shows the address that it writes to.
 */
const mail = (address: string) => `<a href="mailto:${address}">${address}</a>`;

/**
 * Three answers share it: the locked account in the club's list, and the unreadable barcode and
 * the lockout in Brassmoor's. It and the constants after it must stay above the lists, since a
 * template literal takes their values at load and a const that is read before its declaration
 * throws.
 */
const hotline = phone('1-877-555-0142');
/**
 * Stands in the claim answers of both Brassmoor and Glimmerfold, so one change here reaches both.
 */
const claimsLine = phone('1-877-555-0167');
const helpline = phone('1-800-555-0199');
const supportLine = phone('1-877-555-0128');
/**
 * Four answers use it: two in the club's list, one in Brassmoor's and one in the sweepstakes'.
 */
const clubMail = mail('club@kvlottery.example');
const supportMail = mail('support@nettlecrest.example');
/**
 * Opens in a new window; noopener keeps the opened page from reaching this one through
 * window.opener.
 */
const webSite = '<a href="https://kvlottery.example" target="_blank" rel="noopener">kvlottery.example</a>';

/**
 * An answer with a contact link must be a template literal; in plain quotes the placeholder would
 * show as text. The href of the password link leads nowhere by itself: a click handler has to find
 * the link by its data-qz-selector, so that name must not change on one side alone.
 */
const club: Entry[] = [
  [
    'What is the Tolvern Club?',
    "The lottery's club for its players. Members enter promotions with tickets that won nothing, and hear first of new games.",
  ],
  ['What does it cost?', 'Nothing. You pay for your tickets as always; joining and entering are free.'],
  ['Who can join?', "Anybody who is 18 or older and may play the lottery's games."],
  [
    'How do I join?',
    'Tap <b>Sign In / Join</b> at the top of the home page and open an account. Every account is a membership.',
  ],
  [
    'Which second chances are there?',
    "Brassmoor, Glimmerfold and Nettlecrest run all year. Special promotions come and go; the club's home shows the one that is on.",
  ],
  [
    'I have forgotten my password. What now?',
    '<a href="#" data-qz-selector="showForgotPassword">Ask for a new password</a>, and we send you a link.',
  ],
  [
    "Why can't I sign in?",
    `Check the spelling of your email address. After several wrong passwords an account is locked: call ${hotline} to have it opened.`,
  ],
  [
    'How do I change my email address?',
    'Open <b>My Account</b> and then your profile. From then on you sign in with the new address.',
  ],
  [
    "Why don't I get the club's emails?",
    `Look into your spam folder, add ${clubMail} to your contacts, and check your preferences under <b>My Account</b>.`,
  ],
  ['Can I use my membership on a computer?', `Yes. The same email address and password work at ${webSite}.`],
  [
    'How do I leave the club?',
    `Write to ${clubMail} from the address of your account. If playing has stopped being fun, ${helpline} listens day and night.`,
  ],
];

/**
 * Entries of one element, such as 'Prizes', are headings. As the type makes the answer optional, a
 * question whose answer was forgotten compiles and turns into a heading. The limits are plain
 * words tied to no constant, so a changed rule has to be written here by hand. At one entry for
 * each dollar, twelve $5 tickets use up the 60 entries of a day, and 60 a day reach the month's
 * 1,000 on the 17th day.
 */
const brassmoor: Entry[] = [
  ['What is Brassmoor?', 'A drawing among Scratch-Offs tickets that won nothing.'],
  [
    'How do I enter?',
    'Open Brassmoor, tap the scan button, scan the barcode under the latex, and tap <b>Submit entries</b>.',
  ],
  ['Which tickets count?', 'Those of the games listed under <b>Eligible Games</b>, as long as they won no prize.'],
  ['Do I have to be a member?', 'Yes. Entries belong to your account, so that we can tell you when you win.'],
  ['Can I enter by mail?', 'No. Tickets are entered in the app or on the web site.'],
  ['Entries and tickets'],
  ['How many entries does a ticket bring?', 'One for each dollar of its price: a $5 ticket is five entries.'],
  ['Is there a limit?', 'You can make 60 entries a day and 1,000 a month.'],
  ['Can I submit several tickets at once?', 'No, one at a time. <b>Submit More</b> takes you straight to the next.'],
  [
    'Which drawing does my entry go to?',
    'The one that is open when you submit it. <b>Drawing Information</b> says more.',
  ],
  ['Where is the barcode?', 'Under the latex. Scratch the whole play area free before you scan.'],
  [
    "The barcode won't scan. What can I do?",
    `Wipe it clean, lay the ticket flat in good light, and hold the phone still. If that fails, call ${hotline}.`,
  ],
  [
    'Why is my ticket called invalid?',
    'It may have won a prize, or its barcode was misread. Check it, and scan it again.',
  ],
  [
    'Why does it say that my ticket was entered already?',
    `A ticket counts once, among all players and promotions. If you think that is wrong, write to ${clubMail}.`,
  ],
  [
    'Why am I locked out from submitting?',
    `Too many refused tickets in a row stop your entries for a while. Call ${hotline} if it lasts.`,
  ],
  ['Can I take an entry back?', "Until the drawing's deadline: open it under <b>My Entries</b> and tap <b>Delete</b>."],
  ['Should I keep my tickets?', 'Yes, until the winners are posted. You may need the ticket to claim.'],
  ['Winners'],
  ['How are winners chosen?', 'At random, among all valid entries into the drawing.'],
  [
    'How do I learn that I have won?',
    'The app tells you when you sign in. You can read the message again under <b>My notifications</b>.',
  ],
  ['What is a semi-finalist?', 'A player whose entry was drawn. The prize is yours once your claim has been checked.'],
  [
    'What is an alternate?',
    "A player who moves up if a semi-finalist doesn't claim in time. Alternates follow the claim instructions, too.",
  ],
  ['Where are the winners listed?', "Under <b>Results &amp; Winners</b> on Brassmoor's page."],
  ['Prizes'],
  ['What can I win?', 'The prizes of each drawing are listed under <b>Drawing Information</b>.'],
  ['How do I claim?', `Follow the claim instructions that come with your notification, or call ${claimsLine}.`],
  ['How long do I have?', 'Until the day that your notification names under <b>Claim By</b>.'],
  ['Are prizes taxed?', 'Like any lottery prize. We withhold what the law requires.'],
];

/**
 * Help with this game goes to supportMail and supportLine, which no other list uses.
 */
const nettlecrest: Entry[] = [
  ['What is Nettlecrest?', 'A collecting game: tickets bring symbols, and symbols fill your cards.'],
  ['How do I take part?', 'Open Nettlecrest, tap the scan button, and scan the barcode on the front of your ticket.'],
  ['Do I need another account?', 'No. The app signs you on with your club membership.'],
  ['Which tickets count?', 'The Nettlecrest Rules name the games that take part.'],
  ['How many symbols does a ticket bring?', 'That depends on the ticket. <b>My Tickets</b> shows the number for each.'],
  ['Can I choose my symbols?', 'No. They are dealt at random.'],
  ['Where do I see my symbols?', "Tap <b>My Cards</b> at the top of Nettlecrest's page."],
  ['What happens when a card is full?', 'It becomes an entry into the next drawing, and you begin a new card.'],
  ['Can I swap symbols with a friend?', 'No. Symbols stay with the account that collected them.'],
  ['Can I enter a ticket twice?', 'No, each ticket counts once.'],
  ['Can I still cash a ticket that I have entered?', "Yes. Entering it doesn't change what it is worth."],
  ['Which drawing are my entries in?', '<b>My Entries</b> shows the next drawing for each.'],
  ['When are the drawings?', 'You find them under <b>Drawings &amp; Prizes</b>.'],
  ['Where are the winners listed?', "Under <b>Results &amp; Winners</b> on Nettlecrest's page."],
  ['What is under My Prizes?', 'The vouchers that you have won along the way.'],
  ['How do I use a voucher?', 'Open it and show it to a retailer before it expires.'],
  ['A ticket or a symbol is missing. Who can help?', `Write to ${supportMail} and name the number of the ticket.`],
  ['Can I talk to somebody?', `Nettlecrest's support answers at ${supportLine}.`],
];

/**
 * One entry may take several tickets here, while Brassmoor takes them one at a time. The answer
 * about a refused ticket fits submitEntries, which sends the whole basket in one request and
 * empties it only after success; if that changes, this answer has to follow.
 */
const glimmerfold: Entry[] = [
  [
    'What is Glimmerfold?',
    'Several drawings that run side by side, each for its own kind of non-winning Scratch-Offs tickets.',
  ],
  [
    'How do I enter?',
    'Choose a drawing, tap <b>Enter your tickets</b>, scan them one after another, and tap <b>Submit entries</b>.',
  ],
  ['How many tickets make an entry?', 'Each drawing says so: a number of tickets, a total price, or a set of games.'],
  [
    'Why am I asked to scan a different ticket?',
    "That drawing collects a set, and the ticket's game isn't part of it.",
  ],
  [
    'One of my tickets was refused. Are the others lost?',
    'No. An entry is taken whole or not at all: remove the marked ticket, add another, and submit again.',
  ],
  ['Can one ticket go into two drawings?', 'No, each ticket counts once.'],
  ['Can I take an entry back?', "Until the drawing's deadline: open it under <b>My Entries</b> and tap <b>Delete</b>."],
  ['Winners'],
  ['How are winners chosen?', 'At random, among the valid entries into each drawing.'],
  ['How do I learn that I have won?', 'The app tells you when you sign in, and asks you to acknowledge the message.'],
  ['Can I win more than once?', 'The details of each promotion say how many prizes one player can win.'],
  ['Where are the winners listed?', "Under <b>Results &amp; Winners</b> on Glimmerfold's page."],
  ['Prizes'],
  ['What can I win?', 'Tap <b>Promotion Details</b> beside a drawing to see its prizes.'],
  ['How do I claim?', `Follow the claim instructions that come with your notification, or call ${claimsLine}.`],
  ['Do I need my tickets to claim?', 'You may. Keep all tickets of an entry until the winners are posted.'],
  ['What if I miss the last day to claim?', 'The prize then goes to an alternate.'],
];

/**
 * Entering depends on an emailed link, so the second answer leads to the same preferences and
 * address as the club's own answer about missing emails. Keep the two in agreement.
 */
const sweepstakes: Entry[] = [
  [
    'What are the Tolvern Club Sweepstakes?',
    'Drawings for members that need no ticket. We invite you by email, and you enter with the link in it.',
  ],
  [
    'How do I get the invitations?',
    `Allow promotional emails in your preferences under <b>My Account</b>. If none arrive, write to ${clubMail}.`,
  ],
];
