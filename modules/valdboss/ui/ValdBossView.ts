/*
 * The hall page of Valdor's bosses, which gives way to the bottles page. The module sets
 * `isBottle` and dispatches `toTurn`; the page reads that flag and replaces itself. While it is in
 * view it keeps `isShown` set, from which the module knows whether the hall must be opened first.
 */
import type { BossRow } from '#game/actors/actorTables';
import { FightStringTable } from '#game/boss/FightStringTable';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import { PageHost } from '#game/module/PageHost';
import type { SceneName } from '#game/ui/scenery';
import { ValdBossEName, valdBossModule as module } from '../ValdBossModule';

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
    // With layer 1 on top, layers 0, 1 and 2 are shown; with layer 0, just 0 and 1.
    return super.layersShown().filter((layer) => Math.abs(layer - module.top) <= 1);
  }

  protected override nameOf(layer: number, row: BossRow): string { return layer ? super.nameOf(layer, row) : FightStringTable.START; }
}
