import { Common } from '#game/Common';
import type { DungeonResult } from '#game/dungeon/dungeon';
import type { DuplicateRow } from '#game/dungeon/dungeonTables';
import { DuplicateStringTable } from '#game/dungeon/DuplicateStringTable';
import { leaveIn } from '#game/dungeon/leaveIn';
import { DungeonTraceView } from '#game/dungeon/ui/onMap';
import type { Reward } from '#game/items/rewards';
import { StringUtils } from '#game/utils/StringUtils';
import { DaHuangTowerExitViewUI } from '#layouts/dahuangtower/DaHuangTowerExitViewUI';
import { DaHuangTowerNextViewUI } from '#layouts/dahuangtower/DaHuangTowerNextViewUI';
import { DaHuangTowerStringTable as T } from '../DaHuangTowerStringTable';
import { towerModule as module } from '../DaHuangTowerModule';
import { bigPrizes, PER_PRIZE, prizeKey } from '../road';

/** Tells besides how far it is to the next great prize, and which one it is. */
export class DaHuangTowerTracePannel extends DungeonTraceView {
  protected override rewardsOf(row: DuplicateRow): readonly Reward[] {
    const prize = bigPrizes.row(prizeKey(Math.ceil(row.difficulty / PER_PRIZE)));
    return [...super.rewardsOf(row), ...(prize ? [{ item: prize.itemtype, num: prize.itemnum }] : [])];
  }

  protected override bossOf({ monstertype1 = 0 }: DuplicateRow): number { return monstertype1; }

  protected override more(): string {
    const left = PER_PRIZE - (module.difficuty % PER_PRIZE);
    return left === 1 ? T.prizeNext : StringUtils.format(T.toPrize, left);
  }
}

/** Counts down to the next floor while the world goes on behind it. */
export class DaHuangTowerNextView extends DaHuangTowerNextViewUI<DungeonResult> {
  override _closeOther = false;
  override _isneedEffect = false;
  override isModal = false;
  override isPopupCenter = false;

  protected override onEnable(): void {
    super.onEnable();
    this.mouseThrough = true;
    Common.layoutMgr.register(this, { x: 0, y: 100 }, 'abs', 'c', 't');
    const { seconds, then, go } = this.data!;
    leaveIn(this, seconds, { as: 'bar', label: this.__labtips, text: then === 'next' ? T.next : T.allWon, then: go });
  }
}

export class DaHuangTowerExitView extends DaHuangTowerExitViewUI<DungeonResult> {
  override _isLock = true;

  protected override onEnable(): void {
    super.onEnable();
    const { seconds, go } = this.data!;
    leaveIn(this, seconds, { button: this.__btnConfirm, label: this.__labTime, text: DuplicateStringTable.DUPLICATE_CLOSE_MODEL, then: go });
  }
}
