/*
 * Paints the still opening picture: backdrop, faint rays, and the game's logo over them.
 */
import { backdrop, sunburst } from '../art/backdrop';
import { CENTER, type Pen } from '../art/canvas';
import { gameLogo } from '../art/logos';

export function paintSplash(pen: Pen) {
  backdrop(pen);
  sunburst(pen, { x: CENTER.x, y: 210, scale: 1.3, opacity: 0.45 });
  gameLogo(pen, CENTER);
}
