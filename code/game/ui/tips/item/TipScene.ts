import { assign } from '#engine/assign';
import { getClass } from '#engine/ClassRegistry';
import type { Sprite } from '#engine/Sprite';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { DisplayObject3DBox } from '#game/actors/DisplayObject3DBox';
import { Effect } from '#game/actors/Effect';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { virtualItems } from '#game/items/itemTables';
import type { TipLight } from './effects';

interface Place {
  x: number;
  width: number;
  height: number;
}

/** A picture instead of a figure. */
export const PORTRAIT = 15;
const EFFECT = 1;
/** Pictures that lie below everything else in a tip. */
const GROUNDS = 5;
/** A light leaves the words before it readable. */
const LIGHT_ALPHA = 0.3;
/** Figures that stand where their row says. */
const placed = new Set([11, 12]);

/** A small scene in a tip, with a figure or a light in it. It lives from one showing to its end. */
export class TipScene {
  private scene: UIScene3D | undefined;
  private readonly box = new DisplayObject3DBox();
  private light: Effect | undefined;
  private shown = '';

  /** Shows the look that an item carries. */
  showLook(parent: Sprite, item: Item, place: Place): void {
    const row = virtualItems.row(item.rid3d);
    const scene = row && this.open(parent, place, Infinity);
    // The blood beasts of all steps share a row.
    const infoType = item.isBloodKR() ? item.itemTypeId - ItemConst.BLOODKR_START + 1 : 0;
    const shown = `${item.rid3d}-${infoType}`;
    if (!scene || this.shown === shown) return;
    this.shown = shown;
    const { ridtype = 0, rid = '', horizontal = 0, vertical = 0, scale } = row;
    const { box } = this;
    const ground = scene.unprojectXZFromScreen(place.width / 2, place.height * (ridtype === EFFECT ? 0.5 : 0.75));
    assign(box, { scene3D: scene, isNeedEffect: true, scaleui: placed.has(ridtype) ? scale || 1 : 0, infoType });
    box.pos = placed.has(ridtype) ? { x: horizontal, y: vertical, z: 0 } : { x: ground.x, y: ground.y, z: ground.z };
    box.updateContent(ridtype, rid);
  }

  /** Plays a light behind what the tip says. */
  shine(parent: Sprite, { name, made, wide = 1, y = 0 }: TipLight, place: Place): void {
    const scene = this.open(parent, place, GROUNDS);
    if (!scene) return;
    scene.alpha = LIGHT_ALPHA;
    if (this.shown !== name) {
      this.shown = name;
      this.light?.destroy();
      this.light = new Effect();
      this.light.reload(name);
      scene.addChild3D(this.light.mesh);
    }
    const light = this.light!;
    light.position = { x: 0, y, z: 0 };
    light.scale = 1;
    light.mesh.scale.x *= wide;
    light.mesh.scale.y *= made ? place.height / made : 1;
  }

  close(): void {
    if (!this.scene) return;
    this.shown = '';
    this.light?.destroy();
    this.light = undefined;
    this.box.dispose();
    this.scene?.destroy();
    this.scene = undefined;
  }

  private open(parent: Sprite, { x, width, height }: Place, depth: number): UIScene3D | undefined {
    if (!this.scene) {
      const Panel = getClass('UIScene3D') as (new () => UIScene3D) | undefined;
      if (!Panel) return undefined;
      this.scene = new Panel();
      this.scene.mouseEnabled = false;
      this.scene.setPosAndRatate({ x: 0, y: -12, z: 0 }, { x: 0, y: 0, z: 0 });
      parent.addChildAt(this.scene, depth);
    }
    this.scene.updateViewport(width, height);
    this.scene.x = x;
    return this.scene;
  }
}

/** The picture of a portrait: its second one is for the other half of the professions. */
export function portraitOf(item: Item): string {
  const { rid = '', rid2 = '0' } = virtualItems.row(item.rid3d) ?? {};
  return `commonuncompress/${rid2 === '0' || !rid2 || Game.player.profession % 10 === 1 ? rid : rid2}.png`;
}
