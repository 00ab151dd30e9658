/*
 * Lists the ways to get gear of one kind and takes the player along the one that is pressed. The
 * kind in `data` leads to a row of way numbers, each number to a way, and the press either follows
 * the link of that way or opens the purchase of its item. The dialog then closes itself.
 */
import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { maybeNum, maybeText, num, type RowOf, table } from '#game/data/table';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { openShared } from '#game/module/screens';
import { UnrushInfo } from '#game/shop/UnrushInfo';
import type { MallBuyDialogData } from '#game/ui/buy/MallBuyDialog';
import { EquipReatedRenderUI } from '#layouts/ride/EquipReatedRenderUI';
import { EquipRelatedDialogUI } from '#layouts/ride/EquipRelatedDialogUI';

/** Ways to gear that is missing, by its kind: numbers of `equiplink` with "|" between them. */
const kinds = table('equiplinkmask', { id: num, link: maybeText });
/**
 * `link`: a function, and maybe its page, with "|" between them; or several "function-page", one for each entry of `realm`, of
 * which the last counts. A way without a link sells the piece for KNB.
 */
const ways = table('equiplink', {
  id: num,
  title: maybeText,
  des: maybeText,
  link: maybeText,
  realm: maybeText,
  itemtype: maybeNum,
  price: maybeNum,
  limit: maybeNum,
});
type Way = RowOf<typeof ways> & { place: number };
/**
 * Purchase limit for a way whose row gives none.
 */
const MOST = 99;
const COLOURS = { plain: '#00ff00', pointedAt: '#fc9010' };

class EquipReatedRender extends EquipReatedRenderUI<Way> {
  protected override onEnable(): void {
    super.onEnable();
    this.hear(this, Events.mouseOver, () => this.tint(COLOURS.pointedAt));
    this.hear(this, Events.mouseOut, () => this.tint(COLOURS.plain));
    this.tint(COLOURS.plain);
  }

  private tint(colour: string): void {
    this.__txtTitle.color = this.__txtDes.color = colour;
  }

  override draw(): void {
    super.draw();
    const { place, title = '', des = '' } = this.dataSource;
    this.__txtNum.text = String(place);
    this.__txtTitle.text = title;
    // Without a description the title moves down from 12 to 24, as it has the line to itself.
    this.__txtTitle.y = des ? 12 : 24;
    this.__txtDes.text = des;
  }
}

/** Where gear of a kind is found. */
export class EquipRelatedDialog extends EquipRelatedDialogUI<number> {
  override _closeOther = false;
  private readonly list = this.__list.of(EquipReatedRender, 'selectable');

  protected override onEnable(): void {
    super.onEnable();
    const ids = (kinds.row(this.data)?.link ?? '').split('|');
    // Numbers without a row drop out before places are given, so the places have no gaps: if 9 is
    // missing from "3|9|4", ways 3 and 4 get places 1 and 2.
    this.list.array = ids.flatMap((id) => ways.row(id) ?? []).map((way, i) => ({ ...way, place: i + 1 }));
    this.list.pressHandler = (index: number) => this.go(this.list.array[index]);
  }

  private go(way: Way | undefined): void {
    if (!way) return;
    // A link wins over an item type when a row has both. The dialog closes after either, even if
    // the function turns out not to be open.
    if (way.link) follow(way.link, way.realm);
    else if (way.itemtype) sell(way.itemtype, way.price, way.limit);
    this.close();
  }
}

function follow(link: string, realm = ''): void {
  const parts = link.split('|');
  // "12|34" starts with a plain number, so its parts are function 12 and page 34. "5-1|6-2|7-3"
  // does not, so the length of `realm` picks the part: "1|2" has two entries, which gives "6-2",
  // function 6 and page 2. With no realm, or more entries than parts, the function becomes 0 and
  // nothing opens.
  const [fun, page] = (Number(parts[0]) ? parts : ((realm && parts[realm.split('|').length - 1]) || '').split('-')).map(Number);
  if (fun && Logics.distributeLogic.isFunctionOpen(fun, 'tell')) DialogUtils.show(fun, page ?? null);
}

function sell(itemTypeId: number, price = 0, limit = MOST): void {
  // The same limit is set twice, as the limit of the offer and as the number that can still be
  // bought.
  const unrushInfo = assign(new UnrushInfo(), { itemTypeId, realPrice: price, limitbuy: limit, canBuyNum: limit });
  openShared('MallBuyDialog', { unrushInfo } satisfies MallBuyDialogData);
}
