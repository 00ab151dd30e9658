/*
 * Shows the gems of one worn piece on one page, and sets, raises, swaps or unlocks them. Two
 * choices steer everything: page, and the position held by slots; ownPlace and places turn them
 * into the keys under which gems.set keeps the gems. The one-press button builds a queue once and
 * works it off through running, one request per answer, with the gemRaised event as the signal to
 * go on. When no run is under way, the same event may move the choice to the next piece with
 * something to do.
 */
import { numbersFrom } from '#engine/counts';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { equipPositionOr, getGemId } from '#game/items/gemPlaces';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { confirm } from '#game/module/screens';
import { once } from '#game/net/once';
import { Repeated } from '#game/net/Repeated';
import { ProfileConst } from '#game/player/ProfileConst';
import { can } from '#game/shop/costs';
import { SlotCells } from '#game/ui/gear/SlotCells';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { ForgeGemViewUI } from '#layouts/forge/ForgeGemViewUI';
import type { SceneName } from '#game/ui/scenery';
import { ForgeEName } from '../ForgeEName';
import { forgeModule } from '../ForgeModule';
import { ForgeStringTable as T } from '../ForgeStringTable';
import { forgePlaces } from '../forging';
import { isWorn } from '../GemLogic';
import {
  firstOf,
  gemPages,
  inlayRefusal,
  isAtTop,
  isBetterThere,
  isOpen,
  isPageGem,
  isReached,
  lockItem,
  lockPrices,
  pageGems,
  slotOf,
  smallLevels,
  smallSlots,
  TIERS,
  tierOf,
} from '../gems';
import { gemItem, gemText } from './gemText';
import { type GemTab, GemTabRender } from './GemTabRender';
import { emptyPlace } from './forgeLines';

/** The mall's row of what opens slots. */
const LOCK_GOODS = 79_800_007_750;
const numbers = numbersFrom(1, 12);
/** The cells in use, by how many small slots a page shows. */
const cellsFor: Readonly<Record<number, readonly number[]>> = { 3: [2, 3, 4], 4: [1, 2, 4, 5], 5: [1, 2, 3, 4, 5] };
/** Behind each page, in turn: the gems are of the sun, the moon and the stars. */
const grounds: readonly SceneName[] = ['cloudSea', 'moonPalace', 'starHall'];
const { format } = StringUtils;

/** Sets, raises and takes out gems of a worn piece. */
export class ForgeGemView extends ForgeGemViewUI {
  /**
   * The module's shared gem state, not a copy: changes from anywhere else are seen at the next
   * draw.
   */
  private readonly gems = forgeModule.gems;
  private readonly tabs = this.__tabList.of(GemTabRender, 'selectable');
  private page = gemPages.row(1);
  private readonly slots = new SlotCells({
    positions: forgePlaces,
    cells: numbers.map((n) => this[`__item${n as 1}`]),
    texts: numbers.map((n) => this[`__place${n as 1}`]),
    sample: emptyPlace,
    label: (position) => StringTable.EQUIP_POSITION_NAME[position],
    select: this.__selectBox,
    // A cell's mark concerns the shown page alone, so the slots have to be refreshed whenever page
    // changes.
    waits: (position) => this.page !== undefined && forgeModule.hasGemAction(position, [this.page]),
    chosen: () => this.keepDrawn(this.fill),
  });
  /** What the one press still has to do. */
  private queue: number[] = [];
  /** Whether it sets gems; else it raises them. */
  private isToSet = false;
  /**
   * ownPlace depends on both page and piece, so a change of either can be told from it while a run
   * is going.
   */
  private readonly running = new Repeated(this, () => this.ownPlace, () => this.doNext(), () => this.goOn());

  protected override onEnable(): void {
    super.onEnable();
    // Each opening starts at the first page. It is set before the first tab is chosen below, so a
    // call of the handler for that tab finds its page already shown and returns.
    this.page = gemPages.row(1);
    this.tabs.selectHandler = (index: number) => this.choosePage(index);
    this.whileShown(this.slots.open());
    this.keepDrawn(this.mark);
    this.tabs.chooseAnew(0);
    this.listen(ForgeEName.gemRaised, () => (this.running.isRunning ? this.running.came() : this.goOn()));
    this.onClick(this.__btnStartOnce, this.runAll);
    this.onClick(this.__btnPackage, () => Common.dlgMgr.openByName('forge', 'GemPackDialog'));
    this.onClick(this.__gemIcon, this.raisePageGem);
    for (const n of [1, 2, 3, 4, 5] as const) this.onClick(this[`__gem${n}`], () => this.pressSmall(n));
    TIERS.forEach((tier) => {
      const button = this.suitButton(tier);
      Common.tipsManager.register(button, CommonTips, () => this.tierText(tier));
      this.whileShown(() => Common.tipsManager.unregister(button));
    });
    // The gem cells may have been given tip texts by showGem, so their tips are taken off when the
    // view goes.
    this.whileShown(() => {
      for (const cell of [this.__gemIcon, ...[1, 2, 3, 4, 5].map((n) => this[`__gem${n as 1}`])]) Common.tipsManager.unregister(cell);
    });
  }

  private get piece(): number {
    return equipPositionOr(this.slots.position);
  }

  /** The page's own place, and those of the small gems that it shows. */
  private get ownPlace(): number {
    // Slot 1 under the page's own id holds the big gem, one for each page.
    return getGemId(this.page?.id ?? 1, this.piece, 1);
  }

  /**
   * Small gems are kept under 1, whichever page is shown; the page only decides which slot numbers
   * it uses. Without a page there are none.
   */
  private get places(): number[] {
    return this.page ? smallSlots(this.page).map((slot) => getGemId(1, this.piece, slot)) : [];
  }

  private suitButton(tier: (typeof TIERS)[number]): ForgeGemViewUI['__btnGemSuit'] {
    return [this.__btnGemSuit, this.__btnGemSuit2, this.__btnGemSuit3][tier - 1];
  }

  // ---- pages

  private mark(): void {
    const pages = gemPages.rows();
    // With page 1 open and 2 and 3 closed, closed is 1 and two tabs are shown. When all are open
    // it is -1, and the list is taken whole.
    const closed = pages.findIndex(({ id }) => !this.gems.checkTabOpen(id));
    // The open pages, and the first that is still closed.
    this.tabs.array = pages.slice(0, closed < 0 ? pages.length : closed + 1).map((page): GemTab => {
      const opened = this.gems.checkTabOpen(page.id);
      return { id: page.id, name: page.name, isOpen: opened, waits: opened && forgePlaces.some((position) => forgeModule.hasGemAction(position, [page])) };
    });
    this.slots.refresh();
  }

  private choosePage(index: number): void {
    const tab = this.tabs.array[index] as GemTab | undefined;
    // Also ends the call that putting the index back further down may cause, since that tab
    // belongs to the shown page.
    if (!tab || tab.id === this.page?.id) return;
    // With true the player is told why the page is closed; mark asks without it and stays silent.
    if (!this.gems.checkTabOpen(tab.id, true)) {
      this.tabs.selectedIndex = this.tabs.array.findIndex(({ id }) => id === this.page?.id);
      return;
    }
    this.page = gemPages.row(tab.id);
    // The cells must be marked for the new page before next looks for one with something to do. If
    // there is none, the present position is chosen again.
    this.slots.refresh();
    this.slots.choose(this.slots.next() ?? this.slots.position);
  }

  // ---- the chosen piece

  private fill(): void {
    const { gems, page, places } = this;
    // Almost everything below depends on this: with no piece worn, or no page, the gem parts stay
    // hidden.
    const isThere = isWorn(this.slots.position) && page !== undefined;
    // The pictures repeat when there are more pages than grounds: page 4 gives (4 - 1) % 3 = 0,
    // the first again.
    this.__scene.skin = `scene/${grounds[((page?.id ?? 1) - 1) % grounds.length]}.jpg`;
    const used = cellsFor[page?.gemnum ?? 3] ?? cellsFor[3];
    for (const n of [1, 2, 3, 4, 5] as const) {
      // With three small slots the cells in use are 2, 3 and 4: cell 3 has index 1 and shows the
      // second place. Cell 1 has index -1, so place is undefined and the cell is hidden.
      const place = places[used.indexOf(n)];
      const [cell, text] = [this[`__gem${n}`], this[`__lev${n}`]];
      cell.visible = text.visible = isThere && place !== undefined;
      if (!cell.visible) continue;
      this.showGem(cell, place);
      const gem = gems.set[place];
      // A filled slot shows its gem's level, an open empty one nothing, and a locked one the price
      // of opening it.
      text.text = gem ? format(T.level, gem.level) : isOpen(gems, place) ? '' : `${lockPrices[slotOf(place)]} ${itemTypes.row(lockItem)?.name ?? ''}`;
    }
    const own = gems.set[this.ownPlace];
    this.__gemIcon.visible = isThere;
    // Before it is there, it stands there in grey.
    if (own) this.showGem(this.__gemIcon, this.ownPlace);
    else if (isThere) this.__gemIcon.showItem(undefined, { id: gemItem(firstOf(page.gemtype)?.id ?? 0).itemTypeId });
    this.__gemIcon.icon.gray = !own;
    // The lock picture stands for small gems still lacking: it goes once each shown place has one,
    // or the page's gem is set.
    const isShort = isThere && !own && places.some((place) => !gems.set[place]);
    this.__imgSuo.visible = isShort;
    this.__imgBtn.visible = isThere && gems.checkGemInfo(this.ownPlace);
    this.__txtPage.text = isThere ? `${page.name}${own ? ` · ${format(T.level, own.level)}` : ''}` : '';
    // For an empty list every gives true. Without a page that is the case, and isThere then keeps
    // the mark for the maximum hidden.
    const isWhole = places.every((place) => gems.set[place] && isAtTop(gems.set[place]));
    this.__btnStartOnce.visible = isThere && !isWhole;
    this.__imgMax.visible = isThere && isWhole;
    this.__btnStartOnce.label = this.isSetting ? T.setAll : T.raiseAll;
    this.__warning.visible = isThere && places.some((place) => gems.checkGemInfo(place, false));
    this.fillSuits();
  }

  private showGem(cell: ForgeGemViewUI['__gemIcon'], place: number): void {
    // The place has one of three states: a gem is set, it is open and empty, or it is locked. In
    // the last two the spread object overrides the item's id and data; with a gem, false is
    // spread, which adds nothing.
    const gem = this.gems.set[place];
    // A locked slot is the item -1.
    cell.showItem(gemItem(gem?.id ?? 0), {
      notClickTips: true,
      tipText: gem && !isPageGem(gem.id) ? gemText(gem, true) : undefined,
      ...(!gem && (isOpen(this.gems, place) ? { id: 0, data: undefined } : { id: -1, data: undefined, bubble: this.gems.checkGemInfo(place) })),
    });
  }

  /** Each tier shows when the one before is reached, grey until it is itself. */
  private fillSuits(): void {
    // Carries the result from tier to tier, so TIERS must run upwards. If tier 1 is reached and 2
    // is not, 1 is in colour, 2 is visible but grey, and 3 is hidden.
    let isBefore = this.page !== undefined;
    for (const n of TIERS) {
      const tier = this.page && tierOf(this.page.id, n);
      const button = this.suitButton(n);
      const reached = tier !== undefined && isReached(this.gems, this.page!.id, tier, isWorn);
      button.visible = isBefore && tier !== undefined;
      button.gray = !reached;
      button.label = `Bộ ${n}`;
      isBefore &&= reached;
    }
  }

  private tierText(n: number): string {
    const { page } = this;
    const tier = page && tierOf(page.id, n);
    if (!tier) return '';
    return [
      format(T.tier, page.name, n),
      format(T.tierNeed, page.name, tier.gemLevel, pageGems(this.gems, page.id, tier.gemLevel), tier.pieces, smallLevels(this.gems, isWorn), tier.levels),
      ProfileConst.gainText(tier.gain),
    ].join('<br/>');
  }

  // ---- what a press does

  /** Whether one press sets gems; else it raises those that are set. */
  private get isSetting(): boolean {
    // An open empty slot is enough, even if the pack has no gem for it: the press then leads the
    // player to where gems come from. A filled slot counts only if a better gem is at hand.
    return this.places.some((place) => (this.gems.set[place] ? isBetterThere(this.gems, place) : isOpen(this.gems, place)));
  }

  private runAll(): void {
    const { gems } = this;
    // Locked slots never enter the queue; they are opened one by one in pressSmall.
    const open = this.places.filter((place) => isOpen(gems, place));
    const level = (place: number): number => gems.set[place]?.level ?? 0;
    // Fixed for the whole run. Asked again after each gem, isSetting could change halfway and turn
    // a press for setting into one for raising.
    this.isToSet = this.isSetting;
    // The lowest come first, with empty slots counted as level 0. Equal levels keep the order of
    // the slots, as sort is stable: slots 2, 3 and 4 with like gems are served in that order.
    this.queue = open
      .filter((place) => (this.isToSet ? !gems.set[place] || isBetterThere(gems, place) : gems.set[place] && !isAtTop(gems.set[place])))
      .sort((a, b) => level(a) - level(b));
    this.running.run();
  }

  /** The next gem of the piece. Where there is none for it, the player sees where to get one, and it is over. */
  private doNext(): boolean {
    const { gems } = this;
    // The place leaves the queue before its request is made, so each is tried once per press,
    // whatever comes of it.
    let place = this.queue.shift();
    // A gem that was better for several places has gone to the first.
    while (place && this.isToSet && gems.set[place] && !isBetterThere(gems, place)) place = this.queue.shift();
    // The queue is used up, and false says that nothing was asked for.
    if (!place) return false;
    // A set gem with nothing better in the pack is raised; an empty slot, or one with a better gem
    // waiting, goes to inlay.
    return gems.set[place] && !isBetterThere(gems, place) ? gems.upgrade(place) : gems.inlay(place);
  }

  /** Where nothing is left to be done, the next piece is chosen that has something. */
  private goOn(): void {
    const next = this.slots.next();
    // Looks at the shown page alone: work left on another page does not hold the choice at this
    // piece.
    if (this.isPopup && next && this.page && !forgeModule.hasGemAction(this.slots.position, [this.page])) this.slots.choose(next);
  }

  private raisePageGem(): void {
    const { gems, ownPlace } = this;
    // The page's gem is handled by itself and not by the queue, which holds places of small gems.
    if (gems.set[ownPlace]) gems.upgrade(ownPlace);
    else gems.inlay(ownPlace);
  }

  private pressSmall(n: number): void {
    // The same mapping as in fill, from cell to place: of three slots, cell 4 is the third. A cell
    // that the page does not use gives -1 and so no place.
    const place = this.places[(cellsFor[this.page?.gemnum ?? 3] ?? []).indexOf(n)];
    if (!place) return;
    if (isOpen(this.gems, place)) {
      // Only an empty slot can be refused here, with the reason told; a filled one opens the
      // dialog in any case, so its gem can still be handled.
      if (!this.gems.set[place] && !can(inlayRefusal(this.gems, place), 'tell')) return;
      Common.dlgMgr.openByName('forge', 'GemPackDialog', place);
      return;
    }
    const refusal = this.gems.unlockRefusal(place);
    // A refusal in the form of an object leads to the shop instead of a message.
    if (typeof refusal === 'object') Logics.shopLogic.open(LOCK_GOODS);
    else if (can(refusal, 'tell')) {
      // The request goes out only from the confirmation, and for the place that was pressed, even
      // if another piece has been chosen since.
      confirm(format(T.openSlot, lockPrices[slotOf(place)], itemTypes.row(lockItem)?.name), () => once(() => this.gems.proxy.toLockslot(place)));
    }
  }
}
