import { MobileConfig } from 'site/config/MobileConfig';
import { formatDate } from 'site/core/utils/common/dates';
import { inDollars } from 'site/core/utils/common/money';
import { type Claim, ClaimTicketTypeEnum, type MyClaimsModel } from 'site/externalServices/qz/models/MyClaimsModel';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import type { ClaimState } from './claimStates';
import { serialNumberFormatter } from './serialNumberFormatter';

const { ONLINE, SCRATCH } = ClaimTicketTypeEnum;
const DATE = 'MM/DD/YYYY';

export type PresentedClaim = ReturnType<typeof presentClaim>;

/** A claim in the words and figures of its row, its details, the filter and the web claim's form. */
export function presentClaim(
  claim: MyClaimsModel,
  states: ClaimState[] = [],
  scratchNames = new Map<number, string>(),
) {
  const { id, mceClaimId, capId, ticketType, claimState, claimCreationDate, claimDate, ...record } = claim.attributes;
  const { unknown } = texts.myClaims;
  const state = states.find((known) => known.state === claimState);
  const game = gameOf(claim, scratchNames);
  const isWeb = claim.isWebClaim();
  const isInstant = ticketType === SCRATCH;
  const isListed = ticketType === ONLINE ? game.classname : isInstant || isWeb;
  return {
    id: id || unknown,
    visibleId: capId || id || unknown,
    mceClaimId: String(mceClaimId ?? ''),
    ...{ game, isWeb, isInstant },
    /** A web claim has none until the back office has taken it up. */
    hasDetails: !isWeb || Boolean(capId),
    /** Of `CLAIM_STATUS`; none for a claim of an unknown state or game. */
    tab: isListed ? state?.type : undefined,
    state: claimState,
    label: state?.mobileLabel ?? '',
    webLabel: state?.webClaimLabel ?? '',
    message: state?.mobileMessage ?? '',
    serialNumber: serialNumberFormatter(record.ticketCode),
    /** The claim date as the filter compares it. */
    day: claimCreationDate ? dayOf(claimCreationDate) : undefined,
    claimDate: dateOf(claimCreationDate),
    paidDate: claimState === 'MC_PAID' ? dateOf(record.claimPaidDate) : undefined,
    drawDate: isForSeveralDraws(claim.attributes) ? texts.multipleDrawDate : dateOf(record.drawEndDate),
    ...amountsOf(claim.attributes, isWeb),
    form: {
      id: String(record.trelvoClaimId ?? ''),
      numberOfTickets: record.numberOfTickets,
      submitted: claimDate ? formatDate(claimDate, DATE) : '',
    },
  };
}

/** The claims service keeps its days in UTC. */
export const dayOf = (time: number) => formatDate(time, 'YYYY-MM-DD', 'UTC');
const dateOf = (time?: number | null) => (time ? formatDate(time, DATE, 'UTC') : texts.myClaims.unknown);

const isForSeveralDraws = ({ drawStartDate: first, drawEndDate: last }: Partial<Claim>) =>
  first && last && first !== last;

/** A draw game has a `classname`, a scratch game a `picture`. */
function gameOf(claim: MyClaimsModel, scratchNames: Map<number, string>) {
  const named = claim.get('gameName') ?? '';
  if (claim.get('ticketType') !== SCRATCH) {
    const game = findDrawGame(named);
    return { key: game?.classname ?? named, name: game?.displayName ?? named, classname: game?.classname };
  }
  const productId = claim.getProductId();
  const name = scratchNames.get(Number(productId)) ?? named;
  const folder = `${MobileConfig.cms.baseUrl}/content/dam/portal/images/instant-games`;
  return {
    key: name,
    name,
    productId,
    picture: productId && `${folder}/${encodeURIComponent(productId)}/thumb-sq.png`,
  };
}

/** By any of its names in any letter case, or by the claims service's code. */
function findDrawGame(named: string) {
  const name = named.toLowerCase();
  const isNamed = (...names: (string | undefined)[]) => names.some((each) => each?.toLowerCase() === name);
  return (
    GameConfigurationManager.getGameConfiguration(name) ??
    GameConfigurationManager.gamesWith((game) => isNamed(game.claimCode, game.apiName, game.displayName))[0]
  );
}

const cents = (value: unknown) => Number.parseInt(String(value), 10) || 0;

function amountsOf(claim: Partial<Claim>, isWeb: boolean) {
  const { unknown } = texts.myClaims;
  const [gross, setOffs, taxes] = [cents(claim.grossPrize), cents(claim.setOffs), cents(claim.taxes)];
  const withheld = taxes && taxes + cents(claim.additionalWithholdingAmount);
  const prize = isWeb && gross <= 0 ? cents(claim.totalPrizeValue) : gross;
  const isKnown = isWeb ? prize > 0 : (claim.grossPrize ?? '') !== '';
  return {
    /** For the row; a web claim may have none. */
    amount: isKnown ? inDollars(prize, 0) : !isWeb && unknown,
    grossPrize: isKnown ? inDollars(prize) : unknown,
    taxes: withheld ? `-${inDollars(withheld)}` : undefined,
    hasSetOff: setOffs !== 0,
    total: isKnown ? inDollars(Math.max(0, prize - setOffs - withheld)) : unknown,
  };
}
