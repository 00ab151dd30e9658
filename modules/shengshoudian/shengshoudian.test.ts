/*
 * Plays the temple through against a test world: visit times, a fight with its prizes, shared
 * maps, the event's dot and the privilege dialog. All tests share one play, set up a minute before
 * the 13:00 visit, and later ones build on the time and state that earlier ones leave. Some steps
 * go through the world and its cheats, others dispatch a notice or call the module's private
 * methods directly.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { privileges } from '#game/items/activationTables';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { templeBeasts } from '#sandbox/wilderness';
import { visitAt } from './beasts';
import * as privilege from '#modules/valdprivilege/index';
import * as feature from './index';

const { module } = feature;
const [MINUTE, HOUR] = [60_000, 3_600_000];
const beast = templeBeasts[1];
let play: TestPlay;

/**
 * Skips forward to a time of day. The added 24 hours keep the remainder from going negative: from
 * 17:00 to 13:00 it skips 20 hours.
 */
const clock = (dayMs: number): void => {
  const { world } = play.host;
  world.skip((dayMs - world.dayTimeMs + 24 * HOUR) % (24 * HOUR));
};

beforeAll(async () => {
  play = await startPlay();
  clock(12 * HOUR + 59 * MINUTE);
  play.cheat('level 300');
  await play.until(() => Game.player.level === 300);
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, mapId: 1103 });
  // Too weak for each of them alone.
  vi.spyOn(Logics.fightBossLogic, 'reach').mockReturnValue(2);
  play.open(feature);
  await play.until(() => module.rows[0].id === beast.id);
});
afterAll(() => play.stop());

// A visit's end is exclusive: 13:29 still belongs to 13:00, while 13:30 already gives 17:00. After
// the last visit the result runs past midnight, so 33 is 24 + 9.
test.each([
  { at: 8 * HOUR + 59 * MINUTE, from: 9 },
  { at: 13 * HOUR + 29 * MINUTE, from: 13 },
  { at: 13 * HOUR + 30 * MINUTE, from: 17 },
  { at: 21 * HOUR + 30 * MINUTE, from: 33 },
])('at $at the visit of $from h counts', ({ at, from }) => {
  expect(visitAt(at)).toMatchObject({ from: from * HOUR, to: from * HOUR + 30 * MINUTE });
});

test('at 13:00 the player is called; the beast falls once a visit, and half an hour later it is gone', async () => {
  const { there } = play;
  const called = vi.spyOn(Logics.notifyLogic, 'showRemind').mockReturnValue(undefined as never);
  expect([module.living(), module.refusal(module.rows[0])]).toEqual([[], 'Thánh Thú chưa tới']);
  clock(13 * HOUR);
  await play.until(() => called.mock.calls.length);
  // Runs the reminder's own callback, which has to bring the player to the beast's map.
  called.mock.calls[0][0].callback!();
  await play.until(() => there.room?.id === beast.map);
  play.cheat('slay');
  await play.until(() => module.awardstr.length === 1 && module.living().length === 0);
  expect(module.awardstr[0]).toMatchObject({ name: there.name, level: 300 });
  // Whoever has won something meanwhile stands there by his level.
  Common.evtMgr.dispatch(FightBossNotify.SHENGSHOUBOSSNEWAWARD, 'Lan-299-5-4*1|Thu-301-5-4*1');
  expect(module.awardstr.map(({ level }) => level)).toEqual([301, 300, 299]);
  // The beast fell after its visit began, so returnOf looks on from the end of that visit: 13:30
  // leads to 17:00.
  expect(module.returnOf() - Common.timMgr.getTargetTime(0)).toBe(17 * HOUR);
  clock(17 * HOUR + MINUTE);
  await play.until(() => module.living()[0]?.id === templeBeasts[2].id);
  // Others have slain it: when its time is over, the next one takes its place all the same.
  module['onState'](1, 2, `${templeBeasts[2].id}-0-0`);
  // Sets the timer for the end of the visit again; when it fires, the module waits LATE_MS and
  // asks who comes next.
  module['recount']();
  clock(17 * HOUR + 30 * MINUTE);
  await play.until(() => module.rows[0].id === templeBeasts[0].id);
});

test('on a map that several beasts share he finds the one that is there, and the way out', () => {
  const { mapLogic } = Logics;
  const { mapId } = mapLogic;
  Object.assign(mapLogic, { mapId: MapIdConst.SHENGSHOUDIANBOSS, isshengshoudian: () => true });
  // The id in the text takes precedence over the one beastRow would work out from the offset; the
  // 1 after it marks the beast as alive.
  module['onState'](1, 5, `${beast.id + 4}-1-0`);
  module['recount']();
  expect([module.isInMap(mapLogic.mapId), module.bossesOn(mapLogic.mapId).map(({ id }) => id)]).toEqual([true, [beast.id + 4]]);
  // The play is shared, so the map is put back for the tests that follow.
  Object.assign(mapLogic, { mapId, isshengshoudian: () => false });
});

test('gifts of the event call to the temple, not what it sells', () => {
  // canGainCount stays 1 in both rounds, so only hasGift can make the difference to the dot.
  const event = { canGainCount: 1, hasGift: false, follow: () => event };
  const running = vi.spyOn(Logics.funnyActLogic, 'running').mockReturnValue([event] as never);
  const isLit = [false, true].map((hasGift) => {
    event.hasGift = hasGift;
    module.dots.count();
    return module.dots.has('aside');
  });
  // Restored before the check, so that a failure does not leave the mock behind.
  running.mockRestore();
  expect(isLit).toEqual([false, true]);
});

test('a privilege of the temple is announced by what brought it, and not again after a login', async () => {
  const opened = vi.fn();
  Object.assign(Common, { dlgMgr: { openByName: opened } });
  play.open(privilege);
  await play.answered();
  play.cheat('privilege 4021');
  await play.until(() => opened.mock.calls.length);
  expect(opened.mock.calls).toEqual([['shengshoudian', 'ShengsDianTqDialog', privileges.row(4021)!.needitem]]);
  expect(Logics.commonLogic.valdPrivilege).toContain(4021);
  await play.reconnect();
  await play.answered();
  // The count is still 1 after the reconnect, though the player holds the privilege.
  expect(opened).toHaveBeenCalledTimes(1);
});
