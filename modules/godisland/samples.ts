/*
 * Gives example content for the cells, and puts the shared module into states that are hard to
 * reach by play: far along, locked out, or holding every privilege.
 */
import { revelationPrivileges } from '#game/boss/continents';
import { godIslandModule } from './GodIslandModule';
import { assign } from '#engine/assign';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

export const samples = {
  GodIslandRender: sample(() => ({ scene: 'cliff', name: 'Đại Lục Tam Tài', words: 'Cấp 260', label: 'Vào', press() {} })),
  GodIslandPriContentRender: sample(() => 1014),
};

/** How else they may stand. */
export const states: ScreenStates = {
  GodIslandDialog: {
    'he has come to the seventh': () => void assign(godIslandModule, { curMapIndex: 6 }),
    'the second is closed to him': () => {
      // The real method is taken out before it is replaced; otherwise the replacement would call
      // itself without end. It is called with the module as this, and only layer 2 gets another
      // answer.
      const { lockOf } = godIslandModule;
      assign(godIslandModule, { curMapIndex: 1, lockOf: (layer: number) => (layer === 2 ? 'Cần cấp 2.000' : lockOf.call(godIslandModule, layer)) });
    },
  },
  GodIslandPriDialog: {
    'he holds all': () => void assign(godIslandModule, { ziyuanPricilege: revelationPrivileges.rows().map(({ id }) => id).reverse() }),
  },
};
