import { monstertype } from '#game/actors/actorTables';
import { Logics } from '#game/Logics';
import type { EventBoss } from './EventMap';

/** Runs to whom all fight on this map, and fights. */
export function goToBoss(boss: Pick<EventBoss, 'type'> | undefined): void {
  const row = boss && monstertype.row(boss.type);
  if (row?.posx && row.posy) Logics.mapLogic.autoRunToMpos(Logics.mapLogic.mapId, row.posx, row.posy, { fights: row.id, stopsShort: true });
  else Logics.autoFightLogic.star();
}
