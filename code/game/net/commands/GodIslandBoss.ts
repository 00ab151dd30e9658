import { Common } from '#game/Common';
import { bossRefresh } from '../BossRecords';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { refreshTexts } from './FightBoss';
import { FightBossNotify } from '../FightBossNotify';
import { GodIslandBossNotify } from './GodIslandBossNotify';
import type { XByteArray } from '../XByteArray';

/** Acts of MSG_GODISLANDBOSS, the same for request and answer. */
export const GodIslandAct = { fight: 1, fightForHelper: 2, leave: 3, infos: 4, power: 5, refreshed: 6 } as const;

/** The bosses of the god continents. */
export class GodIslandBoss extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_GODISLANDBOSS];

  execute(_command: number, body: XByteArray): void {
    const { evtMgr } = Common;
    switch (body.readUint8()) {
      case GodIslandAct.infos: {
        const { refresh, alive } = refreshTexts(bossRefresh.read(body));
        evtMgr.dispatch(FightBossNotify.MONSTERINFO, refresh);
        if (alive) evtMgr.dispatch(FightBossNotify.COMMONSTATUSCHANGE, alive);
        break;
      }
      case GodIslandAct.power: evtMgr.dispatch(GodIslandBossNotify.TILIREFRESH, body.readInt64()); break;
      case GodIslandAct.refreshed: evtMgr.dispatch(GodIslandBossNotify.CROSSBOSSREFRESH); break;
    }
  }

  toFight(monsterId: number): void {
    this.ask(Commands.MSG_GODISLANDBOSS, GodIslandAct.fight, monsterId);
  }

  /** `isHelper`: the automatic helper asks. */
  toFightBoss(bossId: number, isHelper: boolean): void {
    this.ask(Commands.MSG_GODISLANDBOSS, GodIslandAct.fightForHelper, bossId, isHelper ? 1 : 0);
  }

  toLeaveMap(): void {
    this.ask(Commands.MSG_GODISLANDBOSS, GodIslandAct.leave);
  }

  toQueryBossInfoBySort(sort: number): void {
    this.ask(Commands.MSG_GODISLANDBOSS, GodIslandAct.infos, sort);
  }

  toQueryPower(): void {
    this.ask(Commands.MSG_GODISLANDBOSS, GodIslandAct.power);
  }
}
