/*
 * Gives the settings screens sample data and other states to be shown in. Each state overwrites
 * fields of the shared logics directly, without going through their setters.
 */
import { assign } from '#engine/assign';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { hiding } from './switches';

export const samples = { SystemSetRender: sample(() => hiding[0]) };

/** How else they may stand. */
export const states: ScreenStates = {
  HookSetPanel: { 'he does not fight by himself': () => void assign(Logics.autoFightLogic, { isAllowed: false } as object) },
  HideRemindView: {
    'a slow machine': () =>
      void assign(Logics.systemSetLogic, { spared: new Set(['needHidePeople', 'needHideOtherPet']), chosen: new Set(['needHideOtherPet']) } as object),
  },
};
