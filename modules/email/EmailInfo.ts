import { ItemResource } from '#game/items/ItemResource';
import { itemTypeRow } from '#game/items/itemTables';
import type { Reward } from '#game/items/rewards';
import { valuesOf } from '#game/net/record';
import type { XByteArray } from '#game/net/XByteArray';
import { emailRecord } from './EmailRecords';

/** A mail. */
export class EmailInfo extends valuesOf(emailRecord) {
  /** The player ticked it in the list. */
  isSelected = false;

  static creat(body: XByteArray): EmailInfo {
    return new EmailInfo(emailRecord.read(body));
  }

  /** From the makers of the game. */
  get isOfficial(): boolean {
    return this.type >= 9000 && this.type <= 9999;
  }

  /** What its slots hold: five of items, three of resources. What no table knows is left out. */
  attachments(): Reward[] {
    const slots = [
      [this.itemID, this.itemCount],
      [this.itemID2, this.itemCount2],
      [this.itemID3, this.itemCount3],
      [this.itemID4, this.itemCount4],
      [this.itemID5, this.itemCount5],
      [this._resourceID1, this._resourceCount1], [this._resourceID2, this._resourceCount2], [this._resourceID3, this._resourceCount3],
    ];
    return slots.filter(([id]) => id && itemTypeRow(id)).map(([item, num]) => ({ item, num }));
  }

  /** Awards that take no place in the pack. */
  freshRenderData(): Reward[] {
    const awards = [
      [ItemResource.SPECIAL_JUNGONG, this.gangCoin],
      [ItemResource.SPECIAL_EMONEY, this.emoney],
      [ItemResource.SPECIAL_TONGBAO, this.tuishenScore],
    ];
    return awards.filter(([, num]) => num > 0).map(([item, num]) => ({ item, num }));
  }

  /** Nothing is left to take. */
  canEmailSelect(): boolean {
    return this.isHaveAttach <= 0;
  }
}

/** The order of the list: official ones first, then those with something to take. */
export function inList(a: EmailInfo, b: EmailInfo): number {
  return Number(b.isOfficial) - Number(a.isOfficial) || b.isHaveAttach - a.isHaveAttach || b.readed - a.readed || b.type - a.type || b.id - a.id;
}
