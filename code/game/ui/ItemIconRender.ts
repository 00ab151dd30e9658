import { LinkListPool } from '#core/LinkListPool';
import { REG } from '#engine/ClassRegistry';
import { Image } from '#engine/Image';
import { Label } from '#engine/Label';
import type { Picture } from '#engine/Picture';
import type { RenderData } from '#game/data/RenderData';
import { RenderBase } from './RenderBase';

const EMPTY_FRAME = 'commonuncompress/img_ggqp2_wpdk.png';

/** The square cell that shows an item or a currency: icon, quality frame, amount, marks. */
export class ItemIconRender extends RenderBase {
  // Fields of its pool.
  needReset = true;
  inLink = 0;
  inLinkTime = 0;

  /** The host asks for the red dot; counts with the next drawing. */
  bubble = false;
  private _isSelect = false;
  private readonly frame = this.addChild(new Image());
  private readonly icon = this.addChild(new Image());
  private readonly amount = this.addChild(new Label());
  private readonly marks = new Map<string, Image>();

  constructor() {
    super();
    this.size(64, 64);
    this.mouseEnabled = true;
    Object.assign(this.amount, { fontSize: 14, weight: 600, align: 'right', stroke: 1.5 });
  }

  static request(): ItemIconRender { return pool().request(); }

  static release(cell: ItemIconRender): void {
    cell.removeSelf();
    pool().release(cell);
  }

  static releaseList(list: { cells?: ItemIconRender[] }): void {
    for (const cell of list.cells?.splice(0) ?? []) ItemIconRender.release(cell);
  }

  get isSelect(): boolean { return this._isSelect; }
  set isSelect(value: boolean) {
    this._isSelect = value;
    this.refresh();
  }

  reset(): void {
    this.bubble = false;
    this._isSelect = false;
    this.owner = null;
    this.offAll();
  }

  /** Takes over what another record shows. */
  exchangeData(record: RenderData): void {
    const own = this.dataSource;
    own.id = record.id;
    own.data = record.data;
    own.amount = record.amount;
    this.refresh();
  }

  override draw(): void {
    super.draw();
    const record = this.dataSource;
    const { width, height, frame, icon, amount } = this;
    const id = record?.id ?? 0;
    icon.visible = id > 0;
    frame.size(width, height);
    const item = record?.data as { color?: number; amount?: number } | undefined;
    frame.skin = id > 0 ? `itembg/icon_bg_${item?.color ?? 0}.png` : EMPTY_FRAME;
    if (id > 0) this.setIconSkin(id);
    const count = Number(item?.amount) || record?.amount || 0;
    amount.text = record?.numberTxt ?? (count > 1 || (count && record.needAlwaysShowAmount) ? count : '');
    amount.color = record?.numberTxtColor ?? '#fff4de';
    amount.pos(4, height - 21).width = width - 8;
    this.mark('lock', id === -1, 'commonuncompress/img_ggqp_suo.png', 0, 0, width, height);
    this.mark('chosen', this._isSelect, 'common/img_ggqp_xzk.png', -6, -6, width + 12, height + 12);
    this.mark('dot', this.bubble || Boolean(record?.bubble), 'commonuncompress/img_ggqp_hd.png', width - 16, -6, 24, 24);
  }

  protected override dragPicture(): Image {
    const picture = new Image();
    picture.skin = this.icon.skin;
    return picture.size(this.icon.width, this.icon.height).pos(0, 0);
  }

  override updateIconTxture(texture: Picture): void {
    this.icon.skin = texture.url;
    this.icon.pos(3, 3).size(this.width - 6, this.height - 6);
  }

  /** Marks that few cells have exist only while they are shown. */
  private mark(name: string, shown: boolean, skin: string, x: number, y: number, width: number, height: number): void {
    let image = this.marks.get(name);
    if (!shown) {
      image?.destroy();
      this.marks.delete(name);
      return;
    }
    if (!image) this.marks.set(name, (image = this.addChild(new Image())));
    image.skin = skin;
    image.pos(x, y).size(width, height);
  }
}
REG('code/game/modules/item/ui/ItemIconRender', ItemIconRender);
REG('ItemIconRender', ItemIconRender);

let cells: LinkListPool<ItemIconRender> | undefined;

function pool(): LinkListPool<ItemIconRender> {
  return (cells ??= new LinkListPool(ItemIconRender, 400));
}

