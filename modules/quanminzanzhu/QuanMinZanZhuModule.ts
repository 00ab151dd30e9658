/*
 * Sells gifts, cards and daily tags on one occasion, and on the other raises a beast with items
 * that are bought or already held. ask() puts three questions; their answers reach onGifts,
 * onBeast and onTags, which store what they are told and end in changed(), whereupon the occasions
 * are told to look again. The mask of bought gifts, empty until its first answer, governs the
 * window, the hidden gifts, the cards and the tags. The beast's record lies in Logics.commonLogic,
 * where its attribute reads it too. Adverts run beside all this on a timer of their own.
 */
import { assign } from '#engine/assign';
import type { Sprite } from '#engine/Sprite';
import { ActivitiesStringTable } from '#game/activity/ActivitiesStringTable';
import { functionRules } from '#game/activity/activityRules';
import { ACTION } from '#game/activity/activityKinds';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { cellsFor } from '#game/activity/CommonActivityRewardData';
import type { Beside, Line } from '#game/activity/contentTypes';
import { Occasion, takenLast } from '#game/activity/Occasion';
import { PACKS_PAGE } from '#game/activity/contentTypes';
import { Common } from '#game/Common';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { ItemEvents } from '#game/items/ItemEvents';
import { ownedAmount } from '#game/items/owned';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { bloodBeasts } from '#game/looks/bloodBeasts';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { EquipForgeAction } from '#game/net/commands/EquipForgeAction';
import { FeatureHandler } from '#game/net/FeatureHandler';
import type { ForgeAction } from '#game/net/ItemRecords';
import { privilegeCards } from '#game/player/privilegeCards';
import { VipCardStringTable } from '#game/player/VipCardStringTable';
import { heldAmount } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { QuanMinZanZhuStringTable as T } from './QuanMinZanZhuStringTable';
import { advertFor, cards, gainsOf, gatesOf, type Gift, gifts, HIDDEN, isSold, SPONSORS, TagAction, tags, TOP } from './sponsoring';

const { CLAIM, ROW } = ActivitiesStringTable;
const { QUANMINZANZHU } = GameFunNumber;
const QUERY = EquipForgeAction.EquipForgeAction_QueryBloodSuckingBeast;
const { format } = StringUtils;
// The first tab has id QUANMINZANZHU + 1; whichever other id is asked for gets the second picture.
functionRules[QUANMINZANZHU] = { tabPicture: ({ id }) => `quanminzanzhu/btn_qmzz_yh_${id === QUANMINZANZHU + 1 ? 'qmzz' : 'jhkr'}.png` };
/** A light runs round its icon. */
const MOVES = { effectType: 2, movieAnimationPrefix: 'qmzz_000' };
/** Its blow beside its owner. */
const BITE = 5_901_001;

/** How often life and drops are looked at for an advert, how long one stands, and how long the next one waits. */
const [LOOK_MS, STANDS_MS, REST_MS] = [3000, 30_000, 300_000];

/** What the beast gives its owner. */
class BloodSuckingBeastAttribute extends BaseAttribute {
  constructor() {
    super(true, { joins: 'role', id: QUANMINZANZHU });
  }

  /**
   * It reads the shared record, so onBeast must store that before it calls dataChanged(). Before
   * the first answer there is no record, and nothing is added.
   */
  override calcAttribute(): void {
    const beast = Logics.commonLogic.bloodSuckingBeastInfo;
    if (beast) for (const [type, value] of gainsOf(beast)) this.addValue(type, value);
  }
}

/**
 * One action serves for asking and for taking: tags count from 1, so 0 asks without taking one.
 * Both kinds of answer go to onTags.
 */
class SponsorsProxy extends FeatureHandler {
  protected readonly answers = {};
  override readonly actions = { [TagAction]: (answer: ActionAnswer) => this.module.onTags(answer) };

  constructor(private readonly module: QuanMinZanZhuModule) {
    super();
  }

  queryTags(): void { this.act(TagAction, 0); }
  takeTag(tag: number): void { this.act(TagAction, tag); }
}

/** Sponsors buy gifts, and raise a beast that drinks for them. */
export class QuanMinZanZhuModule extends ModuleBase {
  readonly proxy = new SponsorsProxy(this);
  private readonly attribute = new BloodSuckingBeastAttribute();
  private readonly advert = new SingleView<Sprite & { type: number }>('quanminzanzhu', 'QuanMinZanZhuBubble', (view) =>
    Logics.mainScreenLogic.addViewClean(view),
  );

  /** By gift; nothing before the first answer. */
  private isBuyMask: readonly number[] = [];
  /**
   * Where the last day starts, in milliseconds; 0 until the gifts are answered for.
   */
  private lastDayMs = 0;
  /**
   * A bit for each tag taken, tag 1 in the lowest.
   */
  private tagsTaken = 0;
  /** Since when the gifts are bought that carry the tags. */
  private tagTimes: readonly number[] = [0, 0];
  /**
   * The kind of advert that was last called for; a moment that needs none leaves it as it is.
   */
  private advertType = 0;
  /**
   * Server time before which an advert of the same kind does not come again.
   */
  private popTime = 0;
  private advertEnd = -1;

  override readonly occasions = [
    new Occasion({
      fun: QUANMINZANZHU,
      id: QUANMINZANZHU + 1,
      name: T.tabs[0],
      desc: 'Cùng trợ lực, cùng có quà. Gói lớn còn mang theo lệnh bài mỗi ngày.',
      infotype: 2,
      panel: PACKS_PAGE,
      order: takenLast,
      // The tags are given the record because its clock decides whether they still call.
      window: () => this.window(), lines: (record) => [...this.giftLines(), ...this.cardLines(), ...this.tagLines(record)],
    }),
    new Occasion({
      fun: QUANMINZANZHU,
      id: QUANMINZANZHU + 2,
      name: T.tabs[1],
      desc: 'Mỗi lần hút máu yêu thú, chủ nhân thêm 500 HP mãi mãi.',
      infotype: 2,
      infomodel: 'Đã hút: %1 yêu thú, %2 người',
      panel: PACKS_PAGE,
      order: takenLast,
      packs: { beside: () => this.nextBeast() },
      window: () => this.window(),
      lines: () => this.beastLines(),
      banner: { values: () => [this.beast.allMonsterTimes, this.beast.allPlayerTimes] },
    }),
  ];

  /**
   * Before the first answer it stands in with zeros, so level 0 means that no beast is awake and
   * callers need no check of their own.
   */
  private get beast() {
    return Logics.commonLogic.bloodSuckingBeastInfo ?? { lev: 0, todayMonsterTimes: 0, todayPlayerTimes: 0, allMonsterTimes: 0, allPlayerTimes: 0 };
  }

  protected override registerUI(): void {
    DialogUtils.registerFunc(QUANMINZANZHU, this, ([tab]) => this.open(Number(tab) || 0), 'quanminzanzhu.QuanMinZanZhuDialog');
  }

  /**
   * Payments, used beast items and kills change nothing here by themselves. They lead to a
   * question, and what is shown follows from the server's answer.
   */
  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.actinfostring, this.onGifts);
    this.listen(ModuleEvent.paid, this.ask);
    this.listen(ItemEvents.ITEM_OTHER_ITEM, (answer) => this.onBeast(answer));
    this.askAfterUse(bloodBeasts.rows().map(({ needitem }) => needitem), () => this.askBeast());
    // It drinks of whom its owner slays, and makes him stronger.
    this.askAfterKills(() => { if (this.beast.lev) this.askBeast(); });
    // Life and drops change with every blow: a look now and then does.
    Common.timMgr.setInterval(this, this.checkAdvert, LOOK_MS);
  }

  protected override newDay(): void { this.ask(); }

  /**
   * The answers come apart, each to its own method, so none of those may count on another having
   * been there before.
   */
  private ask(): void {
    Game.commander.msgAction.toQueryCommonActInfo(ACTION, SPONSORS);
    this.askBeast();
    this.proxy.queryTags();
  }

  /** Its level and what it has drunk are told only when asked. */
  private askBeast(): void {
    Game.commander.item.sendMsgEquip11Params(QUERY);
  }

  /** A tab by its place or its number; past the last one it is the last. */
  private open(tab: number): void {
    if (!Logics.distributeLogic.isFunctionOpen(QUANMINZANZHU, 'tell')) return;
    this.askBeast();
    // Up to QUANMINZANZHU the tab is a place from 0: 0 opens the first, 1 and 7 the second. Above
    // it, it is an occasion's id: QUANMINZANZHU + 2 opens the second, while + 3 names no tab and
    // opens the first.
    const place = tab > QUANMINZANZHU ? tab - QUANMINZANZHU : Math.min(tab + 1, T.tabs.length);
    Common.dlgMgr.openByName('quanminzanzhu', 'QuanMinZanZhuDialog', QUANMINZANZHU + (place > T.tabs.length ? 1 : place));
  }

  /** It stands until all is bought and the beast has grown up, and then until the last day is over; cards for good are sold nowhere else. */
  private window(): { startTime: number; endTime: number } | undefined {
    // Without a mask nothing is known of the purchases yet, so there is no window at all.
    if (!this.isBuyMask.length) return undefined;
    // All three must hold: no 0 left in the mask, the beast at TOP, and no card on offer. Both
    // occasions share this window, so an unfinished beast keeps the gifts open as well.
    const isOver = !this.isBuyMask.includes(0) && this.beast.lev >= TOP && !this.cardLines().length;
    // The stored time is the start of the last day, so a day is added to reach its end. If it is
    // still 0, the end is 0 too.
    return { startTime: 0, endTime: isOver ? this.lastDayMs && this.lastDayMs + DAY_MS : Infinity };
  }

  /**
   * Gifts count from 1 and the mask from 0. A place beyond the mask, or an empty mask, reads as
   * not bought.
   */
  private has(gift: number): boolean {
    return this.isBuyMask[gift - 1] > 0;
  }

  // ---- what the server tells

  private onGifts(text: string): void {
    // The parts are divided by bars and the first is passed over. The flags are divided by spaces:
    // "1 1 0 1 0" becomes [1, 1, 0, 1, 0], the third and fifth gift not bought.
    const [, activity, lastDay, flags] = text.split('|');
    // The event also brings texts that are not of the sponsors. One with fewer than four parts has
    // no flags and is dropped before it can spoil the mask.
    if (Number(activity) !== SPONSORS || flags === undefined) return;
    this.lastDayMs = TimeUtils.millSecondByTimeString(lastDay, 'YYMMDD');
    this.isBuyMask = flags.split(' ').map(Number);
    // Set before the event goes out, so that whoever hears it reads the new value. The event is
    // sent with every such answer, also while gifts are left.
    Logics.commonLogic.qmzzGiftIsBuy = !this.isBuyMask.includes(0);
    Common.evtMgr.dispatch(ModuleEvent.qmzzallgiftisbuy);
    this.changed();
  }

  /**
   * The first value is the mask of taken tags, the other two are the times for tag 1 and tag 2, in
   * that order.
   */
  onTags({ param1, param2, param3 }: Pick<ActionAnswer, 'param1' | 'param2' | 'param3'>): void {
    this.tagsTaken = param1;
    this.tagTimes = [param2, param3].map((time) => TimeUtils.millSecondByTimeString(time, 'YYYYMMDDhhmmss'));
    this.changed();
  }

  private onBeast({ act, data0, data1, data2, data3, data4 }: ForgeAction): void {
    // Other item answers arrive by the same event, and their numbers mean something else.
    if (act !== QUERY) return;
    Logics.commonLogic.bloodSuckingBeastInfo = { lev: data0, todayMonsterTimes: data1, todayPlayerTimes: data2, allMonsterTimes: data3, allPlayerTimes: data4 };
    // Level 0 hands over no look, so the drinker's place is cleared; level 1 wears model 1.
    Logics.skinLogic.wear('look', 'drinker', data0 ? { model: data0, skin: 0 } : undefined);
    this.attribute.dataChanged();
    this.changed();
  }

  /**
   * Both occasions are told whichever answer came, since the window they share depends on the
   * gifts and on the beast.
   */
  private changed(): void {
    const icon = Logics.mainScreenLogic.getRegisterNotifyData(QUANMINZANZHU);
    if (icon) assign(icon, MOVES);
    for (const occasion of this.occasions) occasion.dataChanged();
  }

  // ---- what can be had

  private giftLines(): Line[] {
    const all = gifts();
    // The last gifts stay back until the first two are bought. They are cut from the end, so the
    // places of the others keep matching the mask. HIDDEN has to stay above 0: slice(0, -0) would
    // leave nothing.
    const shown = this.has(1) && this.has(2) ? all : all.slice(0, -HIDDEN);
    // Unsold gifts are dropped here and not earlier, because i + 1 must remain the gift's number.
    return shown.flatMap((gift, i) =>
      isSold(gift) ? [{ words: gift.name, parts: [this.forMoney(gift, this.has(i + 1), format(T.support, gift.price))] }] : [],
    );
  }

  private cardLines(): Line[] {
    const { vipCardLogic } = Logics;
    const line = (words: string, card: Pick<Gift, 'price' | 'giftid' | 'items'>): Line => ({
      words,
      parts: [this.forMoney(card, false, format(T.support, card.price))],
    });
    // The place in the list, from 1, is the kind of card. One that may be had for good is offered
    // as such; otherwise it is sold for its time if its item is missing and a bought gift held
    // that item; in other cases there is no line.
    return cards().flatMap((card, i) => {
      const kind = i + 1;
      if (vipCardLogic.mayLastForGood(kind)) return [line(card.name, card)];
      // The gift that would bring the player his first card is gone: he buys its time alone.
      const item = vipCardLogic.missingItem(kind);
      const row = privilegeCards.row(kind);
      // Looks through the bought gifts for one that held this very item. Before the first answer
      // no gift counts as bought, so this offers nothing.
      const isGone = gifts().some((gift, place) => this.has(place + 1) && rewardsOf(gift.items).some((one) => one.item === item));
      return item && row && isGone ? [line(VipCardStringTable.BUYCARDNAME[kind], { price: row.activationprice, giftid: row.giftid, items: `${item}*1` })] : [];
    });
  }

  private tagLines(record: CommonActivityMainData): Line[] {
    return tags().flatMap((tag, i): Line[] => {
      // One gift not yet bought is enough to leave the tag out. With flags 1 1 0 1 1 two tags are
      // listed, with 1 1 1 0 1 none.
      if (gatesOf(i + 1).some((gift) => !this.has(gift))) return [];
      const items = rewardsOf(tag.items);
      return [
        {
          words: tag.name,
          note: 'Mỗi ngày một lần',
          calls: this.callsFor(i + 1, record),
          parts: [{ items, cells: cellsFor(items), isGone: this.isTagTaken(i + 1), send: () => this.proxy.takeTag(i + 1) }],
        },
      ];
    });
  }

  private isTagTaken(tag: number): boolean {
    // Tag 2 is tested with 1 << 1, which is 2; a mask of 3 says that both are taken.
    return (this.tagsTaken & (1 << (tag - 1))) !== 0;
  }

  /** A tag calls while its gift is new. */
  private callsFor(tag: number, record: CommonActivityMainData): boolean {
    // A tag without a time counts as new; otherwise it is new until a day has gone by since that
    // time.
    const isNew = (place: number): boolean => !this.tagTimes[place - 1] || !record.isPast(this.tagTimes[place - 1] + DAY_MS);
    // One after the other.
    return isNew(tag) && !(tag === 2 && !this.isTagTaken(1) && isNew(1));
  }

  private beastLines(): Line[] {
    const { lev } = this.beast;
    const all = bloodBeasts.rows();
    // The last levels stay out of sight until the beast has reached level 2.
    return (lev >= 2 ? all : all.slice(0, -HIDDEN)).map(({ id, needitem, price, giftid }) => {
      const items = [{ item: needitem, num: 1 }];
      // At level 1 the second can be had, while the third is refused until the second is there.
      const refusal = id > lev + 1 ? T.earlierFirst : undefined;
      // An item in hand turns the offer from buying into using, but not for a level that is
      // already reached.
      const isHeld = id > lev && heldAmount(needitem) > 0;
      const sold = this.forMoney({ price, giftid, items: `${needitem}*1` }, id <= lev, format(id === 1 ? T.supportToActivate : T.supportToRaise, price));
      // What is owned but not at hand refuses the sale, so that nobody pays twice for an item that
      // still waits elsewhere. That reason goes before the one about earlier levels.
      return {
        words: `${T.tabs[1]} ${T.level} ${id}`,
        parts: [
          isHeld
            ? { items, refusal, label: id === 1 ? T.activate : T.raise, send: () => this.use(needitem) }
            : { ...sold, refusal: ownedAmount(needitem) ? 'Đã có, đang chờ trong thư hoặc trong kho' : (refusal ?? sold.refusal) },
        ],
      };
    });
  }

  /** As it will be, once the next level has come. */
  private nextBeast(): Beside {
    // Level 0 shows the first beast; at TOP it stays with the last.
    const level = Math.min(TOP, this.beast.lev + 1);
    return { look: { code: 14, id: level }, name: `${T.tabs[1]} ${T.level} ${level}`, skills: [BITE] };
  }

  private forMoney({ price = 0, giftid = 0, items: text }: Pick<Gift, 'price' | 'giftid' | 'items'>, isGone: boolean, label: string): Line['parts'][number] {
    const items = rewardsOf(text);
    // Another table may name no price.
    if (!price || !giftid) return { items, isGone, label: ROW.notNow, refusal: CLAIM.unsold, send() {} };
    // Sending does nothing here: the price and the gift to pay for are carried in money.
    return { items, cells: cellsFor(items), isGone, label, money: { amount: price, gift: giftid, label: `${price}K Xu` }, send() {} };
  }

  private use(type: number): void {
    // The first item of the type in the pack is used. If there is none, nothing is sent, and the
    // beast is not asked after either.
    const item = Object.values(Logics.itemLogic.itemPack.container).find(({ itemTypeId }) => itemTypeId === type);
    if (!item) return;
    Game.commander.item.useItem(item.id, 0, item.equipposition);
    this.askBeast();
  }

  // ---- adverts

  private checkAdvert(): void {
    const { player } = Game;
    const { playerMaxLife } = Logics.commonLogic;
    // While the icon is hidden the waiting time is left alone, so an advert may come with the
    // first look after it shows.
    if (!player || !Logics.mainScreenLogic.getRegisterNotifyData(QUANMINZANZHU)?.isShow) return;
    // An unknown greatest life gives a part of 0, for which no advert about life is made; a life
    // above the greatest counts as 1.
    const type = advertFor({
      lifePart: playerMaxLife ? Math.min(1, player.serverlife / playerMaxLife) : 0, level: player.level,
      isFull: !Logics.itemLogic.checkPackageCount(1), drops: Logics.dropitemlogic.allMapItemPickCount(),
    });
    // Leaving here keeps kind and waiting time, so a calm moment between two of the same kind does
    // not bring the second one early.
    if (!type) return;
    // Another kind need not wait for the one before.
    if (type !== this.advertType) this.popTime = 0;
    this.advertType = type;
    const { serverTime } = Common.timMgr;
    if (serverTime < this.popTime) return;
    // Counted from when it appears: 30 seconds of standing and 300 of rest, so the same kind comes
    // 330 seconds later at the earliest.
    this.popTime = serverTime + STANDS_MS + REST_MS;
    this.advert.show({ type });
    // The end of the one before is not that of this one.
    Common.timMgr.clearTask(this.advertEnd);
    // Without clearing the older task, an advert that replaced another after 20 seconds would be
    // closed 10 seconds later.
    this.advertEnd = Common.timMgr.setTimeout(this, () => this.advert.close(), STANDS_MS);
  }
}

export const sponsorsModule = new QuanMinZanZhuModule();
