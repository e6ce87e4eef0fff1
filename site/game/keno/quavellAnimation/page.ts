/*
 * Connects the three scenes to the queue of draws. Each record becomes a draw with its
 * description, its times and a paint function, which picks the scene by the time since the draw
 * began.
 */
import { createDrawQueue } from 'site/game/common/live/stage/drawQueue';
import { fontLoaded, penOf } from './art/canvas';
import { describe, makeDraw, type PlayedDraw, sampleDraw } from './kenoDraw';
import { paintBoard, prepareBoard } from './scenes/board';
import { paintResults } from './scenes/results';
import { paintSplash } from './scenes/splash';
import { paintWheel } from './scenes/wheel';
import { boardLength, RESULTS_LENGTH, WHEEL_LENGTH } from './timetable';

const canvas = document.querySelector('canvas')!;

// Text on a canvas keeps the font it was painted with, so the font has to be there before the
// first picture.
await fontLoaded();
let pen = penOf(canvas, innerWidth);
prepareBoard(pen);
paintSplash(pen);

const exportRoot = createDrawQueue('QuavellAPI', canvas, (record: PlayedDraw) => {
  const draw = makeDraw(record);
  const resultsAt = WHEEL_LENGTH + boardLength(draw);
  return {
    description: describe(draw),
    resultsAt,
    advanceAt: resultsAt + RESULTS_LENGTH,
    // Reads pen anew at each call, so a draw that is already running goes on with the pen made
    // after a resize.
    paint(time) {
      if (time < WHEEL_LENGTH) paintWheel(pen, draw, time);
      else if (time < resultsAt) paintBoard(pen, draw, time - WHEEL_LENGTH);
      else paintResults(pen, draw);
    },
  };
});
Object.assign(window, { exportRoot });

addEventListener('resize', () => {
  pen = penOf(canvas, innerWidth);
  paintSplash(pen);
  exportRoot.seek();
});

// A player must never take the sample for a real draw.
if (window.parent === window) exportRoot.drawDataReady({ draws: [sampleDraw] });
exportRoot.reportReady();
