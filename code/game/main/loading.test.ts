/*
 * Plays the way from the entry screen to the loaded tables under fake timers, then checks the
 * lists of pictures and the scale of the interface. The loading cases serve a handful of files
 * through a stubbed fetch, and what becomes of the player lands in log: a sentence given to
 * startFault, or GOES_ON once the load mask is complete. Their loop waits for the first entry of
 * either sort. How long the main screen takes is measured in beforeAll, before any test has opened
 * a screen, because the first opening differs from the next.
 */
import { strToU8, zipSync } from 'fflate';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { EnumPath } from '#core/EnumPath';
import { Session } from '#core/Session';
import { WorkerMain } from '#core/WorkerMain';
import { Events } from '#engine/Events';
import { Loader } from '#engine/Loader';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { passAll } from '#engine/testTime';
import { testGame } from '#game/data/testGame';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { AssetJson } from './AssetJson';
import { EnterGameView } from './EnterGameView';
import { GuiTheme } from './GuiTheme';
import { onResize } from './layers';

// Between the launcher and the first map: without a picture the player goes on, without tables he reads that he has to try again.

const NO_DATA = 'Không tải được dữ liệu trò chơi. Hãy kiểm tra kết nối mạng.';
/**
 * Put into log by the test itself, so that success and failure are compared in one list.
 */
const GOES_ON = 'goes on';
/** Files, tables and the tables of features are there. */
const ALL = 2 | 8 | 16;

/** Larger than what is opened without the background worker. */
const rows = { 1: { id: 1, name: 'x'.repeat(20_000) } };
/**
 * Level 0 stores the text as it is. Packed, the 20,000 equal letters would shrink to next to
 * nothing, and the archive would no longer be a large one.
 */
const pack = (name: string, text = JSON.stringify({ table: rows })): Uint8Array<ArrayBuffer> =>
  zipSync({ [name]: strToU8(text) }, { level: 0 });
/**
 * The archives are keyed by the address that is asked for. The key atlas serves every address with
 * that ending, see the fetch stub.
 */
const files = { 'res.edat': pack('res.json'), 'modules.edat': pack('modules_res.json'), atlas: strToU8('{"frames":{},"meta":{"image":""}}') };
/** Developers have a file for each table. */
const plain = { 'json/tables.json': '["table","dirtyword"]', 'json/table.json': JSON.stringify(rows), 'json/dirtyword.json': '["cấm"]' };

/** Its script does not come. */
class NoWorker {
  onerror?: (event: object) => void;
  /**
   * The handler is looked up when the timer fires, so it may be set after the constructor has
   * returned.
   */
  constructor() { setTimeout(() => this.onerror!({}), 2000); }
  postMessage(): void {}
  terminate(): void {}
}

let log: Set<string>;
/**
 * Outlives the single case: what an earlier one has fetched is cleared from Loader before the
 * next, which would otherwise get the old files instead of its own.
 */
const fetched = new Set<string>();

beforeEach(() => {
  vi.useFakeTimers();
  for (const level of ['error', 'warn', 'log'] as const) vi.spyOn(console, level).mockReturnValue();
  log = new Set();
  vi.stubGlobal('startFault', (sentence: string) => log.add(sentence));
});
afterEach(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/** After how many pictures the main screen came the first two times. Letters that have come stay. */
const firstTimes: number[] = [];
beforeAll(async () => {
  vi.useFakeTimers();
  // A font request that never settles: the letters neither come nor fail.
  vi.stubGlobal('document', { fonts: { load: () => new Promise(() => {}) } });
  for (let time = 0; time < 2; time++) {
    testScreens();
    stage.addChild(new EnterGameView()).removeSelf();
    let drawn = 0;
    // Steps of 50 ms; the limit of 100 ends the loop after 5 s if the screen stays hidden.
    for (; !Game.uiSprite.visible && drawn < 100; drawn++) await passAll(50);
    firstTimes.push(drawn);
  }
  vi.unstubAllGlobals();
});
// 60 steps of 50 ms are 3 s of waiting for letters. The second time takes 3 steps, 150 ms,
// although the letters still have not come.
test('the main screen comes after the first pictures of the world, and waits a while for letters that do not come', () => {
  expect(firstTimes).toEqual([60, 3]);
});

test.each<{ fails: string; change?: { [name in keyof typeof files]?: Uint8Array<ArrayBuffer> | null }; around?: object; isDeveloper?: boolean; reads: string }>(
  [
    { fails: 'nothing', reads: GOES_ON },
    { fails: "nothing on a developer's page", isDeveloper: true, reads: GOES_ON },
    { fails: 'no picture comes', change: { atlas: null }, reads: GOES_ON },
    { fails: 'the background worker does not come', around: { Worker: NoWorker, location: { href: 'http://game/' }, debugWeb: true }, reads: GOES_ON },
    { fails: 'the tables do not come', change: { 'res.edat': null }, reads: NO_DATA },
    { fails: 'the tables of features do not come', change: { 'modules.edat': null }, reads: NO_DATA },
    { fails: 'a page comes for the tables', change: { 'res.edat': strToU8('<html>') }, reads: NO_DATA },
    { fails: 'the tables were cut', change: { 'modules.edat': pack('modules_res.json', '{"table":') }, reads: NO_DATA },
  ],
)('on the way to the first map $fails: $reads', async ({ change, around = {}, isDeveloper: debug = false, reads }) => {
  // A file in change takes the place of the one with the same key; null makes fetch answer 404.
  const served: Record<string, Uint8Array<ArrayBuffer> | null> = { ...files, ...change };
  if (debug) for (const [name, text] of Object.entries(plain)) served[name] = strToU8(text);
  vi.stubGlobal('fetch', async (url: string) => {
    fetched.add(url);
    // The bytes are handed out as a copy below, so the shared ones stay whole for later cases.
    const file = served[/atlas$/.test(url) ? 'atlas' : url];
    return file ? new Response(file.slice()) : new Response('', { status: 404 });
  });
  for (const [name, value] of Object.entries(around)) vi.stubGlobal(name, value);
  for (const url of fetched) Loader.clearRes(url);
  // Without this the worker of an earlier case would be used again, and the Worker stubbed for
  // this one never built.
  Object.assign(WorkerMain, { instance: undefined });
  testGame();
  Object.assign(Game, { debug, jsons: new AssetJson(), guiTheme: new GuiTheme(), uiSprite: new Sprite() });
  // Empties the filter, so that the word found at the end can only come from this case's files.
  Game.wordFilter.take([]);
  Logics.mainLogic.loadSecond();
  for (let seconds = 0; seconds < 60 && !log.size; seconds++) {
    await passAll(1000);
    // The mask has to be exactly 2 + 8 + 16 = 26; a part that is missing leaves the loop running
    // for up to 60 s.
    if (Logics.mainLogic._loadMask === ALL) log.add(GOES_ON);
  }
  expect([...log]).toEqual([reads]);
  // The forbidden word stands only in the developer's plain files, hence the filter finds it just
  // when debug is set.
  if (reads === GOES_ON) expect([Game.jsons.table, Game.wordFilter.checkDirtyWord('cấm')]).toEqual([rows, debug]);
});

test('who waits for long gets a picture to look at, who is in soon does not', async () => {
  testScreens();
  const load = vi.spyOn(Loader, 'load').mockReturnValue(() => undefined);
  Game.webParam.loaderBgImage = 'behind.jpg';
  const asked = async (): Promise<number> => {
    await passAll(1000);
    // Counts from the start of the test, not per second, so the numbers below can only grow.
    return load.mock.calls.filter(([url]) => url === 'behind.jpg').length;
  };
  const enter = (): EnterGameView => {
    const [entry, files] = [new EnterGameView(), Session.request()];
    entry.showFirst(files);
    files.event(Events.complete, files);
    return entry;
  };
  const soon = enter();
  const counts = [await asked(), await asked()];
  soon.removeSelf();
  counts.push(await asked());
  enter();
  for (let second = 0; second < 3; second++) counts.push(await asked());
  // The first player leaves after 2 s and no picture is asked for, not even in the third second.
  // The second one stays, and his request comes between 2 and 3 s.
  expect(counts).toEqual([0, 0, 0, 0, 0, 1]);
});

test('the pictures of later windows come quietly once the game stands, and none that is there already; all of them stay when a window closes', () => {
  const theme = new GuiTheme();
  Common.lockAtlas = {};
  const [first, later] = [theme.getProloadAtlas(), theme.getHideLoadAtlas()];
  expect([later.length > 10, later.filter((name) => first.includes(name))]).toEqual([true, []]);
  // A name that is in either list but not locked under its full path would show up here.
  expect([...first, ...later].filter((name) => !(EnumPath.BP_ATLAS + name in Common.lockAtlas))).toEqual([]);
});

// The pairs sit on the edges of interfaceScale: 1500 x 850 still has 1, one pixel less either way
// 0.86. With 512 x 768 the width decides, 512 / 1024 = 0.5; with 3840 x 1080 the height holds the
// scale at 1.
test.each([
  { width: 1920, height: 1080, scale: 1 },
  { width: 3840, height: 2160, scale: 2 },
  { width: 3840, height: 1080, scale: 1 },
  { width: 1500, height: 850, scale: 1 },
  { width: 1499, height: 850, scale: 0.86 },
  { width: 1500, height: 849, scale: 0.86 },
  { width: 1024, height: 768, scale: 0.86 },
  { width: 512, height: 768, scale: 0.5 },
  { width: 1024, height: 384, scale: 0.5 },
])('on a page of $width x $height the interface has the scale $scale, and its layers fill the page', ({ width, height, scale }) => {
  testScreens();
  stage.size(width, height);
  onResize();
  const { scaleWidth, scaleHeight, uiSprite } = Game;
  expect([uiSprite.scaleX, scaleWidth, scaleHeight]).toEqual([scale, Math.floor(width / scale), Math.floor(height / scale)]);
  // The stage is shared, so the design's size is put back for whoever comes next.
  stage.size(1920, 1080);
  onResize();
});
