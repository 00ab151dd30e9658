/*
 * Shows the name and title picture for the kind of card in params, and leads to the window of the
 * cards. Both buttons end in refuse, because the window is opened right here and not by the
 * reminder's callback.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import type { RemindData } from '#game/remind/RemindData';
import { RemindStringTable } from '#game/shop/RemindStringTable';
import { RemindTimeOutViewUI } from '#layouts/notify/RemindTimeOutViewUI';
import { refuse } from './answers';

/** A privilege card has run out. */
export class RemindTimeOutView extends RemindTimeOutViewUI {
  data!: RemindData;

  protected override onEnable(): void {
    super.onEnable();
    // Undefined params become NaN, which finds no entry, so both fall back to an empty string.
    const kind = Number(this.data?.params);
    this.__lblName.innerHTML = RemindStringTable.remindstr[kind] ?? '';
    this.__titile.skin = RemindStringTable.titileskin[kind] ?? '';
    this.__txtTime.text = '';
    this.onClick(this.__closeBtn, () => refuse(this));
    this.onClick(this.__btnConfirm, () => {
      DialogUtils.show(GameFunNumber.VIP_CARD);
      refuse(this);
    });
  }
}
