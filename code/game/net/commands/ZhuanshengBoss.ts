/*
 * Sends the rebirth bosses' requests and routes two kinds of answers: the state of the bosses,
 * which goes through `tellBossTimes`, and the name of the strongest attacker. Entering and leaving
 * have no answer handler here.
 */
import { Logics } from '#game/Logics';
import { bossRefresh, RebirthBossAct as Act } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { name64 } from '#game/net/record';
import { tellBossTimes } from './FightBoss';

/** The rebirth bosses: who lives, who hurts one most, and the way to them and back. */
export class ZhuanshengBoss extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_ZHUANSHENGBOSS]: byAct({
      [Act.bosses]: gives(bossRefresh, tellBossTimes),
      [Act.strongest]: gives(name64, (name) => Logics.zhuanshengbossLogic?.onQueryTopDmg(name)),
    }),
  };

  toSynchreMonster(): void { this.ask(Commands.MSG_ZHUANSHENGBOSS, Act.bosses); }
  /**
   * The answer carries just a name, not the monster type, so the asker must remember which boss it
   * meant.
   */
  toQueryKill(monsterType: number): void { this.ask(Commands.MSG_ZHUANSHENGBOSS, Act.strongest, monsterType); }
  leaveMap(): void { this.ask(Commands.MSG_ZHUANSHENGBOSS, Act.leave); }
  enterMap(monsterType: number): void { this.ask(Commands.MSG_ZHUANSHENGBOSS, Act.enter, monsterType); }
}
