/*
 * Tests the window of three doors, from the press that opens it to a door's keeper and the enter
 * button behind it. One game is started for all tests: methods faked without a restore stay faked,
 * and flags carry over, so the order of the tests matters.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';
import { enterLabel, travelsFirst } from '#game/map/mountainSea';

const { module } = feature;
let play: TestPlay;
let opened: string[];
let shown: { done(): void }[];

const press = (): void => void DialogUtils.openDialogBySystmeId(F.SHANHAI_ALLDUP);

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 220');
  await play.until(() => Logics.distributeLogic.isFunctionOpen(F.SHANHAI_ALLDUP));
  opened = [];
  shown = [];
  // Names are noted down but no dialog opens, so a later press is not stopped by one already in
  // view.
  Common.dlgMgr.openByName = ((_feature: string, name: string) => void opened.push(name)) as never;
  // The light plays for as long as the test wants.
  const light = (module as unknown as { light: { show(values: { done(): void }): void; close(): void; shown: unknown } }).light;
  // A faked show does not set `light.shown`, so the next press is not taken for one made while the
  // light plays.
  vi.spyOn(light, 'show').mockImplementation((values) => void shown.push(values));
  play.open(feature);
});
afterAll(() => play.stop());

test('the doors open after a light, at once for who comes back within ten minutes, and then with it again', () => {
  press();
  expect([shown.length, opened]).toEqual([1, []]);
  shown[0].done();
  expect(opened).toEqual(['ShanHaiDupTotalDialog']);
  const now = vi.spyOn(Common.timMgr, 'serverTime', 'get');
  const start = Common.timMgr.serverTime;
  // 540,000 ms is within the 600,000, and this press counts anew though no light played: 1,080,000
  // is again 540,000 later. At 1,680,000 exactly 600,000 have passed, which is no longer soon, and
  // the light plays.
  now.mockReturnValue(start + 540_000);
  press();
  now.mockReturnValue(start + 1_080_000);
  press();
  expect([shown.length, opened.length]).toEqual([1, 3]);
  now.mockReturnValue(start + 1_680_000);
  press();
  expect([shown.length, opened.length]).toEqual([2, 3]);
  now.mockRestore();
});

test('a door leads to its keeper, or opens what lies behind it; one that nobody has built yet says so', () => {
  const talk = vi.spyOn(Logics.npcLogic, 'mapTalkTo').mockReturnValue(undefined);
  const open = vi.spyOn(Logics.npcLogic, 'talkToNpcWithTask').mockReturnValue(undefined);
  Object.assign(Common.moduleMgr, { featuresToOpen: (fun: number) => (fun === F.CAMPWARFARE ? [] : ['any']) });
  // Door 2 has the keeper 113 + 2 = 115 and no feature, so the flag must still be down here; the
  // next door raises it.
  expect([module.toDoor(2), Logics.commonLogic.isNeedShanhaiDupJump, open.mock.calls]).toEqual([false, false, [[115]]]);
  expect([module.toDoor(1), Logics.commonLogic.isNeedShanhaiDupJump, open.mock.lastCall]).toEqual([true, true, [114]]);
  vi.spyOn(Logics.npcLogic, 'find').mockReturnValue({} as never);
  expect([module.toDoor(0), talk.mock.calls]).toEqual([false, [[113]]]);
});

test('who may not go to the mountain sea yet is let in from where he stands', () => {
  const { commonLogic, distributeLogic } = Logics;
  const pressed = (isOpen: boolean): unknown[] => {
    const open = vi.spyOn(distributeLogic, 'isFunctionOpen').mockReturnValue(isOpen);
    commonLogic.isNeedShanhaiDupJump = true;
    // The label is read first, as travelsFirst may lower the flag on which it depends.
    const told = [enterLabel(), travelsFirst(115), commonLogic.isNeedShanhaiDupJump];
    open.mockRestore();
    return told;
  };
  expect([pressed(true), pressed(false)]).toEqual([['Đến Sơn Hải', true, false], ['Vào', false, false]]);
});
