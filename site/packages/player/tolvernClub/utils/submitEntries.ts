/*
 * Submits all tickets of a basket in one request and turns a failure into words for the player.
 * Success empties the basket and returns undefined. On failure the reply's field errors are
 * matched to the tickets, which are marked in place, and a Refusal for the whole basket is
 * returned instead of an exception.
 */
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import type { Id } from 'site/externalServices/qz/models/Id';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { messages } from 'site/nls/messages';
import type { Group } from '../config';
import type { Basket } from '../models/Basket';

const ROOT_KEY = 'ERROR.OVK.SecondChance.Players.Submissions';
const FAILED_WITH_OTHERS = 'SC_MULTIPLE_FAILED_VALID';

/** The codes that say nothing against the ticket that they stand by. */
const excludedCodes: Record<Group, string[]> = {
  GLF: [FAILED_WITH_OTHERS, 'SC_GAME_SET_FAILED'],
  BRM: [FAILED_WITH_OTHERS],
};

interface Reply {
  code?: string;
  fieldErrors?: { code?: string; field?: string }[];
}

/** What the player reads of a failed submission; markup. */
export interface Refusal {
  message: string;
  subMessage?: string;
}

/** Hands a basket in, which empties it. After a failure it stays, and the tickets that were refused say why. */
export async function submitEntries(basket: Basket, group: Group, drawId: Id): Promise<Refusal | undefined> {
  const submissions = basket.tickets.map(
    ({ entryRaw }) => ({ type: '.ScratcherSubmissionDTO', ticketId: '', entryCode: entryRaw }) as const,
  );
  try {
    await services.createNewTolvernClubSubmission({ drawId, submissions });
    basket.resetEntries();
    return undefined;
  } catch (error) {
    // Only a ServiceError brings a reply. For other failures the empty object clears earlier
    // marks, and failureText alone supplies the message.
    const reply: Reply = (error instanceof ServiceError && error.reply.body) || {};
    markTickets(basket, reply, excludedCodes[group]);
    const { multipleTicketsAlreadySubmitted, ticketSubmissionGambling } = texts.tolvernClubSection;
    const isTaken = reply.code === 'SC_MULTIPLE' && firstStrictCode(reply) === 'SC_ENTRY_DUPLICATE_OTHER';
    const message = isTaken ? multipleTicketsAlreadySubmitted : failureText(error);
    // Depends on the wording: the text must contain "limit" in small letters.
    return { message, subMessage: message.includes('limit') ? ticketSubmissionGambling : undefined };
  }
}

function markTickets({ tickets }: Basket, { fieldErrors }: Reply, excluded: string[]) {
  for (const ticket of tickets) {
    const error = fieldErrors?.find(({ field, code = '' }) => field === ticket.field && !excluded.includes(code));
    // Assigns undefined when nothing matches, so an old mark goes. A code without its own text
    // gets the general one.
    ticket.error = error && (messages[`${ROOT_KEY}.${error.code}`] ?? messages[ROOT_KEY]);
  }
}

/**
 * Passes over the collective codes to find the actual reason: SC_MULTIPLE followed by
 * SC_ENTRY_DUPLICATE_OTHER yields the latter.
 */
const firstStrictCode = ({ fieldErrors }: Reply) =>
  fieldErrors?.find(({ code }) => code && code !== FAILED_WITH_OTHERS && code !== 'SC_MULTIPLE')?.code;
