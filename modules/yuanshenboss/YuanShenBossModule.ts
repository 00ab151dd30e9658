import type { BossRow } from '#game/actors/actorTables';
import { BaseFightBossLogic } from '#game/boss/BaseFightBossLogic';
import { hasFallen } from '#game/boss/bossReturn';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { BossTime } from '#game/net/BossRecords';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { StringUtils } from '#game/utils/StringUtils';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { openingEvent } from '#game/boss/templeOpening';
import { nextTypeDay, TEMPLE_CHANCES, templeBosses, templesOn } from '#game/boss/temples';
import { YuanShenBossStringTable as T } from '#game/boss/YuanShenBossStringTable';
import { StringTable } from '#game/data/StringTable';

const TOLD_DAYS = 3;
const LEAVE_SECONDS = 10;
/** The clocks differ a little. */
const AGAIN_MS = 1000;

/** The temples of the primordial spirits: they open with the server's age, and grant chances that grow back. */
export class YuanShenBossModule extends BaseFightBossLogic {
  /** Chances left; nothing until the server has told them. */
  fightnum: number | undefined;
  /** Server time of the next chance; 0 for none. */
  nextChanceTime = 0;
  private growing = -1;

  constructor() {
    super({
      fun: GameFunNumber.YUANSHENBOSS,
      rows: () => templeBosses(Common.timMgr.openServerDay),
      layers: {
        lists: Infinity,
        lock: (_layer, first) => (opensOn(first) <= Common.timMgr.openServerDay ? undefined : StringUtils.format(StringTable.opensOnDay, opensOn(first))),
      },
      reminds: { from: 0 },
      forAll: true,
      tries: { left: () => this.fightnum }, exit: { seconds: LEAVE_SECONDS }, state: () => this.waitLine(),
      aside: openingEvent,
    });
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.yuanshennum, this.onChances);
    this.listen(FightBossNotify.MONSTERINFO, this.onFallen);
  }

  /** A fight has used up a chance, perhaps the player's: the server tells when asked. */
  private onFallen(bosses: readonly BossTime[]): void {
    if (bosses.some((boss) => hasFallen(boss) && this.getBossInfo(boss.monsterId))) this.ask();
  }

  override isInMap(mapId: number): boolean { return super.isInMap(mapId) || Logics.mapLogic.isYuanShenMap(); }

  /** Each privilege of the temples makes room for one more. */
  get maxChange(): number { return TEMPLE_CHANCES + Logics.commonLogic.opBossPrivilege.filter(Boolean).length; }

  override get line(): string { return this.fightnum === undefined ? '' : StringUtils.format(T.chances, Math.max(0, this.fightnum), this.maxChange); }

  private onChances([left, privileges, next]: readonly number[]): void {
    this.fightnum = left;
    this.nextChanceTime = next ? TimeUtils.millSecondByTimeString(next, 'YYYYMMDDhhmmss') : 0;
    const { timMgr } = Common;
    timMgr.clearTask(this.growing);
    if (this.nextChanceTime > timMgr.serverTime) this.growing = timMgr.setMoment(this, this.ask, this.nextChanceTime + AGAIN_MS);
    Logics.commonLogic.opBossPrivilege = [0, 1, 2].map((bit) => (privileges & (1 << bit)) !== 0);
    this.recount();
  }

  /** When the next chance comes, and when the next type of temples opens, if it is soon. */
  private waitLine(): string {
    const { timMgr } = Common;
    const chance = this.nextChanceTime - timMgr.serverTime;
    const day = nextTypeDay(timMgr.openServerDay);
    const wait = day ? timMgr.getCurToServerTime(day - 1) - timMgr.serverTime : 0;
    return [
      chance > 0 ? StringUtils.format(T.chance, TimeUtils.timeMSTostring2(chance)) : '',
      wait > 0 && wait <= TOLD_DAYS * DAY_MS ? StringUtils.format(T.nextType, TimeUtils.timeLeft(wait / 1000)) : '',
    ].filter(Boolean).join(' · ');
  }
}

/** The day of the server's life on which the temple of a boss opens. */
export const opensOn = (row: BossRow | undefined): number =>
  templesOn(Common.timMgr.openServerDay).find(({ mapid }) => mapid === row?.refreshmap)?.openserverday ?? Infinity;

export const yuanShenBossModule = new YuanShenBossModule();
