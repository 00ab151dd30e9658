import { configboss, monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { bossReturn, bossRowId, bossType } from '#game/data/bossReturn';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { BossTime } from '#game/net/BossRecords';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { RemindKind } from './RemindData';

/** The bosses of the open field belong to no hall that would watch them. */
const FIELD_BOSS = 3;
const PRIORITY = 5;

/** Reminds the player when a boss of the field that he knew dead returns. */
export class BossWatch {
  constructor() {
    Common.evtMgr.listen(FightBossNotify.MONSTERINFO, this, this.onTimes);
  }

  private onTimes(bosses: readonly BossTime[]): void {
    for (const { monsterId, refreshTime } of bosses) {
      const [id, type] = [bossRowId(monsterId), bossType(monsterId)];
      if (refreshTime > 0 || !bossReturn(id) || monstertype.row(type)?.sort !== FIELD_BOSS) continue;
      Logics.notifyLogic.showRemind({ remindType: RemindKind.boss, mainID: type, priority: PRIORITY, params: type, callback: () => goTo(id) });
    }
  }
}

/** The same boss may stand on several maps: his row knows which. */
function goTo(id: number): void {
  const place = Game.jsons.getMonsterLocation(bossType(id));
  const map = configboss.row(id)?.refreshmap;
  if (place && (!map || map === place.mapid)) Logics.mapLogic.requestTransfer(place.mapid, place.posx, place.posy);
  else if (map) Logics.fightBossLogic.toFight(id);
}
