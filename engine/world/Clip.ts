/** A movement of a figure. Those of glTF files fit as they are. */
export interface Clip {
  name: string;
  /** In seconds. */
  duration: number;
  tracks: readonly Track[];
  /** Whether it repeats, and the ground speed at which its feet do not slide. */
  userData: Record<string, unknown>;
}

/** What a joint does, as "head.quaternion": numbers for each moment. */
export interface Track {
  name: string;
  times: ArrayLike<number>;
  values: ArrayLike<number>;
}
