/*
 * Tests the window of another player from opening to answer, to a change of player and to giving
 * up, and then that a refilled collection tip drops its old groups. Tables and the module manager
 * are replaced by small ones, and the two requests only write down what they were called with.
 * Answers are handed straight to the logics, and `pass` moves the faked clock so that delayed work
 * runs. The steps of the first test build on each other and cannot be reordered.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { listOf } from '#engine/counts';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import type { HubPage } from '#game/module/hub';
import { otherBaseInfo } from '#game/net/OtherRecords';
import { testScreens } from '#game/ui/testScreens';
import type { CollectionTip } from '../collections';
import { RankCollectionTips } from './RankCollectionTips';
import { RankProfileDialog } from './RankProfileDialog';
import type { RankProfilePropertyView } from './RankProfilePropertyView';

// The clocks are faked along with the timers, so that measured time and timeouts advance together.
beforeAll(() => { vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] }); });
afterAll(() => { vi.useRealTimers(); });

const lines = [F.VALDOREQUIP, F.ICESNOWEQUIP, F.THUNDEREQUIP, F.REALMEQUIP];
/**
 * Open from a level on. Lan at 40 just reaches ICESNOWEQUIP, while An at 30 falls short of it and
 * so lacks the second tab.
 */
const opensAt = (id: number, level: number) => ({ id, name: '', opentype: 1, openparam: level });

test('another player: he, what he wears and the lines that he has opened come after the window, and go when it turns to somebody else', () => {
  testScreens({
    itemtype: { 7: { id: 7, name: 'Thất Tinh Kiếm' } },
    distribute: {
      [F.VALDOREQUIP]: opensAt(F.VALDOREQUIP, 30),
      [F.ICESNOWEQUIP]: opensAt(F.ICESNOWEQUIP, 40),
      [F.THUNDEREQUIP]: opensAt(F.THUNDEREQUIP, 60),
      [F.REALMEQUIP]: opensAt(F.REALMEQUIP, 90),
    },
    characterentrbar: Object.fromEntries(
      [
        [1, F.PROFILE_BASE],
        [2, F.VALDOREQUIP],
        [201, F.ICESNOWEQUIP],
        [202, F.THUNDEREQUIP],
      ].map(([id, param]) => [id, { id, param }]),
    ),
  });
  Object.assign(Common.moduleMgr, {
    isKnown: () => true,
    pagesFor: () => lines.slice(0, 3).map((fun) => ({ fun, name: String(fun), page: `line.${fun}`, data: { slot: 5 } })),
  });
  // Both requests share one list, which keeps their order; the check near the end reads only the
  // ids.
  const asked: unknown[][] = [];
  Logics.profileLogic.requestOtherPlayerInfo = (...values) => void asked.push(values);
  Logics.profileLogic.requestOtherEquip = (...values) => void asked.push(values);
  // Opened before anything is told of player 9, so the first check finds an empty name and a
  // single tab.
  const dialog = Common.dlgMgr.open(RankProfileDialog, 9);
  const page = (): RankProfilePropertyView => dialog.pages.shown as RankProfilePropertyView;
  const tabs = (): string[] => dialog.__tabList.array.map((tab) => (tab as unknown as HubPage).name);
  pass(100);
  expect([page().__txtName.text, page().__item1.dataSource?.data, tabs()]).toEqual(['', undefined, ['Nhân Vật']]);
  // An is told of first although the window is Lan's: news of somebody else must not change the
  // page.
  for (const [id, name, level] of [
    [8, 'An', 30],
    [9, 'Lan', 40],
  ] as const)
    Logics.profileLogic.onBaseInfo(otherBaseInfo.make({ playerId: id, szName: name, level, fightPower: 500 }));
  // Type 7 is in the item table above and type 8 is not, so only the wristbands become an item.
  Logics.profileLogic.updateOtherPlayerEquipsInfo({
    playerId: 9,
    equips: [
      { position: P.ITEMPOSITION_WRISTBANDS, itemTypeId: 7, param: 0 },
      { position: P.ITEMPOSITION_CLOTH, itemTypeId: 8, param: 0 },
    ],
  });
  pass(100);
  expect([page().__txtName.text, page().__fontFight.value, page().__item1.dataSource.data]).toEqual([
    'Lan',
    '500',
    expect.objectContaining({ itemTypeId: 7, ownerid: 9 }),
  ]);
  // What no table has leaves its place empty.
  expect(Logics.itemLogic.otherItemEquip[9].get(P.ITEMPOSITION_CLOTH)).toBeUndefined();
  // Who has opened the first legend has all of them; the viewer himself has opened nothing.
  expect(tabs()).toEqual(['Nhân Vật', 'Truyền Thuyết']);
  const [ice, thunder] = (dialog.__tabList.array[1] as unknown as HubPage).pages!;
  expect([ice.fun, thunder.fun, thunder.data]).toEqual([F.ICESNOWEQUIP, F.THUNDEREQUIP, { slot: 5, owner: 9 }]);
  // The same window turns to An, whose name is known from before. His gear was never told, so the
  // cell empties and the name of the place comes back.
  Common.dlgMgr.open(RankProfileDialog, 8);
  pass(100);
  expect([page().__txtName.text, page().__item1.dataSource.data, page().__slot1.text, tabs()]).toEqual(['An', undefined, 'Hộ Uyển', ['Nhân Vật']]);
  // Four requests for each player, those for 9 first: the answers that came in between caused no
  // further ones.
  expect(asked.map(([id]) => id)).toEqual([9, 9, 9, 9, 8, 8, 8, 8]);
  // Nobody told of player 1, and 3100 ms is past the 3000 ms that the page waits before it says
  // so.
  Common.dlgMgr.open(RankProfileDialog, 1);
  pass(3100);
  expect([page().__txtName.text, page().__btnTalk.visible]).toEqual(['Không tìm thấy người chơi này', false]);
});

test('a tip that tells of another collection says nothing of the one before', () => {
  const members = [{ name: 'Kỳ Lân', colour: 3, isOwned: true }];
  // Returns a function because the tip closes itself on any other content.
  const tell = (groups: number) => (): CollectionTip => ({ name: 'Dị Thú', columns: 3, groups: listOf(groups, (i) => ({ name: `Nhóm ${i}`, members })) });
  const tip = new RankCollectionTips();
  tip.show(null, true, tell(2));
  const before = tip.numChildren;
  tip.update(tell(1));
  // Two groups become one, so one child fewer. Had the old groups stayed, the number would have
  // risen by one instead.
  expect(before - tip.numChildren).toBe(1);
  tip.close();
});
