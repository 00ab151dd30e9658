import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { RenderData } from '#game/data/RenderData';
import { Game } from '#game/Game';
import { type EquipLine, type EquipLineName, equipLines } from '#game/items/equipLines';
import type { Item } from '#game/items/Item';
import { PackStringTable } from '#game/items/PackStringTable';
import { between } from '#game/items/places';
import { gearOrder } from '#game/items/wearing';
import { Logics } from '#game/Logics';
import { CellMenu } from '#game/ui/CellMenu';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { itemTips } from '#game/ui/itemTips';
import { StringUtils } from '#game/utils/StringUtils';
import { GearStoreDialogUI } from '#layouts/common/GearStoreDialogUI';

export interface GearStoreOpening {
  line: EquipLineName;
  /** What else can be done with what lies there. */
  more?: { name: string; press(): void; waits?(): boolean };
}

const NONE = 'Kho đang trống. Món nào tháo ra sẽ nằm ở đây.';

/**
 * What lies in the store of a line of gear, by its places: a press puts a piece on.
 *
 *     toggleShared('GearStoreDialog', { line: 'isOverlordEquip' } satisfies GearStoreOpening);
 */
export class GearStoreDialog extends GearStoreDialogUI<GearStoreOpening> {
  override _closeOther = false;
  private readonly menu = new CellMenu(this);
  private items: readonly Item[] = [];

  protected override onEnable(): void {
    super.onEnable();
    const { line, more } = this.data!;
    const { __btnMore, __list } = this;
    this.__txtTitle.text = `Kho ${equipLines[line].name}`;
    this.__txtNone.text = NONE;
    __btnMore.visible = more !== undefined;
    if (more) __btnMore.label = more.name;
    this.onClick(__btnMore, () => more?.press());
    __list.selectEnable = true;
    __list.selectHandler = (index: number) => this.press(index);
    this.whileShown(this.menu.watch());
    this.whileShown(() => __list.release());
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { line, more } = this.data!;
    const storage = Logics.itemLogic.storageAt((equipLines[line] as EquipLine).store!.position)!;
    this.items = between(equipLines[line]).flatMap((place) => storage.items.getItemArrayBypos(place).sort((a, b) => gearOrder(a, b) || b.rank - a.rank));
    const { __list } = this;
    RenderData.releaseList(__list);
    __list.array = this.items.map((item) => Object.assign(RenderData.request(), { id: item.itemTypeId, data: item, isShowUpTag: Logics.itemLogic.checkEquip(item), notClickTips: true }));
    this.__txtNone.visible = !this.items.length;
    this.__txtCount.text = StringUtils.format(PackStringTable.CAPACITY, storage.items.count, storage.size ?? storage.items.count);
    this.__dotMore.visible = more?.waits?.() ?? false;
  }

  private press(index: number): void {
    const item = this.items[index];
    const cell = this.__list.getCell(index) as ItemIconRender | null;
    this.__list.selectedIndex = -1;
    if (!item || !cell) return;
    const tips = itemTips();
    // Where no pointer can rest on it, its tip is one of the choices.
    if (stage.onMobile && tips) this.menu.open(cell, () => [{ name: look, run: () => Common.tipsManager.directShow(tips, null, item) }, { name: wear, run: () => putOn(item) }]);
    else putOn(item);
  }
}

const { look, wear } = PackStringTable.ACTIONS;

function putOn(item: Item): void {
  if (Logics.itemLogic.checkEquipItem(item, true)) Logics.itemLogic.useItem(item, Game.player.id);
}
