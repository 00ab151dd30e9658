/*
 * Drives the dialog through `vipLogic.onVipInfo` with twelve made-up prize levels and reads back
 * the list and its widgets.
 */
import { expect, test } from 'vitest';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { VipDialog } from './VipDialog';

test('shows the levels reached and the next one; taking an award keeps the level in view', () => {
  testScreens({ vipprize: Object.fromEntries(Array.from({ length: 12 }, (_, i) => [i + 1, { id: i + 1, prizeitem: `5*${100 * (i + 1)}|960000010*1` }])) });
  const { vipLogic } = Logics;
  const dialog = new VipDialog();
  const { __list, __listAward, __FontFight, __btnActive, __imgOver } = dialog;
  dialog.showDialog();
  const seen = [0, 3, 11, 12].map((level) => {
    vipLogic.onVipInfo(level, 0, 0);
    return [level, __list.length, __list.selectedIndex, __FontFight.x];
  });
  // Level 3 lists four rows with the fourth chosen; level 12 has no next one, so twelve rows
  // remain and the last is chosen.
  expect(seen).toEqual([[0, 1, 0, 418], [3, 4, 3, 418], [11, 12, 11, 400], [12, 12, 11, 400]]);

  __list.selectedIndex = 1;
  // The level stays 12, so the choice is kept. Bit 1 marks level 2, at index 1, as taken; its
  // prize is 5*200, hence the amount.
  vipLogic.onVipInfo(12, 0, 0b10);
  expect([__list.selectedIndex, __btnActive.visible, __imgOver.visible, __listAward.array[0].amount]).toEqual([1, false, true, 200]);
  dialog.close();
});
