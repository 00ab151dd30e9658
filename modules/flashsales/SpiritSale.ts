/*
 * Sells beast gear from eight slots, each an occasion with a line for KNB and, where the table has
 * a price, one for money. start listens for the server's answers and ask queries the slots; an
 * answer replaces one slot's entry in states, from which windows, refusals and lines are derived.
 * A slot depends on the one before it, so every answer refreshes all occasions. It also sets a
 * single timer for the nearest end still ahead, which asks again when it fires.
 */
import { functionRules } from '#game/activity/activityRules';
import type { Offer } from '#game/activity/claim';
import { cellsFor } from '#game/activity/CommonActivityRewardData';
import type { Line } from '#game/activity/contentTypes';
import { Occasion } from '#game/activity/Occasion';
import { PACKS_PAGE } from '#game/activity/contentTypes';
import { inKnb } from '#game/activity/sales';
import { realmName } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { ownGear } from '#game/items/gearOf';
import { itemTypes } from '#game/items/itemTables';
import type { Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { heldText, shortOf } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import type { FlashSale } from './FlashSale';
import { type Bought, capOf, countOf, entryOf, isComplete, isOutgrown, knbOf, productOf, QUALITIES, type Slot, slots } from './packs';

const { CUTEANICOME1 } = GameFunNumber;
const TEXTS = {
  gate: 'Hiện chưa thể mua, vui lòng mua %1 đến phẩm chất màu %2', back: 'Sau %1 sẽ trở về Giá Gốc', label: 'Trang Bị Linh Thú Tấn Công',
  realm: 'Vui lòng đạt%1', closed: 'HĐ chưa mở',
  knb: 'Tốn %1 KNB để nhận', short: 'Thiếu KNB', money: '%1K Xu mua', returns: 'Hoàn Ngay %1 KNB', outgrown: 'Không mặc được, món đang mặc đã cao hơn',
};
/**
 * KNB given back for each unit of money: an amount of 18 promises 1800.
 */
const KNB_OF_MONEY = 100;

for (let slot = 1; slot <= 8; slot++) {
  // Slots map to consecutive function numbers, so slot 1 is CUTEANICOME1 itself and slot 8 lies 7
  // above it.
  functionRules[CUTEANICOME1 + slot - 1] = {
    closed() {
      // Read on each call, so the words follow the realm level; a slot without a row counts as
      // needing realm 0.
      const realm = slots.row(slot)?.openrealm ?? 0;
      return Logics.commonLogic.realmlevel < realm ? StringUtils.format(TEXTS.realm, realmName(realm)) : TEXTS.closed;
    },
  };
}

/**
 * knb and money, which come from Bought, are masks with one bit a quality, the lowest for the
 * first.
 */
interface State extends Bought {
  /** When the discount ends, and when the slot does; 0 is never. */
  cheapUntil: number;
  endMs: number;
}

/** Gear of spirit beasts in eight slots, which open one after another; four qualities each, bought in order. */
export class SpiritSale implements FlashSale {
  /**
   * Keyed by slot number; a slot has no entry until its first answer.
   */
  private states: Readonly<Record<number, State | undefined>> = {};
  /**
   * Slots whose window has not been opened yet; each adds 1 to its occasion's count. It must stand
   * above occasions, whose initialiser reads it.
   */
  private readonly unseen = new Set([1, 2, 3, 4, 5, 6, 7, 8]);
  /**
   * Handle of the pending timer, or -1 when there is none.
   */
  private nextEnd = -1;

  readonly occasions = [...this.unseen].map((slot) => new Occasion({
    fun: CUTEANICOME1 + slot - 1, name: 'Linh Thú Giáng Lâm', desc: 'Mua lần lượt từng phẩm chất, xong ô trước thì ô sau mở.', infotype: 2, panel: PACKS_PAGE,
    window: () => this.window(slot), banner: { time: () => [this.states[slot]?.cheapUntil ?? 0, TEXTS.back] },
    lines: (record) => {
      const row = slots.row(slot);
      const state = this.states[slot];
      return row && state ? [this.forKnb(row, state, !record.isPast(state.cheapUntil)), ...this.forMoney(row, state)] : [];
    },
    more: () => (this.unseen.has(slot) ? 1 : 0),
  }));

  start(): void {
    Common.evtMgr.listen(ModuleEvent.cutequeryinfo, this, this.onAnswer);
    Common.evtMgr.listen(ModuleEvent.player_moxiulevel_change, this, this.ask);
  }

  ask(): void {
    slots.rows().forEach(askFor);
  }

  seen(fun: number): void {
    const slot = fun - CUTEANICOME1 + 1;
    // Opened windows of other sales are reported here too; delete then finds no such slot and
    // returns false. It does the same on a second opening, so a slot is refreshed once.
    if (this.unseen.delete(slot)) this.occasions[slot - 1].dataChanged();
  }

  private window(slot: number): { startTime: number; endTime: number } | undefined {
    const state = this.states[slot];
    // Either currency will do: knb 0 and money 1 in the former slot give (0 | 1) & 1 = 1, and this
    // slot opens. A former slot without an answer counts as unsold.
    const before = this.states[slot - 1];
    // The one before it must have sold its first quality.
    if (!state || isComplete(state) || (slot > 1 && !(((before?.knb ?? 0) | (before?.money ?? 0)) & 1))) return undefined;
    // An endMs of 0 turns into Infinity, so such a slot does not run out by time.
    return { startTime: 0, endTime: state.endMs || Infinity };
  }

  /** Why a slot cannot sell a quality yet. */
  private refusal(slot: number, quality: number): string | undefined {
    // Slot 1 has none before it and hands over undefined. If the former slot stands at knb 3 and
    // money 1 the cap is 2, so qualities 0 and 1 pass and 2 is refused.
    const cap = capOf(slot > 1 ? this.states[slot - 1] ?? { knb: 0, money: 0 } : undefined);
    if (quality < cap) return undefined;
    // The cap is also the index of the first quality still lacking in the former slot, so it names
    // what to buy there.
    return StringUtils.format(TEXTS.gate, placeOf(slots.row(slot - 1)), QUALITIES[cap]);
  }

  private forKnb(row: Slot, state: State, isCheap: boolean): Line {
    const count = countOf(state.knb);
    // The number sold is the index of the next quality. With all four sold it would point past the
    // list, so it is held at 3 and the last piece stays on show.
    const quality = Math.min(count, QUALITIES.length - 1);
    const price = knbOf(row, quality, isCheap);
    const cost = inKnb(String(price));
    const items = thingsOf(row.leftitem, quality);
    // Settles the note as well: a sold-out line has none, and a lack of KNB is told before gear
    // that is outgrown.
    const isGone = count === QUALITIES.length;
    return {
      // Where the table leaves out which piece it is, the player reads whose.
      words: `${items.length ? '' : `${placeOf(row)}<br/>`}Phẩm chất ${QUALITIES[quality]}`,
      note: isGone ? undefined : shortOf(cost) ? heldText(false, TEXTS.short) : outgrown(items),
      parts: [{
        items, cells: cellsFor(items), price: cost, label: StringUtils.format(TEXTS.knb, price), ask: CUTEANICOME1 + row.id - 1,
        // The last one is sold once too.
        isGone, refusal: this.refusal(row.id, quality),
        // The discount may end while the player is asked.
        now: () => this.knbNow(row), send() {
          // Qualities count from 0 here and from 1 in the message.
          Game.commander.msgAction.toGetAwardCuteAnimal(row.id, quality + 1);
          askFor(row);
        },
      }],
    };
  }

  private knbNow(row: Slot): Offer | undefined {
    const state = this.states[row.id];
    // Builds the line again from the present state, so the price is that of the moment and not of
    // the line first drawn. At the very end of the discount the comparison is already false and
    // the full price holds.
    return state && (this.forKnb(row, state, Common.timMgr.serverTime < state.cheapUntil).parts[0] as Offer);
  }

  /** Nothing where its table names no price. */
  private forMoney(row: Slot, state: State): Line[] {
    // Counted apart from the KNB purchases, so the two lines of a slot may stand at different
    // qualities.
    const count = countOf(state.money);
    const quality = Math.min(count, QUALITIES.length - 1);
    const amount = entryOf(row.rightprice, quality);
    const items = thingsOf(row.rightitem, quality);
    // An amount of 0 or none gives no line. The warning about outgrown gear takes the place of the
    // KNB refund in the note.
    return amount ? [{
      words: `Phẩm chất ${QUALITIES[quality]}`, note: outgrown(items) ?? StringUtils.format(TEXTS.returns, KNB_OF_MONEY * amount),
      parts: [{
        items, cells: cellsFor(items), money: { amount, gift: productOf(row.id, quality), label: TEXTS.label }, label: StringUtils.format(TEXTS.money, amount),
        isGone: count === QUALITIES.length, refusal: this.refusal(row.id, quality), send() {},
      }],
    }] : [];
  }

  private onAnswer({ param2: slot, param3: knb, param4: money, param5, param6 }: ActionAnswer): void {
    // The two ends come in different formats: the discount's is exact to the second, the slot's
    // names a day and may be absent.
    this.states = {
      ...this.states,
      [slot]: {
        knb,
        money,
        cheapUntil: TimeUtils.millSecondByTimeString(param5, 'YYYYMMDDhhmmss'),
        endMs: param6 ? TimeUtils.millSecondByTimeString(param6, 'YYMMDD') : 0,
      },
    };
    // The next slot goes by this one.
    for (const occasion of this.occasions) occasion.dataChanged();
    // Must follow the change of states, from which the next end is chosen.
    this.awaitEnd();
  }

  /** What comes after a discount or a slot nobody tells by himself. */
  private awaitEnd(): void {
    const { timMgr } = Common;
    // Zeros and ends already past drop out; otherwise an ended discount would be picked as the
    // earliest and set a timer for a moment gone by.
    const ahead = Object.values(this.states).flatMap((state) => (state ? [state.cheapUntil, state.endMs] : [])).filter((end) => end > timMgr.serverTime);
    // The former timer goes first, so that one at most is pending.
    timMgr.clearTask(this.nextEnd);
    this.nextEnd = ahead.length ? timMgr.setMoment(this, this.ask, Math.min(...ahead)) : -1;
  }
}

/** What the gear of a slot is called. */
const placeOf = (slot: Slot | undefined): string => itemTypes.row(entryOf(slot?.rightitem, 0))?.equippositionname ?? '';

/** What a quality brings, where the table names it. */
const thingsOf = (entries: string | undefined, quality: number): Reward[] => (entryOf(entries, quality) ? [{ item: entryOf(entries, quality), num: 1 }] : []);

/** Said of what could only lie in the pack. */
const outgrown = ([piece]: readonly Reward[]): string | undefined => (piece && isOutgrown(piece.item, ownGear) ? heldText(false, TEXTS.outgrown) : undefined);

/** Of a slot that is closed the server has nothing to tell. */
function askFor({ id, openrealm }: Slot): void {
  // Both conditions are read on each call, so a slot passed over now is queried by a later ask
  // once they hold.
  if (Logics.distributeLogic.isFunctionOpen(CUTEANICOME1 + id - 1) && Logics.commonLogic.realmlevel >= openrealm)
    Game.commander.msgAction.toQueryCuteAnimalInfo(id);
}
