/*
 * Packs small test figures into zip archives in memory and has a BufferCache unpack them while the
 * test moves the clock on. Models and error reasons are collected from its events and compared
 * once enough time has run. Two further tests need no archive: one resolves relative picture
 * paths, the other checks which figure key CacheManager derives from an address.
 */
import { zipSync } from 'fflate';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { WorkerMain } from '#core/WorkerMain';
import { Events } from '#engine/Events';
import { writeFigure } from '#engine/world/files/figureFiles';
import type { Model } from '#engine/world/Model';
import { testModel } from '#engine/world/testModel';
import { TestWorld } from '#game/actors/testWorld';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { BufferCache, resolvePath } from './BufferCache';

let t: TestWorld;
beforeEach(() => {
  t = new TestWorld();
  Game.worker = WorkerMain.Inst();
});
afterEach(() => {
  t.close();
  vi.restoreAllMocks();
});

type Files = Record<string, string | Uint8Array>;
const zip = (files: Files) =>
  zipSync(
    Object.fromEntries(Object.entries(files).map(([name, content]) => [name, typeof content === 'string' ? new TextEncoder().encode(content) : content])),
  );

/**
 * The listeners are attached before parsing starts, so no result is missed. Kind 2 lives in the
 * folder "npc"; another kind has its number as folder, so 7 of kind 3 is res/actors/3/7_v3.edat.
 */
function open(files: Files, id = 7, kind = 2): { cache: BufferCache; got: Model[]; errors: string[] } {
  const cache = new BufferCache(id, kind, { rid: `${id}.edat`, url: `res/actors/${kind === 2 ? 'npc' : kind}/${id}_v3.edat` });
  const got: Model[] = [];
  const errors: string[] = [];
  cache.on(Events.complete, null, (model: Model) => { got.push(model); });
  cache.on(Events.error, null, (reason: string) => { errors.push(reason); });
  cache.parseEdat(zip(files));
  return { cache, got, errors };
}

describe('actor archives', () => {
  test('a figure taken apart comes out whole, and archives do not mix, not even those of one number', () => {
    const first = open(writeFigure(testModel(['root', 'head'], ['stand', 'run'])), 7);
    const second = open(writeFigure(testModel(['root'], ['stand'])), 8);
    // Shares number 7 with the first archive and differs only in kind.
    const wings = open(writeFigure(testModel(['root'], ['flow'])), 7, 3);
    t.run(20);
    // Nothing is out yet after 20: the work is spread over time and not done within `parseEdat`.
    expect(first.got).toHaveLength(0);
    t.run(400);
    const figure = first.got[0].instantiate();
    figure.animator!.play('run');
    figure.animator!.update(250);
    expect(figure.joint('head')!.worldPosition().y).toBeCloseTo(1.5);
    expect([figure.animator!.getState('run')!.loop, figure.meshes.length, Math.round(first.got[0].box.max.y * 10)]).toEqual([true, 1, 17]);
    expect([second, wings].map(({ got }) => got[0].animations.map((clip) => clip.name))).toEqual([['stand'], ['flow']]);
    expect(first.cache.getRes('res/actors/npc/7_v3/mesh/0.lm')).toBeTruthy();
  });

  test('what is missing is told and left out', () => {
    const warned = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    const files = writeFigure(testModel(['root'], ['stand', 'run']));
    // Taken out after writing, so the figure still refers to a clip that the archive lacks.
    delete files['clip/run.lani'];
    const { got } = open(files);
    t.run(400);
    expect(got[0].animations.map((clip) => clip.name)).toEqual(['stand']);
    expect(warned.mock.calls).toEqual([['buffer cahce warn:7  2  res/actors/npc/7_v3/clip/run.lani']]);
  });

  test.each([
    { name: 'two figures in one', change: (files: Files) => { files['other.lh'] = files['figure.lh']; }, reason: 'has cache error:' },
    {
      name: 'a material newer than the client',
      change: (files: Files) => {
        files['material/0.lmat'] = '{"version":9,"props":{}}';
      },
      reason: 'material version 9',
    },
    { name: 'no figure at all', change: (files: Files) => { delete files['figure.lh']; }, reason: 'no figure' },
    {
      name: 'a mesh cut short',
      // The zip itself stays valid, so it is reading the mesh that fails, not unpacking. The mesh
      // must be longer than 900 bytes for this to cut anything.
      change: (files: Files) => {
        files['mesh/0.lm'] = (files['mesh/0.lm'] as Uint8Array).slice(0, 900);
      },
      reason: 'cannot be read',
    },
  ])('$name ends with its reason', ({ change, reason }) => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const files = writeFigure(testModel());
    change(files);
    const { got, errors } = open(files);
    t.run(400);
    // A broken archive raises exactly one error and no model.
    expect([got.length, errors.length]).toEqual([0, 1]);
    expect(errors[0]).toContain(reason);
  });

  test('one destroyed on the way builds nothing more', () => {
    const { cache, got } = open(writeFigure(testModel()));
    t.run(40);
    cache.destroy();
    t.run(400);
    expect(got).toHaveLength(0);
  });
});

test('paths of pictures are counted from the folder of their material', () => {
  // Each ".." takes one folder off: from 1_v1/mat/ it leads to 1_v1/, then tex/a.png is added.
  expect(resolvePath('res/actors/npc/1_v1/mat/', '../tex/a.png')).toBe('res/actors/npc/1_v1/tex/a.png');
  expect(resolvePath('res/actors/npc/1_v1/mat/', '../../a.png')).toBe('res/actors/npc/a.png');
  expect(resolvePath('res/a/', 'b.png')).toBe('res/a/b.png');
});

test('the loader finds unpacked files by their address', () => {
  Object.assign(Game, { useEdat: true, debug: false, debugWeb: false });
  const asked: string[] = [];
  // Records each key asked for and finds nothing, so only the derivation of the key is tested.
  vi.spyOn(Common.cacheMgr as unknown as { _meshCache: Map<string, unknown> }, '_meshCache', 'get').mockReturnValue({
    get: (key: string) => {
      asked.push(key);
    },
  } as never);
  // The version is cut off: 15208_v3 gives 15208. A role adds 10000 times its sex: 2 and 101 give
  // 20101. The last two never reach the map, one being an archive itself, the other lying outside
  // the actors' folder.
  for (const url of ['res/actors/npc/15208_v3/a.lm', 'res/actors/role/2/101_v7/a.lm', 'res/actors/npc/15208_v3.edat', 'common/a.png'])
    Common.cacheMgr.getRes(url);
  Object.assign(Game, { useEdat: false });
  expect(asked).toEqual(['15208/2', '20101/1']);
});
