/**
 * Supplies the wording that several failure tables share, so that the same situation reads the
 * same in each. The function appends the sentence about customer support to a text, with 'on'
 * before the number unless 'at' is passed: 'Logout error.' becomes 'Logout error. If the problem
 * persists you can contact customer support on' and then the number. It adds one space and no
 * punctuation, so the text passed in should end with its own full stop. The constants below are
 * finished strings; some are built by the function at load, which is why it has to be declared
 * first.
 */
export const withSupport = (text: string, preposition: 'on' | 'at' = 'on') =>
  `${text} If the problem persists you can contact customer support ${preposition} 1-877-555-0142.`;

/**
 * Stands behind PROVIDER_ERROR and SYSTEM_ERROR in the shared table; GENERAL_ERROR there uses
 * noResults instead. Moving this line above withSupport would throw a ReferenceError at load,
 * since a const can't be read before its declaration.
 */
export const generalError = withSupport('Error occurred, please try again.');
/**
 * Serves as the otherwise text of the activation row. The login row opens with the same words but
 * passes 'at', so it builds its own string and doesn't follow changes made here.
 */
export const someSortOfError = withSupport('There has been some sort of error, please try again.');
/**
 * Shared by the ticket and result codes in the shared table, so wording meant for just one of them
 * belongs in that row, not here.
 */
export const noResults = withSupport('Unable to get results, please try again.', 'at');

/**
 * The GEO_COMPLIANCE row of the shared table holds almost the same text as its own literal,
 * differing in capitals, so an edit here doesn't reach it.
 */
export const outsideState =
  'Our system cannot verify that you are within the borders/boundaries of the State OR you may be using cellular service to access the site, which is prohibited. If you believe that this is in error, please contact the player hot line at 1-877-555-0142.';
/**
 * Shorter than outsideState: it leaves out the part about cellular service.
 */
export const outsideStateAtCheckout =
  'Our system cannot verify that you are within the borders/boundaries of the state. If you believe that this is in error, please contact the Player Hotline at 1-877-555-0142.';

/**
 * One text covers all three periods, so the player isn't told which limit was hit.
 */
export const purchaseLimitReached = 'You have reached your daily, weekly or monthly purchase limit.';
/**
 * Already tells the player whom to call; passing it through withSupport would add a second contact
 * sentence.
 */
export const cardLimitReached =
  'Your card limits reached. You cannot play with cards. please contact the player hot line at 1-877-555-0142.';
/**
 * Carries no contact details. The login row has its own, different text for SELF_EXCLUDED.
 */
export const selfExcluded = 'You have Self Excluded from Playing.';

/**
 * Used by the security question and forgotten password rows of the player table. It already names
 * customer support, so it isn't wrapped in withSupport.
 */
export const accountLocked = 'Player account locked . You can contact customer support on 1-877-555-0142.';
/**
 * Counterpart of accountLocked for PLAYER_ACCOUNT_CLOSED. The PLAYER_CLOSED entries in the player
 * table have their own literals and don't change with it.
 */
export const accountClosed = 'Player account closed . You can contact customer support on 1-877-555-0142.';
