/*
 * Fells one boss in a running test play, moves the world's clock on by just over a minute, and
 * waits for the reminder on the client. The steps build on each other: the death must have reached
 * the client before time moves, and the reminder's own callback then stands for the press.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { firstField } from './maps';
import type { Camp } from './tables/monstersInMap';
import { startPlay, type TestPlay } from './testPlay';

const DRAGON = 20_010;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  // Nobody watches the map.
  Object.assign(Logics.storyLogic, { getActorById() {}, setNPCState() {} });
});
afterAll(() => play.stop());

test('the player on the dragon\'s map learns that it is back, and one press leads there', async () => {
  const { host: { world }, there } = play;
  const room = world.room(firstField);
  world.bring(there, room);
  const [dragon, ...others] = room.monsters.filter(({ table }) => table.id === DRAGON);
  expect(others).toEqual([]);
  // Spied on before the blow, so that a reminder sent at the death itself would be caught below.
  const reminds = vi.spyOn(Logics.notifyLogic, 'showRemind').mockImplementation(() => undefined);
  dragon.hurt(dragon.life, there);
  await play.until(() => Logics.commonLogic.killBossTime[DRAGON] > 0);
  expect(reminds.mock.calls.filter(([{ mainID }]) => mainID === DRAGON)).toEqual([]);
  world.skip(60_000);
  world.skip(1000);
  await play.until(() => reminds.mock.calls.some(([{ mainID }]) => mainID === DRAGON));
  const requestTransfer = vi.fn();
  Object.assign(Logics.mapLogic, { requestTransfer });
  Object.assign(Game.jsons, { getMonsterLocation: (id: number) => world.rows<Camp[]>('monstersInMap')[firstField].find(({ monster }) => monster === id) });
  reminds.mock.calls.find(([{ mainID }]) => mainID === DRAGON)![0].callback?.(undefined as never);
  // Without a request `lastCall` is undefined, so a press that does nothing fails here too.
  expect([requestTransfer.mock.lastCall?.[0], dragon.isAlive]).toEqual([firstField, true]);
});
