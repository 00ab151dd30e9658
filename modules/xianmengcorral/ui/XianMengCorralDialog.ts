/*
 * Draws the guild's corral: the pens with their beasts, the leading beast that can be worshipped,
 * and a row of five chests above a bar of points. The corral module holds the data, and the window
 * keeps little more than its page and the effects that play. A refresh event runs update, which
 * fills the pens and the leader, picks the page and ends in showChests. Paging goes to showChests
 * directly. The leader's name may arrive later, through otherPlayerInfo.
 */
import { listOf } from '#engine/counts';
import { turnBySwipe } from '#engine/swipe';
import type { Effect } from '#game/actors/Effect';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { playOver, Showcase } from '#game/looks/Showcase';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { CellMenu } from '#game/ui/CellMenu';
import { opensNow } from '#game/ui/chestDialog';
import { guildWindow } from '#game/ui/guildWindow';
import { StringUtils } from '#game/utils/StringUtils';
import { XianMengCorralDialogUI } from '#layouts/xianmengcorral/XianMengCorralDialogUI';
import { chestBar, corralChests, figureOf } from '../corralTables';
import { XmCorralEName, xmCorralModule as corral } from '../XmCorralModule';
import { PENS, WORSHIP_ITEM } from '../XmCorralRecords';
import { XmCorralStringTable as T } from '../XmCorralStringTable';
import { type CorralPlace, XianMengCorralRender } from './XianMengCorralRender';

const { format } = StringUtils;
/**
 * The layout has five chest places, and chestBar cuts its pages by its own constant; the two sizes
 * must agree.
 */
const A_PAGE = 5;
const BAR = 415;
/** The middle of the beast in the first pen, from pen to pen, and its size. */
const BEAST = { x: 115, y: 50, right: 188, down: 144, size: 0.58 };
/** Snakes and whales alike fit between the fences. */
const ROOM = { width: 130, height: 92 };
const CHEST_EFFECT = 'ui_huoyuexianhu_baoxiang';
/** Points grow by the minute. */
const ASK_EVERY_MS = 60_000;

export class XianMengCorralDialog extends guildWindow(XianMengCorralDialogUI) {
  override _closeOther = false;
  override _need3D = true;
  private readonly pens = this.__list.of<CorralPlace>(XianMengCorralRender);
  private readonly menu = new CellMenu(this);
  /**
   * Counts from 1, so page 2 begins with chest 6.
   */
  private page = 1;
  /** He looks at chests that are behind him. */
  private hasPagedLeft = false;
  /**
   * Effects now playing over chests. Whatever is pushed here is destroyed by endEffects before the
   * next drawing.
   */
  private readonly effects: Effect[] = [];
  /**
   * Empty until onEnable fills it. As update makes one row for each entry, it has to be filled
   * before update runs.
   */
  private beasts: readonly Showcase[] = [];

  protected override onAwake(): void {
    super.onAwake();
    // The scene takes no mouse input, so models drawn in it cannot catch a click meant for a pen
    // or a chest.
    if (this._scene3D) this._scene3D.mouseEnabled = false;
  }

  protected override onEnable(): void {
    super.onEnable();
    // On reopening, the window goes back to the page of the first chest not yet taken.
    this.hasPagedLeft = false;
    this.__txtWorship.text = itemTypes.row(WORSHIP_ITEM) ? format(T.admired, itemTypes.row(WORSHIP_ITEM)!.name) : '';
    this.listen(XmCorralEName.refresh, this.update);
    // The event also tells of players other than the leader, so the id is compared; this also
    // ensures that a leader exists when showKing reads it.
    this.listen(ModuleEvent.otherPlayerInfo, ({ playerId, szName }) => { if (playerId === corral.corralRank?.playerId) this.showKing(szName); });
    this.onClick(this.__btnWorship, () => corral.worship());
    this.onClick(this.__btnDeploy, () => DialogUtils.show(GameFunNumber.KRZZZACT));
    this.onClick(this.__btnLeft, () => this.turn(-1));
    this.onClick(this.__btnRight, () => this.turn(1));
    this.whileShown(turnBySwipe(this, this.__btnLeft, this.__btnRight));
    // The first chest is read at the click, so the handlers stay right after paging: on page 2 the
    // third place opens chest 6 + 2 = 8.
    this.chests.forEach(({ place }, i) =>
      this.onClick(place, () => Common.dlgMgr.openByName('xianmengcorral', 'XianMengCorralAwardDialog', { id: this.first + i })),
    );
    this.whileShown(this.menu.watch());
    this.whileShown(() => this.endEffects());
    // Three pens stand in a row. The fifth has index 4, thus column 1 and row 1, and its beast
    // stands at x 115 + 188 = 303, y 50 + 144 = 194.
    this.beasts = listOf(PENS, (i) =>
      Showcase.on(this, this._scene3D, { x: BEAST.x + BEAST.right * (i % 3), y: BEAST.y + BEAST.down * Math.floor(i / 3), size: BEAST.size }),
    );
    for (const beast of this.beasts) beast.room = ROOM;
    // New showcases are made at every onEnable, so the old ones must be cleared when the window
    // goes.
    this.whileShown(() => { for (const beast of this.beasts) beast.clear(); });
    this.every(ASK_EVERY_MS, () => corral.proxy.toQuery());
    this.update();
  }

  override onOpened(data?: unknown): void {
    super.onOpened(data);
    // Effects are played only while isPopup is set, so the chests are drawn once more when the
    // window has opened.
    this.showChests();
  }

  /**
   * The order matters: the index in this list is added to the first chest's id.
   */
  private get chests() {
    return [
      { place: this.__chest1, shut: this.__shut1, open: this.__open1, dot: this.__tisp1 },
      { place: this.__chest2, shut: this.__shut2, open: this.__open2, dot: this.__tisp2 },
      { place: this.__chest3, shut: this.__shut3, open: this.__open3, dot: this.__tisp3 },
      { place: this.__chest4, shut: this.__shut4, open: this.__open4, dot: this.__tisp4 },
      { place: this.__chest5, shut: this.__shut5, open: this.__open5, dot: this.__tisp5 },
    ];
  }

  private get first(): number { return A_PAGE * (this.page - 1) + 1; }
  /** The page of the first chest that was not taken. */
  private get lastPage(): number {
    // With chests 1 to 7 taken, the next is 8 and the page is 2. When all are taken the last chest
    // decides, and an empty table still gives page 1. This relies on ids that count up from 1.
    const rows = corralChests.rows();
    const next = rows.find(({ id }) => !corral.checkAward(id))?.id ?? rows.length;
    return Math.max(1, Math.ceil(next / A_PAGE));
  }

  private update(): void {
    const { corralRank: king, corralArrs } = corral;
    const { menu } = this;
    // Pens are keyed from 1, the showcases from 0. Without a beast, a 3D scene or a figure in the
    // table, the showcase is emptied and isSeen is false, which lets the cell show a flat picture
    // of a beast instead.
    this.pens.array = this.beasts.map((beast, i) => {
      const pen = corralArrs[i + 1];
      const id = pen && this._scene3D && figureOf(Item.fromTypeId(pen.itemTypeId).equipposition);
      beast.keep(id ? { code: 12, id } : undefined);
      return { number: i + 1, pen, menu, isSeen: Boolean(id) };
    });
    const hasDeploy = Logics.distributeLogic.isFunctionOpen(GameFunNumber.KRZZZACT) && DialogUtils.xunHunActIsOpen(GameFunNumber.KRZZZACT);
    this.__btnDeploy.visible = hasDeploy;
    this.__tispDeploy.visible = corral.getRotateBubble();
    this.__item.visible = this.__txtWorship.visible = king !== undefined;
    this.__btnWorship.visible = this.__tispWorship.visible = corral.checkMoBaiAward();
    this.__imgHas.visible = king !== undefined && !corral.checkMoBaiAward();
    // The player's own name needs no request. That of another one is asked for, and the listener
    // in onEnable writes it once it comes.
    if (!king) this.__txtKing.text = T.noKing;
    else if (king.playerId === Game.player.id) this.showKing(T.me);
    else Logics.profileLogic.requestOtherPlayerInfo(king.playerId);
    // A refresh moves on to the first chest not taken, unless he has paged back to look at earlier
    // ones.
    if (!this.hasPagedLeft) this.page = this.lastPage;
    this.showChests();
  }

  private showKing(owner: string): void {
    // Needs a leader; both callers check for one first.
    const item = Item.fromTypeId(corral.corralRank!.itemTypeId);
    this.__item.showItem(item);
    this.__txtKing.innerHTML = corral.colorString(item, owner);
  }

  private turn(by: -1 | 1): void {
    this.page = Math.min(this.lastPage, Math.max(1, this.page + by));
    // Turning right ends the looking back, so the next refresh chooses the page again.
    this.hasPagedLeft = by < 0;
    this.showChests();
  }

  private showChests(): void {
    const { page, first } = this;
    // Drawing starts new effects, and without this they would pile up over the chests.
    this.endEffects();
    const all = corral.chests;
    this.chests.forEach(({ place, shut, open, dot }, i) => {
      // Ids count from 1 and the list from 0: on page 2 the first place shows entry 6 + 0 - 1 = 5.
      // A last page with fewer chests hides the places left over.
      const chest = all[first + i - 1];
      place.visible = chest !== undefined;
      if (!chest) return;
      shut.visible = !chest.isTaken;
      open.visible = chest.isTaken;
      dot.visible = opensNow(chest);
      if (dot.visible && this._scene3D && this.isPopup) this.effects.push(playOver(this._scene3D, CHEST_EFFECT, place));
    });
    // With exactly the points of the second chest on page 1, chestBar gives 0.4 and the bar is 166
    // wide.
    this.__imgBar.width = BAR * chestBar(page, corral.currPoints);
    // The goal is the page's last chest: of 8 chests, page 2 takes entry 7. Without chests it is
    // 0.
    this.__txtPoints.text = `${T.penPoints} ${corral.currPoints}/${all[Math.min(all.length, A_PAGE * page) - 1]?.need ?? 0}`;
    this.__btnLeft.disabled = page === 1;
    this.__btnRight.disabled = page >= this.lastPage;
  }

  private endEffects(): void {
    // Splicing empties the list as it hands the effects over, so none is destroyed twice.
    for (const effect of this.effects.splice(0)) effect.destroy();
  }
}
