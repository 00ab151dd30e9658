import { Events, type PointerEvent } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import type { ItemIconRender } from './ItemIconRender';
import type { PackActions } from '#game/items/packActions';
import { PackOpenView } from './PackOpenView';
import { windowOf } from './windowOf';

const GAP = 4;

/** What can be done with the item of a cell, beside or below it and within the screen, so that a second press still finds the cell. One menu stands at a time. */
export class CellMenu {
  private menu: PackOpenView | undefined;

  constructor(private readonly screen: Sprite) {}

  /** The show type's owner says what it offers, or the caller himself; without an offer there is no menu. */
  open(cell: ItemIconRender, showType: number | PackActions, isBelow = false): void {
    this.close();
    const menu = (this.menu = new PackOpenView());
    menu.showType = showType;
    menu.dataSource = cell.dataSource;
    // Figures of a window stand before its pages: the menu has to lie on the window itself.
    const screen = windowOf(this.screen) ?? this.screen;
    // The tip of the cell would cover it.
    Common.tipsManager.closeAll();
    screen.addChild(menu);
    const corner = screen.globalToLocal({ x: stage.width, y: stage.height });
    const below = screen.globalToLocal(cell.localToGlobal({ x: -GAP, y: cell.height }));
    if (isBelow && below.y + menu.height + 8 < corner.y) return void menu.pos(below.x, below.y);
    const before = screen.globalToLocal(cell.localToGlobal({ x: -GAP, y: 0 }));
    const beside = screen.globalToLocal(cell.localToGlobal({ x: cell.width + GAP, y: 0 }));
    menu.pos(beside.x + menu.width > corner.x ? before.x - menu.width : beside.x, Math.min(beside.y, corner.y - menu.height - 8));
  }

  close(): void {
    if (this.menu && !this.menu.destroyed) this.menu.destroy();
    this.menu = undefined;
  }

  /** From now on a press anywhere else closes it. Answers what ends that. */
  watch(): () => void {
    const close = ({ target }: PointerEvent): void => { if (this.menu && !this.menu.destroyed && !this.menu.contains(target)) this.close(); };
    stage.on(Events.mouseDown, this, close);
    return () => {
      stage.off(Events.mouseDown, this, close);
      this.close();
    };
  }
}
