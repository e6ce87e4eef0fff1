import type { Hono } from 'hono';
import type { World } from '../world';
import { account } from './account';
import { consents } from './consents';
import { content } from './content';
import { devices } from './devices';
import { loyalty } from './loyalty';
import { oauth } from './oauth';

/** Adds the routes of one resource; a new resource is a file beside this one and a line in the list. */
export type AddRoutes = (app: Hono, world: World) => void;

export const routes: AddRoutes[] = [
  // One line a resource
  content,
  oauth,
  account,
  consents,
  devices,
  loyalty,
];
