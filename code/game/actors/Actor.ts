import { BufferGeometry, Float32BufferAttribute, LineSegments, MeshBasicMaterial, Vector3, type Box3, type Object3D } from 'three';
import { assign } from '#engine/assign';
import { Endings } from '#engine/Endings';
import { EnumActor } from '#core/EnumActor';
import type { Linked } from '#core/LinkListPool';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { Tween } from '#engine/Tween';
import { MarkKind, type GroundMark } from '#engine/world/GroundMarks';
import type { ModelInstance } from '#engine/world/ModelInstance';
import { Node3D } from '#engine/world/Node3D';
import type { Pickable } from '#engine/world/Picker';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ActorLook } from './ActorLook';
import { ActorParts, type Streamer } from './ActorParts';
import { ActorRed } from './ActorRed';
import type { Look } from './actorTables';
import { EffectPlay } from './EffectPlay';
import { ActName } from './names/ActName';
import type { ActorName } from './names/ActorName';

/** The game's models are made larger than life by this much, so that its factors leave our figures as they were made. */
const FIGURE_SCALE = 1.25;

/** From the head joint to the lowest line of the plate, in pixels: room for hair, hats and the life bar. */
const NAME_OVER_HEAD = 40;

/** What an actor keeps when it goes back to its pool. */
const lasting: ReadonlySet<string> = new Set([
  'currentResourceId', 'currentResourceType', 'isReplace', 'isEnable', '_rendering', 'destroyed', 'linkType', 'inLink', 'inLinkTime', 'needReset',
]);

/** Who speaks is nearer than those who are silent. */
const SPEAKING = 1e5;

const anchorPoint = new Vector3();
const screenPoint = { x: 0, y: 0 };

/** Sizes of the box that takes the pointer, in the model's own scale. */
export interface PickBox {
  width: number;
  height: number;
  depth: number;
}

/** The twelve edges of a box of size 1 that stands on the ground. */
function boxEdges(): BufferGeometry {
  const corners = [0, 1, 2, 3, 4, 5, 6, 7];
  const ends = [1, 2, 4].flatMap((side) => corners.filter((corner) => !(corner & side)).flatMap((corner) => [corner, corner | side]));
  const points = ends.flatMap((corner) => [(corner & 1) - 0.5, (corner >> 1) & 1, (corner >> 2) - 0.5]);
  return new BufferGeometry().setAttribute('position', new Float32BufferAttribute(points, 3));
}

/**
 * Base of every figure: players, monsters, NPCs, companions, mounts, weapons, wings, effects and things on the ground.
 *
 * It keeps all it is told about its look and gives it to each model it gets. `mesh` is its one lasting place in a
 * scene: the placeholder and the model come and go below it.
 */
export class Actor extends ActorLook {
  /** Raised by `reset`, with the actor: whoever waits for it lets go. */
  static readonly RELEASED = 'released';
  static readonly MESH_OK_EVENT = 'meshIsInitOk';
  /** Raised when the model stands and is set up. */
  readonly MESH_OK_EVENT = Actor.MESH_OK_EVENT;

  /** The pool of the kind. */
  linkType = 0;
  needReset = true;
  inLink = 0;
  inLinkTime = 0;
  nextLink: Linked | null = null;

  /** Which model, which row of the kind's table, which actor. */
  resourceId: number | string = 0;
  typeId = 0;
  id = 0;
  currentResourceId: number | string = 0;
  currentResourceType: number = EnumActor.TYPE_NONE;

  readonly mesh = new Node3D('actor');
  /** The model before this one; it stays in sight until the new one stands. */
  private leaving: ModelInstance | null = null;
  isReplace = false;
  private readonly _jointPoseCache = new Map<string, Node3D | null>();
  /** What the name and the life bar hang over. */
  private headJoint: Object3D | null = null;

  isEnable = false;
  isReadyOk = false;
  /** Stands for an actor that the client made up. */
  isSimulate = false;
  /** The pointer rests on it. */
  isPointedAt = false;
  destroyed = false;
  protected _needRender = false;
  private _rendering = false;

  protected _scale = 1;
  protected _scaleFactor = Common.MODEL_FACTOR;
  protected readonly _lcposV3 = new Vector3();
  protected readonly _rotV3 = new Vector3();
  protected _visible = true;
  protected _meshVisible = true;
  protected _offectLocalY = 0;
  protected _nameHeight = 0;
  protected _titleHeight = 0;

  private _castShadow = false;
  private _mouseEnabled = false;
  private _colliderEnabled = true;

  protected _actName: ActName | null = null;
  private _actor2dName: ActorName | null = null;
  protected _actorRed: ActorRed | null = null;
  private readonly _redPosition = { x: 0, y: 0 };
  private _mouseComponent: Pickable<Actor> | null = null;
  /** Outline of the box that takes the pointer, for developers. */
  private pickBox: LineSegments | null = null;
  private _mark: GroundMark | null = null;
  private _ring = 0;
  private _tweenTurnTo: Tween | null = null;
  private _effectPlay: EffectPlay | null = null;
  private _effectStreamer: Streamer | null = null;
  private readonly lights: Array<{ streamer: number | string }> = [];
  private endLook: (() => void) | null = null;

  private lookEnds: Endings | null = null;
  private stayEnds: Endings | null = null;

  constructor() {
    super();
    this.applyScale();
  }

  // ---- what lasts only for a while: say how it ends when it begins. Each gives back what ends it earlier ----

  /** Ends with the present look: new clothes, another weapon or mount, another figure. */
  untilNewLook(end: () => void): () => void {
    return (this.lookEnds ??= new Endings()).add(end);
  }

  /** Ends when the actor leaves: the pool hands its figure to somebody else. */
  untilGone(end: () => void): () => void {
    return (this.stayEnds ??= new Endings()).add(end);
  }

  // ---- loading ----

  get getResourceId(): number | string { return this.resourceId; }

  get resourceType(): number { return EnumActor.TYPE_NONE; }

  /** Asks for the model of the actor's id and kind. A new request replaces one that is under way. */
  load(): void {
    if (this.destroyed) return;
    frames.clear(this, this._meshReadyOk);
    this._jointPoseCache.clear();
    this.lookEnds?.run();
    this.needPreRemove();
    this.isReadyOk = false;
    const id = this.getResourceId;
    const kind = this.resourceType;
    if (this.needReLoad(id, kind)) {
      this.currentResourceId = id;
      this.currentResourceType = kind;
      Common.cacheMgr.getMesh(id, kind, this);
    } else frames.once(1, this, this._meshReadyOk, kind, id);
    this.isEnable = true;
    if (this._needRender) this.startRender();
  }

  /** Whether the model of that id and kind has to be fetched. */
  needReLoad(id: number | string, kind: number): boolean {
    return this._mesh === null || this.isReplace || id !== this.currentResourceId || kind !== this.currentResourceType;
  }

  /** Asked before a model is handed over: whether the actor still wants it. */
  needMesh(id: number | string, kind: number): boolean {
    return !this.destroyed && id === this.currentResourceId && kind === this.currentResourceType;
  }

  /** Takes a model, or a placeholder while the model loads. Without one nothing changes. */
  meshReady(instance: ModelInstance | null, placeholder: boolean): void {
    if (!instance) return;
    if (this.destroyed) {
      instance.destroy();
      return;
    }
    this.isReplace = placeholder;
    frames.clear(this, this._meshReadyOk);
    if (this._mesh) {
      this.dropLeaving();
      this.leaving = this._mesh;
    }
    this._jointPoseCache.clear();
    this._mesh = instance;
    instance.position.y = this._offectLocalY;
    this.mesh.addChild(instance);
    if (placeholder) {
      this.dropLeaving();
      this.applyScale();
      instance.animator?.play('stand');
    } else {
      // Shown only when it is painted and moves; the figure before it stays in sight until then.
      instance.active = false;
      frames.once(1, this, this._meshReadyOk, this.currentResourceType, this.currentResourceId);
    }
  }

  protected _meshReadyOk(_kind: number, _id: number | string): void {
    if (!this._mesh || this.destroyed) return;
    this.dropLeaving();
    this.headJoint = this._mesh.bone('head') ?? this._mesh.bone('root');
    this.isReadyOk = true;
    this.showMesh();
    this.updateActorMaterial();
    this.updateReady();
    this._effectPlay?.ownerReady();
    this.event(Actor.MESH_OK_EVENT, this);
  }

  private dropLeaving(): void {
    this.leaving?.destroy();
    this.leaving = null;
  }

  /** Before the old model goes: parts that hang on it are taken off here. */
  protected needPreRemove(): void {}

  /** The model stands: parts are put on, effects and the first action begin. */
  protected updateReady(): void {}

  /** Its own figure can be seen, in the present look or still in the one before. */
  get hasFigure(): boolean {
    return !this.isReplace && (this.leaving ?? this._mesh)?.active === true;
  }

  /** Gives the model everything the actor was told about its look. */
  updateActorMaterial(): void {
    if (!this.isEnable || !this._mesh) return;
    this._updateMouseComponent(this._mouseEnabled);
    this.applyShadow();
    this.applyLook();
  }

  /** The node of a named joint, or null when the model has none. */
  awardJointPose(name: string): Node3D | null {
    const known = this._jointPoseCache.get(name);
    if (known !== undefined) return known;
    const joint = this._mesh?.joint(name) ?? null;
    this._jointPoseCache.set(name, joint);
    return joint;
  }

  // ---- place ----

  /** Where the actor stands, in scene units. Values are copied. */
  get position(): Vector3 { return this._lcposV3; }
  set position(value: { x: number; y: number; z: number }) {
    this._lcposV3.set(value.x, value.y, value.z);
    this.applyPosition();
  }

  get localPositionX(): number { return this._lcposV3.x; }
  set localPositionX(value: number) {
    this._lcposV3.x = value;
    this.applyPosition();
  }

  get localPositionY(): number { return this._lcposV3.y; }
  set localPositionY(value: number) {
    this._lcposV3.y = value;
    this.applyPosition();
  }

  get localPositionZ(): number { return this._lcposV3.z; }
  set localPositionZ(value: number) {
    this._lcposV3.z = value;
    this.applyPosition();
  }

  /** Degrees about each axis. */
  get rotation(): Vector3 { return this._rotV3; }
  set rotation(value: { x: number; y: number; z: number }) {
    this._rotV3.set(value.x, value.y, value.z);
    this.applyRotation();
  }

  get rotationX(): number { return this._rotV3.x; }
  set rotationX(value: number) {
    this._rotV3.x = value;
    this.applyRotation();
  }

  get rotationY(): number { return this._rotV3.y; }
  set rotationY(value: number) {
    this._rotV3.y = value;
    this.applyRotation();
  }

  get rotationZ(): number { return this._rotV3.z; }
  set rotationZ(value: number) {
    this._rotV3.z = value;
    this.applyRotation();
  }

  get scale(): number { return this._scale; }
  set scale(value: number) {
    this._scale = value;
    this.applyScale();
  }

  protected applyPosition(): void { this.mesh.position.copy(this._lcposV3); }

  protected applyRotation(): void {
    this.mesh.rotationX = this._rotV3.x;
    this.mesh.rotationY = this._rotV3.y;
    this.mesh.rotationZ = this._rotV3.z;
  }

  private applyScale(): void {
    this.mesh.scale.setScalar(this._scale * this._scaleFactor * FIGURE_SCALE);
    // Small beasts are enlarged in windows: what waits for them would hide the words there.
    if (this.isReplace) this._mesh?.scale.setScalar(1 / Math.max(1, this._scale));
  }

  // ---- look ----

  get visible(): boolean { return this._visible; }
  set visible(value: boolean) {
    this._visible = value;
    this.applyVisible();
  }

  /** Whether the model shows; name and life bar stay. Whom the player has chosen he sees all the same. */
  get meshVisible(): boolean { return this._meshVisible; }
  set meshVisible(value: boolean) {
    this._meshVisible = value;
    this.showMesh();
    this.applyShadow();
  }

  private showMesh(): void {
    if (this._mesh && (this.isReadyOk || this.isReplace)) this._mesh.active = this._meshVisible || this._ring !== 0;
  }

  protected applyVisible(): void {
    this.mesh.active = this._visible;
    if (this._actName) this._actName.active = this._visible;
    if (this._actorRed) this._actorRed.visible = this._visible;
  }

  get castShadow(): boolean { return this._castShadow; }
  set castShadow(value: boolean) {
    this._castShadow = value;
    this.applyShadow();
  }

  /** The ring on the ground: 0 none, 1 may be attacked, 2 chosen otherwise. */
  selected(state: number): void {
    this._ring = state;
    this.showMesh();
    this.applyShadow();
  }

  /** It has a ring on the ground. */
  get isChosen(): boolean { return this._ring !== 0; }

  /** The box round it as it stands there, in its scene; nothing before its model has come. */
  get extent(): Box3 | undefined {
    const box = this.isReplace ? undefined : this._mesh?.measure();
    return box?.isEmpty() ? undefined : box;
  }

  /** Radius of shadow and ring, in the model's own scale. */
  protected get footprint(): number {
    const box = this._mesh?.model.box;
    return box ? Math.min(1.25, Math.max(0.45, (box.max.x - box.min.x + box.max.z - box.min.z) * 0.3)) : 0.5;
  }

  /** What is worn or ridden by others, or floats, stands on no ground of its own. */
  protected get hasGround(): boolean { return true; }

  private applyShadow(): void {
    const wanted = this.hasGround && !this.destroyed && ((this._castShadow && this._meshVisible) || this._ring !== 0) && this._mesh !== null;
    if (!wanted) {
      if (this._mark) Common.world?.marks.remove(this._mark);
      this._mark = null;
      return;
    }
    this._mark ??= { node: this.mesh, kind: MarkKind.shadow, radius: 0.5 };
    this._mark.kind = this._ring === 0 ? MarkKind.shadow : this._ring === 1 ? MarkKind.ringAttackable : MarkKind.ringOther;
    this._mark.radius = this.footprint;
    Common.world?.marks.add(this._mark);
  }

  // ---- pointer ----

  get mouseEnabled(): boolean { return this._mouseEnabled; }
  set mouseEnabled(value: boolean) {
    this._mouseEnabled = value;
    this._updateMouseComponent(value);
  }

  get colliderEnabled(): boolean { return this._colliderEnabled; }
  set colliderEnabled(value: boolean) {
    this._colliderEnabled = value;
    this._updateMouseComponent(this._mouseEnabled);
  }

  /** Makes the actor clickable or not. Phones look for the nearest one as a finger comes down. */
  protected _updateMouseComponent(on: boolean): void {
    const world = Common.world;
    if (!world) return;
    if (on && this._colliderEnabled) {
      if (!this.isEnable || !this.isReadyOk || !this._mesh || stage.onMobile) return;
      const box = this.pickBoxShape();
      if (this._mouseComponent) assign(this._mouseComponent, box);
      else {
        this._mouseComponent = { node: this.mesh, owner: this, ...box };
        world.picker.add(this._mouseComponent);
      }
      if (Game.showPickBoxes) this.showPickBox(box);
    } else if (this._mouseComponent) {
      world.picker.remove(this._mouseComponent);
      this._mouseComponent = null;
      this.pickBox?.removeFromParent();
    }
  }

  private showPickBox({ width, height, depth }: PickBox): void {
    this.pickBox ??= new LineSegments(boxEdges(), new MeshBasicMaterial({ color: '#3fb8a2' }));
    this.pickBox.scale.set(width, height, depth);
    this.mesh.add(this.pickBox);
  }

  /** The box that takes the pointer. */
  pickBoxShape(): PickBox {
    const box = this._mesh?.model.box;
    if (!box) return { width: 0.8, height: 1.7, depth: 0.8 };
    const across = Math.max(0.7, Math.min(box.max.x - box.min.x, box.max.z - box.min.z));
    return { width: across, height: Math.max(0.6, box.max.y), depth: across };
  }

  // ---- turning ----

  /** Turns to an angle in degrees; a large turn is quick. */
  turn(angle: number, rightNow = false, duration = 500): void {
    this._tweenTurnTo?.clear();
    this._tweenTurnTo = null;
    if (Number.isNaN(angle)) return;
    if (rightNow) {
      this.rotationY = angle;
      return;
    }
    const ms = Math.abs(this.rotationY - angle) > 90 ? 100 : duration;
    this._tweenTurnTo = Tween.to(this, { rotationY: angle }, ms, null, this._turnToCompleteHander);
  }

  private readonly _turnToCompleteHander = (): void => {
    this._tweenTurnTo = null;
    this.turnToComplete();
  };

  protected turnToComplete(): void {}

  stopTurn(): void {
    this._tweenTurnTo?.clear();
    this._tweenTurnTo = null;
  }

  // ---- effects ----

  get effectPlay(): EffectPlay { return (this._effectPlay ??= new EffectPlay(this)); }

  /** Plays the effects and the light of a look, in place of those before. They end with the look. */
  protected playLook(look: Look | undefined): void {
    this.endLook?.();
    this.endLook = look ? this.wear(this.effectPlay.playList(look.effectid, look.effectspot), look.effectstreamer) : null;
  }

  /**
   * Effects and a light that belong to something worn: they end with the look at the latest. Gives back what ends them
   * earlier.
   */
  protected wear(endEffects: () => void, streamer?: number | string): () => void {
    const endLight = streamer && streamer !== '0' ? this.light(streamer) : null;
    return this.untilNewLook(() => {
      endEffects();
      endLight?.();
    });
  }

  /** One light shows at a time, the last one lit; the one before comes back when it ends. */
  private light(streamer: number | string): () => void {
    const lit = { streamer };
    this.lights.push(lit);
    this.effectStreamer.playStreamer(streamer);
    return () => {
      const wasShown = this.lights.at(-1) === lit;
      this.lights.splice(this.lights.indexOf(lit), 1);
      if (!wasShown) return;
      this.effectStreamer.reset();
      const before = this.lights.at(-1);
      if (before) this.effectStreamer.playStreamer(before.streamer);
    };
  }

  get effectStreamer(): Streamer { return (this._effectStreamer ??= ActorParts.streamer(this)); }

  // ---- name and life ----

  /** The plate over the head, made at its first use; none for kinds without a name, and none once destroyed. */
  get actor2dName(): ActorName | null {
    if (this.destroyed) return null;
    if (!this._actor2dName) {
      const holder = new ActName();
      this._actor2dName = this.makePlate(holder);
      if (this._actor2dName) this._actName = holder;
    }
    return this._actor2dName;
  }

  protected makePlate(_holder: ActName): ActorName | null { return null; }

  /** Pixels between the anchor joint and the upper edge of the plate, and the life bar. */
  get nameHeight(): number { return this._nameHeight || NAME_OVER_HEAD + (this._actName?.bottom ?? 0); }
  get redHeight(): number { return 38; }

  /** Letters have another size on the page now. */
  fitName(): void { this._actor2dName?.layoutLater(); }

  showName(): void {
    if (this._actName) this._actName.active = this._visible;
  }

  /** Each frame while the actor is shown, after the figures have moved. */
  render(_elapsedMs: number): void {
    this.refreshPosbyHeight();
    if (this._actorRed?.shown) this.resetRed();
  }

  startRender(): void {
    if (this._rendering) return;
    this._rendering = true;
    Common.world?.actors.add(this);
  }

  protected stopRender(): void {
    if (!this._rendering) return;
    this._rendering = false;
    Common.world?.actors.delete(this);
  }

  /** Puts the plate over the head. */
  refreshPosbyHeight(): void {
    const name = this._actName;
    if (!this._visible || !name || !this.isReadyOk) return;
    if (!Common.scene3D.contains(this.mesh) || !this.isNamed) {
      name.hide();
      return;
    }
    const head = this.headPoint();
    Common.mapCamera.projectToScreen(head, screenPoint);
    name.place(
      Math.floor(screenPoint.x - name.width / 2),
      Math.floor(screenPoint.y - this.nameHeight * this.globalScale),
      this.nameDepth,
    );
  }

  /** Plates of nearer actors cover those of farther ones. */
  protected get nameDepth(): number { return this._lcposV3.z + (this._actor2dName?.isSpeaking ? SPEAKING : 0); }

  /** The point that the plate and the life bar hang over. */
  private headPoint(): Vector3 {
    return anchorPoint.setFromMatrixPosition((this.headJoint ?? this.mesh).matrixWorld);
  }

  /** Whether its name stands over it now. Of some kinds there are so many that it only does when asked for. */
  protected get isNamed(): boolean { return true; }

  protected get globalScale(): number { return Common.GLOBAL_CAMERA_SCALE; }

  /** Kinds whose life nobody is to see. */
  protected get hidesRed(): boolean { return false; }

  /** Life of the figure; only fighting kinds have any. */
  protected get redLife(): number { return 0; }
  protected get redMaxLife(): number { return 0; }

  showRed(): void {
    if (this.hidesRed || this.destroyed) return;
    this._actorRed ??= new ActorRed();
    this._actorRed.life = this.redLife;
    this._actorRed.maxLife = this.redMaxLife;
    if (!this._visible) return;
    this._actorRed.show();
    this.startRender();
    this.resetRed();
  }

  resetRed(): void {
    const red = this._actorRed;
    if (!this._visible || !red?.shown) return;
    if (this.isReadyOk && !this.headJoint) return;
    const point = this.isReadyOk ? this.headPoint() : anchorPoint.setFromMatrixPosition(this.mesh.matrixWorld);
    Common.mapCamera.projectToScreen(point, this._redPosition);
    red.place(Math.floor(this._redPosition.x), Math.floor(this._redPosition.y - this.redHeight * this.globalScale), this._lcposV3.z);
  }

  // ---- end ----

  /** Back to the pool: out of the scene, as good as new, the model kept for the next of its kind. */
  reset(): void {
    this.lookEnds?.run();
    this.stayEnds?.run();
    this._jointPoseCache.clear();
    this.isReadyOk = false;
    frames.clear(this, this._meshReadyOk);
    this._updateMouseComponent(false);
    this._ring = 0;
    if (this._mark) Common.world?.marks.remove(this._mark);
    this._mark = null;
    this._effectPlay?.reset();
    this._effectStreamer?.reset();
    this.mesh.removeSelf();
    this.dropPlate();
    this._actorRed?.hide();
    this.dropLeaving();
    if (this._mesh) this._mesh.active = true;
    this.isSimulate = false;
    this._visible = true;
    this._meshVisible = true;
    this.applyVisible();
    this.isEnable = true;
    this.scale = 1;
    this.resetLook();
    this.stopRender();
    this.stopTurn();
    this.event(Actor.RELEASED, this);
    this.offAll();
  }

  /** Its plain values, but for those of the model that it keeps and those of its pool. */
  get plainValues(): Readonly<Record<string, unknown>> {
    return Object.fromEntries(Object.entries(this).filter(([name, value]) => ['boolean', 'number', 'string'].includes(typeof value) && !lasting.has(name)));
  }

  /** Takes the values of a new one of its kind: whatever it was told, by whomever, is forgotten. */
  renew(values: Readonly<Record<string, unknown>>): void {
    Object.assign(this, values);
    this._lcposV3.set(0, 0, 0);
    this._rotV3.set(0, 0, 0);
    this.mesh.position.set(0, 0, 0);
    this.mesh.rotation.set(0, 0, 0);
    this.applyScale();
  }

  destroy(): void {
    if (this.destroyed) return;
    this.destroyed = true;
    this.isReplace = true;
    this.reset();
    this._mesh?.destroy();
    this._mesh = null;
    this._effectPlay?.destroy();
    this._effectStreamer?.destroy();
    this._actorRed?.destroy();
    this._actorRed = null;
    this.mesh.destroy();
  }

  /** The next who wears this figure must not inherit a guild, a title or a countdown. */
  private dropPlate(): void {
    this._actor2dName?.destroy();
    this._actor2dName = null;
    this._actName?.destroy();
    this._actName = null;
  }

  override toString(): string {
    return `${this.constructor.name} ${this.id} (model ${this.getResourceId}, kind ${this.resourceType})`;
  }
}

