/*
 * Plays the bounty bosses, the first kills of Kerun bosses and the icon of the boss rewards
 * against a local server in the same process. One play is begun for the whole file and the tests
 * run in order, so kills and claimed prizes of one are there for the next; a faked family, clock
 * or rebirth level is put back. Kills change the server's world directly, and `play.until` then
 * waits until the client has heard of them.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { hasFlag, flagsOf, killOf } from '#game/boss/kills';
import { isWaiting } from '#game/activity/CommonActivityRewardData';
import { claim, type Offer } from '#game/activity/claim';
import type { Part } from '#game/activity/contentTypes';
import type { PrizeSet } from '#game/boss/ui/KillPrizesBase';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { WorldEvent } from '#game/WorldEvent';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { bossesOf } from '#sandbox/server/bosses';
import * as firstKill from '#modules/firstkillboss/index';
import { firstKills } from '#modules/firstkillboss/firstKills';
import * as kerun from '#modules/kerunboss/index';
import * as rewards from '#modules/rewardbossmain/index';
import * as feature from './index';
import { bossOf, offered, rebirthsFor, riskOf, stageBosses, stagesOf } from './offers';

const { module } = feature;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 300');
  await play.until(() => Game.player.level === 300);
  vi.spyOn(Logics.notifyLogic, 'showRemind').mockImplementation(() => undefined);
  play.open(kerun);
  play.open(feature);
  play.open(firstKill);
  // Eight bosses stand on the first floor, two to a stage, hence four sets.
  await play.until(() => module.floors()[0]?.sets.length === 4);
});
afterAll(() => play.stop());

const partOf = ({ bosses, lines }: PrizeSet, line = 0) => lines(bosses[0])[line].parts[0] as Offer & Part;
/** The player beats a boss wherever he stands. */
function beat(id: number, who = play.there): void {
  const { world } = play.host;
  const row = bossesOf(world).rows.find((one) => one.id === id)!;
  const room = world.room(row.refreshmap!);
  // A boss lives in the room of his own map, so the player is brought there first; a blow as great
  // as all his life then ends him at once.
  world.bring(who, room);
  const boss = room.monsters.find(({ table }) => table.id === row.monsterid)!;
  boss.hurt(boss.life, who);
}

// A player of 100 is above 99, which gives 0; 100 and 149 lie below 100 + 50, which gives 1; 150
// does not, which gives 2.
test.each([[99, 0], [100, 1], [149, 1], [150, 2]])('a boss of level %i is a danger of %i to a player of level 100', (level, risk) => {
  expect(riskOf(level, 100)).toBe(risk);
});

test('below a bounty boss stands what one lacks to go there', () => {
  // The first boss asks for nothing, while the second still counts 0 of 5.
  const notes = module.floors()[0].sets.map(({ bosses }) => bosses[0].note?.text);
  expect([notes[0], notes[1]]).toEqual([undefined, expect.stringContaining('(0/5)')]);
});

test('two bounty bosses bring their prize once; chapters wait for all of theirs, also the last and shortest', async () => {
  const [first, second] = module.floors()[0].sets;
  // Claimed before any kill: this must neither bring the prize nor use it up, for it has to be
  // waiting after the second kill.
  claim(partOf(first));
  beat(bossOf(offered()[0]));
  await play.until(() => module.floors()[0].sets[0].bosses[0].isKilled);
  // One kill of two does not finish the first stage, and the second stage is not touched by it.
  expect([isWaiting(partOf(first)), isWaiting(partOf(second))]).toEqual([false, false]);
  beat(bossOf(offered()[1]));
  await play.until(() => isWaiting(partOf(module.floors()[0].sets[0])));
  expect(module.floors()[0].sets[0].bosses[0].killer).toBe(`Người diệt đầu: ${play.there.name}`);
  claim(partOf(module.floors()[0].sets[0]));
  await play.until(() => partOf(module.floors()[0].sets[0]).isGone);
  const told = vi.spyOn(play.there, 'tip').mockClear();
  // Sent although the prize is already taken; the server's tip is the sign that it has answered.
  partOf(module.floors()[0].sets[0]).send(1);
  await play.until(() => told.mock.calls.length);
  play.cheat('kills');
  await play.until(() => isWaiting(partOf(module.chapterGroups()[2].sets[0])));
  // Eight bosses in threes make ceil(8 / 3) = 3 chapters: places 0 to 2, 3 to 5, and the last with
  // only 6 and 7.
  expect(module.chapterGroups().map(({ note }) => note)).toEqual(['3/3', '3/3', '2/2']);
  module.chapterGroups().forEach(({ sets }) => claim(partOf(sets[0])));
  // Once all chapters are claimed, too, the occasion has no window left to offer.
  await play.until(() => module.occasions[0].content.window?.(module.occasions[0]) === undefined);
});

test('the server\'s first to beat a Kerun boss is told to all, who may bow to him once', async () => {
  const client = await TestClient.play(play.host.url, 'Lan');
  const lan = play.host.world.players.get(client.role.id)!;
  // Asked anew at each use, so that it shows what has been told since.
  const kerunSet = () => firstKill.module.groups()[0].sets[0];
  // Nobody can be bowed to yet, and one's own prize asks for one's own kill.
  expect([partOf(kerunSet(), 2).refusal, partOf(kerunSet()).refusal]).toEqual(['Chưa ai diệt BOSS này, chưa thể bái phục', 'Hãy đánh bại BOSS này trước']);
  // Lan strikes, not the player, who thus has somebody else to bow to.
  beat(kerunSet().bosses[0].id, lan);
  await play.until(() => isWaiting(partOf(kerunSet(), 2)));
  // A text of another kind tells of no killer.
  Common.evtMgr.dispatch(ModuleEvent.firstkillbossstring, `|3|${kerunSet().bosses[0].id}-1-Mai`);
  expect([kerunSet().bosses[0].killer, partOf(kerunSet(), 1).refusal]).toEqual([`Diệt đầu: ${lan.name}`, 'Đã có người diệt đầu']);
  // Both are asked, in this order, and only the answer of `has` is kept.
  const dots = () => [firstKill.module.dots.count(), firstKill.module.dots.has('prizes')][1];
  expect(dots()).toBe(true);
  claim(partOf(kerunSet(), 2));
  await play.until(() => partOf(kerunSet(), 2).isGone);
  // Nothing leads to bosses of families that are still closed to the player.
  beat(firstKills.rows()[0].bossid, lan);
  // Nothing is expected to change, so there is no condition to wait for, only the answers.
  await play.answered();
  expect(dots()).toBe(false);
});

test.each([
  { open: [], shown: [[1]] },
  { open: [1], shown: [[1, 2]] },
  { open: [1, 2], shown: [[1, 2, 3]] },
  { open: [1, 2, 3, 4, 5], shown: [[2, 3]] },
  { open: [1, 2, 3, 4, 5], beaten: 1, shown: [[1, 2, 3]] },
])(
  "first kills show the layers round the player's, their last ones to who is beyond, and what waits to be taken: open $open, beaten $beaten",
  ({ open, beaten, shown }) => {
    const { families } = Logics.fightBossLogic;
    const own = families.get(GameFunNumber.KERUNBOSS)!;
    // Five layers, but first kills for only three of them. With 1 and 2 open the player's layer is
    // 2, so 1 to 3 show; with all five open he is beyond them, and the last two, 2 and 3, remain.
    const rows = vi.spyOn(firstKills, 'rows').mockReturnValue([1, 2, 3].map((place) => ({ id: 500 + place, bossid: place })) as never);
    // Only boss 1 counts as beaten and every other question is denied, so his prize waits and
    // brings layer 1 back into view.
    const hasBeaten = vi.spyOn(firstKill.module, 'getMaskInfo').mockImplementation((group, boss) => group === 0 && boss === beaten);
    families.set(GameFunNumber.KERUNBOSS, { layers: new Map([1, 2, 3, 4, 5].map((layer) => [layer, [{ id: layer }]])), openLayers: open } as never);
    expect(
      firstKill.module
        .groups()
        .at(-1)!
        .sets.map(({ bosses }) => bosses.map(({ id }) => id)),
    ).toEqual(shown);
    // The play is shared, so later tests need the real family again.
    families.set(GameFunNumber.KERUNBOSS, own);
    hasBeaten.mockRestore();
    rows.mockRestore();
  },
);

test('an open page hears of each answer', () => {
  const heard = vi.spyOn(Common.evtMgr, 'dispatch');
  // Held here because the made-up answer below changes the module's state; the last line puts them
  // back for the tests that follow.
  const { kills, stages, chapters } = module as unknown as Record<string, unknown>;
  module.onBossInfo('1|0|0|0|0|1');
  expect(heard).toHaveBeenCalled();
  heard.mockRestore();
  Object.assign(module, { kills, stages, chapters });
});

test('flags fill several numbers, and names keep all their signs', () => {
  const flags = flagsOf([0, 29, 30, 61], 3);
  // Of the places asked, 0, 29, 30 and 61 were set; 95 and even -1 read as not set instead of
  // failing.
  expect([0, 1, 29, 30, 60, 61, 95, -1].map((place) => hasFlag(flags, place))).toEqual([true, false, true, true, false, true, false, false]);
  // The first two dashes part boss 7 and player 12 from the name, which keeps its own dash and
  // bar; a text without them tells of no kill.
  expect([killOf('7-12-a-b|c'), killOf('x')]).toEqual([{ boss: 7, killer: { id: 12, name: 'a-b|c' } }, undefined]);
});

test('the icon of the boss rewards goes with the minute at which they end, not with the day', async () => {
  play.open(rewards);
  const { end } = Logics.commonLogic.bossRewardTime;
  // One millisecond before the end the rewards still run, so the login shows the icon.
  const clock = vi.spyOn(Common.timMgr, 'serverTime', 'get').mockReturnValue(end - 1);
  rewards.module.execute(WorldEvent.loginOk, []);
  const isShown = (): boolean => Logics.mainScreenLogic.getRegisterNotifyData(GameFunNumber.REWARDBOSSMAIN)!.isShow;
  expect(isShown()).toBe(true);
  clock.mockReturnValue(end);
  // Neither a login nor a new day follows, so the icon can go only by the task that was set for
  // the end.
  await play.until(() => !isShown());
  clock.mockRestore();
});

test('the rebirths of a stage do for its kills, the last star included', () => {
  const stage = stagesOf(offered()).at(-1)!;
  // Ten stars make a rebirth. If the row of the floor said 3, it would take 3 + 2 = 5 rebirths, so
  // star 49 is refused and star 50 does.
  const need = 10 * rebirthsFor(stageBosses(stage)[0]);
  const { reincarnationLevel } = Logics.commonLogic;
  // No boss counts as killed, so that nothing but the rebirths can open the stage.
  const kills = vi.spyOn(module as unknown as { isKilled(): boolean }, 'isKilled').mockReturnValue(false);
  const isOpen = [need - 1, need].map((star) => {
    Logics.commonLogic.reincarnationLevel = star;
    return module['stageLine'](stage).parts[0].refusal === undefined;
  });
  Logics.commonLogic.reincarnationLevel = reincarnationLevel;
  kills.mockRestore();
  expect(isOpen).toEqual([false, true]);
});
