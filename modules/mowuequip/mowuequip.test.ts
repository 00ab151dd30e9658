/*
 * Plays the raising of runes against a started game: by the page, by picks in the pack, with wrong
 * picks, and once all places are at rank 4 or above. The tests share one player and must run in
 * order, because what one leaves worn or in the pack is where the next begins. `give` and `wear`
 * wait until the client shows the change, so that later lines do not read an old pack.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { ownGear } from '#game/items/gearOf';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { upLevels } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { growingType } from '#sandbox/gearLines';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { module } from './index';
import { Picks } from './picks';
import { firstTarget, isListed, payersFor, risingFor, runes, type Target } from './targets';
import { MoWuEquipAdvanceView } from './ui/MoWuEquipAdvanceView';

countsBy('publicequipuplevel');

const first = P.ITEMPOSITION_MOWUEQUIP_BEGIN;
const last = P.ITEMPOSITION_MOWUEQUIP_END;
/**
 * The rune type for a place at a rank; rank 1 is the one that a place begins with.
 */
const rune = (position: number, rank = 1): number => growingType(position, 'isMoWuEquip', rank);
/**
 * The rank must be 2 or more: `targets` leaves out the first rune of a place, and the `!` would
 * hide that nothing was found.
 */
const target = (position: number, rank: number): Target => runes.form.rows().find(({ itemtype }) => itemtype === rune(position, rank))!;
const pack = () => Logics.itemLogic.itemPack;
let play: TestPlay;

async function give(type: number, count = 1): Promise<void> {
  // Counted before the cheat is sent, since the wait compares against exactly this number plus
  // what was given.
  const before = pack().countOf(type);
  play.cheat(`give ${type} ${count}`);
  await play.until(() => pack().countOf(type) === before + count);
}
/**
 * Waits for a count of exactly one, so the type must not be worn already.
 */
async function wear(type: number): Promise<void> {
  await give(type);
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(type)!);
  await play.until(() => Logics.itemLogic.itemEquip.countOf(type) === 1);
}

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 80');
  play.open({ module });
});
afterAll(() => play.stop());

test('with the box ticked two presses raise a rune twice', async () => {
  Object.assign(Common, { tipsManager: { register() {}, unregister() {}, refresh() {} } });
  const place = first + 5;
  await wear(rune(place));
  // Two payers for the step to rank 2 and two for the step to rank 3, all from another place.
  for (const rank of [1, 2]) await give(rune(first + 1, rank), 2);
  const page = stage.addChild(new MoWuEquipAdvanceView());
  expect(page.__name.innerHTML).toContain('Phù Văn Hỏa Lam');
  const places = (): unknown[] => [[page.__need1, page.__need2, page.__need3].map(({ text }) => text), page.__suo4.visible, page.__warning.visible];
  // The first slot holds the rune that rises; the other two still ask for a choice.
  expect(places()).toEqual([['', 'Chọn', 'Chọn'], true, false]);
  page.__check.selected = true;
  page.__check.event(Events.change, true);
  await play.until(() => page.__warning.visible);
  // Ticking the box fills both slots without a choice by hand.
  expect(places()).toEqual([['', '', ''], true, true]);
  for (const rank of [2, 3]) {
    await play.until(() => !page.__btnSyn.disabled);
    // Minus infinity lets the first press happen at once; after it, another is made only when more
    // than 2000 ms have passed without a rise.
    let pressedMs = -Infinity;
    // The button rests until the answer to the press before has come, which may be later than the rune.
    await play.until(() => {
      // A late answer may be that to both presses.
      const hasRisen = [rank, 3].some((one) => ownGear.worn(place)?.id === rune(place, one));
      if (!hasRisen && performance.now() - pressedMs > 2000) {
        pressedMs = performance.now();
        page.__btnSyn.event(Events.click);
      }
      return hasRisen;
    });
    await play.answered();
  }
  // Each step took two runes of its own rank, so none are left.
  expect([1, 2].map((rank) => pack().countOf(rune(first + 1, rank)))).toEqual([0, 0]);
  page.destroy();
});

test('a rune rises in the pack by two others of its colour, and never pays for itself', async () => {
  const next = target(first, 2);
  // One of the two is the rune that rises, which leaves a single payer where two are asked for.
  await give(rune(first), 2);
  expect([payersFor(next).length, runes.refusal(next)]).toEqual([1, 'Không đủ vật liệu']);
  // A rune of another place is the second payer, and with it the refusal goes away.
  await give(rune(first + 1));
  expect([runes.refusal(next), firstTarget(), module.canGrow(first), module.canGrow(first + 4)]).toEqual([undefined, next, true, false]);
  // The rune itself counts as the first price, the two payers as the second.
  expect(runes.price(next).map(({ num }) => num)).toEqual([1, 2]);
  const picks = new Picks();
  picks.for(next);
  // One like the rune that he wears pays before those that he could wear himself.
  const spare = rune(first + 5);
  await give(spare);
  // Filled once from nothing and once with a rune already picked. In the first case just the first
  // pick is checked, as two kinds could come second.
  const filled = [[], [rune(first + 1)]].map((own) => {
    picks.picked = own.map((type) => pack().ofType(type)[0].id);
    picks.fill();
    return picks.picked.map((id) => pack().get(id)!.itemTypeId);
  });
  // What he has picked himself stays.
  expect([filled[0][0], filled[1]]).toEqual([spare, [rune(first + 1), spare]]);
  picks.picked = [];
  const { bag } = play.there;
  // Without the spare rune, `fill` has to take the remaining rune of the same place and the one of
  // the next place.
  bag.drop(bag.items.find(({ type }) => type === spare)!);
  await play.until(() => !pack().countOf(spare));
  picks.fill();
  expect(picks.picked).toHaveLength(2);
  const rising = risingFor(next)!;
  Logics.forgeLogic.toshengjie(rising.id, rising.itemTypeId, picks.picked);
  await play.until(() => pack().countOf(rune(first, 2)) === 1);
  // One rune of this place rose and the other paid. The picks empty by themselves, since the
  // getter drops ids that can no longer pay.
  expect([pack().countOf(rune(first)), pack().countOf(rune(first + 1)), picks.picked]).toEqual([0, 0, []]);
});

test('runes that were picked wrongly are refused with the reason, and nothing is taken', async () => {
  await wear(rune(first + 2));
  await wear(rune(first + 3));
  await give(rune(first), 3);
  await give(rune(first + 4, 2));
  // Relies on the pack holding exactly these three of the type; the test before used up its own.
  const [a, b, locked] = play.there.bag.items.filter(({ type }) => type === rune(first));
  locked.lock = 1;
  const [worn, otherWorn, better] = [rune(first + 2), rune(first + 3), rune(first + 4, 2)].map((type) =>
    play.there.bag.items.find((item) => item.type === type)!,
  );
  const told = vi.spyOn(play.there, 'tip');
  // Taken after the lock is set, so that the comparison below sees just what the requests did.
  const before = JSON.stringify(play.there.bag.items);
  // In turn: the same rune twice, one worn elsewhere, a locked one, one of a higher rank, an id
  // that nobody has, too few, and the rune that should rise paying for itself.
  for (const [picked, why] of [
    [[a.id, a.id], 'một lần'],
    [[a.id, otherWorn.id], 'đang mặc'],
    [[a.id, locked.id], 'đã khóa'],
    [[a.id, better.id], 'bất kỳ 2 Phù Văn Hộ Thần phẩm Lục'],
    [[a.id, 77], 'không còn'],
    [[a.id], 'bất kỳ 2'],
    [[a.id, worn.id], 'không còn'],
  ] as const) {
    // Cleared before each request; otherwise the wait would end at once on the tip of the round
    // before.
    told.mockClear();
    Logics.forgeLogic.toshengjie(worn.id, worn.type, picked);
    await play.until(() => told.mock.calls.length > 0);
    expect(told.mock.lastCall![0]).toContain(why);
  }
  expect(JSON.stringify(play.there.bag.items)).toBe(before);
  // The same request with two proper runes goes through, so the refusals came from the picks.
  Logics.forgeLogic.toshengjie(worn.id, worn.type, [a.id, b.id]);
  await play.until(() => ownGear.worn(first + 2)?.id === rune(first + 2, 2));
  // The top colour.
  play.cheat('gear mowu 6');
  await play.until(() => ownGear.worn(first)?.id === rune(first, 6));
  told.mockClear();
  // At the top the answer is about the rank, although the single pick is locked and too few as
  // well.
  Logics.forgeLogic.toshengjie(play.there.bag.worn(first)!.id, rune(first, 6), [locked.id]);
  await play.until(() => told.mock.calls.length > 0);
  expect(told.mock.lastCall![0]).toBe('Đã đạt cấp tối đa');
});

test('what is listed goes by what is worn, and the last place opens once all others are filled', async () => {
  // All are worn at their top: the way there is no longer of interest.
  expect([isListed(target(first, 6)), isListed(target(first, 3))]).toEqual([true, false]);
  // Emptying a place brings the lowest worn rank to 0, which switches `isListed` back to its rule
  // for single places.
  for (const position of [last, first]) Logics.itemLogic.unEquip(position);
  await play.until(() => !ownGear.worn(last) && !ownGear.worn(first));
  // Rank 2 rises from the first rune of its place and so is listed; rank 3 needs rank 2 worn. The
  // neighbour still wears rank 6, so its rank 6 stays listed.
  expect([isListed(target(first, 2)), isListed(target(first, 3)), isListed(target(first + 1, 6))]).toEqual([true, false, true]);
  const piece = Logics.itemLogic.getItemByType(rune(last, 6))!;
  // The first place is still empty, so the last one does not take its rune yet.
  expect(Logics.itemLogic.checkEquipItem(piece)).toBe(false);
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(rune(first, 6))!);
  await play.until(() => ownGear.worn(first));
  expect(Logics.itemLogic.checkEquipItem(piece)).toBe(true);
});

test('what a rune costs stands in its row: other runes or materials; once all are good the server alone says it', async () => {
  play.cheat('gear mowu 4');
  // Both places that the test before emptied must be filled again, or the lowest rank would still
  // count as 0.
  await play.until(() => ownGear.worn(last)?.id === rune(last, 4) && ownGear.worn(first)?.id === rune(first, 4));
  // Then the present rune of a place and the next one stand there.
  expect([3, 4, 5, 6].map((rank) => isListed(target(first, rank)))).toEqual([false, true, true, false]);
  const next = target(first, 5);
  // The call is recorded but not carried out, so the rune stays at rank 4 for the checks below.
  const asked = vi.spyOn(Logics.forgeLogic, 'toshengjie').mockReturnValue();
  const page = stage.addChild(new MoWuEquipAdvanceView());
  page.show(next.itemtype);
  page.__btnSyn.event(Events.click);
  // The page asks the server with no picks at all, even though the client's own count says there
  // are too few.
  expect([runes.refusal(next), asked.mock.calls.map(([, type, picked]) => [type, picked])]).toEqual(['Không đủ vật liệu', [[rune(first, 4), []]]]);
  page.destroy();
  // Whoever has enough of them is not called either: it may cost something else.
  await give(rune(first + 1, 4), 3);
  // Nothing is refused, yet nothing waits: from rank 4 on, with all places at least that high,
  // `waits` holds back.
  expect([runes.refusal(next), runes.waits(next), module.canGrow(first)]).toEqual([undefined, false, false]);
  // The row now asks for 99 of one item instead of other runes, so the shortage comes from
  // `costs`. It is changed in place, and a test added after this one would meet the new price.
  Object.assign(upLevels.row(rune(first, 4))!, { materialtype: 0, item1: rune(first, 1), num1: 99, item2: 0, num2: 0 });
  expect(runes.form.gate!(next)).toMatchObject({ item: rune(first, 1), num: 99 });
});
