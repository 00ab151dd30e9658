import { expect, test, vi } from 'vitest';
import { EnumActor } from '#core/EnumActor';
import { LoadManager } from '#core/LoadManager';
import { Common } from '#game/Common';
import { AssetLoad } from './AssetLoad';

test('each kind of figures lies in a folder of its own', () => {
  Common.ldrMgr = LoadManager.Inst();
  const getTask = vi.spyOn(Common.ldrMgr, 'getTask').mockImplementation((path) => { throw new Error(path); });
  const load = new AssetLoad();
  const pathOf = (kind: number): string[] => {
    try {
      load.loadActor(70_001, kind);
      return [];
    } catch (path) {
      return [(path as Error).message];
    }
  };
  const paths = Object.entries(EnumActor).flatMap(([name, kind]) => (/^TYPE_(?!ROLE|EFFECT)/.test(name) ? pathOf(Number(kind)) : []));
  getTask.mockRestore();
  expect(paths).toContain('res/actors/demongod/70001.lh');
  expect(new Set(paths).size).toBe(paths.length);
});
