import { configboss, monstertype } from '#game/actors/actorTables';
import { bossReturn, bossRowId, bossType } from '#game/boss/bossReturn';
import { Common } from '#game/Common';
import { goHunting } from '#game/fight/goAfter';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { BossTime } from '#game/net/BossRecords';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { RemindKind } from './RemindData';

/** The bosses of the open field belong to no hall that would watch them. */
const FIELD_BOSS = 3;
const PRIORITY = 5;
/** So many levels above the player one can still be beaten. */
const ABOVE = 6;

/** Reminds the player when a boss of the field that he knew dead returns. */
export class BossWatch {
  constructor() {
    Common.evtMgr.listen(FightBossNotify.MONSTERINFO, this, this.onTimes);
  }

  private onTimes(bosses: readonly BossTime[]): void {
    for (const { monsterId, refreshTime } of bosses) {
      const [id, type] = [bossRowId(monsterId), bossType(monsterId)];
      if (refreshTime > 0 || !bossReturn(id) || !isMatch(type, id)) continue;
      Logics.notifyLogic.showRemind({ remindType: RemindKind.boss, mainID: type, priority: PRIORITY, params: type, callback: () => goTo(id) });
    }
  }
}

/** A boss of the field whom the player may meet, and who would not end him with a blow. */
function isMatch(type: number, id: number): boolean {
  const { sort, level = 0 } = monstertype.row(type) ?? {};
  const row = configboss.row(id);
  return sort === FIELD_BOSS && level <= Game.player.level + ABOVE && (!row || Logics.fightBossLogic.checkConditionAchieve(row));
}

/** His row knows which of his maps it is, and leads there as his hall does: some maps let nobody in so early by any other way. */
function goTo(id: number): void {
  if (configboss.row(id)?.refreshmap) Logics.fightBossLogic.toFight(id);
  else goHunting(bossType(id));
}
