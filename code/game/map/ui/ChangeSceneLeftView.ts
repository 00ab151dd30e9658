import { NPCNormal } from '#game/actors/NPCNormal';
import { ChangeSceneLeftViewUI } from '#layouts/changeScene/ChangeSceneLeftViewUI';
import { CoverHalf } from './ChangeSceneHalf';

/** Left half of the cover between two maps. */
export class ChangeSceneLeftView extends ChangeSceneLeftViewUI {
  private readonly half = new CoverHalf(this, () => new NPCNormal());

  fit(width: number, height: number, seam: number): void {
    this.half.fit(this.__left, this.__drum, width, height, seam);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.half.show();
  }

  protected override onDisable(): void {
    this.half.hide();
    super.onDisable();
  }

  override destroy(destroyChildren = true): void {
    if (!this.destroyed) this.half.destroy();
    super.destroy(destroyChildren);
  }
}
