import { monstertype } from '#game/actors/actorTables';
import type { NpcMonster } from '#game/actors/NpcMonster';
import { FightTarget } from '#game/fight/FightTarget';
import { Logics } from '#game/Logics';

/**
 * Runs to the boss that all fight on this map, and fights. Others may have drawn it away from its place. Where nobody knows it those around
 * are fought; who fights by hand is led to the `next` ones.
 */
export function goToBoss(boss: { type: number } | undefined, next?: { x: number; y: number }): void {
  const { autoFightLogic, mapLogic } = Logics;
  const row = boss && monstertype.row(boss.type);
  const run = (column: number, line: number, fights: number): void => mapLogic.autoRunToMpos(mapLogic.mapId, column, line, { fights, stopsShort: true });
  const seen = row && inView(row.id);
  if (seen) run(seen.nodeX, seen.nodeY, row.id);
  else if (row?.posx && row.posy) run(row.posx, row.posy, row.id);
  else if (next?.x && !autoFightLogic.autoFight) run(next.x, next.y, FightTarget.anybody);
  else autoFightLogic.meet();
}

function inView(type: number): NpcMonster | undefined {
  for (const monster of Logics.storyLogic.getAllMonsterInMap().values()) if (monster.typeId === type && monster.life > 0) return monster;
  return undefined;
}

/** Whom all fight on a map, where nobody tells it: of those whose rows name it the one with most life. */
export function bossOn(map: number): { type: number; maxLife: number } | undefined {
  let best: { type: number; maxLife: number } | undefined;
  for (const { id, mapid, maxlife = 0 } of monstertype.rows()) if (mapid === map && (!best || maxlife > best.maxLife)) best = { type: id, maxLife: maxlife };
  return best;
}
