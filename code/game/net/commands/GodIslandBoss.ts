/*
 * Handles fights, leaving, stamina and return times for the god island bosses over
 * MSG_GODISLANDBOSS. Return times go through `tellBossTimes`, so they raise the same events as
 * those of the open-map bosses and reach the same listeners. Stamina and the refresh signal have
 * notifications of their own.
 */
import { Common } from '#game/Common';
import { bossRefresh } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives, tells } from '#game/net/FeatureHandler';
import { int64 } from '#game/net/record';
import { tellBossTimes } from './FightBoss';
import { GodIslandBossNotify } from './GodIslandBossNotify';

/** Acts of MSG_GODISLANDBOSS, the same for request and answer. */
export const GodIslandAct = { fight: 1, fightForHelper: 2, leave: 3, infos: 4, power: 5, refreshed: 6 } as const;

/** The bosses of the god continents. */
export class GodIslandBoss extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_GODISLANDBOSS]: byAct({
      [GodIslandAct.infos]: gives(bossRefresh, tellBossTimes),
      [GodIslandAct.power]: tells(int64, GodIslandBossNotify.TILIREFRESH),
      // A signal without data, so the body is left unread.
      [GodIslandAct.refreshed]: () => Common.evtMgr.dispatch(GodIslandBossNotify.CROSSBOSSREFRESH),
    }),
  };

  /**
   * Sends the fight act without a helper flag and, unlike `FightBoss.toFight`, makes no check
   * before asking.
   */
  toFight(monsterId: number): void {
    this.ask(Commands.MSG_GODISLANDBOSS, GodIslandAct.fight, monsterId);
  }

  /** `isHelper`: the automatic helper asks. */
  toFightBoss(bossId: number, isHelper: boolean): void {
    // The flag goes out as 1 or 0 under an act of its own, so it is sent even when false.
    this.ask(Commands.MSG_GODISLANDBOSS, GodIslandAct.fightForHelper, bossId, isHelper ? 1 : 0);
  }

  toLeaveMap(): void {
    this.ask(Commands.MSG_GODISLANDBOSS, GodIslandAct.leave);
  }

  /**
   * The answer comes back under the same act and updates the times of every boss in its list.
   */
  toQueryBossInfoBySort(sort: number): void {
    this.ask(Commands.MSG_GODISLANDBOSS, GodIslandAct.infos, sort);
  }

  toQueryPower(): void {
    this.ask(Commands.MSG_GODISLANDBOSS, GodIslandAct.power);
  }
}
