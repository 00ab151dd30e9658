/*
 * Draws one row for each gift and lets the player take it. The page fills its list anew whenever
 * the module reports a change, and that redraws buttons and marks; between reports each row only
 * updates its own minutes, once a second.
 */
import { rewardsOf } from '#game/items/rewards';
import { can } from '#game/shop/costs';
import { showReady } from '#game/ui/buttonLooks';
import { showRewards } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { OnlineAwardsRenderUI } from '#layouts/onlineawardsui/OnlineAwardsRenderUI';
import { OnlineAwardsViewUI } from '#layouts/onlineawardsui/OnlineAwardsViewUI';
import { type OnlineGift, onlineGifts } from '../gifts';
import { OnlineAwardsEName, onlineAwardsModule as module } from '../OnlineAwardsModule';
import { OnlineAwardsStringTable as T } from '../OnlineAwardsStringTable';

/** Gifts for being there at certain hours. */
export class OnlineAwardsView extends OnlineAwardsViewUI {
  /**
   * The class of the rows stands further down; that works because this runs when a page is built,
   * after the whole module has been read.
   */
  private readonly gifts = this.__list.of(OnlineAwardsRender);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.gifts.release());
    this.__desc.text = T.desc;
    this.listen(OnlineAwardsEName.refreshView, this.fill);
    this.fill();
  }

  private fill(): void {
    this.gifts.array = [...onlineGifts.rows()];
  }
}

class OnlineAwardsRender extends OnlineAwardsRenderUI<OnlineGift> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => module.take(this.dataSource));
    // The button need not be looked at here: the module sends refreshView at the moment a gift
    // falls due.
    this.every(1000, this.showTime);
  }

  override draw(): void {
    super.draw();
    const gift = this.dataSource;
    const isTaken = module.isTaken(gift);
    this.__fontZJ.value = StringUtils.format(T.hours, gift.fromhour, gift.tohour);
    showRewards(this.__listaward, rewardsOf(gift.items));
    const isReady = can(module.refusal(gift));
    // A taken gift shows its mark in place of the button; one that is not ready keeps the button,
    // and a press then tells why.
    this.__btn.visible = !isTaken;
    showReady(this.__btn, isReady);
    this.__warning.visible = isReady;
    this.__imgGet.visible = isTaken;
    this.showTime();
  }

  private showTime(): void {
    const gift = this.dataSource;
    // The tick may find a row that holds no gift.
    if (!gift) return;
    // Whole minutes, never more than asked: 12:59 shows 12, and 45 minutes of 30 show 30.
    const minutes = Math.min(gift.minutes, Math.floor(module.onlineMs(gift) / 60_000));
    // Progress is written only from the first full minute until the gift is taken, as in "Online
    // 30 phút (12/30)".
    this.__onlinetime.text = StringUtils.format(module.isTaken(gift) || !minutes ? T.minutes : T.progress, gift.minutes, minutes);
  }
}
