import { frames } from '#engine/frames';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { storage } from '#engine/storage';
import { Common } from '#game/Common';
import { Followed, type Follower, workOut } from '#game/data/Followed';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { EEfectFontType } from '#game/floats/EEfectFontType';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { tellNeed } from '#game/items/needs';
import { ownedAmount } from '#game/items/owned';
import { rewardsOf } from '#game/items/rewards';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { arrangeSoon } from '#game/mainscreen/screenPlan';
import { DialogUtils } from '#game/module/DialogUtils';
import { openUnasked, openOnceStoryWaits } from '#game/module/openUnasked';
import { openShared, showView, SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import { RemindKind } from '#game/remind/RemindData';
import { StatusType } from '#game/status/StatusType';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import type { MapChangedInfo, StatusChangedInfo } from '#game/WorldEvent';
import { monthCards } from './monthCards';
import { attributeChange, PlayerAttrib } from './PlayerAttrib';
import { lifetimeCard, privilegeCards } from './privilegeCards';
import { VipCardEName } from './VipCardEName';
import { VipCardStringTable } from './VipCardStringTable';
import { VipCardType } from './VipCardType';

const { VIP_SILVER_CARD, VIP_GOLDEN_CARD, VIP_KING_CARD } = VipCardType;
const KINDS = [1, 2, 3];
/** The trial comes as a card of its own. */
const TRIAL = 9;
const CLOCKS_DIFFER_MS = 60_000;
/** A card that runs for longer is held for good. */
const FOREVER_DAYS = 3650;
/** A card may be renewed during its last days. */
const RENEWAL_DAYS = 7;

/** By card kind. */
const activationItem = [0, 980001071, 980001072, 980001073];
const permanentItem = [0, 980001074, 980001075, 980001076];
const dailyReward = [0, 200_000, 500_000, 1_000_000];

/** The acts of the card requests. */
const Act = { claim: 2, rewards: 3 } as const;

/** The privilege cards: silver, gold and king, month and season card, the direct-buy gift and the trial. */
export class VipCardLogic extends LogicBase {
  /** The card whose daily reward was claimed last. */
  clickType = 1;

  // The last day of month and season card (YYMMDD, 0 for none), and the days left with today; -1 without a card.
  monthcardday = 0;
  seasoncardday = 0;
  monthcardlast = -1;
  seasoncardlast = -1;
  monthaward = false;
  seasonaward = false;

  // The direct-buy gift.
  buyEndTime = 0;
  hasbuy = false;

  vipcardBubble = false;
  yuecardBubble = false;
  /** Set by the helper feature, which then calls `check`. */
  helperBubble = false;

  /** What makes a card run is put away, thrown out and used. */
  private readonly follower: Follower = { dataChanged: () => frames.callLater(this, this.check) };
  private readonly endTimes: number[] = [];
  private readonly cards = new Followed<number>();
  /** 1 when the last record had an end, 0 when it had none; unset before the first. */
  private readonly activated: (0 | 1 | undefined)[] = [];
  private rewardState = 0;
  private expiryTask = -1;
  private giftTask = -1;
  private readonly reminders = [0, ...KINDS].map(
    () => new SingleView<Sprite & { cardtype: number; itemID: number }>('vipcard', 'ActiveRemindView', (view) => Logics.mainScreenLogic.addViewClean(view)),
  );
  private readonly trialNotice = new SingleView<Sprite & { giveWay(): void }>('vipcard', 'TiyanSkillView', (view) => {
    Game.uiTopSprite.addChild(view);
    arrangeSoon();
  });
  private trialEnd = 0;
  private trialTask = -1;
  /** A trial has run since the game was started: one that was over before has no place in the corner. */
  private hasTried = false;

  constructor() {
    super();
    // Who has a card for good needs no more of it, and one is enough for that.
    tellNeed(this, (type) => {
      const kind = type === lifetimeCard ? VIP_KING_CARD : KINDS.find((one) => activationItem[one] === type || permanentItem[one] === type);
      if (!kind) return undefined;
      if (this.calLastDay(kind) > FOREVER_DAYS) return 0;
      return activationItem[kind] === type ? undefined : Math.max(0, 1 - ownedAmount(type));
    });
  }

  get isMonthCared(): boolean {
    return this.monthcardlast >= 0;
  }

  get isSeasonCard(): boolean {
    return this.seasoncardlast >= 0;
  }

  /** Everything ever recharged, as the server counts. */
  get recharge(): number {
    return Logics.commonLogic.totalrecharge;
  }

  /** Everything ever recharged in real money. */
  get rmbRecharge(): number {
    return this.recharge / 100;
  }

  /** When the trial ends, in milliseconds; 0 without one. */
  get endTime(): number {
    return this.trialEnd;
  }

  // ---- What the program asks

  hasCard(kind: number): boolean {
    this.cards.read(kind);
    return (this.endTimes[kind] ?? 0) > Common.timMgr.serverTime;
  }

  /** The card was activated once. */
  isActivetd(kind: number): boolean {
    this.cards.read(kind);
    return this.activated[kind] === 1;
  }

  hasGainTodayVipCardReward(kind: number): boolean {
    return (this.rewardState & (1 << (kind - 1))) !== 0;
  }

  /** Days left, the one that has begun included. A card just bought for 14 days has 14, though the clocks differ a little. */
  calLastDay(kind: number): number {
    if (!this.hasCard(kind)) return 0;
    const left = this.endTimes[kind] - Common.timMgr.serverTime;
    return Math.max(1, Math.ceil((left - CLOCKS_DIFFER_MS) / DAY_MS));
  }

  canXuqi(kind: number): boolean {
    return this.hasCard(kind) && this.calLastDay(kind) <= RENEWAL_DAYS;
  }

  /** The player holds what makes the card last for good. */
  hasForeverCard(kind: number): boolean {
    return this.calLastDay(kind) <= FOREVER_DAYS && Logics.itemLogic.checkItemCountInPackage(permanentItem[kind]) > 0;
  }

  /** He has had the card, and neither has it for good nor holds what does that. */
  mayLastForGood(kind: number): boolean {
    return this.isActivetd(kind) && this.calLastDay(kind) <= FOREVER_DAYS && !this.hasForeverCard(kind);
  }

  /** What activates the card for the first time, where he has never had the card and has nothing that does it. */
  missingItem(kind: number): number | undefined {
    this.cards.read(kind);
    return this.activated[kind] === 0 && !ownedAmount(activationItem[kind]) ? activationItem[kind] : undefined;
  }

  /** The player holds what activates the card for the first time; what makes it last for good does not. */
  hasActiveCard(kind: number): boolean {
    return Logics.itemLogic.checkItemCountInPackage(activationItem[kind]) > 0;
  }

  toGainVipCardReward(kind: number): void {
    const { msgAction } = Game.commander;
    once(() => msgAction.toSendVipCardActions(Act.claim, kind));
    // Which rewards are taken the server tells when asked.
    msgAction.toSendVipCardActions(Act.rewards);
  }

  /** An item was used that makes a card run: how long it does the server tells when asked. */
  askUsed(itemTypeId: number): void {
    if (itemTypeId === lifetimeCard || activationItem.includes(itemTypeId) || permanentItem.includes(itemTypeId)) Game.commander.msgAction.toQueryVipCardInfo();
  }

  /** Uses what activates the card, for its time or for good. Who has none is shown where to get it. */
  activate(kind: number, how?: 'forGood'): void {
    const typeId = (how ? permanentItem : activationItem)[kind];
    const item = Logics.itemLogic.getItemByType(typeId);
    if (item) Logics.itemLogic.useItem(item);
    else DialogUtils.show(F.QUANMINZANZHU, 0);
  }

  /** Buys a further time of the card for real money. */
  renew(kind: number): void {
    const row = privilegeCards.row(kind);
    if (row) Logics.daBaoBiLogic.toCharge(row.activationprice, row.giftid, VipCardStringTable.BUYCARDNAME[kind]);
  }

  /** Month card (1) and season card (2): the days left with today, and whether today's gifts were taken. */
  monthCard(kind: number): { days: number; isTaken: boolean } {
    return kind === 1 ? { days: this.monthcardlast, isTaken: this.monthaward } : { days: this.seasoncardlast, isTaken: this.seasonaward };
  }

  toGainMonthCard(kind: number): void {
    if (Logics.itemLogic.holds(rewardsOf(monthCards[kind - 1].items), 'tell')) once(() => Game.commander.msgAction.toGainMonthCard(kind));
  }

  // ---- World events

  override loginOk(): void {
    const { msgAction } = Game.commander;
    msgAction.toSendVipCardActions(Act.rewards);
    msgAction.toQueryVipCardInfo();
    msgAction.queryRecharge();
    if (this._isLoginOk) return;
    DialogUtils.register(F.VIP_CARD, 'vipcard.VipCardDialog');
    DialogUtils.register(F.HAOLIZHIGOU, 'vipcard.HaolibuyDialog');
    DialogUtils.registerFunc(F.MONTHANDSEASONCARD, this, () => DialogUtils.show(F.VIP_CARD, F.MONTHANDSEASONCARD));
    // Hints that speak of the first recharge, or of more of a trial, lead to where these are had.
    DialogUtils.registerFunc(F.SHOUCHONGHAOLI, this, () => DialogUtils.show(F.SHOUCHONGFULI));
    DialogUtils.registerFunc(F.SECONDRECHARGE, this, () => DialogUtils.show(F.VIP_CARD));
    Logics.mainScreenLogic.registerIcon(F.VIP_CARD);
    this.showGiftIcon();
    const bus = Common.evtMgr;
    bus.listen(ItemEvents.ITEM_CLIENT_ADDED, this, this.onItemAdded);
    bus.listen(attributeChange(PlayerAttrib.ATTRIB_LEV), this, this.check);
    bus.listen(ModuleEvent.distribute_open, this, (funId) => funId === F.VIP_CARD && this.check());
    bus.listen(attributeChange(PlayerAttrib.ATTRIB_EMONEY2), this, this.onEmoneyChange);
    bus.listen(ModuleEvent.task_finishable, this, this.check);
    bus.listen(ModuleEvent.monthzuanshigiftwarng, this, this.check);
    bus.listen(ModuleEvent.monthandseasoncardinfo, this, this.onMonthCards);
    bus.listen(ModuleEvent.paid, this, () => msgAction.toQueryVipCardInfo());
  }

  override midNight(): void {
    this.rewardState = 0;
    this.monthaward = this.seasonaward = false;
    this.countDays();
    this.check();
    Common.evtMgr.dispatch(VipCardEName.refreshMonhcardBubble);
    Common.evtMgr.dispatch(ModuleEvent.vipCardInfoChange);
  }

  /** It would lie over the cover of the next map. */
  override preChangeMap(): void { this.trialNotice.shown?.giveWay(); }

  override onMapChanged(info: MapChangedInfo): void {
    super.onMapChanged(info);
    this.showTrialView();
  }

  override onStatusChanged(info: StatusChangedInfo): void {
    super.onStatusChanged(info);
    if (info.roleID === Game.player?.id && info.changedIDs.includes(StatusType.cardTrial)) this.setFullScreenPickup();
  }

  // ---- Answers of the server

  /** A card runs to YYYYMMDDhhmmss, or not at all for 0. */
  onVipCardInfo(kind: number, endTime: number): void {
    const end = TimeUtils.millSecondByTimeString(endTime, 'YYYYMMDDhhmmss');
    if (kind === TRIAL) {
      // A login after a lost line tells of the same one again, of its end too.
      const isNew = end !== this.trialEnd;
      this.trialEnd = end;
      if (isNew || end > Common.timMgr.serverTime) this.checkTrial(isNew);
      return;
    }
    const isKingNew = kind === VIP_KING_CARD && endTime !== 0 && this.activated[kind] === 0;
    this.activated[kind] = endTime === 0 ? 0 : 1;
    const before = this.endTimes[kind] ?? 0;
    this.endTimes[kind] = end > Common.timMgr.serverTime ? end : 0;
    this.cards.changed(kind);
    this.watchExpiry();
    if (this.endTimes[kind] !== before) Common.evtMgr.dispatch(ModuleEvent.vip_change);
    Common.evtMgr.dispatch(VipCardEName.refreshButtons, false, isKingNew);
    if (this.hasCard(VIP_SILVER_CARD)) {
      Logics.itemLogic.useStoredExperience();
      Common.evtMgr.dispatch(VipCardEName.closeActiveRemind);
    }
    this.setFullScreenPickup();
    this.check();
    Common.evtMgr.dispatch(ModuleEvent.vipCardInfoChange);
  }

  /** Bit n - 1: today's reward of card n was taken. */
  onQueryVipCardRewardState(state: number): void {
    if (state === this.rewardState) return;
    this.rewardState = state;
    if (Common.dlgMgr.getDialogByName('vipcard', 'VipCardDialog')?.isPopup) {
      Logics.effectFont.show(`+${dailyReward[this.clickType]}`, stage.mouseX, stage.mouseY, EEfectFontType.YUANBAO, 0);
      Common.evtMgr.dispatch(VipCardEName.refreshButtons, true, false);
    }
    this.check();
  }

  private onMonthCards({ param1, param2, param3, param4 }: { param1: number; param2: number; param3: number; param4: number }): void {
    if (param1 === 1 && param2 === 1) {
      this.monthcardday = param3;
      this.monthaward = param4 === 1;
    } else if (param1 === 1 && param2 === 2) {
      this.seasoncardday = param3;
      this.seasonaward = param4 === 1;
    } else if (param1 === 3) {
      this.buyEndTime = TimeUtils.millSecondByTimeString(param2, 'YYYYMMDDhhmmss');
      this.hasbuy = param3 === 1;
      this.showGiftIcon();
      Common.evtMgr.dispatch(VipCardEName.refreshGift);
    }
    this.countDays();
    this.check();
    Common.evtMgr.dispatch(VipCardEName.refreshMonhcardBubble);
    Common.evtMgr.dispatch(ModuleEvent.vipCardInfoChange);
  }

  /** Silver or the day's recharge has changed: a price gate may have opened. */
  onEmoneyChange(): void {
    this.check();
  }

  // ---- Red dots and reminders

  /** Finds out whether there is something to do at the cards, and marks their icon. */
  check(): void {
    const icon = Logics.mainScreenLogic.getRegisterNotifyData(F.VIP_CARD);
    if (!icon) return;
    icon.isShow = Logics.distributeLogic.isFunctionOpen(F.VIP_CARD);
    this.vipcardBubble = workOut(this.follower, () => KINDS.some((kind) => {
      if (!this.hasCard(kind)) return this.isActivetd(kind) ? this.hasForeverCard(kind) : this.hasActiveCard(kind);
      return !this.hasGainTodayVipCardReward(kind) || (this.canXuqi(kind) && this.hasForeverCard(kind));
    }));
    this.yuecardBubble = (this.isSeasonCard && !this.seasonaward) || (this.isMonthCared && !this.monthaward);
    icon.bubble = this.vipcardBubble || this.yuecardBubble || this.helperBubble ? 1 : 0;
    Common.evtMgr.dispatch(VipCardEName.refreshWarning);
  }

  /** Tells that a card has run out. */
  checkTimeOutRemind(kind: number): void {
    Logics.notifyLogic.showRemind({ remindType: RemindKind.cardEnded, mainID: kind, params: kind, priority: 2, isDue: () => !this.hasCard(kind) });
  }

  private onItemAdded(item: Item): void {
    if (permanentItem.includes(item.itemTypeId)) this.check();
    const kind = activationItem.indexOf(item.itemTypeId);
    if (kind <= 0 || this.hasCard(kind)) return;
    this.check();
    this.reminders[kind].show({ cardtype: kind, itemID: item.itemTypeId });
  }

  // ---- What runs out

  /** Waits for the card that ends first. */
  private watchExpiry(): void {
    Common.timMgr.clearTask(this.expiryTask);
    const ends = KINDS.filter((kind) => this.hasCard(kind)).map((kind) => this.endTimes[kind]);
    this.expiryTask = ends.length ? Common.timMgr.setMoment(this, this.checkExpiry, Math.min(...ends)) : -1;
  }

  private checkExpiry(): void {
    const ended = KINDS.filter((kind) => this.endTimes[kind] && !this.hasCard(kind));
    for (const kind of ended) {
      this.endTimes[kind] = 0;
      this.cards.changed(kind);
    }
    this.watchExpiry();
    this.setFullScreenPickup();
    this.check();
    Common.evtMgr.dispatch(ModuleEvent.vip_change);
    Common.evtMgr.dispatch(VipCardEName.refreshButtons, false, false);
    Common.evtMgr.dispatch(ModuleEvent.vipCardInfoChange);
    for (const kind of ended) this.checkTimeOutRemind(kind);
  }

  private countDays(): void {
    this.monthcardlast = daysLeft(this.monthcardday);
    this.seasoncardlast = daysLeft(this.seasoncardday);
  }

  private showGiftIcon(): void {
    const icon = Logics.mainScreenLogic.registerIcon(F.HAOLIZHIGOU);
    const isOffered = !this.hasbuy && this.buyEndTime > Common.timMgr.serverTime;
    if (icon) icon.isShow = isOffered;
    Common.timMgr.clearTask(this.giftTask);
    this.giftTask = isOffered ? Common.timMgr.setMoment(this, this.showGiftIcon, this.buyEndTime) : -1;
  }

  // ---- Comforts

  /** Picking up over the whole screen comes with the silver card and with the trial. With the golden card the player may choose it. */
  setFullScreenPickup(): void {
    const { hookSet } = Logics.hookLogic;
    // Before all cards are told, nobody loses what he has chosen.
    if (this.picksForHim) hookSet.pickInFullScreen = true;
    else if (this.activated[VIP_GOLDEN_CARD] !== undefined && !this.mayPickAll) hookSet.pickInFullScreen = false;
  }

  get mayPickAll(): boolean {
    return this.picksForHim || this.hasCard(VIP_GOLDEN_CARD);
  }

  private get picksForHim(): boolean {
    return this.hasCard(VIP_SILVER_CARD) || Logics.statusLogic.hasStatus(Game.player.id, StatusType.cardTrial);
  }

  // ---- The trial

  private checkTrial(isfirst = false): void {
    if (!this.trialEnd) return;
    Common.timMgr.clearTask(this.trialTask);
    this.trialTask = -1;
    const left = this.trialEnd - Common.timMgr.serverTime;
    if (left <= 0) {
      this.endTrial();
      return;
    }
    if (!Logics.statusLogic.hasStatus(Game.player.id, StatusType.cardTrial)) {
      Common.timMgr.setTimeout(this, () => Logics.statusSimulatorLogic.addStatus(Game.player.id, StatusType.cardTrial, left, 1), 500);
    }
    this.trialTask = Common.timMgr.setMoment(this, this.checkTrial, this.trialEnd);
    this.hasTried = true;
    this.showTrialView();
    // Every login tells of it again.
    const key = `trial:${Game.webParam.server}:${Game.player.id}`;
    const trial = String(this.trialEnd);
    if (isfirst && storage.get(key) !== trial) openOnceStoryWaits('vipcard', 'TiyanSkillView', () => {
      storage.set(key, trial);
      this.showTrialView(true);
    });
  }

  private endTrial(): void {
    if (Logics.statusLogic.hasStatus(Game.player.id, StatusType.cardTrial)) Logics.statusSimulatorLogic.removeStatus(StatusType.cardTrial, Game.player.id);
    if (this.hasCard(VIP_SILVER_CARD) || this.hasCard(VIP_GOLDEN_CARD)) return;
    openUnasked('common', 'PickAllRemindDialog', () => openShared('PickAllRemindDialog'));
  }

  /** Shows how long the trial still runs, and that more can be had when it is over; once before that what it lends. */
  showTrialView(isfirst = false): void {
    if (!this.hasTried || this.hasCard(VIP_SILVER_CARD)) return;
    showView('vipcard', 'TiyanView', (view) => Logics.mainScreenLogic.setUIIndex(view, 0));
    arrangeSoon();
    // He may have been busy until it was over.
    if (isfirst && this.trialEnd > Common.timMgr.serverTime) this.trialNotice.show();
  }

  /** Whether the corner tells of it: in no dungeon, and not beside what tells of it at its start. */
  get isTrialInCorner(): boolean {
    const { mapLogic } = Logics;
    return !this.trialNotice.shown && (!mapLogic.isDuplicate() || mapLogic.isSpecialMapidShow());
  }
}

/** Days up to and with a YYMMDD date; -1 when it has passed or there is none. */
function daysLeft(day: number): number {
  const today = TimeUtils.millSecondByTimeString('000000', 'hhmmss');
  const days = Math.round((TimeUtils.millSecondByTimeString(day, 'YYMMDD') - today) / DAY_MS) + 1;
  return days >= 1 ? days : -1;
}
