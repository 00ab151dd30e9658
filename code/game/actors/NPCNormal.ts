/*
 * Gives a map NPC its looks and pick box from its table row. Loading looks the row up by typeId,
 * so that must be set first; the box, name height and title effect then come from it. The title
 * effect is worn when updateReady runs, so needshowTitle has to be set before that.
 */
import { EnumActor } from '#core/EnumActor';
import { Common } from '#game/Common';
import type { RowOf } from '#game/data/table';
import { ModuleEvent } from '#game/ModuleEvent';
import type { PickBox } from './Actor';
import { npcs } from './actorTables';
import { EnumAction } from './EnumAction';
import { MoveActor } from './MoveActor';
import type { ActName } from './names/ActName';
import type { ActorName } from './names/ActorName';
import { NpcName } from './names/NpcName';

/** An NPC of the map. */
export class NPCNormal extends MoveActor {
  /** Walks to where it is out of the way. */
  isHideMove = false;
  /** Plays its leaving. */
  isPlayHideAction = false;
  /** Shows the effect over its head. */
  needshowTitle = false;
  protected _npc: RowOf<typeof npcs> | undefined;

  constructor() {
    super();
    this.linkType = 5;
    this._needRender = true;
    this._mouseCursor = 'img_jtsj_qp';
  }

  override get resourceType(): number { return EnumActor.TYPE_NPC; }

  override load(): void {
    super.load();
    this.colliderEnabled = true;
    this._npc = npcs.row(this.typeId);
  }

  protected override updateReady(): void {
    super.updateReady();
    if (this.needshowTitle && this._npc?.title) {
      this.wear(this.effectPlay.playUntil(this._npc.title, 'head', { x: 0, y: this._npc.titleheight ?? 0, z: 0 }));
    }
  }

  protected override makePlate(holder: ActName): ActorName {
    return new NpcName(holder, this.id);
  }

  /**
   * A width of 0 or no row falls back to the inherited box. A height or depth of 0 takes the
   * width: sizes 2, 0, 3 give 2 wide, 2 high, 3 deep.
   */
  override pickBoxShape(): PickBox {
    const row = this._npc;
    if (!row?.boxSizeX) return super.pickBoxShape();
    return { width: row.boxSizeX, height: row.boxSizeY || row.boxSizeX, depth: row.boxSizeZ || row.boxSizeX };
  }

  override get nameHeight(): number { return this._npc?.nameheight || super.nameHeight; }

  /** What the NPC has for the player: 4 a task to give, 2 one that can be handed in, 1 one under way, 0 nothing. */
  set state(value: number) {
    // Without an NpcName plate the value is dropped, not kept for later.
    const plate = this.actor2dName;
    if (plate instanceof NpcName) plate.mark = value;
  }

  /**
   * Only an ACTION_JUP that is still current goes on to ACTION_FLOW and is announced; the end of
   * one already replaced takes the inherited way.
   */
  protected override playActionEnd(action: string): void {
    if (action !== EnumAction.ACTION_JUP || action !== this._currentAction) return super.playActionEnd(action);
    this.changeAction(this.actionFilter(EnumAction.ACTION_FLOW));
    Common.evtMgr.dispatch(ModuleEvent.lingkun_swallow_ani_complete, this);
  }

  override reset(): void {
    this.isHideMove = false;
    this.isPlayHideAction = false;
    this.needshowTitle = false;
    super.reset();
  }
}
