/*
 * Supplies made-up data with which the field boss screens can be shown outside a real game. The
 * samples feed single views, while the states change the shared module and map logic before the
 * whole hall is shown. Both states go through onAllMaps, which swaps the boss rows.
 */
import { assign } from '#engine/assign';
import { configboss } from '#game/actors/actorTables';
import { ALIVE } from '#game/boss/ui/fate';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { wildBossModule } from './WildBossModule';

const row = { id: 20011, refreshmap: 31001 };

export const samples = {
  BossRender: sample(() => ({ row, fate: () => ({ text: 'Đang ở đó', color: ALIVE }), isAdvised: true })),
  BossLayerRender: sample(() => ({ layer: 1, row, name: 'Chập Chờn', notes: [{ text: 'Từ cấp 20' }], lock: undefined, waits: false, isAdvised: () => true })),
  BossTraceRender: sample(() => ({ row, family: wildBossModule })),
  BigDropTipView: sample(() => void (wildBossModule.lastDrop = { monsterType: 20011, mapId: 31001, item: 960000010, name: 'Lan' })),
};

function onAllMaps(): void {
  // Map 31001 divided by 1000 and rounded down is 31, so 31000 to 31999 count.
  assign(Logics.mapLogic, { isWildBossMap: (map = 0) => Math.floor(map / 1000) === 31 });
  assign(wildBossModule.form, { rows: () => configboss.rows().filter(({ refreshmap }) => Logics.mapLogic.isWildBossMap(refreshmap)) });
  // Emptied so that nothing drawn from the former rows lingers in them.
  Object.assign(wildBossModule, { all: undefined, byLayer: undefined });
}

/** How else they may stand. */
export const states: ScreenStates = {
  WildBossView: {
    'from the first map to the last': onAllMaps,
    'half of the maps are open to him': () => {
      onAllMaps();
      // An odd number rounds up: of five layers, indexes 0, 1 and 2 stay open.
      const half = [...wildBossModule.layers.keys()].filter((_layer, i, all) => i < all.length / 2);
      Object.defineProperty(wildBossModule, 'openLayers', { configurable: true, value: half, writable: true, enumerable: true });
    },
  },
};
