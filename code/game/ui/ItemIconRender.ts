import { LinkListPool } from '#core/LinkListPool';
import { assign } from '#engine/assign';
import { REG } from '#engine/ClassRegistry';
import { Ease } from '#engine/Ease';
import { Events } from '#engine/Events';
import { FontClip } from '#engine/FontClip';
import { Graphics } from '#engine/Graphics';
import { Image } from '#engine/Image';
import { Label } from '#engine/Label';
import type { Picture } from '#engine/Picture';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { SystemConst } from '#game/data/SystemConst';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { ItemPosition } from '#game/items/ItemPosition';
import { ItemStringTable } from '#game/items/ItemStringTable';
import { iconOf, itemTypes, optionalGifts, virtualItems } from '#game/items/itemTables';
import { JinShenEquipUtils } from '#game/items/JinShenEquipUtils';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { HOVER_ONLY } from '#game/managers/TipsManager';
import { ModuleEvent } from '#game/ModuleEvent';
import { TimeUtils } from '#game/utils/TimeUtils';
import { bubbleOf } from './cell/bubbleRules';
import { CellPartsBase } from './cell/CellPartsBase';
import { effectOf, makeEffect } from './cell/frameEffects';
import type { PartName } from './cell/cellParts';
import { enchantSlot, isGoldenBody, markGroups, showsGrade, showsStars, type Corner, type Mark } from './cell/marks';
import { shortAmount } from './cell/shortAmount';
import { itemTips } from './itemTips';
import type { MovieAnimation } from './MovieAnimation';
import { RenderData } from './RenderData';
import { CommonTips } from './tips/CommonTips';

const EMPTY_FRAME = 'commonuncompress/img_ggqp2_wpdk.png';
const PLATE_HEIGHT = 18;
/** So much shows of what belongs in an empty place. */
export const FAINT = 0.5;
/** What lies behind a lock, and the lock at its corner. */
const AWAITED = 0.6;
const LOCK = 24;
/** Expired items of this kind keep their place and say nothing. */
const KEPT_WHEN_EXPIRED = 128;
/** Shown times the role's level. */
const PER_LEVEL = 2;
const POTION_COOLDOWN_MS = 10_000;
const GRADE_DIGIT = 11;
const GRADE_WORD = 32;
/** What a record says of itself unless a screen says more. */
const usual = new RenderData();

/**
 * The square cell that shows an item or a currency: icon, quality frame, amount, and whatever marks the item has. What stands
 * on it by the item's kind is told by tables: `cell/marks.ts`, `cell/bubbleRules.ts`, `cell/frameEffects.ts`.
 */
export class ItemIconRender extends CellPartsBase {
  _isBig = false;
  _isSmall = false;
  /** The host asks for the red dot, or for no picture; both count with the next drawing. */
  bubble = false;
  hideItem = false;
  /** No grade on this cell. */
  _hideLevelImg = false;
  // Fields of its pool.
  linkType = 0;
  needReset = true;
  inLink = 0;
  inLinkTime = 0;

  private _isSelect = false;
  private isMarked = false;
  private shownWith: Partial<RenderData> = {};
  private hidesEmptyFrame = false;
  /** The listeners of a gift with a choice. */
  private isOffering = false;
  /** The countdown stands in place of the amount. */
  private _isInOutTime = false;
  private stopCountdown: (() => void) | null = null;
  private stopCooldown: (() => void) | null = null;
  private movie: MovieAnimation | null = null;
  private _range = 0;
  private _color = '#000000';
  private _tweenLiteCD: Tween | null = null;

  constructor() {
    super();
    this.size(64, 64);
    this.mouseEnabled = true;
  }

  static request(): ItemIconRender {
    const cell = pool().request();
    cell.dataSource = undefined;
    return cell;
  }

  /** Its record stays with the cell until somebody else takes it: the host gives it back. */
  static release(cell: ItemIconRender): void {
    cell.removeSelf();
    pool().release(cell);
  }

  /** The cells of a list, which makes new ones when it needs them. */
  static releaseList(list: { giveBackCells(): void }): void {
    list.giveBackCells();
  }

  reset(): void {
    this.bubble = this.hideItem = this._hideLevelImg = this._isBig = this._isSmall = this._isSelect = this.hidesEmptyFrame = false;
    this.owner = null;
    this._type = 'item';
    this.offAll();
    this.size(64, 64).pos(0, 0);
    this.scale = this.alpha = 1;
    this.visible = this.mouseEnabled = true;
    this.gray = false;
  }

  get isSelect(): boolean { return this._isSelect; }
  set isSelect(value: boolean) {
    this._isSelect = value;
    this.refresh();
  }

  /** Shows one item, or none, outside of lists: the cell keeps a record of its own for it, from the pool, while it is shown. */
  showItem(item: Item | undefined, more: Partial<RenderData> = {}): void {
    if (!this.dataSource) {
      const record = (this.dataSource = RenderData.request());
      this.whileShown(() => {
        RenderData.release(record);
        if (this.dataSource === record) this.dataSource = undefined;
      });
    }
    // What it was shown with before, a dot or a tip, belonged to that.
    const former = Object.fromEntries(Object.keys(this.shownWith).map((key) => [key, usual[key as keyof RenderData]]));
    this.shownWith = more;
    assign(this.dataSource, former, { id: item?.itemTypeId ?? 0, data: item }, more);
    this.refresh();
  }

  /** Takes over what another record shows. */
  exchangeData(record: RenderData): void {
    const own = this.dataSource;
    own.id = record.id;
    own.data = record.data;
    own.amount = record.amount;
    this.refresh();
  }

  /** Where a slot has a picture of its own, the empty frame can go. */
  hideDefaultBg(flag = false): void {
    this.hidesEmptyFrame = flag;
    this.__imagecolorbg.visible = !flag || this.__imagecolorbg.skin !== EMPTY_FRAME;
  }

  _showStar(item: Item): boolean { return showsStars(item); }
  checkEquipEnchantingOpenNum(item: Item): number { return enchantSlot(item); }

  // ---- drawing: the order counts, later steps overwrite earlier ones ----

  override draw(): void {
    super.draw();
    const record = this.dataSource;
    if (!record) {
      this.hide('icon', '__lockedIconSkin', 'awaitedLock');
      this._removeEffect();
      return;
    }
    if (this._isBig || this._isSmall) this.size(this._isBig ? 88 : 48, this._isBig ? 88 : 48);
    const item = record.data instanceof Item ? record.data : null;
    this._isInOutTime = false;
    this.showIcon(record);
    if (record.data) this.registerTip(record, item);
    else Common.tipsManager?.refresh(this);
    this._equipname(record, item);
    this._createLockItemEffect(item);
    this._checkOutTime(item);
    if (!this._isInOutTime) this._updateAmount(record, item);
    this._updateIconQualityColor(record, item);
    this.show('__bubble', (item && bubbleOf(item, record)) ?? (this.bubble || Boolean(record.bubble)))?.pos(this.width - 16, -6);
    this.show('bound', Boolean(record.isShowBind && item && item.flag & 2))?.pos(2, 2);
    this.show('required', Boolean(item?.param0) && !record.hidImgTag)?.pos(0, 0);
    this.show('packLock', record.packageLock)?.pos(0, 0).size(this.width, this.height);
    this.mark(item, record.hidImgTag);
    this._setJinShenImageTag(item);
    this.cdTweenInit();
    this.upTag(record.isShowUpTag);
    this.show('__imgselect', this._isSelect)?.pos(-6, -6).size(this.width + 12, this.height + 12);
  }

  private showIcon(record: RenderData): void {
    const id = record.id ?? 0;
    this._type = record.iconType || 'item';
    const awaited = id === -1 ? (record.awaited ?? 0) : 0;
    const isAwaited = awaited > 0;
    this.icon.visible = id !== -1 || isAwaited;
    this.show('__lockedIconSkin', id === -1 && !isAwaited)?.pos(0, 0).size(this.width, this.height);
    this.show('awaitedLock', isAwaited)?.pos(this.width - LOCK, this.height - LOCK).size(LOCK, LOCK);
    const shown = awaited || id;
    if (!this.setIconSkin(shown > 0 ? iconOf(shown) : 0)) this.icon.skin = '';
    this.icon.alpha = this.hideItem ? 0 : isAwaited ? AWAITED : 1;
  }

  override updateIconTxture(texture: Picture): void {
    this.icon.skin = texture.url;
    this.icon.pos(3, 3).size(this.width - 6, this.height - 6);
  }

  private registerTip(record: RenderData, item: Item | null): void {
    // Under the pointer it says something else; its tip comes with a press, and stays though the cell is drawn anew.
    if (this.hasChoice(item) && !stage.onMobile) return Common.tipsManager.unregister(this);
    if (record.tipText) return Common.tipsManager.register(this, CommonTips, textTold, HOVER_ONLY);
    const tips = itemTips();
    const id = record.id ?? 0;
    const { rid, itemid } = virtualItems.row(id) ?? {};
    if (rid && itemid) Common.tipsManager.register(this, tips, currencyTold);
    else if (itemTypes.row(id)?.rid) Common.tipsManager.register(this, tips, 'dataSource', record.notClickTips ? HOVER_ONLY : undefined);
    else Common.tipsManager.unregister(this);
  }

  /** Grade and display marks. */
  protected _equipname(record: RenderData, item: Item | null): void {
    this.hide('__desc', '__level', '__levelbg');
    this.endOffer();
    if (item && !this._hideLevelImg) {
      if (showsGrade(item) || this.showsBeastGrade(item, record)) this.showGrade(item.rank);
      else if (this.hasChoice(item)) this.offerChoice();
      const { combateff } = item.typeData;
      if (item.isValdorEquip() && combateff) this.place(this.__levelbg, { when: Boolean, skin: () => `itembg/img_text_${combateff}.png`, at: 'lb' }, item);
    }
    const needsQuality = (record.param2 as { needque?: unknown } | undefined)?.needque;
    const skin = needsQuality ? 'itembg/img_ggjb_hltag_q.png' : (record.tag ?? item?.typeData.showitem);
    const corner = this.show('__imgSkin', Boolean(skin) && !record.notShowImgSkin);
    if (corner) corner.pos(0, 0).skin = String(skin);
  }

  /** A holy beast's piece whose slot is not the one that hides it. */
  private showsBeastGrade(item: Item, { param0 }: RenderData): boolean {
    return item.isHolyBeastEquip() && !this.icon.gray && item.rank > 0 && (param0 === -1 || !(Number(param0) & 2));
  }

  private showGrade(rank: number): void {
    const { __level, __levelbg } = this;
    this.atCorner(__level, 'lb', 1, -3);
    __level.value = rank;
    __level.visible = __levelbg.visible = true;
    __levelbg.skin = 'itembg/img_sqzb_sxsz_jie.png';
    const past = 3 + GRADE_DIGIT * String(rank).length;
    // Small cells have no room for two digits and the word.
    const fit = Math.min(1, this.width / (past + GRADE_WORD));
    __level.scale = __levelbg.scale = fit;
    this.atCorner(__levelbg, 'lb', past * fit, -3);
  }

  private hasChoice(item: Item | null): boolean {
    return item !== null && !this._hideLevelImg && item.isOptionalGift();
  }

  /** A gift of which the player chooses one thing says so: under the pointer, or on a phone when it is touched. */
  private offerChoice(): void {
    const { __desc } = this;
    __desc.innerHTML = ItemStringTable.chooseFreely;
    __desc.pos(Math.round((this.width - __desc.width) / 2), Math.round((this.height - __desc.height) / 2));
    __desc.visible = false;
    this.isOffering = true;
    if (stage.onMobile) {
      this.on(Events.click, this, this._descVisibleTrue);
      return;
    }
    this.on(Events.mouseOver, this, this._descVisibleTrue);
    this.on(Events.mouseOut, this, this._descVisibleFalse);
    this.on(Events.click, this, this._onClick);
  }

  private endOffer(): void {
    if (!this.isOffering) return;
    this.isOffering = false;
    this.off(Events.click, this, this._descVisibleTrue).off(Events.click, this, this._onClick);
    this.off(Events.mouseOver, this, this._descVisibleTrue).off(Events.mouseOut, this, this._descVisibleFalse);
  }

  protected _descVisibleTrue(): void { this.__desc.visible = true; }
  protected _descVisibleFalse(): void { this.__desc.visible = false; }

  protected _onClick(): void {
    Common.tipsManager.directShow(itemTips(), this, 'dataSource');
  }

  protected _createLockItemEffect(item: Item | null): void {
    const name = item ? effectOf(item) : undefined;
    if (this.movie?.effectname !== name) this._removeEffect();
    // Off the stage it waits: the cell often shows the same item again.
    this.movie?.size(this.width, this.height);
    if (!name || this.movie) return;
    this.movie = makeEffect(name, this.width, this.height);
    if (!this.movie) return;
    this.movie.interval = 100;
    this.effect.visible = true;
    this.effect.addChild(this.movie).play(0, true);
  }

  protected _removeEffect(): void {
    this.movie?.destroy();
    this.movie = null;
  }

  // ---- time ----

  protected _checkOutTime(item: Item | null): void {
    const isTimed = item !== null && item.duration > 0 && item.time !== 0;
    const isOver = isTimed && item.time <= Common.timMgr.serverTime;
    this.show('__imgOutTime', isOver && item.typeFlag !== KEPT_WHEN_EXPIRED)?.pos(0, Math.round(this.height / 2) - 10);
    if (!isTimed || isOver) this.endCountdown();
    if (!isTimed) return;
    this._isInOutTime = true;
    if (isOver) {
      this.writeAmount('');
      return;
    }
    // The cell may be counting for another item: what it says must be this one's at once.
    if (this.stopCountdown) this._limitedTime();
    else this.stopCountdown = this.every(1000, this._limitedTime);
  }

  protected _limitedTime(): void {
    const item = this.dataSource?.data;
    if (!(item instanceof Item) || !item.duration || !item.time) {
      this.endCountdown();
      return;
    }
    const left = item.time - Common.timMgr.serverTime;
    if (left > 0) {
      const color = item.typeFlag === KEPT_WHEN_EXPIRED ? SystemConst.SYSTEM_COLOR_RED_STRING : SystemConst.SYSTEM_COLOR_GREEN_STRING;
      this.writeAmount(TimeUtils.timeMSTostring2(left), color);
      return;
    }
    this.endCountdown();
    this._checkOutTime(item);
  }

  private endCountdown(): void {
    this.stopCountdown?.();
    this.stopCountdown = null;
  }

  // ---- amount ----

  protected _updateAmount(record: RenderData, item: Item | null): void {
    const { numberTxt, numberTxtColor, needAlwaysShowAmount } = record;
    const id = record.id ?? 0;
    if (id > 0 && numberTxt !== undefined && numberTxt !== '') {
      const text = String(numberTxt);
      this.writeAmount(Number.isFinite(Number(text)) ? shortAmount(Number(text)) : text, numberTxtColor);
      return;
    }
    let amount = Math.trunc(Number((record.data as { amount?: number } | undefined)?.amount)) || Number(record.amount) || 0;
    const isVirtual = virtualItems.row(id) !== undefined;
    if (isVirtual && id === PER_LEVEL && record.bySpecialShowAmount) amount *= Game.player.level;
    this.writeAmount(amount > 1 || (needAlwaysShowAmount && !isVirtual) ? shortAmount(amount) : '');
    if (item?.isPutiEquipActItem()) {
      const plate = this.show('__txtmask', true)!;
      plate.skin = `commonuncompress/${ItemStringTable.bodhiskin[(item.typeData.qualityorder ?? 0) % 10]}.png`;
      plate.size(this.width - 2, PLATE_HEIGHT).pos(1, this.height - 1 - PLATE_HEIGHT);
    }
  }

  private writeAmount(text: string, color = '#6bff1b'): void {
    this.hide('__txtmask');
    // Most single things never get a label.
    if (text || this.partIfMade('__font')) this.__font.write(text, color, this.width, this.height);
  }

  protected _updateIconQualityColor(record: RenderData, item: Item | null): void {
    const id = record.id ?? 0;
    const frame = this.__imagecolorbg;
    if (id > 0) {
      const color = virtualItems.row(id)?.color ?? item?.shownColor ?? (record.data as { color?: number } | undefined)?.color;
      frame.skin = `itembg/icon_bg_${color || 0}.png`;
    } else frame.skin = EMPTY_FRAME;
    frame.visible = id > 0 || !this.hidesEmptyFrame;
    frame.gray = record.isDisable === true;
    frame.size(this.width, this.height);
  }

  // ---- marks by what the item is ----

  private mark(item: Item | null, hidesTag: boolean): void {
    if (!item && !this.isMarked) return;
    this.isMarked = item !== null;
    for (const { part, rows, scale = 1 } of markGroups) {
      const row = item && !(hidesTag && part === '__imgTag') ? rows.find(({ when }) => when(item)) : undefined;
      if (!row || !item) {
        this.hide(part);
        continue;
      }
      const node = this[part] as Sprite;
      node.scale = scale;
      this.place(node, row, item);
    }
  }

  private place(node: Sprite, row: Mark, item: Item): void {
    const skin = row.skin?.(item);
    node.visible = !row.skin || Boolean(skin);
    if (skin && (node instanceof Image || node instanceof FontClip)) node.skin = skin;
    if (row.text && node instanceof FontClip) node.value = row.text(item);
    else if (row.text && node instanceof Label) node.text = row.text(item);
    this.atCorner(node, row.at, row.x, row.y);
  }

  /** Whatever size its picture has when it comes, the mark keeps to its corner. */
  private atCorner(node: Sprite, at: Corner, x = 0, y = 0): void {
    node.anchorX = at === 'rt' || at === 'rb' ? 1 : 0;
    node.anchorY = at === 'lb' || at === 'rb' ? 1 : 0;
    node.pos((at === 'r' ? this.width : node.anchorX * this.width) + x, node.anchorY * this.height + y);
  }

  protected _setJinShenImageTag(item: Item | null): void {
    const count = item && isGoldenBody(item) && item.bless > 0 ? JinShenEquipUtils.getEquipLev(item.bless).length : 0;
    if (!count) {
      this.destroyParts('stars');
      return;
    }
    const { stars } = this;
    stars.removeChildren(true);
    for (let i = 0; i < count; i++) {
      const star = stars.addChild(new Image());
      star.skin = 'itembg/img_s.png';
      star.pos(13 * i, 0);
    }
  }

  // ---- potion ----

  /** Shows how long the potion in the pack cannot be taken. */
  cdTweenInit(): void {
    this.stopCooldown?.();
    this.stopCooldown = null;
    const item = this.dataSource?.data;
    if (!(item instanceof Item) || item.itemTypeId !== ItemConst.BUY_MEDIC_NEED || item.position !== ItemPosition.ITEMPOSITION_NORMALPACK) return;
    const stopListening = this.listen(ModuleEvent.medic_cd_change, this.startCooldown);
    this.stopCooldown = () => {
      stopListening();
      this._tweenLiteCD?.clear();
      this.hide('__mask');
    };
    this.startCooldown();
  }

  private startCooldown(): void {
    const left = Logics.systemSetLogic.getBloodCD() - Common.timMgr.serverTime;
    if (left > 0) this._lockedTimeCheck(Math.min(left, POTION_COOLDOWN_MS), POTION_COOLDOWN_MS);
  }

  /** Runs the mask from what is left of the whole time down to nothing. */
  protected _lockedTimeCheck(left: number, whole: number): void {
    this._tweenLiteCD?.clear();
    const { __mask, width, height } = this;
    __mask.visible = true;
    __mask.clipRect = { x: 3, y: 3, width: width - 6, height: height - 6 };
    this.cooldown = left / whole;
    this._tweenLiteCD = Tween.to(this, { cooldown: 0 }, left, Ease.linear, () => this.hide('__mask'));
  }

  /** Share of the cooldown that is left; writing it draws the mask. */
  protected get cooldown(): number { return this._range; }
  protected set cooldown(share: number) {
    this._range = share;
    const { width, height } = this;
    Graphics.of(this.__mask).clear().drawPie(width / 2, height / 2, width, -90, -90 + 360 * share, this._color, 0.6);
  }

  // ---- up arrow ----

  /** Better than what the player wears. A gift of which one thing is chosen shows it when one of them is. */
  upTag(show = false): void {
    this._clearTween();
    const gift = show ? undefined : optionalGifts.row(this.dataSource?.id ?? 0);
    const hasBetter = gift && rewardsOf(gift.rewards).some((reward) => Logics.itemLogic.checkIsBatter(Item.fromTypeId(reward.item)));
    const arrow = this.show('__imageup', show || hasBetter);
    if (!arrow) return;
    // The grade of a piece fills the foot of its cell, the two words of a realm half of it.
    const isAtFoot = (name: PartName): boolean => { const mark = this.partIfMade(name); return Boolean(mark?.visible && mark.anchorY === 1); };
    const y = isAtFoot('__imgTag') || isAtFoot('__imgRealm') ? 14 : isAtFoot('__level') ? 28 : 46;
    arrow.size(18, 20).pos(show ? Math.floor((49 * this.width) / 64) - 4 : 0, Math.floor((y * this.height) / 64) - 4);
    if (show) this._setImgTween(-10);
  }

  /** Lets the arrow rise and sink for as long as the cell is shown. */
  protected _setImgTween(by: number): void {
    const arrow = this.__imageup;
    Tween.to(arrow, { y: arrow.y + by }, 700, Ease.sineInOut, () => this._setImgTween(-by));
  }

  protected _clearTween(): void {
    const arrow = this.partIfMade('__imageup');
    if (arrow) Tween.clearAll(arrow);
  }

  // ---- life ----

  protected override onDisable(): void {
    this.offAll();
    Common.tipsManager?.unregister(this);
    if (this.isOffering) Common.tipsManager?.directClose(itemTips(), this);
    this.endCountdown();
    this.stopCooldown?.();
    this.stopCooldown = null;
    this._clearTween();
    this.destroyParts('packLock', 'stars');
    super.onDisable();
  }

  protected override dragPicture(): Image {
    const picture = new Image();
    picture.skin = this.icon.skin;
    return picture.size(this.icon.width, this.icon.height).pos(0, 0);
  }
}
REG('code/game/modules/item/ui/ItemIconRender', ItemIconRender);
REG('ItemIconRender', ItemIconRender);

// What a cell tells is read when the tip opens: it may have been emptied since it was registered.

function textTold(this: ItemIconRender): string | undefined {
  return this.dataSource?.tipText;
}

/** Currencies are explained by items. */
function currencyTold(this: ItemIconRender): unknown {
  const { itemid } = virtualItems.row(this.dataSource?.id ?? 0) ?? {};
  return itemid ? Item.fromTypeId(itemid) : this.dataSource;
}

let cells: LinkListPool<ItemIconRender> | undefined;

function pool(): LinkListPool<ItemIconRender> {
  return (cells ??= new LinkListPool(ItemIconRender, 400));
}
