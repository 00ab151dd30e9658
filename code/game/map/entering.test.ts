/*
 * Follows the change of map from the server's message to the role standing on the new ground, with
 * lines of a map, flights, failed loads and transfers. Each test has a new `TestMap` with small
 * grids, gives it messages and moves its clock by `game.world.run`. What the client did is read
 * from `sent`, `tips` and `raised` and from the state of the map logic. `take` removes what it
 * returns, so a later `take` of the same kind tells only of what came since.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventManager } from '#core/EventManager';
import { Events } from '#engine/Events';
import { runHandler } from '#engine/Handler';
import { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import * as page from '#game/main/page';
import { ModuleEvent } from '#game/ModuleEvent';
import { NewcomerLogic } from '#game/player/NewcomerLogic';
import { StatusType } from '#game/status/StatusType';
import { type MessageBoxData, MessageBoxResult } from '#game/ui/ask/MessageBoxData';
import { WorldEvent } from '#game/WorldEvent';
import { MapIdConst } from './MapIdConst';
import { loadMap } from './loadMap';
import { bestLine } from './MapLogic';
import { OWN_ID, TestMap } from './testMap';

const grid = Array.from({ length: 6 }, () => '.'.repeat(20));
let game: TestMap;

beforeEach(() => {
  // Map 1105 alone has 30 columns and a frame of its own, so that something left of another map
  // shows in its measures. By `rid`, 1108 is drawn from the ground of 1104 and 1109 from that of
  // 1103.
  game = new TestMap({
    1103: { grid, linemap: 3, transport: [{ x: 10, y: 3, to: 1104 }] },
    1104: { grid },
    1105: { grid: Array.from({ length: 8 }, () => '.'.repeat(30)), frame: [100, 50, 64, 16] },
    1108: { grid, rid: 1104 },
    1109: { grid, rid: 1103 },
    31_005: { grid },
    [MapIdConst.ATTACKCITY_MAPID]: { grid },
    [MapIdConst.CROSSSERVER3V3]: { grid },
    1110: { grid, transitionui: 1 },
  });
});
afterEach(() => game.close());

test('messages of the new map wait until it stands, and a little longer', () => {
  const paused: boolean[] = [];
  const { execute } = Logics;
  // Notes whether the messages are held at the very moment when the logics hear of the new map,
  // then passes the call on.
  Logics.execute = ((mask: number, ...args: never[]) => {
    if (mask === WorldEvent.onMapChanged) paused.push(Game.server.paused);
    (execute as (mask: number, ...args: never[]) => void)(mask, ...args);
  }) as never;
  game.map.onPreEnterMap(OWN_ID, 1103, 1103, 4, 2, 0, 1103);
  // The server is still held after the listeners have run; the 60 ms that follow let it go on.
  expect([Game.server.paused, paused]).toEqual([true, [true]]);
  game.world.run(60);
  expect([Game.server.paused, game.node, Game.player.posX]).toEqual([false, [4, 2], 4]);
});

test('what a new page is told of the fight that it stands in waits for the script that hears it, but not for ever', () => {
  game.awaitsScripts = true;
  // The same second of waiting for both maps: the field goes on without the scripts, the fight
  // stays held.
  const waited = [1103, MapIdConst.CROSSSERVER3V3].map((map) => {
    game.enter(map, 4, 2);
    game.world.run(1000);
    return Game.server.paused;
  });
  game.awaitsScripts = false;
  game.world.run(60);
  expect([waited, Game.server.paused]).toEqual([[false, true], false]);
  game.awaitsScripts = true;
  // The fight was the last map entered, so he goes elsewhere first and then comes to it anew.
  game.enter(1104, 4, 2);
  game.enter(MapIdConst.CROSSSERVER3V3, 4, 2);
  // The scripts never come here. The messages must go on all the same, or the game would stand
  // still for good.
  game.world.run(20_000);
  expect(Game.server.paused).toBe(false);
});

test('what a dungeon has on the screen is asked for before its map, and nothing for the fields', () => {
  // Keeps screens and maps in the order in which they were asked for, so the expected list also
  // proves that the screens of the dungeon come before its map.
  const asked = (): unknown[] => game.sent.flatMap(([what, name]) => (what === 'screens' || what === 'load' ? [name] : []));
  game.enter(1103, 4, 2);
  game.enter(MapIdConst.ATTACKCITY_MAPID, 4, 2);
  expect(asked()).toEqual([1103, 'common', 'attackcity', MapIdConst.ATTACKCITY_MAPID]);
});

test('the cover between two maps stays until the ground is there, and what guides and tells is not seen over it', () => {
  Object.assign(Game, { loadSprite: new Sprite(), guideSprite: new Sprite() });
  // All three are true when nothing covers the map: no child in the load sprite, the guides
  // visible, and `isCovered` false.
  const seen = (): boolean[] => [Game.loadSprite.numChildren === 0, Game.guideSprite.visible, !game.map.isCovered];
  game.enter(1103, 4, 2);
  expect(seen()).toEqual([true, true, true]);
  game.map.onPreEnterMap(OWN_ID, 1110, 1110, 4, 2, 1103, 1110);
  game.world.run(1000);
  expect(seen()).toEqual([false, false, false]);
  game.world.run(2500);
  // The change itself is over by now, yet the cover stays, as it waits for `hasGround` and not for
  // `changeMaping`.
  expect([game.map.changeMaping, ...seen()]).toEqual([false, false, false, false]);
  game.map._mapScene.hasGround = () => true;
  game.world.run(500);
  expect(seen()).toEqual([true, true, true]);
  // A flight within the map, or a line that was lost there, loads nothing.
  game.map.onPreEnterMap(OWN_ID, 1110, 1110, 8, 2, 1110, 1110);
  game.world.run(200);
  expect([...seen(), ...game.node]).toEqual([true, true, true, 8, 2]);
});

test('a stop-over changes nothing, not even who is in view', () => {
  game.enter(1103, 4, 2);
  // The count is taken before the message, since a change of map would clear the actors in view.
  const others = game.story.actorCount;
  game.map.onPreEnterMap(OWN_ID, 9, 9, 1, 1, 0, MapIdConst.TRASTION_MAP);
  expect([game.map.mapId, game.map.changeMaping, game.node, game.story.actorCount]).toEqual([1103, false, [4, 2], others]);
});

test('lines of one map, and maps drawn from the same ground, load nothing anew', () => {
  game.enter(1103, 4, 2);
  game.take('load');
  game.map.onPreChangeMap(11_030_002, 1103, 6, 3, 1103, 1103);
  expect([game.map.mapId, game.map.realMapId, game.map.lineID, game.map.changeMaping, game.take('load')]).toEqual([1103, 11_030_002, 2, false, []]);
  expect(game.node).toEqual([6, 3]);
  // A flight there leads to the same line.
  game.map.requestTransfer(1103, 7, 3);
  game.map.requestTransfer(1103, 7, 3, true);
  expect(game.take('trans').map(([, map]) => map)).toEqual([11_030_002, 1103]);
  game.enter(1104, 2, 2);
  expect([game.map.lineID, game.take('load')]).toEqual([1, [[1104, 1104]]]);
  // The asset takes the id 1108 although its ground is the one loaded for 1104, so the id alone
  // does not tell what was loaded.
  game.enter(1108, 3, 3, 1108, 1104);
  expect([game.map.mapAsset.mapId, game.take('load')]).toEqual([1108, []]);
});

test('on the same ground each map has gates of its own', () => {
  const leadsTo = (map: number) => {
    // The last argument is the ground, 1103 for both maps, so they share one walk grid.
    game.enter(map, 4, 2, map, 1103);
    return game.map.mapAsset.maskData!.getTransportTarget(10, 3);
  };
  game.enter(1103, 4, 2);
  // The gate of 1103 is in the grid when 1109 is entered. It has to be cleared there, or 1109
  // would lead to 1104 too, and be set again on the way back.
  expect([leadsTo(1109), leadsTo(1103)]).toEqual([0, 1104]);
});

test('a line lost while a map loads leaves nothing of the old one, and the old one stands when the role is there still', () => {
  const loaded = () => [game.map.mapAsset.mapId, game.map.mapAsset.maskData!.width, game.node, game.map.changeMaping];
  game.enter(1103, 4, 2);
  game.map.onPreEnterMap(OWN_ID, 1105, 1105, 5, 3, 1103, 1105);
  // Too short for the map to come, so the next entry arrives in the middle of the load.
  game.world.run(300);
  // Back on the line, the server lets the role enter the map that never came.
  game.enter(1105, 6, 3);
  // The width of 30 is that of 1105, where the grid of 1103 has 20, and the node is that of the
  // second message, not (5, 3) of the first.
  expect(loaded()).toEqual([1105, 30, [6, 3], false]);
  game.map.onPreEnterMap(OWN_ID, 1103, 1103, 5, 3, 1105, 1103);
  // Now the role is on its way out of 1105 and is sent back before 1103 has come, so the ground
  // that he was leaving has to serve again.
  game.world.run(300);
  game.enter(1105, 7, 3);
  expect(loaded()).toEqual([1105, 30, [7, 3], false]);
});

test('on a grid of its own measures the role walks, is seen and jumps where its nodes are', () => {
  game.enter(1105, 4, 2);
  // The frame [100, 50, 64, 16] in scene units is an offset of (1, 0.5) and nodes of 0.64 by 0.16.
  // Node (4, 2) has its middle at x = 1 + 4.5 * 0.64 = 3.88 and y = 0.5 + 2.5 * 0.16 = 0.9. Whole
  // thousandths keep rounding errors out of the comparison.
  const middle = (column: number, row: number) => [1 + (column + 0.5) * 0.64, 0.5 + (row + 0.5) * 0.16].map((n) => Math.round(n * 1000));
  const at = () => [game.role.mapX, game.role.mapY].map((n) => Math.round(n * 1000));
  expect(at()).toEqual(middle(4, 2));
  game.walk.runPlayerTo(1 + 8.5 * 0.64, 0.5 + 3.5 * 0.16);
  game.world.run(3000);
  // The last step sent has to name the same node as the client does, not only the same place on
  // the screen.
  expect([game.node, at(), game.take('walk').at(-1)!.slice(1, 3)]).toEqual([[8, 3], middle(8, 3), [8, 3]]);
  game.role.jumpTo({ tox: 12, toy: 4 });
  game.world.run(1500);
  expect(at()).toEqual(middle(12, 4));
  // 1104 has no frame in the table, so nothing of the measures of 1105 may stay behind.
  game.enter(1104, 4, 2);
  game.walkTo(9, 4);
  game.world.run(3000);
  expect(game.node).toEqual([9, 4]);
});

test('who has come down from a flight walks on, also on a map that the table does not know', () => {
  game.enter(1103, 4, 2);
  // 9999 has no row in the table; the ground comes from 1105, the third argument.
  game.map.onPreEnterMap(OWN_ID, 9999, 1105, 4, 2, 1103, 9999);
  while (game.map.changeMaping) game.world.run(20);
  game.world.run(100);
  game.walkTo(20, 2);
  // One second of walking to the right, looked at every 20 ms. The list equals its sorted copy
  // only if he never slips back.
  const places = Array.from({ length: 50 }, () => {
    game.world.run(20);
    return game.role.mapX;
  });
  const { pixelWidth, pixelHeight } = game.map.mapAsset.maskData!;
  // The frame's offset counts as part of the size: 100 + 30 * 64 = 2020 wide and 50 + 8 * 16 = 178
  // high.
  expect([places, pixelWidth, pixelHeight]).toEqual([places.toSorted((a, b) => a - b), 100 + 30 * 64, 50 + 8 * 16]);
});

test('a flight within a field boss map comes down after its effect', () => {
  game.enter(31_005, 4, 2);
  game.map.onPreChangeMap(31_005, 31_005, 9, 4, 31_005, 31_005);
  // The ground stays the same, but unlike a change of line on 1103 this one is not over at once:
  // the role is placed when the effect has played.
  expect(game.map.changeMaping).toBe(true);
  game.world.run(900);
  expect([game.map.changeMaping, game.node]).toEqual([false, [9, 4]]);
});

test('a map that does not load is tried again, and the messages go on once it has come', () => {
  game.isOffline = true;
  game.map.onPreEnterMap(OWN_ID, 1103, 1103, 4, 2, 0, 1103);
  game.world.run(500);
  // The server stays held while there is no map, since its messages would tell of a place that is
  // not there.
  expect([Game.server.paused, game.tips.length]).toEqual([true, 1]);
  game.world.run(2000);
  // Two attempts so far, each with its own tip. `take` removes both, so the count below is that of
  // the attempt that succeeds.
  expect([game.take('load').length, game.tips.length]).toEqual([2, 2]);
  game.isOffline = false;
  game.world.run(4000);
  expect(game.take('load')).toHaveLength(1);
  expect([Game.server.paused, game.map.changeMaping, game.node]).toEqual([false, false, [4, 2]]);
});

test('a map whose file does not come is told of at once', () => {
  // The answer to a failure is replaced, so that only the call is counted and no new attempt
  // starts.
  const failed = vi.spyOn(Logics.mapLogic, 'onLoadFailed').mockReturnValue();
  const session = loadMap(1103, 1103, null, null);
  session.event(Events.error, session.getLastTask());
  expect(failed).toHaveBeenCalledTimes(1);
  session.destroy();
});

test('after the third attempt in vain he is asked: to try again, or to load the page anew; an answer that comes with the next map changes nothing', () => {
  const reload = vi.spyOn(page, 'forceReload').mockReturnValue();
  game.isOffline = true;
  game.map.onPreEnterMap(OWN_ID, 1103, 1103, 4, 2, 0, 1103);
  // Runs long enough for all the attempts of one round and returns the data of the question.
  // `sent` is emptied first, so that the question of an earlier round is not found again.
  const fail = (): MessageBoxData => {
    game.sent.length = 0;
    game.world.run(9000);
    return game.sent.find(([what, , name]) => what === 'open' && name === 'MessageBoxDialog')![3] as MessageBoxData;
  };
  const question = fail();
  // The first load was sent before `fail` emptied the list, so two of the three are left. There
  // are only two tips because the third failure brings the question instead.
  expect([question.text, game.tips.length, game.take('load').length]).toEqual([expect.stringContaining('Không tải được bản đồ'), 2, 2]);
  const answer = (data: MessageBoxData, result: number): void => void runHandler(data.handler!, result);
  answer(question, MessageBoxResult.first);
  const again = fail();
  // Two more tips: the answer began a whole new round, not a single attempt.
  expect(game.tips).toHaveLength(4);
  answer(again, MessageBoxResult.second);
  expect(reload).toHaveBeenCalledTimes(1);
  game.isOffline = false;
  game.enter(1104, 4, 2);
  game.sent.length = 0;
  // Both answers belong to a map that is no longer wanted. The one must not load 1103 over 1104,
  // and the other must not throw away a page that works.
  for (const result of [MessageBoxResult.first, MessageBoxResult.second]) answer(again, result);
  game.world.run(1000);
  expect([reload.mock.calls.length, game.take('load')]).toEqual([1, []]);
  vi.restoreAllMocks();
});

test('the role lands after a change of map and is never left in the sky', () => {
  game.enter(1103, 4, 2);
  game.map.onPreChangeMap(1104, 1104, 5, 5, 1103, 1104);
  game.world.run(600);
  // The height is checked in mid flight as well; otherwise a role that never rose would pass too.
  expect(game.role.position.y).toBeGreaterThan(100);
  game.world.run(2500);
  expect([game.role.position.y, game.node]).toEqual([0, [5, 5]]);
});

test('a transfer is reported once, with the entry that follows; a refused one at once', () => {
  // Drops the name of the event and keeps its values, so an entry that no transfer led to shows as
  // an empty list.
  const reports = () => game.raised.filter(([name]) => name === 'msgTransferSuccessedChangeMap').map(([, ...values]) => values);
  game.answerTransfer(4, 1);
  expect(reports()).toEqual([]);
  game.enter(1103, 4, 2);
  game.enter(1104, 4, 2);
  game.answerTransfer(3, 2);
  // The answer (4, 1) waits for the first entry and goes with it. The second entry must not repeat
  // it, and (3, 2) needs no entry at all.
  expect(reports()).toEqual([[4, 1], [], [3, 2]]);
});

test('the least crowded line is chosen, the first with room before all', () => {
  const lines: [counts: number[], lines: number, best: number][] = [
    [[20, 14, 3], 3, 2], [[20, 18, 30], 3, 2], [[10, 5, 0], 3, 1], [[16, 16, 16], 3, 1], [[20, 3], 1, 1],
  ];
  for (const [counts, count, best] of lines) expect(bestLine(counts, count)).toBe(best);
  game.enter(1104, 4, 2);
  game.map.requestTransfer(1103, 7, 3, false, true);
  // An answer about another map than the one asked for; it must send nothing, as the single
  // transfer below proves.
  game.map.targetMapLineSelete(1104, 1, 1, 1, 1, 1);
  expect(game.take('lines')).toEqual([[1103]]);
  game.map.targetMapLineSelete(1103, 40, 6, 9, 0, 0);
  expect(game.take('trans')).toEqual([[3, 11_030_002, 7, 3]]);
  // Also from another line of that map.
  game.enter(11_030_002, 4, 2, 1103);
  game.map.requestTransfer(1103, 7, 3, false, true);
  game.map.targetMapLineSelete(1103, 3, 6, 9, 0, 0);
  expect(game.take('trans')).toEqual([[3, 1103, 7, 3]]);
});

test.each([
  [5, 1],
  [29, 1],
  [31, 0],
  [NaN, 0],
])("a role %i minutes old has the newcomer's speed %i times at each login, wherever its player lives", (age, times) => {
  const { timMgr } = Common;
  const given: number[] = [];
  Object.assign(Common, { hotKeyMgr: { register: () => undefined } });
  Object.assign(Logics, { sysClientControlLogic: { query: () => undefined } });
  Object.assign(Logics.statusSimulatorLogic, { addStatus: (_id: number, status: number) => given.push(status) });
  // A wrong zone at first. Only the message further down brings the right one, and an age reckoned
  // before it would be hours off.
  timMgr.serverTimeZone = -300;
  // Shifted by 420 minutes and then read as UTC, this gives the clock of the server's zone
  // whatever the zone of the machine.
  const born = new Date(timMgr.serverTime - age * 60_000 + 420 * 60_000);
  // Each part takes two digits: 26 and then 3 become 26 * 100 + 3 = 2603. An age of NaN makes the
  // whole number NaN, which is stored as 0.
  const packed = [born.getUTCFullYear() % 100, born.getUTCMonth() + 1, born.getUTCDate(), born.getUTCHours(), born.getUTCMinutes()].reduce(
    (sum, part) => sum * 100 + part,
  );
  // Of some nobody knows.
  Object.assign(Game.player, { createDate: packed || 0 });
  const newcomer = new NewcomerLogic();
  newcomer.execute(WorldEvent.loginOk, []);
  game.world.run(200);
  timMgr.serverTimeZone = 420;
  // Takes `dispatch` from the prototype, which passes by one that may be set on the instance
  // itself.
  EventManager.prototype.dispatch.call(EventManager.Inst(), ModuleEvent.server_time_init);
  game.world.run(4000);
  // The speed is given once at most, although the logic ran both before and after the zone was
  // known.
  expect(given).toEqual(Array.from({ length: times }, () => StatusType.newcomerSpeed));
  // A lost line takes it away.
  newcomer.execute(WorldEvent.loginOk, []);
  game.world.run(4000);
  expect(given.length).toBe(2 * times);
});

test('tells kinds of maps apart, by default of the current one', () => {
  game.enter(31_005, 4, 2);
  const { map } = game;
  // An explicit 0 is a map id like others and does not fall back to the current map.
  expect([map.isWildBossMap(), map.isDaHuangBossMap(), map.isFightBossMap(), map.isDuplicate(), map.isDuplicate(0)]).toEqual([true, false, true, false, false]);
  expect([map.isDaHuangBossMap(31_700), map.isWildBossMap(31_700), map.isDuplicate(31_702)]).toEqual([true, false, true]);
  expect([
    map.isDuplicate(MapIdConst.DRAGONCAVE_MAP * 100 + 99),
    map.isTrialhallMap(MapIdConst.TRIALHALL_YUEND),
    map.isCity(MapIdConst.MAINCITY_MAPID),
  ]).toEqual([true, true, true]);
});
