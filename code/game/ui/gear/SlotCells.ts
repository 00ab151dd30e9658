import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { type KnownGear, ownGear } from '#game/items/gearOf';
import type { Item } from '#game/items/Item';
import { lineAt } from '#game/items/equipLines';
import { firstPieceOf, isInSight, placeRefusal } from '#game/items/places';
import { slotTip } from '#game/items/slotTip';
import { Logics } from '#game/Logics';
import { HOVER_ONLY } from '#game/managers/TipsManager';
import { can } from '#game/shop/costs';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import { FAINT, type ItemIconRender } from '#game/ui/ItemIconRender';
import { RenderData } from '#game/ui/RenderData';
import { CommonTips } from '#game/ui/tips/CommonTips';

/** Stands for an item where a place is not open yet. */
const LOCKED = -1;
const CLOSED = '#ff3d3d';

interface Slots {
  positions: readonly number[];
  /** Whose gear it is; else the player's own. */
  gear?(): KnownGear;
  /** What lies there in place of a worn piece. */
  piece?(position: number): Item | undefined;
  /** Stands there, grey, in place of what is worn. */
  sample?(position: number): Item | undefined;
  /** Whether a place without a piece can be chosen, too. */
  isThere?(position: number): boolean;
  cells: readonly ItemIconRender[];
  /** The mark of the chosen place, where one is chosen. */
  select?: Sprite;
  /** Beside each cell, with what `label` writes. */
  texts?: readonly HTMLDivCustom[];
  label?(position: number): string;
  /** Whether something can be done there: such places are marked, and chosen first. */
  waits(position: number): boolean;
  /** Only empty places are marked. */
  isQuietWhereWorn?: boolean;
  /** Of those the one that is chosen first has the least of this. */
  order?(position: number): number;
  /** Where nothing can be done, the one with the least of this is chosen; else the first. */
  idle?(position: number): number;
  /** The first piece is chosen first, whatever can be done. */
  beginsWorn?: boolean;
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
  /** The places shown, a cell each. */
  positions: readonly number[];

  constructor(private readonly slots: Slots) {
    this.positions = slots.positions;
    slots.cells.forEach((cell, i) => cell.on(Events.click, this, () => this.press(this.positions[i])));
  }

  protected get gear(): KnownGear {
    return this.slots.gear?.() ?? ownGear;
  }

  /** The piece in the chosen place. */
  get piece(): Item | undefined {
    return this.pieceAt(this.position);
  }

  private pieceAt(position: number): Item | undefined {
    return this.gear.piece(position) ?? this.slots.piece?.(position);
  }

  /** Begins with the place asked for, else with one where something waits, else with the first piece. Answers what ends it. */
  open(asked = 0): () => void {
    const { cells } = this.slots;
    // What others wear is only looked at.
    const notClickTips = this.gear === ownGear;
    for (const cell of cells) cell.dataSource = assign(RenderData.request(), { notClickTips });
    this.refresh();
    if (this.slots.select) this.choose(this.isThere(asked) ? asked : this.first());
    return () => {
      for (const cell of cells) {
        Common.tipsManager.unregister(cell);
        RenderData.release(cell.dataSource);
        cell.dataSource = undefined;
      }
      this.position = 0;
    };
  }

  /** Shows other places in the cells: those of another page. `mark` is what the page keeps drawn: it follows these places from now on. `keeps`: the same cell stays chosen, where something is there. */
  turnTo(positions: readonly number[], mark: () => void, keeps = false): void {
    const same = keeps ? positions[this.positions.indexOf(this.position)] : undefined;
    this.positions = positions;
    if (!this.slots.cells[0].dataSource) return;
    if (same !== undefined && this.isThere(same)) this.choose(same);
    mark();
  }

  choose(position: number): void {
    const { cells, chosen, select } = this.slots;
    this.position = position;
    const cell = cells[this.positions.indexOf(position)] as ItemIconRender | undefined;
    if (select) {
      select.visible = cell !== undefined;
      if (cell) select.pos(cell.x - (select.width - cell.width) / 2, cell.y - (select.height - cell.height) / 2);
    }
    chosen?.();
  }

  /** Draws pieces and marks anew; a place that is empty, or out of view, is not chosen for long. */
  refresh(): void {
    const { gear, positions } = this;
    const { cells, isQuietWhereWorn, label, pressed, sample, select, texts, waits } = this.slots;
    cells.forEach((cell, i) => {
      const position = positions[i];
      cell.visible = position !== undefined;
      if (!cell.visible) return;
      const worn = this.pieceAt(position);
      const shown = sample?.(position) ?? worn;
      const closed = shown ? undefined : placeRefusal(position, gear);
      const hides = lineAt(position)?.isHiddenWhileClosed;
      // Where places grow, one that is still to come has no business; nor has another player's.
      cell.visible = !closed || (gear === ownGear ? isInSight(position, gear) && (pressed !== undefined || hides !== 'butNext') : !hides);
      const isShut = !worn && !closed && this.isShut(position);
      const isSample = !isShut && shown !== worn;
      const isShowUpTag =
        !isShut &&
        gear === ownGear &&
        !closed &&
        !(worn && isSample) &&
        !(isQuietWhereWorn && worn) &&
        (worn !== undefined || pressed !== undefined || this.isThere(position)) &&
        waits(position);
      cell.alpha = closed || (isSample && !isShowUpTag) ? FAINT : 1;
      assign(cell.dataSource, {
        position,
        data: isShut ? undefined : shown,
        id: closed || isShut ? LOCKED : (shown?.itemTypeId ?? 0),
        awaited: gear === ownGear ? firstPieceOf(position) : undefined,
        isDisable: isSample,
        param1: -1,
        bubble: isShut,
        isShowUpTag,
      });
      // A press does something else, but for what others wear.
      if (!worn)
        Common.tipsManager.register(
          cell,
          CommonTips,
          slotTip(position) + (closed ? `<br/><font color='${CLOSED}'>${closed}</font>` : ''),
          gear === ownGear ? HOVER_ONLY : undefined,
        );
      cell.refresh();
      if (texts) texts[i].text = label?.(position) ?? '';
    });
    if (!select) return;
    const position = this.positions.includes(this.position) && this.isThere(this.position) ? this.position : this.first();
    if (position !== this.position) this.choose(position);
  }

  /** Whether a place that is open still shows its lock. */
  protected isShut(_position: number): boolean {
    return false;
  }

  /** Where to go on: the first place where something waits, or nothing. */
  next(): number | undefined {
    const { order, waits } = this.slots;
    return firstBy(order, this.positions.filter((position) => this.isThere(position) && waits(position)));
  }

  private first(): number {
    return (this.slots.beginsWorn ? undefined : this.next()) ?? firstBy(this.slots.idle, this.positions.filter((position) => this.isThere(position))) ?? 0;
  }

  private isThere(position: number): boolean {
    return this.pieceAt(position) !== undefined || (this.slots.isThere?.(position) ?? false);
  }

  /** What a press on a place does. */
  press(position: number): void {
    const { cells, pressed, select } = this.slots;
    const closed = this.pieceAt(position) ?? this.slots.sample?.(position) ? undefined : placeRefusal(position, this.gear);
    if (this.gear !== ownGear) {
      // Of others, too, the page tells more about the chosen place.
      if (select && !closed) this.choose(position);
    } else if (closed) can(closed, 'tell');
    else if (pressed) pressed(position, cells[this.positions.indexOf(position)]);
    else if (this.isThere(position)) this.choose(position);
    else Logics.consumerGuideLogic.openItemResourceGuide(firstPieceOf(position));
  }
}

/** The place with the least of something, or just the first one. */
function firstBy(order: ((position: number) => number) | undefined, positions: readonly number[]): number | undefined {
  return order
    ? positions.reduce<number | undefined>((least, position) => (least === undefined || order(position) < order(least) ? position : least), undefined)
    : positions[0];
}
