/*
 * Checks when a game function opens and what follows from it: the announcement, the loading of its
 * module's script, its icon and the picture shown to the player. Most cases lay a small function
 * table with start, put the player, server or clock into a state, and ask distributeLogic
 * directly. The later ones play a login in a fixed order, initLogin, loginOk and then the first
 * map, and move fake time on with passAll so that promises and frames can run. Logics, the event
 * manager and the clock are shared by the whole run, so a case sets what it depends on before it
 * acts.
 */
import { afterAll, describe, expect, test, vi } from 'vitest';
import { TimerManager } from '#core/TimerManager';
import { stage } from '#engine/Stage';
import { pass, passAll } from '#engine/testTime';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { progressOf } from '#game/items/gearOf';
import { Item } from '#game/items/Item';
import { ItemPosition } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleManager } from '#game/module/ModuleManager';
import { ModuleEvent } from '#game/ModuleEvent';
import { testScreens } from '#game/ui/testScreens';
import { WorldEvent } from '#game/WorldEvent';
import { BtnInfoView } from './BtnInfoView';
import { Distribute2DView } from './Distribute2DView';
import { DistributeMainView } from './DistributeMainView';
import { DistributeManyView } from './DistributeManyView';
import type { MainSkillRender } from './MainSkillRender';
import { MainSkillView } from './MainSkillView';
import { NotifyBubbleType } from './NotifyBubbleType';

// Time stands still unless a test moves it. The month argument counts from zero, so 2 is March.
vi.useFakeTimers({ now: Date.UTC(2026, 2, 1) });
afterAll(() => void vi.useRealTimers());

const A = 11_000;
const B = 12_000;
/**
 * Serves both as the record of announced ids and as the owner under which the listener is
 * registered.
 */
const announced: number[] = [];

/**
 * Object.entries gives the keys as text, hence Number(id). The row is spread last, so it may
 * override the generated id and name. Level 10 is the baseline that the thresholds below are
 * chosen around; a test that needs another level must set it after this call. The new module
 * manager knows no module of an earlier test.
 */
function start(rows: Record<number, object>): void {
  testScreens({ distribute: Object.fromEntries(Object.entries(rows).map(([id, row]) => [id, { id: Number(id), name: `F${id}`, ...row }])) });
  Common.moduleMgr = new ModuleManager();
  Game.player.level = 10;
  // Emptied in place, because the listener and the expectations hold this same array.
  announced.length = 0;
  Common.evtMgr.listen('distribute_open', announced, (id) => announced.push(id as number));
}

// Cooldowns are kept under the id divided by 1000 and rounded down, so 3001 is put under 3 while
// its key sits in slot 2. The test would catch a view that mixes up the two numberings.
test('whichever skill begins to rest, its own key shows it', () => {
  start({});
  const { skillLogic } = Logics;
  const skills = [1001, 2001, 3001, 4001];
  vi.spyOn(skillLogic, 'keySkills', 'get').mockReturnValue(skills);
  const view = stage.addChild(new MainSkillView());
  const resting = skills.map((id) => {
    Logics.magicLogic['_magicCD'].put(Math.floor(id / 1000), 500);
    pass(20);
    // An empty array vanishes in flatMap, while slot 0 stays, which a filter on truthiness would
    // drop.
    const slots = skills.flatMap((_, slot) => ((view['keys'].getCell(slot) as MainSkillRender)['sweep'].visible ? slot : []));
    // Together with the 20 ms before, this outlasts the cooldown of 500, so the next round sees
    // its own skill alone.
    pass(600);
    return slots;
  });
  expect(resting).toEqual([[0], [1], [2], [3]]);
  view.destroy();
});

describe('a function opens', () => {
  const { LEGENDARYLORD, SHANHAIISLAND } = GameFunNumber;
  // Kind 0 has no entry among the first rules and fails, but has none among the second rules
  // either and there passes. Hence { opentype: 0, opentype2: 1 } is false or true, which is open,
  // while the row above it joins its rules with "and" and stays closed. The text 'x' replaces the
  // level rule altogether, so level 10 against 1 does not help.
  test.each([
    { name: 'at its level', row: { opentype: 1, openparam: 10 }, open: true },
    { name: 'not below its level', row: { opentype: 1, openparam: 11 }, open: false },
    { name: 'never without a first rule', row: { opentype: 0, opentype1: 1, openparam1: 0 }, open: false },
    { name: 'from the start when one rule is enough and the second asks for nothing', row: { opentype: 0, opentype2: 1 }, open: true },
    { name: 'not before its parent', row: { opentype: 1, openparam: 1, system: B }, open: false },
    { name: 'with the revelation flag alone', row: { opentype: 1, openparam: 1, openstring: 'x' }, open: false },
    { name: 'by its level where the flag is "0"', row: { opentype: 1, openparam: 1, openstring: '0' }, open: true },
  ])('$name', ({ row, open }) => {
    // B asks for level 50 and the player has 10, so a row that names B as its system is held back
    // even though its own rule passes.
    start({ [A]: row, [B]: { opentype: 1, openparam: 50 } });
    expect(Logics.distributeLogic.isFunctionOpen(A)).toBe(open);
  });

  // The circle must end instead of asking for ever, and both get the same answer. A passes at
  // level 10 in either case; B decides, with 50 closing both and 5 opening both.
  test.each([[50, false], [5, true]])('by the rules of both when two name each other as parent: level %i', (openparam, open) => {
    start({ [A]: { opentype: 1, openparam: 1, system: B }, [B]: { opentype: 1, openparam, system: A } });
    expect([A, B].map((id) => Logics.distributeLogic.isFunctionOpen(id))).toEqual([open, open]);
  });

  // The parent has to be judged for the same player as the child. The viewer at level 10 has A
  // closed, yet player 8 has B open, which belongs to A.
  test('to another player by what he has reached, whatever the viewer has', () => {
    start({ [A]: { opentype: 1, openparam: 60 }, [B]: { opentype: 3, openparam: 2, system: A } });
    Object.assign(Logics.profileLogic.otherPlayerBaseInfo, {
      7: { level: 80, moXiuLev: 1, more: 'reincarnat:19' },
      8: { level: 80, moXiuLev: 1, more: 'reincarnat:20' },
    });
    // One inner list for each player, with A and then B in it. Both players pass level 60 with 80;
    // the rebirth rule of 2 is met with 20 in the text and not with 19.
    expect([7, 8].map((id) => [A, B].map((fun) => progressOf(id).opens(fun)))).toEqual([[true, false], [true, true]]);
    expect(Logics.distributeLogic.isFunctionOpen(A)).toBe(false);
  });

  // The day is set before loginOk, so the login still finds the function closed. Days 3 and 4 both
  // satisfy the rule, but at the end there is a single announcement.
  test('at the midnight that begins its day', () => {
    start({ [A]: { opentype: 1, openparam: 1, opentype1: 2, openparam1: 3 } });
    const day = vi.spyOn(Common.timMgr, 'openServerDay', 'get').mockReturnValue(2);
    Logics.distributeLogic.execute(WorldEvent.loginOk, []);
    for (const today of [2, 3, 4]) {
      day.mockReturnValue(today);
      Logics.distributeLogic.execute(WorldEvent.midNight, []);
      // From day 3 on the announcement is allowed, so the loop checks only the day before it.
      if (today < 3) expect(announced).toEqual([]);
    }
    expect(announced).toEqual([A]);
    // Puts the real getter back, since timMgr is shared with the tests that follow.
    day.mockRestore();
  });

  // The row asks for day 30 and the server is at day 20. Without the privilege 20 >= 30 fails;
  // with it the threshold is 30 - 10 = 20 and passes. Nothing else changes between the two
  // questions.
  test('ten days earlier for the legendary lord with his privilege', () => {
    start({ [LEGENDARYLORD]: { opentype: 1, openparam: 1, opentype1: 2, openparam1: 30 } });
    vi.spyOn(Common.timMgr, 'openServerDay', 'get').mockReturnValue(20);
    expect(Logics.distributeLogic.isFunctionOpen(LEGENDARYLORD)).toBe(false);
    Logics.commonLogic.legendaryPrivilege1 = true;
    expect(Logics.distributeLogic.isFunctionOpen(LEGENDARYLORD)).toBe(true);
  });

  // With 27 days, the season's days begin 27 days before the end of January, in the last
  // millisecond of the 4th by the server's clock. Opened on the 21st at 01:00, the server is 15
  // days old on the 5th at 01:00, an hour too late. If the month ended by UTC instead, seven hours
  // later, this case would wrongly pass.
  test.each([
    { name: 'in the opening month', now: Date.UTC(2025, 11, 31, 12), open: false },
    { name: 'in the January after a December, old enough when its days begin', now: Date.UTC(2026, 0, 2), days: 7, open: true },
    { name: 'too young when its days begin', now: Date.UTC(2026, 0, 30), days: 30, open: false },
    { name: 'an hour too young, by its own clock', now: Date.UTC(2026, 0, 30), days: 27, opened: 2512210100, open: false },
    { name: 'a month later', now: Date.UTC(2026, 1, 2), days: 30, open: true },
    { name: 'while the server has not told its age', now: Date.UTC(2026, 1, 2), opened: 0, open: false },
  ])('as a season: $name', ({ now, days = 7, opened = 2512200900, open }) => {
    // Without an opentype1 the 15 asks for nothing as a second rule; it is read only as the age in
    // days that the season demands. The number behind the bar is the length of the season in days.
    start({ [SHANHAIISLAND]: { opentype: 1, openparam: 1, openparam1: 15, seasontime: `1|${days}` } });
    const clock = TimerManager.Inst();
    // In minutes: 420 puts the server seven hours ahead of UTC.
    clock.serverTimeZone = 420;
    clock.openServerTime = opened;
    clock.serverTime = now;
    expect(Logics.distributeLogic.isFunctionOpen(SHANHAIISLAND)).toBe(open);
  });

  test('by compound conditions of levels and realms', () => {
    start({});
    Game.player.level = 300;
    const { distributeLogic } = Logics;
    // The two calls differ only in the pair tied on with a hyphen. Level 300 meets the 300 in
    // both, so it is the added 7 with its 5 that turns the first one false.
    expect([distributeLogic.isFunctionString('1-7|2', '300-5|40'), distributeLogic.isFunctionString('1|2', '300|40')]).toEqual([false, true]);
  });

  test('by the lowest grade of fused gear on the last golden body', () => {
    start({});
    const { itemEquip } = Logics.itemLogic;
    const { distributeLogic } = Logics;
    const first = ItemPosition.ITEMPOSITION_DEPUTYBODYEQUIPB4;
    // With nothing worn the grade counts as 0, so a demand of 0 is met and one of 1 is not.
    expect([distributeLogic.typeConditionOk(8, 0), distributeLogic.typeConditionOk(8, 1)]).toEqual([true, false]);
    // Twelve neighbouring positions are filled, the first with 5 and the other eleven with 6. The
    // single weaker piece must hold the whole set at grade 2.
    for (let i = 0; i < 12; i++) itemEquip.container[first + i] = Object.assign(new Item(), { position: first + i, bless: i ? 6 : 5 });
    expect([distributeLogic.typeConditionOk(8, 2), distributeLogic.typeConditionOk(8, 3)]).toEqual([true, false]);
  });
});

describe('in play', () => {
  class Feature extends ModuleBase {
    /**
     * It listens from the moment the module is set up. An announcement sent before the script has
     * arrived would pass it by and the icon would stay hidden, which is why loading has to come
     * first.
     */
    override initModule(): void {
      super.initModule();
      Common.evtMgr.listen(
        'distribute_open',
        this,
        (id) => id === A && Logics.mainScreenLogic.registerIcon(A) && (Logics.mainScreenLogic.registerIcon(A)!.isShow = true),
      );
    }
  }

  // A opens at level 20 and has a script; B is open from level 5 and has none. The level is set
  // after start, which resets it to 10, and before the login events, because what is open by then
  // counts as known.
  const logIn = (level: number): void => {
    start({ [A]: { opentype: 1, openparam: 20, field: 2 }, [B]: { opentype: 1, openparam: 5, field: 2 } });
    Common.moduleMgr.setSources({ feature: { script: async () => ({ module: new Feature() }), opens: { functions: [A] } } });
    Game.player.level = level;
    Logics.execute(WorldEvent.initLogin);
    Logics.execute(WorldEvent.loginOk);
  };

  test('what was open before has its script when the first map stands, and is not announced', async () => {
    logIn(20);
    await passAll(100);
    // The script is not fetched by the login alone; it waits for the first map.
    expect(Common.moduleMgr.hasModule('feature')).toBe(false);
    Logics.distributeLogic.onMapChanged({ mapId: 1, pMapId: 1 });
    await passAll(100);
    expect([announced, Common.moduleMgr.hasModule('feature')]).toEqual([[], true]);
  });

  // A's only rule is its level, so the level is raised without a word and the late message makes
  // the logic look again. The level event that follows must not turn this into news, as the first
  // map has not come yet.
  test.each([
    { what: 'tasks', tell: () => Common.evtMgr.dispatch(ModuleEvent.openFunDataChange, true) },
    { what: 'age of the server', tell: () => Common.evtMgr.dispatch(ModuleEvent.server_time_init) },
  ])('what is open by the $what that the login tells of later is not announced either', async ({ tell }) => {
    // Zero means that the age is still untold, so this login begins without it.
    TimerManager.Inst().openServerTime = 0;
    logIn(10);
    Game.player.level = 20;
    tell();
    Common.evtMgr.dispatch(ModuleEvent.player_attribute_level_change, 10, 20);
    Logics.distributeLogic.onMapChanged({ mapId: 1, pMapId: 1 });
    await passAll(200);
    expect([announced, Common.moduleMgr.hasModule('feature')]).toEqual([[], true]);
  });

  test('a level opens a function: its script comes, hears the announcement, and its icon shows', async () => {
    logIn(10);
    await passAll(100);
    // Level 10 is short of 20, so neither the announcement nor the download has happened. B, open
    // since the login, is not announced either.
    expect([announced, Common.moduleMgr.hasModule('feature')]).toEqual([[], false]);
    // What waits there was told before there was an icon.
    Logics.dotLogic.mark(A, true);
    // Set before the events, which carry no level here: the rules read it from the player.
    Game.player.level = 20;
    Common.evtMgr.dispatch('player_attribute_level_change');
    // Sent twice on purpose: the function must still be announced once.
    Common.evtMgr.dispatch('player_attribute_level_change');
    await passAll(200);
    expect([announced, Common.moduleMgr.hasModule('feature')]).toEqual([[A], true]);
    const button = Logics.mainScreenLogic.getCommonBtnByFunID(A);
    // The mark was made before the icon existed, so the icon has to pick it up when it is
    // registered.
    expect(Logics.mainScreenLogic.registerIcon(A)!.bubble).toBe(NotifyBubbleType.Notice);
    expect([button?.onStage, Logics.mainScreenLogic.getCommonBtnByFunID(B)]).toEqual([true, undefined]);
    Logics.mainScreenLogic.registerIcon(A)!.isShow = false;
    await passAll(100);
    // The reference taken earlier is used, which shows that this very button has left the stage.
    expect(button?.onStage).toBe(false);
  });
});

// Time alone does not decide. Shortly after the login a realm is taken as part of the login's
// data, and so is a late jump to 7. A late realm 1 can only be the first step of a new player, and
// that is news. B asks for realm 9, which none of the cases reaches.
test.each([
  { who: 'told just after the login', afterMs: 500, realm: 1, told: [] },
  { who: 'told late after the login', afterMs: 30_000, realm: 7, told: [] },
  { who: 'the first of a new player', afterMs: 30_000, realm: 1, told: [A] },
])('a realm opens functions: $who', async ({ afterMs, realm, told }) => {
  start({ [A]: { opentype: 2, openparam: 1, field: 2 }, [B]: { opentype: 2, openparam: 9, field: 2 } });
  Common.moduleMgr.setSources({});
  Logics.execute(WorldEvent.initLogin);
  Logics.execute(WorldEvent.loginOk);
  Logics.distributeLogic.onMapChanged({ mapId: 1, pMapId: 1 });
  // The second argument is the length of a frame. Steps of 500 ms bring 30 s down to 60 frames.
  await passAll(afterMs, 500);
  Logics.commonLogic.realmlevel = realm;
  await passAll(500);
  expect(announced).toEqual(told);
});

test.each([
  { who: 'told after the login', afterMs: 500, told: [] },
  { who: 'reached in play', afterMs: 30_000, told: [A, B] },
])('rebirth and staff level open functions: $who', async ({ afterMs, told }) => {
  // B cannot open by level, as 10 is far below 99. Since opentype2 is set, one rule is enough, and
  // the third way counts: kind 5 compares the staff level, and 2 meets the 2 asked for. A depends
  // on rebirth alone.
  start({
    [A]: { opentype: 3, openparam: 2, field: 2 },
    [B]: { opentype: 1, openparam: 99, opentype2: 1, opentype1: 4, openparam1: 9, opentype3: 5, openparam3: 2, field: 2 },
  });
  Common.moduleMgr.setSources({});
  Logics.execute(WorldEvent.initLogin);
  Logics.execute(WorldEvent.loginOk);
  Logics.distributeLogic.onMapChanged({ mapId: 1, pMapId: 1 });
  await passAll(afterMs, 500);
  Object.assign(Logics.commonLogic, { realmlevel: 7, reincarnationLevel: 20, gmlev: 2 });
  await passAll(500);
  expect(announced).toEqual(told);
});

// At 250 ms a frame, 8 s hold only 32 frames, so more than three scripts must be started per frame
// on average to get through 100. At 20 ms there are 400 frames. Loading at a fixed slow pace per
// frame would pass the quick device and fail the slow one.
test.each([20, 250])('after the login a device that draws a picture in %i ms has its features within seconds', async (frameMs) => {
  const ids = Array.from({ length: 100 }, (_, i) => A + i);
  start(Object.fromEntries(ids.map((id) => [id, { opentype: 1, openparam: 1, field: 2 }])));
  // One spy serves all hundred sources, so its number of calls is the total of scripts requested.
  const script = vi.fn(async () => ({ module: new ModuleBase() }));
  Common.moduleMgr.setSources(Object.fromEntries(ids.map((id) => [`feature${id}`, { script, opens: { functions: [id] } }])));
  // Nobody has played on this page before.
  Object.assign(Logics.distributeLogic, { waiting: [], firstMapAt: Infinity });
  Logics.execute(WorldEvent.initLogin);
  Logics.execute(WorldEvent.loginOk);
  Logics.distributeLogic.onMapChanged({ mapId: 1, pMapId: 1 });
  await passAll(8000, frameMs);
  expect(script).toHaveBeenCalledTimes(ids.length);
});

// Field 1 puts an icon at the top. The module 'lent' has no such icon itself but adds a page to
// one, and 'page' shares a function with the window behind it. All of these go ahead of 'other',
// though it stands first in the sources.
test('after the login the icons at the top and the pages behind them come first: what waits there decides who is seen', async () => {
  const [other, page, lent, icon] = [A, A + 1, A + 2, A + 3];
  const row = { opentype: 1, openparam: 1 };
  start({ [other]: { ...row, field: 2 }, [page]: row, [lent]: row, [icon]: { ...row, field: 1 } });
  const asked: string[] = [];
  // Gives an object with a single key, so that several can be spread into one table. The name is
  // noted when the script is requested, so the list shows the order of requests and not of
  // arrivals.
  const feature = (name: string, functions: number[], pages = {}): object => ({
    [name]: { script: async () => { asked.push(name); return { module: new ModuleBase() }; }, opens: { functions, pages } },
  });
  Common.moduleMgr.setSources({
    ...feature('other', [other]),
    ...feature('page', [page]),
    ...feature('lent', [lent], { [icon]: [{ name: 'Trang', fun: lent }] }),
    ...feature('window', [icon, page]),
  });
  // Begins with an empty queue and no map seen, whichever tests ran before.
  Object.assign(Logics.distributeLogic, { waiting: [], firstMapAt: Infinity });
  Logics.execute(WorldEvent.initLogin);
  Logics.execute(WorldEvent.loginOk);
  Logics.distributeLogic.onMapChanged({ mapId: 1, pMapId: 1 });
  await passAll(3000);
  expect(asked).toEqual(['page', 'window', 'lent', 'other']);
});

// No login and no map change happen here, so they have not asked for the script when the click
// comes. The module starts to listen only once it has been loaded; the request must be kept until
// then and delivered exactly once.
test('the mail button opens the mails although their script is still on its way', async () => {
  start({});
  const opened = vi.fn();
  class Mails extends ModuleBase {
    protected override registerEvent(): void {
      this.listen(ModuleEvent.openemail, opened);
    }
  }
  Common.moduleMgr.setSources({ mails: { script: async () => ({ module: new Mails() }), opens: { functions: [GameFunNumber.EMAIL_BASE] } } });
  const buttons = Game.uiSprite.addChild(new BtnInfoView());
  buttons.__btnMail.event('click');
  await passAll(100);
  expect(opened).toHaveBeenCalledOnce();
  buttons.destroy();
});

// FORESHOW opens at 30 and gates the pictures, so the three functions that open at 20 have to be
// remembered. Kind '1' then brings the 2D view and kind '2' the 3D view, while '7' is skipped
// without leaving a gap.
test('openings are shown one after the other, each once; those of an unknown kind not at all', async () => {
  const { FORESHOW } = GameFunNumber;
  const rule = { opentype: 1, openparam: 20 };
  start({ [FORESHOW]: { opentype: 1, openparam: 30 }, [A]: { ...rule, isdirect: '1' }, [B]: { ...rule, isdirect: '7' }, 13_000: { ...rule, isdirect: '2' } });
  Common.moduleMgr.setSources({ feature: { script: async () => ({ module: new ModuleBase() }), opens: { functions: [A, B, 13_000] } } });
  Logics.execute(WorldEvent.initLogin);
  Logics.execute(WorldEvent.loginOk);
  // The view on show is the last child of the main view. Without a main view the result is an
  // empty text.
  const shown = (): string => stage.children.find((child) => child instanceof DistributeMainView)?.children.at(-1)?.constructor.name ?? '';
  const reach = async (level: number): Promise<void> => {
    Game.player.level = level;
    Common.evtMgr.dispatch('player_attribute_level_change');
    await passAll(1000);
  };
  await reach(20);
  // Its own function lets them be shown.
  expect(shown()).toBe('');
  // Who lies dead sees it when he gets up, also where he fell.
  const death = vi.spyOn(Logics.statusLogic, 'hasStatus').mockReturnValue(true);
  await reach(30);
  Logics.distributeLogic.onMapChanged({ mapId: 1, pMapId: 1 });
  await passAll(1000);
  expect(shown()).toBe('');
  death.mockRestore();
  // The game never turns dark before there is something to be seen.
  for (let i = 0; i < 15; i++) {
    await passAll(100);
    // The dark background is the first child and the picture the second. Without a main view both
    // are undefined, and the comparison is false with false.
    const [dark, view] = stage.children.find((child) => child instanceof DistributeMainView)?.children ?? [];
    expect(dark?.visible ?? false).toBe(view !== undefined);
  }
  expect(shown()).toBe('Distribute2DView');
  await passAll(4500);
  expect(shown()).toBe('Distribute3DView');
  await passAll(4000);
  expect(shown()).toBe('');
});

// A view that stood only briefly counts as unread and returns after the flight; one that stood
// long enough does not.
test('one that gives way to the next map comes again, unless he has read it', async () => {
  start({ [GameFunNumber.FORESHOW]: { opentype: 1, openparam: 1 }, [A]: { opentype: 1, openparam: 20, isdirect: '1' } });
  Common.moduleMgr.setSources({ feature: { script: async () => ({ module: new ModuleBase() }), opens: { functions: [A] } } });
  Logics.execute(WorldEvent.initLogin);
  Logics.execute(WorldEvent.loginOk);
  const isShown = (): boolean => stage.children.some((child) => child instanceof DistributeMainView && child.children.at(-1) instanceof Distribute2DView);
  const until = async (seen: boolean): Promise<void> => {
    // Gives up after 60 steps of 100 ms, so a view that never comes leads to a failed expectation
    // and not to an endless loop.
    for (let i = 0; i < 60 && isShown() !== seen; i++) await passAll(100);
  };
  const flies = vi.spyOn(Logics.mapLogic, 'isCovered', 'get').mockReturnValue(false);
  const comesAgain = async (readMs: number): Promise<boolean> => {
    await until(true);
    await passAll(readMs);
    flies.mockReturnValue(true);
    await until(false);
    flies.mockReturnValue(false);
    await passAll(2500);
    return isShown();
  };
  Game.player.level = 20;
  Common.evtMgr.dispatch('player_attribute_level_change');
  // The calls run one after the other. The second starts with the picture that the first brought
  // back, so it finds it at once and leaves it standing for another 2.5 s.
  expect([await comesAgain(200), await comesAgain(2500)]).toEqual([true, false]);
  flies.mockRestore();
});

// The obstacles are tried in turn, and the next is set up before any time passes after the last
// one is lifted. Otherwise the view could slip in between them.
test('many that open at once are told at once, and none over a window, over a collection of icons or in a fight', async () => {
  const rule = { opentype: 1, openparam: 20, isdirect: '2' };
  const ids = Array.from({ length: 9 }, (_, i) => A + 1000 * i);
  start({ [GameFunNumber.FORESHOW]: { opentype: 1, openparam: 1 }, ...Object.fromEntries(ids.map((id) => [id, rule])) });
  Common.moduleMgr.setSources({ feature: { script: async () => ({ module: new ModuleBase() }), opens: { functions: ids } } });
  Logics.execute(WorldEvent.initLogin);
  Logics.execute(WorldEvent.loginOk);
  const shown = () => stage.children.find((child) => child instanceof DistributeMainView)?.children.at(-1);
  const window = vi.spyOn(Common.dlgMgr, 'isOpenDlg').mockReturnValue(true);
  Game.player.level = 20;
  Common.evtMgr.dispatch('player_attribute_level_change');
  await passAll(3000);
  expect(shown()).toBe(undefined);
  window.mockReturnValue(false);
  const collection = vi.spyOn(Logics.mainScreenLogic, 'isCollectionOpen', 'get').mockReturnValue(true);
  await passAll(3000);
  expect(shown()).toBe(undefined);
  collection.mockReturnValue(false);
  const fights = vi.spyOn(Logics.autoFightLogic, 'autoFighting', 'get').mockReturnValue(true);
  await passAll(3000);
  expect(shown()).toBe(undefined);
  fights.mockRestore();
  await passAll(2500);
  const view = shown();
  // If another view stands there, the left side is false and the comparison fails. Line breaks are
  // taken out because the names are wrapped to fit the view.
  expect(view instanceof DistributeManyView && [view.__title.text, view.__names.text.replaceAll('\n', '')]).toEqual([
    '9 tính năng mới',
    ids.map((id) => `F${id}`).join(', '),
  ]);
  // What he opens meanwhile is not covered, nor the picture of another map on its way, and he misses nothing.
  const flies = vi.spyOn(Logics.mapLogic, 'isCovered', 'get').mockReturnValue(false);
  for (const comes of [collection, flies]) {
    comes.mockReturnValue(true);
    await passAll(4000);
    expect(shown()).toBe(undefined);
    comes.mockReturnValue(false);
    await passAll(2500);
    // After each interruption all nine must be back, not just those that had still been waiting.
    expect((shown() as DistributeManyView).functions).toEqual(ids);
  }
  await passAll(4000);
  expect(shown()).toBe(undefined);
  for (const one of [window, collection, flies]) one.mockRestore();
});

// Seven icons make a row, and icons and rows are 54 apart. Of 14, the eighth (20_007) begins the
// second row at y 54. With 15 the odd one goes on top in the seventh column, at 6 * 54 = 324, and
// the whole grid moves up from 2 to -45.
describe('the grid', () => {
  const ids = (count: number): number[] => Array.from({ length: count }, (_, i) => 20_000 + i);

  test.each([
    { name: 'two full rows', count: 14, rowOf: {}, y: 2, id: 20_007, at: { x: 0, y: 54 } },
    { name: 'one more stands alone on top, at the right', count: 15, rowOf: {}, y: -45, id: 20_000, at: { x: 324, y: 0 } },
    { name: 'a row key sends down', count: 3, rowOf: { 20_002: 3 } as Record<number, number>, y: 2, id: 20_002, at: { x: 0, y: 108 } },
  ])('$name', async ({ count, rowOf, y, id, at }) => {
    start(Object.fromEntries(ids(count).map((one) => [one, { opentype: 1, openparam: 1, field: 3 }])));
    Logics.execute(WorldEvent.initLogin);
    Logics.execute(WorldEvent.loginOk);
    // An icon without an entry gets row 0. Key 3 puts the third icon at y 108, two rows down,
    // although the first row has room.
    for (const one of ids(count)) Object.assign(Logics.mainScreenLogic.registerIcon(one)!, { isShow: true, row: (rowOf as Record<number, number>)[one] ?? 0 });
    await passAll(1200);
    const button = Logics.mainScreenLogic.getCommonBtnByFunID(id)!;
    // The parent's y tells where the grid stands; the button's own position is counted from there.
    expect([(button.parent as { y: number }).y, { x: button.x, y: button.y }]).toEqual([y, at]);
  });
});
