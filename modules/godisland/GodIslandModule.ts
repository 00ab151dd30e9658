import { CoreEName } from '#core/EName';
import type { BossRow } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { mapTable } from '#game/map/mapTables';
import { DialogUtils } from '#game/module/DialogUtils';
import { CONTINENT_SORT } from '#game/boss/continents';
import { GodBossLogic } from '#game/boss/GodBossLogic';
import { GodIslandProxy } from './GodIslandProxy';
import { concat } from './GodIslandStringTable';

/** The player has reached another continent, or holds another privilege. */
export const GodIslandEName = { refreshviewui: CoreEName.getNext() };

/** The continents of the gods: whoever has felled the first boss of one reaches the next. */
export class GodIslandModule extends GodBossLogic {
  readonly proxy = new GodIslandProxy(this);
  protected override readonly icon = GameFunNumber.GODISLAND;
  /** The furthest continent that the player has reached, from 0. */
  curMapIndex = 0;
  /** Privileges of revelation gear that the player holds. */
  ziyuanPricilege: readonly number[] = [];

  constructor() {
    super(CONTINENT_SORT, {
      fun: GameFunNumber.GODISLAND,
      layers: {
        lists: Infinity,
        lock: (layer, first) => (layer <= this.curMapIndex + 1 && !Logics.fightBossLogic.refusal(first) ? undefined : concat(2)),
      },
    });
  }

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.GODISLAND, 'godisland.GodIslandDialog');
  }

  /** Who has fallen may have opened the next continent. */
  override ask(): void {
    super.ask();
    this.proxy.query();
  }

  /** The bosses of a continent, from 0; the first one stands for it. */
  bossInfo(continent: number): readonly BossRow[] { return this.layers.get(continent + 1) ?? []; }

  onState(reached: number, privileges: readonly number[]): void {
    this.curMapIndex = Math.max(1, reached) - 1;
    this.ziyuanPricilege = privileges;
    const { commonLogic } = Logics;
    commonLogic.divinityFlyLevel = this.curMapIndex + 1;
    commonLogic.godPrivilege = [...privileges];
    this.dataChanged();
    Common.evtMgr.dispatch(GodIslandEName.refreshviewui);
  }

  /** Tracker, tasks and the paid assistant lead to the best boss who waits there. */
  protected override recount(): void {
    super.recount();
    const { commonLogic } = Logics;
    const best = this.living().at(0);
    if (best?.id === commonLogic.godIslandBossRecommend?.id) return;
    commonLogic.godIslandBossRecommend = best && { id: best.id };
    commonLogic.godIslandBossMapRecommend = best && { id: best.refreshmap!, name: mapTable.row(best.refreshmap!)?.name ?? '' };
  }
}

export const godIslandModule = new GodIslandModule();
