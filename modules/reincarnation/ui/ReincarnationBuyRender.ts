/*
 * Draws one pellet row from its `SoldPellet` and passes a press on to `claim`. An unmet card gate
 * takes precedence: its hint replaces the count and hides the price. The offer decides whether the
 * button looks ready, while limit and purchases decide its text and greying.
 */
import { claim, isReady } from '#game/activity/claim';
import { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
import { showLook } from '#game/ui/buttonLooks';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ReincarnationBuyRenderUI } from '#layouts/reincarnationui/ReincarnationBuyRenderUI';
import { cards } from '../pellets';
import type { SoldPellet } from '../ReincarnationModule';
import { ReincarnationStringTable as T } from '../ReincarnationStringTable';

/** Where nothing stands above it. */
const FREE_Y = 17;
const [LEFT, GONE] = ['#6bff1b', '#FF0000'];

/** A pellet of cultivation on sale: what it brings, and how often it can still be had today, or the card that it takes. */
export class ReincarnationBuyRender extends ReincarnationBuyRenderUI<SoldPellet> {
  /**
   * Kept before `fill` first moves the button, as the layout's place is needed again whenever a
   * price is shown.
   */
  private readonly belowPrice = this.__btn.y;

  protected override onEnable(): void {
    super.onEnable();
    // The offer is read at the press, so it belongs to the pellet shown then.
    this.onClick(this.__btn, () => claim(this.dataSource.offer));
  }

  override draw(): void {
    super.draw();
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { bought, card, item, limit, offer, price } = this.dataSource;
    this.__item.showItem(Item.fromTypeId(item));
    this.__gain.innerHTML = StringUtils.format(T.gainsCultivation, digits(itemTypes.row(item)?.param1 ?? 0));
    const hindrance = offer.gate?.isMet === false ? card === cards[1] ? T.withSilverCard : T.withKingCard : undefined;
    const isGone = limit !== undefined && bought >= limit;
    // With 3 bought of 5 the count is green; with 3 of 3 it is red.
    const counted = limit === undefined ? StringUtils.format(T.boughtToday, bought) : StringUtils.format(T.dailyLimit, bought, limit, isGone ? GONE : LEFT);
    this.__limit.innerHTML = hindrance ?? counted;
    // An empty list means free. An undefined price is unknown and must not count as free.
    const isFree = price?.length === 0;
    // What he can't have yet has no price that matters.
    const shown = hindrance ? undefined : price?.[0];
    this.__price.showPrice(shown);
    this.__btn.label = isFree ? T.buyFree : T.buy;
    this.__btn.gray = isGone;
    showLook(this.__btn, !isReady(offer) ? 'quiet' : isFree ? 'gold' : 'jade');
    this.__btn.y = shown ? this.belowPrice : FREE_Y;
    this.__dot.visible = isReady(offer) && isFree;
  }
}
