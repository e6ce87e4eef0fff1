import { MobileConfig } from 'site/config/MobileConfig';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { Session } from 'site/core/utils/session/Session';
import { ClaimTicketTypeEnum } from 'site/externalServices/qz/models/MyClaimsModel';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { dashedTicketId } from 'site/externalServices/qz/utils/dashedTicketId';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { unknown, type Verdict, verdictOn, verdictOnReason } from './verdict';

const { ONLINE, SCRATCH } = ClaimTicketTypeEnum;

export interface CheckedTicket {
  /** As it was scanned. */
  code: string;
  /** As claims tell the kinds apart; none for a code that is no ticket's. */
  type?: typeof ONLINE | typeof SCRATCH;
  verdict: Verdict;
  /** The `mceClaimId` of the player's claim for it. */
  claimId?: string | number;
  /** Why it isn't known whether there is such a claim. */
  claimsFailure?: unknown;
}

/** Asks what a scanned ticket has won. A failure is a verdict too, so that the last ticket's never passes for this one's. */
export async function checkTicket(code: string): Promise<CheckedTicket> {
  const kind = MobileConfig.barcodes.find(({ length }) => length === code.length)?.type;
  if (!kind) return { code, verdict: unknown(texts.scannerUnknownBarcodeType) };
  const type = kind === 'DRAW_GAME' ? ONLINE : SCRATCH;
  const verdict = await inquire(
    type === ONLINE ? services.searchWagerTicket(code) : services.searchInstantTicket(code),
  );
  const mayBeClaimed = verdict.kind === 'won' || verdict.kind === 'settled';
  const claim = mayBeClaimed ? await findClaim(code, type) : {};
  return { code, type, verdict, ...claim };
}

async function inquire(inquiry: ReturnType<typeof services.searchWagerTicket>): Promise<Verdict> {
  try {
    return verdictOn((await inquiry).model.attributes);
  } catch (error) {
    return (error instanceof ServiceError && verdictOnReason(error.code)) || unknown(failureText(error));
  }
}

/** The player's own, by the code as it was scanned. Never fails: a winner hears of the prize also while the claims can't be read. */
export async function findClaim(
  code: string,
  type: CheckedTicket['type'],
): Promise<Pick<CheckedTicket, 'claimId' | 'claimsFailure'>> {
  const oAuthToken = Session.isAuthenticated() && Session.getPlayerData()?.oAuthToken;
  if (!MobileConfig.allowClaims || !oAuthToken) return {};
  try {
    const { model } = await services.getMyClaims({ claimsHost: `${MobileConfig.claimsTRELVOHost}/api/`, oAuthToken });
    const ticketCode = type === ONLINE ? dashedTicketId(code) : code;
    return { claimId: model.getClaimForTicket(ticketCode)?.get('mceClaimId') ?? undefined };
  } catch (claimsFailure) {
    return { claimsFailure };
  }
}
