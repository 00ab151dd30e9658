/*
 * Plays the equipment through against a started host, from the first pieces to the learned skill.
 * The tests share one play and run in order, and each of the first four leaves behind what the
 * next builds on: worn pieces, then stars, then the skill. Requests are answered later, so steps
 * wait with until before they check. Only the last test needs no play, just a bare sprite.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { blessedPlace, ZodiacEquipStringTable } from '#game/items/lines/isZodiacEquip';
import type { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { statusRecord } from '#game/net/WorldRecords';
import type { Recipe } from '#game/items/recipes';
import { familyOf, said } from '#game/ui/tips/item/families';
import { WorldEvent } from '#game/WorldEvent';
import { growingType } from '#sandbox/gearLines';
import { guardianBook } from '#sandbox/tables/itemtype.zodiac';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { making, makeRefusal, module } from './ZodiacEquipModule';
import { proxy } from './index';
import { ZodiacEquipStarView } from './ui';
import { BlessingLight } from './ui/blessingLight';
import { setTexts } from './ui/setTexts';

countsBy('magiceffecttype');

const [TIGER, DRAGON] = [blessedPlace(1), blessedPlace(2)];
/** The status of somebody beside whom the guardian walks. */
const GUARDED = 779;
const blessing = module.steps.zodiacBlessing!;
const worn = (place: number): Item | undefined => Logics.itemLogic.itemEquip.get(place);
let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  play.open({ module, proxy });
});
afterAll(() => play.stop());

const wears = async (rank: number): Promise<void> => {
  play.cheat(`gear zodiac ${rank} 900`);
  // Waits for all positions, since a check made halfway would meet pieces of mixed ranks.
  await play.until(() => module.positions.every((place) => worn(place)?.rank === rank));
};
const bless = async (place: number, star: number): Promise<void> => {
  // Raises one star at a time and waits for the level to move before asking again. A place already
  // at the wanted star is left alone, so going from 9 to 10 raises once.
  while (blessing.level(place) < star) {
    const level = blessing.level(place);
    expect(blessing.raise(place)).toBe(true);
    await play.until(() => blessing.level(place) > level);
  }
};

test('six golden pieces open making; a piece becomes the next colour where it is worn, also with a full pack', async () => {
  expect(setTexts()).toEqual([]);
  await wears(1);
  // The ten ordinary ones are a set, which shelters him.
  expect(setTexts()).toEqual(['Thủ Hộ Hộ Thần: 3%', 'Giảm ST cuối cùng: 20']);
  // What the texts promise must equal what the player on the host really has.
  expect([play.there.passive('guards'), play.there.passive('softens')]).toEqual([3, 20]);
  expect(makeRefusal()).toBe('Cần 6 món Tr.Bị Hộ Thần đạt Vàng!');
  const { bag } = play.there;
  // Fills the pack to its last open cell, so the new piece can only arrive where the old one is
  // worn.
  while (bag.cells().used < bag.cells().open) bag.give(growingType(TIGER, 'isZodiacEquip', 3));
  await play.until(() => !Logics.itemLogic.checkPackageCount(1));
  const row = making.groups[0].entries[0].rows[0];
  making.make(row);
  await play.until(() => worn(TIGER)?.itemTypeId === row.itemtype);
  // filter makes a list of its own first, so dropping does not disturb the loop.
  for (const item of bag.items.filter(({ type }) => type === growingType(TIGER, 'isZodiacEquip', 3))) bag.drop(item);
});

test('the piece for which the page was opened is in view, and once made what it becomes next', async () => {
  const itemtype = growingType(DRAGON, 'isZodiacEquip', 2);
  const page = stage.addChild(Object.assign(new ZodiacEquipStarView(), { data: { slot: itemtype } }));
  // Reads the row afresh at each call, which lets the wait below see the page move on.
  const inView = (): Recipe => Reflect.get(page, 'row') as Recipe;
  expect(inView().itemtype).toBe(itemtype);
  making.make(inView());
  // The recipe in view now uses up the piece that was just made.
  await play.until(() => inView().needitem1 === itemtype);
  expect(worn(DRAGON)?.itemTypeId).toBe(itemtype);
  page.destroy();
});

test('twelve golden pieces and ten stars for both: the tiger can be learned by its book, and stays beside him, for others too', async () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  // The order inside the array matters: can has to run before the calls it causes are read.
  expect([blessing.can(DRAGON, 'tell'), told.mock.calls.flat()]).toEqual([false, ['Cần 12 món Tr.Bị Hộ Thần đạt Vàng!']]);
  await wears(2);
  // Taken after the gear has changed, so the difference is the blessings' alone: 600 a star, 6000
  // for ten and 5400 for nine.
  const before = module.totals[0].atk;
  await bless(TIGER, 10);
  await bless(DRAGON, 9);
  expect(module.totals[0].atk - before).toBe(6000 + 5400);
  const skills = module.skills!;
  const guide = vi.spyOn(Logics.consumerGuideLogic, 'openItemResourceGuide').mockReturnValue();
  skills.learn(skills.all[0]);
  // Without a book, learning leads to where books are found.
  expect(guide.mock.calls).toEqual([[guardianBook]]);
  play.cheat(`give ${guardianBook} 5`);
  await play.until(() => Logics.itemLogic.itemPack.countOf(guardianBook) === 5);
  skills.learn(skills.all[0]);
  // The books are there now, but the dragon has nine stars, so learning is still refused.
  expect(told).toHaveBeenLastCalledWith(ZodiacEquipStringTable.notReached);
  await bless(DRAGON, 10);
  expect(blessing.refusal(DRAGON)).toBe('Cần 12 món Tr.Bị Hộ Thần đạt Đỏ!');
  skills.learn(skills.all[0]);
  await play.until(() => skills.all[0].isLearned);
  // Learning has used up all five books.
  expect([play.there.hasStatus(GUARDED), Logics.itemLogic.itemPack.countOf(guardianBook)]).toEqual([true, 0]);
  const onlooker = await TestClient.play(play.host.url, 'Lan');
  await onlooker.next(Commands.MSG_STATUS, (body) => {
    const { roleId, infos } = statusRecord.read(body);
    // A status message about somebody else gives undefined rather than false, so that the wait
    // goes on to later ones.
    return (roleId === play.there.id && infos.some(({ type }) => type === GUARDED)) || undefined;
  });
  onlooker.close();
});

test('a blessing belongs to its place: it counts with nothing worn, stays after a login, and the tip tells its attack', async () => {
  const { parts } = familyOf(worn(TIGER)!);
  const blessed = [...said(parts, worn(TIGER)!, { gearOf: () => Logics.itemLogic.itemEquip }).values()].find(({ title }) => title === 'Chúc phúc');
  expect([blessed?.mark, JSON.stringify(blessed?.lines)]).toEqual(['10 sao', expect.stringContaining('6.000')]);
  Logics.itemLogic.unEquip(TIGER);
  await play.until(() => !worn(TIGER));
  // Ten stars on each of two places make 12,000 attack, which stays although the tiger's piece is
  // off; raising it further needs a piece worn.
  expect([module.totals[0].atk >= 12_000, blessing.refusal(TIGER)]).toEqual([true, 'Hãy Trang Bị Trước Nhé!']);
  await play.reconnect();
  module.execute(WorldEvent.loginOk, []);
  await play.until(() => blessing.level(TIGER) === 10 && module.skills!.all[0].isLearned);
  // Beast 7 and the skill learned below are unknown here: neither may add a level or undo what is
  // known.
  module.onState([{ beast: 7, star: 99, skill: 0 }, { beast: 1, star: 10, skill: 4_039_001 }]);
  module.skills!.learned([9_999_001]);
  expect([blessing.level(TIGER), blessing.level(DRAGON), module.skills!.all[0].isLearned, Logics.commonLogic.zodiacBlessLev]).toEqual([
    10,
    10,
    true,
    { 1: 10, 2: 10 },
  ]);
});

test('the light of a blessing goes with it', () => {
  const cell = new Sprite();
  const light = new BlessingLight(cell);
  const seen = [[1, 10], [1, 10], [2, 20], [1, 9]].map(([beast, star]) => {
    light.show(beast, star);
    return cell.numChildren;
  });
  // The same light twice stays one child, another replaces it, and nine stars have no light, so
  // the cell ends empty.
  expect(seen).toEqual([1, 1, 1, 0]);
});
