import { UIScene3D } from '#engine/world/UIScene3D';
import { NPCNormal } from '#game/actors/NPCNormal';
import { ChangeSceneLeftViewUI } from '#layouts/changeScene/ChangeSceneLeftViewUI';
import { CoverFigure, coverScale } from './ChangeSceneHalf';

/** Left half of the cover between two maps, with a figure. */
export class ChangeSceneLeftView extends ChangeSceneLeftViewUI {
  private readonly _scene3D = new UIScene3D();
  private readonly figure = new CoverFigure(this._scene3D, () => new NPCNormal(), 3.4, 0);

  protected override onAwake(): void {
    super.onAwake();
    const { x, y } = coverScale();
    this._scene3D.updateViewport((this.width + 100) * x, this.height * y);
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
