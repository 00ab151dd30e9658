import type { BossRow } from '#game/actors/actorTables';
import { BaseFightBossLogic } from '#game/boss/BaseFightBossLogic';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { BossTime } from '#game/net/BossRecords';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { StringUtils } from '#game/utils/StringUtils';
import type { MapChangedInfo } from '#game/WorldEvent';
import { rebirthBossRow, rebirthBosses } from './rebirthBosses';
import { ZhuanshengBossStringTable as T } from './ZhuanshengBossStringTable';

const STRONGEST_MS = 3000;

/** Bosses who wait for those who were reborn, each for so many rebirths. From one's map the panel leads on to the next who is ready. */
export class ZhuanshengBossModule extends BaseFightBossLogic {
  /** Who felled them last. */
  readonly killers = new Map<number, string>();
  /** Who has hurt the boss of this map most. */
  private strongest = '';
  private watching = -1;

  constructor() {
    super({
      fun: GameFunNumber.ZHUANSHENGBOSS, rows: () => rebirthBosses.rows().map(rebirthBossRow), order: 'grade',
      layers: { lists: 2, lock: (rebirths) => (Logics.commonLogic.getReinLevel() >= rebirths ? undefined : StringUtils.format(T.locked, rebirths)) },
      panel: {
        mark: ({ bomb = 0 }) => StringUtils.format(T.short, bomb),
        note: () => (this.strongest ? StringUtils.format(T.strongest, this.strongest) : ''),
      },
    });
  }

  protected override registerEvent(): void {
    super.registerEvent();
    Logics.zhuanshengbossLogic = this;
    this.listen(FightBossNotify.MONSTERINFO, this.onKills);
  }

  /** The panel names the bosses of all open layers, and leads on to them: nobody is waited for while others are ready. */
  override tracedOn(): readonly BossRow[] { return this.openLayers.flatMap((layer) => this.layers.get(layer)!); }
  override isAwaited(): boolean { return false; }

  override ask(): void { Game.commander.zhuanshengboss.toSynchreMonster(); }

  protected override fly(row: BossRow): boolean {
    if (!this.isStayInMap && !Logics.mapLogic.isCanFly(true)) return false;
    Game.commander.zhuanshengboss.enterMap(row.id);
    return true;
  }

  override toLeave(): void { Game.commander.zhuanshengboss.leaveMap(); }

  override onMapChanged(info?: MapChangedInfo): void {
    super.onMapChanged(info);
    Common.timMgr.clearTask(this.watching);
    this.strongest = '';
    const [row] = this.bossesOn(Logics.mapLogic.mapId);
    if (row) this.watching = Common.timMgr.setInterval(this, () => Game.commander.zhuanshengboss.toQueryKill(row.id), STRONGEST_MS);
  }

  private onKills(bosses: readonly BossTime[]): void {
    for (const { monsterId, killerName } of bosses) if (killerName && rebirthBosses.row(monsterId)) this.killers.set(monsterId, killerName);
  }

  onQueryTopDmg(name: string): void { this.strongest = name; }
}

export const zhuanshengBossModule = new ZhuanshengBossModule();
