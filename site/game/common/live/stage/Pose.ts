/** Where something stands on the stage; `turn` is in degrees clockwise. */
export interface Pose {
  x?: number;
  y?: number;
  scale?: number;
  turn?: number;
  opacity?: number;
}
