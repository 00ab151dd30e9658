/*
 * Plays the golden bodies through against a running game: wearing gear, fusing it, eating pellets,
 * raising levels, and the pages that show all this. One play is started for the whole run and its
 * tests stand in order, each building on what the earlier ones left behind: rebirth, worn pieces,
 * stars, pellets. Requests are answered later, so nearly every step is followed by a wait until
 * the client holds the new state. Values are checked on the client and, where it matters, in
 * `play.there` as well.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { equipLines } from '#game/items/equipLines';
import { ownGear } from '#game/items/gearOf';
import type { Item } from '#game/items/Item';
import { fittingFor } from '#game/items/offerBetterGear';
import { opensNext } from '#game/items/lines/isJinShenSpecialEquip';
import { between, pagesOf } from '#game/items/places';
import { JinShenEquipUtils } from '#game/items/JinShenEquipUtils';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { PageHost } from '#game/module/PageHost';
import { numbered } from '#game/ui/numbered';
import { WorldEvent } from '#game/WorldEvent';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { bodyFood } from '#sandbox/tables/itemtype.bodies';
import { growthItems } from '#sandbox/tables/itemtype.pills';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { bodies } from './bodies';
import { module, proxy } from './index';
import { opens } from './opens';
import { JinShenEquipUpView, JinShenEquipView } from './ui';

countsBy('deputybodyupstar');

const [dragon] = bodies;
const line = equipLines.isJinShenSpecialEquip;
const [place] = dragon.fused;
/**
 * The player's own position whose gear this place takes; gear types are asked for by it, not by
 * the place on the body.
 */
const own = line.takes(place)!;
const stars = module.steps.bodyStar!;
const held = (item: number): number => Logics.itemLogic.itemPack.countOf(item);
/**
 * Sums over all totals of the first body, unrounded; the expectations round only after taking
 * differences.
 */
const atk = (): number => module.totalsOfBody(0).reduce((sum, total) => sum + total.atk, 0);
let play: TestPlay;

/**
 * Reads the count first and waits for exactly that many more, so a test never goes on with a bag
 * that is still to be filled.
 */
const give = async (item: number, count = 1): Promise<void> => {
  const before = held(item);
  play.cheat(`give ${item} ${count}`);
  await play.until(() => held(item) === before + count);
};
/**
 * Puts a fresh piece on the first place. It is picked from what fits there, so the rebirth must
 * allow its rank already; otherwise the search finds nothing and the call fails.
 */
const wear = async (rank: number): Promise<void> => {
  const type = gearType(own, rank);
  await give(type);
  Logics.itemLogic.useItem(fittingFor(place).find(({ itemTypeId }) => itemTypeId === type)!, Game.player.id, place);
  await play.until(() => ownGear.worn(place)?.id === type);
};

// Waits for the first list of the bodies too, because every test reads levels or pellets from it.
beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 600');
  play.open({ module, proxy });
  await play.until(() => Logics.commonLogic.jinShenInfo);
});
afterAll(() => play.stop());

// Ranks 12, 20 and 21 are in the bag. Before the rebirth none fits; after it 20 comes before 12,
// and 21 stays out.
test('a body opens with its rebirth, and wears what the player could wear himself: the best first, up to its rank', async () => {
  const told = vi.spyOn(play.there, 'tip').mockClear();
  const [low, fits, high] = [12, 20, 21].map((rank) => gearType(own, rank));
  for (const type of [low, fits, high]) await give(type);
  expect(fittingFor(place)).toEqual([]);
  // Sends the request without asking `fittingFor` first, so the refusals counted below are those
  // of the other side.
  const use = (type: number): void => Game.commander.item.useItem(Logics.itemLogic.getItemByType(type)!.id, 0, place);
  use(fits);
  await play.until(() => told.mock.calls.length === 1);
  play.cheat('rebirth 10');
  await play.until(() => fittingFor(place).length);
  expect(fittingFor(place).map(({ itemTypeId }) => itemTypeId)).toEqual([fits, low]);
  // Nothing melts what the body could wear now.
  expect(JinShenEquipUtils.checkJinShenEquip(Logics.itemLogic.getItemByType(fits)!)).toBe(true);
  // Rank 21 is one above what the rebirth allows: the second refusal, whose text names 20 as the
  // highest rank.
  use(high);
  await play.until(() => told.mock.calls.length === 2);
  use(fits);
  await play.until(() => ownGear.worn(place)?.id === fits);
  expect([ownGear.worn(own), told.mock.calls.at(-1)]).toEqual([
    undefined,
    ["Hiện tại có thể đeo tối đa trang bị bậc &nbsp;<font color='#6bff1b'>20</font>&nbsp;"],
  ]);
});

// Six items pay for exactly three stars, so none is left at the end. The piece of rank 20 from the
// test before is still worn.
test('stars stay with the place, strengthen it bare, and each grade makes its piece a tenth stronger, here as there', async () => {
  await give(growthItems.body, 6);
  const base = ownGear.worn(place)!.atk!;
  const before = [atk(), play.there.strength.atk] as const;
  for (const star of [1, 2, 3]) {
    // Each star is awaited before the next is raised, as the price and the level of the next one
    // depend on it.
    expect(stars.raise(place)).toBe(true);
    await play.until(() => stars.level(place) === star);
  }
  // Each star gives the place 200, and three stars make two grades, which add 2 x 0.1 of the
  // piece's own attack. Levels and pellets add nothing yet.
  const grown = 200 * 3 + base * 0.2;
  expect([
    Math.round(atk() - before[0]),
    Math.round(play.there.strength.atk - before[1]),
    ownGear.piece(place)!.bless,
    JinShenEquipUtils.getEquipLev(3),
    held(growthItems.body),
  ]).toEqual([Math.round(grown), Math.round(grown), 3, 'SS', 0]);
  Logics.itemLogic.unEquip(place);
  await play.until(() => !ownGear.worn(place));
  // Without a piece only 3 x 200 = 600 is left. The two pieces in the bag carry no stars, since
  // these belong to the place.
  expect([Math.round(atk()), fittingFor(place).map(({ bless }) => bless)]).toEqual([600, [0, 0]]);
  // Gear of another rank cannot be fused.
  await wear(12);
  expect(stars.refusal(place)).toBe('Chỉ có thể Dung Hợp khi trang bị Trang Bị Bậc 20');
});

// The place wears the piece of rank 12 now. Five pellets raise its share by 5 x 200 = 1000 in
// 10,000, a tenth; with two grades that is 1.1 x 1.2 - 1.2 = 0.12 of its attack.
test('five pellets bring 15,000 attack, and the gear of the body gives a tenth more', async () => {
  await give(dragon.pill, 5);
  const before = atk();
  for (let eaten = 1; eaten <= 5; eaten++) {
    // `eat` counts bodies from 0, `own` from 1: both mean the first body here.
    module.eat(0);
    await play.until(() => module.bodies.own(1)?.eaten === eaten);
  }
  const piece = ownGear.worn(place)!.atk!;
  // Two grades of the place count on top of it.
  expect([Math.round(atk() - before), held(dragon.pill)]).toEqual([15_000 + Math.round(piece * 0.1 * 1.2), 0]);
});

test('two places tell with which step of their body they open, the next ones; the last that is left does not', () => {
  const places = between(pagesOf(line)[0]);
  // Puts a made-up level in place of the real one, so every stage can be tried without raising the
  // body.
  const next = (level: number) => opensNext(places, { ...ownGear, bodyLevel: () => level }).map(({ position, step }) => [places.indexOf(position), step]);
  // At level 9 both places of step 1 are still to come; at 45 the next two open at different
  // steps, 5 and 6; at 65 nothing is named.
  expect([next(9), next(45), next(65)]).toEqual([[[6, 1], [7, 1]], [[13, 5], [14, 6]], []]);
  const page = stage.addChild(new JinShenEquipView());
  pass(100);
  // Each label starts at the left edge of its cell and 62 below its top, which is the height of
  // the cell less 2.
  expect([page.__soon1, page.__soon2].map(({ text, x, y }) => [text, x - page.__item7.x, y - page.__item7.y])).toEqual([
    ['Bậc 1', 0, 62],
    ['Bậc 1', page.__item8.x - page.__item7.x, 62 + page.__item8.y - page.__item7.y],
  ]);
  page.removeSelf();
});

// `wear(20)` comes first because the page shows a real piece only when it has the rank of its
// body; the piece of rank 12 would give way to a sample.
test('the page of fusion has a tab for each body that is open, and shows what that body wears', async () => {
  await wear(20);
  const page = stage.addChild(new JinShenEquipUpView());
  const shown = (): unknown[] => [page.__pages.array.length, page.__pages.visible, (page.__itemNeed1.dataSource.data as Item | undefined)?.position];
  pass(100);
  // With a single body open there is one tab, and the row of tabs stays hidden.
  expect(shown()).toEqual([1, false, place]);
  // Three stars make two grades; the third takes three more. After the last one no star is left to light.
  const lit = (): number => numbered<Sprite>(page, '__star').filter(({ visible }) => visible).length;
  const before = lit();
  const { param1 } = ownGear.growth(place);
  // Sets the last star on the client alone; the real value is put back below, as the rest of the
  // test counts on it.
  Logics.partLogic.setSlot(place, { param1: 15 });
  pass(100);
  expect([before, lit(), page.__imgTipTop.visible]).toEqual([3, 0, true]);
  Logics.partLogic.setSlot(place, { param1 });
  // Opens the second body, whose first place can then take the same kind of gear.
  play.cheat('rebirth 20');
  const [there] = bodies[1].fused;
  const type = gearType(own, 20);
  await give(type);
  await play.until(() => fittingFor(there).length);
  // What is put on there leads to the tab of that body.
  Object.assign(Common.moduleMgr, { pagesFor: () => opens.pages![F.PROFILE_BASE], isKnown: () => true });
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
  Logics.itemLogic.useItem(fittingFor(there).find(({ itemTypeId }) => itemTypeId === type)!, Game.player.id, there);
  await play.until(() => opened.mock.calls.length);
  expect(opened.mock.calls).toEqual([[F.JINSHENEQUIP + 1, { justWorn: there }, false]]);
  opened.mockClear();
  pass(100);
  // Turns to the second body. Its piece has rank 20, not the rank this body fuses, so the shown
  // item has position 0.
  page.__pages.selectedIndex = 1;
  pass(100);
  // It fuses gear of the next rank: what it wears now gives way to a grey sample.
  expect(shown()).toEqual([2, true, 0]);
  page.removeSelf();
  // The reminder leads to the fusion of a piece that the first body's rank allows, on a later body, too.
  await give(growthItems.body, 6);
  // The place itself allows the star, although the page showed a sample there: the two go by
  // different rules.
  expect([stars.can(there), ownGear.worn(there)?.rank]).toEqual([true, 20]);
  const led = vi.spyOn(PageHost, 'replace').mockReturnValue();
  // Opened as the reminder opens it, with a place and the step to go to; the page must hand over
  // to fusion at once.
  const reminded = stage.addChild(Object.assign(new JinShenEquipView(), { data: { slot: there, sub: F.JINSHENEQUIP } }));
  pass(100);
  expect(led.mock.calls.map(([, next]) => next)).toEqual([JinShenEquipUpView]);
  reminded.removeSelf();
  led.mockRestore();
  // Of the pieces of a body it names one that is ready, not just the first.
  await wear(12);
  const next = dragon.fused[1];
  await give(gearType(own + 1, 20));
  Logics.itemLogic.useItem(fittingFor(next)[0], Game.player.id, next);
  await play.until(() => ownGear.worn(next));
  opened.mockClear();
  module.follow();
  expect(opened.mock.calls).toEqual([[F.JINSHENEQUIP, { slot: next, sub: F.JINSHENEQUIP }, false]]);
  opened.mockRestore();
  // The way to the mall leads to what helps the body that he has looked at.
  const buy = vi.spyOn(module, 'buy').mockReturnValue();
  stage.addChild(Object.assign(new JinShenEquipView(), { data: { slot: there } })).removeSelf();
  // No body is given here, so the answer has to come from the page looked at last: index 1, the
  // second body.
  DialogUtils.openDialogBySystmeId(F.JINSHENEQUIPBUY, 5);
  expect(buy.mock.calls).toEqual([[1]]);
});

// Level 10 opens the seventh and eighth place. Only the seventh is pressed, so after the
// reconnection its lock must be gone and that of the eighth still there.
test('levels open places and the skill; each place keeps its lock until it is pressed, after a lost line too', async () => {
  const later = dragon.fused[6];
  expect(module.newPlaces.has(later)).toBe(false);
  // Where a piece is worn, nobody can press a lock any more.
  expect(dragon.fused.filter((position) => module.newPlaces.isPressed(position))).toEqual(dragon.fused.slice(0, 2));
  // Stops one level short, so the step to 10 is made by a real request and not by the cheat.
  play.cheat('goldenbody 1 9 0');
  await play.until(() => module.bodies.own(1)?.star === 9);
  await give(bodyFood(0), 2);
  module.bodies.raise(1);
  await play.until(() => module.newPlaces.has(later));
  module.newPlaces.press(later);
  // The press has to be answered before the line is cut, or it could be lost with it.
  await play.answered();
  await play.reconnect();
  module.execute(WorldEvent.loginOk, []);
  await play.until(() => module.bodies.own(1)?.star === 10 && module.newPlaces.has(dragon.fused[7]));
  expect([
    module.newPlaces.has(later),
    module.bodies.own(1)?.eaten,
    play.host.world.features.flatMap((feature) => feature.skills?.(play.there) ?? []).includes(5_634_001),
  ]).toEqual([false, 5, true]);
});

// Body 2 is told to be at 7 before any list has come. The list then says 3, but the 7 has to win.
test('an answer about a body that comes before the first list waits for it; of a place that does not exist nothing is kept', () => {
  const { loginOk } = module;
  // Keeps a real list from coming in between; the one below is handed over by the test.
  vi.spyOn(proxy, 'toQuery').mockReturnValue();
  loginOk.call(module);
  module.onUpLev(2, 7);
  // Position 9 lies outside the 64 places of the line, so its stars must leave no trace.
  module.onUpPosStar(9, 3);
  expect(module.bodies.own(2)?.star).toBe(0);
  module.onQuery([10, 3, 0, 0], []);
  expect([module.bodies.own(2)?.star, between(line).length, ownGear.growth(9).param1]).toEqual([7, 64, 0]);
  // Pellets come in a message of their own and must leave the levels 10 and 7 as they are.
  module.onPellets([1, 2, 3, 4]);
  expect(Logics.commonLogic.jinShenInfo).toMatchObject({ qLevel: 10, bLevel: 7, qPellelt: 1, bPellelt: 2, zPellelt: 3, xPellelt: 4 });
});
