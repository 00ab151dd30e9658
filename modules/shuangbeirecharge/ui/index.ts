/*
 * Shows the pack now on offer and leads to the shops where its shells are spent. The pack dialog
 * draws itself from the first running record of the activity and closes when there is nothing to
 * draw. Opening the shops sets a flag on the module, which the pack dialog reads when it decides
 * on its warning mark.
 */
import { claim } from '#game/activity/claim';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { costItems, heldAmount } from '#game/shop/costs';
import { showCentered } from '#game/ui/cell/showRewards';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ShuangbeiReDialogUI } from '#layouts/shuangbeirecharge/ShuangbeiReDialogUI';
import { module } from '../index';
import { canBuy, isBuyAll, shellShops } from '../shellShops';
import { ShuangbeiReStringTable as T } from '../ShuangbeiReStringTable';

const shell = costItems[6]!;

/** The next pack; when all are bought, the last one stays. */
export class ShuangbeiReDialog extends ShuangbeiReDialogUI {
  override _closeOther = false;
  override _staying = true;

  protected override onEnable(): void {
    super.onEnable();
    this.keepDrawn(this.fill);
    this.listen(ModuleEvent.activity_init_end, this.fill);
    this.onClick(this.__btn2, () => {
      // Looked up at the press and not when drawn, so a press after a change claims the pack that
      // is first by then.
      const offer = this.record?.lines()[0]?.parts[0];
      if (offer) claim(offer);
    });
    this.onClick(this.__zhenbei, () => DialogUtils.show(F.ZHENBEISTORE));
  }

  private get record(): CommonActivityMainData | undefined {
    return Logics.funnyActLogic.running(F.SHUANGBEIRECHARGE)[0];
  }

  private fill(): void {
    const { record } = this;
    const [line] = record?.lines() ?? [];
    // An activity that has ended, or has no lines, closes the dialog instead of leaving the old
    // pack on it.
    if (!record || !line) return void this.close();
    const [{ items, money, isGone }] = line.parts;
    this.__name.text = line.words;
    this.__desc.text = record.desc;
    showCentered(this.__list, items, this.width / 2);
    // The cost of 1 only picks the item to show; the text beside it is replaced by the amount
    // held.
    this.__shells.showCost({ item: shell, num: 1 }, { numberTxt: StringUtils.format(T.have, digits(heldAmount(shell))) });
    this.__btn2.visible = !isGone;
    this.__btn2.label = StringUtils.format(T.buyFor, money?.amount ?? '');
    // isGone may be undefined, and the comparison turns that into a plain false.
    this.__imghasbuy.visible = isGone === true;
    this.__zhenbei.visible = !isBuyAll();
    // Needs all three: shops not sold out, shops not yet opened, and canBuy() true.
    this.__firstwarning.visible = this.__zhenbei.visible && !module.hasopen && canBuy();
  }
}

/** The shops that take shells, above the packs that bring them. */
export class ZhenbeiShopDialog extends HubDialogBase {
  override _closeOther = false;
  override _staying = true;
  override readonly hub = shellShops;

  protected override onEnable(): void {
    super.onEnable();
    // From the next fill() on, this hides the warning in the pack dialog.
    module.hasopen = true;
  }
}
