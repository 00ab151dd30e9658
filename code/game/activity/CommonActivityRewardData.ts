import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { growing } from '#game/items/growing';
import { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { STACKABLE } from '#game/items/ItemStores';
import { itemTypeRow, itemTypes, optionalGifts, virtualItems } from '#game/items/itemTables';
import { nothingNew } from '#game/items/needs';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { storeOf } from '#game/items/stores';
import { Logics } from '#game/Logics';
import { can, heldAmount, heldColor, heldText, isMoney, type Refusal } from '#game/shop/costs';
import { MessageUtils } from '#game/utils/MessageUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { DAY_MS } from '#game/utils/TimeUtils';
import { ActivitiesStringTable } from './ActivitiesStringTable';
import { GainKind, OTHERSYSTEMTYPE, VIEWTYPE } from './activityKinds';
import { rulesOf } from './activityRules';
import { activityOf, type ActivityRow, indexOf } from './activityTables';
import { claim, isReady, type Offer, priceNow } from './claim';
import type { CommonActivityMainData } from './CommonActivityMainData';
import type { Line, Part, RowRules, Step } from './contentTypes';
import { systemValues } from './systemValues';

const { ROW, BOUGHT } = ActivitiesStringTable;

/** One thing that a row brings. */
interface ActivityItem {
  item: number;
  amount: number;
  /** A gift of which the player chooses one thing: the entry as it stands in the table. Or the range of an amount. */
  selectinfo: string;
}

const columns = {
  num: 0,
  condition: '',
  conditiontype: 0,
  viewType: 0,
  viewtype: 0,
  viewvalue: '',
  items1: '',
  items2: '',
  condition1: '',
  condition2: '',
  giftcondition: '',
  giftcondition2: '',
  limitvalue: 0,
  limitType: 0,
  rank: 0,
  sort: 0,
  desc: '',
  name: '',
  tabName: '',
  progress: 0,
  stamp: '',
  tag: 0,
  coupon: '',
  openvalue: '',
  openvalue2: '',
  param1: '',
  conditiontype2: 0,
  conditionInfoModel: '',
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
  private filled: ReturnType<typeof itemsOf>;
  /** How often its table lets it be had; once where it does not say. */
  readonly times: number;

  constructor(readonly maindata: CommonActivityMainData, row: ActivityRow) {
    super();
    this.id = row.id;
    Object.assign(this, columns);
    for (const name of Object.keys(columns) as (keyof typeof columns)[]) {
      const cell = (row as unknown as Record<string, unknown>)[name];
      if (cell !== undefined && cell !== null) (this as Record<string, unknown>)[name] = cell;
    }
    this.times = row.num === undefined ? 1 : this.num;
    this.limitType = Number(row.limittype) || 0;
    this.itemsStr = row.items ?? '';
    this.filled = itemsOf(this.itemsStr);
    this.desc = MessageUtils.formatString(this.desc);
  }

  /** Its number within the activity, which claims name. */
  get index(): number {
    return indexOf(this.id);
  }

  /** What it brings; some rows have a list for each day or season. */
  get items(): readonly ActivityItem[] {
    const text = this.rules.pick?.(this.itemsStr, this) ?? this.itemsStr;
    if (text !== this.filled.text) this.filled = itemsOf(text);
    return this.filled.items;
  }

  /** Free cells that it needs in the pack. */
  get needpackagecount(): number {
    return cellsFor(this.items.map(({ item, amount }) => ({ item, num: amount }))) + this.items.filter(({ item }) => !item).length;
  }

  forget(): void {
    this.hasNum = 0;
    this.hasNum2 = 0;
    this.killnum = 0;
  }

  /** What is still missing to the target. */
  getLeft(): number {
    const [low] = rangeOf(this.condition);
    if (this.rules.value) return low - this.rules.value(this);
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
    if (this.rules.parts) return this.rules.parts(this).every(({ isGone }) => isGone);
    return this.limit !== -1 && this.hasNum >= this.limit;
  }

  /** How often it can be had; -1 is without limit. */
  get limit(): number {
    return this.rules.limit?.(this) ?? this.times;
  }

  isOver(): boolean {
    return this.rules.over ? this.rules.over(this) : this.checkHasGain();
  }

  checkCanView(): boolean {
    return this.rules.shown?.(this) ?? this.isInView();
  }

  /** Whether its dot is lit: a press on the button would bring something at once. */
  checkCanGain(): boolean {
    if (!this.mayCall) return false;
    if (this.rules.parts) return this.parts().some(isWaiting);
    // All rows are counted again and again: of their offers only what decides it is worked out. Bar and terms may both name moments to wait for.
    const isOpen = can(this.bar());
    if (this.money) return false;
    const terms = this.terms(this.special(1));
    return isOpen && isReady(terms) && !nothingNew(this.paidFor(terms) ?? []);
  }

  private get mayCall(): boolean { return this.rules.calls?.(this) ?? true; }

  getDayPage(): number {
    return this.maindata.getDayPage();
  }

  /** Something that only this row knows of has changed. */
  dispatchdataChanged(): void {
    this.maindata.refresh();
  }

  /** Takes or buys it, once all has been asked and paid: what every button of an activity does. */
  claim(count = 1, part = 0): void {
    if (!this.rules.parts) return claim(this.offer(count), count);
    const offer = this.parts().filter(({ send }) => send)[part];
    if (offer) claim(offer, count);
  }

  /** The same under the names that the pages of single events use: a purchase, the free gift of a pass and the paid one. */
  toBuy(count?: number): void { this.claim(count); }
  awardPrize(count?: number): void { this.claim(count); }
  awardyBprize(): void { this.claim(1, 1); }

  /** What it brings, as pages show it. */
  getItems(): readonly Reward[] {
    return this.grown(this.rules.gives?.(this) ?? this.items.flatMap(({ item, amount }) => (item ? [{ item, num: amount }] : [])));
  }

  /** Where it is a gift of which the player chooses one thing: all of them. */
  choices(): Item[] {
    return rewardsOf(optionalGifts.row(this.items[0]?.item ?? 0)?.rewards ?? '').map(({ item }) => Item.fromTypeId(item));
  }

  /** What it holds: one thing mostly. */
  parts(): readonly Part[] {
    const parts = this.rules.parts?.(this);
    if (!parts) {
      const offer = this.offer();
      return [{ items: this.getItems(), ...offer }];
    }
    const bar = this.bar();
    return bar === undefined ? parts : parts.map((part) => ({ ...part, refusal: bar }));
  }

  /** One of several things that it holds; to be had when the row is reached, if nothing else is said. */
  part({ items, isReached = this.checkAcheive(), ...more }: Omit<Part, 'items'> & { items: string | readonly Reward[]; isReached?: boolean }): Part {
    const rewards = typeof items === 'string' ? this.grown(rewardsOf(items)) : items;
    return { items: rewards, cells: cellsFor(rewards), refusal: isReached ? undefined : NOT_REACHED, ...more };
  }

  private get unit(): number { return this.rules.unit?.(this) ?? 1; }

  /** The table's words; they can leave places for how far the player is, and for the colour that says whether it is enough. */
  told(): string {
    const words = this.desc || this.name;
    if (!words.includes('%')) return words;
    const [low] = rangeOf(this.condition);
    const have = Math.round(100 * (low - this.getLeft())) / 100 / this.unit;
    return StringUtils.format(words, have, heldColor(Number(this.checkAcheive()), 1));
  }

  /** What its first thing is called. */
  get thing(): string {
    return itemTypeRow(this.getItems()[0]?.item ?? 0)?.name ?? '';
  }

  get boughtSoFar(): string {
    const { hasNum, limit, limitType } = this;
    return limit > 0 ? StringUtils.format(BOUGHT[limitType] ?? ROW.limit, heldText(hasNum < limit, hasNum), limit) : '';
  }

  /** How it stands on the page. */
  line(): Line {
    const parts = this.parts();
    const target = Number(this.condition) || 0;
    const words = this.rules.words?.(this) ?? this.told();
    const calls = this.mayCall && parts.some(isWaiting);
    const tab = this.rules.tab?.(this);
    const skins = { ...(isPicture(this.stamp) && { tag: `common/${this.stamp}` }), ...this.rules.skins?.(this) };
    if (parts.some(({ price, money }) => price ?? money))
      return {
        words: words || (this.getItems().length > 1 ? '' : this.thing),
        parts,
        calls,
        tab,
        skins,
        note: this.rules.note?.(this) ?? this.boughtSoFar,
      };
    // Targets that are no numbers have no bar.
    const isCounted = target > 0 && (!this.rules.reached || this.rules.value);
    const { unit } = this;
    return {
      words,
      parts,
      calls,
      tab,
      skins,
      note: this.rules.note?.(this),
      ...(isCounted && { target: target / unit, value: (target - this.getLeft()) / unit }),
    };
  }

  /** Asks the server for it; `kind` tells its tracks apart. */
  ask(kind: number = GainKind.gain, count = 1): void {
    const { actionid, fun } = this.maindata;
    Logics.funnyActLogic.toGainNormal(actionid, activityOf(this.id), this.index, fun, kind, count);
    this.maindata.content.gained?.(this.maindata);
  }

  /** Some events have a request of their own for their gifts. */
  askById(): void {
    Game.commander.msgAction.toGainCommonActWithId(this.maindata.actionid, activityOf(this.id), this.index);
  }

  /** Buys it as shops do; a pass has its gifts by other kinds. */
  trade(count?: number, kind: number = GainKind.gain): void {
    Game.commander.msgAction.hxkh_traceShopBuy(this.maindata.actionid, activityOf(this.id), kind, this.index, count);
  }

  offer(count = 1): Offer {
    const special = this.special(count);
    const cells = this.needpackagecount;
    const terms = this.terms(special);
    const brings = this.paidFor(terms);
    return {
      cells,
      ...(brings && { brings }),
      now: () => this.offer(count),
      isOver: () => !Logics.funnyActLogic.runs(this.maindata),
      ...terms,
      refusal: this.bar() ?? terms.refusal ?? (brings && nothingNew(brings)),
    };
  }

  /** Whether it asks for real money. */
  get isSold(): boolean {
    return this.rules.parts ? this.parts().some(({ money }) => money) : Boolean(this.special(1).money);
  }

  /** What its content says of its offer. */
  private special(count: number): Partial<Offer> {
    const { money } = this;
    const own = this.rules.offer?.(this, count);
    return money ? { money: { label: this.name, ...money }, ...own } : { ...own };
  }

  /** What decides whether it can be had, but for its bar. */
  private terms(special: Partial<Offer>): Offer {
    return {
      isGone: this.checkHasGain(),
      // A player who pays learns what he lacks; a target is reached or not.
      refusal: isBought(special) || this.checkAcheive() ? undefined : NOT_REACHED,
      send: (amount) => this.ask(GainKind.gain, amount),
      ...special,
    };
  }

  private paidFor(terms: Offer): readonly Reward[] | undefined {
    return terms.brings ?? (isBought(terms) ? this.getItems() : undefined);
  }

  private get money(): Offer['money'] {
    return this.maindata.content.money?.(this);
  }

  /** What speaks against all of it. */
  private bar(): Refusal | undefined {
    const { distributeid } = this.maindata;
    if (distributeid && !Logics.distributeLogic.isFunctionOpen(distributeid)) return StringTable.OPENDIALOG_WHEN_FUNCTION_UNDEVELOPED;
    return this.checkCanView() && !this.maindata.isUntold ? this.rules.bars?.(this) : NOT_REACHED;
  }

  private grown(rewards: readonly Reward[]): readonly Reward[] {
    return this.maindata.content.grows ? growing(rewards) : rewards;
  }

  private get rules(): RowRules {
    return rulesOf(this.maindata);
  }

  private isInView(): boolean {
    const { viewvalue, maindata } = this;
    const { commonLogic } = Logics;
    const [low, high] = rangeOf(viewvalue);
    switch (this.viewType) {
      case VIEWTYPE.OPENDAY: {
        const hasBegun = (day: number): boolean => maindata.isPast(maindata.openTime + (day - 1) * DAY_MS);
        return hasBegun(low) && (high < 0 || !hasBegun(high + 1));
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

  /** Whether something of what the gift lets the player choose would serve him. */
  private isChoiceWorthIt(): boolean {
    const { itemLogic } = Logics;
    return this.choices().some((item) => (
      itemLogic.checkEquip(item) || ((item.isEquipActivation() || item.isRealmEquipActivation() || item.isPutiEquipActItem()) && itemLogic.checkIsBatter(item))
    ));
  }
}

/** What the player reads at something that he has not reached yet. */
export const NOT_REACHED = StringTable.cannotClaimYet;

/** Some tables stamp their rows with a picture, others with a number of their own. */
const isPicture = (stamp: string): boolean => /\.\w+$/.test(stamp);

/** Whether one of several things can be taken now. */
export const isWaiting = (part: Part): boolean => part.send !== undefined && isReady(part as Offer);

/** The same without spending money; what is exchanged for an event's own tokens was earned. */
export const isGift = (part: Part): boolean => isWaiting(part) && !priceNow(part)?.some(({ item }) => isMoney(item));

const isBought = ({ price, money }: Partial<Offer>): boolean => Boolean(price || money);

/** Whether something beside the lines waits for the player. */
export const calls = (step: Step): boolean => !step.isQuiet && isReady(step);

const isForPack = ({ item }: Reward): boolean => Boolean(item) && !virtualItems.row(item) && !storeOf(item);

/** Free cells of the pack that these may need: currencies need none, nor what lies in a store of its own, or finds room on what the player has of it. */
export const cellsFor = (rewards: readonly Reward[]): number =>
  new Set(rewards.filter((one) => isForPack(one) && !isStacked(one)).map(({ item }) => item)).size;
const isStacked = ({ item, num }: Reward): boolean => itemTypes.row(item) !== undefined && !Logics.itemLogic.cellsOf(item, num || 1);

/** How many of these never lie together in a cell. */
export const looseIn = (rewards: readonly Reward[]): number =>
  rewards.filter((reward) => isForPack(reward) && !((itemTypes.row(reward.item)?.flag ?? 0) & STACKABLE)).length;

/** How tables write that there is nothing. */
export const EMPTY = 'empty';

function itemsOf(text: string): { text: string; items: readonly ActivityItem[] } {
  return {
    text,
    items: text.split(',').filter((entry) => entry && entry !== EMPTY).map((entry) => {
      const [item, amount] = entry.split('*');
      if (item === 'S') return { item: 0, amount: Number(amount) || 1, selectinfo: entry };
      // "1~3": so many, by chance.
      if (amount?.includes('~')) return { item: Number(item), amount: 0, selectinfo: amount };
      return { item: Number(item), amount: Number(amount) || 1, selectinfo: '' };
    }),
  };
}

/** "3" or "3-7"; without an upper end that is -1. */
export function rangeOf(text: string): [low: number, high: number] {
  const [low, high] = text.split('-');
  return [Number(low) || 0, high === undefined ? -1 : Number(high)];
}
