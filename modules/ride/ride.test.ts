/*
 * Plays mounts, pellets, riding and saddles against a local server. All tests share one play and
 * run in order: QILIN, got and chosen in one, is ridden, raised and charged with in later ones.
 * Requests go out through the module as from its pages, and `play.until` waits for the answers;
 * where the server's own refusal is wanted, the request is sent past the client's checks.
 * `play.there` is the same player as the server sees him.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { OTHERSYSTEMTYPE } from '#game/activity/activityKinds';
import { systemValues } from '#game/activity/systemValues';
import { Common } from '#game/Common';
import { workOut } from '#game/data/Followed';
import { Game } from '#game/Game';
import { ItemPosition } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { MOUNT } from '#game/looks/RideLogic';
import { spiritStatuses } from '#game/looks/spirits';
import { ModuleEvent } from '#game/ModuleEvent';
import { EquipForgeAction } from '#game/net/commands/EquipForgeAction';
import { StatusAct } from '#game/net/WorldRecords';
import { StatusType } from '#game/status/StatusType';
import * as hxui from '#modules/hxui/index';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { saddleType } from '#sandbox/tables/itemtype.saddles';
import * as ride from './index';
import { forging, grading } from './saddles';
import { EquipOptDialog } from './ui/EquipOptDialog';

const { module } = ride;
const [CRANE, QILIN, DRAGON] = [100, 102, 161];
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 120');
  play.open(hxui);
  play.open(ride);
});
afterAll(() => play.stop());

test('a mount is owned once for both its pages, then grows in steps and stars; a legend begins with two stars', async () => {
  play.cheat('mounts 50');
  // The stones that the cheat gives must have come before the mount can be raised.
  await play.until(() => module.steps.canRaise(DRAGON));
  // Not owned yet, so this raise gets the mount; the one further down takes its first step.
  module.steps.raise(DRAGON);
  await play.until(() => module.stars.own(DRAGON));
  expect(module.stars.own(DRAGON)!.star).toBe(2);
  // Copied now as a number, to be compared after step and star have grown.
  const { atk } = play.there.strength;
  module.steps.raise(DRAGON);
  module.stars.raise(DRAGON);
  await play.until(() => module.steps.own(DRAGON)!.star === 1 && module.stars.own(DRAGON)!.star === 3);
  // Another one that begins behind it changes nothing of the best.
  module.steps.raise(CRANE);
  await play.until(() => module.stars.own(CRANE));
  // DRAGON has three stars; CRANE, told later, has fewer and must not lower the best.
  expect(systemValues.get(OTHERSYSTEMTYPE.RIDELEVEL)).toBe(3);
  expect(play.there.strength.atk).toBeGreaterThan(atk);
  // Suits that it belongs to count both.
  await play.until(() => Logics.commonLogic.rideSkins[DRAGON]?.atk === module.steps.totals[DRAGON].atk + module.stars.totals[DRAGON].atk);
});

test('a pellet makes stronger for good; one that the pack lacks is refused', async () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips');
  const { life } = play.there.strength;
  module.pellets.eat(0);
  await play.until(() => module.pellets.eaten[0]);
  const { total } = module.pellets;
  // The first pellet gives 3750 life and 750 each of attack and defence, and the player's strength
  // on the server grows by the same life.
  expect([total.life, total.atk, total.def, play.there.strength.life - life]).toEqual([3750, 750, 750, 3750]);
  // Taken away on the server; the client must hear of it before it can refuse by itself.
  play.there.bag.take(module.pellets.items[1], 50);
  await play.until(() => !module.pellets.waits(1));
  told.mockClear();
  module.pellets.eat(1);
  // Checked without waiting, so the refusal comes from the client and not from an answer.
  expect(told).toHaveBeenCalledOnce();
});

test('one mount is ridden, whichever window it was chosen in', async () => {
  module.steps.raise(QILIN);
  await play.until(() => module.steps.own(QILIN));
  module.steps.wear(QILIN);
  await play.until(() => Logics.statusLogic.hasStatus(play.there.id, StatusType.mounted));
  play.cheat('looks 5');
  await play.until(() => hxui.module.looks.isWorn(QILIN));
  hxui.module.looks.wear(CRANE);
  // The status carries 100 x mount: 10000 for CRANE.
  await play.until(() => Logics.statusLogic.getStatus(play.there.id, StatusType.mounted)?.value === 100 * CRANE);
  await play.until(() => module.steps.worn() === CRANE);
  // The choice made among the looks takes the place of the one made here.
  expect(module.steps.isWorn(QILIN)).toBe(false);
  // A function, since the record has to be read anew at each look.
  const told = (): unknown => hxui.module.waiGuanHxInfo[QILIN].isVision;
  await play.until(() => !told());
  module.steps.wear(QILIN);
  await play.until(told);
  // Nor does one that was chosen before come back with its next star.
  play.cheat('looks 4');
  play.cheat(`stones ${CRANE} 50`);
  await play.until(() => hxui.module.looks.canRaise(CRANE));
  hxui.module.looks.raise(CRANE);
  await play.until(() => hxui.module.looks.own(CRANE)!.star === 5);
  Common.evtMgr.dispatch(ModuleEvent.hxInitPlay3D);
  // CRANE has grown, but QILIN was chosen last and stays the one ridden and shown.
  expect([module.steps.worn(), hxui.module.waiGuanHxInfo[CRANE].isVision]).toEqual([QILIN, 0]);
});

test('who turns into a spirit gets off, and no way is long enough for him to mount', async () => {
  const [spirit] = spiritStatuses;
  const { rideLogic, statusLogic } = Logics;
  rideLogic.upMount();
  await play.until(() => rideLogic.carrier === QILIN);
  play.cheat(`status ${spirit} 1 60`);
  await play.until(() => !rideLogic.carrier);
  // Hands the status to the client directly, so that mounting can be checked at once, without a
  // round to the server.
  const turn = (id: number): void => statusLogic.onStatusAction({ id, roleId: play.there.id, infos: [[spirit, 1, 0, 1, 1, 0]] });
  turn(StatusAct.add);
  expect(rideLogic.sendRidingAction(MOUNT, false)).toBe(false);
  turn(StatusAct.remove);
  // The cheat had set the status on the server, too, so it is taken off there as well.
  play.cheat(`status ${spirit}`);
  expect(rideLogic.sendRidingAction(MOUNT, false)).toBe(true);
});

test('key R leads the owner of mounts to the window where he chooses one', () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockClear();
  const { unrealType } = Logics.rideLogic;
  Logics.rideLogic.onRiding(0);
  // Without looks of his own the player has mounts only in the ride window, and that is the one he
  // must be led to.
  const looks = vi.spyOn(hxui.module.looks, 'owned', 'get').mockReturnValue({});
  Logics.rideLogic.doMount();
  expect(told.mock.calls).toEqual([['Hãy chọn thú cưỡi ở trang Thú Cưỡi trước']]);
  looks.mockRestore();
  // The next test needs the mount that was chosen before.
  Logics.rideLogic.onRiding(unrealType);
});

test('with its third skill the chosen mount now and then charges whoever was struck', async () => {
  // Only the call is of interest; no mount has to be drawn.
  const charge = vi.spyOn(module.charge, 'showMount').mockImplementation(() => {});
  const { there, host } = play;
  module.steps.wear(QILIN);
  await play.until(() => module.steps.isWorn(QILIN));
  const monster = there.room!.addMonster({ type: 20_010, column: there.column, row: there.row });
  // The charge comes by chance, so one blow proves nothing; 800 make it all but certain when the
  // skill is there.
  const strike = (): void => { for (let blow = 0; blow < 800; blow++) host.world.struck(there, monster, 2); };
  strike();
  // Without the third skill not one of the 800 blows did harm, so any harm later comes from the
  // charge.
  expect(monster.life).toBe(monster.table.life);
  // Each raise waits for its answer, since the next one builds on the star reached; with four
  // stars the third skill can be chosen.
  while (module.stars.own(QILIN)!.star < 4) {
    const { star } = module.stars.own(QILIN)!;
    module.stars.raise(QILIN);
    await play.until(() => module.stars.own(QILIN)!.star > star);
  }
  const redrawn = vi.fn();
  // `workOut` notes what `skillsOf` reads, so that `redrawn` is called when the shown skill
  // changes. Index 2 is the third skill, which has a `show` only once it is active.
  workOut({ dataChanged: redrawn }, () => module['skillsOf'](QILIN))[2].show!();
  await play.until(() => module['skillsOf'](QILIN)[2].note);
  expect(redrawn).toHaveBeenCalled();
  strike();
  expect(monster.life).toBeLessThan(monster.table.life);
  // Others tell of the harm alone.
  if (!host.state.habits) await play.until(() => charge.mock.calls[0]?.[0] === monster.id);
});

test('many mounts come in several lists; one that no table has is left out, and the one behind it is read; one chosen among the looks stays chosen', () => {
  Logics.rideLogic.onRiding(CRANE);
  // A 0 for the ridden mount and an empty list must leave the choice as it is.
  module.onMounts(0, []);
  expect(Logics.rideLogic.unrealType).toBe(CRANE);
  module.onMounts(QILIN, [{ id: 999, step: 1, star: 1, skill: 0 }, { id: QILIN, step: 7, star: 4, skill: 0 }]);
  module.onMounts(QILIN, [{ id: DRAGON, step: 0, star: 0, skill: 0 }]);
  // 999 is dropped, while QILIN, listed behind it, gets its step 7.
  expect([module.steps.own(999), module.steps.own(QILIN)]).toEqual([undefined, { star: 7 }]);
});

test('a saddle is raised to what its make bears, and counts with its set', async () => {
  const { ITEMPOSITION_RIDING_BEGIN: first } = ItemPosition;
  play.cheat('saddles 1 500');
  await play.until(() => Logics.itemLogic.itemPack.countOf(saddleType(3, 0)));
  // `commonLevel` is a getter, so this keeps the number from before the set; `total` stays the
  // live object.
  const { commonLevel, saddles: total } = module;
  for (const place of [0, 1, 2, 3]) {
    const item = Logics.itemLogic.getItemByType(saddleType(place, 0))!;
    Logics.itemLogic.useItem(item);
    // Each piece must be worn before the next is used, or the set might be counted too early.
    await play.until(() => Logics.itemLogic.itemEquip.get(first + place));
  }
  const own = (key: 'atk' | 'def' | 'life') =>
    total.positions.reduce((sum, position) => sum + (Logics.itemLogic.itemEquip.get(position)!.typeData[key] ?? 0), 0);
  // What is left after the pieces' own values comes from the whole set: 100 attack, 100 defence
  // and 1000 life.
  expect([total.atk - own('atk'), total.def - own('def'), total.life - own('life')]).toEqual([100, 100, 1000]);
  // A whole set also raises the skill of all mounts.
  expect(module.commonLevel).toBe(commonLevel + 1);
  // Stops one level below 30, the most that this piece bears, so that the presses below meet the
  // limit.
  while (forging.level(first) < 29) {
    const level = forging.level(first);
    forging.raise(first);
    await play.until(() => forging.level(first) > level);
  }
  const refused = vi.spyOn(play.there, 'tip').mockClear();
  const dialog = stage.addChild(Object.assign(new EquipOptDialog(), { data: first }));
  // Two quick presses.
  for (let press = 0; press < 2; press++) dialog.__btnRun.event(Events.click);
  await play.answered();
  dialog.destroy();
  // Of two presses only the first may reach the server: the level is 30, no tip was given, and
  // both ways of raising now tell why they refuse.
  expect([forging.level(first), refused.mock.calls, typeof forging.refusal(first), typeof grading.refusal(first)]).toEqual([30, [], 'string', 'string']);
  // Sent past the dialog, this shows that the server keeps the limit by itself, too.
  Game.commander.item.sendMsgEquip11Params(EquipForgeAction.EquipForgeAction_RidingEquipForging, 1, first);
  await play.until(() => refused.mock.calls.length);
  // A better make of the same piece bears a grade, which the first one did not.
  play.cheat('saddles 2');
  await play.until(() => Logics.itemLogic.getItemByType(saddleType(0, 1)));
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(saddleType(0, 1))!);
  await play.until(() => grading.can(first));
  grading.raise(first);
  await play.until(() => grading.level(first) === 1);
  // After one grade this make has reached its limit as well.
  expect(typeof grading.refusal(first)).toBe('string');
});
