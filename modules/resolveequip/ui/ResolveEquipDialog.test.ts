import { expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { guideSpots } from '#game/task/GuideLogic';
import { testScreens } from '#game/ui/testScreens';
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
