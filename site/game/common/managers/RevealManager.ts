/*
 * Holds the state that the screens of one e-instant game pass along: the chosen game, its ticket
 * and a few flags. Most of it lies in one record, while the suspended flag lives in
 * unfinishedGame, so resetManager() has to clear both.
 */
import type { Fields } from 'site/core/framework';
import { BaseModel } from 'site/core/models/BaseModel';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import { type EinstantWagerCollection, EinstantWagerModel } from 'site/externalServices/qz/models/EinstantWagerModel';
import { unfinishedGame } from 'site/externalServices/qz/utils/unfinishedGame';

/**
 * The undefined keys are needed: Object.assign overwrites only keys that are present, so a key
 * left out here would survive a reset.
 */
const noGame = () => ({
  reveal: undefined as BaseModel<Fields> | undefined,
  ticket: undefined as EinstantWagerModel | undefined,
  directCardCharge: false,
  isTryMode: false,
});

const held = ofPlayer(() => ({ ...noGame(), buyProcessInProgress: false }));

/** The e-instant game that is being bought and played, between its screens. */
export const RevealManager = {
  getReveal: () => held.reveal,
  /** Keeps a copy: the catalogue's own record stays as it is. */
  setReveal(reveal?: { attributes: object }) {
    // Only the top level is copied by the spread; nested objects are still shared with the source.
    // Calling it without an argument clears the game.
    held.reveal = reveal && new BaseModel<Fields>({ ...reveal.attributes });
  },

  // With no ticket held, each call makes a new model that isn't stored, so changes to it are lost.
  getTicket: () => held.ticket ?? new EinstantWagerModel(),
  setTicket(ticket: EinstantWagerModel | EinstantWagerCollection) {
    held.ticket = ticket instanceof EinstantWagerModel ? ticket : ticket.first();
  },

  getChargeCardDirectly: () => held.directCardCharge,
  setChargeCardDirectly: (directCardCharge: boolean) => void Object.assign(held, { directCardCharge }),

  getIsTryMode: () => held.isTryMode,
  setIsTryMode: (isTryMode: boolean) => void Object.assign(held, { isTryMode }),

  getBuyProcessInProgressStatus: () => held.buyProcessInProgress,
  setBuyProcessInProgressStatus: (buyProcessInProgress: boolean) => void Object.assign(held, { buyProcessInProgress }),

  getSuspendedWO: () => unfinishedGame.suspended,
  setSuspendedWO: (suspended: boolean) => void Object.assign(unfinishedGame, { suspended }),

  /** A purchase that is under way stays so. */
  resetManager() {
    Object.assign(held, noGame());
    unfinishedGame.suspended = false;
  },
};
