import { ItemResource } from '#game/items/ItemResource';
import { inKnb, sells } from '#game/activity/sales';
import { counts, skip } from '#game/activity/words';
import { numbers } from '#game/data/numbers';

/** The wares of the mountain-sea month. */
export const MonthContent = { wares: numbers.festivals.content + 6 } as const;

// Full price and offer stand the other way round than elsewhere.
sells(MonthContent.wares, {
  asks: ({ condition, condition1, condition2, giftcondition2 }) => ({ price: inKnb(condition2), fullPrice: inKnb(condition), gate: { giftcondition: condition1, giftcondition2 } }),
  coin: () => ItemResource.SPECIAL_EMONEY,
  read: [skip, counts()],
});
