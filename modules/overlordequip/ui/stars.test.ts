/*
 * Checks the star page on faked time and small made-up tables, without a server. Two pieces in
 * neighbouring places and one material are enough; a fake commander answers requests after a
 * delay, and pass moves the clock on. The star level lives in the slot's param1 and outlasts a
 * test, so the tests must run in order: the first leaves it at 2 and the second puts that back.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { wear } from '#game/data/testGame';
import { Game } from '#game/Game';
import { ItemEvents } from '#game/items/ItemEvents';
import { ItemPosition } from '#game/items/ItemPosition';
import { overlordSkills } from '#game/items/lines/isOverlordEquip';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { module } from '../index';
import { OverlordEquipStarView } from './index';
import { test } from '#tests/play/inOrder';

const place = ItemPosition.ITEMPOSITION_LORDEQUIPB;
/**
 * The thousands of the id match the colour in the table below, 4 here, and each place adds
 * 100,000.
 */
const piece = 100_004_001 + 100_000 * place;
/**
 * One place further and one colour lower: 100,000 - 1,000 = 99,000.
 */
const poorer = piece + 99_000;
const material = 980_000_001;

beforeAll(() => {
  // Only these are faked; other timers of the platform keep running for real.
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  testScreens({
    itemtype: {
      [piece]: { id: piece, name: 'Quan', equipposition: place, color: 4, rank: 1 },
      [poorer]: { id: poorer, name: 'Bào', equipposition: place + 1, color: 3, rank: 1 },
      [material]: { id: material, name: 'Thiết' },
    },
    lordequipuplev: Object.fromEntries(
      [1, 2, 3].map((star) => [1000 * place + star, { id: 1000 * place + star, needitem1: material, neednum1: 1, attrnum: 10 * star }]),
    ),
  });
  wear(piece);
});
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

test('who runs out of materials on the way to the tenth star sees where to get them, once', () => {
  // Enough for two stars; the commander below takes one away with each answer, and countIn reads
  // the current value at every call.
  let left = 2;
  vi.spyOn(Logics.itemLogic, 'countIn').mockImplementation(() => left);
  const guide = vi.spyOn(Logics.consumerGuideLogic, 'openItemResourceGuide').mockReturnValue();
  const step = module.steps.overlordStar!;
  Object.assign(Game.commander, { item: { sendMsgEquip11Params: () => Common.timMgr.setTimeout(null, () => {
    left -= 1;
    // The slot changes before the event goes out, because whoever hears SLOT_RAISED reads the new
    // level from it.
    Logics.partLogic.setSlot(place, { param1: step.level(place) + 1 });
    Common.evtMgr.dispatch(ItemEvents.SLOT_RAISED, step.step, place);
  }, 100) } });
  const page = stage.addChild(new OverlordEquipStarView());
  pass(100);
  // Strips tags and hard spaces, so the check sees the bare words.
  const body = (): string => page.__txtDesc.innerHTML.replace(/<[^>]*>|&nbsp;/g, '');
  expect(body()).toContain('Bá Thể');
  page.__btnGroup.event('click');
  // Far longer than the two answers of 100 ms each, so a star too many or a second guide would
  // show up.
  pass(3000);
  // From level 0 two materials give two stars; with none left the run stops and the guide opens
  // for the material a single time.
  expect([step.level(place), guide.mock.calls]).toEqual([2, [[material]]]);
  // The skill that the stars bring lights up where they are raised.
  const lit = vi.spyOn(page.__skill1, 'lightUp');
  // Every overlord skill is announced, but the page holds just the star skill and so lights up
  // once.
  for (const type of overlordSkills) Common.evtMgr.dispatch(ItemEvents.GEAR_SKILL_LEARNED, type);
  expect(lit).toHaveBeenCalledOnce();
});

test('the quick way ends with the group of stars that is begun', () => {
  vi.spyOn(Logics.itemLogic, 'countIn').mockReturnValue(99);
  const step = module.steps.overlordStar!;
  Logics.partLogic.setSlot(place, { param1: 7 });
  const page = stage.addChild(new OverlordEquipStarView());
  pass(100);
  // With run replaced nothing is sent, so the level stays at 7 and only the number of stars asked
  // for is seen.
  const run = vi.spyOn(page['raising'], 'run').mockReturnValue();
  page.__btnGroup.event('click');
  // From level 7 three stars are missing to the tenth: 10 - 7 = 3.
  expect([step.level(place), run.mock.calls]).toEqual([7, [[3]]]);
  run.mockRestore();
  page.destroy();
  // The next tests go on from level 2, for which the table has a following row; it ends at star 3.
  Logics.partLogic.setSlot(place, { param1: 2 });
});

test('where no star can be raised, the poorest piece is chosen', () => {
  vi.spyOn(Logics.itemLogic, 'countIn').mockReturnValue(0);
  // Now two pieces are worn, of colours 4 and 3, and with no material neither can be raised.
  wear(poorer);
  const page = stage.addChild(new OverlordEquipStarView());
  pass(100);
  expect(page.__itemNeed1.dataSource?.data).toMatchObject({ itemTypeId: poorer });
});

test('whoever turns to another piece while the stars rise can begin anew there', () => {
  vi.spyOn(Logics.itemLogic, 'countIn').mockReturnValue(99);
  const page = stage.addChild(new OverlordEquipStarView());
  pass(100);
  page.__btnGroup.event('click');
  // Read before the other piece is pressed, since that press changes the label back.
  const during = page.__btnGroup.label;
  page.__item2.event('click');
  // Turning to another piece ends the run, so the button offers a new one instead of the
  // cancelling.
  expect([during, page.__btnGroup.label]).toEqual(['Hủy Tăng Sao', 'Tăng Sao Nhanh']);
});
