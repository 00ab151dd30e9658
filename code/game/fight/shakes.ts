import { num, table, text } from '#game/data/table';

/** How the camera shakes at a blow. */
export const shakeeffect = table('shakeeffect', { strength: num, time: num, direction: text, scalex: num, scaley: num, scalez: num });
