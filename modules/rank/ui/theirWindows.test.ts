/*
 * Tests the windows and pages that show another player's companions and looks, mainly what happens
 * when answers come late, come twice or never come. Requests to the server are silenced for the
 * whole run, and each test hands the answers to the profile logic itself. That logic is shared, so
 * what one test tells of a player is still known in the next, and the tests use different ids
 * where nothing may be known yet. Changed tables are put back at the end of a test.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { otherBaseInfo } from '#game/net/OtherRecords';
import { testScreens } from '#game/ui/testScreens';
import { RankFabaoView, RankWaiGuanUpView } from './collectionPages';
import { RankWaiGuanEquipView } from './rankPages';
import { RankMiFaDialog, RankSkinDialog } from './theirWindows';

const opensAt = (id: number, level = 1) => ({ id, name: '', opentype: 1, openparam: level });
const tabs = (dialog: RankMiFaDialog | RankSkinDialog): string[] => dialog.__tabList.array.map((tab) => (tab as unknown as { name: string }).name);

beforeAll(() => {
  // Entries without a level fall to the default of 1. The players told of below are at 60, so the
  // weapon at 50 is open to them, but wings and fashion at 80 are not.
  testScreens({
    distribute: Object.fromEntries(
      [[F.FABAO_VALDOR], [F.KERUN], [F.WAIGUAN], [F.WAIGUAN_RIDE], [F.WAIGUAN_WEAPON, 50], [F.WAIGUAN_WING, 80], [F.WAIGUAN_FASHION, 80]].map(([id, level]) => [
        id,
        opensAt(id, level),
      ]),
    ),
  });
  const { profileLogic } = Logics;
  // The spies stay for all the tests; one of them is later read for its calls.
  for (const ask of ['requestOtherPlayerInfo', 'requestOtherBeasts', 'requestOtherTreasures', 'requestOtherSkin', 'requestOtherEquip'] as const)
    vi.spyOn(profileLogic, ask).mockReturnValue();
  for (const [playerId, szName] of [[8, 'An'], [9, 'Lan']] as const) profileLogic.onBaseInfo(otherBaseInfo.make({ playerId, szName, level: 60 }));
});

test('the companions of one player go when the window turns to another who has none', () => {
  const { profileLogic } = Logics;
  // A type of 1 is enough to count as having a treasure, even with an empty `info`.
  profileLogic.onOtherPlayerInfoDemonSoul(9, { unRealType: 1, step: 1, pelletnum: 0, info: {} });
  const dialog = Common.dlgMgr.open(RankMiFaDialog, 9);
  expect([tabs(dialog), dialog.pages.shown !== null]).toEqual([['Pháp Bảo'], true]);
  // Turns the same window to player 8, of whom no companion was told: tabs and page must both go.
  Common.dlgMgr.open(RankMiFaDialog, 8);
  expect([tabs(dialog), dialog.pages.shown]).toEqual([[], null]);
});

test('a companion that is told of after the window has opened has its tab, also where tasks open the companions', () => {
  const { jsons } = Game;
  // Opened by a task, not by a level, so a player's level cannot tell whether he has it. What is
  // told of his companions has to decide.
  const byTask = (id: number) => [id, { id, name: '', opentype: 6, openparam: 7 }];
  // A copy with only one table exchanged; the others stay as they were.
  Game.jsons = { ...jsons, distribute: Object.fromEntries([F.KERUN, F.FABAO_VALDOR].map(byTask)) } as never;
  const dialog = Common.dlgMgr.open(RankMiFaDialog, 7);
  // Lets the window stand with nothing told before the answer comes; the second step lets the
  // answer reach the tabs.
  frames.step(50);
  Logics.profileLogic.onOtherPlayerInfoKerun(7, { unRealType: 101, usPelletNum: 0, kerunPower: 0, info: {} });
  frames.step(50);
  expect(tabs(dialog)).toEqual(['Dị Thú']);
  Game.jsons = jsons;
});

test('of his looks the kinds that he has opened have a tab', () => {
  expect(tabs(Common.dlgMgr.open(RankSkinDialog, 9))).toEqual(['Chiến Kỵ', 'Thần Binh']);
});

test('of whose grades nothing is told, the gear alone is shown', () => {
  // The data is set before the page joins the stage, because the page reads its owner as soon as
  // it is enabled.
  const page = stage.addChild(Object.assign(new RankWaiGuanUpView(), { data: { owner: 8, kind: 1 } }) as RankWaiGuanUpView);
  const shown = (): unknown[] => [page.__actdesc.innerHTML.split('<br/>')[0], page.__skills.array.length, page.__liftbtn.visible];
  expect(shown()).toEqual(['', 0, false]);
  Logics.profileLogic.onLooks({ playerId: 8, kind: 1, usUnrealType: 0, usPellet1: 0, usPellet2: 0, usStar: 38, magicActive: false, looks: [] });
  // What was told is drawn with the frames, so they have to pass before the page is read.
  for (let frame = 0; frame < 2; frame++) frames.step(50);
  expect(shown()).toEqual(['Bậc 3', 1, true]);
  page.removeSelf();
});

test('in a ranking of looks each player is asked about once, also where the server has nothing to tell', () => {
  const asked = vi.mocked(Logics.profileLogic.requestOtherSkin);
  // Earlier tests may have called the spy, so the count starts afresh.
  asked.mockClear();
  const page = stage.addChild(Object.assign(new RankWaiGuanEquipView(), { data: { type: 5 } }));
  const record = { type: 5, name: '', u64Info1: 0, dwData1: 1 };
  // The first of the two records becomes the chosen one, so player 9 is asked about and 8 is not.
  Common.evtMgr.dispatch(ModuleEvent.rank_info, 5, [{ ...record, rankNo: 1, idKey: 9 }, { ...record, rankNo: 2, idKey: 8 }], 2);
  // No look of 9 is known, so each event makes the page draw him again; only its memory of whom it
  // asked about keeps it from asking anew.
  for (let answers = 0; answers < 3; answers++) Common.evtMgr.dispatch(ModuleEvent.otherPlayerEquip);
  expect(asked.mock.calls.map(([id]) => id)).toEqual([9]);
  page.removeSelf();
});

test('once it is told what he has, the treasure that goes with him stands in view; what is told again leaves what was chosen', () => {
  const { jsons } = Game;
  Game.jsons = { ...jsons, magicweapontype: Object.fromEntries([1, 2, 3].map((id) => [id, { id, name: `Pháp Bảo ${id}` }])) } as never;
  // Player 12 appears in no other test here, so his collection is still unknown when the page
  // opens.
  const page = stage.addChild(Object.assign(new RankFabaoView(), { data: { owner: 12 } }) as RankFabaoView);
  const tell = (unRealType: number): string => {
    const info = Object.fromEntries([1, 2, 3].map((type) => [type, { type, star: 0, step: 1, skillLevels: [] }]));
    Logics.profileLogic.onOtherPlayerInfoDemonSoul(12, { unRealType, step: 1, pelletnum: 0, info });
    Common.evtMgr.dispatch(ModuleEvent.otherPlayerEquip);
    for (let frame = 0; frame < 2; frame++) frames.step(50);
    // The name comes with markup, which is stripped to compare the words alone.
    return page.__name.innerHTML.replace(/<.*?>/g, '');
  };
  // The calls run in order: the first makes treasure 3 the chosen one, and the second, though it
  // names 2 as worn, finds the choice already made.
  expect([tell(3), tell(2)]).toEqual(['Pháp Bảo 3', 'Pháp Bảo 3']);
  page.removeSelf();
  Game.jsons = jsons;
});
