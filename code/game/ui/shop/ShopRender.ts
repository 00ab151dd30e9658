import { assign } from '#engine/assign';
import type { Button } from '#engine/Button';
import type { Image } from '#engine/Image';
import type { Picture } from '#engine/Picture';
import { priceNow } from '#game/activity/claim';
import { SystemConst } from '#game/data/SystemConst';
import type { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { iconOf } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { heldColor, shortOf } from '#game/shop/costs';
import { ShopStringTable } from '#game/shop/ShopStringTable';
import { showLook } from '#game/ui/buttonLooks';
import { isBetterPiece } from '#game/ui/cell/showRewards';
import { calledInShops, type Goods, UnrushInfo } from '#game/shop/UnrushInfo';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ShopRenderUI } from '#layouts/shop/ShopRenderUI';

/** The button under the price leaves room for what stands beside it: by how much it is reduced, or that it is sold out. */
const PLATE = { alone: 210, reduced: 114, out: 98 };
/** Between the coin and the price, which stand in the middle of it together. */
const COIN_GAP = 5;
const PLATE_EDGE = 8;
/** By so much the line through the price before is longer. */
const STRIKE = 4;
/** Where the price before stands, after its coin or without one, and the better one that the player could have. */
const BEFORE = { x: 145, y: 39, width: 54 };
const COINLESS = { x: 120, y: 39, width: 74 };
const OFFER = { x: 120, y: 30, width: 208 };
/** A name that has nothing below it stands in the middle of the room above the price; over an offer and what limits it there are three lines. */
const NAME = { above: 12, alone: 28, high: 6 };
/** What limits them has a line of its own, or what the price before leaves of it. */
const LIMIT = {
  alone: { x: 120, y: 38, width: 208, align: 'left' },
  beside: { x: 200, y: 38, width: 128, align: 'right' },
  below: { x: 120, y: 50, width: 208, align: 'left' },
} as const;
/** What he must have first stands below that, or in its place. */
const NEED = { below: { y: 55, height: 20 }, alone: { y: 36, height: 38 } };
const MISSING = '#ff0000';

/** Goods of any shop. Its record: `data` the item that one unit gives, `param2` the goods. */
export class ShopRender extends ShopRenderUI {
  private readonly knb = this.__imgyb1.skin;
  private readonly usual = this.__txtLimit.color;
  /** Under the price. */
  private readonly plate = this.getChildByName('buy') as Button;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, () => {
      const { param2: goods } = this.dataSource ?? {};
      if (goods) this.open(goods as Goods);
    });
  }

  protected open(goods: Goods): void {
    Logics.shopLogic.open(goods);
  }

  override draw(): void {
    super.draw();
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const goods = this.dataSource?.param2 as Goods | undefined;
    const item = this.dataSource?.data as Item | undefined;
    if (!goods || !item) return;
    this.__txtName.text = calledInShops(goods, item);
    this.__txtName.color = SystemConst.SYSTEM_COLORS_STRING[item.color];
    // A press anywhere on the cell buys.
    this.__item.showItem(item, { notClickTips: true, bubble: goods.calls, isShowUpTag: goods.marksBetter && isBetterPiece(item) });
    const { gate, left } = goods;
    const price = priceNow(goods) ?? goods.price ?? [];
    const [cost] = price;
    const now = cost?.num ?? 0;
    const origPrice = goods.origPrice ?? gate?.fullPrice?.[0]?.num ?? 0;
    /** Tenths of the price before, never fewer than are paid. */
    const tenths = origPrice > now ? Math.ceil((now / origPrice) * 10) : 0;
    const reduced = tenths < 10 ? tenths : 0;
    const isOut = left !== undefined && left <= 0;
    const isBeforeSeen = reduced > 0 && !isOut;
    // Whoever has all of it needs to know no more, and who can't have it yet reads why, and how often only beside the price before.
    const need = isOut ? undefined : hindranceOf(goods, isBeforeSeen);
    const limit = need && !isBeforeSeen ? '' : limitOf(goods);
    // In place of the price before: what it would cost with a card.
    const offer = !isOut && gate?.isMet === false && gate.fullPrice ? goods.price?.[0] : undefined;
    const hasLine = isBeforeSeen || offer !== undefined;
    Object.assign(this.__txtNeed, hasLine ? NEED.below : NEED.alone, {
      text: need ?? '',
      color: gate?.progress ? MISSING : this.usual,
      visible: need !== undefined,
    });
    this.__txtName.y = offer ? NAME.high : hasLine || need || limit ? NAME.above : NAME.alone;
    this.showPaidIn(cost?.item);
    const before = showCoin(isBeforeSeen ? cost?.item : undefined, this.__imgyb2, this.__imgzs2) ? BEFORE : COINLESS;
    this.__txtPriceNow.text = digits(now);
    assign(this.__txtPrice, offer ? { ...OFFER, text: `${gate!.counted ?? gate!.name}: ${digits(offer.num)}` } : { ...before, text: digits(origPrice) });
    this.__font.value = `${reduced}折`;
    this.__txtPrice.visible = isBeforeSeen || offer !== undefined;
    assign(this.__imgLine, { visible: isBeforeSeen, x: before.x - STRIKE / 2, width: STRIKE + Math.min(before.width, this.__txtPrice.textWidth) });
    // The stamp takes their place.
    for (const part of [this.__imgZhe, this.__font]) part.visible = reduced > 0 && !isOut;
    const place = offer ? LIMIT.below : isBeforeSeen ? LIMIT.beside : LIMIT.alone;
    Object.assign(this.__txtLimit, place, { text: limit, color: left === undefined ? this.usual : heldColor(left, 1) });
    this.__imgOut.visible = this.plate.gray = isOut;
    showLook(this.plate, need || shortOf(price) ? 'quiet' : 'jade');
    this.plate.width = isOut ? PLATE.out : reduced > 0 ? PLATE.reduced : PLATE.alone;
    this.placePrice();
  }

  private placePrice(): void {
    const { plate, __imgyb1: coin, __txtPriceNow: price } = this;
    price.width = plate.width - coin.width - COIN_GAP - 2 * PLATE_EDGE;
    const width = coin.width + COIN_GAP + Math.min(price.width, price.textWidth);
    coin.x = this.__imgzs1.x = plate.x + Math.round((plate.width - width) / 2);
    price.x = coin.x + coin.width + COIN_GAP;
  }

  /** KNB and silver have pictures of their own; of all else the icon is shown. */
  private showPaidIn(cost = 0): void {
    const isCoin = showCoin(cost, this.__imgyb1, this.__imgzs1);
    this.__imgyb1.skin = isCoin ? this.knb : '';
    this.setIconSkin(isCoin || !cost ? 0 : iconOf(cost));
  }

  override updateIconTxture({ url }: Picture): void {
    this.__imgyb1.skin = url;
    this.__imgyb1.visible = true;
  }
}

function showCoin(cost: number | undefined, knb: Image, silver: Image): boolean {
  knb.visible = cost === ItemResource.SPECIAL_EMONEY;
  silver.visible = cost === ItemResource.SPECIAL_EMONEY2;
  return knb.visible || silver.visible;
}

/** What the player must have first; in few words where it has one line. */
function hindranceOf({ refusal, gate }: Goods, isBrief = false): string | undefined {
  if (typeof refusal === 'string') return refusal;
  if (!gate || gate.isMet || gate.fullPrice) return undefined;
  return (isBrief ? gate.counted : undefined) ?? gate.progress ?? `Cần ${gate.name}`;
}

/** Whether a press on them buys at once. */
export const canBuy = (goods: Goods): boolean =>
  !(goods.left !== undefined && goods.left <= 0) && !hindranceOf(goods) && !shortOf(priceNow(goods) ?? goods.price ?? []);

function limitOf(goods: Goods): string {
  if (goods.left === undefined) return '';
  const left = goods instanceof UnrushInfo && !goods.limit ? `${goods.left}/${goods.limitbuy}` : goods.left;
  return StringUtils.format(goods.limit ?? ShopStringTable.limit, left);
}
