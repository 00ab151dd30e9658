import { assign } from '#engine/assign';
import { RenderData } from '#game/data/RenderData';
import { sample } from '#game/ui/screenSamples';
import { KERUN_CLICKTYPE } from '#game/looks/beastGroups';
import { kerunModule } from './KerunModule';

const entry = (data: object): RenderData => assign(new RenderData(), { id: 1, param0: 1, data });

export const samples = {
  KerunChildRender: sample(() => entry({ id: 101, collected: kerunModule.beasts, waits: true })),
  KerunGroupRender: sample(() => entry({ id: 3, name: 'Hùng Lĩnh', access: KERUN_CLICKTYPE.NOTCANSEETIPS1, waits: false })),
};
