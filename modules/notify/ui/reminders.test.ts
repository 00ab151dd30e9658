/*
 * Checks two reminder views against mocked logics and a clock that the tests move. One test looks
 * at which act a used item hands to the notify logic, the other at how long the view of a falling
 * piece stays and whether the piece is put on.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { heard } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { RemindKind, type RemindData } from '#game/remind/RemindData';
import { testScreens } from '#game/ui/testScreens';
import { RemindEquipFallView, RemindItemUseView } from './index';

// Time stands still until a test moves it, so thirty seconds of waiting cost none.
vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
afterAll(() => { vi.useRealTimers(); });

test('what awakens a place leads to where that is done, all else does what its reminder says', () => {
  testScreens({ itemtype: { 7: { id: 7, name: 'Phù' } } });
  const answer = vi.spyOn(Logics.notifyLogic, 'answer').mockReturnValue();
  const awakens = vi.spyOn(Logics.gEquipActLogic, 'isOpenDialog').mockReturnValue(undefined as never);
  const bodhi = heard(ItemEvents.USE_PUTIEQUIPJUEXINGITEM);
  const callback = vi.fn();
  // Each round makes a fresh item and lets at most one of the two checks say yes; the last leaves
  // both alone. The totals run on from round to round, so [1, 1, 0] after the second means that
  // only the middle one moved.
  const done = (['isEquipActivation', 'isPutiEquipActItem', undefined] as const).map((kind) => {
    const item = Item.fromTypeId(7, 1);
    if (kind) vi.spyOn(item, kind).mockReturnValue(true);
    const data: RemindData = { remindType: RemindKind.equip, mainID: 1, priority: 1, params: item, callback };
    const view = Game.uiSprite.addChild(Object.assign(new RemindItemUseView(), { data }));
    view.event('click', { target: view });
    // The mocked answer runs nothing, so the act it was given is called here by hand.
    (answer.mock.lastCall![1] as () => void)();
    return [awakens.mock.calls.length, bodhi.length, callback.mock.calls.length];
  });
  expect(done).toEqual([[1, 0, 0], [1, 1, 0], [1, 1, 1]]);
  vi.restoreAllMocks();
});

// The numbers count seconds from the start. A piece that is there from second 12 is noticed during
// the next pass, so the view is gone after 13. One that never comes is given up at 15, five
// seconds after its time.
test.each([
  { name: 'it is put on as soon as the server gives it', isWorn: true, comesAfterS: 12, worn: 1, goneAfterS: 13 },
  { name: 'what has not come a moment after its time is waited for no longer', isWorn: true, comesAfterS: Infinity, worn: 0, goneAfterS: 15 },
  { name: 'that of another line is only announced', isWorn: false, comesAfterS: 9, worn: 0, goneAfterS: 10 },
])('a piece that comes in ten seconds: $name', ({ comesAfterS, goneAfterS, isWorn, worn }) => {
  testScreens({ itemtype: { 7: { id: 7, name: 'Kiếm' } } });
  const item = Item.fromTypeId(7, 1);
  const { itemLogic } = Logics;
  vi.spyOn(itemLogic, 'checkEquip').mockReturnValue(true);
  const wear = vi.spyOn(itemLogic, 'useItem').mockReturnValue(undefined as never);
  const there = vi.spyOn(itemLogic, 'getItemByType').mockReturnValue(undefined);
  const view = Game.uiSprite.addChild(
    Object.assign(new RemindEquipFallView(), { data: { item, endsAtMs: Common.timMgr.serverTime + 10_000, isWorn } }) as RemindEquipFallView,
  );
  const labels: string[] = [];
  let seconds = 0;
  // The bound of 30 ends the loop even if the view never leaves the stage.
  for (; seconds < 30 && view.onStage; seconds++) {
    if (seconds >= comesAfterS) there.mockReturnValue(item);
    pass(1000);
    labels.push(view.__btnConfirm.label);
  }
  // The first label is read after one second has passed, hence 9 of the 10.
  expect([labels[0], labels.at(-1), wear.mock.calls.length, seconds]).toEqual(['Còn 9 giây', 'Trang bị', worn, goneAfterS]);
  vi.restoreAllMocks();
});
