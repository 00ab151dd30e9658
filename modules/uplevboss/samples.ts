/*
 * Gives the holy lands' dialogs what they are opened with when shown as samples, and further
 * states to show them in. Some of it is passed as the dialog's data, the rest is set on the shared
 * `uplevBossModule`.
 */
import { assign } from '#engine/assign';
import { TRIES } from '#game/boss/TicketBossLogic';
import { Common } from '#game/Common';
import { Item } from '#game/items/Item';
import { samplePack, samplePublished } from '#game/ui/sampleRole';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { TICKET, uplevBossModule } from './UplevBossModule';

export const samples = {
  UplevBossBuyItemDialog: sample(() => ({ id: 1, itemTypeId: TICKET })),
  UplevbossExitDialog: sample(() => void (uplevBossModule.leavesAtMs = Common.timMgr.serverTime + 30_000)),
  JuanOpenDialog: sample(() => 950000001),
  BoxAwardDialog: sample(() => [950000100, 30]),
};

/**
 * Each count is past 30, the last of `STEPS`, so `isComlete` holds for every step of every land.
 */
const opened = (): void => void assign(uplevBossModule, { mijuanInfo: { 950000001: 31, 950000002: 32, 950000003: 33, 950000004: 34 } });

/** How else they may stand. */
export const states: ScreenStates = {
  UplevBossBuyItemDialog: {
    'two tries can still be added': () => {
      // Three tickets are held but only two tries are short of `TRIES`, so the tries set the
      // limit.
      samplePack(Item.fromTypeId(TICKET, 3));
      assign(uplevBossModule, { recoverTimes: TRIES - 2 });
      return { id: 1, itemTypeId: TICKET };
    },
  },
  JuanOpenDialog: {
    'scrolls were opened': () => {
      opened();
      return 950000002;
    },
  },
  BoxAwardDialog: {
    'in the third land': () => {
      // Lands count from 1 in opening order: 3 is `LANDS[2]`, whose `code` is 4.
      samplePublished({ holyLandOpenIndex: 3 });
      return [950000100, 30];
    },
    'scrolls were opened': () => {
      opened();
      return [950000100, 30];
    },
  },
};
