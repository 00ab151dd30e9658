import { assign } from '#engine/assign';
import { frames } from '#engine/frames';
import type { Sprite } from '#engine/Sprite';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Actor } from '#game/actors/Actor';
import { skinunreal } from '#game/actors/actorTables';
import { DisplayObject3DBox, type ShownLook, type SkinPlace } from '#game/actors/DisplayObject3DBox';
import { Effect } from '#game/actors/Effect';
import { MotionActor } from '#game/actors/MotionActor';

/** What a figure is, by the codes of `DisplayObject3DBox`, and its id there. */
export interface Figure {
  code: number;
  id: number | string;
  /** What a whole role (8) wears: models. */
  wears?: { fashion: number; wing: number; weapon: number; profession?: number };
  /** Which of that shines: the numbers of looks. */
  shining?: DisplayObject3DBox['shining'];
  /** The look that a role rides. */
  mount?: number;
  /** How far it would stand above the ground. */
  flies?: number;
  /** The row that tells the look, where it is none of `skinunreal`. */
  look?: ShownLook;
  /** How it stands, where that differs from its look's row. */
  place?: SkinPlace;
}

/** What looks are, by their part: mount, weapon, wings, clothes, divine weapon, divine mount. */
const parts = [0, 2, 3, 4, 5, 3, 2];
/** The figure of a look. */
export const figureOfLook = (look: number): Figure => ({ code: parts[Math.floor(look / 100)], id: look });
/** The player himself, as he stands in the world. */
export const ownRole: Figure = { code: 16, id: 0 };
export const inSaddle = (mount: number): Figure => ({ ...ownRole, mount });
/** The same on a sword, which flies: it comes down to where others stand. */
export const onSword = (sword: number): Figure => ({ ...inSaddle(sword), flies: 0.6 });

/** Scene units from the middle of a figure down to where it stands: mounts, weapons, wings, clothes, roles, beasts; how far treasures float above it. */
const below: Readonly<Record<number, number | undefined>> = { 2: 0.9, 3: 1.1, 4: 0.5, 5: 0.9, 8: 0.9, 10: 1.05, 11: 0.85, 12: 0.6, 14: 0.9, 16: 0.9 };

/** No row tells its size. */
const TITLE = 7;
/** Wings are wider than the place of a figure. */
const sizes: Readonly<Record<number, number | undefined>> = { 4: 0.8 };
/** In the saddle one is taller, and seen from the side. */
const rider = { size: 0.85, turn: -40 };
/** How far a figure goes aside, and how much it shrinks there. */
const [ASIDE, SHRINKS] = [1, 0.6];
const standing = (aside: number): number => 1 - SHRINKS * Math.abs(aside);

/** Frames after which a figure stands as it always does. */
const POSED = 3;

/** Shows one figure at a time round a place in a window, turns it, and frees it. */
export class Showcase {
  private readonly box = new DisplayObject3DBox();
  /** In pixels: whoever stands there fills it, and is no larger. */
  room: { width: number; height: number } | undefined;
  /** Where it is in the scene; looks may be shifted from there. */
  private middle = 0;
  private away = 0;
  private kept: Figure | undefined;

  /** `x` and `y` are pixels of the scene. */
  constructor(private readonly scene: UIScene3D | null | undefined, private readonly x: number, private readonly y: number, private readonly size = 1) {}

  /** At a place of a page, wherever that stands in the window of the scene. */
  static on(page: Sprite, scene: UIScene3D | null | undefined, { x, y, size }: { x: number; y: number; size?: number }): Showcase {
    const at = scene?.pointFrom(page, { x, y }) ?? { x, y };
    return new Showcase(scene, at.x, at.y, size);
  }

  /** For pages that are drawn again and again: what stands there already stays as it is. */
  keep(figure: Figure | undefined): void {
    if (figure?.code === this.kept?.code && figure?.id === this.kept?.id) return;
    if (figure) this.show(figure);
    else this.clear();
    this.kept = figure;
  }

  /** The figure before goes. `isOwned`: with the effects of its look. */
  show({ code, id, wears, shining = {}, look, place, mount = 0, flies = 0 }: Figure, isOwned = true): void {
    const { box, scene, size } = this;
    if (!scene) return;
    const { x, y } = scene.unprojectXZFromScreen(this.x, this.y);
    this.middle = x;
    // Weapons and clothes, too, stand as their row turns them.
    const { rotationy = 0, rotationz = 0 } = place ?? look ?? (code === 3 || code === 5 ? skinunreal.row(Number(id)) : undefined) ?? {};
    assign(box, {
      scene3D: scene,
      pos: { x, y: y - ((below[code] ?? 0) + flies) * size, z: 1 },
      isNeedEffect: isOwned,
      isPlain: !isOwned,
      scaleui: code === TITLE ? (place?.scaleui ?? 0) : 0,
      look,
      own: place,
      shining,
      mount,
      rotationY: mount ? rider.turn : rotationy,
      rotationZ: rotationz,
    });
    box.updateContent(code, id, wears?.fashion, wears?.wing, wears?.weapon, wears?.profession);
    if (box.shown) box.shown.scale *= (mount ? rider.size : sizes[code] ?? 1) * size;
    this.away = 0;
    if (this.room) box.shown?.once(Actor.MESH_OK_EVENT, this, this.fit);
  }

  private fit(): void {
    this.fill();
    // Beasts hold themselves otherwise than they were made.
    frames.once(POSED, this, this.fill);
  }

  private fill(): void {
    const { room, scene, middle, box: { shown, pos } } = this;
    const own = shown?.extent;
    if (!shown || !room || !scene || !own || !pos) return;
    const from = scene.unprojectXZFromScreen(0, 0);
    const [left, top] = [from.x, from.y];
    const to = scene.unprojectXZFromScreen(room.width, room.height);
    const size = standing(this.away) * Math.min(Math.abs(to.x - left) / (own.max.x - own.min.x), Math.abs(to.y - top) / (own.max.y - own.min.y));
    const { localPositionX: x, localPositionY: y } = shown;
    shown.scale *= size;
    // Who flies comes down, and a long tail stays within as well.
    shown.localPositionX = middle + ASIDE * this.away - size * ((own.min.x + own.max.x) / 2 - x);
    shown.localPositionY = pos.y - size * (own.min.y - y);
  }

  /** 0: the figure stands in its place. Towards -1 and 1 it goes to the left or right, and is smaller. */
  get aside(): number {
    return this.away;
  }

  set aside(share: number) {
    const { shown } = this.box;
    if (!shown) return;
    shown.scale *= standing(share) / standing(this.away);
    shown.localPositionX += ASIDE * (share - this.away);
    this.away = share;
  }

  /** Who cannot be met yet stands there grey, and does not move. */
  set isStill(isStill: boolean) {
    const { shown } = this.box;
    if (!shown) return;
    shown.gray = isStill;
    if (shown instanceof MotionActor) shown.pauseAction = isStill;
  }

  turn(degrees: number): void {
    const { shown } = this.box;
    if (shown) shown.rotationY += degrees;
  }

  /** Puts the figure elsewhere in the scene, turned and moving as it should there. */
  move(x: number, y: number, turn: number, action: string): void {
    const { shown } = this.box;
    if (!shown || !this.scene) return;
    shown.position = { ...this.scene.unprojectXZFromScreen(x, y), z: 1 };
    shown.rotationY = turn;
    if (shown instanceof MotionActor && shown.currentAction !== action) shown.playAction(action);
  }

  clear(): void {
    this.kept = undefined;
    this.box.dispose();
  }
}

/** The player stands where he is about to go, at a place of a page; what comes back ends it. */
export function showPlayer(page: Sprite, scene: UIScene3D | undefined, at: { x: number; y: number; size?: number }): () => void {
  const showcase = Showcase.on(page, scene, at);
  showcase.show(ownRole);
  return () => showcase.clear();
}

/** Plays an effect at a pixel of a window's scene; one that repeats until it is destroyed. */
export function playAt(scene: UIScene3D, name: string, { x, y }: { x: number; y: number }): Effect {
  const effect = new Effect();
  effect.reload(name, '', null, true);
  const at = scene.unprojectXZFromScreen(x, y);
  effect.position = { x: at.x, y: at.y, z: 0 };
  scene.addChild3D(effect.mesh);
  return effect;
}

/** The same in the middle of something that stands in the window. */
export function playOver(scene: UIScene3D, name: string, node: Sprite, size = 1): Effect {
  const effect = playAt(scene, name, scene.pointFrom(node, { x: node.width / 2, y: node.height / 2 }));
  effect.scale = size;
  return effect;
}
