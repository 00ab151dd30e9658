import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Item } from '#game/items/Item';
import { ModuleEvent } from '#game/ModuleEvent';
import { samplePack } from '#game/ui/sampleRole';
import type { Course, ScreenStates } from '#game/ui/screenSamples';
import { bountyBoxModule } from './BountyBoxModule';
import { BountyBoxConst as C } from './box';

/** How else it may stand. */
export const states: ScreenStates = {
  BountyBoxView: { 'he has opened some': () => void assign(bountyBoxModule, { openTimes: 27 }) },
};

export const courses: Readonly<Record<string, Course>> = {
  'he opens boxes': {
    'he has none': () => {
      samplePack();
      bountyBoxModule.open(1);
    },
    'he has three, and asks for ten': () => {
      samplePack(Item.fromTypeId(C.BoxItemTypeID, 3));
      bountyBoxModule.open(10);
    },
    'nothing was in them': () => Common.evtMgr.dispatch(ModuleEvent.onbountyboxstrinfo, '1|2|'),
    'two things were in them': () => Common.evtMgr.dispatch(ModuleEvent.onbountyboxstrinfo, '1|2|960000010-5|980000715-20'),
  },
};
