import type { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { UIScene3D } from '#engine/world/UIScene3D';
import type { NPCNormal } from '#game/actors/NPCNormal';
import { Common } from '#game/Common';

const FIGURE = 50_000;
const SHOW_MS = 600;
/** Parts of the height: the drum, the figure before it, and where that one stands. */
const DRUM = 0.56;
const HEIGHT = 0.42;
const GROUND = 0.73;
/** Pixels of a figure that is not enlarged. */
const PERSON = 253;
const EDGE = 10;

/** What both halves of the cover share: half a drum and half a figure, which meet at the seam. The figure comes a little later. */
export class CoverHalf {
  private readonly scene = new UIScene3D();
  private _npc: NPCNormal | null = null;
  private _delayTimer = -1;
  private seam = 0;

  constructor(private readonly view: Sprite, private readonly make: () => NPCNormal) {}

  /** `seam`: where the halves meet, within this one. */
  fit(back: Image, drum: Image, width: number, height: number, seam: number): void {
    this.seam = seam;
    this.view.size(width, height);
    this.view.clipRect = { x: 0, y: 0, width, height };
    // The frame's corners lie outside.
    back.pos(-EDGE, -EDGE);
    back.size(width + 2 * EDGE, height + 2 * EDGE);
    drum.size(height * DRUM, height * DRUM);
    drum.pos(seam - drum.width / 2, (height - drum.height) / 2);
    this.scene.updateViewport(width, height);
  }

  show(): void {
    this.view.addChild(this.scene);
    this.hideFigure();
    this._delayTimer = Common.timMgr.setTimeout(this, this.showFigure, SHOW_MS);
  }

  hide(): void {
    this.scene.removeSelf();
    this.hideFigure();
  }

  destroy(): void {
    this.hide();
    this._npc?.destroy();
    this._npc = null;
    this.scene.destroy();
  }

  private hideFigure(): void {
    Common.timMgr.clearTask(this._delayTimer);
    this._delayTimer = -1;
    if (this._npc) this.scene.removeChild3D(this._npc.mesh);
  }

  private showFigure(): void {
    this._delayTimer = -1;
    if (!this._npc) {
      this._npc = this.make();
      this._npc.resourceId = FIGURE;
      this._npc.load();
    }
    const { height } = this.view;
    const { x, y } = this.scene.unprojectXZFromScreen(this.seam, height * GROUND);
    this._npc.position = { x, y, z: 0 };
    this._npc.scale = (height * HEIGHT) / PERSON;
    this.scene.addChild3D(this._npc.mesh);
  }
}
