import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { otherBaseInfo } from '#game/net/OtherRecords';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { testScreens } from '#game/ui/testScreens';
import { pass } from '#engine/testTime';
import { RankProfileDialog } from './RankProfileDialog';

beforeAll(() => { vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] }); });
afterAll(() => { vi.useRealTimers(); });

test('another player: what he wears comes after the window has opened, and goes when it turns to somebody else', () => {
  testScreens({ itemtype: { 7: { id: 7, name: 'Thất Tinh Kiếm' } } });
  const asked: unknown[][] = [];
  Logics.profileLogic.requestOtherPlayerInfo = (...values) => void asked.push(values);
  Logics.profileLogic.requestOtherEquip = (...values) => void asked.push(values);
  const dialog = Common.dlgMgr.open(RankProfileDialog, 9);
  pass(100);
  expect([dialog.__txtName.text, dialog.__item1.dataSource?.data]).toEqual(['', undefined]);
  for (const [id, name] of [[8, 'An'], [9, 'Lan']] as const) Logics.profileLogic.onBaseInfo(otherBaseInfo.make({ playerId: id, szName: name, level: 30, fightPower: 500 }));
  Logics.profileLogic.updateOtherPlayerEquipsInfo({ playerId: 9, equips: [{ position: P.ITEMPOSITION_WRISTBANDS, itemTypeId: 7, param: 0 }] });
  pass(100);
  expect([dialog.__txtName.text, dialog.__fontFight.value, dialog.__item1.dataSource.data]).toEqual(['Lan', '500', expect.objectContaining({ itemTypeId: 7, ownerid: 9 })]);
  Common.dlgMgr.open(RankProfileDialog, 8);
  pass(100);
  expect([dialog.__txtName.text, dialog.__item1.dataSource.data, dialog.__slot1.text]).toEqual(['An', undefined, 'Hộ Uyển']);
  expect(asked.map(([id]) => id)).toEqual([9, 9, 9, 8, 8, 8]);
});
