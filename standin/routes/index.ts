import type { Hono } from 'hono';
import type { World } from '../world';
import { content } from './content';

/** Adds the routes of one resource; a new resource is a file beside this one and a line in the list. */
export type AddRoutes = (app: Hono, world: World) => void;

export const routes: AddRoutes[] = [content];
