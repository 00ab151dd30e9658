/*
 * Plays the feature against a started host, with cheats to set up the player and `until` to wait
 * for the client to catch up. The tests share one play, one module and the list of opened dialogs,
 * and they build on each other: the ticket test brings the player to the first land's map, and the
 * closing test later expects him to be taken out of it. Dialogs are not built; only their names
 * are recorded.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { holyLands } from '#sandbox/bossFamilies';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';
import { landOn, LANDS, nightsLeft } from './lands';
import { ScrollAnswer } from './scrolls';
import { TICKET, UplevBossModule } from './UplevBossModule';

const { module } = feature;
const riding = holyLands[0];
const [small, great] = riding.bosses.map(({ id }) => id);
const weapon = holyLands[6].bosses[0].id;
let play: TestPlay;
let opened: string[];

/** The client learns where the player is. */
const arrive = (mapId: number): void => {
  Object.assign(Logics.mapLogic, { mapId });
  module.onMapChanged();
};

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 300');
  await play.until(() => Game.player.level === 300);
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, mapId: 1103 });
  vi.spyOn(Logics.fightBossLogic, 'reach').mockReturnValue(0);
  vi.spyOn(Logics.notifyLogic, 'showRemind').mockImplementation(() => undefined);
  opened = [];
  // Stands in for the dialog manager, so a test can wait for a dialog by its name alone.
  Common.dlgMgr.openByName = ((_feature: string, name: string) => void opened.push(name)) as never;
  // At nine o'clock: by night the lands of all servers rest.
  const { world } = play.host;
  // 33 hours is nine o'clock of the next day, which keeps the difference positive. At 10:00 the
  // skip is 23 hours; at 08:00 it is 25 hours, which the remainder cuts to 1.
  world.skip((33 * 3_600_000 - world.dayTimeMs) % 86_400_000);
  // Land and closing time depend on the client's clock, so it has to follow the skip before the
  // feature is opened.
  await play.until(() => Math.abs(Common.timMgr.serverTime - world.nowMs) < 5000);
  play.open(feature);
  await play.until(() => Logics.commonLogic.helperBossArr[3]?.length);
});
afterAll(() => play.stop());

// Day 9 gives the same as day 1, and day 16 the same as day 8: the lands come round every eight
// days.
test.each([
  [0, 0, 0],
  [1, 1, 2],
  [2, 1, 1],
  [3, 2, 2],
  [6, 3, 1],
  [8, 4, 1],
  [9, 1, 2],
  [16, 4, 1],
])('on day %i land %i is open, for %i nights', (day, land, nights) => {
  // On day 0 the `&&` yields 0 itself, so `nightsLeft` is not called for a day on which no land is
  // open.
  expect([landOn(day), day && nightsLeft(day)]).toEqual([land, nights]);
});

test('the open land leads to its best bosses; those of the others are nowhere', () => {
  const best = Logics.commonLogic.helperBossArr[3];
  expect([module.land, best.every((id) => module.getBossInfo(id)!.bomb === 2), module.refusal(module.getBossInfo(weapon))]).toEqual([
    landOn(Common.timMgr.openServerDay),
    true,
    'Tầng này chưa mở',
  ]);
  expect([...module.layers.keys()]).toEqual([1, 2, 3, 4, 5, 6]);
  // One boss may ask for more than the first of his layer.
  const open = module.getBossInfo(best[0])!;
  // The changed copy shows that a boss's own `unlockid` is checked even when his layer is open.
  expect([module.refusal(open), module.refusal({ ...open, unlockid: 1 })]).toEqual([undefined, expect.any(String)]);
});

test('the land calls nobody to bosses whose drops have no grade', () => {
  const called = [1, 0].map((grade) => {
    // A module of its own for each grade keeps the replaced `rows` away from the shared one.
    const family = new UplevBossModule();
    vi.spyOn(family, 'rows', 'get').mockReturnValue(module.rows.map((row) => ({ ...row, bomb: grade })));
    return family.candidates().length > 0;
  });
  expect(called).toEqual([true, false]);
});

test('the sixth fight sends him out, a ticket lets him stay, and a seventh ticket is refused', async () => {
  module.toFight(great);
  await play.until(() => play.there.room?.id === riding.map);
  arrive(riding.map);
  play.cheat('holytries 6');
  await play.until(() => opened.includes('UplevbossExitDialog'));
  expect([module.leavesAtMs > 0, Logics.commonLogic.sjsdhasChallege]).toEqual([true, 6]);
  const use = async (amount: number, left: number): Promise<void> => {
    Logics.itemLogic.batchUseItemAllCount(TICKET, amount);
    await play.until(() => module.left === left);
  };
  play.cheat(`give ${TICKET} 7`);
  // All six fights are used up, so six of the seven tickets can be turned into fights.
  await play.until(() => module.mostTickets === 6);
  await use(1, 1);
  expect(module.leavesAtMs).toBe(0);
  await use(5, 6);
  const told = vi.spyOn(play.there, 'tip').mockClear();
  // Six fights are left already, so this wait ends at once. The refusal has to be awaited through
  // the tip that follows.
  await use(1, 6);
  await play.until(() => told.mock.calls.length);
  // Of seven tickets, one and then five were used; the refused one stays in the bag.
  expect(play.there.bag.count(TICKET)).toBe(1);
});

test('a scroll opens a box of the open land', async () => {
  const { scroll } = module;
  module.openScrolls();
  // Without a scroll in the bag, the dialog that would use one does not open.
  expect(opened).not.toContain('JuanOpenDialog');
  play.cheat(`give ${scroll} 5`);
  await play.until(() => Logics.itemLogic.checkItemCountInPackage(scroll) === 5);
  for (let i = 1; i <= 5; i++) {
    Game.commander.msgAction.toQueryMijuanShow(scroll);
    // Each request waits until the former one is counted, so the count rises by one per turn.
    await play.until(() => module.mijuanInfo[scroll] === i);
  }
  await play.until(() => opened.includes('BoxAwardDialog'));
  // Five opened boxes reach the first step of the land, but not the second.
  expect([module.isComlete(module.land, 1), module.isComlete(module.land, 2)]).toEqual([true, false]);
});

test('however often the open land is asked for, he is warned a minute before it closes, taken out, and finds the next one open', async () => {
  const { world } = play.host;
  const told = vi.spyOn(module, 'toLeave');
  module.curHolyLandOpenRule();
  module.curHolyLandOpenRule();
  // Drops the names from earlier tests, so that only a new message box can end the wait below.
  opened.length = 0;
  // Stops 59 seconds before the end, just inside the last minute. The next skip of 60 seconds then
  // passes the end by about one.
  world.skip(module.holyLandEndTime - world.nowMs - 59_000);
  await play.until(() => opened.includes('MessageBoxDialog'));
  expect(told).not.toHaveBeenCalled();
  const before = module.land;
  world.skip(60_000);
  await play.until(() => told.mock.calls.length);
  expect(told).toHaveBeenCalledWith(true);
  await play.until(() => module.land === before + 1 && play.there.room?.id !== riding.map);
  // The land can change before the rows of its bosses are in place, so the layers are awaited
  // separately.
  await play.until(() => module.layers.get(1)!.some(({ id }) => id === weapon));
  expect(module.refusal(module.getBossInfo(small))).toBe('Tầng này chưa mở');
});

test('a higher layer is open on its day, not on the one before', () => {
  const today = vi.spyOn(Common.timMgr, 'openServerDay', 'get');
  // Brackets reach the method past its access modifier. Layer 4 is still closed on day 16 and open
  // on day 17.
  const closed = [16, 17].map((day) => {
    today.mockReturnValue(day);
    return module['whyClosed'](4, undefined) !== undefined;
  });
  // Gives the real day back to the tests that follow.
  today.mockRestore();
  expect(closed).toEqual([true, false]);
});

test('scrolls are counted by the codes of their lands, whatever the order in which these open', () => {
  // The counts 1 to 4 are chosen to equal the codes of the lands, so a count filed under the wrong
  // scroll shows up as a mismatch.
  module['onScrolls']({ param1: ScrollAnswer.opened, param2: 1, param3: 2, param4: 3, param5: 4 } as never);
  expect(LANDS.map(({ code, scroll }) => module.mijuanInfo[scroll] === code)).toEqual([true, true, true, true]);
});
