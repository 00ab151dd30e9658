/*
 * Supplies sample data and special states for the foreshow screens. The states overwrite members
 * of the shared `funOpenModule`, so they reach whatever reads it afterwards.
 */
import { assign } from '#engine/assign';
import { RenderData } from '#game/ui/RenderData';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { funOpenModule } from './FunOpenModule';

const entry = { id: 3, disid: 12600, rank: 3, icon: 'img_waiguan', award1: '5*50', desc1: 'Cưỡi thú, mang cánh, đổi binh khí.' };

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  FunOpenRender: sample(() => assign(new RenderData(), { id: 3, data: entry })),
  NewFunOpenView: sample(() => void funOpenModule.fresh.push(entry)),
};

/** How else they may stand. */
export const states: ScreenStates = {
  NewFunOpenView: {
    'the award of the first is taken, two more wait': () => {
      // Only id 3 counts as taken, so `newest` drops the first of the three and the card shows id
      // 4.
      const fresh = [entry, { ...entry, id: 4, disid: 20240, award1: '4*3000' }, { ...entry, id: 5 }];
      assign(funOpenModule, { fresh, hasAward: (id: number) => id === entry.id });
    },
  },
  FunOpenDialog: {
    'one is to take, one is closed, all others are taken': () => {
      // Entry 3 is open and not taken, 4 is neither open nor taken, and the rest count as taken.
      assign(funOpenModule, { hasAward: (id: number) => id !== 3 && id !== 4, _isConditionOk: ({ id }: { id: number }) => id !== 4 });
    },
  },
};
