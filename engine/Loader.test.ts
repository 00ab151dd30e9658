/*
 * Checks how Loader shares, retries, orders and gives up transfers, mostly against a small local
 * server that notes each path it is asked for in `asked`. The Loader is one object for all tests,
 * so its `formatURL` is pointed at the server once, and what was asked for is forgotten before
 * each test. Tests that need a page import the modules afresh under a stubbed `document`, since
 * the Loader looks for one only while its module is evaluated. Long silences and retries run on
 * fake timers.
 */
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Image } from './Image';
import { Loader } from './Loader';
import { clipsIn } from './world/files/figureFile';

let server: Server;
let base = '';
const asked: string[] = [];

beforeAll(async () => {
  server = createServer((request, response) => {
    const path = request.url!.slice(1);
    asked.push(path);
    if (path === 'atlas/a.atlas') response.end(JSON.stringify({ frames: { 'a/one.png': { w: 40, h: 60, states: 3 } } }));
    else if (path === 'a.json') response.end('{"rows":[1]}');
    else if (path === 'tile.jpg') response.end('bytes');
    else if (path === 'slow.json') setTimeout(() => response.end('{}'), 50);
    else response.writeHead(404).end();
  });
  // Port 0 lets the system pick a free one, so the address is known only once the server listens.
  await new Promise<void>((done) => { server.listen(0, '127.0.0.1', done); });
  base = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  Loader.formatURL = (url) => base + url;
});

afterAll(() => {
  Loader.formatURL = (url) => url;
  // Connections kept alive for reuse would otherwise hold up the closing of the server.
  server.closeAllConnections();
  server.close();
});

// `splice(0)` empties the list and hands over its old paths in one step. `clearRes` goes by the
// ending, so a picture loaded as a buffer, kept under a key of its own, stays until a test drops
// it.
beforeEach(() => { for (const path of asked.splice(0)) Loader.clearRes(path); });

const load = (url: string): Promise<unknown> => new Promise((done) => { Loader.load(url, 'auto', done); });

test('requests for one file share a transfer, and what came is there at once', async () => {
  const [first, second] = await Promise.all([load('a.json'), load('a.json')]);
  expect(first).toEqual({ rows: [1] });
  expect(second).toBe(first);
  expect(Loader.getRes('a.json')).toBe(first);
  expect(asked.filter((path) => path === 'a.json')).toHaveLength(1);
  Loader.clearRes('a.json');
  await load('a.json');
  expect(asked.filter((path) => path === 'a.json')).toHaveLength(2);
});

test('a failure reaches all who wait and is tried again next time', async () => {
  // Both calls share one transfer. Its null removes the entry, so the call after it starts the
  // second.
  expect(await Promise.all([load('missing.json'), load('missing.json')])).toEqual([null, null]);
  expect(await load('missing.json')).toBeNull();
  expect(asked.filter((path) => path === 'missing.json')).toHaveLength(2);
});

test('movements that did not come are asked for again by the next figure', async () => {
  const tries = [clipsIn('walk.clips'), clipsIn('walk.clips')];
  await Promise.allSettled(tries);
  await expect(clipsIn('walk.clips')).rejects.toThrow('did not arrive');
  expect(asked.filter((path) => path === 'walk.clips')).toHaveLength(2);
});

test.each([
  ['slow.json', 'when it has come'],
  ['missing.json', 'when it cannot be had'],
])('ground and figures wait for what is urgent, here %s: they are asked for %s', async (urgent) => {
  Loader.urgent.add(urgent);
  asked.length = 0;
  // The microtask puts this request behind the urgent one below, which is on its way by then. As a
  // buffer the picture is really fetched, and its ending still gives it low priority.
  const ground = new Promise((done) => { queueMicrotask(() => Loader.load('tile.jpg', 'buffer', done)); });
  // Copied at once, because the server goes on adding to `asked` when the ground is let go.
  const before = await load(urgent).then(() => [...asked]);
  expect([before, await ground !== null]).toEqual([[urgent], true]);
  Loader.urgent.clear();
  for (const url of [urgent, 'tile.jpg']) Loader.drop(url, url === urgent ? 'json' : 'buffer');
});

test('what was fetched ahead is not fetched again, unless it did not come', async () => {
  vi.resetModules();
  vi.stubGlobal('document', {});
  const { Loader: onPage } = await import('./Loader');
  vi.unstubAllGlobals();
  onPage.formatURL = Loader.formatURL;
  // The load takes over the transfer begun ahead. A failed one yields null there, which makes the
  // load ask again: one request for tile.jpg, two for missing.jpg.
  const fetched = (url: string): Promise<unknown> => new Promise((done) => {
    asked.length = 0;
    onPage.fetchAhead(url);
    onPage.load(url, 'buffer', done);
  });
  expect(new TextDecoder().decode(await fetched('tile.jpg') as ArrayBuffer)).toBe('bytes');
  expect(asked).toEqual(['tile.jpg']);
  expect(await fetched('missing.jpg')).toBeNull();
  expect(asked).toEqual(['missing.jpg', 'missing.jpg']);
});

test('a picture that never comes is given up like all else, and keeps nothing behind it waiting', async () => {
  vi.resetModules();
  vi.useFakeTimers();
  let giveUp: (error: Error) => void;
  const decoded = new Promise((_come, fail) => { giveUp = fail; });
  // Taking the source away is how the Loader gives up a picture; here that makes the pending
  // decode fail.
  const element = { decode: () => decoded, removeAttribute: () => giveUp(new Error('it has no source')) };
  vi.stubGlobal('document', { baseURI: base, createElement: () => element });
  vi.stubGlobal('location', new URL(base));
  const { Loader: onPage } = await import('./Loader');
  const came: unknown[] = [];
  onPage.load(`${base}lost.png`, 'image', (picture) => came.push(picture));
  // 20 s is within the 30 s of silence allowed, the 40 s reached below is beyond it.
  await vi.advanceTimersByTimeAsync(20_000);
  const before = [...came];
  await vi.advanceTimersByTimeAsync(20_000);
  vi.useRealTimers();
  vi.unstubAllGlobals();
  expect([before, came]).toEqual([[], [null]]);
});

test('a picture whose size nobody listed gets it however often the line fails, and is asked for once at a time', async () => {
  vi.resetModules();
  vi.useFakeTimers();
  let isLost = true;
  const decode = vi.fn(() => (isLost ? Promise.reject(new Error('no line')) : Promise.resolve()));
  vi.stubGlobal('document', { baseURI: base, createElement: () => ({ decode, naturalWidth: 80, naturalHeight: 90, removeAttribute() {} }) });
  vi.stubGlobal('location', new URL(base));
  // Imported for its effect: creating the Loader hooks it up to the fresh `pictures`, which must
  // happen before a skin is set.
  await import('./Loader');
  const { Image: OnPage } = await import('./Image');
  const images = [new OnPage(), new OnPage()];
  for (const image of images) image.skin = 'icon.png';
  await vi.advanceTimersByTimeAsync(10_000);
  const tries = decode.mock.calls.length;
  isLost = false;
  await vi.advanceTimersByTimeAsync(60_000);
  vi.useRealTimers();
  vi.unstubAllGlobals();
  // Two images with one skin make three failed tries between them, not six; the fourth succeeds
  // and ends the retrying.
  expect([tries, images.map(({ width }) => width), decode.mock.calls.length]).toEqual([3, [80, 80], 4]);
});

test('who gave up hears nothing; the others do', async () => {
  const heard: string[] = [];
  const stop = Loader.load('slow.json', 'json', () => heard.push('first'));
  const rest = new Promise<void>((done) => {
    Loader.load('slow.json', 'json', () => {
      heard.push('second');
      done();
    });
  });
  // One waiter is left, so the transfer runs on; it would be aborted only if none were.
  stop();
  await rest;
  expect(heard).toEqual(['second']);
});

test('the interface and the world get one picture each in their own form', async () => {
  // Without a page this is the picture's record and nothing is fetched; only the buffer below
  // comes from the server, as the 5 bytes of "bytes".
  const shown = await load('tile.jpg');
  const bytes = await new Promise((done) => { Loader.load('tile.jpg', 'buffer', done); });
  expect((bytes as ArrayBuffer).byteLength).toBe(5);
  Loader.drop('tile.jpg', 'buffer');
  expect(Loader.getRes('tile.jpg')).toBe(shown);
});

test('pictures of an atlas have their size from its arrival on', async () => {
  const image = new Image();
  image.skin = 'a/one.png';
  let told = 0;
  image.on('resize', null, () => { told += 1; });
  expect(image.width).toBe(0);
  await load('atlas/a.atlas');
  expect([image.width, image.height, told]).toEqual([40, 60, 1]);
});

test('a transfer is given up when for half a minute nothing has come, from anywhere', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.stubGlobal('fetch', (url: string, { signal }: RequestInit) => new Promise((answer, fail) => {
    if (url.includes('quick')) answer(new Response('{}'));
    // The stub has to fail on abort as the real `fetch` does, or the load that hangs would never
    // end.
    signal!.addEventListener('abort', () => fail(signal!.reason));
  }));
  const done = vi.fn();
  // What came last came by this clock.
  Loader.load('quick1.json', 'json', () => undefined);
  await vi.advanceTimersByTimeAsync(1);
  Loader.load('hangs.json', 'json', done);
  await vi.advanceTimersByTimeAsync(20_000);
  // Another file arriving at about 20 s moves the end of the wait from about 30 s to 50 s.
  Loader.load('quick2.json', 'json', () => undefined);
  // Now about 48 s: the hanging file has waited longer than 30 s, but the silence has lasted only
  // 28 s. The next step, to 52 s, passes the limit.
  await vi.advanceTimersByTimeAsync(28_000);
  expect(done).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(4000);
  expect(done.mock.calls).toEqual([[null]]);
  vi.unstubAllGlobals();
  vi.useRealTimers();
});
