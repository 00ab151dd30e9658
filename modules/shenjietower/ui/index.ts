/*
 * Puts a boss hall into a dialog with a 3D scene, and gives the exit dialog its reminder text.
 * Hall and exit dialog work on the one shared tower module, which tells the hall which layers to
 * show and what a boss costs.
 */
import type { BossRow } from '#game/actors/actorTables';
import { BossExitDialogBase } from '#game/boss/ui/BossExitDialogBase';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import type { Fate } from '#game/boss/ui/fate';
import { mapTable } from '#game/map/mapTables';
import { StringUtils } from '#game/utils/StringUtils';
import { ShenjTowerDialogUI } from '#layouts/shenjieTower/ShenjTowerDialogUI';
import type { SceneName } from '#game/ui/scenery';
import { shenjieTowerModule } from '../ShenjieTowerModule';
import { ShenjTowerStringTable as T } from '../ShenjTowerStringTable';

/** Two layers that let the player in, and the next one. */
class ShenjTowerView extends BossHallBase {
  protected readonly family = shenjieTowerModule;

  protected override placesOf(): readonly SceneName[] { return ['trialTower', 'cloudSea', 'heavenGate', 'thunder']; }
  protected override layersShown(): number[] { return this.family.getShowLayerInfo(); }
  /**
   * The map's own name wins; without a map row or a name there, the layer's number is put into
   * `T.layer`.
   */
  protected override nameOf(layer: number, { refreshmap = 0 }: BossRow): string { return mapTable.row(refreshmap)?.name ?? StringUtils.format(T.layer, layer); }
  /** What a boss costs matters once he can be reached. */
  protected override fateOf(row: BossRow): Fate {
    const { text, color } = super.fateOf(row);
    // The cost is added only when `needs` gives nothing for the row; a form without `needs` adds
    // it to every boss.
    return { text: this.family.form.needs?.(row) ? text : `${text} · ${this.family.costOf(row)}`, color };
  }
}

export class ShenjTowerDialog extends ShenjTowerDialogUI {
  override _need3D = true;

  protected override onEnable(): void {
    super.onEnable();
    const page = new ShenjTowerView(this._scene3D ?? undefined);
    this.addChildAt(page.pos(7, 36), 1);
    // A new hall is built at each enabling, so each must be destroyed again.
    this.whileShown(() => page.destroy());
  }
}

export class ShenjTowerExitDialog extends BossExitDialogBase {
  protected readonly family = shenjieTowerModule;

  protected override onEnable(): void {
    super.onEnable();
    this.__remindstr.text = T.exit;
  }
}
