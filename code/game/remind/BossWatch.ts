import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { RemindKind } from './RemindData';

/** The bosses of the open field belong to no hall that would watch them. */
const FIELD_BOSS = 3;
const PRIORITY = 5;

/** Notes when the bosses of the field return, and reminds the player when one does. */
export class BossWatch {
  constructor() {
    Common.evtMgr.listen(FightBossNotify.MONSTERINFO, this, this.onTimes);
  }

  private onTimes(text: string): void {
    for (const entry of text.split('|')) {
      const [id, time] = entry.split('-').map(Number);
      if (monstertype.row(id)?.sort !== FIELD_BOSS) continue;
      const wasDead = Logics.commonLogic.killBossTime[id] > 0;
      Common.evtMgr.dispatch(ModuleEvent.setBossRefreshTime, id, time);
      if (time === 0 && wasDead) Logics.notifyLogic.showRemind({ remindType: RemindKind.boss, mainID: id, priority: PRIORITY, params: id, callback: () => goTo(id) });
    }
  }
}

function goTo(boss: number): void {
  const place = Game.jsons.getMonsterLocation(boss);
  if (place) Logics.mapLogic.requestTransfer(place.mapid, place.posx, place.posy);
}
