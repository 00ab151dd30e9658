import { afterAll, beforeAll, expect, test } from 'vitest';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { conditionRows } from '#game/data/conditions';
import { Logics } from '#game/Logics';
import { sources } from '#game/module/sources';
import { realmTasks } from '#game/task/realmTasks';
import { startPlay, type TestPlay } from '#sandbox/testPlay';
import { shop } from './shopHub';

let play: TestPlay;
beforeAll(async () => { play = await startPlay(); });
afterAll(() => play.stop());

test('tasks of the realms for level and power lead to the shop, which sells what helps', async () => {
  const ways = realmTasks(0)!.flatMap((task) => (task ? [conditionRows.row(task.condition)!.realmjump!.split('|').map((id) => sources.row(Number(id))?.jointype)] : []));
  expect(ways.map((all) => all.includes(String(GameFunNumber.REALMSHOP)))).toEqual([true, true]);
  const [pills] = shop.goods();
  const held = (): number => Logics.itemLogic.checkItemCountInPackage(pills.itemTypeId);
  const before = held();
  pills.send(2);
  await play.until(() => held() === before + 2);
});
