/*
 * Plays the trial in a running test play: winning floors, sweeping, making and raising a bead, and
 * the change of the day. The cases share one play and build on each other, so their order counts:
 * the three floors won in the first and the bead made in the second are what later numbers rest
 * on. Some commands are sent past the module's own checks, to see them refused by the other side
 * as well.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { Sweep } from './ExpTestModule';
import * as feature from './index';
import { beads, sweepWorth, trialFloors } from './trial';
import { ExpTestRender } from './ui';
import { WorldEvent } from '#game/WorldEvent';

countsBy('exptrialshow', 'expjewelryenhance', 'expjewelryforge', 'synthesis');

const { module } = feature;
const STONE = 980_000_715;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 20');
  await play.until(() => Game.player.level === 20);
  // Calls to the map and to dialogs are replaced by stubs, so no dialog opens while floors are
  // played.
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, cancelAutoRun() {}, timeOverSuccussMap: () => false });
  Common.dlgMgr.openByName = (() => undefined) as never;
  play.open(feature);
  await play.answered();
});
afterAll(() => play.stop());

/**
 * Wins one floor from entering to leaving. Each step waits for the one before it, and the last
 * wait makes sure that the room is gone before another floor is entered. The progress has to equal
 * `floor`, so floors must be passed in turn.
 */
async function win(floor: number): Promise<void> {
  module.toFight(floor);
  await play.until(() => play.there.room?.copy);
  play.cheat('win');
  await play.until(() => module.floors.cleared === floor);
  Game.commander.duplicate.toExit();
  await play.until(() => !play.there.room?.copy);
}

test('floors are won in turn, and one sweep a day pays them all', async () => {
  const told = vi.spyOn(play.there, 'tip');
  expect([module.hassweepnum, typeof module.sweepRefusal(Sweep.single)]).toEqual([0, 'string']);
  // Both go past the module's refusals: a sweep with nothing won, and floor 2 before floor 1. Each
  // is answered with a tip, which makes two.
  Game.commander.duplicate.toQuickExpfight(7, 0, 1, Sweep.single);
  module.floors.enter(2);
  await play.until(() => told.mock.calls.length === 2);
  const stones = Logics.itemLogic.checkItemCountInPackage(STONE);
  for (const floor of [1, 2, 3]) await win(floor);
  // The first three floors bring 6, 7 and 8 stones, 21 together.
  await play.until(() => Logics.itemLogic.checkItemCountInPackage(STONE) === stones + 6 + 7 + 8);
  expect([module.hassweepnum, Logics.commonLogic.exptestPro, Logics.commonLogic.diffInfo[7]]).toEqual([1, 3, 3]);
  const gained = vi.spyOn(play.there.bag, 'give');
  module.toSweep(Sweep.single);
  await play.until(() => module.hassweepnum === 0);
  // One gift, worth the shares of floors 1 to 3 with no bead.
  expect(gained.mock.calls).toEqual([[7, sweepWorth(3, 0)]]);
  // The day's sweep is used up, so this one brings a third tip and no second gift.
  Game.commander.duplicate.toQuickExpfight(7, 3, 1, Sweep.single);
  await play.until(() => told.mock.calls.length === 3);
  expect(gained.mock.calls).toHaveLength(1);
});

test('a bead brings a second sweep, and its levels more from each; a double one takes its price', async () => {
  play.cheat('realmlevel 3');
  await play.until(() => Logics.commonLogic.realmlevel === 3);
  const stone = module.beadRefusal();
  expect(stone).toBeTypeOf('string');
  const { needitem } = (await import('./trial')).beadLevels.row(1)!;
  play.cheat(`give ${needitem} 30`);
  await play.until(() => Logics.itemLogic.checkItemCountInPackage(needitem) >= 30);
  Game.commander.item.upBead(1);
  // One sweep was already made today. The bead raises the day's number from 1 to 2, which leaves
  // 1.
  await play.until(() => module.hassweepnum === 1 && Logics.commonLogic.expjwery);
  const { atk, phydef, life } = beads.row(1)!;
  const { expAttribute: gains } = module;
  expect([gains.atk, gains.def, gains.life]).toEqual([atk, phydef, life]);
  // The best one is still to be made.
  expect(Logics.commonLogic.bestexpjwery).toBe(false);
  module.upBead();
  await play.until(() => module.beadnum === 1 && Logics.itemLogic.checkItemCountInPackage(needitem) === 0);
  const money = Game.player.baseemoney;
  if (money < 600) play.cheat('give 5 1000');
  await play.until(() => Game.player.baseemoney >= 600);
  // Read after the money was topped up, so that the price of 600 is the whole difference later on.
  const before = Game.player.baseemoney;
  const gained = vi.spyOn(play.there.bag, 'give').mockClear();
  module.toSweep(Sweep.double);
  await play.until(() => module.hassweepnum === 0 && Game.player.baseemoney === before - 600);
  expect(gained.mock.calls).toEqual([[7, sweepWorth(3, 1, 2)]]);
  // The first level adds 10 percent, and the sweep counts twice: 2 * 1.1 = 2.2.
  expect(sweepWorth(3, 1, 2)).toBe(Math.floor(2.2 * sweepWorth(3, 0)));
});

test('whoever is strong enough for a floor and far below its master reads that, and nothing calls him there', () => {
  const { next } = module;
  // Exactly the power that the floor asks for, so what changes between the two rounds is the
  // mocked `isCompeletVL` alone.
  const power = vi.spyOn(Game.player, 'fightPower', 'get').mockReturnValue(trialFloors.row(next)!.softcondition);
  const complete = vi.spyOn(Logics.commonLogic, 'isCompeletVL').mockReturnValue(true);
  const cell = stage.addChild(Object.assign(new ExpTestRender(), { dataSource: next }));
  const isCalled = [true, false].map((isHigh) => {
    complete.mockReturnValue(isHigh);
    cell.draw();
    return [module.canWin(next), cell.__tisp.visible, cell.__labPower.innerHTML.includes('#6bff1b')];
  });
  // Has to be compared before the mocks are restored: `unmet` must still give the reason that the
  // second round has drawn.
  expect([isCalled, cell.__labPower.innerHTML]).toEqual([
    [
      [true, true, true],
      [false, false, false],
    ],
    expect.stringContaining(module.floors.unmet(next)!.desc),
  ]);
  cell.destroy();
  for (const spy of [power, complete]) spy.mockRestore();
});

test('beside the sweeps the server tells no floor', () => {
  // The message carries a 0 beside the sweeps. The progress must stay at 3 in spite of it, while
  // the used sweeps become 1.
  Common.evtMgr.dispatch(ModuleEvent.trialhall_queryback, [7, 0, 1]);
  expect([module.floors.cleared, module.floors.used]).toEqual([3, 1]);
});

test('a new day brings the sweeps back', async () => {
  // The day changes on the host first, so that the queries sent at midnight are answered for the
  // new day. Two sweeps are then free: the daily one and that of the bead.
  play.host.world.beginServerDay(2);
  module.execute(WorldEvent.midNight, []);
  await play.until(() => module.floors.used === 0 && module.hassweepnum === 2);
});
