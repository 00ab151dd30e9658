import { sampleActivity } from '#game/activity/sampleActivity';
import { WheelContent } from '#game/activity/wheels';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Item } from '#game/items/Item';
import { ModuleEvent } from '#game/ModuleEvent';
import { samplePack } from '#game/ui/sampleRole';
import { type Course, sample } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
const KEY = 980_006_706;
const page = () => ({ data: sampleActivity(GameFunNumber.BEASTKINGACT, WheelContent.beastKing, { items: String(KEY) }) });
export const samples = { BeastKingTurnView: sample(page) };

export const courses: Readonly<Record<string, Course>> = {
  'three draws': {
    'he has no key': ({ show, press }) => {
      samplePack();
      show('beastking.BeastKingTurnView', page());
      press('btn1');
    },
    'he has enough of them, and no answer comes': ({ press }) => {
      samplePack(Item.fromTypeId(KEY, 30));
      press('btn2');
    },
    'the light stops at the second thing': ({ press }) => {
      press('btn2');
      Common.evtMgr.dispatch(ModuleEvent.beastKingturn, 2, 2);
    },
    'he wins nothing': () => Common.evtMgr.dispatch(ModuleEvent.beastKingturn, 1, 0),
    'he has no time for lights': ({ press }) => {
      press('skip');
      press('btn1');
      Common.evtMgr.dispatch(ModuleEvent.beastKingturn, 1, 1);
    },
  },
};
