/*
 * Supplies made-up data and states in which the temple's screens can be shown. The states write
 * straight into the shared shensdianModule or the sample player.
 */
import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { Common } from '#game/Common';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { samplePublished } from '#game/ui/sampleRole';
import { shensdianModule } from './ShensdianModule';

/**
 * Levels fall as i grows, from 230 down, so a list of these is already in the order that setPrizes
 * would give it.
 */
const prize = (i: number): object => ({ name: `Mai ${i}`, level: 230 - i, fightPower: 120_000 + i, desc: 'Thánh Cốt' });

export const samples = {
  ShengsDianTqDialog: sample(() => 960000010),
  ShengsDianRankRender: sample(() => prize(0)),
};

/** How else they may stand. */
export const states: ScreenStates = {
  ShengsDianRankView: { 'more than a page': () => void assign(shensdianModule, { awardstr: listOf(10, prize) as never }) },
  ShengsDianView: {
    'a beast is there': () => {
      // Twenty minutes gone and ten to go make up the half hour of a visit.
      const { serverTime } = Common.timMgr;
      const value = { from: serverTime - 1_200_000, to: serverTime + 600_000, turn: 1 };
      // The class has only a getter for `visit`, so an assignment would throw; an own property
      // hides the getter instead.
      Object.defineProperty(shensdianModule, 'visit', { value, enumerable: true, configurable: true });
      assign(shensdianModule, { fellAtMs: 0 } as object);
    },
  },
  TeQuanView: {
    'he holds two': () => samplePublished({ valdPrivilege: [4031, 4011] }),
    'he holds none': () => samplePublished({ valdPrivilege: [] }),
  },
};
