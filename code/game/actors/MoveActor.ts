import { assign } from '#engine/assign';
import { Endings } from '#engine/Endings';
import { frames } from '#engine/frames';
import { runHandler, type AnyFunction, type HandlerLike } from '#engine/Handler';
import { Tween } from '#engine/Tween';
import { groundSpeed } from '#engine/world/Animator';
import { UNIT } from '#engine/world/units';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { Point2DUtils } from '#game/map/Point2DUtils';
import { EnumAction } from './EnumAction';
import { MotionActor } from './MotionActor';

/** A place on the walk grid with its map position. */
interface PathNode {
  column: number;
  row: number;
  mapX: number;
  mapY: number;
}

/** Where a jump lands, in nodes. */
interface JumpTarget {
  tox: number;
  toy: number;
}

interface RangeTrigger {
  caller: object | null;
  handler: AnyFunction;
  range: number;
  column: number;
  row: number;
  args: unknown[];
}

/** Map units a second of everyone who runs on his own feet. */
export const RUN_SPEED = 3.6;

const LONGEST_STEP_MS = 250;
/** A jump takes this long a map unit, within limits, and rises by a part of its length. */
const JUMP_MS_PER_UNIT = 110;
const JUMP_LEAST_MS = 450;
const JUMP_MOST_MS = 1400;

const mapPoint = { x: 0, y: 0 };

/** An actor that moves on the map. */
export class MoveActor extends MotionActor {
  /** Node of the walk grid. */
  nodeX = 0;
  nodeY = 0;
  moving = false;
  jumping = false;
  runSpeed = RUN_SPEED;
  /** On top of the run speed, as mounts give it. */
  addSpeed = 0;
  /** Called with the actor whenever a move has ended. */
  moveStopHandler: HandlerLike = null;
  /** Called with the new position after a forced move. */
  movingHandler: HandlerLike = null;
  /** The waiting range trigger stays, also when the next path leads elsewhere or the actor is placed anew. */
  ignoreClearTrigger = false;

  /** The way ahead: map positions and nodes, the next one at `pathAt`. */
  private readonly path: PathNode[] = [];
  private pathAt = 0;
  private trigger: RangeTrigger | null = null;
  private jumpTween: Tween | null = null;
  private forced: Tween | null = null;
  /** How far a jump has come, from 0 to 1; its tween writes here. */
  private jumpPart = 0;
  private readonly jump = { fromX: 0, fromZ: 0, toX: 0, toZ: 0, height: 0 };
  private placeEnds: Endings | null = null;

  get mapX(): number { return Common.mapCamera.projectXZToMap(this._lcposV3, mapPoint).x; }
  get mapY(): number { return Common.mapCamera.projectXZToMap(this._lcposV3, mapPoint).y; }
  get pixelX(): number { return this.mapX * UNIT; }
  get pixelY(): number { return this.mapY * UNIT; }

  /** Where it looks, in eighths of a turn, as the server counts directions. */
  get direction(): number { return ((Math.round(this.rotationY / 45) % 8) + 8) % 8; }

  /** The own role reports its way to the walking logic. */
  protected get reportsWay(): boolean { return false; }

  // ---- running ----

  /** Runs straight to a map position. */
  runTo(mapX: number, mapY: number): void {
    const { x, y, nodeWidth, nodeHeight } = Common.mapCamera.grid;
    this.takePath([{ column: Math.floor((mapX - x) / nodeWidth), row: Math.floor((mapY - y) / nodeHeight), mapX, mapY }], 0);
  }

  /** Where it stands and what is left of its way, on the painted map. */
  get wayAhead(): { pixelX: number; pixelY: number }[] {
    return [this, ...this.path.slice(this.pathAt)].map(({ mapX, mapY }) => ({ pixelX: mapX * UNIT, pixelY: mapY * UNIT }));
  }

  /** Runs along nodes, the first of which is where it stands. The list stays the caller's. */
  runWithPath(path: readonly PathNode[]): void {
    this.takePath(path, path.length > 1 ? 1 : 0);
  }

  private takePath(path: readonly PathNode[], from: number): void {
    if (!this.ableMove || this.destroyed) return;
    const aim = path.at(-1);
    if (!this.ignoreClearTrigger && !(aim && this.isTriggerAt(aim.column, aim.row))) this.trigger = null;
    this.ignoreClearTrigger = false;
    this.endJump();
    this.path.length = 0;
    for (let i = from; i < path.length; i++) {
      const { column, row, mapX, mapY } = path[i];
      this.path.push({ column, row, mapX, mapY });
    }
    this.pathAt = 0;
    if (!this.path.length) return;
    if (!this.moving) {
      this.moving = true;
      frames.loop(this, this.step);
    }
    this.faceNext();
    this.switchTo(EnumAction.ACTION_RUN);
    this.matchFeet();
  }

  /** In a long frame the way is walked in pieces: the server takes no leaps. */
  private step(elapsedMs: number): void {
    for (let ms = elapsedMs; ms > 0 && this.moving; ms -= LONGEST_STEP_MS) this.advance(Math.min(ms, LONGEST_STEP_MS));
  }

  private advance(elapsedMs: number): void {
    let left = ((this.runSpeed + this.addSpeed) * elapsedMs) / 1000;
    const at = Common.mapCamera.projectXZToMap(this._lcposV3, mapPoint);
    let { x, y } = at;
    while (left > 0 && this.pathAt < this.path.length) {
      const next = this.path[this.pathAt];
      const dx = next.mapX - x;
      const dy = next.mapY - y;
      const far = Math.hypot(dx, dy);
      if (far > left) {
        x += (dx / far) * left;
        y += (dy / far) * left;
        left = 0;
      } else {
        x = next.mapX;
        y = next.mapY;
        left -= far;
        this.pathAt += 1;
        this.moveTo(x, y);
        this.overNode(next.column, next.row, this.pathAt === this.path.length);
        // Whoever heard of the node may have sent the actor elsewhere.
        if (!this.moving || this.pathAt === 0) return;
        if (this.pathAt < this.path.length) this.faceNext(x, y);
      }
    }
    this.moveTo(x, y);
    if (this.pathAt >= this.path.length) this.endMove();
    else {
      const { grid } = Common.mapCamera;
      this.overNode(Math.floor((x - grid.x) / grid.nodeWidth), Math.floor((y - grid.y) / grid.nodeHeight), false);
    }
  }

  /** Takes the place on the map at once, and what follows it along. */
  private moveTo(mapX: number, mapY: number): void {
    const point = Common.mapCamera.unprojectXZFromMap(mapX, mapY, this._lcposV3);
    point.y = 0;
    this.applyPosition();
    this.onMoving();
  }

  private overNode(column: number, row: number, isLast: boolean): void {
    if (column === this.nodeX && row === this.nodeY && !isLast) return;
    this.nodeX = column;
    this.nodeY = row;
    if (this.reportsWay) Logics.walkLogic.onOverNode(column, row, this.direction, isLast);
    this.checkTrigger();
  }

  private faceNext(x = this.mapX, y = this.mapY): void {
    const next = this.path[this.pathAt];
    if (Math.abs(next.mapX - x) + Math.abs(next.mapY - y) > 1e-4) this.turnWay(this.angleTo(next.mapX, next.mapY, x, y));
  }

  /** The angle at which the actor looks at a map position. */
  angleTo(mapX: number, mapY: number, fromX = this.mapX, fromY = this.mapY): number {
    const to = Common.mapCamera.unprojectXZFromMap(mapX, mapY);
    const from = Common.mapCamera.unprojectXZFromMap(fromX, fromY);
    return (Math.atan2(to.x - from.x, to.z - from.z) * 180) / Math.PI;
  }

  /** Turns the short way round: the plain angles of a turn may lie a whole turn apart. */
  protected turnWay(angle: number): void {
    this.turn(Point2DUtils.shortTurn(this.rotationY, angle), false, 160);
  }

  /** Steps as fast as the ground goes by, so that feet do not slide. */
  matchFeet(speed = this.runSpeed + this.addSpeed): void {
    const state = this._currentAction ? this._animator?.getState(this._currentAction) : null;
    const own = state ? groundSpeed(state) * this.mesh.scale.x : 0;
    if (own) this._animator!.setRate(speed / own);
  }

  override changeAction(action: string, replace = true): void {
    super.changeAction(action, replace);
    if (this.moving) this.matchFeet();
  }

  /** Stops at once. `notify` false: without telling the server, because the actor is about to be placed anew. */
  stopMoving(notify = true): void {
    if (!this.moving) return;
    if (notify && this.reportsWay) Logics.walkLogic.onOverNode(this.nodeX, this.nodeY, this.direction, true);
    this.endMove();
  }

  private endMove(): void {
    this.moving = false;
    this.path.length = 0;
    this.pathAt = 0;
    frames.clear(this, this.step);
    this.backToRest();
    this.onMoveToEnd();
    runHandler(this.moveStopHandler, this);
  }

  protected override get restAction(): string { return this.moving ? EnumAction.ACTION_RUN : EnumAction.ACTION_STAND; }

  private backToRest(): void {
    if (this._currentAction === this.actionFilter(EnumAction.ACTION_RUN)) this.switchTo(EnumAction.ACTION_STAND);
  }

  /** While it moves, after each step. */
  protected onMoving(): void {}

  /** A move has ended, at its aim or before. */
  protected onMoveToEnd(): void {}

  // ---- other ways to get about ----

  /** Ends when the actor is placed anew, on another map or by the server, and when it leaves. Gives back what ends it earlier. */
  untilPlaced(end: () => void): () => void {
    return (this.placeEnds ??= new Endings()).add(end);
  }

  /** It is about to be placed anew: its run, its jump and all that was to last only until then are over. */
  leavePlace(): void {
    if (this.reportsWay) Logics.walkLogic.onLeavePlace();
    if (!this.ignoreClearTrigger) this.trigger = null;
    this.forced?.clear();
    this.forced = null;
    this.endJump();
    this.stopMoving(false);
    this.placeEnds?.run();
  }

  /** Stands at once at a scene point. */
  flashTo(point: { x: number; y: number; z: number }): void {
    this.leavePlace();
    this.position = point;
    this.onMoving();
  }

  /** Leaps to a node. */
  jumpTo(target: JumpTarget): void {
    this.endJump();
    if (this.moving) this.stopMoving(false);
    const { x, y, nodeWidth, nodeHeight } = Common.mapCamera.grid;
    const mapX = x + (target.tox + 0.5) * nodeWidth;
    const mapY = y + (target.toy + 0.5) * nodeHeight;
    const far = Math.hypot(mapX - this.mapX, mapY - this.mapY);
    const to = Common.mapCamera.unprojectXZFromMap(mapX, mapY);
    this.turn(this.angleTo(mapX, mapY), true);
    assign(this.jump, { fromX: this._lcposV3.x, fromZ: this._lcposV3.z, toX: to.x, toZ: to.z, height: Math.min(4, 0.8 + far * 0.22) });
    this.jumping = true;
    this.jumpPart = 0;
    if (this.reportsWay) Logics.walkLogic.onJumpHandler(true);
    this.changeAction(EnumAction.ACTION_JUMP);
    const ms = Math.min(JUMP_MOST_MS, Math.max(JUMP_LEAST_MS, far * JUMP_MS_PER_UNIT));
    const clip = this._animator?.getState(EnumAction.ACTION_JUMP)?.clip;
    if (clip) this._animator!.setRate((clip.duration * 1000) / ms);
    const { tox, toy } = target;
    this.jumpTween = Tween.to(this, { factor: 1 }, ms, null, () => {
      this.jumpTween = null;
      this.jumping = false;
      this.nodeX = tox;
      this.nodeY = toy;
      this.switchTo(EnumAction.ACTION_STAND);
      if (this.reportsWay) Logics.walkLogic.onJumpHandler(false);
      else this.onMoveToEnd();
    });
  }

  /** How far the running jump has come. */
  get factor(): number { return this.jumpPart; }
  set factor(value: number) {
    this.jumpPart = value;
    const { fromX, fromZ, toX, toZ, height } = this.jump;
    this._lcposV3.set(fromX + (toX - fromX) * value, height * 4 * value * (1 - value), fromZ + (toZ - fromZ) * value);
    this.applyPosition();
    this.onMoving();
  }

  private endJump(): void {
    if (!this.jumpTween) return;
    this.jumpTween.clear();
    this.jumpTween = null;
    this.jumping = false;
    this._lcposV3.y = 0;
    this.applyPosition();
    if (this._currentAction === EnumAction.ACTION_JUMP) this.switchTo(EnumAction.ACTION_STAND);
  }

  /** Moves to a scene point over a time, whatever lies between. */
  forceMove(x: number, y: number, z: number, duration: number): void { this.force({ localPositionX: x, localPositionY: y, localPositionZ: z }, duration); }

  /** Rises or comes down, wherever the actor walks meanwhile. */
  forceHeight(y: number, duration: number): void { this.force({ localPositionY: y }, duration); }

  private force(to: Record<string, number>, duration: number): void {
    this.forced?.clear();
    this.forced = Tween.to(this, to, duration, null, () => {
      this.forced = null;
      runHandler(this.movingHandler, this.position);
    });
  }

  // ---- near something ----

  /** Calls the handler once, as soon as the actor is within so many nodes of a node; at once when it is already. */
  rangeTrigger(caller: object | null, handler: AnyFunction, range: number, column: number, row: number, ...args: unknown[]): void {
    this.trigger = { caller, handler, range, column, row, args };
    this.checkTrigger();
  }

  /** Whoever comes to that node is near enough for the waiting range trigger. */
  isTriggerAt(column: number, row: number): boolean {
    const wait = this.trigger;
    return wait !== null && Math.hypot(wait.column - column, wait.row - row) <= wait.range;
  }

  private checkTrigger(): void {
    const wait = this.trigger;
    if (!wait || !this.isTriggerAt(this.nodeX, this.nodeY)) return;
    this.trigger = null;
    wait.handler.apply(wait.caller, wait.args as never[]);
  }

  /** Turns to another actor, which turns to this one in its place, for a talk. */
  talkTo(other: MoveActor): void {
    this.turnWay(this.angleTo(other.mapX, other.mapY));
    other.turnWay(other.angleTo(this.mapX, this.mapY));
  }

  override reset(): void {
    this.moveStopHandler = null;
    this.movingHandler = null;
    this.ignoreClearTrigger = false;
    this.leavePlace();
    this.addSpeed = 0;
    this.ableMove = true;
    super.reset();
  }
}
