import { Common } from '#game/Common';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { EquipForgeAction } from '#game/net/commands/EquipForgeAction';
import { type Course, sample, type ScreenStates } from '#game/ui/screenSamples';
import { module } from './index';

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
  Reflect.set(partLogic, 'equipPart', { ...equipPart, [PLACE]: { ...partLogic.getEquipPart(PLACE), param1: mask } });
  return awakening(step);
}

/** How else they may stand. */
export const states: ScreenStates = {
  BodhiEquipAwakeDialog: { 'three are done': () => awake(0b111, 4), 'five are done': () => awake(0b11111, 6) },
  BodhiSucessDialog: { 'it was the fourth': () => awake(0b1111, 4), 'it was the last one': () => awake(0b111111, 6) },
};

const answer = (position: number, step: number): unknown =>
  Common.evtMgr.dispatch(ItemEvents.ITEM_OTHER_ITEM, { act: EquipForgeAction.EquipForgeAction_BodhiEquipAwaken, data0: position, data1: step } as never);

export const courses: Readonly<Record<string, Course>> = {
  'places are awakened': {
    'he wears nothing there': () => module.awake(awakening(1)),
    'an answer that nobody has asked for names none': () => answer(0, 0),
    'the answer names another one than he has asked for last': () => {
      Reflect.set(module, 'asked', awakening(2));
      answer(PLACE, 1);
    },
    'the next one names none': () => answer(0, 0),
  },
};
