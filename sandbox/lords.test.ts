/*
 * Plays a hero against each lord twice on a host of its own, with its data in a temporary folder.
 * The world is stopped, so time moves only by tick and skip, and a round of fighting waits for an
 * answer before it skips half a second. The lords are met by rising level, each with one thing
 * neglected first, then with the gear back on and the pack used up.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { MagicAct, magicAction } from '#game/net/MagicRecords';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Host } from './Host';
import { firstField } from './maps';
import { isWorn } from './server/Bag';
import { dead } from './server/Player';
import type { MonsterRow } from './tables/monstertype';
import { forgeStone } from './tables/itemtype.forge';
import { gearType, rankFor } from './tables/itemtype.gear';
import { skillBook } from './tables/magiceffecttype';
import { TestClient } from './TestClient';

/**
 * Handed out anew before each lord, and the one thing kept when the pack is emptied.
 */
const potion = 960_000_601;

test('a lord of the story beats whoever has let gear, skills and companions lie, says so, and falls to whoever has used what he owns', async () => {
  const data = mkdtempSync(join(tmpdir(), 'lords-'));
  const host = await Host.start({ port: 0, data });
  const client = await TestClient.play(host.url, 'Lan');
  const { world } = host;
  world.stop();
  const there = world.players.get(client.role.id)!;
  const lords = Object.values(world.rows<MonsterRow>('monstertype')).filter(({ isLord }) => isLord).sort((a, b) => a.level - b.level);

  /** Fights until one of them lies there: who has won, and after how many seconds. */
  const fight = async (type: number): Promise<{ hasWon: boolean; seconds: number }> => {
    // The fight before may have been lost, and the loop below needs a living hero for even one
    // round.
    if (there.hasStatus(dead)) there.setStatus(dead);
    const room = world.room(firstField);
    const { column, row } = room.facts.spawn;
    world.bring(there, room, column, row);
    there.setLife(there.strength.life);
    const lord = room.addMonster({ type, column, row });
    world.tick();
    const begun = world.nowMs;
    while (lord.isAlive && there.isAlive && world.nowMs - begun < 600_000) {
      for (const skill of [101, 104, 107, 105]) client.send(Commands.MSG_MAGIC, magicAction, magicAction.make({ action: MagicAct.use, roleId: there.id, type: skill, targetId: lord.id, param1: lord.column, param2: lord.row }));
      client.act(ActionId.queryBankRelife);
      client.act(ActionId.queryBloodCD);
      await client.answer(ActionId.queryBloodCD);
      world.skip(500);
    }
    // A fight that runs out its ten minutes with both alive counts as won here, but its 600
    // seconds then fail the bound of 90.
    const hasWon = there.isAlive;
    lord.remove();
    return { hasWon, seconds: Math.round((world.nowMs - begun) / 1000) };
  };
  const letters = (): string[] => (there.saved.features.email as { mails: { sendName: string }[] }).mails.map(({ sendName }) => sendName);

  const { bag } = there;
  const dress = (): void => {
    for (let place = P.ITEMPOSITION_WRISTBANDS; place <= P.ITEMPOSITION_CLOTH; place++) {
      const piece = gearType(place, rankFor(there.level));
      if (bag.worn(place)?.type !== piece && bag.give(piece)) bag.wear(bag.items.findLast((item) => item.type === piece)!, place);
    }
  };
  /** What lies in his pack as he meets each of them; besides he has used everything. */
  const neglects: readonly (() => void)[] = [
    () => bag.items.filter(isWorn).forEach((item) => bag.takeOff(item)),
    () => bag.award([forgeStone, 30_000]),
    () => bag.award([skillBook, 3000]),
    () => ['kerun 101', 'beasts 2000'].forEach((cheat) => world.cheat(there, cheat)),
  ];
  // A row for each lord: idle fight won, letter received, ready fight won, and won in 21 to 89
  // whole seconds. Neglects are picked by index, so a fifth lord would need a fifth neglect.
  const fights: unknown[] = [];
  for (const [i, { id, level, name }] of lords.entries()) {
    world.cheat(there, `level ${level}`);
    dress();
    bag.award([potion, 500]);
    neglects[i]();
    const idle = await fight(id);
    const isTold = letters().includes(name);
    for (const item of bag.items.filter(({ type, position }) => position === P.ITEMPOSITION_NORMALPACK && type !== potion)) bag.drop(item);
    dress();
    world.skip(10_000);
    const ready = await fight(id);
    fights.push([idle.hasWon, isTold, ready.hasWon, ready.seconds > 20 && ready.seconds < 90]);
  }
  // The expected rows are counted from the neglects, so a missing lord fails the test as well.
  expect(fights).toEqual(neglects.map(() => [false, true, true, true]));
  await host.stop();
  rmSync(data, { recursive: true });
});
