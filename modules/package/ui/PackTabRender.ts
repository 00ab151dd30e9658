import { assign } from '#engine/assign';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { bubbleOf } from '#game/ui/cell/bubbleRules';
import { RenderData } from '#game/ui/RenderData';
import { PackTabRenderUI } from '#layouts/pack/PackTabRenderUI';
import { packageModule, packDots } from '../PackageModule';

interface PackTab {
  name: string;
  /** The client sort that it shows; 0 all. */
  index: number;
}

const [THINGS, MEDICINES] = [2, 6];
/** How the cells of such a tab are shown. */
const marked = assign(new RenderData(), { showUsePoint: true });

/** One kind of items in the pack; a dot where something can be used now. */
export class PackTabRender extends PackTabRenderUI<PackTab> {
  protected override onEnable(): void {
    super.onEnable();
    this.listen(packDots, this._refreshExp);
    for (const reason of [ItemEvents.ITEM_COUNT_CHANGE, ModuleEvent.refreshPack, ModuleEvent.dailyRecharge])
      this.listen(reason, () => this.callLater(this._refreshExp));
  }

  override draw(): void {
    super.draw();
    const { name } = this.dataSource;
    this.__btn.label = name;
    this._refreshExp();
  }

  private _refreshExp(): void {
    this.__redPoint.visible = hasDot(this.dataSource?.index);
  }
}

/** Whether a kind's tab has a dot: the cells below it show what for. */
export function hasDot(kind: number | undefined): boolean {
  const { dots } = packageModule;
  return (kind === MEDICINES && (dots.has('medicines') || dots.has('exp'))) || (kind === THINGS && hasUsable());
}

function hasUsable(): boolean {
  return Object.values(Logics.itemLogic.itemPack.getItemPack(THINGS).container).some((item) => bubbleOf(item, marked));
}
