/*
 * Follows loads from the request through sessions and tasks to the caller, and packages through
 * the background worker or the main thread. Further tests cover addresses, the word filter,
 * reports and the publisher's name services. The network, the worker and the page's globals are
 * stubs, and time moves by hand. `WebParam.Inst()` and the manifest are shared by the tests, so
 * whoever changes an address there puts it back before he ends.
 */
import { strToU8, zipSync } from 'fflate';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import type { AnyFunction } from '#engine/Handler';
import { EnumActor } from './EnumActor';
import { LanderInfoCheakAPI } from './LanderInfoCheakAPI';
import { LoadManager } from './LoadManager';
import { LoadTask } from './LoadTask';
import { LoadUI, lockedResources } from './LoadUI';
import { Session } from './Session';
import { TrackingManager } from './TrackingManager';
import type { UnzippedFile } from './unzipPackage';
import { WebParam } from './WebParam';
import { WordFilter } from './WordFilter';
import { WorkerMain } from './WorkerMain';

beforeAll(() => void vi.useFakeTimers());
afterAll(() => void vi.useRealTimers());

/**
 * Moves timers and frames like a game that runs, and lets promises settle in between. The extra
 * millisecond at the end gives requests that the frame has sent the chance to be answered, so
 * `pass(16)` takes 17 ms.
 */
async function pass(ms: number): Promise<void> {
  await vi.advanceTimersByTimeAsync(ms);
  frames.step(ms);
  await vi.advanceTimersByTimeAsync(1);
}

describe('loads', () => {
  /** Files that the page can have, and how often each has been asked for. */
  const files: Record<string, string> = { 'a.json': '{"a":1}', 'res.edat': 'bytes' };
  // Goes on counting through the tests of this group, so a test that looks at a count needs a file
  // name of its own.
  const asked: Record<string, number> = {};

  beforeEach(() => {
    vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    vi.stubGlobal('fetch', async (url: string) => {
      asked[url] = (asked[url] ?? 0) + 1;
      return url in files ? new Response(files[url]) : new Response('', { status: 404 });
    });
  });
  afterEach(() => void vi.unstubAllGlobals());

  test('a task that comes back to its pool is as good as new', () => {
    const [used, fresh] = [LoadTask.request(), new LoadTask()] as unknown as Record<string, unknown>[];
    const own = Object.keys(fresh).filter((name) => name !== 'use' && !(name in new EventDispatcher()));
    // Gives every field a value unlike a new task's: 7 for numbers, true for switches, a function
    // for the rest. What `reset` forgets stays different and is listed by name. Fields added later
    // are covered without a change here.
    for (const name of own) used[name] = typeof fresh[name] === 'number' ? 7 : typeof fresh[name] === 'boolean' || vi.fn();
    (used as unknown as LoadTask).reset();
    expect(own.filter((name) => used[name] !== fresh[name] && name !== 'cacheStatus')).toEqual([]);
  });

  test('a session hands over each file, then tells once that all have come', async () => {
    const got: unknown[] = [];
    const session = LoadManager.Inst().loadJson('a.json', null, (task: LoadTask) => got.push(task.rurl, task.content));
    // The session of the first load is passed on, so both files belong to it and it completes
    // once, after the second.
    LoadManager.Inst().loadZip(['res.edat'], null, (task: LoadTask) => got.push((task.content as ArrayBuffer).byteLength), session);
    const complete = vi.fn();
    session.on(Events.complete, null, complete);
    await pass(16);
    // The package arrives as raw bytes, and 'bytes' has 5 of them; the JSON file arrives parsed.
    expect([got, complete.mock.calls.length, session.getProgress()]).toEqual([['a.json', { a: 1 }, 5], 1, 1]);
    session.destroy();
    // Destroying a session a second time has to be harmless.
    session.destroy();
    expect(session.length).toBe(0);
  });

  test('data that does not arrive is asked for three times, then the session says so and can go on', async () => {
    const session = LoadManager.Inst().loadJson(['a.json', 'lost.json'], null, null, Session.request());
    const [complete, error] = [vi.fn(), vi.fn()];
    session.on(Events.complete, null, complete);
    session.on(Events.error, null, error);
    for (let second = 0; second < 6; second++) await pass(1000);
    // A missing file is asked for three times within the six seconds. The session then reports one
    // error and holds back its completion, although `a.json` has arrived.
    expect([asked['lost.json'], error.mock.calls.length, complete.mock.calls.length]).toEqual([3, 1, 0]);
    files['lost.json'] = '{}';
    // The file exists from here on; the same session can finish without being built again.
    session.retry();
    await pass(16);
    expect(complete).toHaveBeenCalledTimes(1);
    session.destroy();
  });

  test('loads that are given up make room, and take no file from who else waits for it', async () => {
    const got = vi.fn();
    vi.stubGlobal('fetch', (url: string) => new Promise((answer) => {
      if (url === 'shared.json') setTimeout(() => answer(new Response('7')), 100);
    }));
    const load = (path: string, callback: AnyFunction | null = null): Session => LoadManager.Inst().loadJson(path, null, callback);
    // Eight requests that get no answer take all the places for travelling files. Unless
    // destroying their sessions frees the places, `shared.json` is not even asked for.
    const stuck = Array.from({ length: 8 }, (_, i) => load(`slow${i}.json`));
    await pass(16);
    for (const session of stuck) session.destroy();
    const given = load('shared.json');
    load('shared.json', (task: LoadTask) => got(task.content));
    await pass(16);
    // Both sessions wait for the same file, and its answer needs 100 ms. The first gives up after
    // 17 ms; the second must still get the 7.
    given.destroy();
    await pass(200);
    expect(got.mock.calls).toEqual([[7]]);
  });

  test('eight files travel at a time, whatever has come before; those for a screen first', async () => {
    const asked: string[] = [];
    const answers: ((answer: Response) => void)[] = [];
    vi.stubGlobal('fetch', (url: string) => {
      asked.push(url);
      return new Promise((answer) => answers.push(answer));
    });
    const session = LoadManager.Inst().loadJson(Array.from({ length: 20 }, (_, i) => `file${i}.json`), null, null);
    // Asked for after twenty other files, to see whether it overtakes those that still wait.
    const [screen] = [LoadManager.Inst().loadScene('window')];
    await pass(16);
    const counts = [asked.length];
    for (const count of [1, 2]) {
      for (const answer of answers.splice(0, count)) answer(new Response('{}'));
      await pass(16);
      counts.push(asked.length);
    }
    // Eight requests go out at first. One answer lets a ninth go, two more make eleven. Index 8 is
    // the ninth request, the first place to come free: by then the screen's file has to be on its
    // way.
    expect([counts, asked.findIndex((url) => url.startsWith('window')) <= 8]).toEqual([[8, 9, 11], true]);
    for (const one of [session, screen]) one.destroy();
    for (const answer of answers) answer(new Response('{}'));
  });

  test('a screen opens without the picture it could not get, and hears nothing once it is closed', async () => {
    const list = new LoadUI();
    list.addLoad(3, 'missing');
    const [each, all] = [vi.fn(), vi.fn()];
    list.startLoad(null, each, all);
    await pass(16);
    // The missing picture still counts as dealt with: its callback gets a task without content,
    // and the list completes.
    expect([each.mock.calls[0][0].content, all.mock.calls.length]).toEqual([null, 1]);
    list.startLoad(null, each, all);
    // Destroyed before the answer comes, so the second run must not call `all` again.
    list.destroy();
    await pass(16);
    expect(all).toHaveBeenCalledTimes(1);
  });

  test('what other screens need too stays when one leaves', async () => {
    const clear = vi.spyOn(LoadTask, 'clearRes');
    // Stands in for other screens that hold a resource: whatever has 'common' in its address
    // counts as locked.
    const locked = vi.spyOn(lockedResources, 'isLocked').mockImplementation((url) => url.includes('common'));
    const list = new LoadUI();
    for (const name of ['common', 'own']) list.addLoad(3, name);
    list.startLoad();
    await pass(16);
    list.destroy();
    expect(clear.mock.calls.map(([url]) => url)).toEqual([expect.stringContaining('own')]);
    // The clean-up after each test puts back globals but no spies, so they are restored here.
    for (const spy of [clear, locked]) spy.mockRestore();
  });
});

test('addresses: base by ending, local overrides, versions written once', () => {
  Object.assign(WebParam.Inst(), { baseUrl: 'b1/', baseUrl2: 'b2/', baseUrl3: 'b3/', localResUrl: 'own/', useLocalRes: true });
  LoadManager.manifest = { version: '9', 'res.edat': 12, 'maps/a.edat': 3, 'maps/b.cdat': 4 };
  // The function is handed over bare and has to work without `this`. The endings choose the base:
  // pictures b1, data b2, meshes b3. A file inside a map has no version of its own and takes that
  // of the map's package, `.edat` or `.cdat`, written into the folder: `maps/a` becomes
  // `maps/a_v3`. A full address stays as it is.
  expect(['common/x.png', 'res/x.png', 'res.edat', 'maps/a/mask.json', 'maps/b/mask.json', 'm.lm', 'http://x/y.png'].map(LoadManager.formatURL)).toEqual([
    'b1/common/x.png', 'own/res/x.png', 'b2/res_v12.edat', 'b2/maps/a_v3/mask.json', 'b2/maps/b_v4/mask.json', 'b3/m.lm', 'http://x/y.png',
  ]);
  expect(LoadManager.addVersion(LoadManager.addVersion('res.edat'))).toBe('res_v12.edat');
  WebParam.Inst().useLocalRes = false;
  expect(LoadManager.formatURL('res/x.png')).toBe('b1/res/x.png');
  // A shell has all files in one place.
  vi.stubGlobal('nativeRuntime', { os: 'iOS' });
  // In a shell b1 serves every ending, but the version is still written into the name.
  expect(['common/x.png', 'res.edat', 'm.lm'].map(LoadManager.formatURL)).toEqual(['b1/common/x.png', 'b1/res_v12.edat', 'b1/m.lm']);
  vi.unstubAllGlobals();
  // 20035 is split at 10000 into the folder 2 and the number 35.
  expect(LoadManager.Inst().creatActorUrl(2 * 10000 + 35, EnumActor.TYPE_ROLE)).toBe('actors/role/2/35');
  LoadManager.manifest = {};
  Object.assign(WebParam.Inst(), { baseUrl: '', baseUrl2: '', baseUrl3: '', useLocalRes: false });
});

test('a game that is opened in the background is ticked for from the start', () => {
  const asked: unknown[] = [];
  vi.stubGlobal('Worker', class { postMessage(message: unknown): void { asked.push(message); } });
  vi.stubGlobal('document', { visibilityState: 'hidden' });
  vi.stubGlobal('location', { href: 'http://127.0.0.1/' });
  vi.stubGlobal('debug', true);
  // The constructor is private, and `Inst()` would return the one instance that may exist already.
  // Building it this way gives the test a client that sees the stubs.
  Reflect.construct(WorkerMain, []);
  vi.unstubAllGlobals();
  expect(asked).toEqual([{ type: 'timerStart' }]);
});

test('a background worker that does not lie beside the art comes from the page\'s own folder, and is not asked for again', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const addresses: string[] = [];
  vi.stubGlobal('Worker', class {
    constructor(address: string) { addresses.push(address); }
    postMessage(): void {}
    terminate(): void {}
  });
  vi.stubGlobal('location', { href: 'http://game/play/' });
  vi.stubGlobal('debug', true);
  WebParam.Inst().baseUrl = 'http://art/';
  const main = Reflect.construct(WorkerMain, []) as WorkerMain;
  // The first error finds a worker that has not answered, so it is dropped and the script is
  // sought beside the page. The second error leads to that same address again; `start` then
  // returns early and the worker stays null.
  for (let i = 0; i < 2; i++) main.worker!.onerror!({} as ErrorEvent);
  vi.unstubAllGlobals();
  WebParam.Inst().baseUrl = '';
  expect([addresses, main.worker]).toEqual([['http://art/libs/workertimer.js', 'http://game/play/libs/workertimer.js'], null]);
});

test('where the page allows no background worker, packages are opened without', async () => {
  vi.spyOn(console, 'error').mockReturnValueOnce();
  vi.stubGlobal('Worker', class { constructor() { throw new Error('another origin'); } });
  vi.stubGlobal('location', { href: 'http://127.0.0.1/' });
  vi.stubGlobal('debug', true);
  const worker = Reflect.construct(WorkerMain, []) as WorkerMain;
  vi.unstubAllGlobals();
  const got = vi.fn();
  worker.on('workerData', null, got);
  // Stored without compression, the package keeps more than 20,000 bytes. That is above the limit
  // of 16,384, so only the lack of a worker can bring it to the main thread.
  worker.loadAsyncZip(zipSync({ 'res.json': new Uint8Array(20_000) }, { level: 0 }));
  await pass(10);
  expect(got).toHaveBeenCalledTimes(1);
});

test('when the background worker fails, only those hear of it whose packages it still has', () => {
  vi.spyOn(console, 'error').mockReturnValueOnce();
  vi.stubGlobal('Worker', class { postMessage(): void {} });
  vi.stubGlobal('location', { href: 'http://127.0.0.1/' });
  vi.stubGlobal('debug', true);
  const main = Reflect.construct(WorkerMain, []) as WorkerMain;
  vi.unstubAllGlobals();
  const failed: string[] = [];
  // Large enough for both packages to go to the worker, as tasks 1 and 2. A reason is passed only
  // on failure, so a package that was opened adds no name.
  for (const name of ['opened', 'awaited']) main.loadAsyncZip(new Uint8Array(20_000), 'json', null, false, (reason) => reason && failed.push(name));
  // This answer ends task 1 and also proves that the script runs. The error after it therefore
  // doesn't start a new worker but tells those who still wait, here task 2.
  main.worker!.onmessage!({ data: { type: 'done', task: 1 } } as MessageEvent);
  main.worker!.onerror!({ message: 'out of memory' } as ErrorEvent);
  expect(failed).toEqual(['awaited']);
});

test('a package comes file by file, folders left out; one that cannot be opened says so', async () => {
  const worker = WorkerMain.Inst();
  const got: UnzippedFile[] = [];
  worker.on('workerData', null, (file: UnzippedFile) => got.push(file));
  const pack = zipSync({ 'a/': new Uint8Array(), 'a/one.lh': strToU8('{}'), 'a/two.png': new Uint8Array([1, 2]) });
  // Small enough for the main thread in any case. The files come later, not within this call.
  worker.loadAsyncZip(pack, 'buffer', 'mine');
  const failed = vi.fn();
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  // One is no package at all, the other holds nothing but a folder. `done` has to run for both, or
  // a caller would wait for ever.
  for (const broken of [strToU8('no package'), zipSync({ 'a/': new Uint8Array() })]) worker.loadAsyncZip(broken, 'json', null, false, failed);
  await pass(16);
  // The folder is left out, 'mine' comes back with both files, and `end` marks the last. The `.lh`
  // file arrives as text although 'buffer' was asked for; the picture stays bytes.
  expect(got).toEqual([
    { type: 'analysisZip', name: 'a/one.lh', content: '{}', end: false, param: 'mine' },
    { type: 'analysisZip', name: 'a/two.png', content: new Uint8Array([1, 2]), end: true, param: 'mine' },
  ]);
  expect(failed).toHaveBeenCalledTimes(2);
});

// 'abc' wins over 'ab', so three characters are masked and the d stays. The last rows show names
// refused without a dirty word: the hyphen is a special sign, 'WWW' looks like a link in any case
// of letters, and the emoji lies outside the allowed characters.
test.each([
  ['xabcd', 'x***d', true], ['aqa', 'a*a', true], ['ngu ngốc', '********', true],
  ['Kiếm Tiên 99', 'Kiếm Tiên 99', false], ['a-b', 'a-b', true], ['WWW', 'WWW', true], ['xin chào 😀', 'xin chào 😀', true],
])('%s is shown as %s; refused as a name: %s', (text, shown, refused) => {
  // Contains a duplicate, blanks around q and empty entries. An empty word that was kept would
  // match everywhere.
  const words = 'abc|ab| q |ngu ngốc|ab||';
  // Publishers pack them as one text, or as a list.
  for (const table of [words, words.split('|')]) {
    const filter = new WordFilter();
    filter.take(table);
    expect([filter.filter(text), filter.checkDirtyWord(text)]).toEqual([shown, refused]);
  }
});

test('reports go out in batches of twenty, the same one twice in a row once', async () => {
  const sent: unknown[][] = [];
  vi.stubGlobal('logTrackEvent', (events: unknown[]) => sent.push(events));
  const track = new TrackingManager();
  for (let i = 0; i < 30; i++) for (let twice = 0; twice < 2; twice++) track.trackEvent(100017, 'connected', String(i));
  await pass(5000);
  await pass(5000);
  // Sixty calls leave thirty reports, as each second one repeats its neighbour. Twenty go out; the
  // other ten are still held after another five seconds.
  expect(sent.map((events) => events.length)).toEqual([20]);
  // The category is the number divided by 10,000, with its fraction: 100017 gives 10.0017.
  expect(sent[0][0]).toEqual({ category: 10.0017, subcat: 100017, action: 'connected', label: '0', value: 0 });
  track.trackEvent(1, 'next', '');
  await pass(5000);
  // The new report takes the ten that were left along, which makes eleven.
  expect(sent.map((events) => events.length)).toEqual([20, 11]);
  vi.unstubAllGlobals();
});

test('each question and each report goes to the publisher\'s own address for it', () => {
  const asked = vi.fn(async (_url: string) => new Response('1'));
  vi.stubGlobal('fetch', asked);
  const operations = ['checkName', 'postName', 'checkUnion', 'postUnion'] as const;
  // Four different addresses, so that two operations that swapped theirs would be noticed.
  Object.assign(WebParam.Inst(), Object.fromEntries(operations.map((name) => [name, `http://publisher/${name}`])));
  for (const name of operations) LanderInfoCheakAPI[name]('Lan');
  // Nothing is awaited, so the request must go out within the call. The address has to match as a
  // whole, which means that the name doesn't travel in it.
  expect(asked.mock.calls.map(([url]) => url)).toEqual(operations.map((name) => `http://publisher/${name}`));
  Object.assign(WebParam.Inst(), Object.fromEntries(operations.map((name) => [name, ''])));
  vi.unstubAllGlobals();
});
