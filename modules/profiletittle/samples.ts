import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { costs } from '#game/shop/costs';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { profileTittleModule } from './ProfileTittleModule';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ProfileTittleRemindDialog: sample(() => [1, 2]),
  // It stands for as long as the title is gone.
  ProfileTittleFallStarView: sample(() => void (profileTittleModule.fallStarEndTime = Common.timMgr.serverTime + 3_600_000)),
};

/** How else they may stand. */
export const states: ScreenStates = {
  ProfileTittleDialog: {
    'he has all of the second kind': () => void assign(profileTittleModule, { countOf: (type: number) => ({ owned: type === 2 ? 5 : 4, of: 5 }) }),
  },
  ProfileTittleView: {
    'only a title of the next page can be won': () => {
      const [first] = profileTittleModule.listedOf(1);
      const last = profileTittleModule.listedOf(1).at(-1);
      profileTittleModule.curLinkTittleID = first;
      const [token] = costs(profileTittleModule.titles.next(last!));
      assign(Logics.itemLogic, { countIn: (_store: number, type: number) => (type === token.item ? token.num : 0) });
    },
    'the holidays have one page': () => ({ type: 3 }),
  },
  ProfileTittleRemindDialog: { 'he wore none': () => [0, 2] },
};
