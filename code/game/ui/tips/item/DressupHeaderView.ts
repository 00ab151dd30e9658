import type { Item } from '#game/items/Item';
import { DressupHeaderViewUI } from '#layouts/item/DressupHeaderViewUI';

/** What a dress says of itself. */
interface Dress {
  star: number;
  /** The next star, if there is one. */
  nextUpStar?: unknown;
  tipsName: string;
  tipsDesc: readonly string[];
}

const STEP = 30;

/** The head of a dress's tip. The screen gives it the item and what is known of the dress. */
export class DressupHeaderView extends DressupHeaderViewUI {
  private item: Item | undefined;
  private dress: Dress | undefined;

  show(item: Item, dress: Dress): void {
    this.item = item;
    this.dress = dress;
    if (this.isPopup) this._updateItemInfo();
  }

  protected override onEnable(): void {
    super.onEnable();
    this._updateItemInfo();
  }

  _updateItemInfo(): void {
    const { item, dress } = this;
    if (!item || !dress) return;
    this.__icon.showItem(item, { notClickTips: true });
    const { star, nextUpStar, tipsName, tipsDesc } = dress;
    this.__imgColor.visible = star >= 2 && star <= 4;
    if (this.__imgColor.visible) this.__imgColor.skin = `dressuptips/icon_zb${star - 1}.png`;
    this.__imgTips.skin = nextUpStar ? 'dressuptips/img_tag_wsl.png' : 'dressuptips/img_tag_ysl.png';
    this.__itemname.innerHTML = tipsName;
    [this.__lblDesc1, this.__lblDesc3, this.__lblDesc2, this.__lblDesc4].forEach((line, i) => {
      line.visible = i < tipsDesc.length;
      line.innerHTML = tipsDesc[i] ?? '';
    });
    this.__img2.visible = tipsDesc.length > 1;
    this.__img3.visible = tipsDesc.length > 2;
    this.height = this.__lblDesc1.y + STEP * Math.min(4, tipsDesc.length) + 6;
  }
}
