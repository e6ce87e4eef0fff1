// What became of a ticket that was entered for a second chance, by the platform's code.
export const submissionOutcomes = {
  __SUCCESSFUL__: 'Your entry was successful.',
  __TICKET_ALREADY_SCANNED__: 'You have already scanned this ticket. Please use another one.',
  SC_CALC_EXCEEDED_LIMIT: 'You have exceeded the $10 total entry limit, please remove a ticket and recheck your total.',
  SC_CALC_REACHED_LIMIT: 'You have reached your maximum total ($) entry. </br> Please submit your entry at this time.',
  SC_DELETE_DRAW_NOT_OPEN: 'Once a deadline date has passed, entries are considered locked and cannot be deleted.',
  SC_DELETE_FAIL_GENERIC: 'We are having a problem deleting your submission. Please try again later.',
  SC_DELETE_SUCCESS: 'Your Submission was successfully deleted.',
  SC_DRAW_NOT_OPEN: 'The entry period for this drawing has ended.',
  SC_ENTRY_DUPLICATE_OTHER: 'This ticket has been already entered by another player.',
  SC_ENTRY_DUPLICATE_OTHER_GENERIC: 'One or more of your tickets have been already entered by another player.',
  SC_ENTRY_DUPLICATE_SELF: 'Already entered into drawing.',
  SC_ENTRY_EXCEEDED_LIMIT: 'You have reached the daily entry limit, please come back tomorrow.',
  SC_ENTRY_GAMBLING_PROBLEM:
    'If you or someone you know has a&nbsp;gambling&nbsp;problem,<br/>call 1-800-QUILBEX<sup>&reg;</sup>',
  SC_ENTRY_GAME_OVER: 'Please check the list of eligible games on the “Eligible Games” tab.',
  SC_ENTRY_LOCKED: 'Failed submission max has been reached, player is locked out from submitting.',
  SC_ENTRY_UNKNOWN: 'Your Ticket number is an invalid entry',
  SC_MULTIPLE: 'Multiple Submission failed due to at least one failure.',
  SC_MULTIPLE_COST: 'A submission must total $10 worth of non‐winning KV Lottery Scratch-Offs tickets.',
  SC_MULTIPLE_FAILED_VALID:
    'This ticket submitted is valid. However, it is marked failed due to at least one other ticket failing in the set.',
  SC_MULTIPLE_REQ_TICKETS:
    'Number of multiple tickets entered did not meet the required number of tickets to be submitted for this draw',
};
