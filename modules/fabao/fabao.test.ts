/*
 * Plays the treasure feature in a running test play: cheats prepare the ground, the module or its
 * proxy sends a request, and play.until waits until the answer shows in the state. The tests share
 * one play and run in order, so levels, stars, skills and fragments won in one are the starting
 * point of later ones, and the reconnect test expects exactly what they left. In between stand
 * tests that check rules of the tables directly. The last ones feed handmade messages to the proxy
 * or lists to the module.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import { XByteArray } from '#game/net/XByteArray';
import { can } from '#game/shop/costs';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { fragmentItem, treasureItems } from '#sandbox/treasures';
import { FabaoEName } from './FabaoEName';
import * as fabao from './index';
import { FabaoAct, othersTreasures, treasuresRecord } from '#game/net/FabaoRecords';
import { heirloomsWith, isWhole } from './heirlooms';
import { lessonAt, levelRow, MAIN, petrifiesUpTo, skillIn } from '#game/looks/treasures';
import { keepTheirTreasures } from '#game/looks/theirTreasures';

const { module } = fabao;
const { heirlooms, levels, proxy, stars } = module;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  play.open(fabao);
  // No look is known while this is 0, so a value here tells that the first answers have come.
  await play.until(() => module.huanHuaType);
});
afterAll(() => play.stop());

test('the main treasure rises level by level; the tenth makes a step, which everybody sees', async () => {
  play.cheat('treasure 1 9');
  play.cheat('treasures 200');
  // Both cheats must have arrived, the level as well as the means to raise it, or the checks below
  // would judge a half prepared state.
  await play.until(() => levels.own(MAIN)?.star === 9 && levels.canRaise(MAIN));
  // One try is the whole level, also where its row names points.
  const next = levelRow(MAIN, 10)!;
  // The table row itself is changed, so the value is taken out again right after the check.
  Object.assign(next, { needprocess: 10_000 });
  expect(module.stepBubbleByType(MAIN)).toBe(true);
  Object.assign(next, { needprocess: undefined });
  // At step 0 the others see look 1; after the step the same field reads 101.
  expect(play.there.looks.fabaoInfo).toBe(1);
  const goesOn = vi.fn();
  Common.evtMgr.listen(FabaoEName.updateMouseTips, module, goesOn);
  const close = vi.fn();
  const window = { isPopup: true, close };
  // Whatever dialog is asked for by name, this window is found, so its close calls can be counted.
  Object.assign(Common.dlgMgr, { getDialogByName: () => window });
  const shown = vi.spyOn(DialogUtils, 'show').mockReturnValue(null);
  expect(module.tryLevel(MAIN, false)).toBe(true);
  await play.until(() => levels.own(MAIN)!.star === 10);
  // Its window begins anew, and the player finds it behind the new figure.
  expect([close.mock.calls.length, shown.mock.calls]).toEqual([1, [[GameFunNumber.FABAO_VALDOR]]]);
  shown.mockRestore();
  // The replaced lookup stays in place, so the window has to stop counting as open.
  window.isPopup = false;
  // What raises by itself stops there.
  expect(goesOn).not.toHaveBeenCalled();
  expect([play.there.looks.fabaoInfo, Logics.commonLogic.getFaBaoStepByType(MAIN)]).toEqual([101, 1]);
});

test('a further treasure is won by its first star, which opens its levels', async () => {
  expect(levels.raiseRefusal(2)).toBeTypeOf('string');
  stars.raise(2);
  await play.until(() => stars.own(2));
  // The first star has also made an entry among the levels. It begins at 0, since one level later
  // it stands at 1.
  const { star } = levels.own(2)!;
  // Unlike the main treasure, this one may need several tries for a level. Each answer is awaited
  // before the next try, or the loop would compare a level that is not up to date.
  while (levels.own(2)!.star === star) {
    expect(module.tryLevel(2, false)).toBe(true);
    await play.answered();
  }
  expect([stars.own(2)!.star, levels.own(2)!.star]).toEqual([1, 1]);
  // The third asks for two stars.
  stars.raise(3);
  await play.until(() => stars.own(3));
  expect(module.tryLevel(3, false)).toBe(false);
});

// The list known holds skill levels by place, so known[0] belongs to place 1. For place 6 the
// places 2 to 5 count: [0, 2, 2, 1, 3] fails because place 4 is at level 1, while the 0 at place 1
// does no harm. Ten levels make a step, so level 29 is still step 2 and level 30 is step 3.
test.each([
  { name: 'the second waits for the third step', place: 2, known: [], level: 29, isFree: false },
  { name: 'and comes with it', place: 2, known: [], level: 30, isFree: true },
  { name: 'the sixth waits for four skills at level 2', place: 6, known: [0, 2, 2, 1, 3], level: 130, isFree: false },
  { name: 'and comes with them', place: 6, known: [0, 2, 2, 2, 3], level: 130, isFree: true },
  { name: 'the seventh waits for the sixth', place: 7, known: [0, 2, 2, 2, 3, 0], level: 130, isFree: false },
  { name: 'and comes with it', place: 7, known: [0, 2, 2, 2, 3, 1], level: 130, isFree: true },
])('$name', ({ place, known, level, isFree }) => {
  // An object means that the lesson is open; a result of another type means that it still waits.
  expect(typeof lessonAt(place, known, level, 2) === 'object').toBe(isFree);
});

test.each([
  { name: 'the level itself tells how strong a monster may be that turns to stone', level: 20, known: [0, 2, 2, 2, 2, 1], upTo: 30 },
  { name: 'where it does not, the sixth skill does', level: 5, known: [0, 2, 2, 2, 2, 1], upTo: 20 },
  { name: 'without that, none does', level: 5, known: [], upTo: 0 },
])('$name', ({ level, known, upTo }) => {
  // The sixth skill is known in the first two cases, yet level 20 gives 30 and level 5 gives 20.
  // Without the skill level 5 gives 0, so that 20 comes from the skill alone.
  expect(petrifiesUpTo(levelRow(MAIN, level), known)).toBe(upTo);
});

test('its tip tells the price, and what it takes besides: red, and green once it is so', () => {
  const told = (place: number, known: number[], level: number) => skillIn(place, known, level, 2).needDesc;
  const price = `${treasureItems.lesson}*1`;
  // The counter shows the step reached against the step needed: level 29 is step 2, hence 2/3, and
  // level 30 makes it 3/3.
  expect(told(2, [], 29)).toEqual([price, expect.stringMatching(/#ff3d3d.*đạt bậc 3 \(2\/3\)/)]);
  expect(told(2, [], 30)).toEqual([price, expect.stringMatching(/#6bff1b.*đạt bậc 3 \(3\/3\)/)]);
  // Only the second line is compared, the one with the condition. Place 4 decides its colour: red
  // at level 1, green at level 2.
  expect([told(6, [1, 2, 2, 1, 2], 130)[1], told(6, [1, 2, 2, 2, 2], 130)[1]]).toEqual([
    expect.stringContaining('#ff3d3d'),
    expect.stringContaining('#6bff1b'),
  ]);
});

test('the player is reminded of one that can be learned; it raises the damage of all', async () => {
  // Reminders are recorded and not shown, so the last call tells what the player would see.
  const told = vi.spyOn(Logics.notifyLogic, 'showRemind').mockReturnValue();
  play.cheat('treasure 1 35');
  await play.until(() => can(module.skillRefusal(2)));
  // The first one comes before it.
  module.raiseSkill(1);
  // The id ends in the level that can be learned next: 001 while the second skill is unknown, 002
  // once it has its first level.
  await play.until(() => told.mock.lastCall?.[0].mainID === 5_002_001);
  expect(told.mock.lastCall![0].isDue!()).toBe(true);
  // Who can pay for two levels is reminded of the second one then.
  play.cheat(`give ${treasureItems.lesson} 50`);
  await play.answered();
  module.raiseSkill(2);
  // The list counts from 0, so index 1 is the skill at place 2.
  await play.until(() => module.skillLevelArr[1] === 1);
  expect(module.magicWeaponHurtPre).toBe(300);
  await play.until(() => told.mock.lastCall![0].mainID === 5_002_002);
});

test('the bubble over its icon goes by what a level costs, whatever else waits there', async () => {
  const { bag } = play.there;
  const bubble = vi.spyOn(Logics.commonLogic, 'setCommonBubbleChange').mockReturnValue();
  // The same method sets other bubbles too, so only calls with type 4 count, and the last of them
  // is what shows now.
  const shown = (): unknown => bubble.mock.calls.findLast(([type]) => type === 4)?.[1];
  // It stands over this function's icon, and nowhere without one.
  expect(Logics.mainScreenLogic.getRegisterNotifyData(GameFunNumber.FABAO_VALDOR)?.type).toBeGreaterThan(0);
  // Lessons are handed out so that something else does wait on the page: its dot stays on while
  // the bubble goes off for want of level items.
  play.cheat(`give ${treasureItems.lesson} 50`);
  // The whole stock goes, whatever earlier tests have left of it.
  bag.take(treasureItems.level, bag.count(treasureItems.level));
  await play.until(() => shown() === false);
  expect(module.hub.pages[0].dot!()).toBe(true);
  play.cheat(`give ${treasureItems.level} 500`);
  await play.until(() => shown() === true);
  // The items are still there, but at this player level they no longer bring up the bubble. Going
  // back to 60 afterwards restores the ground for later tests.
  play.cheat('level 150');
  await play.until(() => shown() === false);
  play.cheat('level 60');
  bubble.mockRestore();
});

test('without gear in every place one pellet is the most', async () => {
  play.cheat(`give ${ItemConst.FABAOPELLET} 5`);
  await play.until(() => can(module.eatRefusal()));
  // Sent through the proxy, past the module's own refusal, so that for the second pellet the world
  // has to refuse.
  proxy.toEatPellet();
  await play.until(() => Logics.commonLogic.fabaoPelletNum === 1);
  const refused = vi.spyOn(play.there, 'tip');
  proxy.toEatPellet();
  await play.until(() => refused.mock.calls.length);
  // This is the worth of a single pellet, so the refused one has added nothing.
  expect(module.fabaoPelletAttr.life).toBe(15_000);
});

test('the sixth fragment makes an heirloom whole, and the next one opens', async () => {
  // Who has none yet can use each.
  const first = Item.fromTypeId(fragmentItem(1, 1));
  expect(Logics.itemLogic.checkIsBatter(first)).toBe(true);
  play.cheat('fragments 1');
  play.cheat('fragments 2');
  // The sixth fragment can be lit already, so within an heirloom the order is free.
  await play.until(() => can(module.clipRefusal(1, 6)));
  // Its fragments are in the bag as well; what holds it back is that the first heirloom is not
  // whole yet.
  expect(module.clipRefusal(2, 1)).toBeTypeOf('string');
  for (let fragment = 1; fragment <= 6; fragment++) module.lightFragment(1, fragment);
  await play.until(() => isWhole(heirlooms.own(1)));
  expect(Logics.itemLogic.checkIsBatter(first)).toBe(false);
  expect(can(module.clipRefusal(2, 1))).toBe(true);
  const refused = vi.spyOn(play.there, 'tip');
  // Fragment 3 is lit by now, so this request has to be refused, and a tip is the sign of it.
  proxy.toChuanShiActive(1, 3);
  await play.until(() => refused.mock.calls.length);
  play.there.bag.give(4, 500);
  // The count is asked for anew after the bag has changed; the 500 given come back as 500.
  proxy.toQueryChuanShiUpdate(1);
  await play.until(() => Logics.commonLogic.jinYuDingYinDing === 500);
});

test('the days of the second heirloom begin at midnight', async () => {
  // The fragments come from the cheat in the test before, and the first heirloom must be whole for
  // these to be accepted.
  for (let fragment = 1; fragment <= 6; fragment++) module.lightFragment(2, fragment);
  await play.until(() => module.speDataInfo[2]?.times === 1);
  const { world } = play.host;
  // The clock moves exactly to midnight and no further, so the day must change at that very
  // moment. The new count is then asked for.
  world.skip(world.midnightMs - world.nowMs);
  module.askCounted();
  await play.until(() => module.speDataInfo[2]?.times === 2);
});

test('of several pills those that would come too late are kept', async () => {
  const pill = 970_011_301;
  // Kept so that the level can be put back at the end.
  const before = levels.own(MAIN)!.star;
  play.cheat('treasure 1 59');
  play.cheat(`give ${pill} 3`);
  await play.until(() => levels.own(MAIN)!.star === 59 && Logics.itemLogic.checkItemCountInPackage(pill) === 3);
  // Three are used at once, but the first lifts the level from 59 to 62, where the pill no longer
  // works. The other two therefore stay in the bag.
  Logics.itemLogic.batchUseItemAllCount(pill, 3);
  await play.until(() => levels.own(MAIN)!.star === 62);
  expect(Logics.itemLogic.checkItemCountInPackage(pill)).toBe(2);
  // One that was refused is not said to have raised what the player then pays for.
  const opened: string[] = [];
  Object.assign(Common.dlgMgr, { openByName: (_module: string, name: string) => void opened.push(name) });
  // This one is refused at level 62. The paid level that follows must not open the dialog that
  // tells what a pill has raised.
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(pill)!);
  await play.answered();
  expect(module.tryLevel(MAIN, false)).toBe(true);
  await play.until(() => levels.own(MAIN)!.star === 63);
  expect(opened).not.toContain('CommonPelletUpDialog');
  // The reconnect test expects level 35, so the level reached with the pill must not stay.
  play.cheat(`treasure 1 ${before}`);
  await play.until(() => levels.own(MAIN)!.star === before);
});

test('the days of the second heirloom strengthen treasures, rounded down', () => {
  const sum: Record<number, number> = {};
  // With star 0 no fragment adds anything, so only the days count: 10 days at 25 make 250, raised
  // by a quarter 312.5, rounded down 312.
  heirloomsWith(() => ({ times: 10, share: 0.25 })).adds!((type, value) => { sum[type] = (sum[type] ?? 0) + value; }, 2, { star: 0 }, () => undefined);
  expect(sum[P.ROLE_PROPERTY_MAGICWEAPONHRUT]).toBe(312);
});

test('what was reached is there after a lost line, and others are told of it', async () => {
  await play.reconnect();
  await play.until(() => heirlooms.own(1) && stars.own(2));
  // These are the values that earlier tests left: level 35, the second skill at level 1 and one
  // pellet.
  expect([levels.own(MAIN)!.star, module.skillLevelArr[1], Logics.commonLogic.fabaoPelletNum]).toEqual([35, 1, 1]);
  Logics.profileLogic.requestOtherTreasures(play.there.id);
  await play.until(() => Logics.profileLogic.getOtherTreasures(play.there.id));
  // Level 35 of the main treasure is told as step 3.
  expect(Logics.profileLogic.getOtherTreasures(play.there.id)).toMatchObject({ unRealType: MAIN, step: 3, pelletnum: 1, info: { 2: { star: 1, step: 1 } } });
});

test('treasures are asked for when they open, though their feature was there before', () => {
  const asked = vi.spyOn(proxy, 'toQueryInfo');
  // Two functions open, but only one request may go out for both.
  for (const fun of [GameFunNumber.FABAO_FENGSHEN, GameFunNumber.FABAO_VALDOR]) Common.evtMgr.dispatch(ModuleEvent.distribute_open, fun);
  expect(asked).toHaveBeenCalledOnce();
});

test('a list that names no look leaves the one that floats there', () => {
  const asked = vi.spyOn(proxy, 'toHuanHua').mockReturnValue();
  module.huanHuaType = 2;
  // The list is empty, so it names no look. With look 2 set nothing is asked; with 0 the main
  // treasure is asked for.
  module.onQueryInfo([]);
  expect([module.huanHuaType, asked.mock.calls]).toEqual([2, []]);
  module.huanHuaType = 0;
  module.onQueryInfo([]);
  expect(asked).toHaveBeenLastCalledWith(MAIN);
  asked.mockRestore();
});

test('the look that was asked for is put on, though the answer names none', () => {
  module.huanHuaType = 0;
  proxy.toHuanHua(2);
  const body = new XByteArray();
  body.writeByte(FabaoAct.huanHua);
  // Writing has moved the position past the act, so it goes back to the start for the handler to
  // read it.
  body.pos = 0;
  proxy.execute(Commands.MSG_FABAO, body);
  expect(module.huanHuaType).toBe(2);
});

test('a treasure that no table has is left out, in what others have too; one without a star asks for its first and keeps its levels', () => {
  const body = new XByteArray();
  body.writeByte(FabaoAct.query);
  // Type 99 stands for a treasure that the tables do not know; the other entries are copies of it
  // with real types.
  const one = { type: 99, process: 0, level: 5, star: 2, skills: [], pellets: 0, isShown: true };
  treasuresRecord.write(body, {
    unused: [],
    treasures: [one, { ...one, type: 4, isShown: false }, { ...one, type: 5, star: 0, level: 0, isShown: false }, { ...one, type: 6, star: 0, isShown: false }],
  });
  body.pos = 0;
  proxy.execute(Commands.MSG_FABAO, body);
  // Type 5 has neither star nor level and gets no entry. Type 6 has no star but keeps its level 5,
  // and its next star is row 6001, which is 1000 x type + star.
  expect([levels.own(99), levels.own(4)?.star, levels.own(5), levels.own(6)?.star, stars.next(6)]).toEqual([
    undefined,
    5,
    undefined,
    5,
    expect.objectContaining({ id: 6001 }),
  ]);
  const other = new XByteArray();
  othersTreasures.write(other, {
    playerId: 77,
    pellets: 0,
    treasures: [
      { type: 1, level: 36, star: 0, skills: [] },
      { type: 99, level: 1, star: 1, skills: [] },
    ],
  });
  other.pos = 0;
  keepTheirTreasures(other);
  // Level 36 lies in step 3, and the unknown type 99 must not disturb that.
  expect(Logics.profileLogic.getOtherTreasures(77)).toMatchObject({ unRealType: 1, step: 3 });
});
