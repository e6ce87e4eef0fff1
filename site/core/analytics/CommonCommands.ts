/*
 * Maps each name that a screen reports to the steps an analytics library is to run; a step is an
 * operation followed by its arguments. The builders `event`, `named`, `clicked` and `displayed`
 * run once, when the module loads, and leave `{{...}}` placeholders in the table, to be filled
 * from the values of each report. Purchases depend on order: the transaction, then its items, then
 * `ecommerce:send`. Rows share objects such as `item` and `device`, so code that fills a row has
 * to build new objects and leave the table as it is.
 */
import type { Command, Step } from './plugins/BaseAnalyticsPlugin';

/**
 * The key is the exact text that a screen passes to `execute`. A key renamed here but not in the
 * screens stops that report without an error: the web library's test reports 'nobody-knows' and
 * sees no call for it.
 */
type Commands = Record<string, Command>;

/**
 * Wraps a single step in a list, since a command may have several steps; hence the double
 * brackets. The arguments after the action go by position: label, then value, with an object of
 * extra fields at the end. `event('games', 'quick pick', '{{game}}')` gives [['send', 'event',
 * 'games', 'quick pick', '{{game}}']], and with nothing more the step ends at the action.
 */
const event = (category: string, action: string, ...more: unknown[]): Command => [
  ['send', 'event', category, action, ...more],
];

/** Category, action and label are the words of the name: "games-add_ticket". */
const named = (names: string, ...more: unknown[]): Commands =>
  Object.fromEntries(
    names.split(' ').map((name) => {
      // Hyphens part category, action and label, while underscores stand for blanks. The two
      // submit results need a hyphen inside their label, so it is put in after the split, where it
      // can't cut the word again, and before underscores become blanks.
      // 'login-forgot_password-submit_error' thus keeps the label 'submit-error'; in the other
      // order it would be 'submit error' and be counted apart.
      const words = name.split('-').map((part) => part.replace(/^submit_(success|error)$/, 'submit-$1'));
      // Whatever follows the second hyphen is the label, and it may be missing:
      // 'store_locator-around_me' gives 'store locator', 'around me' and an empty list, which adds
      // no argument. The empty defaults cover a name with too few parts.
      const [category = '', action = '', ...label] = words.map((word) => word.replaceAll('_', ' '));
      // The entry keeps the name as written, underscores included, because screens look it up that
      // way. `more` comes after the label, so its place depends on the name: for
      // 'games-add_ticket' the game itself becomes the label, while for
      // 'collect_winnings-mail_check-confirm' the label is 'confirm' and the amount lands in the
      // place of the value. Adding a third part to a name therefore moves its extra argument
      // along.
      return [name, event(category, action, ...label, ...more)];
    }),
  );

/** The label is what was clicked, in one word, unless it is given. */
const clicked = (category: string, what: string, label = what.replaceAll(' ', '')) =>
  event(category, `clicked : ${what}`, label);

/**
 * The default label drops the blanks of `what`, so 'registration successful' is labelled
 * 'registrationsuccessful'. This happens before placeholders are filled, so blanks in a filled-in
 * value stay. Texts that vary, such as '{{message}}', are given a label of their own here, which
 * keeps the labels few enough to count.
 */
const displayed = (category: string, what: string, label = what.replaceAll(' ', '')) =>
  event(category, `displayed : ${what}`, label);

/**
 * The dots reach into a nested value: a report that uses these needs `device: { uuid, model }`
 * among its values. They are spread into the fields of page and screen views, beside the page's
 * name.
 */
const device = { dimension1: '{{device.uuid}}', dimension8: '{{device.model}}' };
/**
 * The numbers have to agree with the other rows that set the same facts about the player:
 * 'manage_address-submit-success' sends the postal code as `dimension2`, and the alert preferences
 * send 'yes' or 'no' as `dimension6` and `dimension7`. 'login-register-success' adds `dimension3`
 * to these. In a wager item the numbers 6 and 7 carry other things, so a number has meaning only
 * together with its command.
 */
const player = { dimension2: '{{postalCode}}', dimension6: '{{systemAlerts}}', dimension7: '{{promoAlerts}}' };
/**
 * Goes straight after the action, where a label would otherwise stand, so the four trigger events
 * have fields but no label. They all hold this one object.
 */
const trigger = { type: '{{type}}', definition: '{{definition}}', game: '{{game}}', price: '{{price}}' };
/**
 * Serves 'ecommerce-addItem' as it is and 'ecommerce-addWagerItem' with the details of the wager
 * added. The id has to be that of the transaction, because it is what ties an item to its
 * purchase. `{{item_price}}` is the price of the item, whereas `{{price}}` in
 * 'ecommerce-addTransaction' is the revenue of the whole. The combined command at the end of the
 * table spells out its own, shorter item, so a field added here doesn't reach it.
 */
const item = {
  id: '{{transactionId}}',
  sku: '{{sku}}',
  category: '{{category}}',
  name: '{{gameName}}',
  price: '{{item_price}}',
  quantity: '{{item_quantity}}',
};
/**
 * Both transaction commands send this text, and analytics.test.ts compares it letter by letter, so
 * a change here needs the same change there.
 */
const AFFILIATION = 'Brimlow rOziruro';
/**
 * The library only gathers transactions and items until this step sends them together. It
 * therefore stands last in the combined command, and a screen that reports the parts one by one
 * has to finish with 'ecommerce-send', or the purchase is never counted.
 */
const SEND: Step = ['ecommerce:send'];

/** What the app reports to the services that count by category, action and label. */
export const CommonCommands: Commands = {
  // A function rather than a list, so that the time between visits stays a number: 2 is sent as 2,
  // while a placeholder turns the device id 7 into '7'. The order matters. The tracker has to be
  // created before it can set or send, and with storage 'none' it remembers no visitor, so it
  // needs the client id. Values that are `set` count only for what is sent later: the first page
  // view goes without the time of visit, and the screen view has it. The ecommerce extension must
  // be loaded before a purchase is reported.
  setupPlugin: ({ timeBetweenVisits }) => [
    ['create', '{{account}}', { storage: 'none', clientId: '{{device.uuid}}' }],
    ['send', 'pageview', { page: '{{url}}', ...device }],
    ['set', { dimension4: '{{timeOfVisit}}', dimension5: '{{minute}}' }],
    ['set', 'appName', '{{appName}}'],
    ['set', 'appVersion', '{{appVersion}}'],
    ['send', 'screenview', { screenName: '{{url}}', ...device }],
    ['send', 'event', 'time', 'time between visits', timeBetweenVisits, { metric1: timeBetweenVisits }],
    ['require', 'ecommerce', 'ecommerce.js'],
  ],
  trackPageView: [['send', 'pageview', { page: '{{url}}', ...device }]],
  trackScreenView: [['send', 'screenview', { screenName: '{{url}}', ...device }]],

  // Named after what they report
  ...named('navigation-open_menu navigation-close_menu', { nonInteraction: 1 }),
  ...named('games-add_ticket games-quick_pick games-select_numbers games-power_play', '{{game}}'),
  ...named('games-location_verification games-edit_ticket games-delete_ticket games-buy_now', '{{game}}'),
  ...named('store_locator-around_me'),
  ...named('login-please_log_in login-sign_in-error login-register-error login-forgot_username'),
  ...named('login-forgot_password-submit_success login-forgot_password-submit_error'),
  ...named('login-forgot_username-submit_success login-forgot_username-submit_error'),
  ...named('login-sign_in-success', player),
  ...named('login-register-success', { dimension3: 'yes', ...player }),
  ...named('scanner-result', '{{result}} | {{platform}} | {{model}} | {{os}}'),
  ...named('game_history-filter security_information-hint_question', '{{filteredBy}}'),
  ...named('collect_winnings-mail_check-confirmation_popup collect_winnings-mail_check-confirm', '{{amtToTransfer}}'),
  ...named('collect_winnings-transfer_to_account-confirmation_popup', '{{amtToTransfer}}'),
  ...named('collect_winnings-transfer_to_account-confirm', '{{amtToTransfer}}'),
  ...named('manage_address-submit-success', { dimension2: '{{zipCode}}' }),
  ...named('manage_address-submit-error manage_contacts-submit-error manage_contacts-submit-success'),
  ...named('mobile_preferences-remove_number mobile_preferences-purchase-yes mobile_preferences-purchase-no'),
  ...named('mobile_preferences-geo_locate-yes mobile_preferences-geo_locate-no'),
  ...named('mobile_preferences-toc-yes mobile_preferences-toc-no'),
  ...named('change_password-submit-success change_password-submit-error'),
  ...named('preferences-system_alerts-yes', { dimension6: 'yes' }),
  ...named('preferences-system_alerts-no', { dimension6: 'no' }),
  ...named('preferences-promo_alerts-yes', { dimension7: 'yes' }),
  ...named('preferences-promo_alerts-no', { dimension7: 'no' }),
  ...named('purchase_limits-update', '{{daily}}-{{weekly}}-{{monthly}}'),
  ...named('purchase_limits-reset'),
  ...named('hot_and_cold-search', { game: '{{game}}', duration: '{{duration}}' }),

  // Home page and menus
  'navigation-menu_item': event('navigation', '{{menuItem}}'),
  menu_logout: clicked('sign out', 'log out'),
  menu_clicksidebarlink: clicked('menu side bar', '{{label}}', '{{element}}'),
  'draw-games-carousel_viewAll': clicked('draw games home', 'view all draw games'),
  'draw-games-carousel_pastDrawings': clicked('draw games home', 'past drawings {{gameName}}', 'pastdrawings'),
  'draw-games-carousel_checkTickets': clicked('draw games home', 'check my tickets {{gameName}}', 'checkmytickets'),
  'draw-games-carousel_eplayslips': clicked('draw games home', 'eplayslips {{gameName}}', 'eplayslips'),
  'draw-games-carousel_activeGames': clicked('draw games home', 'active game {{gameName}}', 'activegame'),
  'instants-carousel_viewAll': clicked('draw games home', 'view all scratch offs'),
  'instants-carousel_viewMore': clicked('draw games home', 'view more scratch offs'),
  'user-links_click': clicked('draw games home', '{{label}} - footer area', '{{element}}'),
  'adbanner-home_click': event('ad banner home', 'clicked : link {{link}}'),
  'rateapp-winningTicket': event('rate app', 'winning ticket'),
  'rateapp-openDialog': event('rate app', 'open dialog'),
  'rateapp-rateNowButtonClicked': event('rate app', 'rate now'),
  'rateapp-cancelButtonClicked': event('rate app', 'cancel'),
  'rateapp-remindLaterButtonClicked': event('rate app', 'remind later'),

  // Sign-in and registration
  'login-popup_clickLogin': clicked('login', 'log in'),
  'login-popup_clickKeepLogged': clicked('login', 'keep me logged in'),
  'login-popup_register': clicked('registration start', 'register'),
  'login-forgot_password': clicked('password reset', 'forgotten password'),
  'reset-password_sendEmail': clicked('password reset', 'send email'),
  'reset-password_sendQuestion': clicked('password reset', 'send security question'),
  'reset-password_successPopup': displayed('password reset', 'password reset successful'),
  registration_fieldChange: event('registration - part {{step}}', 'input: {{field}}', '{{label}}'),
  registration_checkboxChange: event('registration - part {{step}}', 'click: {{field}}', '{{label}}'),
  registration_nestedCheckboxChange: event(
    'registration - part {{step}}',
    'click: {{field}}',
    '{{parentlabel}} : {{label}}',
  ),
  registration_goStepTwo: clicked('registration - part 1', 'next'),
  registration_backStepOne: clicked('registration - part 2', 'back'),
  registration_submit: clicked('registration - part 2', 'submit'),
  registration_successPopup: displayed('registration - confirmation', 'registration successful'),

  // Games
  'games-quick_pick_shake': event('games', 'quick pick', '{{game}}'),
  eInstants: event('{{game}}', '{{action}}', '{{price}}'),
  'trigger-create': event('triggers', 'create', trigger),
  'trigger-update': event('triggers', 'update', trigger),
  'trigger-disable': event('triggers', 'disable', trigger),
  'trigger-enable': event('triggers', 'enable', trigger),
  'hot_and_cold-visit_list': event('hot and cold', 'visit', 'list'),
  'hot_and_cold-visit_details': event('hot and cold', 'visit', 'details'),
  'game-home_buttonClick': clicked('{{gamename}} home', '{{label}}', '{{shortlabel}}'),
  game_buttonClick: clicked('{{gamename}}', '{{label}}:{{section}}', '{{shortlabel}}'),
  'brisktab-home_buttonClick': clicked('brisktab home', '{{label}} {{gamename}}', '{{shortlabel}}'),
  'brisktab-detail_tabClick': clicked('brisktab {{gamename}}', '{{label}}', '{{shortlabel}}'),
  'odds-prizes_tabClick': clicked('odds and prizes', '{{section}} {{gamename}}', '{{shortlabel}}'),
  favorites_buttonClick: clicked('my favorites', '{{label}}', '{{shortlabel}}'),

  // Scratch-offs and scanner
  'instants-catalog_clickScan': clicked('scratch off home', 'scan ticket'),
  'instants-catalog_clickGame': clicked('scratch off home', '{{gameName}}', '{{gameName}}'),
  'instants-catalog_openSort': clicked('scratch off home', 'sort'),
  'instants-catalog_clickSortBy': clicked('scratch off home', 'sort by {{shortValue}}', '{{shortValue}}'),
  'instants-detail_clickPrizesTab': clicked('scratch off game home', 'prizes'),
  'instants-detail_clickHowToTab': clicked('scratch off game home', 'how to play'),
  'instants-scanner_clickScan': clicked('scan and search', 'scan ticket'),
  'instants-scanner_clickClose': event(
    'scan and search',
    'click : x close scan ticket now to display the details about the game',
    'closeinstantticketscannerpopup',
  ),
  'ticket-scanner_clickScan': clicked('scanner popup', 'scan ticket'),
  'ticket-scanner_clickClose': clicked('scanner popup', 'x close', 'closescannerpopup'),
  'ticket-scanner_errorPopup': displayed('scan results', '{{message}}', 'error'),
  'ticket-scanner_successPopup': displayed('scan results', '{{message}}', 'success'),
  'ticket-scanner_successConfirmPopup': clicked('scan results', 'ok'),

  // Player, shops and club
  'my-profile_saveChange': clicked('my profile', 'save {{section}}', 'save'),
  'my-preferences_clickEmail': clicked('my profile', 'email'),
  'my-preferences_clickText': clicked('my profile', 'text'),
  'my-preferences_clickPush': clicked('my profile', 'push'),
  'store-locator_clickCurrent': clicked('retail locator', 'use current location', 'usecurrentlocator'),
  'store-locator_clickFind': clicked('retail locator', 'find'),
  'store-locator_validationError': displayed('retail locator', '{{message}}', '{{shortmessage}}'),
  'store-locator_clickMapView': clicked('retail locator', 'map view'),
  'store-locator_clickDirections': clicked('retail locator', 'directions'),
  'store-locator_clickListView': clicked('retail locator', 'list view'),
  'store-locator_noResults': displayed('retail locator', '{{message}}', '{{shortmessage}}'),
  'tolvern-club_buttonClick': clicked('tolvern club {{section}}', '{{label}}', '{{shortlabel}}'),
  'tolvern-club_infoPopups': clicked('tolvern club info popups', '{{buttonString}} {{label}}', '{{buttonString}}'),

  // Purchases
  'ecommerce-addTransaction': [
    ['ecommerce:addTransaction', { id: '{{transactionId}}', affiliation: AFFILIATION, revenue: '{{price}}' }],
  ],
  'ecommerce-addWagerItem': [
    [
      'ecommerce:addItem',
      {
        ...item,
        dimension5: '{{QuickPick}}',
        dimension6: '{{NumberOfDraws}}',
        dimension7: '{{NumberOfDrawSubscriptions}}',
        dimension8: '{{OptForContinuousPlay}}',
        dimension9: '{{PlayMegaplier}}',
        dimension10: '{{playStyle}}',
        dimension11: '{{drawSelection}}',
      },
    ],
  ],
  'ecommerce-addItem': [['ecommerce:addItem', item]],
  'ecommerce-send': [SEND],
  'ecommerce-add_transaction-addItem-send': [
    [
      'ecommerce:addTransaction',
      { id: '{{transactionId}}', affiliation: AFFILIATION, price: '{{price}}', revenue: '{{revenue}}' },
    ],
    [
      'ecommerce:addItem',
      {
        id: '{{transactionId}}',
        name: '{{gameName}}',
        price: '{{price}}',
        quantity: '{{quantity}}',
        dimension9: '{{multiplier}}',
      },
    ],
    SEND,
  ],
};
