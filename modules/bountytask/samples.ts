/*
 * Puts the bounty screens into chosen states by writing straight into the module, the bag and the
 * card logic, with no request to a server.
 */
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { assign } from '#engine/assign';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { samplePack } from '#game/ui/sampleRole';
import { bountyTaskModule } from './BountyTaskModule';
import { BountyTaskConst, Status } from './tasks';

export const samples = { BountyBossRender: sample(() => ({ place: 1, task: { bossType: 20021, bossNum: 2, killNum: 1, status: 1, star: 3 } })) };

/** How else they may stand. */
export const states: ScreenStates = {
  BountyBossView: {
    'one in hand, one done': () => {
      const statuses = [Status.offered, Status.accepted, Status.done];
      // Kills rise with the index, 0, 1 and 2 of 2, so the last task, the done one, has its full
      // count.
      const bossInfo = statuses.map((status, i) => ({ bossType: 20_021, bossNum: 2, killNum: i, status, star: i + 1 }));
      void assign(bountyTaskModule, { bossInfo, todayHasTimes: 3 });
    },
    'tickets pay for two of three': () => {
      // Two tickets against three tasks left: the third has to be paid in KNB.
      samplePack(Item.fromTypeId(BountyTaskConst.RefreshItemTypeID, 2));
      assign(Logics.vipCardLogic, { hasCard: () => true });
      void assign(bountyTaskModule, { todayHasTimes: 3 });
    },
    'one was taken, one was dropped': () => {
      // Gives 3 of 3 kills to the claimed task and 2 of 3 to the dropped one.
      const bossInfo = [Status.claimed, Status.dropped].map((status, i) => ({ bossType: 20_021, bossNum: 3, killNum: 3 - i, status, star: i + 4 }));
      void assign(bountyTaskModule, { bossInfo, todayHasTimes: 0, todayCompleteTimes: 17 });
    },
  },
};
