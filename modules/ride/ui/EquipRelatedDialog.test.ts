/*
 * Checks which function and page each form of link opens when its line in the list is pressed.
 */
import { expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { testScreens } from '#game/ui/testScreens';
import { EquipRelatedDialog } from './EquipRelatedDialog';

test('each way to missing gear leads to the page where the gear is, in some to that of the last realm', () => {
  const links = [{ link: '12' }, { link: '12|34' }, { link: '5-1|6-2|7-3', realm: '1|2' }, { link: '5-1|6|7-3', realm: '1|2' }];
  const rows = Object.fromEntries(links.map((way, i) => [i + 1, { id: i + 1, ...way }]));
  // Kind 15 gets the link "1|2|3|4", so the list shows the four ways in this order and index `i`
  // presses way `i + 1`.
  testScreens({ equiplinkmask: { 15: { id: 15, link: Object.keys(rows).join('|') } }, equiplink: rows } as never);
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockReturnValue(true);
  const open = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
  const dialog = stage.addChild(Object.assign(new EquipRelatedDialog(), { data: 15 }));
  for (let i = 0; i < links.length; i++) dialog.__list.press(i);
  // Two realm entries pick the second part: "6-2" gives function 6 with page 2, while "6" alone
  // gives a null page.
  expect(open.mock.calls.map(([fun, page]) => [fun, page])).toEqual([[12, null], [12, 34], [6, 2], [6, null]]);
  dialog.destroy();
});
