import type { Hono } from 'hono';
import type { World } from '../world';
import { account } from './account';
import { carts } from './carts';
import { consents } from './consents';
import { content } from './content';
import { devices } from './devices';
import { draws } from './draws';
import { favorites } from './favorites';
import { groups } from './groups';
import { histories } from './histories';
import { jackpots } from './jackpots';
import { limits } from './limits';
import { location } from './location';
import { loyalty } from './loyalty';
import { messages } from './messages';
import { oauth } from './oauth';
import { passwords } from './passwords';
import { payments } from './payments';
import { registration } from './registration';
import { retailers } from './retailers';
import { statistics } from './statistics';
import { subscriptions } from './subscriptions';
import { triggers } from './triggers';
import { wagers } from './wagers';

/** Adds the routes of one resource; a new resource is a file beside this one and a line in the list. */
export type AddRoutes = (app: Hono, world: World) => void;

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
  limits,
  loyalty,
  messages,
  location,

  draws,
  wagers,
  carts,
  subscriptions,
  favorites,
  histories,
  triggers,
  groups,
  statistics,
  jackpots,
  retailers,
];
