import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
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
    for (const { monsterId: id, refreshTime } of bosses) {
      if (refreshTime > 0 || !(Logics.commonLogic.killBossTime[id] > 0) || monstertype.row(id)?.sort !== FIELD_BOSS) continue;
      Logics.notifyLogic.showRemind({ remindType: RemindKind.boss, mainID: id, priority: PRIORITY, params: id, callback: () => goTo(id) });
    }
  }
}

function goTo(boss: number): void {
  const place = Game.jsons.getMonsterLocation(boss);
  if (place) Logics.mapLogic.requestTransfer(place.mapid, place.posx, place.posy);
}
