import { assign } from '#engine/assign';
import { monstertype } from '#game/actors/actorTables';
import { MonsterSort } from '#game/story/MonsterSort';
import { MsgInfoBase } from './MsgInfoBase';
import { record } from './record';
import { itemInView } from './WorldRecords';
import type { XByteArray } from './XByteArray';

// Kind, id and monster type have been read by then: they told what it is.
const { kind: _kind, id: _id, prof: _prof, ...lying } = itemInView.fields;
const lyingThing = record(lying);

/** Something that lies on the ground. */
export class MsgItemInfo extends MsgInfoBase {
  /** The item type; -1 as long as nobody told it, like all but the amount. */
  itemtype = -1;
  amount = 0;
  owner = -1;
  ownergang = -1;
  remain = -1;
  source = -1;
  monsterid = -1;
  /** Ids of the roles that may pick it up. */
  ownerlist: string[] | null = null;

  private static single: MsgItemInfo | undefined;

  constructor() {
    super();
    if (MsgItemInfo.single) throw new Error('MsgItemInfo is Singleton!');
    MsgItemInfo.single = this;
  }

  static override get instance(): MsgItemInfo {
    if (this.single) this.single.reset();
    return this.single ?? new MsgItemInfo();
  }

  override reset(): void {
    super.reset();
    this.itemtype = this.owner = this.ownergang = this.remain = this.source = this.monsterid = -1;
    this.amount = 0;
    this.ownerlist = null;
  }

  override fromBytes(body: XByteArray): void {
    const { itemtype, itemOwner, ownerlist, direction, nodeX, nodeY, amount, ownergang, remain, source, monsterid } = lyingThing.read(body);
    this.sort = monstertype.row(this.prof)?.sort ?? 0;
    this.key = MsgInfoBase.FIRST_KEY * this.type + this.sort;
    assign(this as MsgItemInfo, { direction, nodeX, nodeY, amount, owner: itemOwner, ownergang, remain, source, monsterid });
    // Chests and heaps are told by their monster type.
    if (this.sort === MonsterSort.droppedItem) this.itemtype = itemtype;
    if (ownerlist) this.ownerlist = ownerlist.split(' ');
  }
}
