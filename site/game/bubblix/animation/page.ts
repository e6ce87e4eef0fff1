/*
 * Plays the draws on a web page by setting the styles of its elements for a given time. At load,
 * templates are copied into bubbles, splashes, book pages and stars. The queue calls createShow
 * with a draw and gets back a show, whose paint takes the poses for that time from the
 * choreography and writes them to the elements. The copies are shared by all shows, so each paint
 * sets every moving piece anew.
 */
import { createDrawQueue, type Show } from 'site/game/common/live/stage/drawQueue';
import type { Pose } from 'site/game/common/live/stage/Pose';
import {
  ADVANCE_AT,
  type AnimatedDraw,
  bubbleAt,
  finaleAt,
  makePlan,
  NUMBERS,
  PAGES,
  RESULTS_AT,
} from './choreography';

const WIDTH = 1280;
const STARS = 70;

const find = (id: string) => document.getElementById(id)!;
const stage = find('stage');

/** Copies of the page's template of that name, one for each key, in the place of the template. */
function multiply(name: string, keys: number[], dress: (copy: HTMLElement, key: number) => void) {
  // The template is replaced by its copies, so each name can be multiplied only once.
  const template = find(name) as HTMLTemplateElement;
  const copies = keys.map((key) => {
    const copy = template.content.firstElementChild!.cloneNode(true) as HTMLElement;
    dress(copy, key);
    return copy;
  });
  template.replaceWith(...copies);
  return copies;
}

/** Neighbours on the board are far apart on the circle of colours. */
const tint = (element: HTMLElement, number: number) => element.style.setProperty('--hue', `${(number * 168) % 360}`);

function label(bubble: HTMLElement, number: number) {
  tint(bubble, number);
  bubble.textContent = String(number);
}

function pose({ style }: HTMLElement, { x = 0, y = 0, scale = 1, turn = 0, opacity = 1 }: Pose) {
  // A piece that can't be seen is hidden and keeps its old transform, which spares work; the next
  // visible pose sets everything again.
  style.visibility = opacity > 0 ? '' : 'hidden';
  if (opacity <= 0) return;
  style.opacity = String(opacity);
  style.transform = `translate(${x}px, ${y}px) rotate(${turn}deg) scale(${scale})`;
}

const tiles = multiply('tile', NUMBERS, label);
const pops = multiply('pop', NUMBERS, tint);
const pages = multiply('page', PAGES, (page, key) => page.classList.toggle('is-odd', key % 2 === 1));
// Steps that share no measure scatter the stars evenly.
multiply('star', [...Array(STARS).keys()], (star, key) => {
  // Each remainder lies from 0 up to 1. Star 1 lands at about x 966 and y 798, with a scale of
  // 1.018.
  const [x, y, size] = [0.754878, 0.56984, 0.618034].map((step) => (key * step) % 1) as [number, number, number];
  pose(star, { x: x * WIDTH, y: y * 1400, scale: 0.4 + size, turn: 53 * key });
});

function createShow(draw: AnimatedDraw): Show {
  const winner = Number(draw.results[0]?.primary[0]);
  // Made once for a show, so that all its frames agree on the order of pops and on the decoy.
  const plan = makePlan(winner);
  const next = draw.lastdrawflag ? 'Draws every 4 minutes' : `Next Draw is at ${draw.nextDrawTimeString}`;
  for (const [field, text] of Object.entries({ id: draw.id, time: draw.drawTimeString, next }))
    for (const place of stage.querySelectorAll(`[data-field=${field}]`)) place.textContent = String(text);
  for (const bubble of stage.querySelectorAll<HTMLElement>('[data-field=winner]')) label(bubble, winner);
  return {
    description: `Draw Number ${draw.id}, ${draw.drawTimeString}. Winning number: ${winner}. ${next}.`,
    resultsAt: RESULTS_AT,
    advanceAt: ADVANCE_AT,
    // Everything painted follows from the time and the plan, so no frame depends on the one
    // before.
    paint(time) {
      stage.dataset.scene = time < RESULTS_AT ? 'draw' : 'results';
      NUMBERS.forEach((number, index) => {
        const { tile, pop } = bubbleAt(plan, number, time);
        pose(tiles[index]!, tile);
        pose(pops[index]!, pop);
      });
      const { pages: turned, ...pieces } = finaleAt(time);
      // The keys that finaleAt returns are also the ids of the elements; a key without its element
      // would make pose fail.
      for (const [id, piece] of Object.entries(pieces)) pose(find(id), piece);
      for (const [index, page] of turned.entries()) pose(pages[index]!, page);
    },
  };
}

/**
 * Only the width counts: a window of 1920 pixels gives a scale of 1.5.
 */
const fit = () => pose(stage, { scale: innerWidth / WIDTH });
fit();
addEventListener('resize', fit);

const queue = createDrawQueue('BubblixAPI', stage, createShow);
Object.assign(window, queue);
// Waits until this script has run to its end, when the queue's functions are already on window.
setTimeout(queue.reportReady);
