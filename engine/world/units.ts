/** Stage pixels of one map unit: the ground is painted at this scale. */
export const UNIT = 100;

/** How far the camera looks down, and what follows from it. */
const PITCH = (40 * Math.PI) / 180;
export const SIN = Math.sin(PITCH);
export const COS = Math.cos(PITCH);

/** Side of a ground tile, in pixels and in map units. */
export const TILE_PIXELS = 512;
export const TILE = TILE_PIXELS / UNIT;
