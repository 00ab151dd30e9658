/*
 * Plays the collection through a started game with a server side of its own, from earning to
 * claiming. The tests build on each other: the first claims the whole first set, the second relies
 * on that, and the third collects the skill group. Since claims are answered later, each step
 * waits with play.until for the state it needs.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { Logics } from '#game/Logics';
import { module as valdor } from '#modules/valdor/index';
import { feature } from '#sandbox/features/equipfirstdrop';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { forgeStone } from '#sandbox/tables/itemtype.forge';
import { GROUPS, pieces, State } from '#game/items/firstDrops';
import { equipFirstDropModule as gifts } from './EquipFirstDropModule';
import * as script from './index';

countsBy('equipcollectnum');

let play: TestPlay;
/**
 * Goes through the module, with its own checks, as a press of the player would.
 */
const claim = (id: number): void => gifts.toGetEquipFirstDropReward(pieces.row(id)!);
const states = (...ids: number[]): number[] => ids.map((id) => gifts.checkCanGetSingle(id));

beforeAll(async () => {
  play = await startPlay();
  play.open(script);
  await play.answered();
});

afterAll(() => play.stop());

test('each piece of a set brings a reward once, and the whole set one more; then the second set is shown', async () => {
  expect(states(20_101, 20_113)).toEqual([State.before, State.before]);
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips');
  play.cheat('collect 5');
  await play.until(() => gifts.checkCanGetSingle(20_112) === State.earned);
  // Twelve pieces make twelve messages, and the last one has counted up to 12/12.
  expect([told.mock.calls.length, told.mock.lastCall![0]]).toEqual([12, expect.stringMatching(/Kích Hoạt Thành Công .*\(12\/12\)/)]);
  // What conditions count of a set.
  expect(Logics.commonLogic.dropEquipInfo[GROUPS.first]).toBe(12);
  const stones = Logics.itemLogic.checkItemCountInPackage(forgeStone);
  for (let id = 20_101; id <= 20_112; id++) claim(id);
  // Nothing is taken before the server has answered.
  expect(states(20_101, 20_113)).toEqual([State.earned, State.before]);
  await play.until(() => gifts.checkCanGetSingle(20_113) === State.earned);
  // The twelve pieces bring 120 stones together. With 12 rewards taken the first set stays in view
  // until the one for the whole is claimed too.
  expect([Logics.itemLogic.checkItemCountInPackage(forgeStone) - stones, gifts.set]).toEqual([120, GROUPS.first]);
  claim(20_113);
  await play.until(() => gifts.set === GROUPS.second);
});

test('what is not earned or was claimed before is refused, and stays as it was', async () => {
  const told = vi.spyOn(play.there, 'tip');
  // Sent by the proxy directly, because the module would hold both back and the server's own
  // refusal would never be seen.
  gifts.proxy.toAwardPrize(20_101);
  gifts.proxy.toAwardPrize(30_107);
  await play.until(() => told.mock.calls.length === 2);
  expect([told.mock.calls.flat(), states(30_107)]).toEqual([['Đã nhận thưởng này rồi', 'Chưa đủ điều kiện nhận thưởng'], [State.before]]);
});

test('the skill won by collecting strengthens Valdor gear, also after a lost line', async () => {
  const [ours] = valdor.totals;
  const share = (): number => ours.getAttribute(PropertyEnum.PROPERTY_ATK_PER);
  // The pieces are put into the bag as items, and having them there is what earns the marks.
  for (let id = 30_101; id <= 30_106; id++) play.there.bag.give(pieces.row(id)!.showitem!);
  await play.until(() => gifts.checkCanGetSingle(30_106) === State.earned);
  const before = share();
  for (let id = 30_101; id <= 30_106; id++) claim(id);
  await play.until(() => gifts.checkCanGetSingle(30_107) === State.earned);
  // The six claims only make the skill ready; the attribute must not grow before 30_107 itself is
  // claimed.
  expect(share()).toBe(before);
  claim(30_107);
  await play.until(() => share() === before + 100);
  // The server side has to reckon the same 100 from what it has saved.
  expect(feature.strengthens!(play.there.saved, play.there.world)).toContainEqual([PropertyEnum.PROPERTY_ATK_PER, 100]);
  // Emptied by hand, so that the bonus can return only through the marks that are asked for anew
  // after the reconnect.
  Logics.commonLogic.heavenVLEquipSkill = {};
  await play.reconnect();
  await play.until(() => share() === before + 100);
});
