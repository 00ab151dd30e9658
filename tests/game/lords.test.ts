/*
 * Plays real clients against a sandbox host that runs in the test itself, and checks who wins a
 * fight and what the loser is told about it. In the first test one player meets the lords in order
 * of level, again and again: `meet` sets his level and gear, `fight` moves the world on by hand
 * until one side is dead, and `outcomes` gathers the verdicts. Because that player, his bag and
 * his mails are shared by all meetings, each step has to put right what the one before it left
 * behind. The other two tests skip the fighting, deal the deadly blow directly, and read the
 * letter or tip that follows.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { MagicAct, magicAction } from '#game/net/MagicRecords';
import { equipLines } from '#game/items/equipLines';
import { growthSteps } from '#game/items/growthSteps';
import { between } from '#game/items/places';
import { firstField } from '#sandbox/maps';
import { isWorn } from '#sandbox/server/Bag';
import { couldRaise, raisePlace } from '#sandbox/server/growth';
import { dead } from '#sandbox/server/Player';
import { startHost } from '#sandbox/startHost';
import type { MonsterRow } from '#sandbox/tables/monstertype';
import { forgeStone } from '#sandbox/tables/itemtype.forge';
import { gearType, rankFor } from '#sandbox/tables/itemtype.gear';
import { skillBook } from '#sandbox/tables/magiceffecttype';
import { roadMaster } from '#sandbox/towers';
import { TestClient } from '../play/TestClient';

const potion = 960_000_601;
interface Mail { sendName: string; content: string }

test('a lord of the story beats whoever has let gear, skills and companions lie, says so, and falls to whoever has used what he owns', async () => {
  const data = mkdtempSync(join(tmpdir(), 'lords-'));
  const host = await startHost({ data });
  const client = await TestClient.play(host.url, 'Lan');
  const { world } = host;
  // From here on the test itself moves the world, with `tick` and `skip`. Only Date is faked
  // below: timers and sockets stay real, so that awaiting an answer from the host still works.
  world.stop();
  // A busy machine gives nobody time for one more potion.
  vi.useFakeTimers({ toFake: ['Date'] });
  const there = world.players.get(client.role.id)!;
  // The place in this sorted list is the number by which `meet` and the expected outcomes name a
  // lord, 0 being the one with the lowest level.
  const lords = Object.values(world.rows<MonsterRow>('monstertype')).filter(({ isLord }) => isLord).sort((a, b) => a.level - b.level);

  /** Fights until one of them lies there: who has won, and after how many seconds. */
  const fight = async (type: number): Promise<{ hasWon: boolean; seconds: number }> => {
    // One player serves for all fights, and a lost one leaves him dead, so his status and life are
    // restored first.
    if (there.hasStatus(dead)) there.setStatus(dead);
    const room = world.room(firstField);
    const { column, row } = room.facts.spawn;
    world.bring(there, room, column, row);
    there.setLife(there.strength.life);
    const lord = room.addMonster({ type, column, row });
    world.tick();
    const begun = world.nowMs;
    // The limit ends a fight that nobody can win. He is alive then, so it counts as won with about
    // 600 seconds, which `meet` reports as a bare number and not as 'wins'.
    while (lord.isAlive && there.isAlive && world.nowMs - begun < 600_000) {
      // The target's place is read anew in each round, since the lord may have moved.
      for (const skill of [101, 104, 107, 105])
        client.send(
          Commands.MSG_MAGIC,
          magicAction,
          magicAction.make({ action: MagicAct.use, roleId: there.id, type: skill, targetId: lord.id, param1: lord.column, param2: lord.row }),
        );
      client.act(ActionId.queryBankRelife);
      client.act(ActionId.queryBloodCD);
      // Time moves on only when the host has answered the last request of the round; otherwise the
      // loop would run ahead of it.
      await client.answer(ActionId.queryBloodCD);
      world.skip(500);
    }
    const hasWon = there.isAlive;
    // The next fight takes place in the same room, where a lord who has won would still be
    // standing.
    lord.remove();
    return { hasWon, seconds: Math.round((world.nowMs - begun) / 1000) };
  };
  const letters = (): Mail[] => (there.saved.features.email as { mails: Mail[] }).mails;

  const { bag } = there;
  const body = between(equipLines.isPlayerEquip);
  // `filter` makes a list of its own, so taking items off cannot disturb the walk through the bag.
  const undress = (): void => bag.items.filter(isWorn).forEach((item) => bag.takeOff(item));
  /** What he does not wear is melted, sold or used up; he always has potions. */
  const empty = (): void => {
    bag.items.filter((item) => !isWorn(item)).forEach((item) => bag.drop(item));
    bag.award([potion, 500]);
  };
  // The default rank is worked out at each call, from the level he has by then. `undress` leaves
  // the old gear in the bag, possibly of the same type, hence `findLast` for the piece just given.
  // A place for which `give` reports no success stays bare.
  const dress = (rank = rankFor(there.level)): void => {
    undress();
    for (const place of body) if (bag.give(gearType(place, rank))) bag.wear(bag.items.findLast(({ type }) => type === gearType(place, rank))!, place);
  };
  /** Uses the stones and books that tasks and kills have brought him by his level. */
  const grow = async (): Promise<void> => {
    // At level 45 this makes 180 stones and 23 books.
    bag.award([forgeStone, 4 * there.level], [skillBook, Math.ceil(there.level / 2)]);
    // Each round raises a place by one step at most, so the stones are spread over the whole body
    // instead of being spent on the first place.
    for (let i = 0; i < 10; i++) {
      for (const place of body) if (couldRaise(there, growthSteps.bless, place, 1)) raisePlace(there, growthSteps.bless, place);
      for (const type of Object.keys(there.saved.features.skills as object))
        client.send(Commands.MSG_MAGIC, magicAction, magicAction.make({ action: MagicAct.learn, type: Number(type) }));
    }
    client.act(ActionId.queryBloodCD);
    await client.answer(ActionId.queryBloodCD);
  };
  const outcomes: unknown[] = [];
  const meet = async (lord: number, how: string, prepare?: () => unknown): Promise<void> => {
    // The level comes first because `dress` and `grow` read it. `empty` spares what is worn, so
    // gear from the last meeting stays on until `prepare` changes it.
    world.cheat(there, `level ${lords[lord].level}`);
    empty();
    await prepare?.();
    world.skip(10_000);
    const { hasWon, seconds } = await fight(lords[lord].id);
    // A win has to take between 20 and 90 seconds and a loss more than 10. Otherwise the seconds
    // themselves are recorded: a win after 15 yields 15, which fails the comparison and shows by
    // how much it missed.
    outcomes.push([lord, how, hasWon ? (seconds > 20 && seconds < 90 ? 'wins' : seconds) : seconds > 10 ? 'loses' : seconds]);
  };

  for (const lord of lords.keys()) {
    await meet(lord, 'naked', undress);
    // The second `empty` throws away what `dress` has just taken off.
    await meet(lord, 'in unforged gear of level 10', () => { dress(2); empty(); });
  }
  // Each has told him what to do about gear, forge and skills, and where not to stand.
  const told = lords.map(({ name }) => letters().filter(({ sendName }) => sendName === name).map(({ content }) => content.split('\n').length));
  for (const lord of lords.keys()) await meet(lord, 'ready', async () => { dress(); empty(); await grow(); });
  const all = lords.map((_, lord) => lord);
  // He has lost to each lord twice when `told` is taken, yet one letter of six lines from each is
  // expected.
  expect([told, outcomes]).toEqual([all.map(() => [6]), [
    ...all.flatMap((lord) => [[lord, 'naked', 'loses'], [lord, 'in unforged gear of level 10', 'loses']]),
    ...all.map((lord) => [lord, 'ready', 'wins']),
  ]]);
  vi.useRealTimers();
  await host.stop();
  rmSync(data, { recursive: true });
}, 300_000);

test('whoever falls to a master far above his level hears that first, who is as high does not', async () => {
  const data = mkdtempSync(join(tmpdir(), 'lords-'));
  const host = await startHost({ data });
  const { world } = host;
  const told: (boolean | undefined)[] = [];
  for (const [name, level] of [['Lan', 45], ['Mai', 120]] as const) {
    const there = world.players.get((await TestClient.play(host.url, name)).role.id)!;
    world.cheat(there, `level ${level}`);
    const master = there.room!.addMonster({ type: roadMaster(26), column: there.column, row: there.row });
    // A blow as large as his whole life kills at once, and names the master as the one who dealt
    // it.
    there.hurt(there.life, master);
    const { mails } = there.saved.features.email as { mails: Mail[] };
    // Without a letter from the master this is undefined, which does not equal false: Mai must get
    // a letter too, only without this sentence.
    told.push(mails.find(({ sendName }) => sendName === master.name)?.content.includes(`Ngươi cấp ${level}, ta cấp ${master.level}`));
  }
  expect(told).toEqual([true, false]);
  await host.stop();
  rmSync(data, { recursive: true });
});

test('whoever gets up again hears why he fell, but not once his team has beaten the boss', async () => {
  const data = mkdtempSync(join(tmpdir(), 'lords-'));
  const host = await startHost({ data });
  const { world } = host;
  const there = world.players.get((await TestClient.play(host.url, 'Lan')).role.id)!;
  world.cheat(there, 'level 45');
  const hears = [false, true].map((isBeaten) => {
    const master = there.room!.addMonster({ type: roadMaster(26), column: there.column, row: there.row });
    there.hurt(there.life, master);
    if (isBeaten) master.hurt(master.life, there);
    // A dungeon that is lost goes before he gets up.
    master.remove();
    // The spy starts after the fall, so that only tips given on getting up count.
    const tip = vi.spyOn(there, 'tip');
    world.happens('revived', there);
    const told = tip.mock.calls.some(([words]) => words.startsWith(master.name));
    tip.mockRestore();
    // The event was raised by hand, so he is set right here for the second round.
    there.setStatus(dead);
    there.setLife(there.strength.life);
    return told;
  });
  expect(hears).toEqual([true, false]);
  await host.stop();
  rmSync(data, { recursive: true });
});
