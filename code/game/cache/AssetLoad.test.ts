/*
 * Checks which addresses AssetLoad asks for, without fetching anything. The stubbed loaders throw
 * the address they are given, pathOf catches it and notes it in a list, and that list is compared
 * as a whole at the end, so the order of the calls matters.
 */
import { expect, test, vi } from 'vitest';
import { LoadManager } from '#core/LoadManager';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { AssetLoad } from './AssetLoad';
import { MapTileTask } from './MapTileTask';

test('each kind of figures lies in a folder of its own, and each picture of a map where its ground does', () => {
  Common.ldrMgr = LoadManager.Inst();
  const asked: string[] = [];
  vi.spyOn(Common.ldrMgr, 'getTask').mockImplementation((path) => { throw new Error(path); });
  vi.spyOn(Common.ldrMgr, 'load2DTexture').mockImplementation((path) => { throw new Error(String(path)); });
  vi.spyOn(MapTileTask.prototype, 'start').mockImplementation(function (this: MapTileTask) { throw new Error(this.url); });
  const load = new AssetLoad();
  const pathOf = (ask: () => unknown): void => {
    try {
      ask();
    } catch (path) {
      asked.push((path as Error).message);
    }
  };
  // Takes the figure methods in the order in which the class declares them, which the folders
  // below must follow. The pattern leaves out those that need other arguments or treatment.
  for (const name of Object.getOwnPropertyNames(AssetLoad.prototype) as (keyof AssetLoad)[])
    if (/^load(?!Actor|Map|WholeMap|Effect|Player|GUI|Zip)/.test(name)) pathOf(() => (load[name] as (id: number) => unknown)(70_001));
  for (const isPng of [false, true]) pathOf(() => load.loadMapTile(1104, 3, 5, isPng));
  for (const isSketch of [false, true]) pathOf(() => load.loadWholeMap(1104, isSketch));
  for (const isBack of [true, false]) pathOf(() => load.loadMapMoveTile(1104, 3, 5, isBack));
  pathOf(() => load.loadGUITexture(7, 'item'));
  // His role is the first that is made, with the movements of its sex.
  const expected = vi.spyOn(load, 'expectRole').mockReturnValue();
  // Without a player yet, role 20013 counts as his own, and floor(20013 / 10000) = 2 goes to
  // expectRole.
  Logics.storyLogic = { player: null } as never;
  pathOf(() => load.loadPlayer(20_013));
  // The role's address is popped, so the list below does not name it.
  expect([expected.mock.calls, asked.pop()]).toEqual([[[2]], expect.any(String)]);
  vi.restoreAllMocks();
  const figures = ['npc', 'wing', 'weapon', 'mount', 'pet', 'godanm', 'demonsoul', 'demongod', 'wuhun', 'godweapon', 'xixuekerun'];
  expect(asked).toEqual([
    ...figures.map((folder) => `res/actors/${folder}/70001.lh`),
    ...['3_5.jpg', '3_5.png', 'small.jpg', 'sketch.jpg', '3_5.jpg', '3_5.png'].map((file) => `maps/1104/${file}`),
    'gui/item/7.png',
  ]);
});
