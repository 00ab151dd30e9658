/*
 * Draws one actor's statuses as a row of icons, as many as the constructor allows, and ties a tip
 * to each. Every fill reads the statuses afresh and reuses the icons by their place in the row, so
 * one icon may stand for different statuses in turn. The line kept on each icon is what its tip
 * reads.
 */
import { Image } from '#engine/Image';
import { buffs } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import type { StatusCell } from '#game/status/StatusCell';
import { showIcon } from '#game/ui/showIcon';
import type { TipTarget } from '#game/ui/TipsBase';
import { ViewBase } from '#game/ui/ViewBase';
import { Bufftips } from './Bufftips';
import { lineOf, type StatusLine } from './statusLine';

const SIDE = 28;
const GAP = 5;

/** The statuses of an actor as a row of small icons, whatever he carries; the pointer learns what each does. */
export class BuffIcons extends ViewBase {
  private actorId = 0;
  private readonly icons: BuffIcon[] = [];

  constructor(private readonly most: number) {
    super();
    this.mouseThrough = true;
    this.size(0, SIDE);
  }

  /** Whose statuses are shown; 0 for nobody's. */
  show(actorId: number): void {
    this.actorId = actorId;
    if (this.isPopup) this.keepDrawn(this.fill);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const cells = Object.values(Logics.statusLogic.statusesOf(this.actorId)).filter(hasIcon).slice(0, this.most);
    cells.forEach((cell, i) => {
      const icon = (this.icons[i] ??= new BuffIcon());
      icon.pos((SIDE + GAP) * i, 0);
      if (icon.parent !== this) this.addChild(icon);
      icon.show(cell);
    });
    for (const icon of this.icons.slice(cells.length)) icon.removeSelf();
    // The gap after the last icon is taken off: three icons give 33 * 3 - 5 = 94. Without icons
    // the sum would be -5, hence the floor at 0.
    this.width = Math.max(0, (SIDE + GAP) * cells.length - GAP);
  }
}

class BuffIcon extends Image {
  line: StatusLine | undefined;

  constructor() {
    super();
    this.size(SIDE, SIDE);
    this.mouseEnabled = true;
    (this as TipTarget).inRow = true;
  }

  show(cell: StatusCell): void {
    // Compared before the line is replaced. The picture is fetched again only for another type or
    // a missing skin, but value and time are renewed with each call.
    const isSame = this.line?.id === cell.type;
    this.line = lineOf(cell);
    if (!isSame || !this.skin) showIcon(this, 'buff', cell.type);
    const { tip = Bufftips, content = 'line' } = Logics.buffLogic.tipOf(cell.type) ?? {};
    Common.tipsManager.register(this, tip, content);
  }
}

/** Statuses without an icon are nobody's business but the game's. */
const hasIcon = (cell: StatusCell): boolean => Boolean(buffs.row(cell.type)?.rid);
