import { expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { guideSpots } from '#game/task/GuideLogic';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { testScreens } from '#game/ui/testScreens';
import { resolveEquipModule } from '../ResolveEquipModule';
import { ResolveEquipDialog } from './ResolveEquipDialog';

test('the lesson at the furnace ends by itself, also where there is nothing to melt', () => {
  vi.useFakeTimers();
  testScreens();
  stage.pressedAtMs = frames.time;
  vi.spyOn(Logics.guideLogic, 'currGuide', 'get').mockReturnValue({ id: 18, type: 3 } as never);
  const furnace = Common.dlgMgr.open(ResolveEquipDialog, 4222);
  Common.hotSpotManager.pointerToSpot(guideSpots);
  pass(4000);
  expect(furnace.isPopup).toBe(true);
  pass(8000);
  expect(furnace.isPopup).toBe(false);
  vi.useRealTimers();
});

test('while he chooses, what he has ticked stays ticked, whatever comes into the pack; what melts is gone until it is refused', () => {
  vi.useFakeTimers();
  testScreens({ itemtype: { 7: { id: 7, name: 'Kiếm' } } });
  const pack = [1, 2, 3].map((id) => Object.assign(Item.fromTypeId(7, 1), { id }));
  vi.spyOn(resolveEquipModule, 'items').mockImplementation(() => [...pack]);
  vi.spyOn(resolveEquipModule, 'isChosenFirst').mockImplementation(({ id }) => id !== 2);
  const melted = vi.spyOn(resolveEquipModule, 'melt').mockReturnValue();
  const furnace = Common.dlgMgr.open(ResolveEquipDialog);
  const ticks = (): unknown[] => furnace.__list.array.map(({ data, isSelected }) => [(data as Item).id, isSelected]);
  for (const index of [0, 1]) furnace.__list.selectedIndex = index;
  pack.push(Object.assign(Item.fromTypeId(7, 1), { id: 4 }));
  Common.evtMgr.dispatch(ItemEvents.ITEM_COUNT_CHANGE, pack[3]);
  pass(200);
  expect(ticks()).toEqual([[1, false], [2, true], [3, true], [4, false]]);
  furnace.__btnResolve.event(Events.click);
  expect([melted.mock.calls[0][0].map(({ id }) => id), ticks()]).toEqual([[2, 3], [[1, false], [4, false]]]);
  pass(5100);
  expect(ticks()).toEqual([[1, false], [2, false], [3, false], [4, false]]);
  vi.useRealTimers();
});
