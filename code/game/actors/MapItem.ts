import { Vector3 } from 'three';
import { EnumActor } from '#core/EnumActor';
import { runHandler } from '#engine/Handler';
import { stage } from '#engine/Stage';
import { Tween } from '#engine/Tween';
import { PathUtils } from '#game/map/PathUtils';
import { MoveActor } from './MoveActor';
import type { ActName } from './names/ActName';
import { ActorName } from './names/ActorName';

const DROP_EFFECT = 'c_huoqu_tuowei';

/** An item lying on the map. */
export class MapItem extends MoveActor {
  itemType = 0;
  /** Who may pick it up, when not everybody may. */
  owner = 0;
  ownerList: readonly number[] = [];
  amount = 0;
  isSelfItem = false;
  /** When a timed thing on the ground ends, in server time. */
  endTime = 0;
  /** It is on its way to someone. */
  isFly = false;
  private _showDropEff = false;
  private flight: Tween | null = null;
  private flown = 0;
  private readonly way = { from: new Vector3(), to: new Vector3(), control: new Vector3(), now: new Vector3() };

  constructor() {
    super();
    this.linkType = 6;
    this._needRender = true;
    this._mouseCursor = 'img_jtsj_sq';
  }

  protected override get isNamed(): boolean { return this.isPointedAt || stage.onMobile; }
  override get resourceType(): number { return EnumActor.TYPE_NPC; }

  protected override makePlate(holder: ActName): ActorName {
    return new ActorName(holder, this.id);
  }

  /** Light around what has just fallen. */
  get showDropEff(): boolean { return this._showDropEff; }
  set showDropEff(value: boolean) {
    if (value === this._showDropEff) return;
    this._showDropEff = value;
    if (value) this.effectPlay.play(DROP_EFFECT, 'root');
    else this.effectPlay.remove(DROP_EFFECT, 'root');
  }

  /** Flies along a curve, then tells its stop handler. The nearer the end, the faster: the flight time is squared. */
  flyTo(target: { x: number; y: number; z: number }, ms: number, control: { x: number; y: number; z: number } | null = null, _flags = 0): void {
    const { from, to, control: over } = this.way;
    from.copy(this.position);
    to.set(target.x, target.y, target.z);
    if (control) over.set(control.x, control.y, control.z);
    else over.addVectors(from, to).multiplyScalar(0.5).setY(Math.max(from.y, to.y) + 2);
    this.isFly = true;
    this.flown = 0;
    this.flight?.clear();
    this.flight = Tween.to(this, { flyPart: 1 }, ms, null, () => {
      this.flight = null;
      this.isFly = false;
      runHandler(this.moveStopHandler, this);
    });
  }

  get flyPart(): number { return this.flown; }
  set flyPart(value: number) {
    this.flown = value;
    const { from, to, control, now } = this.way;
    this.position = PathUtils.creatBezierVector3(from, to, control, value * value, now);
  }

  override reset(): void {
    this.flight?.clear();
    this.flight = null;
    this.isFly = this.isSelfItem = this._showDropEff = false;
    this.itemType = this.owner = this.amount = this.endTime = 0;
    this.ownerList = [];
    super.reset();
  }
}
