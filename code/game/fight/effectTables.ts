import { maybeNum, num, table, text } from '#game/data/table';

/** How the camera shakes at a blow. */
export const shakeeffect = table('shakeeffect', { strength: num, time: num, direction: text, scalex: num, scaley: num, scalez: num });

/** How long effects play, in ms, by name. */
export const effectTimes = table('effect', { time: maybeNum });

/** Blasts round a caster, by the skill's level: ms in all, how many at once, their size, and how far away they are at most. */
export const aoeeffect = table('aoeeffect', { time: num, num: num, scale: maybeNum, radius: num });
