import type { Dialog } from '#engine/Dialog';
import { popupManager } from '#engine/PopupManager';
import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { report } from '#game/main/report';
import { standAs } from '#game/mainscreen/screenPlan';
import { MapIdConst } from '#game/map/MapIdConst';
import { monstersInMap } from '#game/map/mapTables';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import { once } from '#game/net/once';
import { ShopBuyDialog } from '#game/ui/buy/ShopBuyDialog';
import { darken } from '#game/ui/darken';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { RebornInwildPanelUI } from '#layouts/reborn/RebornInwildPanelUI';
import type { DeathRecord } from './DeathLogic';
import { RebornStringTable } from './RebornStringTable';
import { IN_PLACE, MOST_PILLS, REVIVAL_PILL } from './revival';

const PILL_OFFER = 19600000520;

/** Where the way to the revive point stands alone, and where beside the other. */
const PLACES = { beside: 522, alone: 379 };

/** Tells a fallen player by whose hand, and offers him the ways back. It stands until he lives again, above all windows but the shop that it opens. */
export class ReBoinInwildPanel extends RebornInwildPanelUI {
  static instance: ReBoinInwildPanel | null = null;
  private isReported = false;
  /** The player has asked for pills: until the shop closes, it stands above, and what follows from it. */
  private isBuying = false;

  static getView(): ReBoinInwildPanel {
    const panel = (ReBoinInwildPanel.instance ??= new ReBoinInwildPanel());
    if (panel.parent !== Game.dlgSprite) Game.dlgSprite.addChild(panel);
    return panel;
  }

  static get isOpen(): boolean {
    return ReBoinInwildPanel.instance !== null;
  }

  set dataSource(record: DeathRecord) {
    Logics.deathLogic.take(record);
  }

  closeView(): void {
    if (ReBoinInwildPanel.instance === this) ReBoinInwildPanel.instance = null;
    this.removeSelf();
    this.destroy();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__buttonReborn, this.reviveInPlace);
    this.onClick(this.__buttonBackCity, this.returnToPoint);
    this.listen(ItemEvents.ITEM_COUNT_CHANGE, this.refresh);
    this.listen(ModuleEvent.freeRevivalsChange, this.refresh);
    this.listen(ModuleEvent.mozunboss_returnDeathHurtReduce, this.showReduction);
    this.listen(ModuleEvent.kingsglory_returnDeathHurtReduce, this.showReduction);
    Common.tipsManager.register(this.__btnwenhao, CommonTips, RebornStringTable.TIPS);
    standAs(this, 'revive');
    popupManager.above.set(this, () => !this.isBuying || !isShopOpen());
    this.hear(popupManager, 'closing', (dialog: Dialog) => { if (dialog instanceof ShopBuyDialog) this.isBuying = false; });
    Common.dlgMgr.showFirst();
    this.whileShown(() => {
      popupManager.above.delete(this);
      Common.dlgMgr.showFirst();
    });
    const dark = darken(this);
    this.whileShown(() => dark.destroy());
    // Who lies there sees the world without its colours.
    Common.world?.renderer?.tint([0.8, 0.8, 0.85], true);
    this.whileShown(() => Common.world?.renderer?.tint());
    this.refresh();
    this.every(1000, this.tick);
  }

  /** Shows what is known of the death now. */
  refresh(): void {
    if (!this.isPopup) return;
    const { commonLogic, deathLogic, mapLogic } = Logics;
    const { killerName, lost } = deathLogic;
    this.__killname.innerHTML = killerName && StringUtils.format(RebornStringTable.KILLER_NAME_MODEL, killerName);
    const canStay = !this.mustLeave;
    const free = mapLogic.isinCrossServerCampMap() ? 0 : commonLogic.freeDeathTimes;
    this.__buttonReborn.visible = canStay;
    this.__buttonReborn.label = mapLogic.isDaHuangBossMap() ? StringTable.reviveHere : 'Hồi sinh tại chỗ';
    this.__lblhavecard.visible = this.__img2.visible = canStay && free > 0;
    this.__lblhavecard.innerHTML = StringUtils.format(RebornStringTable.REBORN_FREE_TIMES, free);
    this.__labelName.visible = canStay && free <= 0;
    if (this.__labelName.visible) this.__labelName.showItem(Item.fromTypeId(REVIVAL_PILL, this.pills));
    const place = canStay ? PLACES.beside : PLACES.alone;
    this.__buttonBackCity.x = this.__txtDesc.x = this.__img3.x = place;
    this.__publishTime.x = place + this.__buttonBackCity.width + 12;
    this.__buttonBackCity.label = RebornStringTable.BTNWORD[this.wayBack];
    this.showLine(lost ? lossOf(lost) : commonLogic.lianxuDeath > 0 ? StringUtils.format(RebornStringTable.LIANXUDEATH, commonLogic.lianxuDeath) : '');
    this.__btnwenhao.visible = commonLogic.lianxuDeath > 0;
    this.askReduction();
    this.tick();
    this.report();
  }

  /** Counts down to the moment when the way back opens, then to that when nobody asks any more. */
  private tick(): void {
    const { punishEndMs, rebornEndMs } = Logics.deathLogic;
    const now = Common.timMgr.serverTime;
    const held = Math.max(0, Math.ceil((punishEndMs - now) / 1000));
    const left = Math.max(0, Math.ceil((rebornEndMs - now) / 1000));
    this.__publishTime.value = String(held).padStart(2, '0');
    this.__publishTime.visible = held > 0;
    this.__txtDesc.text =
      held > 0 ? RebornStringTable.Reborn_daojishi : left > 0 ? StringUtils.format(RebornStringTable.REBORN_PANEL_AUTO_REBORN_MODEL, left) : '';
    this.__img3.visible = this.__txtDesc.text !== '';
    this.__buttonBackCity.mouseEnabled = held <= 0;
    this.__buttonBackCity.gray = held > 0;
  }

  /** Free as often as the day allows, then for pills: one more with each death in a row. */
  private reviveInPlace(): void {
    const { commonLogic, deathLogic, itemLogic, mapLogic } = Logics;
    if (!deathLogic.isDead) return;
    if (commonLogic.freeDeathTimes <= 0 && itemLogic.checkItemCountInPackage(REVIVAL_PILL) < this.pills) return this.sellPills();
    deathLogic.inPlace.ask();
    // Two quick presses pay for one revival.
    once(() => Game.commander.msgAction.quickReborn(IN_PLACE), Commands.MSG_STATUS);
    commonLogic.toQueryVipLessFreeTime();
    // The player may live again, and this panel be gone, before that.
    if (mapLogic.isImmortalTreeFightMap()) Common.timMgr.setTimeout(null, () => Common.evtMgr.dispatch(ModuleEvent.rebornInTreeBoss), 500);
  }

  private sellPills(): void {
    this.isBuying = true;
    Logics.shopLogic.open(PILL_OFFER);
  }

  private returnToPoint(): void {
    if (Logics.deathLogic.isDead) Logics.deathLogic.leave();
  }

  private get pills(): number {
    return Math.min(MOST_PILLS, Math.max(1, Logics.commonLogic.lianxuDeath));
  }

  /** Maps on which nobody gets up where he fell. */
  private get mustLeave(): boolean {
    const { mapLogic } = Logics;
    return mapLogic.mapId === MapIdConst.KINGSGLORY || mapLogic.isinCrossServerCampMap() || mapLogic.isinCampWarfareMap();
  }

  /** To the city, to a point of the map, or anywhere on it. */
  private get wayBack(): number {
    const { mapLogic } = Logics;
    if (mapLogic.isAbattoirMap()) return 2;
    const stays =
      mapLogic.isshengshoudian() ||
      mapLogic.isWorldBossMap() ||
      mapLogic.isZhanMengBossMap() ||
      mapLogic.isHuangChengMap() ||
      mapLogic.isinCrossServerCampMap() ||
      mapLogic.isLegendaryLordBossMap();
    return stays ? 1 : 0;
  }

  // ---- what deaths change on some maps ----

  private askReduction(): void {
    const { mapId } = Logics.mapLogic;
    if (mapId === MapIdConst.ZHANMENGBOSS_MAP) Common.evtMgr.dispatch(ModuleEvent.mozunboss_onGetDeathHurtReduce);
    if (mapId === MapIdConst.KINGSGLORY) Common.evtMgr.dispatch(ModuleEvent.kingsglory_onGetDeathHurtReduce);
  }

  private showReduction(text: string): void {
    if (text) this.showLine(text);
  }

  private showLine(text: string): void {
    this.__lianxudeathnum.innerHTML = text;
    this.__lianxudeathnum.visible = this.__lianxudi.visible = text !== '';
  }

  /** Once for each death, as soon as the killer is known: the player may lie there before. */
  private report(): void {
    const { killerName } = Logics.deathLogic;
    if (!killerName || this.isReported) return;
    this.isReported = true;
    const here = monstersInMap.row(Logics.mapLogic.mapId)?.map(({ monster }) => monstertype.row(monster)) ?? [];
    const killer = here.find((row) => row?.name === killerName);
    if (killer) report('killedByMonster', killer.id, killer.name);
  }
}

function isShopOpen(): boolean {
  const shop = Common.dlgMgr.getDialog(ShopBuyDialog);
  return shop !== null && popupManager.isOpen(shop);
}

/** What a death costs where lives are counted. */
function lossOf({ hpjyDropItem = 0 }: DeathRecord): string {
  return hpjyDropItem > 0 ? StringUtils.format(RebornStringTable.REBORN_HPJY_STR1, hpjyDropItem) : RebornStringTable.REBORN_HPJY_STR2;
}
