import { GainKind } from '#game/activity/activityKinds';
import { rowRules } from '#game/activity/activityRules';
import { content, PACKS_PAGE } from '#game/activity/contentTypes';
import { ShopContent } from '#game/activity/shops';
import { counts, skip, type Word } from '#game/activity/words';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';

/** Shops that lay out more as the player rises. */
const UNLOCKED = [267, 516];
/** So few of its goods call. */
const CALLING = [36, 37, 39];
rowRules({ activities: UNLOCKED }, { calls: ({ index }) => CALLING.includes(index) });

/** Activities with one last gift, and those that one asks for it: their answers tell of it too. */
const lastGifts: Readonly<Record<number, readonly number[] | undefined>> = { 268: [266, 268], 517: [515] };
const lastOf = (word: Word): Word => ({
  ...word,
  read: (record, fields, at, rows) => word.read(record, [fields[at]?.trim().split(/\s+/).at(-1) ?? ''], 0, rows),
});

const LAST_PRICE = 388;
/** Activities whose second pair of gifts is seen once the first is taken. */
const inPairs = { first: 389, last: 396, size: 2 };

content<{ award(): void }>(ShopContent.paired, {
  panel: PACKS_PAGE,
  packs: {
    pages(record) {
      if (record.id < inPairs.first || record.id > inPairs.last) return undefined;
      const isFirstTaken = record.rewards().slice(0, inPairs.size).every((row) => row.checkHasGain());
      return { size: inPairs.size, open: isFirstTaken ? 2 : 1 };
    },
  },
  // A last gift is sold for money where its row names the product.
  money: ({ items2 }) => (Number(items2) ? { amount: LAST_PRICE, gift: Number(items2) } : undefined),
  row: { limit: ({ limitvalue, times }) => limitvalue || times },
  state: ({ actionid, id }) => ({ award: () => Game.commander.msgAction.hxkh_traceShopBuy(actionid, id, GainKind.free, 1) }),
  ask({ id, actionid }) {
    for (const activity of lastGifts[id] ?? [id]) Game.commander.msgAction.toQueryCommonActInfo(actionid, activity, 1);
  },
  read: ({ id }) => [skip, lastGifts[id] ? lastOf(counts()) : counts()],
  told({ id }, fields) {
    for (const [last, tellers = []] of Object.entries(lastGifts))
      if (Number(last) !== id && tellers.includes(id)) Logics.funnyActLogic.recordOf(Number(last))?.onServerInfo(fields);
  },
});
