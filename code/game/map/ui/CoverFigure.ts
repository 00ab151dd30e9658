import type { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { UIScene3D } from '#engine/world/UIScene3D';
import { Actor } from '#game/actors/Actor';
import { DeathNpc } from '#game/actors/DeathNpc';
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
/** So much of the ground's picture is frame. */
const EDGE = 60;
/** The form of most pictures of places. */
const PLACE = { width: 4, height: 3 };

/** The figure on one half of the cover between two maps. It stands on the seam and comes a little later than the cover. */
export class CoverFigure extends UIScene3D {
  private _delayTimer = -1;
  private seam = 0;

  constructor(private readonly _npc: NPCNormal) {
    super();
  }

  /** Fits the half that it is on, with its ground, what is seen of the place behind and its drum. `seam`: where the halves meet, within this one. */
  fit(half: Sprite, back: Image, place: Image, drum: Image, width: number, height: number, seam: number): void {
    this.seam = seam;
    half.size(width, height);
    half.clipRect = { x: 0, y: 0, width, height };
    // The frame lies outside.
    back.pos(-EDGE, -EDGE);
    back.size(width + 2 * EDGE, height + 2 * EDGE);
    // Both halves show the same picture, as large as the whole cover at least.
    const size = Math.max((2 * width) / PLACE.width, height / PLACE.height);
    place.size(size * PLACE.width, size * PLACE.height);
    place.pos(seam - place.width / 2, (height - place.height) / 2);
    drum.size(height * DRUM, height * DRUM);
    drum.pos(seam - drum.width / 2, (height - drum.height) / 2);
    this.updateViewport(width, height);
  }

  protected override onEnable(): void {
    super.onEnable();
    const { _npc } = this;
    // What else stands in for figures on their way would only puzzle the player here.
    _npc.visible = false;
    _npc.once(Actor.MESH_OK_EVENT, this, () => { _npc.visible = true; });
    _npc.resourceId = FIGURE;
    _npc.load();
    this._delayTimer = Common.timMgr.setTimeout(this, this.showFigure, SHOW_MS);
  }

  protected override onDisable(): void {
    Common.timMgr.clearTask(this._delayTimer);
    this.removeChild3D(this._npc.mesh);
    super.onDisable();
  }

  protected override onDestroy(): void {
    this._npc.destroy();
    super.onDestroy();
  }

  private showFigure(): void {
    const { _npc, height } = this;
    const { x, y } = this.unprojectXZFromScreen(this.seam, height * GROUND);
    _npc.position = { x, y, z: 0 };
    _npc.scale = (height * HEIGHT) / PERSON;
    // The dark one is the other's reflection.
    if (_npc instanceof DeathNpc) {
      _npc.rotationY = 180;
      _npc.myScaleZ = -1;
    }
    this.addChild3D(_npc.mesh);
  }
}
