import { monstertype } from '#game/actors/actorTables';
import { isSpoil, MonsterSort } from '#game/story/MonsterSort';
import { MsgInfoBase } from './MsgInfoBase';
import type { XByteArray } from './XByteArray';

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
    super.fromBytes(body);
    body.skip(16);
    this.owner = body.readInt64();
    body.skip(64);
    this.nodeX = body.readUint16();
    this.nodeY = body.readUint16();
    body.skip(9);
    const type = monstertype.row(this.prof);
    if (!type) return;
    this.sort = type.sort;
    if (isSpoil(this.sort)) {
      const itemtype = body.readInt32();
      if (this.sort === MonsterSort.droppedItem) this.itemtype = itemtype;
      this.amount = body.readInt32();
      this.owner = body.readInt64();
      this.ownergang = body.readInt64();
      this.remain = body.readInt32();
      this.source = body.readInt32();
      this.monsterid = body.readInt64();
    }
    const owners = body.readUTFBytes();
    if (owners) this.ownerlist = owners.split(' ');
    this.key = MsgInfoBase.FIRST_KEY * this.type + this.sort;
  }
}
