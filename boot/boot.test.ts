/*
 * Runs the boot loader against stubbed globals and compares what its cover reads after each step.
 * `openPage` lays out a fresh page and imports the loader, which starts on import; `happen` then
 * fires one named event and returns the text. Body, head, the heard listeners and the shell's
 * pending answer are shared between tests, so a page has to be opened before its events are fired.
 * The later tests turn to the page's own inline script, the addresses asked for at once, launch
 * parameters from a shell, and the zoom keys.
 */
import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { HostPage, ScriptPaths } from '#core/page';

// What a player reads on the bare page while the first scripts come, and when they do not. The page is no more than what the boot loader asks of it.

class Part {
  id = '';
  className = '';
  src = '';
  textContent = '';
  onload?: () => void;
  onerror?: () => void;
  onclick?: () => void;
  children: (Part | string)[] = [];
  parent: Part | null = null;
  constructor(readonly tag: string) {}
  /**
   * Sees direct children only and compares bare tag names. That is enough for the loader's
   * `querySelector('u')`; a path such as `#boot b` would find nothing.
   */
  querySelector(tag: string): Part | null {
    return this.children.filter(isPart).find((part) => part.tag === tag) ?? null;
  }
  append(...parts: (Part | string)[]): void {
    // `remove` depends on this link: without it the loader could not take the cover off the body.
    for (const part of parts) if (part instanceof Part) part.parent = this;
    this.children.push(...parts);
  }
  prepend(...parts: (Part | string)[]): void {
    this.children.unshift(...parts);
  }
  replaceChildren(...parts: (Part | string)[]): void {
    this.children = [];
    this.append(...parts);
  }
  href = '';
  remove(): void {
    // A part that was never appended has no parent and stays as it is; a second removal finds no
    // match and changes nothing.
    if (this.parent) this.parent.children = this.parent.children.filter((part) => part !== this);
  }
}

/**
 * An empty module, which imports without error. The loader imports `script.src` once more after
 * `onload`, so the address must really resolve or the chain stops there.
 */
const GOOD = 'data:text/javascript,';
/**
 * Breaks off inside an import clause, so the import rejects even though `onload` has fired.
 */
const CUT = 'data:text/javascript,import {';
const LOADING = 'Đang tải trò chơi…';
/**
 * The bracketed end is the button's label as `reads` writes it, not part of the loader's sentence.
 */
const SLOW = 'Mạng chậm, trò chơi vẫn đang tải… [Thử lại]';
const NOT_LOADED = 'Không tải được trò chơi. Hãy kiểm tra kết nối mạng. [Thử lại]';
const NO_DATA = 'Không tải được dữ liệu';
const NOTHING = '';

const page = globalThis as HostPage;
const body = new Part('body');
const head = new Part('head');
const isPart = (part: Part | string): part is Part => part instanceof Part;
/**
 * Looked up afresh on each call, because the loader may remove the cover and later build another
 * with the same id.
 */
const cover = (): Part | undefined => body.children.filter(isPart).find(({ id }) => id === 'boot');
const button = (): Part | undefined => cover()?.children.filter(isPart).find(({ tag }) => tag === 'button');
/**
 * Index 0 is the services' script, 1 the launcher's, which is added only after the first has
 * loaded and been imported. Before that the result is undefined and the events that use it do
 * nothing.
 */
const script = (index: number): Part | undefined => body.children.filter(isPart).filter(({ tag }) => tag === 'script')[index];
const reload = vi.fn();
let answerShell: ((text: string) => void) | undefined;

/**
 * Holds one listener for a name; a second one under the same name would replace the first.
 */
const heard = new Map<string, (event: object) => void>();

/** The page's own script, which runs before the boot loader is there. */
const ownScript = /<script>(.*?)<\/script>/s.exec(readFileSync(new URL('index.html', import.meta.url), 'utf8'))![1];

async function openPage(paths: Partial<ScriptPaths>, around: object): Promise<void> {
  head.replaceChildren();
  // With `hasFailed` the cover is already marked `failed`; if there are neither launch parameters
  // nor a shell, the loader then stops at once.
  body.replaceChildren(Object.assign(new Part('div'), { id: 'boot', className: 'hasFailed' in around ? 'failed' : '' }));
  cover()!.append(LOADING);
  // The loader fills `hiddenLoadGif` and `forceReload` with `??=`, so both start undefined here to
  // let it install its own. `around` is spread last and wins over what stands before it.
  const host = {
    document: { body, head, createElement: (tag: string) => new Part(tag), getElementById: cover },
    location: { protocol: 'https:', host: 'game', reload },
    addEventListener: (name: string, hear: () => void) => heard.set(name, hear),
    hiddenLoadGif: undefined,
    forceReload: undefined,
    flashvars: { version: '1' }, gameversion: { coreJs: GOOD, landerJs: GOOD, ...paths }, ...around,
  };
  for (const [name, value] of Object.entries(host)) vi.stubGlobal(name, value);
  // Without this the import would hand back the module already loaded: `start` would not run
  // again, and `isOver` would keep its value from the test before.
  vi.resetModules();
  await import('./index');
}

/** What may happen, in any order. */
const events = {
  'time goes by': () => void vi.advanceTimersByTime(20_000),
  'the services come': () => script(0)?.onload?.(),
  'the services do not come': () => script(0)?.onerror?.(),
  'the launcher comes': () => {
    // Set before `onload`, because the loader checks for `lander` while taking back a slow notice
    // and, finding it, removes the cover instead of showing the loading text again.
    vi.stubGlobal('lander', {});
    script(1)?.onload?.();
  },
  'the launcher does not come': () => script(1)?.onerror?.(),
  'the launcher has to wait': () => page.startFault!('Mạng chậm, trò chơi vẫn đang tải…', true),
  'the launcher lacks its data': () => page.startFault!(NO_DATA),
  'the launcher shows its screen': () => page.hiddenLoadGif!(),
  'the shell answers': () => answerShell?.('{"version":"1"}'),
  'the game cannot go on': () => page.startFault!(NO_DATA),
};
type Event = keyof typeof events;

/**
 * Joins the cover's bare strings and adds the button's label in brackets; other elements are
 * ignored. A missing cover gives an empty text.
 */
function reads(): string {
  const texts = cover()?.children.filter((part) => typeof part === 'string') ?? [];
  return texts.join('') + (button() ? ` [${button()!.textContent}]` : '');
}

async function happen(event: Event): Promise<string> {
  events[event]();
  // A script that was cut tells so only when it is asked for again.
  await vi.dynamicImportSettled();
  return reads();
}

beforeEach(() => {
  vi.useFakeTimers();
  // Keeps expected failures out of the output and records the calls, which the test on broken
  // launch parameters reads.
  vi.spyOn(console, 'error').mockReturnValue();
  reload.mockClear();
  answerShell = undefined;
});
afterEach(() => {
  vi.useRealTimers();
  // Takes `lander` away as well; left behind, it would make the next page drop its cover too
  // early.
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

type Way = readonly (readonly [happens: Event, reads: string])[];

/**
 * `callWithBack` only stores the callback, so a test decides when the shell answers, or that it
 * never does.
 */
const shell = { nativeRuntime: { os: 'iOS', create: () => ({ callWithBack: (answer: typeof answerShell) => { answerShell = answer; } }) } };

// When each script is slow, 20 s outlast the 15 s timer and the notice appears; the services'
// `onload` restores the loading text and the launcher's script starts a timer of its own. After
// the second notice the launcher's arrival removes the cover.
test.each<{ name: string; way: Way; around?: object }>([
  { name: 'all comes', way: [['the services come', LOADING], ['the launcher comes', LOADING], ['the launcher shows its screen', NOTHING]] },
  { name: 'each script is slow', way: [['time goes by', SLOW], ['the services come', LOADING], ['time goes by', SLOW], ['the launcher comes', NOTHING]] },
  {
    name: "the launcher's files are slow",
    way: [
      ['the services come', LOADING],
      ['the launcher comes', LOADING],
      ['the launcher has to wait', SLOW],
      ['the launcher shows its screen', NOTHING],
    ],
  },
  {
    name: 'the shell answers first',
    around: shell,
    way: [
      ['the shell answers', LOADING],
      ['the services come', LOADING],
      ['the launcher comes', LOADING],
      ['the launcher shows its screen', NOTHING],
    ],
  },
])('what is slow may still come: $name', async ({ way, around = {} }) => {
  await openPage({}, around);
  for (const [event, told] of way) expect(await happen(event), event).toBe(told);
  // Nothing of the start covers the game later.
  expect(await happen('time goes by')).toBe(NOTHING);
});

test.each<{ name: string; way: Way; paths?: Partial<ScriptPaths>; around?: object }>([
  { name: 'the services do not come', way: [['the services do not come', NOT_LOADED]] },
  { name: 'the services are slow, then do not come', way: [['time goes by', SLOW], ['the services do not come', NOT_LOADED]] },
  { name: 'the services come cut', paths: { coreJs: CUT }, way: [['the services come', NOT_LOADED]] },
  { name: 'the launcher does not come', way: [['the services come', LOADING], ['the launcher does not come', NOT_LOADED]] },
  { name: 'the launcher comes cut', paths: { landerJs: CUT }, way: [['the services come', LOADING], ['the launcher comes', NOT_LOADED]] },
  {
    name: 'the launcher lacks its data',
    way: [
      ['the services come', LOADING],
      ['the launcher comes', LOADING],
      ['the launcher lacks its data', `${NO_DATA} [Thử lại]`],
    ],
  },
  {
    name: 'the game finds out later',
    way: [
      ['the services come', LOADING],
      ['the launcher comes', LOADING],
      ['the launcher shows its screen', NOTHING],
      ['the game cannot go on', `${NO_DATA} [Thử lại]`],
    ],
  },
  { name: 'the shell says nothing', around: shell, way: [['time goes by', 'Ứng dụng không phản hồi. [Thử lại]']] },
])('what has failed for good says so, and how to go on, whatever still comes: $name', async ({ way, paths = {}, around = {} }) => {
  await openPage(paths, around);
  for (const [event, told] of way) expect(await happen(event), event).toBe(told);
  const last = reads();
  // Holds no further final failure, since that would rightly replace the sentence. A passing
  // notice is ignored once `isOver` is set.
  const late: Event[] = [
    'time goes by',
    'the services come',
    'the launcher comes',
    'the launcher has to wait',
    'the launcher shows its screen',
    'the shell answers',
  ];
  for (const event of late) expect(await happen(event), event).toBe(last);
  button()!.onclick!();
  expect(reload).toHaveBeenCalledOnce();
});

test('a page whose boot loader says nothing offers to try again; its bar tells how much has come, and never goes back', async () => {
  const [bar, u] = [Object.assign(new Part('b'), { style: { width: '' } }), new Part('u')];
  const sizes: Record<string, number> = { core: 60, lander: 10, game: 400 };
  const come = new Set<string>();
  const links = Object.entries(sizes).map(([href, size]) => ({ href, dataset: { size } }));
  body.replaceChildren(Object.assign(new Part('div'), { id: 'boot' }));
  cover()!.append(LOADING, u);
  vi.stubGlobal('document', {
    createElement: (tag: string) => new Part(tag), getElementById: cover, querySelectorAll: () => links,
    // Answers null once the cover has lost its `u`, as a real page would.
    querySelector: (path: string) => (cover()?.querySelector('u') ? (path === '#boot b' ? bar : u) : null),
  });
  for (const [name, value] of Object.entries({ window: {}, addEventListener: vi.fn(), dispatchEvent: vi.fn() })) vi.stubGlobal(name, value);
  // `performance` is passed as a parameter and so hides the global one. `Date.now` follows the
  // fake timers, and a file counts as arrived once its name is in `come`.
  new Function('performance', ownScript)({ now: () => Date.now(), getEntriesByName: (name: string) => (come.has(name) ? [name] : []) });
  const widths: number[] = [];
  const pass = (seconds: number): void => {
    for (let i = 0; i < 10 * seconds; i++) {
      vi.advanceTimersByTime(100);
      widths.push(parseFloat(bar.style.width));
    }
  };
  pass(1);
  come.add('lander');
  pass(9);
  // Later than the first one had let hope.
  come.add('core');
  pass(6);
  // Sorting a copy must leave the widths unchanged, which holds only if none is smaller than the
  // one before.
  expect([widths.toSorted((a, b) => a - b), reads()]).toEqual([widths, SLOW]);
  const reached = widths.at(-1)!;
  // By now 70 of the 470 in `sizes` has come, just under 15 percent; `game`, the largest, is still
  // on its way.
  expect([reached > 10, reached < 49]).toEqual([true, true]);
  vi.resetModules();
  for (const [name, value] of Object.entries({ location: { protocol: 'https:', host: 'game' }, flashvars: {} })) vi.stubGlobal(name, value);
  vi.stubGlobal('document', { ...document, body, head });
  await import('./index');
  // The loader takes the notice back as it starts and must put the very same `u` into the renewed
  // cover, or the progress would be lost.
  expect([reads(), cover()!.querySelector('u')]).toEqual([LOADING, u]);
});

test('the policy that publishers copy allows the page\'s own script', () => {
  // The hash covers the exact text between the tags, spaces included, so an edit to that script
  // needs a new hash in the configuration.
  const hash = createHash('sha256').update(ownScript).digest('base64');
  expect(readFileSync(new URL('../docs/nginx.conf', import.meta.url), 'utf8')).toContain(` 'sha256-${hash}'`);
});

const built = ['js/core.min.js', 'js/lander.min.js', 'js/G.min.js'];
const here = { protocol: 'http:', host: '127.0.0.1' };

test.each<{ page: string; around?: object; answer?: string; asks: readonly string[] }>([
  { page: "a publisher's", asks: [...built, 'art/version_v1.edat'] },
  { page: "a publisher's on his own machine", around: { location: here }, asks: [...built, 'art/version_v1.edat'] },
  { page: "a developer's", around: { flashvars: undefined, location: here }, asks: ['js/core.js', 'js/lander.js', 'js/G.js'] },
  { page: 'one whose scripts lie elsewhere', around: { baseurl: 'cdn/', flashvars: {} }, asks: built.map((path) => `cdn/${path}`) },
  { page: 'one that could not get its launch parameters', around: { flashvars: undefined, hasFailed: true }, asks: [] },
  { page: 'that of a shell with newer scripts', around: shell, answer: '{"coreJs":"new/core.js","landerJs":""}', asks: ['new/core.js', ...built.slice(1)] },
  { page: 'that of a shell that answers nonsense', around: shell, answer: 'null', asks: built },
  { page: 'that of a shell that cannot be asked', around: { nativeRuntime: { os: 'iOS', create: () => null } }, asks: built },
])('what the page asks for at once: $page', async ({ around = {}, answer, asks }) => {
  // Undefined paths are skipped by the loader's `take`, which leaves its default names in force.
  await openPage({ coreJs: undefined, landerJs: undefined }, { flashvars: { version: '1', baseUrl2: 'art/' }, ...around });
  if (answer) answerShell!(answer);
  // The first address appears twice, once as the script and once as its preload link. With `asks`
  // empty, both sides come to a single undefined.
  expect([script(0)?.src, ...head.children.map((link) => (link as Part).href)]).toEqual([asks[0], ...asks]);
});

test('a shell whose page lies on the device hands over the launch parameters: nobody takes that for a developer\'s', async () => {
  await openPage({}, { ...shell, flashvars: undefined, location: { protocol: 'file:', host: '' } });
  // Read before the answer, because the answer sets `debug` to false.
  const before = page.debug;
  answerShell!('{"version":"1","Workertimer":"new/worker.js"}');
  expect([before, page.debug, page.gameversion!.Workertimer]).toEqual([true, false, 'new/worker.js']);
});

test('launch parameters that a shell hands over broken are told of, and their signature is not written down', async () => {
  await openPage({}, shell);
  // The comma before the closing brace makes `JSON.parse` throw.
  answerShell!('{"sign":"a1b2c3d4e5f60718","version":"1","server":1,}');
  // Joining turns the error into text too, so the check also covers the parser's own message.
  const told = vi.mocked(console.error).mock.calls.flat().join();
  expect([told.includes('getGameInfo'), told.includes('a1b2c3d4e5f60718')]).toEqual([true, false]);
});

test.each(['onload', 'onerror', 'scriptsnear'] as const)('what can wait for the main script does not wait for ever: %s', async (comes) => {
  await openPage({}, {});
  const link = (head.children as Part[]).find(({ href }) => href === page.bundle)!;
  if (comes === 'scriptsnear') heard.get(comes)!({});
  else link[comes]!();
  // A promise that never settles would show here as a timeout.
  await expect(page.mainScript).resolves.not.toThrow();
});

test.each([
  ['wheel', { ctrlKey: true }, true],
  ['wheel', {}, false],
  ['keydown', { ctrlKey: true, keyCode: 187 }, true],
  ['keydown', { metaKey: true, keyCode: 189 }, true],
  ['keydown', { ctrlKey: true, keyCode: 65 }, false],
])('the page keeps its size: %s %o, %s', async (name, event, isKept) => {
  await openPage({}, {});
  const preventDefault = vi.fn();
  // Calls the listener directly; a wheel turn without Ctrl must keep its default, or the page
  // could not scroll.
  heard.get(name)!({ ...event, preventDefault });
  expect(preventDefault.mock.calls.length > 0).toBe(isKept);
});
