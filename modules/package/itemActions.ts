/*
 * Turns the record of a cell into the choices that can be offered for its item, each a name with a
 * closure that runs when it is chosen. The lists get their item through itemOf and are empty when
 * the record holds none. Using, choosing and wearing all lead to useOrWear, while splitting waits
 * for the answer of a dialog.
 */
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { ItemUtils } from '#game/items/ItemUtils';
import { STACKABLE } from '#game/items/ItemStores';
import { PackStringTable } from '#game/items/PackStringTable';
import { Logics } from '#game/Logics';
import { confirm } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { choose } from '#game/net/once';
import { itemTips } from '#game/ui/itemTips';
import type { PackAction } from '#game/items/packActions';
import type { RenderData } from '#game/ui/RenderData';
import { StringUtils } from '#game/utils/StringUtils';

const USABLE = 2;
const texts = PackStringTable.ACTIONS;

/** What can be done with an item of the pack. */
export function inPack(record: unknown): PackAction[] {
  const item = itemOf(record);
  if (!item) return [];
  const actions: PackAction[] = [];
  const offer = (name: string, run: () => void): void => void actions.push({ name, run });
  // Where no pointer can rest on it, its tip is one of the choices.
  if (stage.onMobile) offer(texts.look, () => Common.tipsManager.directShow(itemTips(), null, item));
  // The order decides: an optional gift that also has the USABLE bit is offered as a choice and
  // not as a plain use.
  if (item.isEquip) offer(texts.wear, () => useOrWear(item));
  else if (item.isOptionalGift()) offer(texts.choose, () => useOrWear(item));
  else if (item.sort & USABLE) {
    offer(texts.use, () => useOrWear(item));
    // A single piece, or a type for which useOf gives something, has no choice to use all.
    if (item.amount > 1 && !Common.moduleMgr.useOf(item.itemTypeId))
      offer(texts.useAll, () => (item.isExpMedecine() ? Logics.itemLogic.useItemMedecine(item) : Logics.itemLogic.batchUseItem(item)));
  }
  if (item.typeFlag & STACKABLE && item.amount > 1) offer(texts.split, () => split(item));
  offer(texts.tell, () => Common.evtMgr.dispatch(ModuleEvent.chatInsertTag, 'item', item.itemTypeId, item.name, ItemUtils.Encoder(item)));
  offer(texts.discard, () => confirm(StringUtils.format(PackStringTable.DISCARD, item.name), () => Game.commander.item.dropItem(item.id)));
  return actions;
}

export function inPackBesideStorage(record: unknown): PackAction[] {
  const item = itemOf(record);
  // inPack reads the same record again, so storing simply stands before the usual choices.
  return item ? [{ name: texts.store, run: () => Logics.itemLogic.putItemInStroage(item) }, ...inPack(record)] : [];
}

export function inStorage(record: unknown): PackAction[] {
  const item = itemOf(record);
  return item ? [{ name: texts.takeOut, run: () => Logics.itemLogic.getItemFromStroage(item.id) }] : [];
}

/** What a double click does: wears gear that may be worn, uses the rest. */
export function useOrWear(item: Item): void {
  const { itemLogic } = Logics;
  if (!item.isEquip) {
    // Items that are neither gifts nor usable are passed over without a word.
    if (item.isOptionalGift() || item.sort & USABLE) itemLogic.useItem(item);
  } else if (itemLogic.checkEquipItem(item, 'tell')) itemLogic.useItem(item, Game.player.id);
}

function split(item: Item): void {
  // Either answer closes the dialog, but only 1 splits. The dialog is looked up by name because
  // this handler exists before it is opened.
  const closeHandler = (answer: 1 | 2, _item: Item, count: number): void => {
    const dialog = Common.dlgMgr.getDialogByName('notify', 'SplitBoxDialog');
    if (dialog) Common.dlgMgr.close(dialog);
    if (answer === 1) choose(() => Game.commander.item.splitItem(item.id, count), [item.itemTypeId]);
  };
  Common.dlgMgr.openByName('notify', 'SplitBoxDialog', { message: PackStringTable.SPLIT, item, closeHandler });
}

/**
 * The cast checks nothing; a missing record or one without data gives undefined.
 */
function itemOf(record: unknown): Item | undefined {
  return (record as RenderData | undefined)?.data as Item | undefined;
}
