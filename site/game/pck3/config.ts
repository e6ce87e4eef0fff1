/*
 * Sets up Pick 3 from the settings that digit games share, its own fields and its list of bet
 * types. The list reaches the rest of the program through gameConfigManagerOverrides. Its group
 * names are written again in customBetTypeOrder and, for the most part, in betTypeIdMappings, so a
 * renamed group has to be changed there too.
 */
import type { BetType } from 'site/externalServices/qz/utils/gameRules';
import { digitGame, digitGameOverrides } from 'site/game/common/digitGame';
import type { DrawGameConfig } from 'site/game/common/GameConfig';
import { rulesDocument } from 'site/game/common/rulesDocument';
import { i18n } from './nls/i18n';

/** The first of each group stands for the group. */
const betTypes = [
  betType('FRT2', 'FRONT', 1, [2, 0, 2]),
  betType('BCK2', 'BACK', 1, [2, 0, 2]),
  betType('SPL2', 'SPLIT', 1, [2, 0, 2]),
  betType('STR', 'STRAIGHT', 3, [3, 0, 3]),
  betType('BOX6', 'BOX', 1, [3, 3, 1]),
  betType('BOX3', 'BOX', 1, [3, 1, 2]),
  betType('EA6', 'STR/BOX', 2, [3, 3, 1]),
  betType('EA3', 'STR/BOX', 2, [3, 1, 2]),
  betType('CMB6', 'WHEEL', 6, [3, 3, 1]),
  betType('CMB3', 'WHEEL', 3, [3, 1, 2]),
];

/**
 * The result of digitGame() is spread first, so the fields below win over it. The numeric keys of
 * betTypeIdMappings belong to this game alone: 5 is a box here but the straight bet in Pick 4.
 */
export const pick3: DrawGameConfig = {
  ...digitGame(),
  classname: 'pck3',
  apiName: 'Pick 3',
  displayName: 'Pick-3',
  analyticsName: 'pick3',
  productId: '16',
  qrCode: 'N',
  claimCode: 'PCK3',
  noticeCode: 'P3',
  i18n,
  portalPageName: 'pick3',
  portalImageName: 'pick3',
  allowExternalOverride: true,
  isPick3: true,
  orderInRandomNumber: 3,

  ballSubViewClass: 'three-balls',
  primarySelections: 3,
  maxPrimarySelections: 3,

  betTypeCostMappings: { STR: 1, FRT: 1, BCK: 1, SPL: 1, BOX: 1, EA: 2, CMB: 6, CB: 6, EXCT: 1, ANY: 1, AN: 1 },
  betTypeQRCodeMappings: {
    FRT: 'BF',
    BCK: 'BL',
    SPL: 'BM',
    STR: 'BS',
    EA: 'BZ',
    BX: 'BB',
    BOX: 'BB',
    CMB: 'BW',
    CB: 'BW',
  },
  betTypeIdMappings: {
    0: 'FRONT',
    1: 'BACK',
    3: 'STRAIGHT',
    4: 'BOX',
    5: 'BOX',
    6: 'STR/BOX',
    7: 'STR/BOX',
    8: 'WHEEL',
    9: 'WHEEL',
    10: '1-OFF',
    11: 'SPL',
  },
  customBetTypeOrder: ['STRAIGHT', 'BOX', 'STR/BOX', 'WHEEL', 'FRONT', 'SPLIT', 'BACK'],

  // Imported on demand, so the odds page is not built until somebody opens it.
  oddsPage: () => import('./OddsAndPrizes'),
  urlGameRules: rulesDocument('pick-3'),
  urlGameRulesAddeneum: rulesDocument('pick-3-emberix'),
  urlPromotionRules: rulesDocument('pick-3-straight-quenby'),
  urlSnapquillGameRules: rulesDocument('pick-3-snapquill'),

  gameConfigManagerOverrides: { ...digitGameOverrides, betTypes },
};

/**
 * Has to stay a function declaration: betTypes calls it further up while the module loads, which
 * works only because declarations are hoisted. A const arrow here would throw at that call.
 */
function betType(
  id: string,
  groupId: string,
  combinations: number,
  [numberOfSelections, numberOfUniqueSelections, maxSameSelections]: [number, number, number],
): BetType {
  // The triple goes by place: [3, 1, 2] gives 3 selections, 1 unique and at most 2 the same. All
  // three are numbers, so the compiler would not notice two of them swapped.
  const primarySelectionsRules = { numberOfSelections, numberOfUniqueSelections, maxSameSelections };
  return { id, groupId, combinations, primarySelectionsRules };
}
