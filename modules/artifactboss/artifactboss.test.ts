/*
 * Plays the rare bosses against a test server: opening of layers, entering one, and the count of
 * bosses that fell. The tests share one play and run in order, so the level reached in the first
 * still holds when the second enters the highest layer.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { rareLand } from '#sandbox/bossFamilies';
import { rows as monsters } from '#sandbox/tables/monstertype.families';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import * as hall from '#modules/fightboss/index';
import * as feature from './index';

countsBy('conditionalunlocking');

const RARE = 104;
const { module } = feature;
/**
 * The ids of the bosses by layer, counted from 0 here, while `module.top` counts layers from 1.
 */
const layers = rareLand.map(({ bosses }) => bosses.map(({ id }) => id));
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  // Flying is allowed from the start, so that no refusal for the place where the player stands
  // gets in the way of entering.
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, mapId: 1103 });
  play.open(feature);
});
afterAll(() => play.stop());

/**
 * Waits until the player's own level has changed, or the checks that follow could still see the
 * old one.
 */
const level = async (value: number): Promise<void> => {
  play.cheat(`level ${value}`);
  await play.until(() => Game.player.level === value);
};

test('a layer opens by level and power, and only the two highest open ones let the player in', async () => {
  // Power is set far above any need, so that at first the level alone decides.
  const power = vi.spyOn(Game.player, 'fightPower', 'get').mockReturnValue(1e9);
  // One boss stands for his whole layer: it is open when he is not refused.
  const isOpen = (): boolean[] => layers.map(([first]) => module.refusal(module.getBossInfo(first)) === undefined);
  await level(79);
  expect([module.top, isOpen()]).toEqual([0, [false, false, false]]);
  await level(80);
  expect([module.top, isOpen()]).toEqual([1, [true, false, false]]);
  await level(130);
  expect([module.top, isOpen()]).toEqual([2, [true, true, false]]);
  // One point below what the second layer's first boss asks for, at an unchanged level 130: the
  // top falls from 2 to 1, so both conditions must hold.
  power.mockReturnValue(monsters[layers[1][0]].fightpower! - 1);
  expect(module.top).toBe(1);
  power.mockReturnValue(1e9);
  await level(180);
  // With three layers unlocked the first lets nobody in any more, though its conditions are still
  // met.
  expect([module.top, isOpen()]).toEqual([3, [false, true, true]]);
});

test('a layer is entered through the boss that its row names, whomever of it the player wants', async () => {
  const [small, great] = layers.at(-1)!;
  const asked = vi.spyOn(Game.commander.fightboss, 'toFight');
  // The smaller boss is asked for, yet the fight is requested with the greater one's id, the one
  // in the layer's row.
  module.enterMap(small);
  await play.until(() => play.there.room?.id === rareLand.at(-1)!.map);
  expect(asked.mock.calls.map(([id]) => id)).toEqual([great]);
});

test('a boss that falls counts at once among those of the day, and a ticket that brings him back takes one of its chances', async () => {
  play.open(hall);
  const { there, host: { world } } = play;
  // A sort with no entry yet counts as none fallen.
  const counted = (): number => Logics.commonLogic._todayBossKillNum[RARE] ?? 0;
  // Answers still on their way are awaited first, so that the count taken next is a firm start.
  await play.answered();
  const before = counted();
  const room = world.room(rareLand.at(-1)!.map);
  const boss = room.monsters.find(({ isAlive, table }) => isAlive && table.sort === RARE)!;
  boss.hurt(boss.life, there);
  await play.until(() => counted() === before + 1);
  // The first list after a login names him too: those of the day have been asked for already.
  const asked = vi.spyOn(Game.commander.fightboss, 'toQurtyTodayBossKillNum');
  // Emptied so that the wait below can end only when the new list has brought the time of this
  // boss.
  Logics.commonLogic.killBossTime = {};
  Game.commander.fightboss.getMonsterInfoByType(RARE);
  await play.until(() => Logics.commonLogic.killBossTime[boss.table.id] > 0);
  expect(asked).not.toHaveBeenCalled();
  // Copied as a plain number before the ticket is used, so that the later value can be compared
  // with it.
  const { refreshBossChance } = hall.module;
  world.bring(there, room);
  // The player is put on the boss's own cell and given a single ticket before asking for him to be
  // brought back.
  there.place(boss.column, boss.row);
  there.bag.give(hall.module.refreshTicketId, 1);
  Game.commander.fightboss.toUseBossRefreshTicket(RARE, boss.table.id);
  await play.until(() => hall.module.refreshBossChance === refreshBossChance - 1);
});
