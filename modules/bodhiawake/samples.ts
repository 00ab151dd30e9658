/*
 * Gives the two awakening dialogs an id to open with, plain or with chosen steps done. For the
 * latter, awake first puts the mask into the place's slot and then returns the id.
 */
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

const PLACE = 516;
const awakening = (step: number): number => 100 * PLACE + step;

export const samples = {
  BodhiEquipAwakeDialog: sample(() => awakening(4)),
  BodhiSucessDialog: sample(() => awakening(4)),
};

/** These awakenings of the place are done: a bit each. */
function awake(mask: number, step: number): number {
  const { partLogic } = Logics;
  const equipPart = Reflect.get(partLogic, 'equipPart') as object;
  // Copies the slots with this one replaced; 0b111 marks steps 1 to 3, so step 4 comes next.
  Reflect.set(partLogic, 'equipPart', { ...equipPart, [PLACE]: { ...partLogic.getEquipPart(PLACE), param1: mask } });
  return awakening(step);
}

/** How else they may stand. */
export const states: ScreenStates = {
  BodhiEquipAwakeDialog: { 'three are done': () => awake(0b111, 4), 'five are done': () => awake(0b11111, 6) },
  BodhiSucessDialog: { 'it was the fourth': () => awake(0b1111, 4), 'it was the last one': () => awake(0b111111, 6) },
};
