import { monstertype } from '#game/actors/actorTables';
import { NpcMonster } from '#game/actors/NpcMonster';
import type { PlayerBase } from '#game/actors/PlayerBase';

const TUBES = 10;

export const rowOf = (actor: PlayerBase) => (actor instanceof NpcMonster ? monstertype.row(actor.typeId) : undefined);

/** Its life stands in several bars. */
export const hasTubes = (actor: PlayerBase): boolean => Boolean(rowOf(actor)?.showtube);

/** How many: one for all whose row asks for no more. */
export const tubesIn = (actor: PlayerBase): number => (hasTubes(actor) ? Math.max(1, rowOf(actor)?.tubenum ?? TUBES) : 1);
