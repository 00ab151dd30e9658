/*
 * Plays through how CacheManager shares, keeps and frees icons, atlases and figures, and how
 * figure sessions recover from failure. Most loads are replaced by objects that arrive or fail
 * when the test says so, and `t.run` moves the clock on for retries, waits and sweeps. Every test
 * gets a new world and an empty map of icons. The last test puts the real loader behind a stubbed
 * `fetch`, to see that broken bytes are not served twice.
 */
import { strToU8, zipSync } from 'fflate';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { EnumActor } from '#core/EnumActor';
import { LoadManager } from '#core/LoadManager';
import type { Session } from '#core/Session';
import { WorkerMain } from '#core/WorkerMain';
import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { writeFigure } from '#engine/world/files/figureFiles';
import { packArrays } from '#engine/world/files/packArrays';
import { testModel } from '#engine/world/testModel';
import { TestWorld } from '#game/actors/testWorld';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ArchiveSession } from './ArchiveSession';
import { FigureSession } from './FigureSession';
import { ModelSession } from './ModelSession';

let t: TestWorld;
/** Icons on their way, by address. */
let icons: Map<string, Icon>;

/**
 * Takes the place of a session. Completion hands over the session itself, while an error hands
 * over a task that leads to its session, because CacheManager's two handlers expect just that.
 */
class Icon extends EventDispatcher {
  constructor(private readonly address: string) {
    super();
  }
  getTask(): { rurl: string } { return { rurl: this.address }; }
  arrive(): void { this.event(Events.complete, this); }
  fail(): void { this.event(Events.error, { session: this }); }
  destroy(): void { this.offAll(); }
}

beforeEach(() => {
  t = new TestWorld();
  icons = new Map();
  Object.assign(Game.assetLoad, {
    loadGUITexture: (rid: number, type: string) => {
      const icon = new Icon(`gui/${type}/${rid}.png`);
      // A new request for the same icon overwrites the old entry, so tests clear the map when they
      // want to see whether another request follows.
      icons.set(`${type}/${rid}`, icon);
      return icon;
    },
  });
});
afterEach(() => t.close());

describe('icons', () => {
  const cache = () => Common.cacheMgr;
  // Asking counts as a use, so it is given back at once. This has side effects: the half minute of
  // an unused icon starts again, and an icon that is not there begins to load.
  const isLoaded = (rid: number) => {
    const picture = cache().getIconTexture(rid, 'item');
    cache().clearIconTexture(rid, 'item');
    return picture !== null;
  };

  test('the first user waits, the next finds the picture; 0 is no icon', () => {
    const told: unknown[] = [];
    Common.evtMgr.listen('item_texture_load_complete', told, (holder: unknown, picture: unknown) => { told.push(holder, (picture as { url: string }).url); });
    expect(cache().getIconTexture(7, 'item')).toBeNull();
    icons.get('item/7')!.arrive();
    expect(told).toEqual([{ rid: 7, type: 'item' }, 'gui/item/7.png']);
    expect(cache().getIconTexture(7, 'item')!.url).toBe('gui/item/7.png');
    // 0 is turned away before anything is counted or loaded, so the map still holds one request.
    expect([cache().getIconTexture(0, 'item'), icons.size]).toEqual([null, 1]);
  });

  test('one that failed is asked for again by the next panel, and else ever more seldom', () => {
    for (let panel = 0; panel < 10; panel++) {
      cache().getIconTexture(7, 'item');
      expect(icons.size).toBe(1);
      icons.get('item/7')!.fail();
      icons.clear();
    }
    // Ten panels still count as users here, so a retry is due; after ten failures its wait must be
    // longer than this minute.
    t.run(60_000);
    expect(icons.size).toBe(0);
  });

  test('one that stands there comes by itself when art is back after a minute, one that nobody shows does not', () => {
    for (const rid of [7, 8]) cache().getIconTexture(rid, 'item');
    // With no user left, the retry of 8 finds a count of zero and does not load, while 7 keeps its
    // one user.
    cache().clearIconTexture(8, 'item');
    for (let second = 0; second < 60; second++) {
      for (const icon of [...icons.values()]) icon.fail();
      icons.clear();
      t.run(1000);
    }
    t.run(60_000);
    expect([...icons.keys()]).toEqual(['item/7']);
  });

  test('what is shown for a moment waits for its icon, and is left out when that comes too late', () => {
    const shown: number[] = [];
    const show = (rid: number): void => cache().whenIcon(rid, 'item', 2000, () => void shown.push(rid));
    [7, 8].forEach(show);
    t.run(1000);
    icons.get('item/7')!.arrive();
    t.run(2000);
    // At 3000 the wait of 2000 is over and its listener gone, but the address is still stored.
    // That is why the next `show(8)` runs at once.
    icons.get('item/8')!.arrive();
    expect(shown).toEqual([7]);
    show(8);
    expect(shown).toEqual([7, 8]);
    // Each has given its icon back.
    t.run(70_000);
    cache().clearAll();
    expect([7, 8].map(isLoaded)).toEqual([false, false]);
  });

  test('it goes half a minute after its last user, whoever released once too often', () => {
    for (let i = 0; i < 3; i++) cache().getIconTexture(7, 'item');
    icons.get('item/7')!.arrive();
    // Three users less two leaves one, so the icon outlasts the 70 seconds.
    for (let i = 0; i < 2; i++) cache().clearIconTexture(7, 'item');
    t.run(70_000);
    cache().clearAll();
    expect(icons.size).toBe(1);
    // One release too many: the count stops at zero, and the time of the last release is what
    // counts.
    for (let i = 0; i < 2; i++) cache().clearIconTexture(7, 'item');
    t.run(29_900);
    cache().clearAll();
    icons.clear();
    expect(isLoaded(7)).toBe(true);
    // Counts from the release inside `isLoaded` just above. An age of exactly 30,000 is enough, as
    // only younger icons are kept.
    t.run(30_000);
    cache().clearAll();
    expect(isLoaded(7)).toBe(false);
  });

  test('making room leaves what is on display and what is pinned', () => {
    for (const rid of [1, 2, 3]) cache().getIconTexture(rid, 'item');
    for (const icon of [...icons.values()]) icon.arrive();
    cache().clearIconTexture(2, 'item');
    cache().clearIconTexture(3, 'item');
    // Pinned only after its release, since releasing a pinned icon changes nothing: the other way
    // round it would stay because of its count, not its pin.
    cache().addIconTextureIgnore(3, 'item');
    cache().forceClear(true);
    expect([1, 2, 3].map(isLoaded)).toEqual([true, false, true]);
  });
});

test('an atlas that did not come is asked for again by whoever needs it next', () => {
  const asked: Icon[] = [];
  Common.ldrMgr = { loadTextureAtlas: (url: string) => (asked.push(new Icon(url)), asked.at(-1)) } as never;
  const ask = (): unknown => Common.cacheMgr.getAnimTexture('flag');
  // The second call finds the atlas marked as loading and starts no other load; a failure removes
  // that mark.
  expect([ask(), ask(), asked.length]).toEqual([null, null, 1]);
  asked[0].fail();
  expect([ask(), asked.length]).toEqual([null, 2]);
});

test('a stand-in that comes late is shown to those who wait already, but not in place of a weapon', () => {
  const { cacheMgr } = Common;
  const shown: string[] = [];
  const wait = (id: number, kind: EnumActor): void => {
    const user = Object.assign(new EventDispatcher(), {
      needMesh: () => true,
      meshReady: (figure: object | null, standsIn: boolean) => void (figure && shown.push(`${id} ${standsIn ? 'stand-in' : 'figure'}`)),
    });
    cacheMgr.getMesh(id, kind, user);
  };
  t.holdsBack = true;
  cacheMgr.replaceRole = null;
  wait(5, EnumActor.TYPE_NPC);
  wait(6, EnumActor.TYPE_WEAPON);
  cacheMgr.replaceRole = testModel();
  t.source(5, EnumActor.TYPE_NPC).arrive();
  expect(shown).toEqual(['5 stand-in', '5 figure']);
});

test('a shared figure stays while it is shown or pinned, then goes at the next sweep', () => {
  const actor = Common.actorManager.requestNpc(5);
  actor.resourceId = 5;
  actor.load();
  t.run(20);
  // Tries all three ways of freeing, so false means that each of them spared the figure.
  const swept = (): boolean => {
    Common.cacheMgr.clearAll();
    Common.cacheMgr.clearMesh({ rid: 5, resourceType: EnumActor.TYPE_NPC });
    Common.cacheMgr.forceClear(true);
    return Common.cacheMgr.meshCount === 0;
  };
  expect(swept()).toBe(false);
  actor.destroy();
  Common.cacheMgr.addMeshCacheIgnore(5, EnumActor.TYPE_NPC);
  expect(swept()).toBe(false);
  Common.cacheMgr.removeMeshCacheIgnore(5, EnumActor.TYPE_NPC);
  // The sweep stands first because array elements are evaluated in order; the source is looked at
  // after it.
  expect([swept(), t.source(5, EnumActor.TYPE_NPC).destroyed]).toEqual([true, true]);
});

test('a figure is asked for again however often it has failed', () => {
  class Plain extends FigureSession { protected override read(): void {} }
  const figure = new Plain('res/actors/npc/5.lh', 'mesh');
  const { session } = figure as unknown as { session: Session };
  // Every retry fails at once, which schedules the next. `failed` turns true at the fourth
  // failure, that is after three retries, so more than four show that it goes on beyond that.
  const retry = vi.spyOn(session, 'retry').mockImplementation(() => void session.event(Events.error));
  session.event(Events.error);
  t.run(600_000);
  expect([figure.failed, retry.mock.calls.length > 4]).toEqual([true, true]);
  figure.destroy();
});

test.each([
  {
    form: 'a file of its own',
    whole: () => packArrays({ head: { nodes: [], materials: [], clips: [] }, arrays: {} }),
    figure: () => new ModelSession('res/actors/npc/7.lh'),
  },
  {
    form: 'an archive',
    whole: () =>
      zipSync(Object.fromEntries(Object.entries(writeFigure(testModel())).map(([name, file]) => [name, typeof file === 'string' ? strToU8(file) : file]))),
    figure: () => new ArchiveSession('res/actors/npc/7_v3.edat', 7, 2),
  },
])('a figure that came broken as $form is fetched again for whoever needs it next', async ({ whole, figure }) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  // The first fetch gets eight bytes that neither form can read, the second a whole figure.
  // Copying gives the archive a buffer of exactly its own length.
  const files = [new ArrayBuffer(8), new Uint8Array(whole()).buffer];
  vi.stubGlobal('fetch', async () => ({ ok: true, headers: new Headers(), arrayBuffer: () => files.shift() }));
  Common.ldrMgr = LoadManager.Inst();
  Game.worker = WorkerMain.Inst();
  // Each poll steps the frames by 50, and promises can settle between polls; reading may need
  // both.
  const until = (check: () => void): Promise<void> => vi.waitFor(() => {
    frames.step(50);
    check();
  }, { timeout: 20_000 });
  const first = figure();
  await until(() => expect(first.failed).toBe(true));
  // Made only after the first has failed, because the broken file must be dropped from the loader
  // before this one asks for the same address.
  const second = figure();
  await until(() => expect(second.content).not.toBeNull());
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});
