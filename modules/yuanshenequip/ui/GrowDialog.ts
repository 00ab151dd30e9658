import type { Button } from '#engine/Button';
import type { Sprite } from '#engine/Sprite';
import type { Item } from '#game/items/Item';
import { type Cost, can, type Refusal } from '#game/shop/costs';
import type { DialogBase } from '#game/ui/DialogBase';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import type { ItemImgRender } from '#game/ui/ItemImgRender';

type Texts = Record<'__txtNow' | '__txtNext' | '__descNow' | '__descNext' | '__why', HTMLDivCustom>;
type Layout = DialogBase<number> &
  Texts &
  Record<'__now' | '__next', ItemIconRender> &
  Record<'__imgItem1' | '__imgItem2', ItemImgRender> &
  Record<'__arrow' | '__warn', Sprite> & { __btnRun: Button };

interface Stage {
  piece: Item;
  name: string;
  text: string;
}

/** How a core grows; each is asked for the place of the core. */
interface Way {
  now(core: number): Stage | undefined;
  /** Nothing at the top. */
  next(core: number): Stage | undefined;
  costs(core: number): readonly Cost[];
  refusal(core: number): Refusal | undefined;
  run(core: number): void;
}

const COSTS = { middle: 300, step: 150 };
/** A core stands beside what it becomes; at the top it stands alone, large and in the middle, above its name and its values. */
const PLACES = {
  beside: { cell: { x: 118, y: 70, scale: 1 }, texts: 36, name: 154, text: 186 },
  top: { cell: { x: 229, y: 116, scale: 1.6 }, texts: 170, name: 252, text: 284 },
};

/** The window in which a core grows: as it is, as it will be, and what that takes. Opened with its place. */
export function growDialog<Own extends Layout>(Own: abstract new () => Own, { costs, next, now, refusal, run }: Way) {
  abstract class GrowDialog extends (Own as abstract new () => Layout) {
    override _closeOther = false;

    protected override onEnable(): void {
      super.onEnable();
      this.onClick(this.__btnRun, () => run(this.data!));
      this.keepDrawn(this.fill);
    }

    /** A link can lead to another core while it stands. */
    reOpen(): void {
      this.keepDrawn(this.fill);
    }

    private fill(): void {
      const core = this.data!;
      const stages = [now(core), next(core)];
      ([[this.__now, this.__txtNow, this.__descNow], [this.__next, this.__txtNext, this.__descNext]] as const).forEach(([cell, name, text], i) => {
        const stage = stages[i];
        cell.visible = stage !== undefined;
        cell.showItem(stage?.piece, { param1: -1 });
        name.innerHTML = stage?.name ?? '';
        text.innerHTML = stage?.text ?? '';
      });
      const isTop = !stages[1];
      this.__arrow.visible = this.__btnRun.visible = !isTop;
      const { cell, texts, name, text } = isTop ? PLACES.top : PLACES.beside;
      Object.assign(this.__now, cell);
      Object.assign(this.__txtNow, { x: texts, y: name });
      Object.assign(this.__descNow, { x: texts, y: text });
      const price = isTop ? [] : costs(core);
      [this.__imgItem1, this.__imgItem2].forEach((cell, i) => {
        cell.showCost(price[i]);
        cell.x = COSTS.middle + COSTS.step * (i - price.length / 2);
      });
      const why = refusal(core);
      this.__warn.visible = can(why);
      this.__why.text = typeof why === 'string' ? why : '';
    }
  }
  return GrowDialog as abstract new () => Own & GrowDialog;
}
