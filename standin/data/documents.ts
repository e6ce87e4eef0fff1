/*
 * Answers for the content site: a table leads from a document's address to a function that takes
 * the query and returns a list of records. The club's documents are spread in first, so an address
 * that is also written out here would get the answer from here. Most answers ignore the query; the
 * claim instructions repeat the game's name from it, and the content details choose a page by it.
 */
import { clubDocuments } from './clubDocuments';
import { encoded, paragraphs } from './markup';
import { scratchGames } from './scratchGames';

/**
 * A parameter that a request leaves out is undefined in spite of this type, so the functions that
 * read one give it an empty default.
 */
type Query = Record<string, string>;

/**
 * Used in two forms: as separate lists of headings and texts, where the position alone ties them
 * together, and joined into one document. A new pair appears in both.
 */
const privacy: [heading: string, text: string][] = [
  [
    'What we know about you',
    'When you open an account you give us your name, address, date of birth and e-mail address. While you play we record your wagers, deposits and prizes, as the law asks of us.',
  ],
  [
    'Where you are',
    'Lottery games may only be sold inside the state. The app asks your phone for its position before a purchase and keeps no history of your movements.',
  ],
  ['Who else sees it', 'Payment providers see what they need for a payment. We sell nothing about you to anybody.'],
  [
    'Your choices',
    'Under <b>My Account</b> you can ask for a copy of your data, withdraw a consent, or close your account. Questions go to <a href="mailto:privacy@kvlottery.example">privacy@kvlottery.example</a>.',
  ],
];

/**
 * Keyed by the pageName of the query, in exactly this spelling. An unknown name is answered with a
 * list of one empty record, not with an empty list.
 */
const pages: Record<string, object> = {
  privacypolicy: {
    htmlText: {
      myHashMap: {
        sectionHead: privacy.map(([heading]) => encoded(`<h2>${heading}</h2>`)),
        sectionBody: privacy.map(([, text]) => paragraphs(text)),
      },
    },
    content: encoded(privacy.map(([heading, text]) => `<h2>${heading}</h2>${paragraphs(text)}`).join('')),
  },
  termsAndConditions: {
    webHtml: encoded(
      `<h2>Using the app</h2>${paragraphs(
        'You must be 18 or older to play, and inside the state when you buy.',
        'A wager counts once the lottery has recorded it. The official results decide about every prize; what the app shows is for information.',
        'Tickets bought in a shop belong to whoever holds them: sign yours.',
      )}<h2>Your account</h2>${paragraphs(
        'One person has one account. Keep your password to yourself, and tell us when somebody else may know it.',
      )}`,
    ),
    smsHtml: encoded(
      `<h2>Text messages</h2>${paragraphs(
        'If you ask for it, we send winning numbers and notices about your account to your phone, at most ten a week. Your carrier may charge for them.',
        'Answer STOP to end them and HELP for help.',
      )}`,
    ),
  },
};

const EVERY_DAY = ['MON', 'TUE', 'WED', 'THU', 'FRI', 'SAT', 'SUN'];

/**
 * A banner without rules gets an empty list, never undefined, because they are collected as rest
 * arguments.
 */
const banner = (picture: string, gameName: string, url: string, ...rules: object[]) => ({
  gameName,
  url,
  bannerMedium: `/content/dam/banners/${picture}.svg`,
  rules,
});

/**
 * The scratch banner leads to whichever game is first in scratchGames, so it follows that list.
 * The list must not be empty, or the address would end in "undefined".
 */
const banners = [
  banner('powerball', 'pwrb', '#game/powerball/wizard/0', { days: ['WED', 'SAT'], jackpotAmount: '10000000000' }),
  banner('mega', 'Mega Millions', '#game/mega/wizard/0', { days: EVERY_DAY }),
  banner('scratch', 'banner', `#game/instantTicket/catalog/${scratchGames[0]?.gameId}`),
  banner('club', 'banner', '#player/tolvernclub/home'),
  banner('responsibly', 'banner', 'https://kvlottery.example/play-responsibly'),
];

/**
 * The same steps serve every game. They are left unencoded here, because the document that uses
 * them encodes them together with its heading, and they would otherwise be encoded twice.
 */
const CLAIM_STEPS = `<ol><li>Sign the back of your ticket.</li><li>Fill in the claim form that came with the notice.</li>
<li>Bring both, and a document with your photograph, to the lottery's headquarters within 180 days.</li></ol>
<p>The form can be <a href="/content/dam/portal/pdfs/claim-form.pdf">printed at home</a>, too.</p>`;

/**
 * The result is already a list of one record, so the two documents made with it return it as it
 * is. The picture has an empty alt text, which lets screen readers pass over it to the heading.
 */
const gameNews = (picture: string, heading: string, text: string) => [
  {
    htmlText: encoded(
      `<img src="/content/dam/banners/${picture}.svg" alt="" width="720" height="260"><h3>${heading}</h3>${paragraphs(text)}`,
    ),
  },
];

/** The documents of the content site by their address; most are lists of one record. */
export const documents: Record<string, (query: Query) => object[]> = {
  ...Object.fromEntries(Object.entries(clubDocuments).map(([path, record]) => [path, () => [record]])),

  'mobile/services/emergencymessage.getEmergencyMsg.json': () => [{ title: '', body: '' }],

  'mobile/services/homecarousel.getHomeCarousel.json': () => [{ gameBanners: banners }],

  'mobile/services/claimpage.getClaimInstructions.json': ({ gameName = '' }) => [
    { gameName, claimPage: encoded(`<h2>How to claim your prize</h2>${CLAIM_STEPS}`) },
  ],

  'portal/services/session.getContentDetails.json': ({ pageName = '' }) => [pages[pageName] ?? {}],

  'portal/services/session.getLeaderBoardBanner.json/blinkwin': () =>
    gameNews(
      'blinkwin',
      'Cheer for your corner shop',
      'Every play scores for the shop that sold it. The leader hosts a night of doubled prizes.',
    ),

  'portal/services/session.getPromotionBanner.json': () =>
    gameNews(
      'bubblix',
      'Happy hour on Fridays',
      'From 5 to 7 pm every tenth Bubblix ticket comes with a free $1 play.',
    ),

  'portal/services/session.getRaffle.json': () => [
    {
      portalText: encoded(
        `<h2>New Year Raffle</h2>${paragraphs(
          '250,000 tickets at $20 each, and no more. Four of them win $1 million, five win $100,000.',
          'The draw is held on January 1. Look up your ticket number at any retailer or under <b>Winning Numbers</b>.',
        )}`,
      ),
    },
  ],
};
