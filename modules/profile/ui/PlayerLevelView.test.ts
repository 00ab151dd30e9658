/*
 * Checks the level page and the attribute page by placing them on the stage with small tables and
 * spied logic, then sending events to their parts. The first test covers texts and the number of
 * items used, the second the ring's movement under a faked clock, the third dragging onto a slot
 * and taking off. The spies stand between the pages and the item logic, so the tests look at the
 * calls made and not at a changed pack.
 */
import { expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { wear } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { testScreens } from '#game/ui/testScreens';
import { PlayerLevelView } from './PlayerLevelView';
import { ProfilePropertyView } from './ProfilePropertyView';

test('on the way to the next level: what it brings, what it still takes, and as many items as that are used', () => {
  testScreens({
    itemtype: { 70: { id: 70, name: 'Thái Linh Đan' } },
    levupexp: { 7: { id: 7, exp: 1000, item: 70, itemexp: 100, atk: 10, def: 20, life: 300 }, 8: { id: 8, exp: 2000, atk: 14, def: 29, life: 380 } },
  });
  Object.assign(Game.player, { level: 7, exp: 400 });
  // The number held is faked and can be changed between presses, while the need itself is worked
  // out from the table and the player.
  const held = vi.spyOn(Logics.itemLogic, 'countIn').mockReturnValue(2);
  const used = vi.spyOn(Logics.itemLogic, 'batchUseItemAllCount').mockReturnValue();
  const page = stage.addChild(new PlayerLevelView());
  // The gains are the differences of the two rows: 14 - 10, 29 - 20 and 380 - 300. The 6 is the
  // missing 600 experience divided by 100 for an item.
  expect([page.__txtAtkAdd, page.__txtDefAdd, page.__txtLifeAdd, page.__txtExp, page.__itemCount].map(({ text }) => text)).toEqual([
    '+4',
    '+9',
    '+80',
    'EXP 400/1.000',
    '2/6',
  ]);
  expect([page.__labelExp.visible, page.__uplev.label]).toEqual([false, 'Thăng Cấp']);
  // Sent straight to the button, the second click still reaches its handler although the first has
  // just turned the mouse off. With 2 held, 2 are used; with 9 held, only the 6 that are missing.
  page.__uplev.event(Events.click);
  held.mockReturnValue(9);
  page.__uplev.event(Events.click);
  expect(used.mock.calls).toEqual([[70, 2], [70, 6]]);
  page.destroy();
});

test('gains turn the ring one after the other, through a new level too; the button rests for a moment after a press', () => {
  // The clock is faked before the page is made, so that its tweens and its rest run on the time
  // that pass() gives.
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  testScreens({
    itemtype: { 70: { id: 70, name: 'Thái Linh Đan' } },
    levupexp: { 7: { id: 7, exp: 1000, item: 70, itemexp: 100 }, 8: { id: 8, exp: 2000, item: 70, itemexp: 100 } },
  });
  Object.assign(Game.player, { level: 7, exp: 400 });
  vi.spyOn(Logics.itemLogic, 'countIn').mockReturnValue(2);
  vi.spyOn(Logics.itemLogic, 'batchUseItemAllCount').mockReturnValue();
  const page = stage.addChild(new PlayerLevelView());
  // Copies the starting angle, 360 * 400 / 1000 = 144, before any gain moves the ring.
  const { range } = page;
  const gain = (level: number, exp: number): void => {
    Object.assign(Game.player, { level, exp });
    Common.evtMgr.dispatch(ModuleEvent.player_exp_change, 100);
  };
  // Both gains come before time passes: the first starts the ring, the second has to wait in the
  // queue.
  gain(7, 500);
  gain(8, 500);
  let most = 0;
  // Small steps are needed to catch the ring near its full turn, since it is set back to 0 right
  // afterwards. The whole way takes about 120 + 600 + 300 ms, well within the 3000.
  for (let at = 0; at < 3000; at += 50) {
    pass(50);
    most = Math.max(most, page.range);
  }
  // Level 8 needs 2000, so 500 ends at a quarter of the ring, 90 degrees.
  expect([range, most > 300, page.range]).toEqual([144, true, 90]);
  page.__uplev.event(Events.click);
  // The waits add up to 0, 250 and 350 ms, on both sides of the 300 ms rest.
  const rests = [0, 250, 100].map((ms) => {
    pass(ms);
    return !page.__uplev.mouseEnabled;
  });
  expect(rests).toEqual([true, true, false]);
  page.destroy();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

test('a piece of the pack is put on by dropping it on its own place, if he may wear it', () => {
  const [HELMET, SWORD] = [1, 2];
  testScreens({
    itemtype: {
      [HELMET]: { id: HELMET, name: 'Mũ', equipposition: P.ITEMPOSITION_HELMET },
      [SWORD]: { id: SWORD, name: 'Kiếm', equipposition: P.ITEMPOSITION_WEAPON },
    },
  });
  const page = Game.uiSprite.addChild(new ProfilePropertyView());
  const used = vi.spyOn(Logics.itemLogic, 'useItem').mockReturnValue(undefined as never);
  const may = vi.spyOn(Logics.itemLogic, 'checkEquipItem');
  const slots = page['slots'];
  const place = slots[page['positions'].indexOf(P.ITEMPOSITION_HELMET)];
  const owner = place.owner as unknown as { acceptDrag(source: object): boolean; acceptDrop(source: object): void };
  const [helmet, sword] = [HELMET, SWORD].map((type) => ({ dataSource: { data: Item.fromTypeId(type, 1) } }));
  // Accepted is only the helmet; the others fail because of another position, because the source
  // is the slot itself, and because there is no item in the data.
  expect([owner.acceptDrag(helmet), owner.acceptDrag(sword), owner.acceptDrag(place), owner.acceptDrag({ dataSource: {} })]).toEqual([
    true,
    false,
    false,
    false,
  ]);
  // The refused drop comes first, so the single expected call proves that the check is obeyed.
  for (const isAllowed of [false, true]) {
    may.mockReturnValue(isAllowed);
    owner.acceptDrop(helmet);
  }
  expect(used.mock.calls).toEqual([[helmet.dataSource.data, Game.player.id]]);
  // What is worn comes off with a double click, an empty place does nothing.
  const off = vi.spyOn(Logics.itemLogic, 'unEquip').mockReturnValue();
  // Nothing is worn yet, so this one must not add a call.
  place.event(Events.doubleClick);
  wear(HELMET);
  // The double click looks at the slot's record, and fillSlots is what writes the worn piece into
  // it.
  page['fillSlots']();
  place.event(Events.doubleClick);
  expect(off.mock.calls).toEqual([[P.ITEMPOSITION_HELMET]]);
  page.destroy();
  vi.restoreAllMocks();
});
