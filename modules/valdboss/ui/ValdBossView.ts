import type { BossRow } from '#game/actors/actorTables';
import { FightStringTable } from '#game/boss/FightStringTable';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import { conditionRows } from '#game/data/conditions';
import { Logics } from '#game/Logics';
import { PageHost } from '#game/module/PageHost';
import { StringUtils } from '#game/utils/StringUtils';
import type { SceneName } from '#sandbox/art/look/scenes/index';
import { ValdBossEName, valdBossModule as module } from '../ValdBossModule';
import { ValdBossStringTable as T } from '../ValdBossStringTable';

/** His layer, and those next to it. */
export class ValdBossView extends BossHallBase {
  protected readonly family = module;

  protected override placesOf(): readonly SceneName[] { return ['blackKeep', 'mine', 'demonRealm']; }
  protected override onEnable(): void {
    super.onEnable();
    module.isShown = true;
    this.whileShown(() => (module.isShown = false));
    this.listen(ValdBossEName.toTurn, this.turn);
    // The hall may have opened for the bottles.
    this.callLater(this.turn);
  }

  private turn(): void {
    if (module.isBottle && this.isPopup) PageHost.replace(this, 'valdboss.ValdBottleView');
  }

  protected override layersShown(): number[] {
    return super.layersShown().filter((layer) => Math.abs(layer - module.top) <= 1);
  }

  protected override nameOf(layer: number, row: BossRow): string { return layer ? super.nameOf(layer, row) : FightStringTable.START; }

  /** How far he is with what a closed layer asks for. */
  protected override noteOf(layer: number, row: BossRow, lock: string | undefined): string {
    const condition = lock && [row.conditionparam, row.unlockid].find((id) => id && !Logics.commonLogic.isCompeletVL(id));
    if (!condition) return super.noteOf(layer, row, lock);
    const { commonLogic } = Logics;
    const wanted = conditionRows.row(condition);
    return StringUtils.format(T.condition, wanted?.desc.trim() ?? '', commonLogic.getVLCompeleteNum(condition), commonLogic.getVLFinishNum(wanted));
  }
}
