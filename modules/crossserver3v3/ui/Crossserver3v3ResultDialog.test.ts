/*
 * Opens the result window with one day count and then changes the count under it, to check that
 * the prizes are drawn again from the newer one.
 */
import { expect, test } from 'vitest';
import { Common } from '#game/Common';
import { testScreens } from '#game/ui/testScreens';
import { crossserver3v3Module as module } from '../Crossserver3v3Module';
import { Crossserver3v3ResultDialog } from './Crossserver3v3ResultDialog';

test('behind the sixth battle of a day the result promises nothing, though the count comes after it', () => {
  testScreens({ itemtype: { 980000760: { id: 980000760, name: 'Rương' }, 980000930: { id: 980000930, name: 'Ngọc' } } });
  module.onDay({ battles: 6, wins: 0, mask: 0 });
  const dialog = Common.dlgMgr.open(Crossserver3v3ResultDialog);
  const before = dialog.__list.length;
  // The refresh fills the same list again, so its first length was kept as a number: two prizes at
  // a count of 6, none at 7.
  module.onDay({ battles: 7, wins: 0, mask: 0 });
  expect([before, dialog.__list.length]).toEqual([2, 0]);
});
