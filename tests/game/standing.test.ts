/*
 * Checks what raises a player's gains: the distance to the world level, tribulations survived, and
 * a card that doubles drops, and then that a pellet is not found too early. One player is shared
 * by the tests, which run in order and set his level and realm by cheats. Gains are read on the
 * server's side of the play, while the client's logics show when a change has arrived there.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { ItemConst } from '#game/items/ItemConst';
import { Logics } from '#game/Logics';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { test } from '../play/inOrder';
import { startPlay, type TestPlay } from '../play/startPlay';
import { firstField } from '#sandbox/maps';
import { dropCard } from '#sandbox/tables/itemtype.tribulation';

const { SPECIAL_EXP } = ItemResource;
let play: TestPlay;
beforeAll(async () => { play = await startPlay(); });
afterAll(() => play.stop());

/** What he has of a thousand points of experience. */
function earned(): number {
  const { there } = play;
  const before = there.attribute(PlayerAttrib.ATTRIB_EXP);
  // The server's bag and attributes are used directly, so the gain can be read at once, without
  // waiting for the client.
  there.bag.earn(SPECIAL_EXP, 1000);
  return there.attribute(PlayerAttrib.ATTRIB_EXP) - before;
}

test('from level 800 on each level behind the strongest of the server brings one percent more experience', async () => {
  const { commonLogic } = Logics;
  // Gives two views of the same bonus: the rate that the client shows and what the server really
  // adds to a thousand points. The wait makes sure that the client knows both levels before its
  // rate is asked for.
  const seen = async (level: number, world: number): Promise<number[]> => {
    play.cheat(`level ${level}`);
    play.cheat(`worldlevel ${world}`);
    await play.until(() => Game.player.level === level && commonLogic.wordexplev === world);
    return [Game.commander.utilCommon.getwordexpNum(), earned()];
  };
  // Level 799 is below the threshold and gets nothing. At 800 with the world at 830 he is 30
  // behind, so the rate is 0.3 and 1000 becomes 1300. At 1500 he is 700 behind, but the rate stops
  // at 1, which gives 2000.
  expect([await seen(799, 900), await seen(800, 830), await seen(800, 1500), await seen(1000, 1000)]).toEqual([[0, 1000], [0.3, 1300], [1, 2000], [0, 1000]]);
  // Whoever passes all others moves the world, and a lost line changes nothing of it.
  play.cheat('level 1001');
  await play.until(() => commonLogic.wordexplev === 1001);
  // The client's value is wiped first, so the 1001 seen after the reconnect must have been sent
  // anew.
  commonLogic.wordexplev = 0;
  await play.reconnect();
  await play.until(() => commonLogic.wordexplev === 1001);
});

test('each tribulation survived brings more of what is earned', async () => {
  play.cheat('realmlevel 4');
  await play.until(() => Logics.commonLogic.thunderLev === 2);
  // With thunderLev at 2, a thousand points bring forty more.
  expect(earned()).toBe(1040);
  play.cheat('realmlevel 0');
});

test('with the card common monsters leave everything twice until midnight', async () => {
  const { there } = play;
  const { world } = there;
  const fell = vi.spyOn(world, 'tell');
  // Not every kill brings something.
  const luck = vi.spyOn(Math, 'random').mockReturnValue(0);
  // Kills one monster and counts the messages named 'fell'. The spy is cleared first, so earlier
  // kills do not count, and sort 3 is passed over to get a common monster.
  const spoils = (): number => {
    fell.mockClear();
    const monster = world.room(firstField).monsters.find(({ table }) => table.sort !== 3)!;
    world.happens('killed', there, monster);
    return fell.mock.calls.filter(([, name]) => name === 'fell').length;
  };
  expect(spoils()).toBe(1);
  play.cheat(`give ${dropCard} 1`);
  await play.until(() => Logics.itemLogic.checkItemCountInPackage(dropCard));
  expect(spoils()).toBe(2);
  // The world's clock is moved by just what is missing until midnight; the card must then vanish
  // from the pack, and the count falls back to one.
  world.skip(world.midnightMs - world.nowMs);
  await play.until(() => !Logics.itemLogic.checkItemCountInPackage(dropCard));
  expect(spoils()).toBe(1);
  // Left at 0, every roll in the next test would come out alike, and its hundred kills would be
  // worth no more than one.
  luck.mockRestore();
});

test('nobody finds a pellet that is worth more than all that he has', () => {
  const { there } = play;
  const room = there.world.room(firstField);
  const drop = vi.spyOn(room, 'drop');
  // Reports the same boss as killed a hundred times, so that a rare find has many chances to show,
  // then clears the room for the next level. At 40 the pellet may not appear even once; at 120 it
  // must appear at least once.
  const finds = (level: number): boolean => {
    play.cheat(`level ${level}`);
    drop.mockClear();
    const boss = room.addMonster({ type: 20_013, ...room.facts.spawn });
    // Each brings things of a few features.
    for (let i = 0; i < 100; i++) there.world.happens('killed', there, boss);
    room.clear();
    return drop.mock.calls.some(([, item]) => item === ItemConst.REALMMEDECINE);
  };
  expect([finds(40), finds(120)]).toEqual([false, true]);
});
