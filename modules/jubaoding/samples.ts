import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Item } from '#game/items/Item';
import { samplePack, samplePublished } from '#game/ui/sampleRole';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { JuBaoDingConst, privilegeSales } from './cauldrons';
import { juBaoDingModule } from './JuBaoDingModule';

export const samples = { JuBaoDingTabRender: sample(() => 1) };

/** How else they may stand. */
export const states: ScreenStates = {
  JuBaoDingView: {
    'one cools down': () => told([7, 6, 5, 4, 3], 137_000),
    'all are taken for today': () => told([0, 0, 0, 0, 0], 137_000),
    'all are taken, and a ticket opens one': () => {
      samplePack(Item.fromTypeId(JuBaoDingConst.ticket[1], 3));
      return told([0, 0, 0, 0, 0], 137_000);
    },
    'half a minute before it is full': () => told([7, 6, 5, 4, 3], 30_000),
    'a privilege doubles it': () => {
      samplePublished({ valdPrivilege: [...JuBaoDingConst.vltequan_doubleID] });
      assign(juBaoDingModule, { saleOf: () => privilegeSales[2] });
      return told([7, 6, 5, 4, 3], 0);
    },
  },
};

/** So many are left of each, the second one the view is opened for; they can be emptied again in so long. */
function told(awardNumLeft: readonly number[], inMs: number): object {
  assign(juBaoDingModule, { awardNumLeft, nextAwardTime: awardNumLeft.map(() => Common.timMgr.serverTime + inMs) });
  return { data: 2 };
}
