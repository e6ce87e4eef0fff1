import type { ContentDocument } from 'site/config/documents';
import { MobileConfig } from 'site/config/MobileConfig';
import { texts } from 'site/nls/i18n';
import placeholderImage from './images/banner.svg';
import brassmoor from './images/brassmoor.svg';
import glimmerfold from './images/glimmerfold.svg';
import nettlecrest from './images/nettlecrest.svg';
import sweepstakes from './images/sweepstakes.svg';
import type { BannerFields } from './utils/banners';
import { clubRoute, specialHome } from './utils/routes';

/** A page of a promotion that the content site writes: a field of a document, the promotion's own unless named. */
interface Article {
  field: string;
  document?: ContentDocument;
  heading?: string;
  subtitle?: string;
}

export interface Promotion {
  title: string;
  home: string;
  logo?: string;
  /** Names its home in the reports. */
  section: string;
  document: ContentDocument;
  banner: BannerFields;
  /** The field with the address of the rules, the host of a mere path, and the link's text. */
  rules?: { field: string; base: string; name: string };
  results: Article;
  drawing?: Article;
}

/** What a Glimmerfold entry may cost, in dollars, where its drawing doesn't say. */
export const maxSCSubmissionCost = 10;

/** By the names that routes and the platform use; "A3" is any special promotion of the outside service. */
export function promotions(promoID = '') {
  const { baseUrl, endPoints } = MobileConfig.cms;
  const { contentDeliveryHost } = MobileConfig;
  const words = texts.tolvernClubSection;
  const winners = { heading: words.winners, subtitle: words.nqkWinnersSubtitle };
  const table: Record<'BRM' | 'GLF' | 'OPTIN' | 'NQK' | 'A3', Promotion> = {
    BRM: {
      title: words.brassmoor,
      home: clubRoute('brassmoor'),
      logo: brassmoor,
      section: 'brassmoor home',
      document: endPoints.tolvernClubBRMInfoContent,
      banner: { imageSrcProp: 'brmpromoImagePath', imageLinkProp: 'brmpromolink', placeholderImage },
      rules: { field: 'brmRuleLink', base: contentDeliveryHost, name: words.rules.BRM },
      results: { field: 'brmResultInfoContent' },
      drawing: { field: 'brmDrawingInfoContent' },
    },
    GLF: {
      title: words.glimmerfold,
      home: clubRoute('glimmerfold'),
      logo: glimmerfold,
      section: 'glimmerfold home',
      document: endPoints.tolvernClubGLFInfoContent,
      banner: { imageSrcProp: 'glfpromoImagePath', imageLinkProp: 'glfpromolink', placeholderImage },
      results: { field: 'glfResultInfoContent' },
      drawing: { field: 'glfDrawingInfoContent' },
    },
    OPTIN: {
      title: words.optInSweepstakesDrawings,
      home: clubRoute('sweepstakes'),
      logo: sweepstakes,
      section: 'opt-in sweepstakes',
      document: endPoints.tolvernClubOPTINInfoContent,
      banner: { imageSrcProp: 'optinpromoImagePath', imageLinkProp: 'optinpromolink' },
      rules: { field: 'optinRuleLink', base: contentDeliveryHost, name: words.rules.OPTIN },
      results: { field: 'optinContent' },
    },
    NQK: {
      title: words.nettlecrest,
      home: clubRoute('nettlecrest'),
      logo: nettlecrest,
      section: 'nettlecrest',
      document: endPoints.tolvernClubNQKInfoContent,
      banner: { imageSrcProp: 'nettlecrestpromoImagePath', imageLinkProp: 'nettlecrestpromolink', placeholderImage },
      rules: { field: 'nettlecrestrulelink', base: baseUrl, name: words.rules.NQK },
      results: { field: 'htmlText', document: endPoints.a3ResultsAndWinners, ...winners },
      drawing: {
        field: 'htmlText',
        document: endPoints.a3DrawingAndPrizes,
        heading: words.drawingAndPrizes,
        subtitle: words.nqkDrawingAndPrizesSubtitle,
      },
    },
    A3: {
      title: words.a3SpecialPromotion.SPECIAL_PROMOTION,
      home: specialHome(promoID),
      section: 'a3 special promotion',
      document: endPoints.tolvernClubSpecialPromoContent,
      banner: { imageSrcProp: 'specialPromoImagePath', imageLinkProp: 'specialPromolink', placeholderImage },
      rules: { field: 'specialPromorulelink', base: baseUrl, name: words.rules.A3 },
      results: { field: 'specialPromoResult', ...winners },
      drawing: { field: 'specialPromoDrawing' },
    },
  };
  return table;
}

/** The promotion that a route names, in any case of letters. */
export const promotionCalled = (contextName = '', promoID?: string): Promotion | undefined =>
  new Map(Object.entries(promotions(promoID))).get(contextName.toUpperCase());

/** At the outside service a promotion is special if it has an id, and Nettlecrest otherwise. */
export const outsidePromotion = (promoID?: string) => promotions(promoID)[promoID ? 'A3' : 'NQK'];

/** The promotions that run on the lottery's own platform, which knows them as groups of drawings. */
export type Group = 'BRM' | 'GLF';

export const groupCalled = (contextName = '') =>
  (['BRM', 'GLF'] as const).find((group) => group === contextName.toUpperCase());
