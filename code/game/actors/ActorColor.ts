import { glow } from '#engine/filters';

/** Red, green, blue, alpha, each from 0 to 1. */
export type Color4 = readonly [red: number, green: number, blue: number, alpha: number];

/** Tints of actors. */
export const ActorColor = {
  NONE: null,
  GREEN: [0.2, 0.6, 0.2, 1] as Color4,
  RED: [0.6, 0.2, 0.2, 1] as Color4,
  SpecularColor: [0, 0, 0, 1] as Color4,
  GlowFilter: [glow('#000000', 2)],
};
