import { CommonPool } from '#core/CommonPool';

/** One icon or list cell: what it shows and how. Screens take these from the pool and give them back. */
export class RenderData {
  /** The item type shown; 0 or nothing for an empty cell. */
  id?: number = undefined;
  /** The object shown, mostly an item; its own amount is shown rather than `amount`. */
  data: unknown = undefined;
  amount = 0;
  /** The place or slot that the cell stands for. */
  position = 0;
  /** Free; -1 is unset. */
  param0: unknown = -1;
  param1: unknown = -1;
  param2: unknown = undefined;
  /** Virtual item 2 is shown times the role's level. */
  bySpecialShowAmount = true;
  allowDragDrop = false;
  isDisable?: boolean = undefined;
  isHover?: boolean = undefined;
  isSelected?: boolean = undefined;
  /** Shown in place of the amount. */
  numberTxt?: string | number = undefined;
  /** The tip shows on hovering only, not on a click. */
  notClickTips?: boolean = undefined;
  /** Says something else than the item's own tip. */
  tipText?: string = undefined;
  iconType?: string = undefined;
  showUsePoint = false;
  /** An arrow: better than the worn piece. */
  isShowUpTag = false;
  bubble?: boolean = undefined;
  packageLock?: boolean = undefined;
  /** Of a place that is not open yet: the type that will lie there, seen faintly behind its lock. */
  awaited?: number = undefined;
  notShowImgSkin?: boolean = undefined;
  tag: unknown = undefined;
  hidImgTag = false;
  isShowBind = false;
  isMaxShow = true;
  xianmengwarehouseLeftTime = -1;
  numberTxtColor?: string = undefined;
  /** An amount of 1 is shown too. */
  needAlwaysShowAmount = false;
  allowDrag = false;

  cacheStatus = 0;

  static request(): RenderData {
    return pool().request();
  }

  /** Gives a record back. Doing it twice is harmless. */
  static release(record: RenderData): void {
    pool().release(record);
  }

  static releaseArray(records: RenderData[]): void {
    for (let i = records.length - 1; i >= 0; i--) RenderData.release(records[i]);
    records.length = 0;
  }

  /** Empties a list widget whose cells show records of this kind; other lists are left alone. */
  static releaseList(list: { array?: unknown[] | null }): void {
    if (list.array?.[0] instanceof RenderData) RenderData.releaseArray(list.array as RenderData[]);
  }

  /** Records on loan, for checks that screens give all back. */
  static get lent(): number {
    return pool().count;
  }

  reset(): void {
    this.id = 0;
    this.data = undefined;
    this.amount = 0;
    this.position = 0;
    this.param0 = -1;
    this.param1 = -1;
    this.param2 = undefined;
    this.bySpecialShowAmount = true;
    this.allowDragDrop = false;
    this.isDisable = false;
    this.isHover = false;
    this.isSelected = false;
    this.numberTxt = undefined;
    this.notClickTips = false;
    this.tipText = undefined;
    this.iconType = 'item';
    this.showUsePoint = false;
    this.isShowUpTag = false;
    this.bubble = false;
    this.packageLock = false;
    this.awaited = undefined;
    this.notShowImgSkin = false;
    this.tag = undefined;
    this.hidImgTag = false;
    this.isShowBind = false;
    this.isMaxShow = true;
    this.xianmengwarehouseLeftTime = -1;
    this.numberTxtColor = undefined;
    this.needAlwaysShowAmount = false;
    this.allowDrag = false;
  }

  /** The same to show, as a record of its own that is no part of the pool. */
  copy(): RenderData {
    const copy = new RenderData();
    for (const key of copied) (copy as unknown as Record<string, unknown>)[key] = this[key];
    return copy;
  }
}

const copied = [
  'id', 'data', 'amount', 'bySpecialShowAmount', 'position', 'param0', 'param1', 'param2', 'isDisable', 'isHover', 'numberTxt', 'isSelected',
  'iconType', 'showUsePoint', 'isShowUpTag', 'bubble', 'notClickTips', 'packageLock', 'awaited', 'notShowImgSkin', 'tag', 'hidImgTag',
] as const satisfies readonly (keyof RenderData)[];

let records: CommonPool<RenderData> | undefined;
const pool = () => (records ??= new CommonPool(RenderData, 50, 550, 10));
