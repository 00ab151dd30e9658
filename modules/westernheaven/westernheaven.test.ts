/*
 * Plays the escort feature against a running sandbox server and checks its plain rules beside
 * that. The client is read through `module`, the server through `play.there` and
 * `play.host.world`, and cheats decide fights and arrivals. One `play` serves all tests, and they
 * lean on their order: used escorts, robberies and the day carry over from one to the next. A test
 * that puts in made-up data therefore has to restore what later ones read.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Roll, rollPath } from '#game/arena/Roll';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Commands } from '#game/net/Commands';
import { WESTERNHEAVENPROXY } from '#game/net/commands/teamActs';
import { XByteArray } from '#game/net/XByteArray';
import { WorldEvent } from '#game/WorldEvent';
import { enter as joinGuild, guildOf, guilds } from '#sandbox/server/guilds';
import { powerOf } from '#sandbox/server/strengthOf';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';
import { arrivedWith, ESCORT_MS, EscortItem, lootOf, powerClass } from './rules';
import { WesternDupoverFailPanel } from './ui/results';
import { EscortAct, EscortState, lootInfo, lootInfos } from './WesternHeavenRecords';

countsBy('itemtype');

const { module } = feature;
const SILVER = 4;
const HOUR_MS = 3_600_000;
let play: TestPlay;
const has = (type: number): number => Logics.itemLogic.checkItemCountInPackage(type);
const [TOWN, FIGHT] = [1103, 51_001];
/**
 * Sets the client's map by hand and lets the module react to the change.
 */
const stand = (mapId: number): void => {
  Object.assign(Logics.mapLogic, { mapId });
  module.onMapChanged();
};

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  await play.until(() => Game.player.level === 60);
  Object.assign(Logics.mapLogic, { mapId: TOWN });
  Logics.autoFightLogic.star = () => undefined;
  play.open(feature);
  // Both answers must be in: the player's own quality, and more than four carriages, as later
  // tests take four targets from the list.
  await play.until(() => module.prepareQuality > 0 && module.getSortInfo().length > 4);
});
afterAll(() => play.stop());

test('a robbery takes a quarter in whole pieces: twice as much in its hours, half as much again of a blessed carriage', () => {
  const rewards = [{ item: 1, num: 40 }, { item: 2, num: 10 }, { item: 3, num: 3 }];
  const taken = (isBlessed: boolean, isDouble: boolean): number[] => lootOf(rewards, { isBlessed, isDouble }).map(({ num }) => num);
  // A quarter of 40 is 10, and of 10 it is 2.5, given as 3. Blessed, that makes 15 and 3.75, given
  // as 4; in the double hours as well, 30 and 7.5, given as 8. The third reward is not part of the
  // loot.
  expect([taken(false, false), taken(true, false), taken(true, true)]).toEqual([[10, 3], [15, 4], [30, 8]]);
  // Half as much again makes 60 and 15; two robberies leave half of that, 30 and 7.5, given as 7.
  // The third reward stays at 3.
  expect(arrivedWith(rewards, true, 2).map(({ num }) => num)).toEqual([30, 7, 3]);
  // The ratios 1.2 and 0.8 still belong to class 3, so 1.21 and 0.79 test the steps just beyond
  // them.
  expect([1.5, 1.21, 1.2, 0.8, 0.79].map((ratio) => powerClass(1000 * ratio, 1000))).toEqual([1, 2, 3, 3, 4]);
});

test('the frame runs to and fro and ends on the new quality', () => {
  const path = rollPath(1, 4, 5);
  // From cell 1 the frame first goes down to 0, turns there and comes back up, until it ends on 4.
  expect([path.slice(0, 4), path.at(-1), path.length > 12]).toEqual([[1, 0, 1, 2], 4, true]);
  expect(rollPath(-1, 0, 4).every((cell) => cell >= 0 && cell < 4)).toBe(true);
  // A target outside the cells gives no run, only the target itself.
  expect(rollPath(1, -2, 5)).toEqual([-2]);
});

test('where nothing was rolled the player may ask again', () => {
  const wait = vi.spyOn(Common.timMgr, 'setTimeout').mockReturnValue(1);
  const refused = vi.fn<() => void>();
  const roll = new Roll(new Sprite(), [{ x: 0, y: 0 }], refused);
  roll.ask();
  // The mocked timer never fires, so its callback is taken from the recorded call and run by hand
  // to play the end of the wait.
  const [caller, gaveUp] = wait.mock.lastCall!;
  const wasOn = roll.isOn;
  (gaveUp as () => void).call(caller);
  expect([wasOn, roll.isOn, refused.mock.calls.length]).toEqual([true, false, 1]);
  wait.mockRestore();
});

test('who has lost a robbery is led to what the pressed button names', () => {
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(undefined as never);
  vi.spyOn(module.proxy, 'toExit').mockReturnValue();
  for (const button of ['__btnRecharge', '__btnProfile'] as const) {
    const panel = stage.addChild(new WesternDupoverFailPanel());
    panel[button].event(Events.click);
    panel.removeSelf();
    // The window is due a frame after the click, so the frames are stepped by hand once the panel
    // has been removed.
    frames.step(20);
    frames.step(20);
  }
  expect(opened.mock.calls.map(([fun]) => fun)).toEqual([GameFunNumber.RECHARGEDIRECT, GameFunNumber.PROFILE_BASE]);
  vi.restoreAllMocks();
});

test('a carriage that the server still calls on the way is not asked for again and again', async () => {
  const asked = vi.spyOn(module.proxy, 'toQueryUser').mockReturnValue();
  module.onQueryUser({ playerId: Game.player.id, quality: 2, startTime: 20_260_101_000_000, rollTime: 0, qiecuoTime: 0, state: EscortState.onTheWay });
  // Leaves 300 ms in which a repeated question would show itself.
  await new Promise((done) => { setTimeout(done, 300); });
  expect(asked).not.toHaveBeenCalled();
  asked.mockRestore();
  // The real record replaces the made-up one, so the next tests do not start with a carriage on
  // its way.
  module.proxy.toQueryUser();
  await play.until(() => !module.isOnTheWay);
});

test('a record that was cut short ends the list of carriages, and the others stand', () => {
  const body = new XByteArray();
  lootInfos.write(body, [1, 2].map((playerID) => lootInfo.make({ playerID, playerName: 'Lạc Vân', quality: 3 })));
  // The five missing bytes belong to the end of the second record, so the first one can still be
  // read whole.
  const cut = new XByteArray(body.block.slice(0, -5));
  expect(lootInfos.read(cut).map(({ playerID }) => playerID)).toEqual([1]);
});

test('the first escort is free, the second takes a token; robbed on the way it brings less', async () => {
  const told = vi.spyOn(play.there, 'tip');
  const silver = Game.player.emoney2;
  module.proxy.toEscort(false);
  await play.until(() => module.isOnTheWay && module.needsToken);
  const [whole] = module.rewardsOf(module.prepareQuality);
  expect(whole.item).toBe(SILVER);
  play.cheat('escort 1');
  // Others may have come by too.
  const robberies = (play.there.saved.features.escort as { carriage: { robbers: number[] } }).carriage.robbers.length;
  expect(robberies).toBeGreaterThan(0);
  play.cheat('escort');
  await play.until(() => !module.isOnTheWay && Game.player.emoney2 > silver);
  // Each robbery costs a quarter of the silver: with one robber 0.75 of `whole.num` arrives, with
  // two 0.5. The count is read before the arrival, while the carriage still exists.
  expect(Game.player.emoney2 - silver).toBe(whole.num * (1 - 0.25 * robberies));
  module.proxy.toEscort(true);
  // The free escort is used and no token is held, so the server has to refuse, say why, and leave
  // the carriage where it is.
  await play.answered();
  expect([module.isOnTheWay, told.mock.calls.at(-1)]).toEqual([false, ['Không đủ Tiêu Kỳ']]);
  play.cheat(`give ${EscortItem.token} 1`);
  play.cheat(`give ${EscortItem.refresh} 30`);
  await play.until(() => has(EscortItem.refresh) === 30);
  // Rolls depend on chance, so the loop ends at quality 5 or after thirty tries, one for each item
  // given.
  for (let i = 0; i < 30 && module.prepareQuality < 5; i++) {
    module.proxy.toRefresh();
    await play.answered();
  }
  const left = has(EscortItem.refresh);
  module.proxy.toEscort(false);
  // The token count falling to 0 shows that this escort was paid for.
  await play.until(() => module.isOnTheWay && has(EscortItem.token) === 0);
  expect(left).toBeLessThan(30);
});

test('three carriages are robbed a day, none twice; a lost fight brings nothing', async () => {
  const [first, second, third, fourth] = module.getSortInfo();
  const results: unknown[] = [];
  // Takes the place of the module's handler, so the results can be counted and no panel needs to
  // open.
  module.onRobberResult = ({ result }) => void results.push(result);
  // One whole robbery. The server must have moved the player into the fight before the cheat can
  // decide it, and he must be out of it again and back in town before the next target is tried.
  const fight = async (target: typeof first, cheat: string): Promise<void> => {
    module.toRobbery(target);
    await play.until(() => play.there.room?.id === FIGHT);
    stand(FIGHT);
    const ended = results.length;
    play.cheat(cheat);
    await play.until(() => results.length > ended);
    module.proxy.toExit();
    await play.until(() => !play.there.room?.copy);
    stand(TOWN);
    await play.answered();
  };
  const silver = Game.player.emoney2;
  await fight(first, 'beat');
  // A carriage that was robbed drops out of the player's list, so it cannot be chosen twice.
  await play.until(() => !module.getSortInfo().includes(first));
  const [won] = module.lootFrom(first);
  expect([Game.player.emoney2 - silver, module.robberiesLeft]).toEqual([won.num, 2]);
  await fight(second, 'beat 1');
  // A win is reported as 1 and a loss as 0. After the loss the player is alive again, with life
  // and without a team.
  expect([results, play.there.isAlive, play.there.life > 0, play.there.team]).toEqual([[1, 0], true, true, 0]);
  await fight(third, 'beat');
  const told = vi.spyOn(play.there, 'tip').mockClear();
  module.toRobbery(fourth);
  await play.answered();
  // The fourth try is answered with a message alone: no fight is opened and the count stays at 0.
  expect([told.mock.calls, play.there.room?.copy, module.robberiesLeft]).toEqual([[['Hôm nay đã cướp đủ 3 lần']], 0, 0]);
});

test('who loses the line in a robbery finds himself there again', async () => {
  // The test before used up the day's three robberies. The server starts a new day and the client
  // is told of midnight, so both count from three again.
  play.host.world.beginServerDay(2);
  module.execute(WorldEvent.midNight, []);
  await play.until(() => module.robberiesLeft === 3);
  module.toRobbery(module.getSortInfo()[0]);
  await play.until(() => play.there.room?.id === FIGHT);
  const { room } = play.there;
  await play.reconnect();
  // Compares the room object itself: the player must return to the same fight, not to a new one
  // like it.
  await play.until(() => play.there.room === room && play.there.team === 1);
  expect(play.there.isAlive).toBe(true);
});

test('who wins a robbery when others have emptied the carriage takes nothing more from its owner', async () => {
  // The previous test ends inside a fight, which has to be left before another can begin.
  module.proxy.toExit();
  await play.until(() => !play.there.room?.copy);
  const [target] = module.getSortInfo();
  module.toRobbery(target);
  await play.until(() => play.there.room?.id === FIGHT);
  const { robbers } = (play.host.world.file.withId(target.playerID)!.features.escort as { carriage: { robbers: number[] } }).carriage;
  // The array is changed in place, because the server holds this very one. Two robbers are what a
  // carriage can bear, so the win must not add a third.
  robbers.splice(0, Infinity, 1, 2);
  const silver = Game.player.emoney2;
  play.cheat('beat');
  // The winner still gets his silver; only the list of robbers has to stay as it was.
  await play.until(() => Game.player.emoney2 > silver);
  expect(robbers).toEqual([1, 2]);
});

test('friends who rob one carriage and win it back have nothing more than it carries', async () => {
  const { world } = play.host;
  const clients = await Promise.all(['Cúc', 'Lan', 'Ngọc'].map((name) => TestClient.play(play.host.url, name)));
  const [owner, robber, helper] = clients.map(({ role }) => world.players.get(role.id)!);
  // Owner and helper share a guild, which makes the helper one of those who may win the carriage
  // back.
  for (const friend of [owner, helper]) joinGuild(world, guilds(world).all[0], friend.id);
  // The test keeps this object and puts it into the owner's saved data, so it can read the robbers
  // and move the start while the server works on the same carriage.
  const carriage = { quality: 3, startMs: world.nowMs, isBlessed: false, robbers: [] as number[] };
  owner.saved.features.escort = { quality: 0, carriage };
  // Writes the packet as a client would: one byte for the act, then each id as a 64-bit number.
  const ask = (client: TestClient, act: number, ...ids: number[]): void => client.write(Commands.MSG_WesternHeaven, (packet) => {
    packet.writeByte(act);
    for (const id of ids) packet.writeInt64(id);
  });
  const win = async (friend: typeof robber): Promise<void> => {
    await play.until(() => friend.room?.copy);
    world.cheat(friend, 'beat');
    world.bringBack(friend);
  };
  const purses = (): number[] => [robber, helper].map(({ bag }) => bag.count(SILVER));
  const before = purses();
  ask(clients[1], EscortAct.rob, owner.id);
  await win(robber);
  expect([carriage.robbers, purses()[0] > before[0]]).toEqual([[robber.id], true]);
  ask(clients[2], WESTERNHEAVENPROXY.MXUANTIANGONGMGR_Help, owner.id, robber.id);
  await play.until(() => helper.room?.copy);
  // What is won back finds it still on its way.
  carriage.startMs = 0;
  world.tick();
  // By its start time the carriage is long due, yet it must not arrive while the helper fights for
  // it.
  expect(owner.saved.features.escort).toMatchObject({ carriage });
  // Puts it back on its way, so that the fight is decided for a carriage still travelling.
  carriage.startMs = world.nowMs;
  await win(helper);
  // Winning back clears the robber from the list and returns both purses to their first state: the
  // robber loses his loot and the helper gains nothing.
  expect([carriage.robbers, purses()]).toEqual([[], before]);
  const told = vi.spyOn(robber, 'tip');
  // Although the loot was won back, the same robber gets no second try at this carriage.
  ask(clients[1], EscortAct.rob, owner.id);
  await play.until(() => told.mock.calls.length);
  expect(told.mock.calls).toEqual([['Xe này không còn gì để cướp']]);
  // It arrives when nobody fights for it any more.
  ask(clients[2], EscortAct.rob, owner.id);
  await play.until(() => helper.room?.copy);
  carriage.startMs = 0;
  world.tick();
  expect(owner.saved.features.escort).toMatchObject({ carriage });
  await win(helper);
  world.tick();
  // With the fight over, the next tick lets the overdue carriage arrive. The owner's record is
  // cleared, while the object kept here still names its last robber.
  expect([owner.saved.features.escort, carriage.robbers]).toEqual([expect.objectContaining({ carriage: null }), [helper.id]]);
});

test('a carriage may arrive whole; whoever robs a player is about his like: his friends can win it back', () => {
  const { host: { world }, there: { saved } } = play;
  const luck = vi.spyOn(Math, 'random');
  // Sends one carriage through twelve steps of 45 seconds, nine minutes in all, with chance fixed
  // at one value, and returns who robbed it. The carriage is taken away afterwards so the next run
  // starts clean.
  const robbersOf = (random: number): number[] => {
    luck.mockReturnValue(random);
    const carriage = { quality: 3, startMs: world.nowMs, isBlessed: false, robbers: [] as number[] };
    saved.features.escort = { quality: 0, carriage };
    for (let i = 0; i < 12; i++) world.skip(45_000);
    saved.features.escort = { quality: 0, carriage: null };
    return carriage.robbers;
  };
  const [lucky, robbed] = [0.5, 0].map(robbersOf);
  luck.mockRestore();
  const times = robbed.map((id) => powerOf(world.file.withId(id)!, world) / powerOf(saved, world));
  // A draw of 0.5 brings no robber and a draw of 0 brings two, each with less than twice the
  // player's power.
  expect([lucky.length, times.length, Math.max(...times) < 2]).toEqual([0, 2, true]);
});

test('the best carriages stand first; of two alike the blessed one, then that of the weaker owner', () => {
  // The real carriages are put aside and restored at the end, since later tests still play with
  // them.
  const known = [...module.lootInfos];
  module.lootInfos.clear();
  // Each row holds the player's id, the quality, the blessing and the owner's power.
  const all = [[1, 4, 0, 50], [2, 5, 0, 50], [3, 5, 1, 90], [4, 5, 1, 70], [5, 0, 1, 10]];
  for (const [playerID, quality, blessflag, playerFightpower] of all)
    module.lootInfos.set(playerID, lootInfo.make({ playerID, quality, blessflag, playerFightpower }));
  // Owners 4 and 3 both have a blessed carriage of quality 5, and 70 goes before 90. Owner 2
  // follows without a blessing, then owner 1 with quality 4. Owner 5, whose quality is 0, is left
  // out.
  expect(module.getSortInfo().map(({ playerID }) => playerID)).toEqual([4, 3, 2, 1]);
  module.lootInfos.clear();
  for (const [id, info] of known) module.lootInfos.set(id, info);
});

test('who has sent no carriage yet is invited while they are worth most, once a day', async () => {
  const { world } = play.host;
  const invited = vi.fn<() => void>();
  Object.assign(Common.moduleMgr, { getScreen: invited });
  for (const day of [1, 2]) {
    world.skip(world.midnightMs - world.nowMs + 1000);
    // The client has to take over the server's new time first, because the invitation depends on
    // the hour.
    await play.until(() => Math.abs(Common.timMgr.serverTime - world.nowMs) < 5000);
    Logics.execute(WorldEvent.midNight);
    await play.answered();
    // Brings the clock to about 11:36, when the invitation is due.
    world.skip(11.6 * HOUR_MS);
    await play.until(() => invited.mock.calls.length === day);
    // Coming back on the same day must not bring a second invitation; the final check counts one
    // call for each day.
    await play.reconnect();
    await play.answered();
  }
  expect(invited.mock.calls).toEqual([1, 2].map(() => ['westernheaven', 'WesternHeavenTipsView', expect.anything()]));
});

test('nobody is called to a carriage that has arrived, though its owner does not play', () => {
  const { host: { world }, there } = play;
  // Picks carriages still on the road whose owners are not in the world, so that one can arrive
  // while its owner is away.
  const carriages = world.file.all().flatMap(({ id, features }) => {
    const { carriage } = (features.escort ?? {}) as { carriage?: { startMs: number; robbers: number[] } };
    return carriage && !world.players.has(id) && carriage.startMs + ESCORT_MS > world.nowMs ? [{ id, carriage }] : [];
  });
  const [{ id, carriage }, { id: robber }] = carriages;
  const guild = guildOf(world, there.id) ?? guilds(world).all[0];
  for (const one of [there.id, id]) if (guildOf(world, one) !== guild) joinGuild(world, guild, one);
  // A robbed carriage is one that guild members can be called to win back.
  carriage.robbers = [robber];
  const send = vi.spyOn(there, 'send');
  // Two seconds past the full travel time, so the carriage is due whenever it started.
  world.skip(ESCORT_MS + 2000);
  const called = send.mock.calls.filter(([command, , , act]) => command === Commands.MSG_WesternHeaven && act === EscortAct.calls);
  // The last list of calls sent to the player must no longer name this owner.
  expect(called.at(-1)?.[2]).not.toContainEqual(expect.objectContaining({ idUser: id }));
});
