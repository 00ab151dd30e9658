import { assign } from '#engine/assign';
import type { Image } from '#engine/Image';
import type { Picture } from '#engine/Picture';
import { priceNow } from '#game/activity/claim';
import { SystemConst } from '#game/data/SystemConst';
import type { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { iconOf } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { heldColor } from '#game/shop/costs';
import { ShopStringTable } from '#game/shop/ShopStringTable';
import { isBetterPiece } from '#game/ui/cell/showRewards';
import { calledInShops, type Goods, UnrushInfo } from '#game/shop/UnrushInfo';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ShopRenderUI } from '#layouts/shop/ShopRenderUI';

/** Where the price before stands, and the better one that the player could have. */
const BEFORE = { x: 134, y: 82, width: 54, align: 'left' } as const;
/** By so much the line through it is longer. */
const STRIKE = 4;
const OFFER = { x: 106, y: 84, width: 222, align: 'left' } as const;
/** What limits them stands beside the price before, above the better one, or beside the stamp of what is sold out. */
const LIMIT = {
  beside: { x: 186, y: 84, width: 142, height: 22, align: 'right' }, alone: { x: 102, y: 84, width: 226, height: 22, align: 'right' },
  out: { x: 106, y: 76, width: 92, height: 42, align: 'left' }, above: { x: 224, y: 40, width: 104, height: 40, align: 'right' },
} as const;
/** What he must have first stands below both, which make room, or in their place. */
const NEED = { below: { y: 98, height: 20 }, alone: { y: 76, height: 42 }, room: 8 };
const MISSING = '#ff0000';

/** Goods of any shop. Its record: `data` the item that one unit gives, `param2` the goods. */
export class ShopRender extends ShopRenderUI {
  private readonly knb = this.__imgyb1.skin;
  private readonly usual = this.__txtLimit.color;
  /** Under the price. */
  private readonly plate = this.getChildByName('buy')!;
  private readonly before = [this.__imgyb2, this.__imgzs2, this.__imgLine].map((part) => ({ part, y: part.y }));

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
    const [cost] = priceNow(goods) ?? goods.price ?? [];
    const now = cost?.num ?? 0;
    const origPrice = goods.origPrice ?? gate?.fullPrice?.[0]?.num ?? 0;
    /** Tenths of the price before, never fewer than are paid. */
    const tenths = origPrice > now ? Math.ceil((now / origPrice) * 10) : 0;
    const reduced = tenths < 10 ? tenths : 0;
    const isOut = left !== undefined && left <= 0;
    const isBeforeSeen = reduced > 0 && !isOut;
    const limit = limitOf(goods);
    // Whoever has all of it needs to know no more.
    const need = isOut ? undefined : hindranceOf(goods);
    // In place of the price before: what it would cost with a card.
    const offer = !isOut && gate?.isMet === false && gate.fullPrice ? goods.price?.[0] : undefined;
    const up = need && (isBeforeSeen || offer || limit) ? NEED.room : 0;
    Object.assign(this.__txtNeed, up ? NEED.below : NEED.alone, {
      text: need ?? '',
      color: goods.gate?.progress ? MISSING : this.usual,
      visible: need !== undefined,
    });
    for (const { part, y } of this.before) part.y = y - up;
    this.showPaidIn(cost?.item);
    showCoin(isBeforeSeen ? cost?.item : undefined, this.__imgyb2, this.__imgzs2);
    this.__txtPriceNow.text = digits(now);
    assign(
      this.__txtPrice,
      offer
        ? { ...OFFER, y: OFFER.y - up, text: `${gate!.counted ?? gate!.name}: ${digits(offer.num)}` }
        : { ...BEFORE, y: BEFORE.y - up, text: digits(origPrice) },
    );
    this.__font.value = `${reduced}折`;
    this.__txtPrice.visible = isBeforeSeen || offer !== undefined;
    assign(this.__imgLine, { visible: isBeforeSeen, width: STRIKE + Math.min(BEFORE.width, this.__txtPrice.textWidth) });
    // The stamp takes their place.
    for (const part of [this.__imgZhe, this.__font]) part.visible = reduced > 0 && !isOut;
    const place = isOut ? LIMIT.out : offer ? LIMIT.above : reduced > 0 ? LIMIT.beside : LIMIT.alone;
    Object.assign(this.__txtLimit, place, { y: offer ? place.y : place.y - up, text: limit, color: left === undefined ? this.usual : heldColor(left, 1) });
    this.__imgOut.visible = this.plate.gray = isOut;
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

/** What the player must have first. */
function hindranceOf({ refusal, gate }: Goods): string | undefined {
  if (typeof refusal === 'string') return refusal;
  return gate && !gate.isMet && !gate.fullPrice ? gate.progress ?? `Cần ${gate.name}` : undefined;
}

function limitOf(goods: Goods): string {
  if (goods.left === undefined) return '';
  return goods instanceof UnrushInfo && !goods.limit
    ? StringUtils.format(ShopStringTable.times, goods.limitbuy - goods.left, goods.limitbuy)
    : StringUtils.format(goods.limit ?? ShopStringTable.limit, goods.left);
}
