/*
 * Sets the umbrella to a chosen step for sample screens, writing what is owned directly, with no
 * request to the server.
 */
import type { ScreenStates } from '#game/ui/screenSamples';
import { huaXingModule } from './HuaXingModule';
import { UMBRELLA, umbrellaSkills } from './umbrella';

/**
 * The second skill comes at step 15, so the first state passes 14.
 */
const stands = (star: number): void => void Reflect.set(huaXingModule.umbrella, 'owned', { [UMBRELLA]: { star } });

/** How else its screens may stand. */
export const states: ScreenStates = {
  HuaXingDialog: {
    'a step before its second skill': () => stands(umbrellaSkills[1].star - 1),
    'at its last step': () => stands(huaXingModule.umbrella.top(UMBRELLA)),
  },
};
