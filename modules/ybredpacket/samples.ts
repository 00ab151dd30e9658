/*
 * Puts the red packet dialogs into chosen states without a server, by overwriting what the module
 * and commonLogic report. Each state is a function that runs when its sample is wanted.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { samplePublished } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';
import { ybRedPacketModule } from './YbRedPacketModule';

/** So many cards were used today. The game keeps that itself: here the module only says so. */
const cards = (todayUseCount: number) => () => {
  assign(ybRedPacketModule, { todayRecovery: 370, allRecovery: 12_400 });
  assign(Logics.commonLogic, { redPacketBuffIsActive: () => true });
  const told = { todayUseCount, endTime: Common.timMgr.serverTime + 2 * 3_600_000 };
  // Both names are getters without setters on the class, so assign would throw. An own property
  // hides the getter, and configurable lets the next sample define it again.
  for (const [name, value] of Object.entries(told)) Object.defineProperty(ybRedPacketModule, name, { value, configurable: true, enumerable: true });
};
/**
 * Only the two fields that a row of the ranking draws are filled; the cast covers the rest.
 */
const winner = (name: string, data3: number) => ({ name, data3 }) as ReturnType<typeof ybRedPacketModule.getLastGoodLuckyQuan>[number];

/** How else they may stand. */
export const states: ScreenStates = {
  YbRedPacketDialog: {
    'two cards work': cards(2),
    'all cards of the day are used': cards(3),
    'bosses drop packets': () => samplePublished({ bossRedPacketBubble: true }),
  },
  YbRedPacketRankDialog: {
    'two have gained': () =>
      void assign(ybRedPacketModule, { allServerRecovery: 88_000, getLastGoodLuckyQuan: () => [winner('Mai', 250), winner('Lan', 30_000)] }),
  },
};
