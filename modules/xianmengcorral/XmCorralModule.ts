import { CoreEName } from '#core/EName';
import { listOf } from '#engine/counts';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { corralPoints } from '#game/items/itemLookups';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import { type Chest, opensNow } from '#game/ui/chestDialog';
import { corralChests, pointsOf } from './corralTables';
import { XmCorralProxy } from './XmCorralProxy';
import { type CorralPen, HOURS, PENS } from './XmCorralRecords';
import { XmCorralStringTable } from './XmCorralStringTable';

const HOUR_MS = 3_600_000;

export const XmCorralEName = {
  /** Pens, points or prizes have changed. */
  refresh: CoreEName.getNext(),
  dots: CoreEName.getNext<[]>(),
};

/** The guild's nine pens: little beasts earn points there, the strongest is worshipped. */
export class XmCorralModule extends ModuleBase {
  readonly proxy = new XmCorralProxy(this);
  override readonly dots = new Dots(F.XIANMENG_CORRAL, {
    chest: () => this.chests.some(opensNow),
    worship: () => this.checkMoBaiAward(),
    pens: () => Logics.commonLogic.myxianmengInfo !== undefined && this.hasFreePen && this.callsFor(undefined),
  }, XmCorralEName.dots);

  /** The pens that hold a beast, by their number from 1. */
  corralArrs: Record<number, CorralPen> = {};
  /** The player's own beast there; 0 none. */
  corralEquip = 0;
  /** The strongest of all. */
  corralRank: CorralPen | undefined;
  currPoints = 0;
  private mask = 0;
  private hasWorshipped = false;

  protected override registerUI(): void {
    DialogUtils.register(F.XIANMENG_CORRAL, 'xianmengcorral.XianMengCorralDialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.XianMengName, this.ask);
  }

  protected override newDay(): void { this.ask(); }
  /** The pens open and close by the clock, and what beasts have earned may open a chest. */
  override timeHoursChange(): void { this.ask(); }

  /** Without a guild there is no corral. */
  private ask(): void {
    if (!Logics.commonLogic.myxianmengInfo) {
      this._onCorralQuery(0, []);
      this.onCorralPrizeflag(0, false);
      return;
    }
    this.proxy.toQuery();
    this.proxy.toPrizeflag();
  }

  // ---- questions

  /** The places where beasts are worn that may come here. */
  get equipPos(): number[] { return corralPoints.rows().flatMap(({ pos }) => pos.split('|').map(Number)); }
  getEquipPos(itemTypeId: number): number { return itemTypes.row(itemTypeId)?.equipposition ?? 0; }
  computePoint(item: Item): number { return pointsOf(item.itemTypeId, this.getEquipPos(item.itemTypeId)); }
  private pointsIn(pen: CorralPen | undefined): number { return pen ? pointsOf(pen.itemTypeId, this.getEquipPos(pen.itemTypeId)) : 0; }

  /** The player's beasts that could take a pen, the best first. */
  beastsFor(pen: CorralPen | undefined): Item[] {
    const { itemEquip } = Logics.itemLogic;
    return this.equipPos.flatMap((position) => itemEquip.get(position) ?? [])
      .filter((item) => item.itemTypeId !== this.corralEquip && this.computePoint(item) > this.pointsIn(pen))
      .sort((a, b) => this.computePoint(b) - this.computePoint(a));
  }

  checkMyEquip(pen: CorralPen | undefined): boolean { return this.beastsFor(pen).length > 0; }
  /** The player has a beast for a pen and none there yet, while beasts are brought. */
  callsFor(pen: CorralPen | undefined): boolean { return !this.corralEquip && this.isOpen && this.checkMyEquip(pen); }
  private get hasFreePen(): boolean { return Object.keys(this.corralArrs).length < PENS; }
  checkMyHasEquip(): boolean { return listOf(PENS, (i) => this.corralArrs[i + 1]).some((pen) => this.checkMyEquip(pen)); }
  checkMoBaiAward(): boolean { return this.corralRank !== undefined && !this.hasWorshipped; }
  /** Something waits where such beasts are drawn. */
  getRotateBubble(): boolean { return Logics.dotLogic.waits(F.KRZZZACT); }
  /** Beasts are brought during the day alone. */
  get isOpen(): boolean {
    const hour = (Common.timMgr.serverTime - Common.timMgr.getTargetTime(0)) / HOUR_MS;
    return hour >= HOURS.opens && hour < HOURS.closes;
  }

  checkAward(id: number): boolean { return Math.floor(this.mask / 2 ** id) % 2 === 1; }
  checkSginIndex(id: number, need: number): boolean { return this.currPoints >= need && !this.checkAward(id); }

  get chests(): Chest[] {
    return corralChests.rows().map(({ id, points, item, num }) => ({
      id, words: '', have: this.currPoints, need: points, isTaken: this.checkAward(id), prize: [{ item, num }], take: () => this.proxy.toAwardPrize(id),
      ...(this.currPoints < points && { refusal: XmCorralStringTable.notReached }),
    }));
  }

  /** "Chuông Tiểu Linh của Mai" in the beast's colour. */
  colorString(item: Item, owner: string): string {
    return Logics.itemLogic.colorString(`${item.name} ${XmCorralStringTable.of} ${owner}`, item.color);
  }

  // ---- wishes

  worship(): void {
    if (this.checkMoBaiAward() && Logics.itemLogic.checkPackageCount(1, 'tell')) once(() => this.proxy.toWorship());
  }

  // ---- what the server tells

  _onCorralQuery(points: number, pens: readonly CorralPen[]): void {
    this.corralArrs = Object.fromEntries(pens.map((pen) => [pen.position, pen]));
    this.corralEquip = pens.find(({ playerId }) => playerId === Game.player.id)?.itemTypeId ?? 0;
    this.currPoints = points;
    [this.corralRank] = [...pens].sort((a, b) => b.itemTypeId - a.itemTypeId);
    this.changed();
  }

  onCorralPrizeflag(mask: number, hasWorshipped: boolean): void {
    this.mask = mask;
    this.hasWorshipped = hasWorshipped;
    this.changed();
  }

  private changed(): void {
    this.dots.dataChanged();
    Common.evtMgr.dispatch(XmCorralEName.refresh);
  }
}

export const xmCorralModule = new XmCorralModule();
