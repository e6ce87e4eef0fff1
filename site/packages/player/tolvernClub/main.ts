/*
 * Opens the club's screens by their address. One table pairs each route with a lazy import and the
 * words that its screen is told first. At the start the router registers every row, and a visit
 * hands show the loader and those words, followed by the route's own parameters. A finished
 * sign-in, automatic or not, also sets off a sign-on to the promotion service.
 */
import { BaseRouter, type StartOptions } from 'site/core/routers/BaseRouter';
import { MessageBus } from 'site/core/utils/messages/MessageBus';

/**
 * Ends without a slash, since each path in the table brings its own, if need be inside an optional
 * group.
 */
const CLUB = 'player/tolvernclub';
const SPECIAL = '/a3specialPromotion';
const FAQ = '/faqs';
/** The promotion service itself refuses a visitor. */
const SPECIAL_TICKET = `${SPECIAL}/myTickets/play/:promotion/:code`;

/**
 * The basket is told promotion, drawing number and ticket number, in this order. Brassmoor's route
 * has no drawing, so an empty word holds its place.
 */
const basket = () => import('./views/SubmissionConfirmationView');
const article = () => import('./views/PromotionArticleView');
/**
 * The empty word in the /nqk rows stands where a special promotion's route passes its id. Without
 * it, the code of /nqk/myTickets/play/:code would slip into that place.
 */
const frame = () => import('./views/EmbeddedA3IFrameView');
const list = () => import('./views/A3ListView');

/** By the route below the club's: the screen, and what it is told ahead of the route's own parameters. */
const screens: Record<string, [load: () => Promise<object>, ...told: string[]]> = {
  '/home': [() => import('./views/TolvernClubHomeView')],
  [FAQ]: [() => import('./views/TolvernClubFAQHomeView')],
  '/sweepstakes': [() => import('./views/TolvernClubOPTINHomeView')],

  '/brassmoor': [() => import('./views/TolvernClubBRMHomeView')],
  '/scan/brm/confirm(/:ticketNumber)': [basket, 'BRM', ''],
  '/glimmerfold': [() => import('./views/TolvernClubGLFHomeView')],
  '/scan/glf/confirm/:drawNumber(/:ticketNumber)': [basket, 'GLF'],
  '(/:contextName)/resultsandwinners': [article, 'results'],
  '(/:contextName)/drawinginfo': [article, 'drawing'],
  '(/:contextName)/eligible-games': [() => import('./views/TolvernClubEligibleGamesView')],
  '(/:contextName)/my-entries': [() => import('./views/TolvernClubMyEntriesView')],
  '(/:contextName)/entry(/:id)': [() => import('./views/TolvernClubEntryDetailsView')],

  '/nettlecrest': [() => import('./views/TolvernClubNQKHomeView')],
  '/nqk/winners': [article, 'results', 'NQK'],
  '/nqk/drawingAndPrizes': [article, 'drawing', 'NQK'],
  '/nqk/myEntries': [list, 'entries', ''],
  '/nqk/myTickets': [list, 'tickets', ''],
  '/nqk/myPrizes': [list, 'prizes', ''],
  '/nqk/myEntriesIFrame': [frame, 'entries', ''],
  '/nqk/myTicketsIFrame': [frame, 'tickets', ''],
  '/nqk/myPrizesIFrame': [frame, 'prizes', ''],
  '/nqk/myCards': [frame, 'cards', ''],
  '/nqk/myTickets/play/:code': [frame, 'cards', ''],

  [`${SPECIAL}/:id`]: [() => import('./views/TolvernClubA3SpecialPromotionHomeView')],
  [`${SPECIAL}/winners/:id`]: [article, 'results', 'A3'],
  [`${SPECIAL}/drawingAndPrizes/:id`]: [article, 'drawing', 'A3'],
  [`${SPECIAL}/myEntries/:id`]: [list, 'entries'],
  [`${SPECIAL}/myTickets/:id`]: [list, 'tickets'],
  [`${SPECIAL}/myEntriesIFrame/:id`]: [frame, 'entries'],
  [`${SPECIAL}/myTicketsIFrame/:id`]: [frame, 'tickets'],
  [SPECIAL_TICKET]: [frame, 'specialEntry'],
};

export class TolvernClubRouter extends BaseRouter {
  override initialize(options: StartOptions) {
    super.initialize(options);
    // For /scan/glf/confirm/12/345, found holds 12, 345 and the query, and show gets GLF, 12, 345.
    for (const [path, [load, ...told]] of Object.entries(screens)) {
      // The last parameter is the route's query.
      this.route(CLUB + path, 'showClubPage', (...found) => this.show(load, [...told, ...found.slice(0, -1)]));
    }
    const { SESSION_LOGIN_ALL_PROCESSES_COMPLETE, SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE } = MessageBus.EVENTS;
    MessageBus.subscribe(SESSION_LOGIN_ALL_PROCESSES_COMPLETE, this, signOnAhead);
    MessageBus.subscribe(SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE, this, signOnAhead);
  }

  override get permission() {
    return 'Edit';
  }

  override permissions() {
    // The keys are whole route patterns, just as initialize registers them; the shared constants
    // keep both in step.
    return { [CLUB + FAQ]: 'View', [CLUB + SPECIAL_TICKET]: 'View' };
  }
}

/** So that the promotion service's pages open at once. After a failure they sign on themselves. */
function signOnAhead() {
  // One catch covers a failed load of the module as well as a failed sign-on.
  import('site/externalServices/qz/services/a3/A3Session')
    .then(({ A3Session }) => A3Session.loginOneTime())
    .catch(() => console.warn('[club] not signed on to the promotion service'));
}
