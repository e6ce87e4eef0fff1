/*
 * Draws map tiles on canvases, without loading any pictures. For each tile Leaflet calls
 * `createTile`, which paints the blocks first and the names over them. Nothing is kept between
 * tiles: the tile's coordinates alone decide what it shows.
 */
import { type Coords, CRS, GridLayer } from 'leaflet';
import { TOWNS } from '../data/places';
import { between, seededRandom } from '../data/random';

const TILE = 256;
const BLOCK = 64;

/** Tiles that are drawn here: a grid of streets with a park or a pond now and then, and the names of the towns. */
export class Streets extends GridLayer {
  protected override createTile(tile: Coords) {
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = TILE * devicePixelRatio;
    const pen = canvas.getContext('2d')!;
    pen.scale(devicePixelRatio, devicePixelRatio);
    drawBlocks(pen, tile);
    writeTowns(pen, tile);
    return canvas;
  }
}

function drawBlocks(pen: CanvasRenderingContext2D, { x, y, z }: Coords) {
  // The seed makes a tile look the same each time it is drawn again.
  const random = seededRandom(`tile ${x} ${y} ${z}`);
  pen.fillStyle = '#ffffff';
  pen.fillRect(0, 0, TILE, TILE);
  for (let left = 0; left < TILE; left += BLOCK) {
    for (let top = 0; top < TILE; top += BLOCK) {
      // Indexes 0 and 1 give green, 2 gives blue, and higher ones find nothing and fall back to
      // grey.
      pen.fillStyle = ['#d3ebd6', '#d3ebd6', '#cfe3f7'][between(random, 0, 19)] ?? '#eceef3';
      pen.beginPath();
      pen.roundRect(left + 2, top + 2, BLOCK - 4, BLOCK - 4, 5);
      pen.fill();
    }
  }
}

function writeTowns(pen: CanvasRenderingContext2D, tile: Coords) {
  Object.assign(pen, { fillStyle: '#56607c', font: '600 13px sans-serif', textAlign: 'center' });
  for (const { name, place } of TOWNS) {
    const { x, y } = CRS.EPSG3857.latLngToPoint(place, tile.z);
    // Each name is drawn on every tile and clipped by the canvas, so neighbours complete a name
    // that crosses their border. A town at x 600 lands at 88 on tile 2.
    pen.fillText(name, x - tile.x * TILE, y - tile.y * TILE);
  }
}
