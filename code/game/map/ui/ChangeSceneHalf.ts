import type { UIScene3D } from '#engine/world/UIScene3D';
import { stage } from '#engine/Stage';
import type { NPCNormal } from '#game/actors/NPCNormal';
import { Common } from '#game/Common';
import { Game } from '#game/Game';

const FIGURE = 50_000;
const SHOW_MS = 600;

/** How much wider and higher than designed the screen is. */
export function coverScale(): { x: number; y: number } {
  const width = stage.onMobile ? stage.width : Game.scaleWidth;
  const height = stage.onMobile ? stage.height : Game.scaleHeight;
  return { x: width / 1920, y: height / 1080 };
}

/** The figure on one half of the cover. It comes a little later than the half. */
export class CoverFigure {
  private _npc: NPCNormal | null = null;
  private _delayTimer = -1;

  constructor(private readonly scene: UIScene3D, private readonly make: () => NPCNormal, private readonly x: number, private readonly angle: number) {}

  showSoon(): void {
    this.hide();
    this._delayTimer = Common.timMgr.setTimeout(this, this.show, SHOW_MS);
  }

  hide(): void {
    Common.timMgr.clearTask(this._delayTimer);
    this._delayTimer = -1;
    if (this._npc) this.scene.removeChild3D(this._npc.mesh);
  }

  destroy(): void {
    this.hide();
    this._npc?.destroy();
    this._npc = null;
  }

  private show(): void {
    this._delayTimer = -1;
    if (!this._npc) {
      this._npc = this.make();
      this._npc.resourceId = FIGURE;
      this._npc.load();
    }
    const scale = coverScale();
    this._npc.position = { x: this.x * scale.x, y: -3.9 * scale.y, z: 0 };
    this._npc.rotationY = this.angle;
    this.scene.addChild3D(this._npc.mesh);
  }
}
