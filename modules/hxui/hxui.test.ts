/*
 * Plays the looks window against a running game: cheats give stones, looks and states, the module
 * or its proxy asks, and `until` waits for what the answers change. Some wishes go straight
 * through the proxy, past the checks of the module, to see `play.there` refuse them. The tests
 * share one player and build on each other: the mount raised in the first is ridden in the second,
 * and the weapon put on in the third is what the fourth finds worn. Moving or skipping one
 * therefore changes what later ones start from.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Effect } from '#game/actors/Effect';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { StatusType } from '#game/status/StatusType';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { HXEName } from './HXEName';
import { membersOf } from './HXModule';
import * as hxui from './index';
import { veinStep } from '#game/looks/divineLooks';
import { HXIsUralDialog } from './ui/HXIsUralDialog';
import { HXSkillPreDialog } from './ui/HXSkillPreDialog';
import { LingMaiDialog } from './ui/LingMaiDialog';

countsBy('skinunrealstar');

const { module } = hxui;
const QILIN = 102;
/** Grades bring it. */
const UNTOLD = 211;
let play: TestPlay;
/**
 * No test restores this spy, and spying again hands back the same one with its old calls; clearing
 * it lets a test count from here.
 */
const tips = () => vi.spyOn(Logics.messageLogic, 'showSystemTips').mockClear();
const stones = (look: number, amount: number) => play.cheat(`stones ${look} ${amount}`);

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 30');
  play.open(hxui);
  // The looks arrive some time after the start. Look 400 being owned is the sign that they are
  // here, so the tests can read them at once.
  await play.until(() => module.looks.own(400));
});
afterAll(() => play.stop());

test('a look is owned for its stones, and grows with further ones to its top', async () => {
  const { looks } = module;
  stones(QILIN, 2);
  await play.until(() => Logics.itemLogic.checkItemCountInPackage(970_020_102) === 2);
  expect([looks.canRaise(QILIN), looks.ready()]).toEqual([false, []]);
  // The server refuses as well.
  const refused = vi.spyOn(play.there, 'tip');
  module.proxy.toUpStar(QILIN);
  await play.until(() => refused.mock.calls.length);
  // With the two from before that makes 18. Six raises, from activation to star 5, use them up, as
  // the last count of 0 shows.
  stones(QILIN, 1 + 15);
  await play.until(() => module.dots.has('up', QILIN));
  expect(looks.own(QILIN)).toBeUndefined();
  const { fightPower } = Game.player.playerBaseAttribute;
  const { life } = play.there.strength;
  for (const star of [0, 1, 2, 3, 4, 5]) {
    looks.raise(QILIN);
    // Pressed again before an answer can have come. The round still waits for the very next star,
    // so a raise that counted twice could leave it waiting for a star already passed.
    looks.raise(QILIN);
    // Star 0 is a look just activated; one that is not owned gives undefined here, so the first
    // round cannot end too early.
    await play.until(() => looks.own(QILIN)?.star === star);
    // What its stone promises.
    if (!star) expect(Game.player.playerBaseAttribute.fightPower - fightPower).toBe(Item.fromTypeId(970_020_102).typeData.combateff);
  }
  expect([looks.next(QILIN), looks.totals[QILIN].atk, Logics.itemLogic.checkItemCountInPackage(970_020_102)]).toEqual([undefined, 180, 0]);
  expect([Game.player.playerBaseAttribute.fightPower > fightPower, play.there.strength.life - life]).toEqual([true, 1800]);
});

test('a mount is worn, then ridden when nothing forbids it', async () => {
  const { rideLogic, statusLogic } = Logics;
  const isMounted = () => statusLogic.hasStatus(Game.player.id, StatusType.mounted);
  const told = tips();
  expect(isMounted()).toBe(false);
  rideLogic.doMount();
  play.cheat(`status ${StatusType.stunned} 1 60`);
  await play.until(() => statusLogic.hasStatus(Game.player.id, StatusType.stunned));
  module.wear(QILIN);
  // Past the client too.
  module.proxy.toUpHuanHua(QILIN);
  await play.until(() => module.looks.worn(1) === QILIN);
  rideLogic.doMount();
  const refused = vi.spyOn(play.there, 'tip').mockClear();
  module.proxy.toRide(8);
  await play.until(() => refused.mock.calls.length);
  play.cheat(`status ${StatusType.stunned}`);
  await play.until(() => !statusLogic.hasStatus(Game.player.id, StatusType.stunned));
  expect([isMounted(), told.mock.calls.length]).toEqual([false, 3]);
  rideLogic.doMount();
  await play.until(isMounted);
  // The status names the look that is ridden: 100 * 102 = 10200.
  expect(statusLogic.getStatus(Game.player.id, StatusType.mounted)!.value).toBe(100 * QILIN);
  // Who has chosen another one in the saddle asks for it as well.
  const ridden = vi.spyOn(module.proxy, 'toRide');
  module.onUpHuanHua(QILIN);
  expect(ridden.mock.calls).toEqual([[8]]);
  // The looks come again after each wish, and mount nobody.
  rideLogic.doMount();
  await play.until(() => !isMounted());
  module.proxy.toQueryHxInfo();
  module.proxy.toUpStar(QILIN);
  // That nobody gets mounted cannot be waited for. The stone is asked for last, and its arrival
  // marks the moment to look.
  stones(101, 1);
  await play.until(() => Logics.itemLogic.checkItemCountInPackage(970_020_101) === 1);
  expect(isMounted()).toBe(false);
});

test('a look that is not owned, or has too few stars, is not worn', async () => {
  const told = tips();
  module.wear(201);
  play.cheat('looks 0');
  await play.until(() => module.looks.own(460));
  module.wear(460);
  module.proxy.toUpHuanHua(460);
  // Asked for last and allowed, so once 201 is worn the wish for 460 is taken to have had its
  // turn; part 4 still wears nothing then.
  module.wear(201);
  await play.until(() => module.looks.worn(2) === 201);
  expect([told.mock.calls.map(([text]) => text), module.looks.worn(4), play.there.looks.godarmsType]).toEqual([
    ['Vui lòng kích hoạt trước', 'Hóa Hình này đạt 1 Sao có thể Ảo Hóa'], 0, 201,
  ]);
});

test('a look that has just been won is put on at once, though the list of looks is still on its way', () => {
  const asked = vi.spyOn(module.proxy, 'toUpHuanHua').mockReturnValue();
  const dialog = stage.addChild(Object.assign(new HXIsUralDialog(), { data: { look: UNTOLD } }));
  dialog.__btn2.event(Events.click);
  expect(asked.mock.calls).toEqual([[UNTOLD]]);
  dialog.destroy();
  // One that is told of is put on, and left on where he wears it by now.
  const wear = vi.spyOn(module, 'wear').mockReturnValue(true);
  for (const look of [460, module.looks.worn(2)]) {
    const other = stage.addChild(Object.assign(new HXIsUralDialog(), { data: { look } }));
    other.__btn2.event(Events.click);
    other.destroy();
  }
  // Look 460 is owned but not worn, so it goes through `wear`; the worn weapon leads to no call,
  // since `wear` would take it off.
  expect(wear.mock.calls).toEqual([[460]]);
  // Later tests need the real methods of this shared module.
  wear.mockRestore();
  asked.mockRestore();
});

test('veins grow until their water ends, and wake their skill together', async () => {
  const { looks } = module;
  const own = () => looks.own(130)!;
  const before = looks.totals[130].life;
  for (const vein of [1, 2, 3, 4]) play.cheat(`give ${970_020_900 + vein} 6`);
  await play.until(() => module.dots.has('veins', 1304));
  for (const vein of [1, 2, 3]) {
    while (module.raiseVein(1300 + vein, false)) {
      const { [`lingmai${vein}` as 'lingmai1']: level } = own();
      await play.until(() => own()[`lingmai${vein}` as 'lingmai1'] > level);
      // `level` is the one before the raise: going from 0 to 1 leaves 5 - 0 = 5 of the six stones,
      // going from 5 to 6 leaves none.
      await play.until(() => Logics.itemLogic.checkItemCountInPackage(970_020_900 + vein) === 5 - level);
    }
  }
  // Of the fourth it takes two a level, and of a look that is not owned none.
  module.proxy.toUpLingMai(130, 4);
  await play.until(() => own().lingmai4 === 1);
  // Three veins at 6 and the fourth at 1 bring 6 * 120 + 80 = 800 life, yet `veinStep` is still 0.
  expect([own().lingmai1, own().lingmai3, veinStep(130, own()), looks.totals[130].life - before]).toEqual([6, 6, 0, 6 * 120 + 80]);
  // One whose vein has grown is owned, though the server has not told of it yet.
  module.onUpLingMai(QILIN + 1, 2, 1);
  expect(looks.own(QILIN + 1)).toMatchObject({ star: 0, isVision: 0, lingmai1: 0, lingmai2: 1 });
});

test('who stops raising a vein and begins anew at once asks no faster; one that he turns to meanwhile is not raised', async () => {
  const asked = vi.spyOn(module, 'raiseVein').mockReturnValue(true);
  const dialog = stage.addChild(Object.assign(new LingMaiDialog(), { data: 1301 }));
  dialog.__btnRun.event(Events.click);
  // `raiseVein` is mocked, so no answer follows from it; the event that the dialog goes on with is
  // dispatched by hand.
  Common.evtMgr.dispatch(HXEName.setEffLingMai);
  for (let press = 0; press < 2; press++) dialog.__btnRun.event(Events.click);
  const pause = async (): Promise<void> => {
    const { serverTime } = Common.timMgr;
    await play.until(() => Common.timMgr.serverTime - serverTime > 400);
  };
  await pause();
  expect(asked).toHaveBeenCalledTimes(2);
  dialog.__veins.press(2);
  Common.evtMgr.dispatch(HXEName.setEffLingMai);
  await pause();
  expect(asked).toHaveBeenCalledTimes(2);
  dialog.destroy();
  asked.mockRestore();
});

test('a suit is put on at one press, and once all its looks have their last star it brings its skill', async () => {
  const told = tips();
  const suit = 2_085_001;
  module.activateSuit(suit);
  const refused = vi.spyOn(play.there, 'tip').mockClear();
  module.proxy.toUpActiveSuitSkill(suit);
  await play.until(() => refused.mock.calls.length);
  // It can be worn before. One of it is worn already, and stays on.
  play.cheat('looks 4');
  await play.until(() => membersOf(suit).every((look) => module.looks.own(look)?.star === 4));
  const [weapon] = membersOf(suit);
  module.wear(weapon);
  await play.until(() => module.looks.worn(2) === weapon);
  // A second press at once would take it off again.
  for (let i = 0; i < 2; i++) module.wearSuit(suit);
  await play.until(() => [1, 2, 3, 4].every((part) => membersOf(suit).includes(module.looks.worn(part))));
  // Once it is on, the next press counts.
  module.wear(weapon);
  await play.until(() => module.looks.worn(2) !== weapon);
  const asked = vi.spyOn(module.proxy, 'toUpHuanHua');
  // The spy still lets the wish through; it shows that `wearSuit` asks at once, before an answer
  // can come.
  module.wearSuit(suit);
  expect(asked).toHaveBeenCalled();
  asked.mockRestore();
  play.cheat('looks 5');
  await play.until(() => module.dots.has('suits', suit));
  // One tip in the whole test so far. The last star alone brings no skill: `skillArr` stays empty
  // until the suit is activated.
  expect([told.mock.calls.length, module.skillArr]).toEqual([1, []]);
  module.activateSuit(suit);
  await play.until(() => module.skillArr.includes(suit));
  await play.until(() => !module.dots.has('suits', suit));
});

test("the preview of a suit's skill shows one effect after the other, over and over", async () => {
  const begun: (readonly [name: string, effect: Effect])[] = [];
  // Nothing is loaded, so no effect ends by itself; the test keeps the instance with its name and
  // fires `complete` on it. An ordinary function is needed to get at `this`.
  const reload = vi.spyOn(Effect.prototype, 'reload').mockImplementation(function (this: Effect, name) { begun.push([String(name), this]); });
  const preview = stage.addChild(Object.assign(new HXSkillPreDialog(), { data: { skill: 2_081_001, preview: 'one-two' } }));
  for (let count = 1; count <= 3; count++) {
    await play.until(() => begun.length === count);
    begun[count - 1][1].event(Events.complete);
  }
  // 'one-two' holds two names: after index 1 comes (1 + 1) % 2 = 0, the first again.
  expect(begun.map(([name]) => name).slice(0, 3)).toEqual(['one', 'two', 'one']);
  preview.destroy();
  reload.mockRestore();
});
