/*
 * Plays Valdor gear in one running game that both tests share, so the second begins with what the
 * first has put on. Changes are made by cheats or by the game's own logic and then awaited with
 * `play.until`, as their answers come later. The spy `opened` is not cleared in between: its calls
 * add up through the first test.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { growingType, materialOf } from '#sandbox/gearLines';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { making, module } from './index';
import { opens } from './opens';

countsBy('magiceffecttype');

const { VALDOREQUIP, PROFILE_BASE } = GameFunNumber;
const [first] = module.positions;
const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  // Pages are looked up in this module's own `opens`, and no dialog is ever found as already open.
  Object.assign(Common.moduleMgr, { pagesFor: () => opens.pages![PROFILE_BASE], isKnown: () => true });
  Object.assign(Common.dlgMgr, { getDialogByName: () => null });
  play.open({ module });
});
afterAll(() => play.stop());

test('a new piece leads to the page of its line once there is more to do; the next rank is made of it, and worn', async () => {
  // Waits for the dot before the piece is used, and for the rank on the body after it, so that
  // each call leaves a settled state.
  const wear = async (rank: number, byItself = false): Promise<void> => {
    play.cheat(`give ${growingType(first, 'isValdorEquip', rank)} 1`);
    await play.until(() => module.dots.has('wear', first));
    const use = (): void => Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(growingType(first, 'isValdorEquip', rank))!);
    if (byItself) Logics.driverLogic.byItself(use);
    else use();
    await play.until(() => Logics.itemLogic.itemEquip.get(first)?.rank === rank);
    pass(300);
  };
  // The place stands above the last five digits of a type: 115,000,003 gives 1150, and modulo 1000
  // that is 150.
  const shown = () =>
    making.groups.flatMap(({ entries }) => entries.flatMap(({ rows }) => rows)).filter(({ itemtype = 0 }) => Math.floor(itemtype / 100_000) % 1000 === first);
  await wear(2);
  expect([opened.mock.calls, shown().map((row) => making.refusal(row))]).toEqual([[], ['Không đủ nguyên liệu']]);
  play.cheat(`give ${materialOf('isValdorEquip', 0)} 48`);
  await play.until(() => making.isWaiting);
  // Now a recipe is waiting, but a piece that was put on by itself must not open the page.
  await wear(3, true);
  expect(opened.mock.calls).toEqual([]);
  await wear(4);
  // The same state with a piece put on by hand does open it, once.
  expect(opened.mock.calls).toEqual([[VALDOREQUIP, { justWorn: first }, false]]);
  const [next, ...others] = shown();
  expect([next.itemtype, others]).toEqual([growingType(first, 'isValdorEquip', 5), []]);
  making.make(next);
  await play.until(() => Logics.itemLogic.itemEquip.get(first)?.itemTypeId === next.itemtype);
});

test('a skill is learned when all pieces that it asks for are good enough, and counts in the fight', async () => {
  const skills = module.skills!;
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockClear();
  skills.learn(skills.all[0]);
  // The one piece still worn from the first test makes the 1 of 6.
  expect(told).toHaveBeenCalledWith('Trang bị đạt yêu cầu chưa đủ (1/6)');
  play.cheat('gear valdor 1');
  await play.until(() => skills.waiting().includes(0));
  const [before, total] = [play.there.strength.life, skills.life];
  skills.learn(skills.all[0]);
  await play.until(() => skills.all[0].isLearned);
  // The skill's 8000 life must arrive both in the module's sum and in the player's strength on the
  // other side, after which the next skill waits.
  expect([play.there.strength.life - before, skills.life - total, skills.waiting()]).toEqual([8000, 8000, [1]]);
});
