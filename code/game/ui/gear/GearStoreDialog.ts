import { assign } from '#engine/assign';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import type { EquipLine } from '#game/items/EquipLine';
import { type EquipLineName, equipLines } from '#game/items/equipLines';
import type { Item } from '#game/items/Item';
import { PackStringTable } from '#game/items/PackStringTable';
import { between } from '#game/items/places';
import { gearOrder } from '#game/items/wearing';
import { Logics } from '#game/Logics';
import { CellMenu } from '#game/ui/CellMenu';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { itemTips } from '#game/ui/itemTips';
import { RenderData } from '#game/ui/RenderData';
import { StringUtils } from '#game/utils/StringUtils';
import { GearStoreDialogUI } from '#layouts/common/GearStoreDialogUI';

const EMPTY = 'Kho đang trống. Món nào tháo ra sẽ nằm ở đây.';

export interface GearStoreOpening {
  line: EquipLineName;
  /** What else than the line's store it shows, and what a press does with a piece. */
  choice?: { title: string; items(): readonly Item[]; none: string; better(): Item | undefined; press(item: Item): void };
  /** What else can be done with what lies there. */
  more?: { name: string; press(): void; waits?(): boolean };
}

/**
 * What lies in the store of a line of gear, by its places: a press puts a piece on. It stands beside the line's page.
 *
 *     toggleBeside(this, 'common', 'GearStoreDialog', { line: 'isOverlordEquip' } satisfies GearStoreOpening);
 */
export class GearStoreDialog extends GearStoreDialogUI<GearStoreOpening> {
  override _closeOther = false;
  override _sisterPosition = 1;
  private readonly menu = new CellMenu(this);
  private items: readonly Item[] = [];

  /** The window that it belongs to stays. */
  override get needCloseSister(): boolean { return false; }

  protected override onEnable(): void {
    super.onEnable();
    const { __list } = this;
    this.onClick(this.__btnMore, () => this.data!.more?.press());
    __list.selectEnable = true;
    __list.pressHandler = (index: number) => this.press(index);
    this.whileShown(this.menu.watch());
    this.whileShown(() => __list.release());
    this.keepDrawn(this.fill);
  }

  reOpen(): void {
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { choice, line, more } = this.data!;
    this.__txtTitle.text = choice?.title ?? `Kho ${equipLines[line].name}`;
    this.__btnMore.visible = more !== undefined;
    if (more) this.__btnMore.label = more.name;
    const storage = choice ? undefined : Logics.itemLogic.storageAt((equipLines[line] as EquipLine).store!.position)!;
    this.items =
      choice?.items() ??
      between(equipLines[line]).flatMap((place) => storage!.items.getItemArrayBypos(place).sort((a, b) => gearOrder(a, b) || b.rank - a.rank));
    const { __list } = this;
    RenderData.releaseList(__list);
    const better = choice?.better();
    __list.array = this.items.map((item) =>
      assign(RenderData.request(), {
        id: item.itemTypeId,
        data: item,
        isShowUpTag: choice ? item === better : Logics.itemLogic.checkEquip(item),
        notClickTips: true,
      }),
    );
    this.__none.visible = !this.items.length;
    this.__none.text = choice?.none ?? EMPTY;
    this.__txtCount.text = storage ? StringUtils.format(PackStringTable.CAPACITY, storage.items.count, storage.size ?? storage.items.count) : '';
    this.__dotMore.visible = more?.waits?.() ?? false;
  }

  private press(index: number): void {
    const item = this.items[index];
    const cell = this.__list.getCell(index) as ItemIconRender | null;
    if (!item || !cell) return;
    const put = this.data!.choice?.press ?? putOn;
    // Where no pointer can rest on it, its tip is one of the choices.
    if (stage.onMobile)
      this.menu.open(cell, () => [
        { name: look, run: () => Common.tipsManager.directShow(itemTips(), null, item) },
        { name: wear, run: () => put(item) },
      ]);
    else put(item);
  }
}

const { look, wear } = PackStringTable.ACTIONS;

function putOn(item: Item): void {
  if (Logics.itemLogic.checkEquipItem(item, 'tell')) Logics.itemLogic.useItem(item, Game.player.id);
}
