/*
 * Shows the store of a hunt as a grid of fixed size, and lets the player take all of it or recycle
 * it. On opening it queries the store, and `fill` draws what the store holds, kept up to date
 * through `keepDrawn`. The records of the cells are reused between drawings and released when the
 * dialog goes.
 */
import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import type { Hunt } from '#game/draws/Hunt';
import { XunBaoStringTable } from '#game/draws/XunBaoStringTable';
import { HUNT_SPACE } from '#game/items/stores';
import { Logics } from '#game/Logics';
import { showReady } from '#game/ui/buttonLooks';
import { RenderData } from '#game/ui/RenderData';
import { StringUtils } from '#game/utils/StringUtils';
import { HuntPackDialogUI } from '#layouts/common/HuntPackDialogUI';

/** What a hunt has brought, until the player takes it. */
export class HuntPackDialog extends HuntPackDialogUI<Hunt> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const { store, keepsGear } = this.data ?? {};
    this.__btnRecycle.visible = keepsGear !== 'hidden';
    if (!store) return;
    this.onClick(this.__btnTake, () => store.takeAll());
    // Any `keepsGear` that is set bars recycling: 'hidden' takes the button away, another value
    // leaves it there to tell why.
    this.onClick(this.__btnRecycle, () => (keepsGear ? Logics.messageLogic.showMouseTips(XunBaoStringTable.needsNoSmelting) : store.recycle()));
    this.whileShown(() => this.__list.release());
    store.query();
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { store } = this.data!;
    const items = store!.list;
    const before = this.__list.array;
    this.__list.array = listOf(HUNT_SPACE, (i) => {
      const item = items[i];
      // A reused record still has its former item, so these fields are written for an empty place
      // too: id 0, data null, amount 0.
      return assign(before[i] ?? RenderData.request(), {
        id: item?.itemTypeId ?? 0,
        data: item ?? null,
        amount: item?.amount ?? 0,
        isShowUpTag: item !== undefined && Logics.itemLogic.checkEquip(item),
      });
    });
    const holdsAny = store!.count > 0;
    this.__list.visible = holdsAny;
    this.__none.visible = !holdsAny;
    showReady(this.__btnTake, holdsAny);
    this.__packCount.text = StringUtils.format(XunBaoStringTable.storeHolds, store!.count, HUNT_SPACE);
  }
}
