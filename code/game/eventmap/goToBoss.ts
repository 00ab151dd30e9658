import { monstertype } from '#game/actors/actorTables';
import { Logics } from '#game/Logics';

/** Runs to whom all fight on this map, and fights. */
export function goToBoss(boss: { type: number } | undefined): void {
  const row = boss && monstertype.row(boss.type);
  if (row?.posx && row.posy) Logics.mapLogic.autoRunToMpos(Logics.mapLogic.mapId, row.posx, row.posy, { fights: row.id, stopsShort: true });
  else Logics.autoFightLogic.star();
}

/** Whom all fight on a map, where nobody tells it: of those whose rows name it the one with most life. */
export function bossOn(map: number): { type: number; maxLife: number } | undefined {
  let best: { type: number; maxLife: number } | undefined;
  for (const { id, mapid, maxlife = 0 } of monstertype.rows()) if (mapid === map && (!best || maxlife > best.maxLife)) best = { type: id, maxLife: maxlife };
  return best;
}
