import type { Hono } from 'hono';
import type { World } from '../world';

/** Adds the routes of one resource; a new resource is a file beside this one and a line in the list of `index.ts`. */
export type AddRoutes = (app: Hono, world: World) => void;
