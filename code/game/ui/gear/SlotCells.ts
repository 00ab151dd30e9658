import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { RenderData } from '#game/data/RenderData';
import { StringTable } from '#game/data/StringTable';
import type { Item } from '#game/items/Item';
import { slotTip } from '#game/items/slotTip';
import { Logics } from '#game/Logics';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { CommonTips } from '#game/ui/tips/CommonTips';

interface Slots {
  positions: readonly number[];
  cells: readonly ItemIconRender[];
  /** The mark of the chosen place, where one is chosen. */
  select?: Sprite;
  /** Beside each cell, with what `label` writes. */
  texts?: readonly HTMLDivCustom[];
  label?(position: number): string;
  /** Whether something can be done there: such places are marked, and chosen first. */
  waits(position: number): boolean;
  /** Of those the one that is chosen first has the least of this. */
  order?(position: number): number;
  /** Another place is chosen; none when nothing is worn. */
  chosen?(): void;
  /** What a press on a place does, instead of choosing it or showing where to get a piece. */
  pressed?(position: number, cell: ItemIconRender): void;
}

/**
 * The places of a gear line on a page that works with one of them. An empty place shows where to get a piece.
 *
 *     private readonly slots = new SlotCells({ positions, cells: [this.__item1, …], select: this.__selectBox, waits: (p) => star.can(p), chosen: () => this.keepDrawn(this.fill) });
 *     this.whileShown(this.slots.open(this.data?.slot));        // in onEnable
 */
export class SlotCells {
  /** The chosen place; 0 for none. */
  position = 0;

  constructor(private readonly slots: Slots) {
    slots.cells.forEach((cell, i) => cell.on(Events.click, this, this.press, [slots.positions[i]]));
  }

  /** The piece in the chosen place. */
  get piece(): Item | undefined {
    return Logics.itemLogic.itemEquip.get(this.position);
  }

  /** Begins with the place asked for, else with one where something waits, else with the first piece. Answers what ends it. */
  open(asked = 0): () => void {
    const { cells, positions } = this.slots;
    cells.forEach((cell, i) => { cell.dataSource = Object.assign(RenderData.request(), { position: positions[i], notClickTips: true }); });
    this.refresh();
    if (this.slots.select) this.choose(this.isWorn(asked) ? asked : this.first());
    return () => {
      for (const cell of cells) {
        Common.tipsManager.unregister(cell);
        RenderData.release(cell.dataSource);
        cell.dataSource = undefined;
      }
      this.position = 0;
    };
  }

  choose(position: number): void {
    const { cells, chosen, positions, select } = this.slots;
    this.position = position;
    const cell = cells[positions.indexOf(position)] as ItemIconRender | undefined;
    if (select) {
      select.visible = cell !== undefined;
      if (cell) select.pos(cell.x - (select.width - cell.width) / 2, cell.y - (select.height - cell.height) / 2);
    }
    chosen?.();
  }

  /** Draws pieces and marks anew; an empty place is not chosen for long. */
  refresh(): void {
    const { cells, label, positions, pressed, select, texts, waits } = this.slots;
    cells.forEach((cell, i) => {
      const position = positions[i];
      const worn = Logics.itemLogic.itemEquip.get(position);
      Object.assign(cell.dataSource, { data: worn, id: worn?.itemTypeId ?? 0, param1: -1, isShowUpTag: (worn !== undefined || pressed !== undefined) && waits(position) });
      if (!worn) Common.tipsManager.register(cell, CommonTips, slotTip(position));
      cell.refresh();
      if (texts) texts[i].text = label?.(position) ?? '';
    });
    if (!select) return;
    const position = this.isWorn(this.position) ? this.position : this.first();
    if (position !== this.position) this.choose(position);
  }

  /** Where to go on: the first place where something waits, or nothing. */
  next(): number | undefined {
    const { order, positions, waits } = this.slots;
    const waiting = positions.filter((position) => this.isWorn(position) && waits(position));
    return order ? waiting.reduce<number | undefined>((least, position) => (least === undefined || order(position) < order(least) ? position : least), undefined) : waiting[0];
  }

  private first(): number {
    return this.next() ?? this.slots.positions.find((position) => this.isWorn(position)) ?? 0;
  }

  private isWorn(position: number): boolean {
    return Logics.itemLogic.itemEquip.has(position);
  }

  private press(position: number): void {
    const { cells, positions, pressed } = this.slots;
    if (pressed) pressed(position, cells[positions.indexOf(position)]);
    else if (this.isWorn(position)) this.choose(position);
    else Logics.consumerGuideLogic.openItemResourceGuide(StringTable.EQUIP_RESOURCE[position]);
  }
}
