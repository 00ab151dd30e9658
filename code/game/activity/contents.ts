import { ItemResource } from '#game/items/ItemResource';
import { shortOf, type Cost } from '#game/shop/costs';
import { priceNow } from './claim';
import type { CommonActivityRewardData } from './CommonActivityRewardData';
import { content } from './contentTypes';
import { gateOf } from './gates';
import { count, counts } from './words';
import './hunts';
import './passes';
import './recharges';
import './targets';
import './wheels';

// What the activities of each content type have of their own. Pages that hubs place in a way of their own keep their numbers.

/** Targets of all kinds: so much recharged, spent or slain. */
content(1, {});

/** Gifts for KNB, each so many times. Where a card or a recharge makes them cheaper, `condition2` is the full price. */
content(2, {
  read: [count('myvalue'), counts()],
  row: {
    reached: (row) => {
      const price = priceNow(knbOffer(row));
      return price !== undefined && !shortOf(price);
    },
    offer: (row) => ({ ...knbOffer(row), ask: row.maindata.fun + row.maindata.id }),
  },
});

function knbOffer(row: CommonActivityRewardData): { price: readonly Cost[]; gate: ReturnType<typeof gateOf> } {
  const inKnb = (num: string): Cost[] => [{ item: ItemResource.SPECIAL_EMONEY, num: Number(num) }];
  return { price: inKnb(row.condition), gate: gateOf(row, row.condition2 ? inKnb(row.condition2) : undefined) };
}
