import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { virtualItems } from './itemTables';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { MsgItemInfo } from '#game/net/MsgItemInfo';
import { ActorKind } from '#game/net/WorldRecords';
import { ItemConst } from './ItemConst';
import { ItemResource } from './ItemResource';
import { OnGround } from './pickRules';

const BLOOD_VEIN = 112;

/** Spoils on cross-server maps: the server only tells of them, and the client lays them on the ground. */
export class CrossSeverPackLogic extends LogicBase {
  /** What still lies there, with the timer that takes it away. */
  private readonly drops = new Map<number, number>();

  onSimulatorDropItemsB(ownerId: number, dropId: number, itemTypeId: number, amount: number, position: number, seconds: number): void {
    Common.timMgr.clearTask(this.drops.get(dropId) ?? -1);
    this.drops.set(dropId, Common.timMgr.setTimeout(this, () => this.removeFromStory(dropId), 1000 * seconds));
    Logics.storyLogic.onActorIn(assign(MsgItemInfo.instance, {
      id: dropId, type: ActorKind.monster, prof: groundKind(itemTypeId), owner: ownerId, remain: seconds, itemtype: itemTypeId, amount,
      nodeX: Math.floor(position / 1000), nodeY: position % 1000, isSimulate: true,
    }));
  }

  /** Asks for one that still lies there, after a look at the pack unless it takes no room. */
  pickUpSimulateDropItem(dropId: number, needsRoom = true): void {
    if (this.drops.has(dropId) && (!needsRoom || Logics.itemLogic.checkPackageCount(1, 'tell'))) Game.commander.crossDrop.toPickup(dropId);
  }

  removeFromStory(dropId: number): void {
    Logics.storyLogic.onActorOut(dropId);
    this.removeDrop(dropId);
  }

  removeDrop(dropId: number): void {
    Common.timMgr.clearTask(this.drops.get(dropId) ?? -1);
    this.drops.delete(dropId);
  }

  override onCrossUserReady(): void {
    for (const dropId of [...this.drops.keys()]) this.pickUpSimulateDropItem(dropId);
  }
}

/** The kind of thing that an item or a currency is on the ground. */
function groundKind(itemTypeId: number): number {
  if (!virtualItems.row(itemTypeId)) return OnGround.item;
  if (itemTypeId === BLOOD_VEIN) return ItemConst.MONSTERTYPE_XUEMAI;
  return itemTypeId === ItemResource.SPECIAL_EMONEY ? ItemConst.MONSTERTYPE_YUANBAO : ItemConst.MONSTERTYPE_ZUANSHI;
}
