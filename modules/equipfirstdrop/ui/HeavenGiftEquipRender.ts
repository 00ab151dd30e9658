/*
 * Draws one collectable piece: its item, the reward it brings and whether that can be claimed.
 * Each draw asks the module for the state anew and picks text, colour, fading and the warning mark
 * by it, so the cell keeps no state of its own. The press is handled by the list in
 * HeavenGiftEquipView.
 */
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { FAINT } from '#game/ui/ItemIconRender';
import { HeavenGiftEquipRenderUI } from '#layouts/equipfirstdrop/HeavenGiftEquipRenderUI';
import { type PieceRow, State } from '#game/items/firstDrops';
import { equipFirstDropModule } from '../EquipFirstDropModule';

const states = { [State.before]: ['', '#838375'], [State.earned]: ['Nhấn để nhận', '#fc9010'], [State.claimed]: ['Đã nhận', '#6bff1b'] } as const;

/** A piece to collect; a press claims what it brings. */
export class HeavenGiftEquipRender extends HeavenGiftEquipRenderUI<PieceRow> {
  override draw(): void {
    super.draw();
    const { id, showitem = 0, itemtype, itemnum = 1 } = this.dataSource;
    const item = Item.fromTypeId(showitem);
    const state = equipFirstDropModule.checkCanGetSingle(id) as keyof typeof states;
    // Tips on a click are off just while the reward waits, when a press is meant to claim.
    this.__item.showItem(item, { notClickTips: state === State.earned, isShowUpTag: Logics.itemLogic.checkIsBatter(item) });
    this.__item.alpha = state === State.claimed ? FAINT : 1;
    this.__reward.showCost(itemtype ? { item: itemtype, num: itemnum } : undefined);
    if (itemtype) this.__reward.dataSource.numberTxt = `x${itemnum}`;
    this.__reward.refresh();
    [this.__state.text, this.__state.color] = states[state];
    this.__warn.visible = state === State.earned;
  }
}
