import type { AnimationControls, Bridge, BridgeName, HostWindow, Position } from './bridge';

/** A screen that refreshes more often than sixty times a second needn't be served each time. */
const SHORTEST_FRAME = 12;

/** One playing of one draw. Times are milliseconds since its start. */
export interface Show {
  /** Tells the result to those who can't see it. */
  description: string;
  /** From then on the picture is still. */
  resultsAt: number;
  /** The next draw of the queue begins. */
  advanceAt: number;
  /** The picture follows from the time alone, whatever was painted before. */
  paint(time: number): void;
}

export interface DrawQueue<Played> extends AnimationControls<Played> {
  /** Goes on from that time of the draw that plays; without one, paints the present again. */
  seek(time?: number): void;
  /** Tells the app that draws can be handed over. */
  reportReady(): void;
}

/** Plays draws in turn on a stage. Its clock is all that runs, and stands still while the page is hidden. */
export function createDrawQueue<Played extends { id: number }>(
  bridgeName: BridgeName,
  stage: HTMLElement,
  createShow: (draw: Played) => Show,
): DrawQueue<Played> {
  let draws: Played[] = [];
  let playing: { show: Show; index: number; position: Position; time: number; hasEnded: boolean } | undefined;
  let frame = 0;
  let lastTick = 0;

  function play(index: number) {
    const [before, draw, after] = [draws[index - 1], draws[index], draws[index + 1]];
    if (!draw) return;
    const position = {
      currDraw: draw.id,
      ...(before && { prevDraw: before.id }),
      ...(after && { nextDraw: after.id }),
    };
    playing = { show: createShow(draw), index, position, time: 0, hasEnded: false };
    stage.setAttribute('aria-label', playing.show.description);
    tell('DRAW_START', (bridge) => bridge.event('DRAW_START', position));
    seek(0);
  }

  function seek(time = playing?.time ?? 0) {
    cancelAnimationFrame(frame);
    if (!playing) return;
    const { show, index, position } = playing;
    const wasStill = playing.time >= show.resultsAt && time > playing.time;
    playing.time = time;
    if (document.hidden) return;
    lastTick = performance.now();
    if (!wasStill) show.paint(time);
    if (time >= show.resultsAt && !playing.hasEnded) {
      playing.hasEnded = true;
      tell('DRAW_END', (bridge) => bridge.event('DRAW_END', position));
    }
    const isLast = index === draws.length - 1;
    if (time >= show.advanceAt && !isLast) play(index + 1);
    else if (time < show.resultsAt || !isLast) frame = requestAnimationFrame(tick);
  }

  function tick() {
    const passed = performance.now() - lastTick;
    if (passed < SHORTEST_FRAME) frame = requestAnimationFrame(tick);
    else seek((playing?.time ?? 0) + passed);
  }

  /** The show goes on without an app around it. */
  function tell(what: string, call: (bridge: Bridge) => void) {
    try {
      call((window.parent as HostWindow).tessaloom![bridgeName]!);
    } catch {
      console.log(`${bridgeName} not called: ${what}`);
    }
  }

  document.addEventListener('visibilitychange', () => seek());

  return {
    drawDataReady(data) {
      if (!data.draws.length) return;
      ({ draws } = data);
      play(0);
    },
    nextDraw: () => playing && play(playing.index + 1),
    prevDraw: () => playing && play(playing.index - 1),
    seek,
    reportReady: () => tell('init', (bridge) => bridge.flashAnimationReady()),
  };
}
