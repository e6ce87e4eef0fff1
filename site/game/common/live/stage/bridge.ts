import type { Draw } from 'site/externalServices/qz/models/Draw';

// What the app and an animation in its frame know of each other. They share an origin, and call each other directly.

/** The numbers of the draw that plays and of its neighbours in the queue, where it has them. */
export interface Position {
  currDraw: number;
  prevDraw?: number;
  nextDraw?: number;
}

/** Offered by the app. */
export interface Bridge {
  flashAnimationReady(): void;
  event(name: 'DRAW_START' | 'DRAW_END', position: Position): void;
}

export type BridgeName = 'QuavellAPI' | 'BubblixAPI';

export type HostWindow = Window & { tessaloom?: Partial<Record<BridgeName, Bridge>> };

/** Offered by the animation. A step beyond either end does nothing. */
export interface AnimationControls<Played = Draw> {
  drawDataReady(data: { draws: Played[] }): void;
  nextDraw(): void;
  prevDraw(): void;
}
