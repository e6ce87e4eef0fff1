/*
 * Sets up Pick 4 from the settings that digit games share, its own fields and its list of bet
 * types. Pairs and the straight bet are written out in that list, while bets on a pattern of
 * digits are made by ofPattern. The list is handed on through gameConfigManagerOverrides, after
 * the shared overrides, so it replaces a list that might stand there.
 */
import type { BetType } from 'site/externalServices/qz/utils/gameRules';
import { digitGame, digitGameOverrides } from 'site/game/common/digitGame';
import type { DrawGameConfig } from 'site/game/common/GameConfig';
import { rulesDocument } from 'site/game/common/rulesDocument';
import { i18n } from './nls/i18n';

/**
 * One object serves both pair bets, so a change made to the rules of one at run time would show in
 * the other.
 */
const PAIR = { numberOfSelections: 2, maxSameSelections: 2 };

/** The first of each group stands for the group. */
const betTypes: BetType[] = [
  { id: 'FRT2', groupId: 'FRONT', combinations: 1, primarySelectionsRules: PAIR },
  { id: 'BCK2', groupId: 'BACK', combinations: 1, primarySelectionsRules: PAIR },
  {
    id: 'STR',
    groupId: 'STRAIGHT',
    combinations: 1,
    primarySelectionsRules: { numberOfSelections: 4, numberOfUniqueSelections: 0, maxSameSelections: 4 },
  },
  ofPattern('BX24', 'BOX', 24, [4, 0]),
  ofPattern('BX12', 'BOX', 12, [2, 2]),
  ofPattern('BOX6', 'BOX', 6, [0, 4]),
  ofPattern('BOX4', 'BOX', 4, [1, 3]),
  ofPattern('EA24', 'STR/BOX', 24, [4, 0]),
  ofPattern('EA12', 'STR/BOX', 12, [2, 2]),
  ofPattern('EA6', 'STR/BOX', 6, [0, 4]),
  ofPattern('EA4', 'STR/BOX', 2, [1, 3]),
  ofPattern('CB24', 'WHEEL', 24, [4, 3]),
  ofPattern('CB12', 'WHEEL', 12, [2, 2]),
  ofPattern('CMB6', 'WHEEL', 6, [0, 4]),
  ofPattern('CMB4', 'WHEEL', 4, [1, 3]),
];

/**
 * Own fields follow the spread and win over the shared ones. In the mappings, keys that look like
 * whole numbers are enumerated first, wherever they are written, so the order of the lines there
 * carries no meaning. The order of groups belongs in customBetTypeOrder, which is an array and
 * keeps it.
 */
export const pick4: DrawGameConfig = {
  ...digitGame(),
  classname: 'pck4',
  apiName: 'Pick 4',
  displayName: 'Pick-4',
  analyticsName: 'pick4',
  productId: '17',
  qrCode: '4',
  claimCode: 'PCK4',
  noticeCode: 'P4',
  i18n,
  portalPageName: 'pick4',
  portalImageName: 'pick-4',
  isPick4: true,
  orderInRandomNumber: 4,

  ballSubViewClass: 'four-balls',
  primarySelections: 4,
  maxPrimarySelections: 4,

  betTypeCostMappings: {
    STR: 1,
    FRT: 1,
    FRT2: 1,
    BCK: 1,
    BCK2: 1,
    BX: 1,
    BOX: 1,
    EA: 2,
    CMB: 24,
    CB: 24,
    ANY: 1,
    AN: 1,
    5024: 1,
    5012: 1,
    506: 1,
    504: 1,
  },
  betTypeQRCodeMappings: { FRT: 'BF', BCK: 'BL', STR: 'BS', EA: 'BZ', BX: 'BB', BOX: 'BB', CMB: 'BW', CB: 'BW' },
  betTypeIdMappings: {
    0: 'FRONT',
    1: 'BACK',
    5: 'STRAIGHT',
    6: 'BOX',
    7: 'BOX',
    8: 'BOX',
    9: 'BOX',
    10: 'STR/BOX',
    11: 'STR/BOX',
    12: 'STR/BOX',
    13: 'STR/BOX',
    14: 'WHEEL',
    15: 'WHEEL',
    16: 'WHEEL',
    17: 'WHEEL',
    32: '1-OFF',
  },
  customBetTypeOrder: ['STRAIGHT', 'BOX', 'STR/BOX', 'WHEEL', 'FRONT', 'BACK'],

  // Imported on demand, so the odds page is not built until somebody opens it.
  oddsPage: () => import('./OddsAndPrizes'),
  urlGameRules: rulesDocument('pick-4'),
  urlGameRulesAddeneum: rulesDocument('pick-4-emberix'),
  urlSnapquillGameRules: rulesDocument('pick-4-snapquill'),

  gameConfigManagerOverrides: { ...digitGameOverrides, betTypes },
};

/** A bet on four digits of which some are alike. */
function ofPattern(
  id: string,
  groupId: string,
  combinations: number,
  [numberOfUniqueSelections, maxSameSelections]: [number, number],
): BetType {
  // The caller gives only what differs between patterns; four selections and at least two
  // different numbers hold for them all. BX12 with [2, 2] gets 2 unique and at most 2 the same, as
  // in 1123, which has 4! / 2! = 12 orders. The list above calls this while the module loads, so
  // it must remain a hoisted declaration.
  return {
    id,
    groupId,
    combinations,
    primarySelectionsRules: {
      numberOfSelections: 4,
      numberOfUniqueSelections,
      maxSameSelections,
      minDifferentNumbersCount: 2,
    },
  };
}
