/*
 * Checks what item tips say and how they are laid out. Most tests build an item from its type,
 * write the role's state straight into `Logics`, `Game` or the tables in `Game.jsons`, and read
 * the answers of `familyOf` and `said` through the helpers `all` and `part`. Others open a real
 * `ItemTips` with `show` and look at its columns, width and children. Player 7 is the one who
 * looks and owner 9 is somebody else. The state is global, so it has to be written before the item
 * is asked, and the order of steps within a test matters.
 */
import { afterAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { wear } from '#game/data/testGame';
import { Game } from '#game/Game';
import { privileges } from '#game/items/activationTables';
import type { EquipLine } from '#game/items/EquipLine';
import { type EquipLineName, equipLines } from '#game/items/equipLines';
import { EquipPartInfo } from '#game/items/EquipPartInfo';
import { ownGear } from '#game/items/gearOf';
import { getGemId } from '#game/items/gemPlaces';
import { gainsOf, type GrowthStep, growthSteps } from '#game/items/growthSteps';
import { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { ItemUtils } from '#game/items/ItemUtils';
import { ItemEquipContainer } from '#game/items/ItemEquipContainer';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { RenderData } from '#game/ui/RenderData';
import { testScreens } from '#game/ui/testScreens';
import { hostTables, tipSamples } from '../../../../../layouts/page/tipSamples';
import { familySamples } from '../../../../../sandbox/familySamples';
import { gearType } from '../../../../../sandbox/tables/itemtype.gear';
import { growingType, listedLines } from '../../../../../sandbox/gearLines';
import { type GearSet, lineType, piecesOf } from '../../../../../sandbox/pieces';
import { bodyMaterial } from '../../../../../sandbox/tables/itemtype.pills';
import { lightsOf } from './effects';
import { familyOf, gear, said, things, type FamilyName } from './families';
import { headOf } from './heads';
import { ItemTips } from './ItemTips';
import { MiniKerunPowerTips } from './powerTips';
import { attributeLine, PROPERTY_ATK, type Said, type Showing, tone } from './said';
import { SuitSkillHeaderTips } from './SuitSkillHeaderTips';
import type { SuitSkillMainTips } from './SuitSkillMainTips';
import { TipColumn } from './TipColumn';
import { TPartAssisterSyn } from './TPartAssisterSyn';

/**
 * Joins the sets of the listed lines into one lookup by set number, so that the test on rare
 * beasts can write `gearSets[169]`. Should two lines name the same number, the later one wins.
 */
const gearSets = Object.assign({}, ...listedLines.map(({ sets }) => sets)) as Record<number, GearSet>;
/** A set of four. */
const titlePieces = [0, 1, 2, 3].map((i) => growingType(P.ITEMPOSITION_TOUXIANEQUIP_START + i, 'isTouXianEquip', 9));
/**
 * Answers with the player's own gear whoever is asked about. The container is looked up at the
 * time of the call, so gear put on after this line counts. There is no rival in it, so `headOf`
 * reports a gain of 0.
 */
const tip: Showing = { gearOf: () => Logics.itemLogic.itemEquip };
/**
 * Parts without a title give undefined, which is why some expected lists hold undefined among the
 * titles.
 */
const names = (list: readonly Said[]): (string | undefined)[] => list.map(({ title }) => title);
/**
 * The main parts come first, then those at the side, whether or not a real tip would have room for
 * the side.
 */
const all = (item: Item): Said[] => { const { parts, side } = familyOf(item); return [...said(parts, item, tip).values(), ...said(side, item, tip).values()]; };
/**
 * Finds a part by its exact title and gives undefined if no part bears it. The first match counts
 * when several do.
 */
const part = (item: Item, title: string): Said | undefined => all(item).find((one) => one.title === title);
/**
 * Strips the colour markup, so that a test can compare words and numbers alone. A missing text
 * becomes an empty one.
 */
const plain = (text = ''): string => text.replace(/<[^>]*>/g, '');

/**
 * The tip comes back even when it refused its content; a test sees that by its `parent` being
 * null.
 */
function show(content: unknown): ItemTips {
  const shown = new ItemTips();
  shown.show(null, true, content);
  return shown;
}

// Id 7 makes pieces with `ownerid: 7` the viewer's own. Tests that need another wearer use 9.
beforeEach(() => {
  testScreens(hostTables());
  Game.player.id = 7;
});
// Several tests leave their tips open, so what still stands on the stage is removed once at the
// end.
afterAll(() => stage.removeChildren(true));

// The same `param1` is read in two ways. For the first line it is a number of stars, 2 and 5. For
// the second it is a set of bits that are counted: 0b1 has one, giving 1/6, and 0b1011 has three,
// giving 3/6.
test.each([
  { line: 'isHolyBeastEquip', position: P.ITEMPOSITION_THERIONEQUIPB, title: 'Thánh Thú tăng sao', grown: [2, 5], marks: ['2 sao', '5 sao'] },
  { line: 'isPutiEquip', position: P.ITEMPOSITION_PUTI_BEGIN, title: 'Hiệu quả thức tỉnh', grown: [0b1, 0b1011], marks: ['1/6', '3/6'] },
] as const)('the tip of a piece tells of its wearer how far the place has grown: $line', ({ line, position, title, grown: [own, others], marks }) => {
  const piece = (ownerid: number): Item => Object.assign(Item.fromTypeId(growingType(position, line, 1)), { ownerid, position });
  // The viewer's places and those of player 9 live in different stores. Giving them different
  // values shows which of the two the tip has read.
  Logics.partLogic.setSlot(position, { param1: own });
  Logics.profileLogic.getotherPlayerequipPart(9).info[position] = Object.assign(new EquipPartInfo(position), { param1: others });
  expect([7, 9].map((owner) => part(piece(owner), title)?.mark)).toEqual(marks);
});

// One column is used again for four items. Its position is read right after `say` and then moved
// to 40, so an item after the first would report 40 instead of 0 if the column kept its place. The
// small height of 60 makes the content long enough to scroll.
test('a long tip opens at its top, however far the one before was read', () => {
  const column = new TipColumn();
  const tops = titlePieces.map((id) => {
    const item = Item.fromTypeId(id);
    column.say(said(familyOf(item).parts, item, tip), 60);
    const top = column.vScrollBar?.value;
    column.scrollTo(0, 40);
    return [top, column.vScrollBar?.value];
  });
  expect(tops).toEqual(titlePieces.map(() => [0, 40]));
});

/** Their tips tell of growth in words and numbers of their own. */
const toldOtherwise: readonly string[] = ['isPutiEquip', 'isRealmEquip', 'isRingWraithsEquip', 'isWingHarness', 'isWuKuSpeEquip', 'isZodiacEquip'];

// Adds up the attack numbers that a tip shows and compares the sum with what the piece and its
// place really give. A bonus told twice, or left out, changes the sum.
test.each((Object.keys(equipLines) as EquipLineName[]).filter((name) => !toldOtherwise.includes(name)))(
  'what a worn piece and its place give is told once, and nothing else: %s',
  (name) => {
    const { first: position, takes }: EquipLine = equipLines[name];
    // Some lines fill a place with pieces made for another; `takes` then names the place that the
    // item type carries.
    const natural = takes?.(position) ?? position;
    const { id } = itemTypes.rows().find(({ equipposition }) => equipposition === natural)!;
    // The blessings, and the place's values below, are set to 3 so that growth adds something to
    // be told. With zeros a forgotten bonus could go unnoticed.
    const piece = Object.assign(Item.fromTypeId(id), { ownerid: 7, position, bless: 3, bless2: 3 });
    const { itemEquip } = Logics.itemLogic;
    const before = itemEquip.container[position];
    itemEquip.container[position] = piece;
    Logics.partLogic.setSlot(position, { param1: 3, param2: 3 });
    // "+510", and "(+165)" at its side.
    const numbers = all(piece)
      .flatMap(({ lines = [] }) => lines)
      .filter(([name]) => plain(name) === 'Công')
      .flatMap(([, ...values]) => plain(values.join(' ')).match(/\d[\d.]*/g) ?? []);
    // `getAttribute` already holds the growth marked `isInPiece`. Adding those steps again would
    // count them twice, so the others alone are taken.
    const outside = Object.values(growthSteps).filter(({ isInPiece }: GrowthStep) => !isInPiece);
    // Dots separate thousands and are dropped before adding: "1.234" counts as 1234. With "+510"
    // and "(+165)" the left side is 675. The piece's own attack may have a fraction, which the tip
    // does not show, hence the rounding down.
    expect(numbers.reduce((sum, value) => sum + Number(value.replaceAll('.', '')), 0)).toBe(
      Math.floor(piece.getAttribute(PROPERTY_ATK)) + gainsOf(ownGear, [position], outside).atk,
    );
    // Puts back what the place held before, which may be undefined.
    itemEquip.container[position] = before;
  },
);

// Three pieces of player 9 stand for lines whose skills depend on the wearer's progress. The
// viewer has none of that progress here, so active skills show that the wearer was asked.
test('what a line of gear lets its wearer do is told of him, not of who looks', () => {
  const beast = P.ITEMPOSITION_THERIONEQUIPB;
  const spirit = P.ITEMPOSITION_LINGSHOUEQUIPB;
  const little = P.ITEMPOSITION_MINIKERUN2_SPE6;
  const worn = [growingType(beast, 'isHolyBeastEquip', 1), lineType(spirit, 5), growingType(little, 'isMiniKerunEquip', 3)].map((type) =>
    Object.assign(Item.fromTypeId(type), { ownerid: 9 }),
  );
  for (const piece of worn) {
    piece.position = piece.equipposition;
    (Logics.itemLogic.otherItemEquip[9] ??= new ItemEquipContainer()).container[piece.position] = piece;
  }
  // The first skill of player 9 is at level 2 and the others at 0. The tip thus shows the first as
  // active, with an id ending in 002, and the second as the next to learn, inactive and ending in
  // 001. The third is left out, because the second has not been learned.
  const lines = vi.spyOn(Logics.profileLogic, 'getequipOhterPlayerequipPart').mockReturnValue({ holyBeastSkill: [2, 0, 0, 0, 0, 0] } as never);
  const isActive = (piece: Item): unknown[] => all(piece).flatMap(({ skill }) => (skill ? [[skill.id, skill.isActive]] : []));
  expect(worn.map(isActive)).toEqual([[[5_601_002, true], [5_602_001, false]], [[expect.any(Number), true]], [[expect.any(Number), true]]]);
  lines.mockRestore();
  // Owner 9's gear is taken away again, since a later test starts from his gear being unknown.
  delete Logics.itemLogic.otherItemEquip[9];
});

// The samples are matched to `familySamples` by index, so both must keep the same order. The
// number 44 is the 26 families of `gear` plus the 18 of `things`; a new family needs a sample and
// a higher number here.
test('every family has its own tip, which says something of its item', () => {
  const families = { ...gear, ...things };
  const samples = tipSamples();
  // Compares by identity, which works because `familyOf` returns the table's own object.
  // Collecting the names of failing families shows all of them at once instead of stopping at the
  // first.
  const faults = Object.keys(familySamples).filter((family, i) => familyOf(samples[i]) !== families[family as FamilyName] || !all(samples[i]).length);
  expect([faults, samples.length]).toEqual([[], 44]);
});

describe('the worn piece stands beside', () => {
  const sword = (rank: number): Item => Item.fromTypeId(gearType(P.ITEMPOSITION_WEAPON, rank));

  // The gain is the power of the shown piece minus that of the worn one, so rank 6 over a worn 5
  // points up and the reverse points down.
  test.each([
    { name: 'a better one', worn: 5, shown: 6, gain: '▲' },
    { name: 'a worse one', worn: 6, shown: 5, gain: '▼' },
  ])('$name', ({ worn, shown, gain }) => {
    const own = wear(gearType(P.ITEMPOSITION_WEAPON, worn));
    const tips = show(sword(shown));
    // Two columns of 378 stand side by side while there is a rival.
    expect([tips.rival, tips.width, tips.beside?.head.__itemname.text, tips.head.__labGain.text.slice(0, 1)]).toEqual([own, 2 * 378, own.name, gain]);
    // Showing the worn piece itself in the same tip must drop the rival, take the second column
    // off and go back to the width of one.
    tips.update(own);
    expect([tips.rival, tips.width, tips.beside?.parent]).toEqual([undefined, 378, null]);
    tips.close();
  });

  // The piece goes through the text form of a chat link and back. It gets an id and an owner
  // first, so that the decoded item can be recognised as the one that is worn.
  test('but not beside itself, when a link in the chat shows it', () => {
    const own = Object.assign(wear(gearType(P.ITEMPOSITION_WEAPON, 5)), { id: 3, ownerid: 7 });
    expect(show(ItemUtils.Decoder(ItemUtils.Encoder(own))).rival).toBeUndefined();
  });

  // Rank 40 is set against the golden body's piece although a weapon of rank 45 is worn in the
  // usual place; rank 44 is set against that weapon.
  test('a piece that could go to a golden body is compared with the one there', () => {
    wear(gearType(P.ITEMPOSITION_WEAPON, 45));
    const first = P.ITEMPOSITION_DEPUTYBODYEQUIPB3;
    const golden = (Logics.itemLogic.itemEquip.container[first + 10] = sword(40));
    expect([show(sword(40)).rival, show(sword(44)).rival?.rank]).toEqual([golden, 45]);
  });
});

// Until something is known of player 9 the part is missing, which differs from a known level of 0.
// The flag is counted by its bits: 0b11 gives 2/4.
test('another player\'s piece tells how his place is awakened, once that is known of him', () => {
  const position = P.ITEMPOSITION_WEAPON;
  const sword = Object.assign(Item.fromTypeId(gearType(position, 5)), { ownerid: 9, position });
  const level = (): string | undefined => part(sword, 'Cấp thức tỉnh')?.mark;
  const kind = Logics.gEquipActLogic.getPositionType[position];
  const known = (flag: number): string | undefined => {
    Logics.profileLogic.getequipOhterPlayerequipPart = () => ({ godEquipActivation: { [kind]: { comboType: kind, flag, attr: 0 } } }) as never;
    return level();
  };
  // The entries are evaluated from left to right, so the first `level()` has to come before
  // `known` replaces the lookup.
  expect([level(), known(0), known(0b11)]).toEqual([undefined, '0/4', '2/4']);
});

// Rows of a place are numbered from ten times its kind, with the level added. There are three
// light names for four levels, so level 4 is capped to the third: min(4, 3) - 1 = 2, which is
// "fen" again. Level 0 has no light and yields an empty text.
test('behind awakened gear shines the colour of its level; the last two levels share one', () => {
  const position = P.ITEMPOSITION_WEAPON;
  const first = 10 * Logics.gEquipActLogic.getPositionType[position];
  const colours = [0, 1, 2, 3, 4].map((level) => {
    const piece = Object.assign(Item.fromTypeId(gearType(position, 5)), { position, param0: privileges.row(first + level) });
    // The `true` says that there is room at the side; without it `lightsOf` gives gear no
    // awakening light.
    return lightsOf(piece, 500, true).map(({ name }) => name.split('_').at(-1)).join();
  });
  expect(colours).toEqual(['', 'jin', 'hong', 'fen', 'fen']);
});

// The pack counts as open in all three runs. In the last two another window is open as well, and
// that is enough for the side column to appear.
test('what awakens is told at the side: the pack has no room for it, the window that asks for it has', () => {
  const position = P.ITEMPOSITION_WEAPON;
  const info = privileges.row(10 * Logics.gEquipActLogic.getPositionType[position] + 1);
  const piece = Object.assign(Item.fromTypeId(gearType(position, 5)), { position, param0: info });
  const isTold = ['PackageDialog', 'RealmEquipActivationDialog', 'ActivationFinishView'].map((last) => {
    vi.spyOn(Common.dlgMgr, 'getDialogByName').mockImplementation(
      (_feature, name) => (['PackageDialog', last].includes(name) ? { isPopup: true } : null) as never,
    );
    return show(piece).__imgBgEx.visible;
  });
  // The lookup of windows is global, so the real one returns before the result is checked.
  vi.mocked(Common.dlgMgr.getDialogByName).mockRestore();
  expect(isTold).toEqual([false, true, true]);
});

// For the viewer the gem's attack is multiplied by its level: 10 at level 3 makes 30. For player 9
// the 40 reported for that kind counts, and not the 5 of the gem on the piece.
test('gems: a page\'s own counts by its level; what others have is told by the kind of their small ones', () => {
  const position: number = P.ITEMPOSITION_WRISTBANDS;
  const bracers = Object.assign(Item.fromTypeId(gearType(position, 5)), { position });
  const gems = (): unknown => part(bracers, 'Khảm ngọc')?.lines;
  const gem = (level: number, atk: number) => ({ level, oGem: { name: 'Ngọc', atk } }) as never;
  bracers.gems = { [getGemId(1, 1, 1)]: gem(3, 10) };
  const own = gems();
  // Moved into the pack, the same piece must still tell the same gems.
  bracers.position = P.ITEMPOSITION_NORMALPACK;
  expect(gems()).toEqual(own);
  Object.assign(bracers, { position, ownerid: 9, gems: { [getGemId(1, 1, 2)]: gem(1, 5) } });
  Logics.profileLogic.equipGemInfo[9] = { gemlev: [3], gemattr: [40] };
  expect([own, gems()]).toEqual([[attributeLine(PROPERTY_ATK, 30)], [attributeLine(PROPERTY_ATK, 40)]]);
});

// The four refused contents are shown before the record gets its id. The same record is then
// accepted, which shows that it was the missing id that kept it from having a tip.
test('what is no item, or of an unknown type, has no tip', () => {
  const record = new RenderData();
  const tips = [null, record, { id: 123 }, Item.fromTypeId(123)].map((content) => show(content).parent);
  record.id = 980000715;
  expect([...tips, show(record).head.__itemname.text]).toEqual([null, null, null, null, 'Cường Hóa Thạch']);
});

// The pieces lie in the pack, so the place for the blessing must come from the type and not from
// where the item is. The differing levels 3 and 5 would reveal a mix-up of the two animals.
test('a piece of the tiger tells of the tiger\'s blessing in the pack too', () => {
  Logics.commonLogic.zodiacBlessLev = [0, 3, 5];
  const blessing = (place: number): string | undefined =>
    part(Object.assign(Item.fromTypeId(lineType(place, 2)), { position: P.ITEMPOSITION_NORMALPACK }), 'Chúc phúc')?.mark;
  expect([P.ITEMPOSITION_ZODIACEQUIP_TIGER_START, P.ITEMPOSITION_ZODIACEQUIP_DRAGON_START].map(blessing)).toEqual(['3 sao', '5 sao']);
});

// The row holds no plain attribute to list, so `lines` is empty. The part must still appear for
// the sake of its mark.
test('a spirit tells its degree, though that gives the role shares alone', () => {
  const position = P.ITEMPOSITION_YUANSHENEQUIP4_SPE;
  Logics.commonLogic.yuanshenInfo = { [position]: { degree: 2 } };
  Game.jsons.yuanshen = { [1000 * position + 2]: { id: 1000 * position + 2, attrvalue1: 100 } };
  expect(part(Item.fromTypeId(growingType(position, 'isYuanShenEquip', 1)), 'Nguyên thần tăng bậc')).toMatchObject({ mark: 'Bậc 2', lines: [] });
});

// The tip is shown and then updated with the same item, yet one request for the range of the set
// is expected. Until the answer arrives the count is 0/4.
test('another player\'s gear is asked for once, and counts when it has come', () => {
  const asked: unknown[][] = [];
  Logics.profileLogic.requestOtherEquip = (...values) => void asked.push(values);
  const [first, ...others] = titlePieces;
  const item = Object.assign(Item.fromTypeId(first), { ownerid: 9 });
  const tips = show(item);
  const counted = (): string => tips.main.parts.map((one) => one.__divMark.text).join(' ').trim();
  tips.update(item);
  expect([asked, counted()]).toEqual([[[9, P.ITEMPOSITION_TOUXIANEQUIP_START, false, P.ITEMPOSITION_TOUXIANEQUIP_END]], '0/4']);
  // The gear must be in place before the event, which carries no data itself; the tip counts anew
  // from the container. The shown piece is not among the three worn, hence 3/4.
  const theirs = (Logics.itemLogic.otherItemEquip[9] = new ItemEquipContainer());
  for (const type of others) theirs.container[Item.fromTypeId(type).equipposition] = Item.fromTypeId(type);
  Common.evtMgr.dispatch(ModuleEvent.otherPlayerEquip);
  expect(counted()).toBe('3/4');
  tips.close();
});

// With three pieces worn the text of the four-piece bonus is dim, and with the fourth it is
// bright. The raw texts are compared at the end because the difference lies in the colour markup,
// which `plain` would remove.
test('a rare beast\'s set shows all of its six pieces, though its row names two, and shines once four are worn', () => {
  const pieces = [0, 1, 2, 3, 4, 5].map((i) => lineType(P.ITEMPOSITION_RAREANIMALSEQUIPB + i, 4, 2));
  const set = (): (string | undefined)[] => { const told = part(Item.fromTypeId(pieces[0]), 'Bộ Thanh Linh'); return [told?.mark, told?.text]; };
  pieces.slice(0, 3).forEach((type) => wear(type));
  const [three, dim] = set();
  wear(pieces[3]);
  const [four, bright] = set();
  expect([three, four, plain(bright).startsWith('(4) '), dim === bright]).toEqual(['3/6', '4/6', true, false]);
});

// The last piece is put on and then given the next type id. It fills the right place without being
// the type that the set names, and must still complete it.
test('a higher piece of the same place counts for a set, and only the whole set brings its skill', () => {
  const pieces = titlePieces;
  const item = Item.fromTypeId(pieces[0]);
  const state = (): unknown[] => [part(item, 'Bộ Nhất Phẩm')?.mark, part(item, 'Kỹ năng bộ')?.skill?.isActive];
  for (const type of pieces.slice(1)) wear(type);
  expect(state()).toEqual(['3/4', false]);
  Object.assign(wear(pieces[0]), { itemTypeId: pieces[0] + 1 });
  expect(state()).toEqual(['4/4', true]);
});

// The stored number has a different meaning from line to line. Six set bits make +6 and a plain 3
// makes +3, while 11111 and 250 are no levels and must not appear as such in the head.
test('six awakenings of a bodhi place are +6, however they are kept; five spirits and enchants make no level', () => {
  const told = (position: number, line: Parameters<typeof growingType>[1], bless: number): string | undefined =>
    headOf(Object.assign(Item.fromTypeId(growingType(position, line, 1)), { bless }), tip).type.match(/\+\d+/)?.[0];
  expect([
    told(P.ITEMPOSITION_PUTI_BEGIN, 'isPutiEquip', 0b111111),
    told(P.ITEMPOSITION_MOZUNEQUIP_BEGIN, 'isMoZunEquip', 11_111),
    told(P.ITEMPOSITION_GODREVELATIONEOUIPB, 'isShenQiEquip', 250),
    told(P.ITEMPOSITION_ZODIACEQUIP_TIGER_START, 'isZodiacEquip', 3),
  ]).toEqual(['+6', undefined, undefined, '+3']);
});

// For these pieces `demands` moves the type's `realm` value into the place of the rebirth, so 2
// becomes "2 Chuyển". The level is set to 1 because demands above 1 alone are told, which keeps
// the text to this one entry.
test('an armory piece names the rebirth that it asks for, not a realm', () => {
  const type = growingType(P.ITEMPOSITION_WUKUSYSTEM_START, 'isWuKuEquip', 1);
  Object.assign(Game.jsons.itemtype[type], { realm: 2, reqlevel: 1 });
  expect(plain(headOf(Item.fromTypeId(type), tip).condition)).toBe('2 Chuyển');
});

// The shown item sits one place behind the weapons, and its skill depends on them. Grade 2 fails
// despite enough level, level 4 fails despite enough grade, and both together succeed.
test('the skill of a Valdor set asks for the grade of its pieces, also where it asks for a level of their places', () => {
  const { sets: [weapons] } = equipLines.isValdorEquip;
  const item = Item.fromTypeId(growingType(weapons.last + 1, 'isValdorEquip', 3));
  Object.assign(Game.jsons.magiceffecttype[4_008_000 + item.rank], { needlevel: 5 });
  const isActive = (rank: number, level: number): unknown => {
    // Dresses the whole range anew on each call, so one case leaves nothing behind for the next.
    for (let position = weapons.first; position <= weapons.last; position++) {
      wear(growingType(position, 'isValdorEquip', rank));
      Logics.partLogic.setSlot(position, { param1: level });
    }
    return part(item, 'Kỹ năng bộ')?.skill?.isActive;
  };
  expect([isActive(2, 5), isActive(3, 4), isActive(3, 5)]).toEqual([false, false, true]);
});

// Both names are checked to be filled, so that a missing skill cannot come from an unknown item
// type. Inside this test `plain` is an item and hides the helper of that name.
test('a piece that belongs to no set tells of no set skill', () => {
  const plain = Item.fromTypeId(lineType(P.ITEMPOSITION_ZODIACEQUIP_TIGER_START, 2));
  const ofSet = Item.fromTypeId(growingType(P.ITEMPOSITION_ZODIACEQUIP_TIGER_START + 1, 'isZodiacEquip', 1));
  expect([plain, ofSet].map((item) => [item.name !== '', part(item, 'Kỹ năng bộ') !== undefined])).toEqual([[true, false], [true, true]]);
});

// An undefined entry means that the level is not told at all, and an empty text that it is told
// without a mark. At first the next level lacks five items. With level 1 reached and ten items
// held, everything moves up by one: the first is done, the second is possible, the third appears.
test('an awakening item tells what the next level takes, and that the one after is out of reach yet', () => {
  const item = Item.fromTypeId(bodyMaterial + 10);
  const levels = (): unknown[] => ['Sơ Tỉnh', 'Linh Tỉnh', 'Thần Tỉnh'].map((title) => { const level = part(item, title); return level && plain(level.mark); });
  const isPromised = (): boolean => part(item, 'Thức tỉnh')!.lines![0][0].includes(tone.off);
  expect([levels(), isPromised()]).toEqual([['Còn thiếu 5', '', undefined], true]);
  Logics.gEquipActLogic.getTypeActLev = () => 1;
  Logics.itemLogic.checkItemCountInPackage = () => 10;
  expect([levels(), isPromised()]).toEqual([['Đã kích hoạt', 'Có thể kích hoạt', ''], false]);
});

describe('pills', () => {
  // The parts with a pill's gains depend on `param1` naming the function's screen. Before it is
  // set, just the untitled part and the source are told; afterwards the three pills eaten show as
  // 1.5 percent.
  test('tell what those eaten gave, on their own screen only', () => {
    Logics.commonLogic.legendPillPellet = { 980006801: 3 };
    const pill = Item.fromTypeId(980006801);
    expect(names(all(pill))).toEqual([undefined, 'Tìm ở đâu']);
    pill.param1 = GameFunNumber.LEGENDPILL;
    expect(part(pill, 'Tăng trang bị cùng hệ')?.lines?.map(([name, value]) => [name, plain(value)])).toEqual([
      ['Công', '+1,5%'],
      ['Thủ', '+1,5%'],
      ['HP', '+1,5%'],
    ]);
  });

  // The place is the index of the pill's id in `shanhaiPillId`, and from index 3 on the part about
  // percentages is asked. The same index picks the number eaten: place 3 has 4 and shows +4%,
  // place 4 has 5 and shows +5%.
  test.each([
    { place: 3, raised: ['Lực chiến nhân vật', '+4%'] },
    { place: 4, raised: ['Lực chiến Sơn Hải', '+5%'] },
  ])('of the mountain-sea: number $place raises fight power there', ({ place, raised }) => {
    Object.assign(Logics.commonLogic, { shanhaiPillUseNum: [0, 0, 0, 4, 5], shanhaiPillId: [0, 1, 2, 3, 4].map((i) => 980_007_004 + i) });
    expect(part(Item.fromTypeId(980_007_004 + place), 'Tăng sức mạnh trong Sơn Hải')?.lines?.map(([name, value]) => [name, plain(value)])).toEqual([raised]);
  });

  // No limit follows the number, because `eaten` adds the slash and the maximum just where the
  // kind of pill names one.
  test('of mounts tell how many were eaten', () => {
    Logics.commonLogic.lookPellets = { 95_001_004: 3 };
    const tips = show(Item.fromTypeId(95_001_004));
    expect(tips.head.__lblcondition.text).toBe('Đã dùng 3');
    tips.close();
  });

  // A 0 leaves that place bare. Pieces of the higher set count for the lower one too: two of 169
  // and three of 170 make five for the lower set, which raises 8 to 10, but three for the higher.
  // The fourth piece of 170 raises it to 14.
  test.each([
    { name: 'three pieces of a set are too few', sets: [169, 169, 169, 0, 0, 0], most: 8 },
    { name: 'four reach the lower set', sets: [169, 169, 170, 170, 170, 0], most: 10 },
    { name: 'and then the higher one', sets: [169, 170, 170, 170, 170, 0], most: 14 },
  ])('of the rare beasts: $name', ({ sets, most }) => {
    sets.forEach((set, i) => set && wear(piecesOf(gearSets[set])[i]));
    const tips = show(Item.fromTypeId(970009001));
    expect(tips.head.__lblcondition.text).toBe(`Đã dùng 0/${most}`);
    tips.close();
  });
});

// With these tables empty, the parts for set, skill and source find no row and stay silent. What
// remains is the attributes and an untitled part.
test('a missing row leaves out its part, never the tip', () => {
  for (const name of ['reelsuit', 'magiceffecttype', 'itemresource', 'godweapon']) Game.jsons[name] = {};
  const item = Item.fromTypeId(growingType(P.ITEMPOSITION_GODWEAPONEQUIP_START, 'isGodWeaponEquip', 3));
  expect(names(all(item))).toEqual(['Thuộc tính', undefined]);
});

// A life bonus is added to the set's row, and the text must stay as it was. The check for "(6)"
// makes sure that there was a bonus text to begin with.
test('of a set only those attributes are told that count, whatever else its row names', () => {
  const item = Item.fromTypeId(growingType(P.ITEMPOSITION_YUANSHENEQUIP1_RARE1, 'isYuanShenEquip', 3));
  const text = (): string => all(item).find(({ title }) => title?.startsWith('Bộ '))!.text!;
  const before = text();
  Object.assign(Game.jsons.reelsuit[item.equipsetid1], { attrb1_2: PropertyEnum.PROPERTY_LIFE, num1_2: 900 });
  expect([before.includes('(6)'), text()]).toEqual([true, before]);
});

// The screen is made just 400 high. A scroll range above 0 shows that the rest of the content was
// kept and can be reached.
test('a tip is never higher than the screen; what finds no room moves into sight', () => {
  Game.scaleHeight = 400;
  const [, , weapon] = tipSamples();
  const tips = show(weapon);
  expect([tips.height <= 400, tips.main.vScrollBar!.max > 0]).toEqual([true, true]);
  tips.close();
});

// Three pieces are worn while the tip shows the fourth, so the blocks for two and three are lit
// and that for four is not. A lit block is one without filters.
test('beside a set item stand its skills, each lit by its own number of pieces', () => {
  const pieces = titlePieces;
  // Two pieces for the first, three for the second, four for the last.
  Object.assign(Game.jsons.reelsuit[Item.fromTypeId(pieces[0]).equipsetid1], { flag: 0b1110, magic1_1: 7101001, magic2_1: 7102001, magic3_1: 7103001 });
  for (const type of pieces.slice(0, 3)) wear(type);
  const tips = show(Item.fromTypeId(pieces[3]));
  const column = tips.children.find((child) => child instanceof SuitSkillHeaderTips)!;
  expect(column.x).toBeGreaterThanOrEqual(tips.main.width);
  expect((column.children as SuitSkillMainTips[]).map((block) => [block.dataSource?.suitNum, block.filters === null])).toEqual([
    [2, true],
    [3, true],
    [4, false],
  ]);
  // Another set has none.
  tips.update(Item.fromTypeId(gearType(P.ITEMPOSITION_WEAPON, 1)));
  // The column is taken off its parent when the tip goes on to an item whose set has no such
  // skills.
  expect(column.parent).toBe(null);
  tips.close();
});

// The recipe asks for three of the worn type. One of them is the worn piece itself, so the list
// shows 1 and 2 apart, followed by the five of the other material. Inside this test `part` is the
// component and not the helper.
test('what the worn piece becomes: its copy in the pack stands apart', () => {
  const [first] = titlePieces;
  const { equipposition } = wear(first);
  Object.assign(Game.jsons, { treasurechestiteminformation: { [equipposition]: { id: equipposition, type: 1 } } });
  Object.assign(Game.jsons, {
    synthesis: { 1: { id: 1, group: 1, needitem1: first, needcount1: 3, needitem2: 980000715, needcount2: 5, itemtype: first + 1 } },
  });
  const part = new TPartAssisterSyn();
  part.setTargetItemId(first);
  stage.addChild(part);
  expect(part.__list.array.map(({ id, amount }) => [id, amount])).toEqual([[first, 1], [first, 2], [980000715, 5]]);
  part.destroy();

  // It stands below the tip that a press on the worn piece opens, where its function is open.
  const below = (type: number): boolean => {
    const tips = show(Item.fromTypeId(type));
    const found = tips.children.some((child) => child instanceof TPartAssisterSyn);
    tips.close();
    return found;
  };
  // The row has no `link` yet, so nothing stands below the tip, even though the recipe exists.
  expect(below(first)).toBe(false);
  Object.assign(Game.jsons, { treasurechestiteminformation: { [equipposition]: { id: equipposition, type: 1, link: String(GameFunNumber.EQUIP_SYNTHESIS) } } });
  const open = vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockReturnValue(true);
  // The type that the recipe makes is not the one worn, so its tip stays without the component
  // although the function is open.
  expect([below(first), below(first + 1)]).toEqual([true, false]);
  open.mockRestore();
});

// The levels are chosen one per stage. Comparing with a list of one pattern also proves that no
// second line is lit.
test.each([
  { level: 0, lights: /^Chưa trấn áp$/ },
  { level: 5, lights: /^Trấn áp sơ cấp/ },
  { level: 14, lights: /^Trấn áp trung cấp/ },
  { level: 99, lights: /tuyệt đỉnh/ },
])('of the suppression the present stage alone is lit: at level $level', ({ level, lights }) => {
  // The third entry is the one that this tip reads, and its text is split into lines to find those
  // in the good colour.
  Logics.commonLogic.minikerunEquipPill = [0, 0, level];
  const lit = new MiniKerunPowerTips()['texts'][2].split('<br/>').filter((line) => line.includes(tone.good)).map(plain);
  expect(lit).toEqual([expect.stringMatching(lights)]);
});
