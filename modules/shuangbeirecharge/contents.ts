import { content } from '#game/activity/contentTypes';
import { forMoney } from '#game/activity/sales';
import { counts } from '#game/activity/words';
import { numbers } from '#game/data/numbers';

export const DoubleContent = { packs: numbers.recharging.content + 10 } as const;

/** Packs of which one stands there at a time: the first that was not bought, or the last. */
content(DoubleContent.packs, {
  read: [counts()],
  money: forMoney('condition1'),
  row: { shown: ({ id, maindata }) => (maindata.rewards().find((row) => !row.checkHasGain()) ?? maindata.rewards().at(-1))?.id === id },
});
