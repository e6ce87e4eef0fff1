/*
 * Gathers the route functions of the neighbouring modules into one list. Each entry is a function
 * that, given the app and the world, registers its handlers on that app, so importing the list
 * alone serves nothing: its user has to call the entries. They work together only through the
 * world they are all handed.
 */
import type { AddRoutes } from './AddRoutes';
import { account } from './account';
import { carts } from './carts';
import { cashier } from './cashier';
import { claims } from './claims';
import { consents } from './consents';
import { content } from './content';
import { devices } from './devices';
import { draws } from './draws';
import { einstantContent } from './einstantContent';
import { einstants } from './einstants';
import { favorites } from './favorites';
import { gameFiles } from './gameFiles';
import { gifts } from './gifts';
import { groups } from './groups';
import { histories } from './histories';
import { jackpots } from './jackpots';
import { kenoOrders } from './kenoOrders';
import { limits } from './limits';
import { location } from './location';
import { loyalty } from './loyalty';
import { maps } from './maps';
import { messages } from './messages';
import { oauth } from './oauth';
import { paperContent } from './paperContent';
import { passwords } from './passwords';
import { payments } from './payments';
import { promotions } from './promotions';
import { readers } from './readers';
import { registration } from './registration';
import { retailers } from './retailers';
import { rewardVouchers } from './rewardVouchers';
import { scratchGameRoutes } from './scratchGames';
import { secondChance } from './secondChance';
import { statistics } from './statistics';
import { submissions } from './submissions';
import { subscriptions } from './subscriptions';
import { ticketInquiry } from './ticketInquiry';
import { ticketStore } from './ticketStore';
import { triggers } from './triggers';
import { venueVouchers } from './venueVouchers';
import { wagers } from './wagers';

/**
 * A new resource needs both its import and an entry here, or its paths are not served through this
 * list. Hono tries handlers in the order they were registered, so when two entries match the same
 * method and path, the earlier one answers first. Keep this in mind when moving a line or adding a
 * path with a parameter. Entries are named like their modules, except scratchGameRoutes, which
 * comes from scratchGames.
 */
export const routes: AddRoutes[] = [
  // One line a resource
  content,
  oauth,
  registration,
  passwords,
  account,
  consents,
  devices,
  payments,
  cashier,
  limits,
  loyalty,
  messages,
  location,

  draws,
  kenoOrders,
  wagers,
  carts,
  readers,
  subscriptions,
  favorites,
  histories,
  triggers,
  groups,
  statistics,
  jackpots,
  retailers,
  maps,

  scratchGameRoutes,
  einstantContent,
  paperContent,
  einstants,
  gameFiles,
  ticketInquiry,
  ticketStore,
  claims,
  secondChance,
  submissions,
  promotions,
  venueVouchers,
  rewardVouchers,
  gifts,
];
