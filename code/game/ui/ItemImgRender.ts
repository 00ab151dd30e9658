import { assign } from '#engine/assign';
import { REG } from '#engine/ClassRegistry';
import { Image } from '#engine/Image';
import type { Picture } from '#engine/Picture';
import { Common } from '#game/Common';
import { iconOf } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { type Cost, heldAmount, heldColor, heldFor } from '#game/shop/costs';
import { shortAmount, shortPrice } from './cell/shortAmount';
import { HTMLDivCustom } from './HTMLDivCustom';
import { itemTips } from './itemTips';
import { RenderBase } from './RenderBase';
import { RenderData } from './RenderData';

const SIDE = 24;

/** One cost in a line: a small item picture, and beside it what the player has of what is needed. */
export class ItemImgRender extends RenderBase {
  readonly __icon = this.addChild(new Image());
  readonly __desc = this.addChild(new HTMLDivCustom({ fontSize: 16, width: 110, height: SIDE, valign: 'middle', stroke: 2, strokeColor: '#0b0e14' }));

  constructor() {
    super();
    this.__desc.x = SIDE + 6;
    this.__desc.overflow = 'shrink';
    this.__icon.size(SIDE, SIDE);
  }

  /** Shows something that is to be paid, and what the player has of it. */
  showCost(cost: Cost | undefined, more: Partial<RenderData> = {}): void {
    this.visible = cost !== undefined;
    this.dataSource = cost && assign(new RenderData(), { id: cost.item, data: cost, amount: cost.num }, more);
    this.refresh();
  }

  /** The price alone, where there is no room for what he has. */
  showPrice(cost: Cost | undefined): void {
    this.showCost(cost, cost && { numberTxt: shortPrice(cost.num), numberTxtColor: heldColor(heldFor(cost), cost.num) });
  }

  /** What stands beside it keeps its room. */
  protected override sizeChanged(): void {
    if (this.hasWidth) this.__desc.width = this.width - this.__desc.x;
  }

  override draw(): void {
    super.draw();
    const record = this.dataSource;
    this.__icon.visible = Boolean(record?.data);
    if (!record?.data) {
      this.__desc.innerHTML = '';
      return;
    }
    const id = record.id ?? 0;
    const kind = (record.param2 as { imgType?: string } | undefined)?.imgType;
    if (kind) this._type = kind;
    if (!this.setIconSkin(iconOf(id))) this.__icon.skin = '';
    this.keepDrawn(this._update);
  }

  override updateIconTxture(texture: Picture): void {
    this.__icon.skin = texture.url;
    this.__icon.size(SIDE, SIDE);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__icon, this.openGuide);
    Common.tipsManager.register(this, itemTips(), 'dataSource', true);
    this.whileShown(() => Common.tipsManager.unregister(this));
  }

  /** Writes "has / needs", red while it is not enough; without room for both, the price alone. A text of the record stands as it is. */
  protected _update(): void {
    const record = this.dataSource;
    if (!record?.data) return;
    if (record.numberTxt !== undefined) {
      this.__desc.innerHTML = String(record.numberTxt);
      if (record.numberTxtColor) this.__desc.color = record.numberTxtColor;
      return;
    }
    const { amount, purse = record.id ?? 0 } = record.data as { amount?: number; purse?: number };
    const needed = amount || record.amount;
    const held = heldAmount(purse);
    const [color, price] = [heldColor(held, needed), shortPrice(needed)];
    this.__desc.innerHTML = `<span style='color:${color}'>${shortAmount(held)}</span>/${price}`;
    if (this.__desc.contextWidth > this.__desc.width) this.__desc.innerHTML = `<span style='color:${color}'>${price}</span>`;
  }

  private openGuide(): void {
    Logics.consumerGuideLogic.openItemResourceGuide(this.dataSource?.id ?? 0);
  }
}
REG('code/game/modules/item/ui/ItemImgRender', ItemImgRender);
REG('ItemImgRender', ItemImgRender);
