import { ItemResource } from '#game/items/ItemResource';
import { forKnbByCard, sells } from '#game/activity/sales';
import { counts, skip } from '#game/activity/words';
import { numbers } from '#game/data/numbers';

/** The wares of the mountain-sea month. */
export const MonthContent = { wares: numbers.festivals.content + 6 } as const;

// What makes them cheaper stands in another column than elsewhere.
sells(MonthContent.wares, {
  asks: ({ condition1, ...row }) => forKnbByCard({ ...row, giftcondition: condition1 }),
  coin: () => ItemResource.SPECIAL_EMONEY,
  read: [skip, counts()],
});
