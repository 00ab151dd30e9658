import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { positions, withPrize } from './bottles';
import { valdBossModule } from './ValdBossModule';
import type { ScreenStates } from '#game/ui/screenSamples';

/** A round whose first bottles are open: the prizes stand there in another order than the bottles. */
const round = (opened: number) => () => void assign(valdBossModule, {
  isOpen: true,
  isCounted: true,
  isSelect: false,
  bottleAwardInfo: listOf(positions.length, (i) => ({ item: 960_000_010 + i, num: 20 + i })),
  boxMask: positions.slice(0, opened).reduce((mask, position) => withPrize(mask, position, positions.length + 1 - position), 0),
});

/** How else they may stand. */
export const states: ScreenStates = {
  ValdBottleView: { 'a round begins': round(0), 'two bottles are open': round(2), 'all bottles are open': round(positions.length) },
};
