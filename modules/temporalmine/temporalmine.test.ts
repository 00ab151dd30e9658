/*
 * Plays the mine's client logic against a sandbox server and looks at both sides: `logic` and
 * `Game.player` for what the client knows, `play.there` and `play.host.world` for what the server
 * holds. Cheats set the quality, the digging time and the end of a fight. The tests share one
 * player and build on each other, so tries spent and targets listed in one are the start of the
 * next. Since answers come later, steps wait with `play.until` or `play.answered`.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { WorldEvent } from '#game/WorldEvent';
import type { SavedPlayer } from '#sandbox/players/PlayerFile';
import { isRival, nearestFirst } from '#sandbox/server/rivals';
import { powerOf } from '#sandbox/server/strengthOf';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';
import { BEST_ORE, MineLog, readMine, writeMine } from './rules';

const { module: logic } = feature;
const MINE = 51_002;
let play: TestPlay;
let results: number[] = [];
/**
 * This is the amount the client has been told; later tests count the server's bags instead.
 */
const silver = (): number => Game.player.emoney2;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  await play.until(() => Game.player.level === 60);
  Object.assign(Logics.mapLogic, { mapId: 1103 });
  // Coming into the fight would start automatic fighting; without it the cheats alone decide the
  // end.
  Logics.autoFightLogic.star = () => undefined;
  play.open(feature);
  const { onBattleResult } = logic;
  // The real method was taken out beforehand, as calling it through `logic` would run this mock
  // again. The result is noted after the real work, so whoever waits for `results` finds the logic
  // already up to date.
  vi.spyOn(logic, 'onBattleResult').mockImplementation(function (this: typeof logic, result) {
    onBattleResult.call(this, result);
    results.push(result);
  });
  // Opening the feature brings the slots later, and the tests need a filled list.
  await play.until(() => logic.oreSlots.length > 4);
});
afterAll(() => play.stop());

/** Fights to the end, and comes back. */
async function fight(begin: () => void, cheat: string): Promise<void> {
  // Emptied first, or the wait further down would be met by the result of an earlier fight.
  results = [];
  begin();
  // The cheat has to reach the player inside the fight, so the room comes first.
  await play.until(() => play.there.room?.id === MINE);
  play.cheat(cheat);
  await play.until(() => results.length);
  logic.toLeave();
  await play.until(() => !play.there.room?.copy);
  // The mine's window opens again.
  logic.toQueryOreSlotInfo();
  await play.answered();
}

test('a record that is cut short ends a list, and the others stand', () => {
  const all = [1, 2].map((playerID) => ({ playerID, playerName: 'Lạc Vân', quality: 3, times: 1, playerFightpower: 900 }));
  const text = writeMine('loot', all);
  // A closing "|" adds an empty record, which ends the list. Cutting 8 characters removes
  // "-3-1-900", so the second record keeps two of its five fields and is left out. An empty text
  // is one empty record and gives an empty list.
  expect([readMine('loot', `${text}|`), readMine('loot', text.slice(0, -8)), readMine('loot', '')]).toEqual([all, all.slice(0, 1), []]);
});

test('the best ore brings 200.000: a robber takes a quarter, of which the player wins three fifths back', async () => {
  // Sends "ore 14", after which the next roll is expected to be quality 4.
  play.cheat(`ore ${10 + BEST_ORE}`);
  logic.toPrepareDigging();
  await play.until(() => logic.prepareQuality === BEST_ORE);
  logic.toDig();
  // The dig has cost one of the three tries of the day.
  await play.until(() => logic.isDigging && logic.digTimes === 2);
  const { times } = logic.myOre!;
  const before = silver();
  // Asked too early: the ore goes on being dug and the silver stays the same.
  logic.toGainReward();
  await play.answered();
  expect([logic.isDigging, silver()]).toEqual([true, before]);
  play.cheat('ore 1');
  // Both are needed: the call for help to fight for, and an own ore that names its robber.
  await play.until(() => logic.helpInfos[0]?.playerID === Game.player.id && logic.myOre?.looterID);
  // Put in place before the fight, so that the result panel is recorded here when it opens.
  const shown = (Common.dlgMgr.openByName = vi.fn());
  await fight(() => logic.toHelpOrRevert(logic.helpInfos[0]), 'beat');
  // What was his comes back by itself: the panel tells what the fight has brought besides.
  expect(shown).toHaveBeenCalledWith('common', 'DupoverSuccessPanel', expect.objectContaining({ rewards: [{ item: 20, num: 1000 }] }));
  // The logic asks for the won part itself after the victory; nothing in this test does.
  await play.until(() => silver() === before + 30_000 * times);
  play.cheat('ore');
  await play.until(() => logic.isReady);
  logic.toGainReward();
  await play.until(() => !logic.myOre);
  // The robber took 50,000 of 200,000 and 30,000 came back, which leaves 180,000 in all. As 30,000
  // was paid after the fight, the ore itself now brings 150,000, each times `times`.
  expect(silver()).toBe(before + 180_000 * times);
  logic.toQueryLog();
  await play.until(() => logic.logInfos.length);
  // The newest entry comes first.
  expect(logic.logInfos.map(({ kind }) => kind)).toEqual([MineLog.dug, MineLog.wonBack, MineLog.wasLooted]);
});

test('however many dig, a newcomer finds people of about his strength, and nobody else is sent down', async () => {
  const { world } = play.host;
  // Sorted by nearness to a strength of 1, so the mightiest stand at the end, where `slice(-12)`
  // takes them.
  const rivals = nearestFirst(world, 1, world.file.all().filter(isRival));
  const dig = (one: SavedPlayer) => (one.features.ore as { dig: object | null } | undefined)?.dig;
  for (const mighty of rivals.slice(-12))
    mighty.features.ore = {
      quality: 0,
      dig: { id: 1, quality: 1, times: 1, startMs: world.nowMs, looter: 0, calls: false, isWonBack: false },
      log: [],
      won: 0,
    };
  // Counted after the twelve were given an ore, so that a rise would mean the query had sent
  // somebody else down.
  const before = rivals.filter(dig).length;
  logic.toQueryOreSlotInfo();
  await play.answered();
  const nearest = nearestFirst(world, powerOf(play.there.saved, world), rivals).slice(0, 8).map(({ id }) => id);
  // The twelve strongest dig, yet the first target has to be among the eight nearest to the
  // player's own strength.
  expect([rivals.filter(dig).length, nearest.includes(logic.lootInfos[0].playerID)]).toEqual([before, true]);
});

test('three are robbed a day; one who cannot be robbed costs no try; a helper has his thanks', async () => {
  // The list is still the one the previous test asked for.
  const [target] = logic.lootInfos;
  const before = silver();
  await fight(() => logic.toLoot(target), 'beat');
  await play.until(() => silver() > before);
  // Quality 2, for example, is read at index 1 and brings 12,500 times `times`.
  expect(silver() - before).toBe([5000, 12_500, 25_000, 50_000][target.quality - 1] * target.times);
  const told = vi.spyOn(play.there, 'tip');
  // The same ore again: it has been robbed already, so the server answers with a tip and two tries
  // remain.
  logic.toLoot(target);
  await play.answered();
  expect([told.mock.calls, logic.lootTimes]).toEqual([[['Quặng này không còn cướp được']], 2]);
  // These fights are lost, with result 0, and still use up the two remaining tries.
  for (let left = 2; left > 0; left--) await fight(() => logic.toLoot(logic.lootInfos[0]), 'beat 1');
  logic.toLoot(logic.lootInfos[0]);
  await play.answered();
  // `results` holds just the last fight, as `fight` empties it each time and the refused robbery
  // adds nothing.
  expect([told.mock.calls.at(-1), logic.lootTimes, results]).toEqual([['Hôm nay đã cướp đủ 3 lần'], 0, [0]]);
  logic.toQueryHelpList();
  await play.until(() => logic.helpInfos.length);
  const merit = Game.player.gangCon;
  await fight(() => logic.toHelpOrRevert(logic.helpInfos[0]), 'beat');
  // Helping somebody else pays 1000 into `gangCon`, the amount in `ORE_TAKEBACK_HELP_EXTRA`.
  await play.until(() => Game.player.gangCon === merit + 1000);
  // One of 20 is used, so winning back the own ore in the first test did not count as help.
  expect(logic.helpTimes).toBe(19);
});

test('who wins when another one has robbed the ore takes nothing more from its owner', async () => {
  play.host.world.beginServerDay(2);
  // The client has to hear of midnight too, since its `newDay` is what asks for the fresh counts.
  logic.execute(WorldEvent.midNight, []);
  await play.until(() => logic.lootTimes === 3 && logic.lootInfos.length);
  const [target] = logic.lootInfos;
  // This is the server's own object, so a change to it takes effect in the running fight.
  const { dig } = play.host.world.file.withId(target.playerID)!.features.ore as { dig: { looter: number } };
  logic.toLoot(target);
  await play.until(() => play.there.room?.id === MINE);
  // Set between entering and winning, as if another robber had been quicker. `fight` leaves no
  // room for such a step, so its parts are written out here.
  dig.looter = 1;
  results = [];
  play.cheat('beat');
  await play.until(() => results.length);
  // The fight counts as won, but the first robber stays on record.
  expect([results, dig.looter]).toEqual([[1], 1]);
});

test('friends who rob one ore and win it back have nothing more than it holds', async () => {
  const { world } = play.host;
  // Three more players join as clients of their own; the server's objects for them are then found
  // by role id.
  const clients = await Promise.all(['Cúc', 'Lan', 'Ngọc'].map((name) => TestClient.play(play.host.url, name)));
  const [owner, robber, helper] = clients.map(({ role }) => world.players.get(role.id)!);
  const dig = { id: 99, quality: BEST_ORE, times: 1, startMs: world.nowMs, looter: 0, calls: true, isWonBack: false };
  owner.saved.features.ore = { quality: 0, dig, log: [], won: 0 };
  // Writes the packet by hand in the form the proxy uses: the act as a byte, then each id as 64
  // bits.
  const ask = (client: TestClient, act: number, ...ids: number[]): void => client.write(Commands.MSG_TEMPORALMINE, (packet) => {
    packet.writeByte(act);
    for (const id of ids) packet.writeInt64(id);
  });
  // Summed over all three, so silver that merely passes from one to another changes nothing.
  const all = (): number => [owner, robber, helper].reduce((sum, { bag }) => sum + bag.count(ItemResource.SPECIAL_EMONEY2), 0);
  const win = (friend: typeof robber): void => {
    world.cheat(friend, 'beat');
    world.bringBack(friend);
  };
  const before = all();
  // The values of `MineAct.loot`, `MineAct.gain` and `MineAct.help`.
  const [loot, gain, help] = [5, 12, 15];
  ask(clients[1], loot, owner.id);
  await play.until(() => robber.room?.copy);
  // Now the ore has long been dug, so remaining time cannot be why the owner gets nothing during
  // the fight.
  dig.startMs = 0;
  const told = vi.spyOn(helper, 'tip');
  // While somebody fights for it.
  ask(clients[0], gain);
  ask(clients[2], loot, owner.id);
  await play.until(() => told.mock.calls.length);
  expect([all(), told.mock.calls]).toEqual([before, [['Quặng này không còn cướp được']]]);
  win(robber);
  ask(clients[2], help, owner.id, dig.id);
  await play.until(() => helper.room?.copy);
  win(helper);
  ask(clients[0], gain);
  await play.until(() => !(owner.saved.features.ore as { dig: unknown }).dig);
  // However the three share it, the sum has to be 200,000, the full yield of the best ore with
  // `times` 1.
  expect([dig.isWonBack, all() - before]).toEqual([true, 200_000]);
});

test('what others have won back while its owner was away comes with the ore, which tells what it yields itself', async () => {
  const { bag, saved } = play.there;
  const ore = {
    quality: 0,
    dig: { id: 98, quality: BEST_ORE, times: 1, startMs: 0, looter: 1, calls: true, isWonBack: true, unpaid: 30_000 },
    log: [] as { amount: number }[],
    won: 0,
  };
  // Server and test hold the same object, so the new log entry can be awaited through `ore.log`.
  saved.features.ore = ore;
  const before = bag.count(ItemResource.SPECIAL_EMONEY2);
  // Goes straight to the proxy, past the `once` that the logic puts around this request.
  logic.proxy.toGainReward();
  await play.until(() => ore.log.length);
  // A robbed best ore yields 200,000 - 50,000 = 150,000, and the unpaid 30,000 is added to the
  // payment. The log names just the 150,000.
  expect([bag.count(ItemResource.SPECIAL_EMONEY2) - before, ore.log[0].amount]).toEqual([180_000, 150_000]);
});

test('an ore without time left is done, though it is still called dug, and is not asked for again and again', async () => {
  // Answers still on their way could replace the ore set below.
  await play.answered();
  // Has to be in place before the ore arrives, because the logic hands this method to the timer at
  // that moment.
  const asked = vi.spyOn(logic, 'toQueryOreSlotInfo').mockReturnValue();
  const ore = {
    playerID: 7,
    playerName: 'Mai',
    quality: 2,
    isDigging: 1,
    completeTimeLeft: 0,
    completeTimeStamp: 1,
    startTime: 1,
    times: 1,
    looterID: 0,
    looterName: '',
  };
  logic.onQueryMyOreSlotInfo(writeMine('slot', [ore]));
  expect([logic.isDigging, logic.isReady]).toEqual([false, true]);
  // One second is left, but the stamp lies far in the past. The logic then waits `AGAIN_MS`, 1000
  // ms, before asking, so no request may be seen after 300 ms; using the old stamp would ask at
  // once.
  logic.onQueryMyOreSlotInfo(writeMine('slot', [{ ...ore, completeTimeLeft: 1 }]));
  await new Promise((done) => { setTimeout(done, 300); });
  expect([logic.isReady, asked.mock.calls.length]).toEqual([false, 0]);
  asked.mockRestore();
});
