import { Events } from '#engine/Events';
import type { ScrollPanel } from '#engine/ScrollPanel';
import { Sprite } from '#engine/Sprite';

/** A line's cell. Once it shows a line, it knows its height. */
export interface LineCell<Line> extends Sprite {
  show(line: Line): void;
}

/** So near to the foot somebody still reads along. */
const NEAR = 12;
const FAR = 1_000_000;

/**
 * The lines of a talk in a scroll panel. The newest stands at the foot, unless the player has scrolled up to read: then what he
 * reads keeps its place. A busy channel costs one cell a line: the oldest is used again.
 */
export class ChatLines<Line extends object> {
  private readonly column = new Sprite();
  private readonly cells: LineCell<Line>[] = [];
  private readonly spare: LineCell<Line>[] = [];
  private readonly lineOf = new Map<LineCell<Line>, Line>();

  constructor(private readonly panel: ScrollPanel, private readonly makeCell: () => LineCell<Line>, private readonly gap = 0) {
    this.column.mouseThrough = true;
    panel.addChild(this.column);
    panel.on(Events.resize, this, this.keepFoot);
  }

  /** Shows a list: lines that it no longer holds go from the top, new ones join at the foot. */
  show(lines: readonly Line[] = []): void {
    const { panel, cells } = this;
    const bar = panel.vScrollBar;
    panel.refresh();
    const wasAtFoot = !bar || bar.value >= bar.max - NEAR;
    let gone = 0;
    while (cells.length && this.lineOf.get(cells[0]) !== lines[0]) gone += this.drop();
    const from = cells.length;
    for (let i = from; i < lines.length; i++) this.append(lines[i]);
    // The page draws places far away less exactly.
    const [first] = cells;
    if (first && first.y > FAR) for (const cell of [...cells].reverse()) cell.y -= first.y;
    this.place();
    if (bar) bar.value = wasAtFoot ? bar.max : bar.value - gone;
  }

  /** Takes all lines off. */
  clear(): void {
    while (this.cells.length) this.drop();
    this.show();
  }

  private append(line: Line): void {
    const last = this.cells.at(-1);
    const cell = this.spare.pop() ?? this.makeCell();
    cell.y = last ? last.y + last.height + this.gap : 0;
    this.cells.push(cell);
    this.lineOf.set(cell, line);
    if (cell.parent) cell.visible = true;
    else this.column.addChild(cell);
    cell.show(line);
  }

  /** Gives back the room that became free. */
  private drop(): number {
    const cell = this.cells.shift()!;
    cell.visible = false;
    this.lineOf.delete(cell);
    this.spare.push(cell);
    return cell.height + this.gap;
  }

  /** The panel is higher or lower now. */
  private keepFoot(): void {
    const { panel } = this;
    const bar = panel.vScrollBar;
    const wasAtFoot = !bar || bar.value >= bar.max - NEAR;
    this.place();
    if (bar && wasAtFoot) bar.value = bar.max;
  }

  /** A few lines stand at the foot too, above where the player types. */
  private place(): void {
    const { panel, column, cells } = this;
    const [first, last] = [cells[0], cells.at(-1)];
    const end = last ? last.y + last.height : 0;
    const top = first?.y ?? 0;
    column.y = Math.max(0, panel.height - (end - top)) - top;
    column.size(panel.width, end);
    panel.refresh();
  }
}
