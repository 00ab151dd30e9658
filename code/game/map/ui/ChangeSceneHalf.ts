import { stage } from '#engine/Stage';
import { UIScene3D } from '#engine/world/UIScene3D';
import type { NPCNormal } from '#game/actors/NPCNormal';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import type { ViewBase } from '#game/ui/ViewBase';

const FIGURE = 50_000;
const SHOW_MS = 600;
/** The scene is wider than its half, so that the figure may reach over the middle. */
const WIDER = 100;

export interface CoverFigure {
  make: () => NPCNormal;
  /** Where it stands and where it looks. */
  x: number;
  angle: number;
  /** Where its scene begins in the half. */
  sceneX: number;
}

/** One half of the cover between two maps. Its figure comes a little later than the half. */
export function changeSceneHalf<Look extends ViewBase>(Layout: abstract new () => Look, { make, x, angle, sceneX }: CoverFigure) {
  abstract class ChangeSceneHalf extends (Layout as abstract new () => ViewBase) {
    readonly _scene3D = new UIScene3D();
    _npc: NPCNormal | null = null;
    private _delayTimer = -1;

    protected override onAwake(): void {
      super.onAwake();
      const scale = coverScale();
      this._scene3D.updateViewport((this.width + WIDER) * scale.x, this.height * scale.y, sceneX, 0);
    }

    protected override onEnable(): void {
      super.onEnable();
      this.addChild(this._scene3D);
      this.dropTimer();
      this._delayTimer = Common.timMgr.setTimeout(this, this.showFigure, SHOW_MS);
    }

    protected override onDisable(): void {
      this._scene3D.removeSelf();
      this.dropTimer();
      if (this._npc) this._scene3D.removeChild3D(this._npc.mesh);
      super.onDisable();
    }

    override destroy(destroyChildren = true): void {
      if (!this.destroyed) {
        this.dropTimer();
        this._npc?.destroy();
        this._scene3D.destroy();
      }
      super.destroy(destroyChildren);
    }

    private showFigure(): void {
      this._delayTimer = -1;
      if (!this._npc) {
        this._npc = make();
        this._npc.resourceId = FIGURE;
        this._npc.load();
      }
      const scale = coverScale();
      this._npc.position = { x: x * scale.x, y: -3.9 * scale.y, z: 0 };
      this._npc.rotationY = angle;
      this._scene3D.addChild3D(this._npc.mesh);
    }

    private dropTimer(): void {
      Common.timMgr.clearTask(this._delayTimer);
      this._delayTimer = -1;
    }
  }
  return ChangeSceneHalf as unknown as abstract new () => Look & ChangeSceneHalf;
}

/** How much wider and higher than designed the screen is. */
function coverScale(): { x: number; y: number } {
  const width = stage.onMobile ? stage.width : Game.scaleWidth;
  const height = stage.onMobile ? stage.height : Game.scaleHeight;
  return { x: width / 1920, y: height / 1080 };
}
