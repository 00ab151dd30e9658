/*
 * Plays the making of gear, pills and gems, the automatic maker and the step by step trading
 * against a local server, in one session that all these tests share. Things are laid into the
 * server's bag, the client is awaited, then the books are asked or a request is sent, and the
 * answer is awaited in turn. What one test leaves worn or packed, and the level it sets, is there
 * for the next, so their order matters and several clear the pack behind them.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { ItemUtils } from '#game/items/ItemUtils';
import { ORDINARY, RARER, type Recipe, recipes } from '#game/items/recipes';
import { stillWanted, type Wish } from '#game/items/stillWanted';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { gemsOf } from '#sandbox/server/gems';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { blessingStone, pageGemItem } from '#sandbox/tables/itemtype.forge';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { treasureType } from '#sandbox/tables/itemtype.treasures';
import * as assistant from '#modules/helper/index';
import { composeModule } from './ComposeModule';
import { displacing } from './displacing';
import { ComposeView } from './ui/ComposeView';

countsBy('synthesis', 'exchange');

const [gear, pills, gems] = composeModule.books;
const helmet27 = gearType(P.ITEMPOSITION_HELMET, 27);
let play: TestPlay;

/**
 * Counts what the client knows of, which trails behind the server's bag until an answer has come.
 */
const held = (type: number): number => Logics.itemLogic.checkItemCountInPackage(type);
const making = (type: number): Recipe => recipes.rows().find(({ itemtype }) => itemtype === type)!;

/** Lays things into the pack, and waits until the client has them. */
async function give(type: number, amount = 1): Promise<void> {
  // Read before the gifts, as the wait is for an exact sum: with 2 held and 3 given it ends at 5,
  // and would not end if something else took or added the same type meanwhile.
  const before = held(type);
  for (let i = 0; i < amount; i++) play.there.bag.give(type);
  await play.until(() => held(type) === before + amount);
}

/**
 * Passes through the pack first, since an item is put on by using it there. The wait ends with
 * exactly one of the type worn.
 */
async function wear(type: number): Promise<void> {
  await give(type);
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(type)!);
  await play.until(() => Logics.itemLogic.itemEquip.countOf(type) === 1);
}

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 300');
  // The same pair that index.ts hands out, so that answers about the trading find their handler
  // too.
  play.open({ module: composeModule, proxy: displacing.proxy });
});

afterAll(() => play.stop());

test('three pieces of a rank, whatever their places, become a helmet; the worn one is no material', async () => {
  await wear(gearType(P.ITEMPOSITION_RING, 26));
  await give(gearType(P.ITEMPOSITION_SHOES, 26), 2);
  // Two pairs of shoes lie in the pack and a ring is worn: if the worn piece counted there would
  // be three.
  expect(gear.times(making(helmet27))).toBe(0);
  await give(gearType(P.ITEMPOSITION_BELT, 26));
  expect(gear.times(making(helmet27))).toBe(0);
  // Two pairs of shoes and a belt are not enough yet; with this fourth piece one helmet can be
  // made.
  await give(gearType(P.ITEMPOSITION_WRISTBANDS, 26));
  expect(gear.times(making(helmet27))).toBe(1);
  // Fills selectItems, whose ids go along with the request in the next line.
  composeModule.quickPutIn(making(helmet27));
  Logics.synthsisLogic.toSynthsis(making(helmet27).id, helmet27, 1, composeModule.selectItems);
  await play.until(() => held(helmet27) === 1);
  expect([held(gearType(P.ITEMPOSITION_SHOES, 26)), held(gearType(P.ITEMPOSITION_BELT, 26)), Logics.itemLogic.itemEquip.has(P.ITEMPOSITION_RING)]).toEqual([
    0,
    1,
    true,
  ]);
  // One like the piece that he wears is put in before one that he could wear himself. The next recipe begins with nothing.
  const pieces = [P.ITEMPOSITION_SHOES, P.ITEMPOSITION_RING].map((place) => gearType(place, 26));
  for (const type of pieces) await give(type);
  // Does nothing in place of the tips manager, so that the page can be built and destroyed without
  // a real one.
  Object.assign(Common, { tipsManager: { register() {}, unregister() {} } });
  const page = stage.addChild(Object.assign(new ComposeView(), { data: { book: gear } }));
  // Looks the chosen ids up in the client's pack, so an id whose item is gone would show as
  // undefined.
  const chosen = (): (number | undefined)[] => composeModule.selectItems.map((id) => Logics.itemLogic.itemPack.get(id)?.itemTypeId);
  composeModule.quickPutIn(making(helmet27));
  const before = chosen();
  page.show(gearType(P.ITEMPOSITION_HELMET, 28));
  // The ring comes before the shoes although it was given after them, because a ring is worn.
  // Showing the helmet of rank 28 then empties the choice.
  expect([before, chosen()]).toEqual([pieces.toReversed(), []]);
  // What he has locked is no material.
  const [shoes] = Logics.itemLogic.itemPack.ofType(pieces[0]);
  shoes.equipLockTime = 1;
  composeModule.quickPutIn(making(helmet27));
  expect(chosen()).toEqual([pieces[1]]);
  // What he has put in himself stays, however much else there is that he could spare.
  shoes.equipLockTime = 0;
  // Now three rings are at hand, enough to fill all places alone; the shoes chosen by hand must
  // still keep the first one.
  await give(pieces[1], 2);
  composeModule.selectItems = [shoes.id];
  composeModule.quickPutIn(making(helmet27));
  expect(chosen()).toEqual([pieces[0], pieces[1], pieces[1]]);
  // One that is in already is not put in once more.
  composeModule.selectItems = composeModule.selectItems.slice(1, 2);
  composeModule.quickPutIn(making(helmet27));
  // Ids are compared here, not types: three rings of one type would look alike, but the same ring
  // put in twice would leave fewer than three ids.
  expect(new Set(composeModule.selectItems).size).toBe(3);
  composeModule.selectItems = [];
  // One that is gone meanwhile is in no more, and the others alone are not sent.
  page.show(helmet27);
  composeModule.quickPutIn(making(helmet27));
  const [gone] = composeModule.selectItems;
  const [type, ...others] = chosen();
  // Dropped on the server's side, so the client learns of it only after the piece was chosen.
  play.there.bag.drop(play.there.bag.items.find(({ id }) => id === gone)!);
  await play.until(() => !Logics.itemLogic.itemPack.get(gone));
  page.__btnSyn.event(Events.click);
  expect([page.__btnSyn.disabled, chosen()]).toEqual([false, others]);
  await give(type!);
  // They are on their way with the press: however late the answer, they are not sent again.
  composeModule.quickPutIn(making(helmet27));
  page.__btnSyn.event(Events.click);
  expect([page.__btnSyn.disabled, chosen()]).toEqual([true, []]);
  await play.until(() => held(helmet27) === 2);
  page.destroy();
  const { bag } = play.there;
  // The filter gives a list of its own, so dropping does not disturb the walk, and the position
  // keeps the worn ring out of it.
  for (const item of bag.items.filter(({ type, position }) => pieces.includes(type) && position === P.ITEMPOSITION_NORMALPACK)) bag.drop(item);
  await play.until(() => pieces.every((type) => held(type) === 0));
});

test('who has what one rarer piece is made of sees all six of its rank', async () => {
  const rows = recipes.rows().filter(({ group }) => group === RARER);
  const before = rows.map(({ param2 }) => param2);
  // Leaves each recipe only its own first material in param2, so the gloves make just the recipe
  // known that is made of them. The other five can be listed only by sharing its subgroupid.
  for (const row of rows) Object.assign(row, { param2: String(row.needitem1) });
  await give(gearType(P.ITEMPOSITION_GLOVES, 26));
  expect(gear.groups.find(({ id }) => id === RARER)?.entries.map((entry) => entry.rows.length)).toEqual([6]);
  // These are the rows of the shared table, so the later tests would otherwise go on with the
  // shortened texts.
  rows.forEach((row, i) => Object.assign(row, { param2: before[i] }));
});

test('a worn spear becomes the next one in its place, once the shield is worn too', async () => {
  const [spear, next] = [1, 2].map((rank) => treasureType(P.ITEMPOSITION_DAILYSPEAREQUIP, rank));
  await wear(spear);
  await give(blessingStone, 10);
  // The spear's kind asks for two worn pieces, and only one is: 1 of 2 gives the refusal.
  expect([gear.refusal(making(next)), Logics.synthsisLogic.checkEquipCanBeComposed(spear)]).toEqual(['Chưa mặc đủ trang bị theo yêu cầu', 0]);
  await wear(treasureType(P.ITEMPOSITION_STARSHIELDEQUIP, 1));
  play.there.bag.give(4, 5000);
  await play.until(() => gear.times(making(next)) === 1);
  expect(Logics.synthsisLogic.checkEquipCanBeComposed(spear)).toBe(next);
  gear.make(making(next));
  await play.until(() => Logics.itemLogic.itemEquip.get(P.ITEMPOSITION_DAILYSPEAREQUIP)?.itemTypeId === next);
  // The new spear has taken the old one's place on the body without a copy in the pack.
  expect(held(next)).toBe(0);
});

test('the local server takes nothing for what it refuses', async () => {
  const told = vi.spyOn(play.there, 'tip');
  const { bag } = play.there;
  const ask = async ({ id, itemtype = 0 }: Recipe): Promise<string> => {
    const before = JSON.stringify(bag.items);
    // Forgets earlier messages, so that the wait below ends with the answer to this request.
    told.mockClear();
    // Sent without asking the book first, so that it is the server's own refusal that is tried.
    Logics.synthsisLogic.toSynthsis(id, itemtype, 1);
    await play.until(() => told.mock.calls.length > 0);
    expect(JSON.stringify(bag.items)).toBe(before);
    return String(told.mock.calls[0][0]);
  };
  expect(await ask(making(helmet27))).toContain('Không đủ');
  const gem = pageGemItem(1);
  // Written straight into what the server has saved: with twelve there the gem is refused, even
  // with stones at hand.
  gemsOf(play.there.saved).pack[1_040_001] = 12;
  bag.give(4, 50_000);
  await give(blessingStone, 30);
  expect(await ask(making(gem))).toBe('Loại ngọc này đã đủ 12 viên');
  const { open, used } = bag.cells();
  // Each ring takes a cell of its own, so this many leave none free.
  await give(gearType(P.ITEMPOSITION_RING, 1), open - used);
  expect([await ask(making(blessingStone)), gems.groups.length]).toEqual(['Ba lô không đủ chỗ', 0]);
  for (const item of bag.items.filter(({ type }) => type === gearType(P.ITEMPOSITION_RING, 1))) bag.drop(item);
  await play.until(() => held(gearType(P.ITEMPOSITION_RING, 1)) === 0);
});

test('lesser EXP pills are made first where pills are missing', async () => {
  play.cheat(`set ${PlayerAttrib.ATTRIB_LEV} 1100`);
  await play.until(() => Game.player.level === 1100);
  const own = ItemUtils.expItemType(1100);
  await give(own - 1, 5);
  await give(own - 2, 55 - held(own - 2));
  // Five pills of the kind below and 55 of the one below that: 55 / 10 gives 5 more, 5 + 5 make
  // ten, and ten make one. Afterwards 0 and 55 - 50 = 5 are left, too few for another.
  expect(pills.times(making(own))).toBe(1);
  const page = stage.addChild(Object.assign(new ComposeView(), { data: { book: pills } }));
  // Whoever makes some goes on with the best kind that he can make now, and stays where there is none.
  const next = (made: number): number | undefined => {
    // Only tells the page that something was made; nothing is sent or used up. The row is read
    // right after, so the page has to move on within the dispatch.
    Common.evtMgr.dispatch(ModuleEvent.onSynthsis, making(made).id, made, 1);
    return page['row']?.itemtype;
  };
  page.show(own - 1);
  const better = next(own - 1);
  pills.make(making(own));
  await play.until(() => held(own) === 1);
  expect([held(own - 1), held(own - 2), pills.times(making(own)), better, next(own)]).toEqual([0, 5, 0, own, own]);
  page.destroy(true);
});

test('while the assistant works, gear is made by itself, up to twelve at a time', async () => {
  const { auto } = composeModule;
  // Requests are only recorded here, so the pieces stay in the pack and the batches can be
  // counted.
  const send = vi.spyOn(Logics.synthsisLogic, 'toSynthsis').mockReturnValue();
  for (let position = P.ITEMPOSITION_WRISTBANDS; position <= P.ITEMPOSITION_TROUSERS; position++) await wear(gearType(position, 27));
  // All six places wear rank 27, so the next rank to make is 28.
  expect(auto.getNextLevByType(ORDINARY)).toBe(28);
  auto.turn(ORDINARY, true);
  await give(gearType(P.ITEMPOSITION_SHOES, 26), 40);
  auto._composeBatch();
  // The kind is turned on and there is material enough, but the assistant is not at work yet.
  expect(send).not.toHaveBeenCalled();
  play.open(assistant);
  play.cheat('helper 1');
  await play.until(() => !Logics.commonLogic.isExpireHelper);
  auto._composeBatch();
  // Forty pairs of shoes would do for 13 pieces at three each; a batch stops at 12.
  expect(send.mock.calls.map(([, , count]) => count)).toEqual([12]);
  // A full pack is made emptier by it.
  send.mockRestore();
  const { open, used } = play.there.bag.cells();
  await give(gearType(P.ITEMPOSITION_RING, 1), open - used);
  auto._composeBatch();
  // Twelve pieces use up 36 and bring 12 back, which frees 24 cells.
  await play.until(() => play.there.bag.cells().used === open - 24);
});

test('making by itself makes and takes nothing in vain, and what it waits for is not melted', async () => {
  const { auto } = composeModule;
  const ring = gearType(P.ITEMPOSITION_RING, 28);
  const send = vi.spyOn(Logics.synthsisLogic, 'toSynthsis').mockReturnValue();
  // He wears already what these would become.
  auto.choose(ORDINARY, 27);
  // What was still being made takes none of them.
  await play.answered();
  await give(gearType(P.ITEMPOSITION_RING, 26), 3);
  auto._composeBatch();
  expect(send).not.toHaveBeenCalled();
  for (const item of play.there.bag.items.filter(({ position }) => position === P.ITEMPOSITION_NORMALPACK)) play.there.bag.drop(item);
  auto.choose(ORDINARY, 29);
  await give(ring, 4);
  const wish = (type: number): Wish | undefined => stillWanted(Logics.itemLogic.getItemByType(type)!);
  send.mockClear();
  auto._composeBatch();
  // Four rings would pay for one of rank 29, but the worn ring is of rank 27: they are better than
  // it, so none is sent off.
  expect([wish(ring), send.mock.calls.length]).toEqual(['better', 0]);
  await wear(ring);
  // With a ring of rank 28 on the finger, the others are no longer wanted for wearing but are kept
  // as material for rank 29.
  expect(wish(ring)).toBe('promised');
  await give(gearType(P.ITEMPOSITION_SHOES, 28));
  send.mockClear();
  auto._composeBatch();
  const [[, , count, pieces]] = send.mock.calls;
  // Three of the four rings go. The shoes of rank 28 stay out, being better than the worn ones of
  // rank 27.
  expect([count, pieces]).toEqual([1, Logics.itemLogic.itemPack.ofType(ring).slice(0, 3).map(({ id }) => id)]);
  auto.turn(ORDINARY, false);
  // With the kind turned off nothing waits for the rings any more.
  expect(wish(ring)).toBeUndefined();
  send.mockRestore();
});

test('what there is too much of is traded step by step, and a lost line forgets no step', async () => {
  await play.until(() => displacing.book.groups.length > 0);
  const [stones] = displacing.book.groups[0].entries.flatMap(({ rows }) => rows);
  const [first, second] = stones.steps;
  expect([displacing.book.refusal(stones), stones.step]).toEqual(['Không đủ nguyên liệu', first]);
  await give(first.needitem1!, 30);
  // Read after the gift and before the trade, since some of the product may be in the pack
  // already; only the difference counts.
  const before = held(first.itemtype);
  displacing.book.make(stones);
  // A step is made when the last two digits of its id are not above the count told by the server:
  // at a count of 1 the step ending in 01 is done and the one ending in 02 is next.
  await play.until(() => stones.step === second);
  expect([held(first.needitem1!), held(first.itemtype) - before, displacing.book.times(stones)]).toEqual([0, first.itemnum, 0]);
  // Neither the same step again nor a later one before its turn.
  play.there.bag.give(first.needitem1!, 200);
  displacing.proxy.make(first.id);
  displacing.proxy.make(stones.steps[2].id);
  // Makes the client forget its progress, so the second step can come back only from what the
  // server tells after reconnecting.
  displacing.onDisplace(stones.id, 0);
  await play.reconnect();
  await play.until(() => stones.step === second);
  // Counted in the server's bag, where a step wrongly granted would have taken its price.
  expect(play.there.bag.count(first.needitem1!)).toBe(200);
});
