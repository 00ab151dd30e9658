/*
 * Sets up a gatherable thing with its own pointer picture and a plain name plate made from its id.
 */
import { EnumActor } from '#core/EnumActor';
import { stage } from '#engine/Stage';
import { MoveActor } from './MoveActor';
import type { ActName } from './names/ActName';
import { ActorName } from './names/ActorName';

/** Something on the map that can be gathered. */
export class MapGather extends MoveActor {
  constructor() {
    super();
    this.linkType = 7;
    this._needRender = true;
    this._mouseCursor = 'img_jtsj_cj';
  }

  /**
   * True at all times on mobile, elsewhere only while it is pointed at.
   */
  protected override get isNamed(): boolean { return this.isPointedAt || stage.onMobile; }
  override get resourceType(): number { return EnumActor.TYPE_NPC; }

  protected override makePlate(holder: ActName): ActorName {
    return new ActorName(holder, this.id);
  }
}
