/*
 * Waters the tree in a play with the sandbox server and checks bonuses, prize and dot. The tests
 * run in order and share one tree: the first leaves it at level 5, the second takes it on to 15,
 * and the third uses the level it finds.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { ItemConst } from '#game/items/ItemConst';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { cultivationOf } from '#sandbox/server/cultivation';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { module, proxy } from './index';
import { TREE } from './tree';

countsBy('putitreeuplev');

const water = ItemConst.PUTITREE_START;
const held = (): number => Logics.itemLogic.itemPack.countOf(water);
let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 70');
  play.open({ module, proxy });
});
afterAll(() => play.stop());

test('five waterings bring a bonus and let a prize ripen, which is taken once', async () => {
  // Exactly what the first five levels cost together: none is held after the loop.
  play.cheat(`give ${water} 15`);
  await play.until(() => held() === 15 && module.tree.own(TREE) !== undefined);
  expect([module.level, module.awardRefusal()]).toEqual([0, 'Hãy tưới cây trước']);
  for (let level = 1; level <= 5; level++) {
    module.tree.raise(TREE);
    await play.until(() => module.level === level);
  }
  expect([held(), module.tree.total.atk, module.awardRefusal()]).toEqual([0, 2000, 'Quả Bồ Đề chưa chín']);
  // The server says no, too; it answers in turn.
  const told = vi.spyOn(module, 'onTree');
  // Goes past the check in takeAward, so that the server itself has to refuse. Once the later
  // query is answered, the refusal has been dealt with too.
  proxy.toGetAward();
  proxy.toQueryInfo();
  await play.until(() => told.mock.calls.length > 0);
  expect(held()).toBe(0);
  play.cheat('ripe');
  await play.until(() => !module.awardRefusal());
  module.takeAward();
  await play.until(() => held() === 2 && module.awardRefusal() === 'Quả Bồ Đề chưa chín');
});

test('the bonuses of levels 10 and 15 add to the cultivation and silver that he earns', async () => {
  // The 2 from the prize are still in the bag, so at least 105 are awaited and not exactly 105.
  play.cheat(`give ${water} 105`);
  await play.until(() => held() >= 105);
  for (let level = 6; level <= 15; level++) {
    module.tree.raise(TREE);
    await play.until(() => module.level === level);
  }
  const has = (): number[] => [cultivationOf(play.there), play.there.bag.count(ItemResource.SPECIAL_EMONEY2)];
  const before = has();
  for (const type of [ItemResource.XIUWEI, ItemResource.SPECIAL_EMONEY2]) play.there.bag.earn(type, 1000);
  // 1000 earned count as 1020, so either bonus stands at 2 percent, which is 200 in 1/10000.
  expect(has().map((now, i) => now - before[i])).toEqual([1020, 1020]);
});

test('the fruit has its dot as soon as it is ripe, also when the clock was put back meanwhile', async () => {
  const { timMgr } = Common;
  module.onTree({ level: module.level, prizes: [{ item: water, num: 1 }], ripeAtMs: timMgr.serverTime + 300 });
  await play.until(() => !module.dots.has('award'));
  // The ripening moves 400 ms further away. A timer of fixed length would now fire while the fruit
  // is still unripe, and the dot would not come.
  timMgr.serverTime -= 400;
  await play.until(() => module.dots.has('award'));
});
