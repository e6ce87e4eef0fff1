/*
 * Gives each reported name one flat event name, with parameters where the event has some. Many
 * keys are the same as in `CommonCommands`, so a single `execute` can serve both kinds of service.
 * The export turns each row of `events` into a command with one step and adds the page and screen
 * views, which have steps of their own.
 */
import type { Command } from './plugins/BaseAnalyticsPlugin';

/**
 * Page and screen views share these fields and differ only in the kind of hit.
 */
const view = { screenName: '{{url}}', dimension1: '{{device.uuid}}', dimension8: '{{device.model}}' };
/**
 * Details that would split the count if they were part of the event's name; the scanner events
 * send them as parameters.
 */
const phone = { model: '{{model}}', os: '{{os}}' };

/**
 * Plain text is enough when there are no parameters. `[row].flat()` evens out the two forms:
 * 'clicked_menu' adds one argument after 'event', and a pair adds its name and its parameters.
 */
type Row = string | [name: string, parameters: Record<string, string>];

/**
 * Placeholders work in names too, so each game gets an event of its own: 'games-buy_now' with the
 * game 'keno' fills to 'buy_now_keno'. Long values are risky there, since the plugin's test shows
 * the name cut to 40 characters.
 */
const events: Record<string, Row> = {
  'home-page-play-btn': 'clicked_home_play_now_{{gameName}}',
  'btn-menu-header': 'clicked_menu',
  'navigation-menu_quickmenuitem': 'clicked_menu_side_bar_{{option}}',
  'navigation-menu_item': 'navigation_{{menuItem}}',
  'wizard-buttons': '{{gameName}}_page_clicked_{{action}}',
  'draw-game-home': 'draw_game_home_clicked_{{gameName}}',
  'games-add_ticket': 'add_ticket_{{game}}',
  'games-quick_pick': 'quick_pick_{{game}}',
  'games-select_numbers': 'select_numbers_{{game}}',
  'games-power_play': 'add_multiplier_{{game}}',
  'games-edit_ticket': 'edit_ticket_{{game}}',
  'games-delete_ticket': 'delete_ticket_{{game}}',
  'games-buy_now': 'buy_now_{{game}}',
  'search-draw-winning-numbers': 'winning_number_click_search_{{gameName}}',

  'scan-ticket-winning-numbers': '{{gameName}}_clicked_side_scan',
  'draw-games-ticket-scan': 'draw_game_ticket_scan_click_scan_barcode',
  'scan-completed': 'scan_completed_clicked_ok',
  'scan-error': 'scan_error_clicked_ok',
  'scanner-result-android': ['scanner_{{result}}_{{platform}}', phone],
  'scanner-result-ios': ['scanner_{{result}}_{{platform}}', phone],

  'login-sign_in-success': 'login_success',
  'login-sign_in-error': 'login_fail',
  'upgrade-success-shown': 'account_upgrade_confirmation_popup_shown',
  click_header_upgrade_tolvern: 'header_clicked_account_upgrade',
  account_upgrade_selected_terms: 'account_upgrade_clicked_terms_conditions',
  account_upgrade_clicked_next_step: 'account_upgrade_click_upgrade_nextstep',

  'store_locator-current-location': 'retailer_locator_current_location',
  'store_locator-postcode-location': ['retailer_locator_search', { postcode: '{{postcode}}' }],
  'geocomply-success': 'geocomply_{{status}}',
  'geocomply-fail': ['geocomply_{{status}}', { geocomply_errcode: '{{code}}' }],
  'geocomply-sdk-latency': ['geocomply_sdk_latency', { geocomply_duration: '{{duration}}' }],
  'odr_launch-fail': 'ODR_asset_download_fail',
  'odr_launch-success': 'ODR_asset_download_success',
  'odr_webserver_launch-fail': 'ODR_webserver_fail',
  'odr_webserver_launch-success': 'ODR_webserver_success',
};

/** What the app reports to the service that counts by one name for each event. */
export const CommonCommandsFirebase: Record<string, Command> = {
  trackPageView: [['send', 'pageview', view]],
  trackScreenView: [['send', 'screenview', view]],
  ...Object.fromEntries(Object.entries(events).map(([name, row]) => [name, [['send', 'event', ...[row].flat()]]])),
};
