import { assign } from '#engine/assign';
import { RenderData } from '#game/data/RenderData';
import { sample } from '#game/ui/screenSamples';
import { hxModule } from './HXModule';

const entry = (data: object): RenderData => assign(new RenderData(), { id: 1, param0: 1, data });

export const samples = {
  LookRender: sample(() => entry({ id: 102, collected: hxModule.looks, waits: true })),
  HxGroupRender: sample(() => entry({ part: 1, group: 1, ids: [102] })),
  HXSkillPreDialog: sample(() => ({ skill: 2_081_001, preview: 'rebirth-flameCut' })),
  HXIsUralDialog: sample(() => ({ look: 102 })),
  LingMaiDialog: sample(() => 1301),
  LingMaiAwardDialog: sample(() => 130),
};
