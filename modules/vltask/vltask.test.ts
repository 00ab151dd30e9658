import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Game } from '#game/Game';
import { monstersInMap } from '#game/map/mapTables';
import { startPlay, type TestPlay } from '#sandbox/testPlay';
import { FightStringTable as T } from './FightStringTable';
import * as feature from './index';
import { proxy } from './EyeryDayTaskModule';
import { KILL_NPC, KillAct, tasksAtOnce } from './rules';

const { module } = feature;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 9');
  await play.until(() => Game.player.level === 9);
  play.open(feature);
  await play.until(() => module.sumnum === 20);
});
afterAll(() => play.stop());

function visit(): void {
  const { there, host: { world } } = play;
  const { mapid, posx, posy } = world.rows<{ mapid: number; posx: number; posy: number }>('npc')[KILL_NPC];
  world.bring(there, world.room(mapid), posx, posy + 3);
}

const kill = async (count: number): Promise<void> => {
  const { there, host: { world } } = play;
  const made = module.killnum;
  const camps = monstersInMap.rows().flat().find(({ monster }) => monster === module.needmonster)!;
  world.bring(there, world.room(camps.mapid));
  const next = () => there.room!.monsters.find(({ isAlive, table }) => isAlive && table.id === module.needmonster);
  for (let i = 0; i < count; i++) {
    // They return after a while.
    if (!next()) world.skip(60_000);
    const victim = next()!;
    victim.hurt(victim.life, there);
  }
  await play.until(() => module.killnum === made + count);
};

test('a task is taken and handed in beside its man, one at a time; three doubles a day are free', async () => {
  const { there } = play;
  const told = vi.spyOn(there, 'tip');
  const ask = async (act: number, value = 0): Promise<string | undefined> => {
    told.mockClear();
    proxy.ask(act, value);
    await play.answered();
    return told.mock.calls[0]?.[0];
  };
  play.host.world.bring(there, play.host.world.room(1104));
  expect(await ask(KillAct.take)).toBe(T.tooFar);
  for (let task = 1; task <= 4; task++) {
    visit();
    expect(await ask(KillAct.take)).toBeUndefined();
    if (task === 1) expect([await ask(KillAct.take), await ask(KillAct.award)]).toEqual([T.busy, T.tooEarly]);
    await kill(10);
    expect([module.isnowtaskok, await ask(KillAct.award)]).toEqual([true, T.tooFar]);
    visit();
    expect(await ask(KillAct.award, 1)).toBe(task <= 3 ? undefined : T.noDoubles);
  }
  expect([module.daynum, module.freedubblenum, module.istask]).toEqual([3, 0, true]);
});

test.each([[0, false, 20, 0], [0, true, 20, 15], [0, true, 4, 4], [3, true, 18, 18], [3, true, 20, 20], [3, false, 20, 10]])('GM %i, king card %s, %i tasks left: %i at once', (gm, hasCard, left, count) => {
  expect(tasksAtOnce(gm, hasCard, left)).toBe(count);
});
