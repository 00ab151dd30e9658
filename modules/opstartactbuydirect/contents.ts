import type { CommonActivityRewardData } from '#game/activity/CommonActivityRewardData';
import { content, contentOf } from '#game/activity/contentTypes';
import { TargetContent } from '#game/activity/targets';
import { numbers } from '#game/data/numbers';
import { DaBaoBiStringTable } from '#game/player/DaBaoBiStringTable';
import { OpStartActBuyDirectStringTable } from './OpStartActBuyDirectStringTable';

/** Content type of the packs that come with each stage of a server's opening. */
export const StartContent = { packs: numbers.firstWeek.content + 2 } as const;
/** From this price on, in K Xu, they are bought in order. */
const DEAR = 328;

/** Whether a pack comes after the one before it. The first has none before it. */
export const comesAfter = (price: number, index: number): boolean => price >= DEAR && index > 1;

function asksBefore({ condition, index, maindata }: CommonActivityRewardData): string | undefined {
  const isDue = comesAfter(Number(condition), index) && maindata.rowAt(index - 1)?.checkHasGain() === false;
  return isDue ? OpStartActBuyDirectStringTable.buyEarlierFirst : undefined;
}

const stage = contentOf(TargetContent.stage);
content(StartContent.packs, {
  ...stage,
  panel: 'opstartactbuydirect.OpStartActBuyDirectView',
  // An order is called by its price.
  money(row) {
    const sale = stage.money?.(row);
    return sale && { ...sale, label: `${sale.amount}${DaBaoBiStringTable.unit}` };
  },
  row: { ...stage.row, bars: asksBefore },
});
