/*
 * Presses a size of the tree on the real page, before and after the tree has reached it, and
 * watches which tips are shown.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { TASKS } from '#game/activity/festivalTrees';
import { FestivalContent } from '#game/activity/festivals';
import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { TreePlantDayHyView } from './TreePlantDayHyView';

beforeAll(() => testScreens({ itemtype: {}, virtualitem: {} }));

test('a size that the tree has not reached tells what is missing; one that it has does not', () => {
  const tree = sampleActivity(GameFunNumber.TREEPLANTDAY, FestivalContent.tree);
  // Tasks come first and sizes after them, so `TASKS + 3` rows give the page three sizes.
  for (let index = 1; index <= TASKS + 3; index++) tree.fromConfig({ id: 100 * tree.id + index, fun: tree.fun, condition: '20', items: '7*1' } as never);
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  const page = stage.addChild(Object.assign(new TreePlantDayHyView(), { data: tree }));
  const press = (): void => void page.__list.getCell(1)!.event('click');
  press();
  expect(tips.mock.calls).toEqual([['Trưởng thành Cây Nhỏ được nhận']]);
  // Brings the tree to 20, which every row asks for; with no refusal left, the second press must
  // add no tip.
  tree.onServerInfo(['1', '20', '0', '0']);
  press();
  expect(tips).toHaveBeenCalledTimes(1);
  page.destroy();
});
