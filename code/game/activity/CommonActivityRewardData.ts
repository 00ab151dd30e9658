import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { maybeText, num, table } from '#game/data/table';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { virtualItems } from '#game/items/itemTables';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { heldAmount } from '#game/shop/costs';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { GainKind, OTHERSYSTEMTYPE, VIEWTYPE } from './activityKinds';
import { activityRules } from './activityRules';
import { activityOf, type ActivityRow, indexOf } from './activityTables';
import { claim, type Offer } from './claim';
import type { CommonActivityMainData } from './CommonActivityMainData';
import type { RowRules } from './contentTypes';
import { systemValues } from './systemValues';

const giftChoices = table('optionalgifttable', { id: num, rewards: maybeText });

/** How many days after its server's opening an activity must have begun for the second and the third page. */
const PAGES_FROM_DAY = [61, 181];

/** One thing that a row brings. */
export interface ActivityItem {
  item: number;
  amount: number;
  /** A gift of which the player chooses one thing: the entry as it stands in the table. */
  selectinfo: string;
}

const columns = {
  num: 0, condition: '', conditiontype: 0, viewType: 0, viewvalue: '', items1: '', items2: '', condition1: '', condition2: '', giftcondition: '', giftcondition2: '', limitvalue: 0,
  limitType: 0, rank: 0, desc: '', name: '', stamp: '', tag: 0, coupon: '', openvalue: '', openvalue2: '', param1: '', conditiontype2: 0, conditionInfoModel: '',
};
const Described = class {} as new () => typeof columns;

/** One thing to be had in an activity: when it is shown, when it is reached, and whether it was taken. */
export class CommonActivityRewardData extends Described {
  readonly id: number;
  /** How often it was taken. */
  hasNum = 0;
  /** The same for a second, paid track. */
  hasNum2 = 0;
  killnum = 0;
  itemsStr = '';
  items: readonly ActivityItem[] = [];
  /** Free cells that it needs in the pack. */
  needpackagecount = 0;

  constructor(readonly maindata: CommonActivityMainData, row: ActivityRow) {
    super();
    this.id = row.id;
    Object.assign(this, columns);
    for (const name of Object.keys(columns) as (keyof typeof columns)[]) {
      const cell = (row as unknown as Record<string, unknown>)[name === 'limitType' ? 'limittype' : name];
      if (cell !== undefined && cell !== null) (this as Record<string, unknown>)[name] = cell;
    }
    this.itemsStr = row.items ?? '';
    this.refillItems();
  }

  /** Its number within the activity, which claims name. */
  get index(): number {
    return indexOf(this.id);
  }

  forget(): void {
    Object.assign(this, { hasNum: 0, hasNum2: 0, killnum: 0 });
  }

  refillItems(): void {
    this.fillItems(this.rules.pick?.(this.itemsStr, this) ?? this.itemsStr);
  }

  fillItems(text: string): void {
    this.items = text.split(',').filter((entry) => entry && entry !== EMPTY).map((entry) => {
      const [item, amount] = entry.split('*');
      const isChoice = item === 'S';
      return { item: isChoice ? 0 : Number(item), amount: Number(amount) || 1, selectinfo: isChoice ? entry : '' };
    });
    const types = new Set(this.items.filter(({ item }) => item && !virtualItems.row(item)).map(({ item }) => item));
    this.needpackagecount = types.size + this.items.filter(({ selectinfo }) => selectinfo).length;
  }

  /** What is still missing to the target. */
  getLeft(): number {
    const [low] = rangeOf(this.condition);
    const { myvalue } = this.maindata;
    const type = this.conditiontype;
    if (type === OTHERSYSTEMTYPE.FOREVERTRUE) return 0;
    if (type === OTHERSYSTEMTYPE.YUANBAO) return low - heldAmount(ItemResource.SPECIAL_EMONEY);
    if (type === OTHERSYSTEMTYPE.RMB) return low - myvalue / 100;
    if (type === OTHERSYSTEMTYPE.FIGHTPOWERFLY) return low + myvalue - Game.player.fightPower;
    return low - (systemValues.get(type) ?? myvalue);
  }

  checkAcheive(): boolean {
    return this.rules.reached ? this.rules.reached(this) : this.getLeft() <= 0;
  }

  checkHasGain(): boolean {
    if (this.rules.done) return this.rules.done(this);
    const limit = this.rules.limit?.(this) ?? this.num;
    return limit !== -1 && this.hasNum >= limit;
  }

  isOver(): boolean {
    return this.rules.over ? this.rules.over(this) : this.checkHasGain();
  }

  checkCanView(): boolean {
    return this.rules.shown ? this.rules.shown(this) : this.isInView();
  }

  checkCanGain(): boolean {
    const { distributeid } = this.maindata;
    if (distributeid && !Logics.distributeLogic.isFunctionOpen(distributeid)) return false;
    return this.rules.gain ? this.rules.gain(this) : this.checkCanView() && this.checkAcheive() && !this.checkHasGain();
  }

  /** Which of three sets of rows is for a server of this age: 1, 2 or 3. */
  getDayPage(): number {
    const opened = TimeUtils.millSecondByTimeString(this.maindata.openServerTime, 1);
    const days = Math.ceil((this.maindata.openTime - opened) / DAY_MS);
    return 1 + PAGES_FROM_DAY.filter((from) => days >= from).length;
  }

  /** Something that only this row knows of has changed. */
  dispatchdataChanged(): void {
    this.maindata.checkRewardCanGain();
    this.maindata.dispatchChangeEvent();
  }

  /** Takes or buys it, once all has been asked and paid: what every button of an activity does. */
  claim(count = 1): void {
    claim(this.offer(count), count);
  }

  offer(count = 1): Offer {
    const { maindata } = this;
    const special = this.rules.offer?.(this, count);
    // Whoever pays learns what he lacks; a target is reached or not.
    const isBought = Boolean(special?.price || special?.money);
    return {
      cells: this.needpackagecount,
      isGone: this.checkHasGain(),
      refusal: isBought || this.checkAcheive() ? undefined : StringTable.OTHERSTRING[44],
      send: (amount) => Logics.funnyActLogic.toGainNormal(maindata.actionid, activityOf(this.id), this.index, maindata.fun, GainKind.gain, amount),
      ...special,
    };
  }

  private get rules(): RowRules {
    return activityRules[this.maindata.id] ?? this.maindata.content.row ?? {};
  }

  private isInView(): boolean {
    const { viewvalue, maindata } = this;
    const { commonLogic } = Logics;
    const [low, high] = rangeOf(viewvalue);
    switch (this.viewType) {
      case VIEWTYPE.OPENDAY: {
        const day = Math.ceil((Common.timMgr.serverTime - maindata.openTime) / DAY_MS);
        return low <= day && (high < 0 || day <= high);
      }
      case VIEWTYPE.TITLEACTIVE: return !commonLogic.isTitleMaxStar(low);
      case VIEWTYPE.KERUNSUIPIAN: return Boolean((maindata as { itemtype1?: number; itemtype2?: number })[low === 1 ? 'itemtype1' : 'itemtype2']);
      case VIEWTYPE.TASKID: return !commonLogic.isCompeletVL(low);
      case VIEWTYPE.TASKID1: return commonLogic.isCompeletVL(low);
      case VIEWTYPE.highYieldToken: return !commonLogic.highYieldToken[low];
      case VIEWTYPE.SELECTBOX: return this.isChoiceWorthIt();
      default: return maindata.myvalue >= low;
    }
  }

  /** Whether something of what the gift lets him choose would serve the player. */
  private isChoiceWorthIt(): boolean {
    const { itemLogic } = Logics;
    return rewardsOf(giftChoices.row(this.items[0]?.item ?? 0)?.rewards ?? '').some(({ item: typeId }) => {
      const item = Item.fromTypeId(typeId);
      return itemLogic.checkEquip(item) || ((item.isEquipActivation() || item.isRealmEquipActivation() || item.isPutiEquipActItem()) && itemLogic.checkIsBatter(item));
    });
  }
}

/** How tables write that there is nothing. */
const EMPTY = 'empty';

/** "3" or "3-7"; without an upper end that is -1. */
export function rangeOf(text: string): [low: number, high: number] {
  const [low, high] = text.split('-');
  return [Number(low) || 0, high === undefined ? -1 : Number(high)];
}
