import { maybeNum, num, table } from '#game/data/table';

/** What a monster type is; 21, 24 and 30 lie on the ground, 9999 is a boss's tombstone. */
export const monstertype = table('monstertype', { sort: num });

/** Skins of all kinds; `rid3d` is the model. */
export const skinunreal = table('skinunreal', { rid3d: maybeNum });

/** `refreshmap`: where the boss is found. */
export const configboss = table('configboss', { refreshmap: maybeNum });

/** `autorevive`: seconds until a dead player comes back without being asked. */
export const map = table('map', { autorevive: maybeNum });

/** Skills by id, 1000 x type + level. */
export const magiceffecttype = table('magiceffecttype', { id: num, type: maybeNum });
