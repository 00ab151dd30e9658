import { assign } from '#engine/assign';
import { RenderData } from '#game/data/RenderData';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { hxModule, membersOf } from './HXModule';
import { lookRecord } from './HXRecords';
import { skinunreal } from '#game/actors/actorTables';
import { listedSuits } from '#game/looks/divineLooks';

const entry = (data: object): RenderData => assign(new RenderData(), { id: 1, param0: 1, data });

export const samples = {
  LookRender: sample(() => entry({ id: 102, collected: hxModule.looks, waits: true })),
  HxGroupRender: sample(() => entry({ part: 1, group: 1, ids: [102] })),
  HXSkillPreDialog: sample(() => ({ skill: 2_081_001, preview: 'rebirth-flameCut' })),
  HXIsUralDialog: sample(() => ({ look: 102 })),
  LingMaiDialog: sample(() => 1301),
  LingMaiAwardDialog: sample(() => 130),
};

/** How else they may stand. */
export const states: ScreenStates = {
  SuitView: {
    'a suit is whole': () => {
      for (const look of membersOf(listedSuits()[1].id)) hxModule.looks.put(look, lookRecord.make({ type: look, star: skinunreal.row(look)?.maxstar ?? 1 }));
    },
  },
};
