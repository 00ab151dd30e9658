/*
 * Checks that the realm shop is found where it is needed: among the ways of the realm tasks,
 * beside a task that is not met, and in the hint dialog. It uses one play throughout, and the
 * second test raises level and realm before it builds the screens by hand.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { stage } from '#engine/Stage';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { conditionRows } from '#game/data/conditions';
import { Logics } from '#game/Logics';
import { sources } from '#game/module/sources';
import type { Goods } from '#game/shop/UnrushInfo';
import { realmTasks } from '#game/task/realmTasks';
import { ReamlView1 } from '#modules/realm/ui/ReamlView1';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { shop } from './shopHub';
import { RealmHintDialog } from './ui/RealmHintDialog';

let play: TestPlay;
beforeAll(async () => { play = await startPlay(); });
afterAll(() => play.stop());

test('tasks of the realms for level and power lead to the shop, which sells what helps', async () => {
  // Empty entries among the tasks are dropped; each task left gives one list with the join types
  // of its ways.
  const ways = realmTasks(0)!.flatMap((task) =>
    task
      ? [
          conditionRows
            .row(task.condition)!
            .realmjump!.split('|')
            .map((id) => sources.row(Number(id))?.jointype),
        ]
      : [],
  );
  // Exactly two tasks are expected, both with the shop among their ways. The join types are
  // compared as text, so the number is turned into a string.
  expect(ways.map((all) => all.includes(String(GameFunNumber.REALMSHOP)))).toEqual([true, true]);
  const [pills] = shop.goods();
  const held = (): number => Logics.itemLogic.checkItemCountInPackage(pills.itemTypeId);
  // The bag may hold some already, so the purchase is measured as a difference.
  const before = held();
  pills.send(2);
  await play.until(() => held() === before + 2);
});

test('beside a task that is not met stands what helps with it, for sale', async () => {
  play.cheat('level 40');
  play.cheat('realmlevel 22');
  // The realm alone is not enough: the page offers its help only with the shop, so its opening is
  // awaited too.
  await play.until(() => Logics.commonLogic.realmlevel === 22 && Logics.distributeLogic.isFunctionOpen(GameFunNumber.REALMSHOP));
  const page = stage.addChild(new ReamlView1());
  const rows = [[page.__line1, page.__btn1, page.__help1], [page.__line2, page.__btn2, page.__help2]];
  for (const [line, button, help] of rows) {
    // Help has to be visible and lie below the button, and both have to stay inside the line.
    expect([help.visible, button.y > line.y, help.y > button.y + button.height, help.y + help.height < line.y + line.height]).toEqual([true, true, true, true]);
  }
  page.destroy();

  const [task] = realmTasks()!;
  const hint = new RealmHintDialog();
  hint.data = { info: task!.condition, point: { x: 100, y: 100 } };
  stage.addChild(hint);
  expect((hint.__list.array as unknown as Goods[]).map(({ itemTypeId }) => itemTypeId)).toEqual([960_000_010, 960_000_012, 960_000_014]);
  // Three rows of 80 and 25 for the edges: 265.
  expect(hint.height).toBe(3 * 80 + 25);
  hint.destroy();
});
