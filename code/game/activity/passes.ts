import { conditionRows } from '#game/data/conditions';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { summed } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { openShared } from '#game/module/screens';
import { once } from '#game/net/once';
import { can, heldColor } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import type { CommonActivityMainData } from './CommonActivityMainData';
import { type CommonActivityRewardData, isWaiting } from './CommonActivityRewardData';
import { type Content, content, type Step } from './contentTypes';
import { bundleStep, bundleSuggested } from './passBundle';
import { buyingPass, NO_PASS, PASS_HEADS } from './passLevels';
import { lastTakenFirst } from './Occasion';
import { untilEnd } from './timeLeft';
import { count, mask, num, pairs } from './words';

/** Content types whose rows hold a free gift and one for those who have bought the pass. */
export const PassContent = { bossKills: 150, bossPass: 151, market: 152 } as const;

/** How the two gifts of a row are asked for, and all at once. */
const Ask = { free: 2, paid: 3, all: 4 } as const;

/** What is being taken at once, until the answer tells what of it the player has got. */
interface PassState {
  taking: readonly { row: CommonActivityRewardData; part: number }[];
  awardAll(): void;
}
type Pass = CommonActivityMainData & PassState;
const SHOWN_SECONDS = 5;

/** `items` of a row are free, `items1` belong to the pass; the main row's `giftcondition` is the product that buys it, `condition1` its price. */
function pass(type: number, { isBought, row = {}, ...words }: Content<PassState> & { isBought(record: CommonActivityMainData): boolean }): void {
  content<PassState>(type, {
    state: ({ actionid, id }) => ({ taking: [], awardAll: () => Game.commander.msgAction.toQueryCommonActInfo(actionid, id, Ask.all) }),
    heads: PASS_HEADS,
    all(record) {
      const waiting = record.rewards().flatMap((row) => row.parts().flatMap((one, part) => (isWaiting(one) ? [{ row, part }] : [])));
      if (!can(waiting.length ? undefined : 'Chưa có quà', 'tell')) return;
      record.taking = waiting;
      once(() => record.awardAll());
    },
    told(record) {
      const won = record.taking.flatMap(({ row, part }) => { const one = row.parts()[part]; return one.isGone ? one.items : []; });
      if (!won.length) return;
      record.taking = [];
      openShared('CommonRewardsDialog', { closeTime: SHOWN_SECONDS, str: 'Đã nhận hết quà', awardList: summed(won) });
    },
    steps: (record) => buying(record, isBought(record)),
    row: {
      parts: (one) => [
        one.part({ items: one.itemsStr, isGone: taken(one), send: () => one.trade(undefined, Ask.free) }),
        one.part({
          items: one.items1, isGone: takenPaid(one), send: () => one.trade(undefined, Ask.paid),
          ...(!isBought(one.maindata) && { isLocked: true, refusal: NO_PASS }),
        }),
      ],
      ...row,
    },
    ...words,
  });
}

/** All is gone from the rows of this one. */
const WITHOUT_GIFTS = 439;
const taken = ({ hasNum, num: limit, maindata }: CommonActivityRewardData): boolean => maindata.id === WITHOUT_GIFTS || hasNum >= (limit || 1);
const takenPaid = ({ hasNum2, num: limit, maindata }: CommonActivityRewardData): boolean => maindata.id === WITHOUT_GIFTS || hasNum2 >= (limit || 1);

/** The passes of the way up have one price, where their rows do not say another. */
const WAY_UP = { amount: 100, gift: 911, label: '100Xu' };

function buying(record: Pass, isBought: boolean): readonly Step[] {
  const [amount, gift] = [Number(record.condition1), Number(record.giftcondition)];
  return buyingPass(amount && gift ? { amount, gift } : record.fun === GameFunNumber.BOSSFLYUP ? WAY_UP : undefined, isBought);
}

const time = untilEnd();

const TO_COME = '#fff4de';
/** Where the table has no words for a row. How far the player is, its bar tells: what is still to come does not call. */
const toKill = (row: CommonActivityRewardData, killed: number): string =>
  row.desc
    ? row.told()
    : StringUtils.format(
        "Đánh Bại <font color='%2'>%1</font> con",
        row.condition,
        killed < Number(row.condition) ? TO_COME : heldColor(killed, Number(row.condition)),
      );

/** This one stays for those who may still buy its pass; others end with the free gifts for who has not bought it. */
const ENDS_WITH_BOTH = 291;
/** Bits of one mask. */
const FIRST_ROWS = 30;

pass(PassContent.bossKills, {
  isBought: ({ myvalue3 }) => myvalue3 !== 0,
  order: lastTakenFirst,
  banner: { words: 'Hiện Tại Đã Diệt BOSS: %1 con', time },
  skins: ({ sort }) => ({ title: `bossflyup/img_bossfs_tt${sort}.png` }),
  ask: [1],
  read: [
    count('myvalue'),
    mask('hasNum', 1, FIRST_ROWS),
    mask('hasNum', FIRST_ROWS + 1),
    mask('hasNum2', 1, FIRST_ROWS),
    mask('hasNum2', FIRST_ROWS + 1),
    num('myvalue3'),
  ],
  row: {
    words: (row) => toKill(row, row.maindata.myvalue),
    value: ({ maindata }) => maindata.myvalue,
    done: (row) => taken(row) && (!row.maindata.myvalue3 || takenPaid(row)),
    over: (row) => taken(row) && (takenPaid(row) || (!row.maindata.myvalue3 && row.maindata.id !== ENDS_WITH_BOTH)),
    // One row leads to the next.
    shown: ({ viewvalue, maindata }) => !(Number(viewvalue) > 0) || maindata.rewarsMap(Number(viewvalue))?.checkHasGain() === true,
  },
});

/** Levels of this one are reached by their conditions. */
export const BY_CONDITION = 438;

pass(PassContent.bossPass, {
  isBought: ({ myvalue }) => myvalue !== 0,
  banner: { time },
  // A player who buys one is asked first whether he wants all.
  steps: (record) => [...buying(record, record.myvalue !== 0).map((step) => ({ ...step, better: bundleSuggested(record) })), ...bundleStep(record)],
  ask: [1, 2],
  read: { 1: [num('myvalue'), mask(), mask('hasNum2')], else: [pairs('killnum')] },
  row: {
    words: (row) => (row.maindata.id === BY_CONDITION && !row.desc ? conditionRows.row(Number(row.condition2))?.desc ?? '' : toKill(row, row.killnum)),
    value: (row) => (row.maindata.id === BY_CONDITION ? Logics.commonLogic.getVLCompeleteNum(Number(row.condition2)) : row.killnum),
    reached: (row) => (row.maindata.id === BY_CONDITION ? Logics.commonLogic.isCompeletVL(Number(row.condition2)) : row.killnum >= Number(row.condition)),
  },
});

pass(PassContent.market, {
  isBought: ({ myvalue3 }) => myvalue3 !== 0,
  read: [count('myvalue'), mask(), mask('hasNum2'), num('myvalue3')],
  banner: { values: ({ myvalue }) => myvalue },
});
