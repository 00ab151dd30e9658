/*
 * Checks how the ring's parts gain stars and are cast, first through the server and then by
 * handing answers straight to the module. The tests share one session, and the last one starts
 * from the stars that the one before it left on part 3.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Logics } from '#game/Logics';
import { wakingEssence } from '#sandbox/tables/divineringpartstar';
import { growthItems } from '#sandbox/tables/itemtype.pills';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { module, proxy } from './index';

countsBy('divineringpartstar', 'itemtype');

let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 90');
  play.open({ module, proxy });
});
afterAll(() => play.stop());

test('five stars grow the skill, open the next part and the casting; what is closed is refused by the game and by the server', async () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  play.cheat(`give ${growthItems.ring} 100`);
  await play.until(() => Logics.itemLogic.itemPack.countOf(growthItems.ring) === 100);
  module.stars.raise(2);
  module.casts.raise(1);
  // Both refusals come from the client: starBar wants five stars on part 1 before part 2 opens,
  // and castBar wants them on part 1 itself.
  expect(told.mock.calls.flat()).toEqual(['Thanh Long Giới đạt 5 Sao để mở', 'Thanh Long Giới cần đạt 5 Sao để đúc']);
  // Sent past the client's bar, so the server has to refuse it; part 2 is still at 0 stars further
  // down.
  proxy.toUpStar(2);
  const [skill] = module.starLine.skillsOf!(1);
  expect(skill.isActive).toBe(false);
  for (let star = 1; star <= 5; star++) {
    module.stars.raise(1);
    await play.until(() => module.starOf(1) === star);
  }
  // The five stars took 15 of the 100 items, and the refused request took none.
  expect([module.starOf(2), Logics.itemLogic.itemPack.countOf(growthItems.ring)]).toEqual([0, 85]);
  expect(module.starLine.skillsOf!(1)[0]).toMatchObject({ id: skill.id + 1, isActive: true });
  module.casts.raise(1);
  await play.until(() => module.casts.own(1)?.star === 1);
  play.cheat(`give ${wakingEssence} 1`);
  await play.until(() => module.stars.canRaise(2));
  expect([Logics.commonLogic.dragonRingType[1], module.hub.pages[0].dot!()]).toEqual([{ star: 5, castLev: 1 }, true]);
  // The fifth star: 800 each, and 1000 by the skill's second level.
  expect(module.stars.total.atk).toBe(5000);
});

test('an unknown part in an answer is left out, those behind it count', () => {
  // There are eight parts, so keep drops part 9 and goes on with part 3.
  module.onParts([{ part: 9, star: 3, castLev: 0 }, { part: 3, star: 4, castLev: 0 }]);
  expect([module.stars.own(9), module.starOf(3)]).toEqual([undefined, 4]);
});

test('a star leaves the casting of its part as it is, and the other way round', () => {
  // Part 3 has 4 stars here. The cast keeps them, and the star that follows keeps the cast at 2.
  module.onCast(3, 2);
  module.onStar(3, 5);
  expect([module.starOf(3), module.casts.own(3)?.star]).toEqual([5, 2]);
  module.onCast(3, 3);
  expect([module.starOf(3), module.casts.own(3)?.star]).toEqual([5, 3]);
});
