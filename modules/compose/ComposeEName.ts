import type { EName } from '#core/EName';

// What other features tell the window for making.
declare module '#game/ModuleEvent' {
  interface FeatureEvents {
    /** The assistant has switched on that body gear is made by itself: 1 ordinary, 2 rarer pieces. */
    onsetcomposelev: EName<[kind: number]>;
    /** The page of the assistant begins with this part: 1 and 2 bosses, 3 making gear. */
    sethelperselect: EName<[part: number]>;
  }
}
