import { Game } from '#game/Game';

interface Rows<Row> {
  row(id: number): Row | undefined;
}

function rows<Row>(name: string): Rows<Row> {
  return { row: (id) => (Game as { jsons?: Record<string, Record<number, Row>> }).jsons?.[name]?.[id] };
}

/** What a monster type is; 21, 24 and 30 lie on the ground, 9999 is a boss's tombstone. */
export const monstertype = rows<{ sort: number }>('monstertype');

/** Skins of all kinds; `rid3d` is the model. */
export const skinunreal = rows<{ rid3d: number }>('skinunreal');

/** `refreshmap`: where the boss is found. */
export const configboss = rows<{ refreshmap: number }>('configboss');

/** `autorevive`: seconds until a dead player comes back without being asked. */
export const map = rows<{ autorevive?: number }>('map');

export interface MagicEffectTypeRow {
  id: number;
  type: number;
}

/** Skills by id, 1000 x type + level. */
export const magiceffecttype = rows<MagicEffectTypeRow>('magiceffecttype');
