/*
 * Sends the player's requests about items, storages and equipment forging, and passes the answers
 * on as events or to a logic. Most public methods only pick an act code and put their arguments
 * into the right slots; askItem, askStorage and sendMsgEquip11Params then do the sending. Answers
 * come in through the table `answers`, where item and storage bodies are decoded by records and
 * the other two are read by hand. The request methods return nothing and no item state is kept
 * here, so a caller learns the outcome only through what the answers set off.
 */
import type { EName } from '#core/EName';
import { Common } from '#game/Common';
import { EquipPartInfo } from '#game/items/EquipPartInfo';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';
import {
  ItemAct, StorageAct, forgeAction, itemAction, itemInfoAction, itemPackAction, itemRequest, resolveRequest, storageRequest,
} from '#game/net/ItemRecords';
import type { ItemPackAction } from '#game/net/ItemRecords';
import type { XByteArray } from '#game/net/XByteArray';
import { EquipForgeAction } from './EquipForgeAction';
import { huntNotices } from './huntNotices';

/** Everything the player has: items, storages, forging and the growth of the places to wear something. */
export class ItemCommand extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_ITEM]: gives(itemAction, (action) => Common.evtMgr.dispatch(ItemEvents.ITEM_ACTION, action)),
    // The item logic alone stores them.
    [Commands.MSG_ITEMINFO]: gives(itemInfoAction, (items) => items.forEach((item) => Common.evtMgr.dispatch(ItemEvents.ITEM_INFO, item))),
    [Commands.MSG_PACKAGE]: gives(itemPackAction, (action) => this.onStorage(action)),
    // Handed over undecoded, because the act in its first byte decides who reads the rest.
    [Commands.MSG_EQUIPFORGE]: (body) => this.onForge(body),
    [Commands.MSG_EQUIPPART]: (body) => {
      // The leading byte is read and dropped so that the places are parsed from the byte behind
      // it; without this read every field would be taken one byte too early.
      body.readUint8();
      Logics.partLogic.onEquipPartInfo(EquipPartInfo.fromBytes(body));
    },
  };

  // ---- items

  /** `targetId`: a role, 0 for oneself. `position`: where to wear it. */
  useItem(itemId: number, targetId = 0, position = 0): void {
    this.askItem(ItemAct.use, itemId, targetId, position);
  }

  /**
   * The item id goes out as 0: the piece is named by its wearer and its place alone.
   */
  unEquip(roleId: number, position: number): void {
    this.askItem(ItemAct.unEquip, 0, roleId, position);
  }

  dropItem(itemId: number): void {
    this.askItem(ItemAct.drop, itemId);
  }

  /** Puts one record onto another of the same type. */
  overDrapItem(targetId: number, sourceId: number): void {
    // The source fills the item slot and the target the second one, the reverse of this method's
    // parameters: overDrapItem(5, 9) sends itemId 9 and targetId 5.
    this.askItem(ItemAct.stack, sourceId, targetId);
  }

  /** Takes some of a stack into a cell of its own. */
  splitItem(itemId: number, amount: number): void {
    // The amount travels in the slot that askItem calls `targetId`.
    this.askItem(ItemAct.split, itemId, amount);
  }

  /** Resolves equipment. `kind`: 1 in the pack, else the storage's position. */
  extraction(ids: readonly number[], kind: number, position = 0): void {
    // A packet must stay short enough for its length field.
    for (let i = 0; i < ids.length; i += MOST_RESOLVED) {
      // 2500 ids leave as three requests with 1000, 1000 and 500 ids, since slice stops at the end
      // of the list. An empty list sends nothing.
      const part = ids.slice(i, i + MOST_RESOLVED);
      // Kind and position are repeated in each part, so that no request depends on the one before
      // it.
      this.request(Commands.MSG_ITEM, resolveRequest, { act: ItemAct.resolve, kind, position, ids: part });
    }
  }

  /** The up-level of every line: a worn piece becomes the next one. */
  toshengjiethetic(itemId: number, itemTypeId: number): void {
    this.askItem(ItemAct.synthesis, itemId, itemTypeId);
  }

  // ---- storages

  sendCheckIn(npc: number, kind: number, itemId: number): void {
    this.askStorage(StorageAct.checkIn, npc, kind, itemId);
  }

  sendCheckOut(npc: number, kind: number, itemId: number): void {
    this.askStorage(StorageAct.checkOut, npc, kind, itemId);
  }

  /**
   * Asks for a storage as a whole, hence the 0 in place of an item id.
   */
  queryStorageItems(npc: number, kind: number): void {
    this.askStorage(StorageAct.query, npc, kind, 0);
  }

  // ---- the forge channel

  sendMsgEquip11Params(
    act: number, p1 = 0, p2 = 0, p3 = 0, p4 = 0, p5 = 0, p6 = 0, p7 = 0, p8 = 0, p9 = 0, p10 = 0, p11 = 0,
  ): void {
    // The act and all eleven numbers are passed on whatever the act needs. Callers fill the
    // leading slots and the rest stay 0.
    this.ask(Commands.MSG_EQUIPFORGE, act, p1, p2, p3, p4, p5, p6, p7, p8, p9, p10, p11);
  }

  /** All places to wear something. */
  requestEquipParts(): void {
    this.ask(Commands.MSG_EQUIPPART, 1);
  }

  upEquipForge(type: number, position: number): void {
    this.sendMsgEquip11Params(EquipForgeAction.EquipForgeAction_NormalEquipForging, type, position);
  }

  toQueryFallEquipPos(position: number): void {
    this.sendMsgEquip11Params(EquipForgeAction.EquipForgeAction_QueryDownEquip, position);
  }

  /** 1 a step, 2 a dragon cast. */
  godWeaponEquipForge(type: number, position: number): void {
    this.sendMsgEquip11Params(EquipForgeAction.EquipForgeAction_GodWeaponEquipForge, type, position);
  }

  learnGodWeaponEquipMagic(index: number): void {
    this.sendMsgEquip11Params(EquipForgeAction.EquipForgeAction_LearnGodWeaponEquipMagic, index);
  }

  queryGodWeaponEquipMagic(): void {
    this.sendMsgEquip11Params(EquipForgeAction.EquipForgeAction_QueryGodWeaponEquipMagic);
  }

  queryOverLordEquipMagic(): void {
    this.sendMsgEquip11Params(EquipForgeAction.EquipForgeAction_QueryLordEquipMagic);
  }

  toQueryTherioEquipMagic(): void {
    this.sendMsgEquip11Params(EquipForgeAction.EquipForgeAction_QueryTherioEquipMagic);
  }

  queryValdorSkill(): void {
    this.sendMsgEquip11Params(EquipForgeAction.EquipForgeAction_QueryPrimitiverquipMagic);
  }

  /** `isProtected`: 1 spends a protection, 0 does not. */
  toGodRevelationEquipSyn(rowId: number, isProtected: number): void {
    this.sendMsgEquip11Params(EquipForgeAction.EquipForgeAction_GodRevelationEquipSyn, rowId, isProtected);
  }

  toLingShouUpEquip(wornItemId: number): void {
    this.sendMsgEquip11Params(EquipForgeAction.EquipForgeAction_RealmEquipUpLev, wornItemId);
  }

  toAwakeBodhiEquip(position: number, awakening: number): void {
    this.sendMsgEquip11Params(EquipForgeAction.EquipForgeAction_BodhiEquipAwaken, position, awakening);
  }

  /** 1 makes the bead, 2 raises it. */
  upBead(kind: number): void {
    this.sendMsgEquip11Params(EquipForgeAction.EquipForgeAction_UpExpTewelry, kind);
  }

  queryBeadInfo(): void {
    this.sendMsgEquip11Params(EquipForgeAction.EquiprorgeAction_QueryExpTewelry);
  }

  /**
   * Looks at the act first, then either lets a listener read the raw body or decodes it as a forge
   * action.
   */
  private onForge(body: XByteArray): void {
    const act = body.readUint8();
    const timed = timedLists.get(act);
    if (timed) {
      // The listener gets the body itself, positioned just behind the act byte, and has to go on
      // reading from there.
      Common.evtMgr.dispatch(timed, body);
      return;
    }
    // The act was read only to choose the way, so the position goes back to the start for
    // forgeAction to read the whole body.
    body.pos = 0;
    Common.evtMgr.dispatch(ItemEvents.ITEM_OTHER_ITEM, forgeAction.read(body));
  }

  /**
   * Kinds found in huntNotices never reach ITEM_STORAGE. For them id 2 reports one item id as gone
   * out, and any other id reports each listed item by itself: three items make three events, an
   * empty list none.
   */
  private onStorage(action: ItemPackAction): void {
    const hunt = huntNotices.get(action.kind);
    if (!hunt) Common.evtMgr.dispatch(ItemEvents.ITEM_STORAGE, action);
    else if (action.id === 2) Common.evtMgr.dispatch(hunt.out, action.itemId);
    else for (const item of action.items) Common.evtMgr.dispatch(hunt.in, item);
  }

  /**
   * `targetId` and `position` are plain number slots whose meaning changes with the act: a role
   * for use, an amount for split, another record for stack.
   */
  private askItem(act: number, itemId: number, targetId = 0, position = 0): void {
    this.request(Commands.MSG_ITEM, itemRequest, { act, itemId, targetId, position });
  }

  private askStorage(act: number, npc: number, kind: number, itemId: number): void {
    this.request(Commands.MSG_PACKAGE, storageRequest, { act, npc, kind, itemId });
  }
}

/**
 * Counted in ids per request. It may stand below the class because it is read only when extraction
 * runs, after the module has been set up.
 */
const MOST_RESOLVED = 1000;

/**
 * Forge acts whose bodies are read by listeners. An act entered here no longer reaches forgeAction
 * or ITEM_OTHER_ITEM.
 */
const timedLists = new Map<number, EName<[body: XByteArray]>>([
  [EquipForgeAction.EquipForgeAction_TimedMiniKerunEquip, ItemEvents.MINIKERUN_ITEM_OTHER_ITEM],
  [EquipForgeAction.EquipForgeAction_TimedWuKuEquip, ItemEvents.WUKUEQUIP_ITEM_OTHER_ITEM],
]);
