import { Vector3 } from 'three';
import { Events, type PointerEvent } from '#engine/Events';
import { frames } from '#engine/frames';
import { popupManager } from '#engine/PopupManager';
import { stage } from '#engine/Stage';
import type { Pickable } from '#engine/world/Picker';
import type { Actor } from '#game/actors/Actor';
import { monstertype } from '#game/actors/actorTables';
import { MotionActor } from '#game/actors/MotionActor';
import { NpcMonster } from '#game/actors/NpcMonster';
import { PlayerBase } from '#game/actors/PlayerBase';
import { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MouseCursor } from '#game/managers/MouseCursor';
import { MonsterSort } from '#game/story/MonsterSort';

/** So far from a figure, in stage pixels, a finger still means it. */
const FINGER = 40;
/** Presses that follow each other so closely, and no further apart, all mean the same. */
const RUN_MS = 500;
const RESTS = 8;

/** What the pointer does on the map itself, where no part of the interface lies above: who is clicked, or where one walks. */
export class MapPointer {
  private over: Actor | null = null;
  private readonly ground = new Vector3();
  /** The last press that came too late for what stood there. */
  private late = { x: 0, y: 0, atMs: -Infinity };

  constructor() {
    const { mapSprite } = Game;
    mapSprite.mouseEnabled = true;
    mapSprite.on(Events.click, this, this.onClick);
    mapSprite.on(Events.mouseMove, this, this.onMove);
    mapSprite.on(Events.mouseOut, this, this.onOut);
  }

  private onClick({ stageX, stageY }: PointerEvent): void {
    if (this.isLate(stageX, stageY)) return;
    const { mapCamera } = Common;
    const actor = stage.onMobile ? underFinger(stageX, stageY) : actorAt(stageX, stageY);
    if (actor) {
      Logics.storyLogic.onActorClick(actor);
      return;
    }
    const point = mapCamera.unprojectXZFromScreen(stageX, stageY, this.ground);
    const { x, y } = mapCamera.projectXZToMap(point);
    Logics.mapLogic.onMapClick(x, y, point);
  }

  /** It was meant for a window or an icon that has just gone by itself, or goes on with such presses. */
  private isLate(x: number, y: number): boolean {
    const { late } = this;
    const goesOn = frames.time - late.atMs < RUN_MS && Math.hypot(x - late.x, y - late.y) <= RESTS;
    if (!goesOn && !popupManager.stoodAt(x, y) && !Logics.mainScreenLogic.stoodAt(x, y)) return false;
    this.late = { x, y, atMs: frames.time };
    return true;
  }

  private onMove({ stageX, stageY }: PointerEvent): void {
    const actor = actorAt(stageX, stageY);
    if (actor === this.over) return;
    this.point(actor);
    MouseCursor.mouserCursor = actor instanceof MotionActor && actor.mouseCursor ? actor.mouseCursor : 'normal';
  }

  private point(actor: Actor | null): void {
    if (this.over) this.over.isPointedAt = false;
    if (actor) actor.isPointedAt = true;
    this.over = actor;
  }

  private onOut(): void {
    if (!this.over) return;
    this.point(null);
    MouseCursor.mouserCursor = 'normal';
  }
}

/** Whom a click means: in a crowd the boss or the merchant, not who stands before him and may not be attacked; of what a fallen boss leaves the spoils, not his stone. */
const actorAt = (x: number, y: number): Actor | null => Common.world.picker.pick(x, y, isBystander) as Actor | null;
const isBystander = (actor: unknown): boolean =>
  actor instanceof PlayerRole
    ? !Logics.fightersLogic.checkFighter(actor)
    : actor instanceof NpcMonster && monstertype.row(actor.typeId)?.sort === MonsterSort.tombstone;

/** Whom a finger means: it is broad, so the nearest one within its reach. Beside the foe whom he fights already the player wants to step aside. */
function underFinger(x: number, y: number): Actor | null {
  const boxes: Pickable<Actor>[] = [];
  for (const actor of Logics.storyLogic.getAllActor().values()) {
    const isThere = actor.mouseEnabled && actor.isReadyOk && actor.visible && !(actor instanceof PlayerBase && !actor.alive());
    if (isThere) boxes.push({ node: actor.mesh, owner: actor, ...actor.pickBoxShape() });
  }
  const { picker } = Common.world;
  const { targetEnemy } = Logics.battleLogic;
  const wanted = boxes.filter(({ owner }) => !isBystander(owner));
  const others = wanted.filter(({ owner }) => owner !== targetEnemy);
  return picker.nearest(x, y, 0, wanted) ?? picker.nearest(x, y, FINGER, others) ?? picker.nearest(x, y, 0, boxes);
}
