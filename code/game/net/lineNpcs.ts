import { SystemConst } from '#game/data/SystemConst';

/** From here on actors are the people of further lines: this, ten times their number, and the line. */
const LINE_NPCS = 1_200_000;

/** The actor of an NPC: on the second line of a map and beyond it has another number. */
export const actorOfNpc = (npc: number, line: number): number =>
  line > 1 && npc !== SystemConst.NPCID_FARAWAY && npc < LINE_NPCS ? LINE_NPCS + 10 * npc + line : npc;

/** Whose actor it is. */
export const npcOfActor = (actor: number): number => (actor >= LINE_NPCS ? Math.floor((actor - LINE_NPCS) / 10) : actor);
