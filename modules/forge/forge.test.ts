/*
 * Checks the forging of places: how far quick forging goes, what counts for a suit, what worn gear
 * gains, and how a repeated request runs and ends. Each test starts from a fresh test game and
 * sets levels straight on the place, so no server answers; a test plays the answer itself by
 * changing stock and level.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { asked, testGame, wear } from '#game/data/testGame';
import { Item } from '#game/items/Item';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { Repeated } from '#game/net/Repeated';
import { hostTables } from '../../layouts/page/tipSamples';
import { forgeStone } from '#sandbox/tables/itemtype.forge';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { bless, bless2, ForgeBlessAttribute, getBlessLevNum, levelsLeft } from './forging';

const sword = P.ITEMPOSITION_WEAPON;
const tables = hostTables();
const hold = (type: number, amount: number): void => Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(type), { id: type, amount }));

// `void` drops the result, since vitest would run a returned function as a cleanup.
beforeEach(() => void testGame(tables));

// A run stops at the next level ending in 9: from 13 it takes 6 levels to 19, and from 9 it takes
// 10 to 19. The table ends at 50, so 49 has one left.
test.each([[0, 9], [8, 1], [9, 10], [13, 6], [47, 2], [49, 1], [50, 0]])('from level %i quick forging goes on for %i levels', (level, left) => {
  Logics.partLogic.setSlot(sword, { param1: level });
  expect(levelsLeft(sword)).toBe(left);
});

// Level 8 counts three, so counting starts at 6; level 12 would make seven but is held at five.
test('a suit counts each place from its lowest level on, five at most, also where nothing is worn', () => {
  const counted = [4, 8, 12].map((param2) => {
    Logics.partLogic.setSlot(sword, { param2 });
    return getBlessLevNum(1005);
  });
  expect(counted).toEqual([0, 3, 5]);
});

test('only what is worn gains from its place, and the total follows by itself', () => {
  const total = new ForgeBlessAttribute();
  Logics.partLogic.setSlot(sword, { param1: 10, param2: 2 });
  const before = total.atk;
  wear(gearType(sword, 1));
  const worn = total.atk;
  Logics.partLogic.setSlot(sword, { param1: 11 });
  expect([before, worn, total.atk]).toEqual([0, 430, 470]);
});

test('quick forging asks again after each answer, until the stones end', () => {
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  wear(gearType(sword, 1));
  hold(forgeStone, 4);
  const told = vi.spyOn(Logics.consumerGuideLogic, 'openItemResourceGuide').mockImplementation(() => {});
  const ended = vi.fn();
  let chosen: number = sword;
  const page = stage.addChild(new Sprite());
  const forging = new Repeated(page, () => chosen, (isFirst) => bless.raise(chosen, isFirst), ended);
  forging.run();
  forging.run();
  // The second run sends nothing while the first request is unanswered.
  expect([asked.length, bless2.can(sword)]).toEqual([1, false]);
  // Two answers; the third level costs more than is left.
  for (const [level, left] of [[1, 3], [2, 1]]) {
    // Stock goes 4, 3, 1: the first level took one stone, the second two.
    hold(forgeStone, left);
    Logics.partLogic.setSlot(sword, { param1: level });
    forging.came();
  }
  // Running short in mid-run ends quietly, without the resource guide.
  expect([asked.length, ended.mock.calls.length, told.mock.calls.length]).toEqual([2, 1, 0]);
  // An answer that never comes ends it too.
  hold(forgeStone, 50);
  forging.run();
  pass(9000);
  expect([forging.isRunning, ended.mock.calls.length]).toEqual([false, 2]);
  // Another place is chosen before the answer: there it can begin at once, and so it can when the first is chosen again.
  wear(gearType(P.ITEMPOSITION_CLOTH, 1));
  asked.length = 0;
  for (const place of [sword, P.ITEMPOSITION_CLOTH, sword]) {
    chosen = place;
    pass(50);
    forging.run();
  }
  expect([asked.length, ended.mock.calls.length]).toEqual([3, 2]);
  // Another window covers the page: the answer under way is the last.
  page.visible = false;
  // The late answer brings no fourth request, but it does end the run.
  forging.came();
  pass(50);
  expect([asked.length, ended.mock.calls.length, forging.isRunning]).toEqual([3, 3, false]);
  page.destroy();
  vi.useRealTimers();
});
