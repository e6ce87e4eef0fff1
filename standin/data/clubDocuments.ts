/*
 * Holds the content documents of the club and its promotions, keyed by address. Helpers make the
 * picture and rules addresses and the encoded HTML, and the records are put together once, when
 * the module loads. The table in documents.ts wraps each in a list of its own but shares the
 * record, so a change made to one would show in later answers. Similar things have different keys
 * from record to record, so a key can't be carried over from one promotion to the next.
 */
import { encoded, paragraphs, table } from './markup';

/**
 * The names passed in below are all keys of BANNERS, where their colours and texts are.
 */
const banner = (name: string) => `/content/dam/banners/${name}.svg`;
const rules = (name: string) => `/content/dam/portal/pdfs/${name}-rules.pdf`;

/**
 * A row is a plain list of texts, so only its order ties it to the headings: winner, town, prize.
 */
const winners = (...rows: string[][]) =>
  encoded(
    `<h2>Latest winners</h2>${table(['Winner', 'Town', 'Prize'], rows)}${paragraphs(
      'Earlier drawings are listed <a href="/content/second-chance">on our web site</a>.',
    )}`,
  );

/**
 * Rows pair a prize with the number of its winners, both as text.
 */
const drawings = (text: string, ...rows: string[][]) =>
  encoded(`<h2>Drawings</h2>${paragraphs(text)}${table(['Prize', 'Winners'], rows)}`);

/**
 * The picture's name also picks the rules: "bubblix" leads to bubblix.svg and to
 * bubblix-rules.pdf. An offer therefore needs both files under one name.
 */
const offer = (picture: string, heading: string, text: string) =>
  encoded(
    `<img src="${banner(picture)}" alt="" width="720" height="260"><h2>${heading}</h2>${paragraphs(
      `${text} <a href="${rules(picture)}">Rules of ${heading}</a>`,
    )}`,
  );

/** What the content site says of the club and its promotions: one record a document. */
export const clubDocuments: Record<string, object> = {
  'mobile/services/tolvernclubpromo.getTolvernClubPromo.json': {
    imagePath: banner('members'),
    imageLink: '/content/second-chance',
  },

  'mobile/services/specialpromo.json/nettlecrestspecialpromo': {
    promoId: '14',
    specialPromoImagePath: banner('special'),
    specialPromolink: '/content/second-chance',
    specialPromorulelink: rules('winter-lights'),
    specialPromoResult: winners(['Omar K.', 'Corvallen', 'Cabin weekend']),
    specialPromoDrawing: drawings('Every Tide Pool or First Frost ticket is one entry.', ['Cabin weekend', '4']),
  },

  'mobile/services/brminfo.getBRMInfo.json': {
    brmpromoImagePath: banner('brassmoor'),
    brmpromolink: '#',
    brmRuleLink: rules('brassmoor'),
    brmResultInfoContent: winners(['Jo P.', 'Millbrook', '$1,000'], ['Dana R.', 'Elm Hollow', '$500']),
    brmDrawingInfoContent: drawings(
      'Entries close every week. We draw three days later.',
      ['$1,000', '1'],
      ['$500', '4'],
    ),
  },

  'mobile/services/glfinfo.getGLFInfo.json': {
    glfpromoImagePath: banner('glimmerfold'),
    glfpromolink: '/content/second-chance',
    glfResultInfoContent: winners(['Mei W.', 'Larkfield', '$25,000'], ['Luis T.', 'Corvallen', '$5,000']),
    glfDrawingInfoContent: drawings(
      'Each drawing says which tickets make an entry.',
      ['$25,000', '1'],
      ['$5,000', '5'],
    ),
  },

  'mobile/services/optininfo.getOptinInfo.json': {
    optinpromoImagePath: banner('sweepstakes'),
    optinpromolink: '#',
    optinRuleLink: rules('sweepstakes'),
    optinContent: winners(['Ines B.', 'Millbrook', 'Concert tickets']),
  },

  'mobile/services/nettlecrest.getNettlecrestInfo.json': {
    nettlecrestpromoImagePath: banner('nettlecrest'),
    nettlecrestpromolink: '#',
    nettlecrestrulelink: rules('nettlecrest'),
  },
  'portal/services/session.getNettlecrestWinner.json': { htmlText: winners(['Tariq H.', 'Larkfield', '$20,000']) },
  'portal/services/session.getNettlecrestPrize.json': {
    htmlText: drawings('A full card is one entry into the next monthly drawing.', ['$20,000', '1'], ['$500', '15']),
  },

  'portal/services/session.getCurrentPromotions.json': {
    title: 'Current promotions',
    first: offer('bubblix', 'Pop Hour', 'On Fridays from 5 to 7 pm every tenth Bubblix ticket brings a free play.'),
    second: offer('special', 'Winter Lights', 'Members of the Tolvern Club can win one of four cabin weekends.'),
  },
};
