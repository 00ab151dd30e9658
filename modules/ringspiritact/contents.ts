/*
 * Registers the four contents of the ring spirit's event: gifts for money, prizes for duels,
 * prizes for raising rings, and a shop. Each registration says how the state is read, what the
 * banner tells and how a row behaves. Duels and rings share the same reading and the same prize
 * rule, so a change to either touches both.
 */
import { GainKind } from '#game/activity/activityKinds';
import type { CommonActivityRewardData } from '#game/activity/CommonActivityRewardData';
import { content, ONCE, type RowRules } from '#game/activity/contentTypes';
import { takenLast } from '#game/activity/Occasion';
import { isMet } from '#game/activity/gates';
import { PACKS_PAGE } from '#game/activity/contentTypes';
import { forMoney, inKnb, sells } from '#game/activity/sales';
import { untilEnd } from '#game/activity/timeLeft';
import { count, counts, mask, skip } from '#game/activity/words';
import { Common } from '#game/Common';
import { numbers } from '#game/data/numbers';
import { heldColor } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { RingSpiritActEName } from './RingSpiritActEName';

const first = numbers.themedEvents.content;

/** Content types of the ring spirit's days. Their rows tell price and target in `openvalue`. */
export const RingSpiritContent = { gifts: first + 40, duels: first + 41, rings: first + 42, shop: first + 43 } as const;

export const RingSpiritActStringTable = {
  first: 'Cần mua cái trước', buy: '%1K Xu Mua Ngay',
  duels: 'Số lần đã tham gia Đấu Đỉnh Cao LSV trong HĐ: %1 lần',
  rings: 'Số lần đã kích hoạt hoặc dung hợp Nhẫn Thần Chuyển Sinh trong HĐ: %1 lần',
  ends: 'HĐ Kết Thúc Sau: %1',
  duel: "Tham Gia Đấu Đỉnh Cao LSV <font style='color:%1;'>%2/%3</font> lần",
  box: '%1 lần',
  ring: "Trong HĐ tiến hành <font style='color:%1;'>%2/%3</font> lần Kích Hoạt hoặc Dung Hợp",
};

const time = untilEnd(RingSpiritActStringTable.ends);

/**
 * Used for the content and for the offer of each row, so both name the same price.
 */
const priceOf = forMoney('openvalue2', 'openvalue');
/**
 * An empty name is given back as it is, so that no path is built without a file name.
 */
const pictureOf = (name: string): string => name && `ringspiritact/${name}.png`;

/** Gifts for money, one after the other. Their orders are named by the price. */
content(RingSpiritContent.gifts, {
  read: [skip, counts()],
  banner: { time },
  panel: PACKS_PAGE,
  money: priceOf,
  row: {
    limit: ONCE,
    // No progress unlocks a gift; it is had by paying.
    reached: () => false,
    // The first gift is never barred. Every later one waits until the gift before it has been
    // gained: gift 3 looks at gift 2, and a missing row before it bars it too.
    bars: ({ index, maindata }) => (index === 1 || maindata.rowAt(index - 1)?.checkHasGain() ? undefined : RingSpiritActStringTable.first),
    skins: ({ giftcondition, giftcondition2, coupon }) => ({ ground: pictureOf(giftcondition), thing: pictureOf(giftcondition2), title: pictureOf(coupon) }),
    offer: (row) => ({ label: StringUtils.format(RingSpiritActStringTable.buy, row.openvalue), money: priceOf(row), cells: row.items.length }),
  },
});

/** Prizes for having done something so many times. */
const deed: RowRules = {
  limit: ONCE,
  // Reaching the target exactly is enough: with a target of 5, a count of 5 can claim and 4
  // cannot. `openvalue` is turned into a number first, so that the comparison is by value.
  reached: ({ openvalue, maindata }) => maindata.myvalue >= Number(openvalue),
  offer: (row) => ({ send: () => row.ask(GainKind.gain, 0) }),
};
/**
 * Takes the wording first and returns the function that fills it for a row: 3 done of 5 gives
 * "3/5", in the colour that `heldColor` picks for these two numbers.
 */
const done =
  (words: string) =>
  ({ openvalue, maindata: { myvalue } }: CommonActivityRewardData): string =>
    StringUtils.format(words, heldColor(myvalue, Number(openvalue)), myvalue, openvalue);
/**
 * The count lands in `myvalue`, which `deed` and `done` compare with the target of the row.
 */
const read = [count('myvalue'), mask()];

content(RingSpiritContent.duels, {
  read,
  banner: { words: RingSpiritActStringTable.duels, time },
  order: takenLast,
  row: { ...deed, words: done(RingSpiritActStringTable.duel) },
});
/** The ring's lie in boxes. */
content(RingSpiritContent.rings, {
  read,
  banner: { words: RingSpiritActStringTable.rings, time },
  panel: 'ringspiritact.RingSpiritActRHView',
  // The open box dialog listens for this event, so it must be sent when new state arrives or the
  // dialog keeps showing the old one.
  told: () => Common.evtMgr.dispatch(RingSpiritActEName.refreshViewUI),
  row: deed,
});

// A `num` of 0 becomes a limit of -1, and a row is shown only while the condition in its
// `viewvalue` is met.
sells(RingSpiritContent.shop, {
  asks: ({ openvalue }) => ({ price: inKnb(openvalue), gate: {} }),
  coin: () => 5,
  read: [skip, counts()],
  banner: { time },
  row: { limit: ({ num }) => num || -1, shown: ({ viewvalue }) => isMet(viewvalue) },
});
