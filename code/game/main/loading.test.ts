import { strToU8, zipSync } from 'fflate';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { WorkerMain } from '#core/WorkerMain';
import { Loader } from '#engine/Loader';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { passAll } from '#engine/testTime';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { AssetJson } from './AssetJson';
import { GuiTheme } from './GuiTheme';

// Between the launcher and the first map: without a picture the player goes on, without tables he reads that he has to try again.

const NO_DATA = 'Không tải được dữ liệu trò chơi. Hãy kiểm tra kết nối mạng.';
const GOES_ON = 'goes on';
/** Files, tables and the tables of features are there. */
const ALL = 2 | 8 | 16;

/** Larger than what is opened without the background worker. */
const rows = { 1: { id: 1, name: 'x'.repeat(20_000) } };
const pack = (name: string, text = JSON.stringify({ table: rows })): Uint8Array<ArrayBuffer> =>
  zipSync({ [name]: strToU8(text) }, { level: 0 });
const files = { 'res.edat': pack('res.json'), 'modules.edat': pack('modules_res.json'), atlas: strToU8('{"frames":{},"meta":{"image":""}}') };
/** Developers have a file for each table. */
const plain = { 'json/tables.json': '["table","dirtyword"]', 'json/table.json': JSON.stringify(rows), 'json/dirtyword.json': '["cấm"]' };

/** Its script does not come. */
class NoWorker {
  onerror?: (event: object) => void;
  constructor() { setTimeout(() => this.onerror!({}), 2000); }
  postMessage(): void {}
  terminate(): void {}
}

let log: Set<string>;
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
  const served: Record<string, Uint8Array<ArrayBuffer> | null> = { ...files, ...change };
  if (debug) for (const [name, text] of Object.entries(plain)) served[name] = strToU8(text);
  vi.stubGlobal('fetch', async (url: string) => {
    fetched.add(url);
    const file = served[/atlas$/.test(url) ? 'atlas' : url];
    return file ? new Response(file.slice()) : new Response('', { status: 404 });
  });
  for (const [name, value] of Object.entries(around)) vi.stubGlobal(name, value);
  for (const url of fetched) Loader.clearRes(url);
  Object.assign(WorkerMain, { instance: undefined });
  testGame();
  Object.assign(Game, { debug, jsons: new AssetJson(), guiTheme: new GuiTheme(), uiSprite: new Sprite() });
  Game.wordFilter.take([]);
  Logics.mainLogic.loadSecond();
  for (let seconds = 0; seconds < 60 && !log.size; seconds++) {
    await passAll(1000);
    if (Logics.mainLogic._loadMask === ALL) log.add(GOES_ON);
  }
  expect([...log]).toEqual([reads]);
  if (reads === GOES_ON) expect([Game.jsons.table, Game.wordFilter.checkDirtyWord('cấm')]).toEqual([rows, debug]);
});
