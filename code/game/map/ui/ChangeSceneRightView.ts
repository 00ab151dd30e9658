import { UIScene3D } from '#engine/world/UIScene3D';
import { DeathNpc } from '#game/actors/DeathNpc';
import { ChangeSceneRightViewUI } from '#layouts/changeScene/ChangeSceneRightViewUI';
import { CoverFigure, coverScale } from './ChangeSceneHalf';

/** Right half of the cover between two maps, with the dark twin of the left one's figure. */
export class ChangeSceneRightView extends ChangeSceneRightViewUI {
  private readonly _scene3D = new UIScene3D();
  private readonly figure = new CoverFigure(this._scene3D, makeTwin, -3.4, 180);

  protected override onAwake(): void {
    super.onAwake();
    const { x, y } = coverScale();
    this._scene3D.updateViewport((this.width + 100) * x, this.height * y, -100, 0);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.addChild(this._scene3D);
    this.figure.showSoon();
  }

  protected override onDisable(): void {
    this._scene3D.removeSelf();
    this.figure.hide();
    super.onDisable();
  }

  override destroy(destroyChildren = true): void {
    if (!this.destroyed) {
      this.figure.destroy();
      this._scene3D.destroy();
    }
    super.destroy(destroyChildren);
  }
}

function makeTwin(): DeathNpc {
  const twin = new DeathNpc();
  twin.myScaleZ = -1;
  return twin;
}
