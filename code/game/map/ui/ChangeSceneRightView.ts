import { DeathNpc } from '#game/actors/DeathNpc';
import { ChangeSceneRightViewUI } from '#layouts/changeScene/ChangeSceneRightViewUI';
import { CoverHalf } from './ChangeSceneHalf';

/** Right half of the cover between two maps: here the figure is dark. */
export class ChangeSceneRightView extends ChangeSceneRightViewUI {
  private readonly half = new CoverHalf(this, () => new DeathNpc());

  fit(width: number, height: number, seam: number): void {
    this.half.fit(this.__right, this.__drum, width, height, seam);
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
