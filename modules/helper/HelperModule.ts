import { CoreEName, type EName } from '#core/EName';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { SystemConst } from '#game/data/SystemConst';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { once } from '#game/net/once';
import { DaBaoBiStringTable } from '#game/player/DaBaoBiStringTable';
import type { Driver } from '#game/task/DriverLogic';
import type { RewardNotice } from '#game/ui/notice/CommonRewardsDialog';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { HelperStringTable as T } from './HelperStringTable';
import { HelperTravel } from './HelperTravel';

/** The assistant's level that each entry asks for: eleven families of bosses, then two groups of gear to compose. */
const levels = [1, 1, 1, 2, 2, 3, 5, 7, 1, 4, 6, 1, 1] as const;
const FAMILIES = 11;
/** Where the parts of its page begin: layers of bosses, bosses that call by themselves, gear. */
const parts = [1, 9, 12] as const;
/** What the player has chosen there outlasts the assistant. */
const lasting: readonly number[] = [2, 10, 11];
const MARGIN_MS = 2000;
const CLOSES_S = 10;
/** Days of the server on which an icon offers it to those who have never had it. */
const offered = [2, 3];
const LAST_HOUR_MS = 3_600_000;
/** Sold for money. */
const PRODUCT = { price: 38, id: 906 } as const;

declare module '#game/ModuleEvent' {
  interface FeatureEvents {
    /** The player goes to the world boss himself, unless it says who leads him. */
    toFightWorldBoss: EName<[by?: Driver]>;
  }
}

export const HelperEName = { updateInfo: CoreEName.getNext<[isNew: boolean]>() };

/** The paid assistant: what was bought of it, and what it does for the player. */
export class HelperModule extends ModuleBase {
  readonly maxLevel = 7;
  readonly entries: readonly number[] = levels.map((_, i) => i + 1);
  /** How often it was bought: its level. */
  buyTimes = 0;
  /** Packed dates, 0 for none: until when it was bought, and until when it serves besides. */
  endDate = 0;
  expireDate = 0;
  /** The day's reward was taken. */
  isGet = false;
  /** The entry to which another feature has led the player; 0 for none. */
  preSelectIndex = 0;
  private expiry = -1;
  private countdown = -1;

  override initModule(): void {
    // Its families in the order of their places; those that are there for a short time only come first by themselves.
    Logics.commonLogic.helperBossMap = levels.slice(0, FAMILIES).map((_, family) => family);
    new HelperTravel().start();
    super.initModule();
  }

  protected override registerUI(): void {
    const { HELPER, VIP_CARD } = GameFunNumber;
    DialogUtils.registerFunc(HELPER, this, () => DialogUtils.show(VIP_CARD, HELPER));
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.smallhelperinfo, this.onInfo);
    this.listen(ModuleEvent.paid, this.newDay);
    this.listen(ModuleEvent.sethelperselect, (part) => {
      this.preSelectIndex = parts[part - 1] ?? 0;
      Common.evtMgr.dispatch(HelperEName.updateInfo, true);
    });
  }

  protected override newDay(): void { Game.commander.msgAction.toQueryHelperInfo(); }

  get isExpire(): boolean { return TimeUtils.millSecondByTimeString(this.endDate, 'YYYYMMDDhhmmss') < Common.timMgr.serverTime; }
  get price(): number { return PRODUCT.price; }

  /** The level that another purchase brings to who has it already; 0 for none. */
  get nextLevel(): number { return this.buyTimes && this.buyTimes < this.maxLevel ? this.buyTimes + 1 : 0; }

  toGetReward(): void {
    once(() => {
      Game.commander.msgAction.toGetHelperAward();
      Game.commander.msgAction.toQueryHelperInfo();
    });
  }
  /** Another month, and a level more. */
  buy(): void { Logics.daBaoBiLogic.toCharge(PRODUCT.price, PRODUCT.id, `${PRODUCT.price}${DaBaoBiStringTable.unit}`, GameFunNumber.HELPER); }

  // ---- what it does

  levelOf(entry: number): number { return levels[entry - 1]; }

  isOn(entry: number): boolean {
    const { hookSet } = Logics.hookLogic;
    return (entry <= FAMILIES ? hookSet.helper[entry - 1] : entry === 12 ? hookSet.autoComposeEquipC : hookSet.autoComposeEquipS) > 0;
  }

  /** The player's choice, or why he has none. */
  choose(entry: number, isOn: boolean): string | undefined {
    if (Logics.commonLogic.isExpireHelper) return StringTable.HELPER_TIPS;
    if (this.buyTimes < this.levelOf(entry)) return StringUtils.format(T.TIPS.tooLow, this.levelOf(entry));
    this.set([entry], isOn);
    return undefined;
  }

  private set(entries: readonly number[], isOn: boolean): void {
    const { hookLogic } = Logics;
    const changed = entries.filter((entry) => this.isOn(entry) !== isOn);
    for (const entry of changed) {
      if (entry <= FAMILIES) hookLogic.hookSet.helper[entry - 1] = Number(isOn);
      else hookLogic.hookSet[entry === 12 ? 'autoComposeEquipC' : 'autoComposeEquipS'] = Number(isOn);
      if (isOn && entry > FAMILIES) Common.evtMgr.dispatch(ModuleEvent.onsetcomposelev, entry - FAMILIES);
    }
    if (changed.length) hookLogic.save();
  }

  // ---- what the server tells

  private onInfo({ param2: level, param3: endDate, param4: reward, param6: expireDate }: ActionAnswer): void {
    const { commonLogic } = Logics;
    const isRenewed = this.endDate > 0 && this.isExpire && TimeUtils.millSecondByTimeString(endDate, 'YYYYMMDDhhmmss') > Common.timMgr.serverTime;
    // What a login finds was bought before, and chosen since.
    if (commonLogic.helperInitState) {
      const isRaised = level > this.buyTimes && level <= this.maxLevel;
      if (isRaised)
        openShared('CommonRewardsDialog', {
          closeTime: CLOSES_S,
          str: StringUtils.format(T.reached, level, T.ACTIVESTRINGS[level - 1]),
        } satisfies RewardNotice);
      if (isRenewed) this.set(this.entries.filter((entry) => this.levelOf(entry) <= level), true);
      else if (isRaised) this.set(this.entries.filter((entry) => this.levelOf(entry) === level), true);
    }
    this.buyTimes = level;
    this.endDate = endDate;
    this.expireDate = expireDate;
    this.isGet = reward === 1;
    commonLogic.helperEndTime = TimeUtils.millSecondByTimeString(Math.max(endDate, expireDate), 'YYYYMMDDhhmmss');
    commonLogic.isExpireHelper = commonLogic.helperEndTime <= Common.timMgr.serverTime;
    Common.timMgr.clearTask(this.expiry);
    if (commonLogic.isExpireHelper) this.expire();
    else this.expiry = Common.timMgr.setMoment(this, this.expire, commonLogic.helperEndTime + MARGIN_MS);
    commonLogic.helperInitState = true;
    this.tell();
  }

  /** It has run out: the work ends. Entries of the level that was bought wait for its renewal. */
  private expire(): void {
    const { autoFightLogic, commonLogic, driverLogic } = Logics;
    commonLogic.isExpireHelper = true;
    this.set(this.entries.filter((entry) => !lasting.includes(entry)), false);
    if (commonLogic.helperInitState) this.set(this.entries.filter((entry) => this.levelOf(entry) <= this.buyTimes), true);
    if (driverLogic.driver === 'assistant') {
      driverLogic.leave('assistant');
      autoFightLogic.stop();
    }
    this.tell();
  }

  /** Offers it for two days, with the time that is left. */
  private offer(): void {
    const { openServerDay } = Common.timMgr;
    const isOffered = offered.includes(openServerDay) && !this.endDate;
    if (isOffered && !this._notifyData) this.showIcon(GameFunNumber.HELPER);
    const icon = this._notifyData;
    if (!icon) return;
    icon.isShow = isOffered;
    Common.timMgr.clearTask(this.countdown);
    if (!isOffered) return;
    const end = Common.timMgr.getTargetTime(offered[1] + 1 - openServerDay);
    this.countdown = Common.timMgr.setInterval(this, () => {
      const left = Math.max(0, end - Common.timMgr.serverTime);
      if (!left) return this.offer();
      icon.bottomtext = TimeUtils.timeMSTostring2(left);
      icon.bottomtextcolor = SystemConst.SYSTEM_COLOR_TEXT[left < LAST_HOUR_MS ? 6 : 5];
    }, 1000);
  }

  private tell(): void {
    this.offer();
    Logics.vipCardLogic.helperBubble = !this.isExpire && !this.isGet;
    Logics.vipCardLogic.check();
    this.markIcon(Logics.vipCardLogic.helperBubble);
    Common.evtMgr.dispatch(HelperEName.updateInfo, true);
  }
}

export const helperModule = new HelperModule();
