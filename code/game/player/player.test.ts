/*
 * Drives the player's logics (attributes, levels, VIP, cards, recharge, purchases, name and
 * identity) through logins, server records and events, then compares what they asked for, opened
 * or stored. Before each test a fresh setup by testGame gets small tables, a server clock at noon
 * and an empty package; the tests add stubs for the screens and messages they touch. Time moves
 * mainly through pass, which advances timers and frames together. Requests and opened dialogs land
 * in one shared list, which askedOf filters by name. State carries over between the steps of a
 * test, so their order is part of the scenario.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { Sprite } from '#engine/Sprite';
import { storage } from '#engine/storage';
import { Effect } from '#game/actors/Effect';
import { Common } from '#game/Common';
import { workOut } from '#game/data/Followed';
import { asked, heard, testGame } from '#game/data/testGame';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import * as ownWay from '#game/map/ownWay';
import { MapIdConst } from '#game/map/MapIdConst';
import { ModuleEvent } from '#game/ModuleEvent';
import { ActionAnswer } from '#game/net/ActionAnswer';
import { changeNameAnswer } from '#game/net/UtilRecords';
import { heldAmount } from '#game/shop/costs';
import { XByteArray } from '#game/net/XByteArray';
import { WorldEvent } from '#game/WorldEvent';
import { nameRefusal } from './ChangeNameLogic';
import { vipGains, vipLevels } from './levels';
import { attributeChange, PlayerAttrib as Key } from './PlayerAttrib';
import { isNoticeable } from './PlayerLogic';
import { VipCardEName } from './VipCardEName';
import { LanderInfoCheakAPI } from '#core/LanderInfoCheakAPI';

const HOUR = 3_600_000;
// Noon of 10 March 2026 in the server's zone.
const NOON = Date.UTC(2026, 2, 10, 5);

// The faked system clock starts at the same instant that beforeEach gives to the server clock, so
// the two agree when the first test begins.
beforeAll(() => void vi.useFakeTimers({ now: NOON }));
afterAll(() => void vi.useRealTimers());

/**
 * Timers run first, then one single frame that covers the whole span. A test that needs timers and
 * frames to alternate has to call this several times with short spans.
 */
function pass(ms: number): void {
  vi.advanceTimersByTime(ms);
  frames.step(ms);
}

/**
 * Parameters that a test leaves out keep the defaults of a new ActionAnswer.
 */
function answer(values: Partial<ActionAnswer>): ActionAnswer {
  return Object.assign(new ActionAnswer(), values);
}

/** The names of what was asked of the server and of shared screens, with their values. */
const askedOf = (name: string) => asked.filter(([called]) => called === name).map(([, ...values]) => values);

/** Presses a button of the question that was opened last. */
function press(button: number): void {
  // With the call's name cut off, the values are feature, dialog name and parameters, so index 2
  // holds the handler. A dialog must have been opened before, or at(-1) is undefined and this
  // throws.
  (askedOf('openByName').at(-1)![2] as { handler(button: number): void }).handler(button);
}

/**
 * Counts by item type. One object serves the whole run and is emptied before each test, not
 * replaced.
 */
const pack: Record<number, number> = {};

beforeEach(() => {
  // Later expectations rest on these rows: levels 1 and 2 differ by 20 atk, 1 def and 150 life,
  // and vipprize has no row for level 3.
  testGame({
    levupexp: { 1: { id: 1, atk: 10, def: 1, life: 100, exp: 5 }, 2: { id: 2, atk: 30, def: 2, life: 250, exp: 5 } },
    vipprize: { 1: { id: 1 }, 4: { id: 4 } },
    virtualitem: { 5: { id: 5, name: 'KNB' }, 8: { id: 8, name: 'Quân Công' } },
  });
  // In minutes: 420 is seven hours, which turns 05:00 UTC into 12:00 on the server.
  Common.timMgr.serverTimeZone = 420;
  Common.timMgr.serverTime = NOON;
  for (const type of Object.keys(pack)) delete pack[Number(type)];
  Logics.itemLogic.checkItemCountInPackage = (type) => pack[type] ?? 0;
});

describe('changes of the role', () => {
  let lines: string[];
  // The player takes the new values before the event goes out, so a listener that reads
  // Game.player finds them there. Several pairs in one call arrive as one list, as in a single
  // message of the server.
  const change = (...changes: [key: number, value: number][]) => {
    const list = changes.map(([key, value]) => ({ key, value }));
    Game.player.updateFromArray(list);
    Common.evtMgr.dispatch('player_attribute_change_from_server', Game.player.id, list);
  };

  beforeEach(() => {
    lines = [];
    Logics.messageLogic.vItemConsumeShow = (_channel, _id, text) => void lines.push(text);
    Object.assign(Game.player, { id: 5, level: 1, baseemoney: 100 });
    // Sets the baseline for differences: with 100 KNB in both records, a change to 110 counts as a
    // gain of 10.
    Game.player.oldPlayer.update(Game.player);
  });

  // The log lines compare with the amount just before: 100 to 110 is a gain of 10, 110 to 90 a
  // cost of 20. Both changes fall into one span of 200 ms, so the screens hear a single event at
  // its end. A difference of 0 takes the wording of a cost.
  test('money is told in the log at once, to the screens once a burst', () => {
    const told = heard(`player_attribute_change${Key.ATTRIB_EMONEY}`);
    change([Key.ATTRIB_EMONEY, 110]);
    change([Key.ATTRIB_EMONEY, 90], [Key.ATTRIB_PAYAMOUNT, 1]);
    expect(lines).toEqual(['Nhận 10 KNB', 'Tiêu hao 20 KNB']);
    pass(199);
    expect(told).toHaveLength(0);
    pass(1);
    expect(told).toHaveLength(1);
    change([Key.ATTRIB_JUNGONG, 0]);
    expect(lines.at(-1)).toBe('Tiêu hao 0 Quân Công');
  });

  // The outcome does not simply grow with the gain: 10 and 20 float, 15 between them shows
  // nothing, and 21 opens a dialog instead of floating.
  test.each([[10, 'float'], [15, ''], [20, 'float'], [21, 'dialog']])('once KNB fly, a gain of %i shows: %s', (gain, shown) => {
    const float = vi.fn();
    Logics.mainScreenLogic.addEffectFontVir = float;
    Logics.commonLogic.isShowFlyYuanBao = true;
    change([Key.ATTRIB_EMONEY, 100 + gain]);
    expect([float.mock.calls.length, askedOf('openByName').length]).toEqual([shown === 'float' ? 1 : 0, shown === 'dialog' ? 1 : 0]);
  });

  // The first change carries the level alone and is recorded; the second brings experience along
  // and is not, though both are told as pairs of old and new level.
  test('a new level is told with the one before, and recorded when nothing else has changed', () => {
    const levels = heard('player_attribute_level_change');
    const record = vi.fn();
    Object.assign(Logics.mainLogic, { trackUpLev: vi.fn(), uploadTARecord: record });
    change([Key.ATTRIB_LEV, 2]);
    change([Key.ATTRIB_LEV, 3], [Key.ATTRIB_EXP, 0]);
    expect([levels, record.mock.calls.length]).toEqual([[[1, 2], [2, 3]], 1]);
    const notice = vi.fn();
    Logics.messageLogic.showCombatPower = notice;
    // Stands in for the wait after a login, during which a change of combat power gives no notice.
    Object.assign(Logics.playerLogic, { isSettled: true });
    Game.player.oldPlayer.lastFightPower = 1;
    Object.defineProperty(Game.player, 'fightPower', { value: 500 });
    Logics.playerLogic.updateCombatPower();
    // The list holds what the level brought in atk, def and life, row 2 less row 1: 30 - 10 = 20,
    // 2 - 1 = 1 and 250 - 100 = 150. Level 3, which was reached last, has no row and adds nothing.
    expect(notice.mock.calls).toEqual([[500, 1, [20, 1, 150]]]);
  });

  test('a level gained while the line was lost is told at the next login', () => {
    const levels = heard('player_attribute_level_change');
    // The level is set without any change event, as after a lost line. The first login finds the
    // level of the baseline, the second finds 2 after 1 and tells it, and the third finds nothing
    // new.
    for (const level of [1, 2, 2]) {
      Game.player.level = level;
      Logics.playerLogic.execute(WorldEvent.loginOk, []);
    }
    expect([levels, Logics.playerLogic.playerLevelAttribute.life]).toEqual([[[1, 2]], 250]);
  });

  test('so is money: what asks for it hears at the next login', () => {
    const login = () => Logics.playerLogic.execute(WorldEvent.loginOk, []);
    login();
    // Lets the event that the first login may have set off go out before anyone listens, so that
    // the counts below belong to the second login.
    pass(200);
    const price = { dataChanged: vi.fn() };
    // workOut ties price to the amount it reads, so dataChanged must be called when that amount is
    // announced. The amount is then set directly, and the login is the one thing that can announce
    // it.
    workOut(price, () => heldAmount(ItemResource.SPECIAL_EMONEY));
    const told = heard(attributeChange(Key.ATTRIB_EMONEY));
    Game.player.baseemoney = 500;
    login();
    pass(200);
    expect([price.dataChanged.mock.calls.length, told.length]).toEqual([1, 1]);
  });

  test('what a login brings is no gain in combat power', () => {
    const notice = vi.fn();
    Logics.messageLogic.showCombatPower = notice;
    let power = 1000;
    // A getter, so that each step can change the power by assigning to the variable.
    Object.defineProperty(Game.player, 'fightPower', { get: () => power });
    const change = (to: number) => {
      power = to;
      Logics.playerLogic.updateCombatPower();
    };
    // Each of the following steps lifts one obstacle at a time: the login, the paused server, the
    // features still loading. Until all are gone a new power is taken in silently, which is why
    // the one notice compares 9500 with 9000 and not with 1000.
    Game.server = { paused: true } as typeof Game.server;
    // What has come before the login is done is no gain, either.
    change(3000);
    Logics.playerLogic.execute(WorldEvent.loginOk, []);
    pass(1);
    change(5000);
    pass(9000);
    Game.server = { paused: false } as typeof Game.server;
    change(8000);
    // Features are still on their way.
    pass(9000);
    change(9000);
    // On a device where he has not played nothing tells yet how strong he is.
    storage.remove(`power.${Game.player.id}`);
    // The number shown before things have settled comes from storage under the player's id, so
    // without that entry there is none to show.
    expect(Logics.playerLogic.shownPower).toBeUndefined();
    Logics.distributeLogic.hasLoaded = true;
    // The notices begin after a quiet span once everything has loaded; a change made before it has
    // passed would be taken in silently like the earlier ones.
    pass(3000);
    change(9500);
    expect(notice.mock.calls.map(([now, before]) => [now, before])).toEqual([[9500, 9000]]);
    // Nor does the number beside his name count up at the next one.
    Logics.playerLogic.execute(WorldEvent.loginOk, []);
    // The power has already dropped to 2000 here, yet 9500 stays on show until the span after the
    // login has passed. The value is read now, because the later check sees the state after the
    // wait.
    change(2000);
    const shown = [Logics.playerLogic.shownPower];
    // What asks for his power counts it as well.
    expect(Logics.commonLogic.fightPower).toBe(9500);
    const told = heard(ModuleEvent.commonConditionChange);
    pass(3000);
    expect([...shown, Logics.playerLogic.shownPower]).toEqual([9500, 2000]);
    // Conditions that depend on power must be asked again when the shown number moves from 9500 to
    // 2000, hence the event.
    expect(told).toContainEqual([9]);
  });

  // A change counts from 0.05 percent of the old value on, in either direction: 500 of 1e6 and 5
  // of 1e4 just reach it, while 40,000 of 1e8 is 0.04 percent and falls short. A start from 0
  // gives no notice, however large the new value.
  test.each([
    [0, 900, false], [1e6, 1e6 + 400, false], [1e6, 1e6 + 500, true], [1e4, 1e4 + 5, true],
    [1e8, 1e8 - 40_000, false], [1e8, 1e8 - 50_000, true], [7, 7, false],
  ])('combat power from %i to %i is worth a notice: %s', (before, now, noticed) => {
    expect(isNoticeable(before, now)).toBe(noticed);
  });
});

// Three attempts after one login make a single request. The next login permits another, so the
// total equals the number of logins.
test('a second profession that the server keeps closed is asked for once a login', () => {
  for (let login = 1; login <= 2; login++) {
    Logics.playerLogic.execute(WorldEvent.loginOk, []);
    for (let i = 0; i < 3; i++) Logics.playerLogic.switchProf(1, 0, 0);
    expect(askedOf('toOpenProf')).toHaveLength(login);
  }
});

test('VIP: the first record opens nothing, a new level does once he has closed what he looks at; awards by bit', () => {
  const { driverLogic, vipLogic } = Logics;
  Common.moduleMgr.getScreen = (_feature, _name, use) => use(null);
  vi.spyOn(ownWay, 'isEngaged').mockReturnValue(false);
  // While this returns true the player counts as busy with something, and the dialog has to wait.
  // Turning it to false further down lets the dialog open within 3 seconds.
  const looks = vi.spyOn(driverLogic, 'isHeld').mockReturnValue(true);
  const changes = heard(ModuleEvent.openFunDataChange);
  vipLogic.onVipInfo(2, 0, 0);
  vipLogic.onVipInfo(3, 0, 0);
  expect([vipLogic.checkIsHasAward(4), askedOf('openByName')]).toEqual([false, []]);
  vipLogic.onVipInfo(4, 10, 0);
  // Level 4 has a row in vipprize and its bit is not set, so its award waits; level 3 is reached
  // too but has no row. Three records give two events, as the level rose twice.
  expect([vipLogic.checkIsHasAward(4), vipLogic.checkIsHasAward(3), Logics.commonLogic.viplev, changes.length]).toEqual([true, false, 4, 2]);
  pass(3000);
  expect(askedOf('openByName')).toEqual([]);
  looks.mockReturnValue(false);
  pass(3000);
  vipLogic.onVipInfo(4, 20, 0b1000);
  // The bit of level n is n - 1, so 0b1000 marks the award of level 4 as taken. The rises to 3 and
  // 4 came while he was busy, and one dialog with the last level stands for both.
  expect([vipLogic.checkIsHasAward(4), vipLogic.progress, askedOf('openByName')]).toEqual([false, 20, [['vip', 'VipResultDialog', 4]]]);
});

test('a VIP level beyond the table keeps what its last one gives', () => {
  // toBe demands the very row of the table, not an equal copy.
  expect(vipGains(99)).toBe(vipLevels.rows().at(-1));
});

test('a new role is faster for its first half hour, also after a lost line', () => {
  const add = vi.spyOn(Logics.statusSimulatorLogic, 'addStatus').mockReturnValue(undefined as never);
  // Reads as 11:50 on 10 March 2026, ten minutes before the test's noon, so 20 of the 30 minutes
  // are left at the first login.
  Object.assign(Game.player, { createDate: 2603101150 });
  // The waits add up: the second login comes about 11 minutes after creation and leaves 19, the
  // third about 41 minutes after it and gets no status. Rounding swallows the 3 seconds spent in
  // each round.
  const lasts = [0, 1, 30].map((minutes) => {
    pass(minutes * 60_000);
    add.mockClear();
    Logics.newcomerLogic.execute(WorldEvent.loginOk, []);
    pass(3000);
    return add.mock.calls.map(([, , ms]) => Math.round(Number(ms) / 60_000));
  });
  expect(lasts).toEqual([[20], [19], []]);
  add.mockRestore();
});

describe('privilege cards', () => {
  // A function, because the body of describe runs before beforeEach has set up the game, and one
  // test sets it up anew in the middle.
  const cards = () => Logics.vipCardLogic;

  test('run out at their end, and say so', () => {
    const reminders = vi.spyOn(Logics.notifyLogic, 'showRemind').mockReturnValue();
    cards().execute(WorldEvent.loginOk, []);
    cards().onVipCardInfo(1, 20260310130000);
    cards().onVipCardInfo(2, 20260310130000);
    cards().onVipCardInfo(3, 20260320120000);
    // Days are rounded up: one hour left counts as 1, and exactly ten days count as 10.
    expect([1, 2, 3].map((kind) => cards().calLastDay(kind))).toEqual([1, 1, 10]);
    // The end itself no longer belongs to the card: one millisecond before 13:00 it is held, at
    // 13:00 it is not. isActivetd stays true afterwards, since it tells that there was a card at
    // all.
    pass(HOUR - 1);
    expect(cards().hasCard(1)).toBe(true);
    pass(1);
    expect([1, 2, 3].map((kind) => [cards().hasCard(kind), cards().isActivetd(kind)])).toEqual([[false, true], [false, true], [true, true]]);
    expect(reminders.mock.calls.map(([{ params }]) => params)).toEqual([1, 2]);
    pass(10 * 24 * HOUR);
    expect([cards().hasCard(3), reminders.mock.calls.length]).toEqual([false, 3]);
  });

  test('midnight brings the gifts of both cards anew', () => {
    cards().execute(WorldEvent.loginOk, []);
    const taken = (): boolean[] => [1, 2].map((kind) => cards().monthCard(kind).isTaken);
    // For these records param1 is 1, param2 the kind of card, param3 the last day as yymmdd, and
    // param4 tells whether today's gift is taken.
    for (const param2 of [1, 2]) Common.evtMgr.dispatch(ModuleEvent.monthandseasoncardinfo, answer({ param1: 1, param2, param3: 260_320, param4: 1 }));
    const before = taken();
    cards().execute(WorldEvent.midNight, []);
    expect([before, taken()]).toEqual([[true, true], [false, false]]);
  });

  test('the icon of the direct-buy gift goes when its offer ends', () => {
    const icon = { isShow: false };
    // Replaced before the login, so that an icon registered from then on is this plain object,
    // whose isShow can be read.
    Logics.mainScreenLogic.registerIcon = () => icon as never;
    cards().execute(WorldEvent.loginOk, []);
    // With param1 at 3, param2 is no kind but the end of the offer, 13:00, one hour away.
    Common.evtMgr.dispatch(ModuleEvent.monthandseasoncardinfo, answer({ param1: 3, param2: 20260310130000 }));
    expect(icon.isShow).toBe(true);
    pass(HOUR);
    expect(icon.isShow).toBe(false);
  });

  test('a trial is told once, also after a lost line or on a new page, and its end offers a card to who has none', () => {
    const shown = vi.spyOn(cards(), 'showTrialView').mockReturnValue();
    Common.moduleMgr.getScreen = (_feature, _name, use) => use(Object as never);
    for (let i = 0; i < 2; i++) cards().onVipCardInfo(9, 20260310130000);
    // Forgets the end, as a new page would. The first showing must still be remembered from
    // somewhere else, or the same trial would be announced a second time.
    Object.assign(cards(), { trialEnd: 0 });
    cards().onVipCardInfo(9, 20260310130000);
    expect(shown.mock.calls.filter(([isFirst]) => isFirst)).toHaveLength(1);
    pass(HOUR);
    // The record of a trial already over arrives again and must not open the dialog a second time.
    cards().onVipCardInfo(9, 20260310130000);
    expect(askedOf('openByName').map(([, name]) => name)).toEqual(['PickAllRemindDialog']);
    // With a running card the end of the next trial at 14:00 opens nothing, so the count stays at
    // 1.
    cards().onVipCardInfo(1, 20260320120000);
    cards().onVipCardInfo(9, 20260310140000);
    pass(HOUR);
    expect(askedOf('openByName')).toHaveLength(1);
  });

  test('the corner tells of a trial in all maps that follow, but not of one that was over before the login', () => {
    const getScreen = (Common.moduleMgr.getScreen = vi.fn());
    // The calls are cleared after the hour, so that the result speaks of the map change alone and
    // not of screens fetched while the trial ran.
    const tells = (end: number): boolean => {
      cards().onVipCardInfo(9, end);
      pass(HOUR);
      getScreen.mockClear();
      cards().onMapChanged({ mapId: 1, pMapId: 1 });
      return getScreen.mock.calls.some(([, name]) => name === 'TiyanView');
    };
    // The cases share one clock. The first trial ended a day before it was told. The second is
    // told at 13:00 and ends at 14:00, just when the map changes, and the corner still tells of
    // it, because it was running when the record came.
    expect([20260309120000, 20260310140000].map(tells)).toEqual([false, true]);
  });

  test('an item that makes a card last for good calls as it comes, but not who never had the card', () => {
    const icon = { bubble: 0 };
    Logics.mainScreenLogic.getRegisterNotifyData = () => icon as never;
    cards().execute(WorldEvent.loginOk, []);
    const itemTypeId = 980_001_074;
    // An end of 0 means that he has never had the card, the other end lies nine days back. The
    // item is taken away before each record and counted again before the event, so a handler that
    // looks into the package finds 1.
    const calls = [0, 20260301120000].map((end) => {
      pack[itemTypeId] = 0;
      cards().onVipCardInfo(1, end);
      pack[itemTypeId] = 1;
      Common.evtMgr.dispatch(ItemEvents.ITEM_CLIENT_ADDED, { itemTypeId } as Item, 1);
      return icon.bubble;
    });
    expect(calls).toEqual([0, 1]);
  });

  test.each([
    ['the silver card gives it, whatever he had before', 1, [false, true], [true, true]],
    ['the golden card leaves it to him', 2, [false, true], [false, true]],
    ['none has it without a card', 0, [false, true], [false, false]],
  ])('picking up over the whole screen: %s', (_name, held, kept, found) => {
    // Tells of all three kinds, with an end of 0 for those not held, as a full set of records
    // would.
    const tellCards = (): void => [1, 2, 3].forEach((kind) => cards().onVipCardInfo(kind, kind === held ? 20260320120000 : 0));
    // The settings that the server keeps come before the cards or behind them.
    for (const order of [[0, 1], [1, 0]]) {
      expect(kept.map((pickInFullScreen) => {
        // Each combination needs a fresh game, or the setting left by the one before would decide
        // the result. The clock is set again as well, since the end of a card is compared with it.
        testGame();
        Common.timMgr.serverTime = NOON;
        const answers = [tellCards, () => Logics.hookLogic.load(JSON.stringify({ pickInFullScreen }))];
        for (const i of order) answers[i]();
        return Logics.hookLogic.hookSet.pickInFullScreen;
      })).toEqual(found);
    }
  });

  test('features that a card serves ask anew when it begins, lasts longer or ends, not when a login tells of it again', () => {
    const told = heard(ModuleEvent.vip_change);
    // The event follows a change of the end, not the arrival of a record: nothing to nothing is
    // silent, then come the start, a repeat without event, five days more, and the end.
    const counts = [0, 20260320120000, 20260320120000, 20260325120000, 0].map((end) => {
      cards().onVipCardInfo(1, end);
      return told.length;
    });
    expect(counts).toEqual([0, 1, 1, 2, 3]);
  });

  // Each record of this kind sends an event. The first finds a card but has no record before it to
  // compare with, so it says false; the third follows one with an end of 0 and says true.
  test('the king card is new only after a record without one', () => {
    const told = heard(VipCardEName.refreshButtons);
    for (const end of [20260320120000, 0, 20260320120000]) cards().onVipCardInfo(3, end);
    expect(told.map(([, isKingNew]) => isKingNew)).toEqual([false, false, true]);
  });

  test.each([
    ['today', 260310, 1], ['tomorrow', 260311, 2], ['yesterday', 260309, -1], ['none', 0, -1],
  ])('a month card whose last day is %s', (_day, last, left) => {
    cards().execute(WorldEvent.loginOk, []);
    // At any time of the day, midnight included.
    for (const time of [NOON, NOON - 12 * HOUR, NOON + 12 * HOUR - 1]) {
      Common.timMgr.serverTime = time;
      Common.evtMgr.dispatch(ModuleEvent.monthandseasoncardinfo, answer({ param1: 1, param2: 1, param3: last, param4: 0 }));
      expect([cards().monthcardlast, cards().isMonthCared]).toEqual([left, left > 0]);
    }
  });
});

test('recharge since an activity began counts the days that are known', () => {
  const { rechargeLogic } = Logics;
  // Amounts come in hundredths. Past days are rounded down to whole units (199 gives 1, 250 gives
  // 2), and params left out count as 0.
  rechargeLogic.onOldDayRecharge(answer({ param1: 199, param2: 250, param3: 1000, param6: 100 }));
  rechargeLogic.onDailyRechargeAndCost(answer({ param3: 150 }));
  // Today's 150 keeps its fraction as 1.5. From 8 March on, 1.5 + 1 + 2 = 4.5; with a start of 0
  // all known days count, 1.5 + 1 + 2 + 10 + 0 + 0 + 1 = 15.5. A need that is met exactly counts
  // as reached.
  const since = (start: number) => [1.5, 4.5, 14.5, 15.5].filter((need) => rechargeLogic.onActTimeRecharge(start, need));
  expect(rechargeLogic.oldrechargearr).toEqual([1, 2, 10, 0, 0, 1]);
  expect([since(260310), since(260308), since(0)]).toEqual([[1.5], [1.5, 4.5], [1.5, 4.5, 14.5, 15.5]]);
});

// Three pieces cover a price of 3, so a question opens, once for two calls, and button 1 sends
// 300, the price times 100. A price of 4 exceeds them and goes to direct payment.
test('a purchase is paid from the quota when that covers it, and only once', () => {
  const { daBaoBiLogic } = Logics;
  pack[960000403] = 3;
  for (let i = 0; i < 2; i++) daBaoBiLogic.toCharge(3, 301);
  expect(askedOf('openByName')).toHaveLength(1);
  press(1);
  daBaoBiLogic.toCharge(4, 301, 'Quà');
  daBaoBiLogic.toCharge(4, 301, 'Quà');
  // A second call for the same product within one second is dropped; after it the product can be
  // bought again.
  pass(1000);
  daBaoBiLogic.toCharge(4, 301, 'Quà');
  expect([askedOf('toDaBaoBi'), askedOf('buyDirect')]).toEqual([[[1, 300, 301], [2]], [[301, 'Quà', 4], [301, 'Quà', 4]]]);
  // payDirect leaves the quota aside, though 3 would cover a price of 2. The purchase of 301 just
  // before does not hold up 701, but the repeat of 701 is dropped.
  for (let i = 0; i < 2; i++) daBaoBiLogic.payDirect(2, 701, 'Ngọc');
  expect(askedOf('buyDirect').slice(2)).toEqual([[701, 'Ngọc', 2]]);
});

test('what the server counts is asked for when it has changed', () => {
  const { daBaoBiLogic, rechargeLogic, vipCardLogic } = Logics;
  Game.player.baseemoney = 100;
  rechargeLogic.execute(WorldEvent.loginOk, []);
  const has = (baseemoney: number): void => {
    Game.player.baseemoney = baseemoney;
    Common.evtMgr.dispatch(attributeChange(Key.ATTRIB_EMONEY));
  };
  const [bought, daily, total] = ['queryBought', 'toQueryDailyRechargeAndCost', 'queryRecharge'];
  // Run in order, as each moment starts from the amounts that the last one left: 100 to 150 is a
  // gain and asks nothing, 150 to 120 is spending and asks for the daily figures. The sequence of
  // the questions is compared, too.
  const moments: [act: () => void, questions: unknown[][]][] = [
    [() => has(150), []],
    [() => has(120), [[daily]]],
    [() => Common.evtMgr.dispatch(attributeChange(Key.ATTRIB_PAYAMOUNT)), [[total], [daily], [bought], ['toDaBaoBi', 2]]],
    [() => daBaoBiLogic.useDaBaoBi(5, 2), [['toDaBaoBi', 4, 5, 2], ['toDaBaoBi', 3]]],
    [() => vipCardLogic.toGainVipCardReward(2), [['toSendVipCardActions', 2, 2], ['toSendVipCardActions', 3]]],
    [() => vipCardLogic.askUsed(980_001_071), [['toQueryVipCardInfo']]],
  ];
  for (const [act, questions] of moments) {
    // asked keeps growing, so each moment is judged by what was added after this length.
    const before = asked.length;
    act();
    expect(asked.slice(before).filter(([name]) => name !== 'queryClientText')).toEqual(questions);
  }
});

test('the tribulation strikes six times, and never outside its map', () => {
  const life: number[] = [];
  Logics.mainScreenLogic.updateShowLife = (shown) => void life.push(shown!);
  // Each strike takes 900, which is 15 percent of 6000, so six of them lead from 5100 down to 600
  // and leave him alive.
  vi.spyOn(Logics.commonLogic, 'playerMaxLife', 'get').mockReturnValue(6000);
  Logics.storyLogic.player = { position: {}, mapX: 0, mapY: 0, awardJointPose: () => ({ worldPosition: () => ({}) }) } as never;
  Object.assign(Common, {
    mapCamera: { projectToScreen: () => ({ x: 0, y: 0 }), unprojectXZFromMap: () => ({ x: 0, y: 0, z: 0 }) }, scene3D: { addChild() {} },
  });
  Logics.effectFont.show = () => {};
  Game.uiSprite = new Sprite();
  // Reports the effect as complete at once, so that the strikes do not wait for resources to load.
  vi.spyOn(Effect.prototype, 'reload').mockImplementation(function (this: Effect) {
    this.event(Events.complete);
  });
  const place = vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(MapIdConst.REALMDUJIEMAP);

  Logics.playerLogic.showLeidian();
  pass(1200);
  expect(life).toEqual([5100, 4200]);
  // Leaving the map after two strikes must stop the rest and clear what was drawn, even though 5
  // more seconds pass.
  place.mockReturnValue(1);
  pass(5000);
  expect([life.length, Game.uiSprite.numChildren]).toEqual([2, 0]);

  place.mockReturnValue(MapIdConst.REALMDUJIEMAP);
  Logics.playerLogic.showLeidian();
  // Short steps give a frame after every 1200 ms. The 12 seconds leave room for more than six
  // strikes, so the list also proves that they stop, and that the count began anew after the
  // broken run.
  for (let second = 0; second < 10; second++) pass(1200);
  expect(life.slice(2)).toEqual([5100, 4200, 3300, 2400, 1500, 600]);
});

describe('a new name', () => {
  // The longest name has 12 characters: ten letters and two digits pass, a third digit is too
  // much. A letter with its accent counts as one.
  test.each([
    ['', StringTable.typeName], ['Lan Anh', StringTable.nameHasWrongLetters], ['Lan-Anh', StringTable.nameHasWrongLetters],
    ['LanAnh99', undefined], ['ThảoNguyên12', undefined], ['ThảoNguyên123', StringTable.nameTooLong],
  ])('"%s" is refused: %s', (name, refusal) => {
    expect(nameRefusal(name)).toBe(refusal);
  });

  test('is asked for when the publisher agrees, or says nothing for a second', async () => {
    // Collects the resolver of each request, so that a test decides when, or whether, the
    // publisher replies.
    const answers: ((response: Response) => void)[] = [];
    vi.stubGlobal('fetch', vi.fn(() => new Promise((done) => answers.push(done))));
    const { changeNameLogic } = Logics;
    const attempt = (name: string) => changeNameLogic.changeName(name, 77);
    const reply = async (text: string, status = 200) => {
      answers.at(-1)!(new Response(text, { status }));
      // Moves no time, but lets the promises behind the response run to their end before the next
      // step.
      await vi.advanceTimersByTimeAsync(0);
    };
    attempt('Im');
    pass(999);
    expect(askedOf('changeName')).toEqual([]);
    pass(1);
    Game.webParam.checkName = 'http://publisher/name';
    attempt('Lan');
    await reply('1');
    attempt('Mai');
    await reply('0');
    // Silence for a second lets the request through; the refusal that follows comes too late and
    // opens no dialog. The two dialogs are those for Mai, who was refused, and Sen, where status
    // 503 says that the check failed.
    attempt('Cúc');
    pass(1000);
    await reply('0');
    pass(1000);
    vi.spyOn(console, 'warn').mockReturnValue();
    attempt('Sen');
    await reply('', 503);
    Game.webParam.checkName = '';
    vi.unstubAllGlobals();
    expect([askedOf('changeName'), askedOf('openByName').length]).toEqual([[[1, 77, 0, 'Im'], [1, 77, 0, 'Lan'], [1, 77, 0, 'Cúc']], 2]);
    expect(JSON.stringify(askedOf('openByName')[1])).toContain('Chưa kiểm tra được tên');
  });

  test('is taken over from the answer unless another has it', () => {
    Game.player.playerName = 'Lan';
    const plate = { dataChanged: vi.fn() };
    workOut(plate, () => Game.player.playerName);
    const take = (result: number) => {
      const body = new XByteArray();
      changeNameAnswer.write(body, { act: 1, reserved: 0, result, name: 'Mai' });
      // Writing leaves the position at the end, and the handler reads from the current one.
      body.pos = 0;
      Logics.changeNameLogic.onAction(body);
      return Game.player.playerName;
    };
    const reported = vi.spyOn(LanderInfoCheakAPI, 'postName').mockReturnValue();
    // The refusal comes first and must leave name, plate and report untouched; result 0 then
    // changes each of them once.
    expect([take(2), take(0), plate.dataChanged.mock.calls.length]).toEqual(['Lan', 'Mai', 1]);
    expect(reported.mock.calls).toEqual([['Mai', Game.player.id]]);
    reported.mockRestore();
  });
});

describe('identity', () => {
  const proof = () => Logics.playerLogic.realName;

  // Ten Chinese characters pass and eleven do not, one is too few, and a name in Latin letters
  // needs more than one word. In an 18-digit number the last sign checks the rest: the weighted
  // sum of the first 17 is 167, and 167 mod 11 = 2 calls for X, in either case, so the one ending
  // in 1 is refused.
  test.each([
    ['王', '11010519491231002X', StringTable.wrongFullName],
    ['Lan', '11010519491231002X', StringTable.wrongFullName],
    ['王'.repeat(11), '11010519491231002X', StringTable.wrongFullName],
    ['王小明', '1101051949123100', StringTable.wrongIdNumber],
    ['王小明', '110105194912310021', StringTable.wrongIdNumber],
    ['王小明', '11010519491331002X', StringTable.wrongIdNumber],
    ['Nguyễn Văn An', '001099012345', undefined],
    ["H'Hen Niê", '11010519491231002X', undefined],
    ['An 2', '001099012345', StringTable.wrongFullName],
    ['王 An', '001099012345', StringTable.wrongFullName],
    ['Nguyễn Văn An', '901099012345', StringTable.wrongIdNumber],
    ['王小明', '11010519491231002x', undefined], ['王'.repeat(10), '11010519491231002X', undefined],
  ])('%s, %s: %s', (name, id, refusal) => {
    expect(proof().refusal(name, id)).toBe(refusal);
  });

  test.each([
    [14013, 0, NOON, 1], [14013, 1, NOON, undefined], [14013, 2, NOON, undefined], [14013, 2, NOON + 10 * HOUR, 2], [14001, 0, NOON, undefined],
  ])('channel %i, adult %i: cover %s', (channel, adult, time, type) => {
    // The server's time zone and opening time are not known yet when the check begins. The cover
    // has to be decided by the values that arrive with the event: noon is open to a minor, 22:00
    // is not.
    Object.assign(Common.timMgr, { serverTime: time, openServerTime: 0, serverTimeZone: 0 });
    // configurable lets the next case define the property again should webParam be the same
    // object.
    Object.defineProperty(Game.webParam, 'channelKey', { value: channel, configurable: true });
    Object.assign(Game.webParam, { adult, authsubmit: '' });
    Common.moduleMgr.getScreen = ((_m: string, _n: string, done: (screen: unknown) => void) => done(Sprite)) as never;
    Game.uiTopSprite = new Sprite();
    // The second time after a reconnect.
    for (let login = 0; login < 2; login++) {
      proof().check();
      Object.assign(Common.timMgr, { openServerTime: NOON, serverTimeZone: 420 });
      Common.evtMgr.dispatch(ModuleEvent.server_time_init);
    }
    const shown = Array.from({ length: Game.uiTopSprite.numChildren }, (_, i) => (Game.uiTopSprite.getChildAt(i) as Sprite & { type: number }).type);
    // One entry after two logins shows that the second check does not lay another cover over the
    // first.
    expect(shown).toEqual(type ? [type] : []);
  });

  test.each([
    { adult: 0, authsubmit: 'https://login.example/id', opens: 1 },
    { adult: 0, authsubmit: '', opens: 0 },
    { adult: 1, authsubmit: 'https://login.example/id', opens: 0 },
  ])('on other channels the form opens by itself: adult $adult, service "$authsubmit", $opens', ({ adult, authsubmit, opens }) => {
    Object.defineProperty(Game.webParam, 'channelKey', { value: 14_001, configurable: true });
    Object.assign(Game.webParam, { adult, authsubmit });
    const open = vi.spyOn(proof(), 'open').mockReturnValue();
    proof().check();
    expect(open).toHaveBeenCalledTimes(opens);
    open.mockRestore();
  });

  test.each([
    ['{"errno":0,"data":{"status":1}}', undefined],
    ['{"errno":-1}', StringTable.identityNotProved],
    ['{"errno":0}', StringTable.identityNotProved],
    ['<html>', StringTable.identityNotProved],
    ['null', StringTable.identityNotProved],
  ])('the service answers %s: he reads %s, and asks for his gift when he has proved it', async (answer, told) => {
    // Empties the shared list in place; an imported binding cannot be assigned anew.
    asked.length = 0;
    vi.stubGlobal('fetch', async () => new Response(answer));
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    const tip = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(() => {});
    Object.assign(Game.webParam, { authsubmit: 'https://login.example/id', adult: 0 });
    await proof().submit('王小明', '11010519491231002X');
    vi.unstubAllGlobals();
    // Who has proved it is not asked again at the next login.
    expect([tip.mock.calls, askedOf('sendPlatFormRight'), Game.webParam.adult]).toEqual(told === undefined ? [[], [[21, 1]], 1] : [[[told]], [], 0]);
    vi.restoreAllMocks();
  });

  test('who turns out to be a minor is one at the next login, too', async () => {
    vi.stubGlobal('fetch', async () => new Response('{"errno":0,"data":{"status":2}}'));
    Object.assign(Game.webParam, { authsubmit: 'https://login.example/id', adult: 0 });
    await proof().submit('王小明', '11010519491231002X');
    vi.unstubAllGlobals();
    expect(Game.webParam.adult).toBe(2);
  });

  test('the form holds the account and what he has written; the service knows him by its address', async () => {
    // Hides the imported list of the same name inside this test, as the calls to fetch are what
    // counts here.
    const asked = vi.fn(async (_url: string, _options: RequestInit) => new Response('{"errno":0,"data":{"status":0}}'));
    vi.stubGlobal('fetch', asked);
    Object.assign(Game.webParam, { authsubmit: 'https://login.example/id?key=a1b2', accountId: 'lan', server: 7 });
    await proof().submit('王小明', '11010519491231002X');
    vi.unstubAllGlobals();
    const [url, { body }] = asked.mock.calls[0];
    // The address goes out unchanged with its query, and the fields are compared in order; the
    // server number has become text.
    expect([url, [...(body as URLSearchParams)]]).toEqual(['https://login.example/id?key=a1b2', [
      ['username', 'lan'], ['idcard', '11010519491231002X'], ['realname', '王小明'], ['server', '7'],
    ]]);
  });

  test('where the service is away, the console tells its address and not the key in it', async () => {
    const warned = vi.spyOn(console, 'warn').mockReturnValue();
    vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
    vi.stubGlobal('fetch', async () => new Response('', { status: 503 }));
    Object.assign(Game.webParam, { authsubmit: 'https://login.example/id?key=a1b2' });
    await proof().submit('王小明', '11010519491231002X');
    vi.unstubAllGlobals();
    // The pattern wants the address followed by a space, then forbids the key anywhere after it on
    // that line.
    expect(warned.mock.calls.flat().join()).toMatch(/login\.example\/id (?!.*a1b2)/);
    vi.restoreAllMocks();
  });
});

test('each storage has the cells that were bought for it', () => {
  const player = testGame({});
  const cells = (): number[] => [player.storageCount, player.storage2Count, player.storage3Count];
  const before = cells();
  // Three different numbers, so that a count reading the wrong field would show.
  Object.assign(player, { boughtStorageCells: 1, boughtStorage2Cells: 2, boughtStorage3Cells: 3 });
  expect(cells().map((count, i) => count - before[i])).toEqual([1, 2, 3]);
});
