/*
 * Checks the lines of gear against the tables and then in play. Some tests only walk through
 * tables: empty places, ranks against strength, pictures of marks, buttons of skills. The long one
 * runs once for each growing line and takes its steps from refusal to the top, asking the client
 * what a step costs and reading on the server how strong the player has become. All runs share one
 * play, so items given for one line are still in the pack for the next.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { StringTable } from '#game/data/StringTable';
import { skills } from '#game/fight/skills';
import { Game } from '#game/Game';
import { anyPieces } from '#game/items/anyPieces';
import type { EquipLine } from '#game/items/EquipLine';
import { type EquipLineName, equipLines, lineAt } from '#game/items/equipLines';
import { askedFor, stepsOf } from '#game/items/growthSteps';
import { ownGear } from '#game/items/gearOf';
import { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
import { shownPlaces } from '#game/items/places';
import { SlotStep } from '#game/items/SlotStep';
import { Logics } from '#game/Logics';
import { costs } from '#game/shop/costs';
import { markGroups } from '#game/ui/cell/marks';
import { growingLines, growingPieces, growingType, wordOf } from '#sandbox/gearLines';
import { pictures } from '#sandbox/pictures';
import { powerIn } from '#sandbox/powerIn';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { startPlay, type TestPlay } from '../play/startPlay';

const names = Object.keys(growingLines) as EquipLineName[];
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 300');
  play.cheat('realmlevel 145');
});
afterAll(() => play.stop());

/** Those that are paid with others of their kind have a test of their own. */
const isByMaterials = (row: object | undefined): boolean => row !== undefined && !anyPieces(row);
/**
 * The server's figure. The sum of the three serves only to see whether it has grown, whichever of
 * them a step raises.
 */
const might = (): number => play.there.strength.atk + play.there.strength.def + play.there.strength.life;
/**
 * This is the client's count, which lags behind a gift or a payment until the client has heard of
 * it.
 */
const held = (item: number): number => Logics.itemLogic.checkItemCountInPackage(item);

test('an empty place leads to a piece that there is', () => {
  const filled = new Set(itemTypes.rows().map(({ equipposition }) => equipposition));
  const shown = (Object.keys(equipLines) as EquipLineName[]).flatMap((name) => shownPlaces(equipLines[name]));
  // Places for which no item type exists may go without a piece; only a filled place whose
  // resource leads to no row is listed.
  expect(shown.filter((position) => filled.has(position) && !itemTypes.row(StringTable.EQUIP_RESOURCE[position]))).toEqual([]);
});

test('whatever is worn on the body, also what is sold alone, has the rank of its strength', () => {
  // A rank without an ordinary piece gets an attack of Infinity, so pieces of the highest rank
  // have no upper limit.
  const ordinary = (position: number, rank: number): number => powerIn(itemTypes.row(gearType(position, rank)) ?? { atk: Infinity });
  const pieces = itemTypes.rows().filter(({ equipposition }) => lineAt(equipposition ?? 0) === equipLines.isPlayerEquip);
  // A piece of rank 3 must be at least as strong as the ordinary one of rank 3 and weaker than
  // that of rank 4. Equal to the next rank is already wrong.
  const wrong = pieces.filter((piece) => {
    const { equipposition: position = 0, rank = 0 } = piece;
    return powerIn(piece) < ordinary(position, rank) || powerIn(piece) >= ordinary(position, rank + 1);
  });
  // The count guards against a filter that finds nothing, with which the list of wrong pieces
  // would be empty too.
  expect([pieces.length > 500, wrong.map(({ name }) => name)]).toEqual([true, []]);
});

test('what marks a cell has a picture, also for the highest ranks', () => {
  const items = itemTypes.rows().map(({ id, equipposition: position = 0 }) => Object.assign(Item.fromTypeId(id), { position }));
  // In each group only the first mark that fits an item counts. A group without a fitting mark
  // adds undefined to the set, which the last check passes over.
  const skins = new Set(items.flatMap((item) => markGroups.map(({ rows }) => rows.find((mark) => mark.when(item))?.skin?.(item))));
  expect(skins.size).toBeGreaterThan(40);
  expect([...skins].filter((skin) => skin && !(skin in pictures))).toEqual([]);
});

test.each(names)('%s: each step takes what it costs, up to the top, and makes stronger; what is refused takes nothing', async (name) => {
  // Some lines wear other gear in their first places.
  const first = growingPieces.find((piece) => piece.name === name)!.position;
  const { item } = Game.commander;
  // The spy outlives a run, as spying on it again gives the same one back; without clearing, tips
  // of the line before would be counted.
  const told = vi.spyOn(play.there, 'tip').mockClear();
  // Steps that have no act cannot be asked for by message and are left out.
  const steps = stepsOf(name)
    .map(([, step]) => new SlotStep(step, name))
    .filter(({ step }) => step.act !== undefined && (step.level !== 'type' || isByMaterials(step.rows.row(growingType(first, name, 1)))));
  // As a client would that does not ask itself first: nothing is worn.
  for (const { step } of steps) if (step.level !== 'type') item.sendMsgEquip11Params(step.act!, ...askedFor(step, first));
  // Each refused request brings one tip. Only when all have come is gear put on, or a late request
  // would find a piece to work on.
  await play.until(() => told.mock.calls.length === steps.filter(({ step }) => step.level !== 'type').length);
  // Where a step changes the piece itself it starts at rank 1, to have room to rise. Otherwise the
  // last rank is worn: a list of 'a, b, c' gives 3.
  play.cheat(`gear ${wordOf(name)} ${steps.some(({ step }) => step.level === 'type') ? 1 : growingLines[name]!.ranks.split(', ').length}`);
  await play.until(() => Logics.itemLogic.itemEquip.has(first));
  if (name === 'isRealmEquip') {
    // These grow once one of them is gilded.
    const { bag } = play.there;
    // The gilded piece goes to the neighbouring place, so the one in the first place stays as the
    // steps need it.
    const gilded = growingType(first + 1, name, 4);
    bag.give(gilded);
    bag.wear(bag.items.find(({ type }) => type === gilded)!, first + 1);
    await play.until(() => ownGear.worn(first + 1)?.id === gilded);
  }
  for (const step of steps) {
    const all = costs(step.next(first));
    const [price] = all;
    // The first cost that the pack cannot pay, or undefined when nothing is lacking; then the
    // refusal has to be undefined as well.
    const lacking = all.find(({ item: type, num }) => held(type) < num);
    // Some lines only say so.
    const { up }: EquipLine = equipLines[name];
    expect(step.refusal(first)).toEqual(lacking && ((step.step.level === 'type' && up?.short) || lacking));
    const had = all.map((cost) => held(cost.item));
    for (const { item: type } of all) play.cheat(`give ${type} 999`);
    // More than 999 may arrive, for two costs can name the same item and then it is given twice.
    await play.until(() => all.every((cost, i) => held(cost.item) >= had[i] + 999));
    // Taken after the gifts have arrived, so the difference below is the price alone.
    const before = [held(price.item), might()] as const;
    // The next row has to change before another raise, or the client would ask again on the old
    // level. At the top it becomes undefined, which also counts as a change.
    const raise = async (): Promise<void> => {
      const next = step.next(first);
      expect(step.raise(first)).toBe(true);
      await play.until(() => step.next(first) !== next);
    };
    await raise();
    // Only the first cost is checked to the piece: with 1010 held and a price of 10, exactly 1000
    // must be left.
    expect([held(price.item), might() > before[1]]).toEqual([before[0] - price.num, true]);
    // Nothing more is given from here on, so what lies in the pack has to pay for all further
    // levels.
    while (step.next(first)) await raise();
    expect([step.next(first), step.refusal(first)]).toEqual([undefined, step.step.top ?? 'Đã đạt cấp tối đa']);
  }
});

test('a skill that the player learns by himself has a button in its tip', () => {
  const learned = Object.values(equipLines).flatMap((line: EquipLine) => line.skills?.each ?? []).filter(({ isGranted }) => !isGranted);
  // The row asked for has the id 1000 * type + 1, so type 12 is looked up as 12001.
  expect(learned.map(({ type }) => type).filter((type) => !skills.row(1000 * type + 1)?.generality)).toEqual([]);
});
