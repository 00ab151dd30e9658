/*
 * Builds the tooltip parts that tell how far a place or piece has been raised and what that level
 * gives. Most parts come from one factory: it reads a level from the item or the game's state,
 * finds a row with it in a growth table, and turns the row into a mark and attribute lines. The
 * level readers answer 0 where nothing is known, which leaves the part out. Spirit degrees and
 * body stars of other players come from the profile state. The ring helpers are exported so that
 * the skill parts resolve the same ring.
 */
import { attributeName } from '#game/data/attributeNames';
import { PropertyEnum } from '#game/data/PropertyEnum';
import type { Item } from '#game/items/Item';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { HolyBeastEquipStringTable, holyBeastForging } from '#game/items/lines/isHolyBeastEquip';
import { JinShenEquipUtils } from '#game/items/JinShenEquipUtils';
import { divineWeaponSteps } from '#game/items/lines/isGodWeaponEquip';
import { beastAt, blessings } from '#game/items/lines/isZodiacEquip';
import { bodyStars } from '#game/items/lines/isJinShenSpecialEquip';
import { ringCasts, ringStars } from '#game/items/lineTables';
import { Logics } from '#game/Logics';
import { spiritAt, spiritDegrees } from '#game/looks/spirits';
import { amountOf, coloured, type Line, lit, type Part, percent, shares, tone, valueLines } from '../said';

const beastNames = HolyBeastEquipStringTable.posName;

/**
 * The recipe for one part. The level is asked first; row runs only when it is above 0, and mark
 * and lines only when a row was found, so none of them has to handle an empty level.
 */
interface Growth {
  title: string | ((item: Item) => string);
  /** The level that has been reached; none leaves the part out. */
  level(item: Item): number;
  /** Its row of attributes. */
  row(item: Item, level: number): object | undefined;
  /** How the level is told. */
  mark?(level: number, row: object): string;
  lines?(row: object): Line[];
}

/** What a level of a place's own growth gives. */
const grown = ({ title, level, row, mark, lines = valueLines }: Growth): Part => (item) => {
  const reached = level(item);
  // A level of 0 stops here even if the table holds a row for it, so a place that has not grown
  // never shows a part.
  const found = reached > 0 ? row(item, reached) : undefined;
  if (!found) return undefined;
  const said = { mark: mark?.(reached, found), lines: lines(found) };
  // A level that gives nothing of this kind is told all the same.
  return said.mark || said.lines.length ? { title: typeof title === 'string' ? title : title(item), ...said } : undefined;
};

/** How far the place has grown that a piece is worn in. */
const placeLevel = ({ equipposition, gear, position }: Item, level: 'param1' | 'param2'): number =>
  position === equipposition ? gear.growth(position)[level] : 0;

/** The ring that an item belongs to; one that raises a star shows the first star of the next ring. */
export const ringOf = (item: Item): number => (item.itemTypeId % 10) + (item.isDragonRingUpStar() ? 1 : 0);
/**
 * Undefined for an item that raises a star, as it has no progress of its own to read. Callers then
 * fall back to 0, which is why such an item shows no casting part.
 */
export const ringRecord = (item: Item) => (item.isDragonRingUpStar() ? undefined : Logics.commonLogic.dragonRingType[ringOf(item)]);

/**
 * Degrees of others are found through spiritAt, the viewer's own directly by the place number. A
 * player or place without an entry counts as 0.
 */
function degreeOf(item: Item): number {
  if (item.isOthers) return Logics.profileLogic.getequipOhterPlayerequipPart(item.ownerid)?.yuanshenInfo[spiritAt(item.equipposition)] ?? 0;
  return Logics.commonLogic.yuanshenInfo[item.equipposition]?.degree ?? 0;
}
const spiritRow = (item: Item, degree: number) => spiritDegrees.row(1000 * item.equipposition + degree);

function bodyStar(item: Item): number {
  const { gear, isOthers, ownerid, position } = item;
  return isOthers ? (Logics.profileLogic.getOhterJinShenEquipInfo(ownerid)?.info[position] ?? 0) : gear.growth(position).param1;
}

/** Stars of a golden body, and the grades that they reach one after the other. */
const body: Part = (item) => {
  const star = bodyStar(item);
  const row = star > 0 ? bodyStars.row(100 * item.position + star) : undefined;
  if (!row) return undefined;
  const reached = JinShenEquipUtils.getEquipLev(star).length;
  // The letters for the highest star give the full ladder, and those already reached are lit. A
  // letter is repeated by its rank, so the third is written three times. Without a maxstar the
  // present star ends the ladder and every grade in it is lit.
  const grades = [...JinShenEquipUtils.getEquipLev(row.maxstar || star)].map((letter, i) => lit(letter.repeat(i + 1), i < reached));
  return { title: 'Kim Thân tăng sao', mark: `${star} sao`, lines: valueLines(row), text: `Bậc hợp thể: ${grades.join('  ')}` };
};

/**
 * Two kinds of growth share one table, kept apart by first: from 1,000,000, place 50 at level 23
 * reads row 1050023. The word is used when a row has no name.
 */
const weapon = (title: string, first: number, levelOf: (item: Item) => number, word: string): Part => grown({
  title, level: levelOf,
  row: (item, level) => divineWeaponSteps.row(first + 1000 * item.equipposition + level),
  // Level 23 shows the name followed by 3. Level 20 leaves remainder 0, which becomes an empty
  // string, and trim removes the space before it.
  mark: (level, row) => {
    const { name } = row as { name?: string };
    // Ten levels share the name of their stage.
    return name ? `${name} ${level % 10 || ''}`.trim() : `${word} ${level}`;
  },
  lines: (row) => {
    const { attrtype = 0, attr = 0, attr2 = 0 } = row as { attrtype?: number; attr?: number; attr2?: number };
    return [[attributeName(attrtype), amountOf(attrtype, attr)], ...(attr2 ? [['Thuộc tính trang bị', `+${percent(attr2)}`] as const] : [])];
  },
});

const zodiacBeast = ({ equipposition }: Item): number => beastAt(equipposition);
const star = (level: number): string => `${level} sao`;
const step = (level: number): string => `Cấp ${level}`;

/** What the growth of a place adds to the piece in it. */
export const grownParts = {
  TPartYuanShenUpLevProPerty: grown({ title: 'Nguyên thần tăng bậc', level: degreeOf, row: spiritRow, mark: (degree) => `Bậc ${degree}` }),
  TPartYuanShenSpeProperty: grown({
    title: 'Tăng thuộc tính nhân vật', level: degreeOf, row: spiritRow,
    // The columns attrvalue1, attrvalue2 and so on pair with shares by index, so reordering shares
    // would put values under the wrong names. A missing column is told as 0 percent.
    lines: (row) =>
      shares.map((type, i) => [
        coloured(`※${attributeName(type)}`, tone.red), coloured(`+${percent((row as Record<string, number>)[`attrvalue${i + 1}`] ?? 0)}`, tone.red),
      ]),
  }),
  TPartDRUpStarProPerty: grown({
    title: 'Nhẫn Thần tăng sao',
    // An item that raises a star is shown as star 1 of the ring that ringOf has already moved
    // forward: a type id ending in 3 gives ring 4 and row 401.
    level: (item) => (item.isDragonRingUpStar() ? 1 : (ringRecord(item)?.star ?? 0)),
    row: (item, level) => ringStars.row(100 * ringOf(item) + level),
    mark: star,
  }),
  TPartDRCastProPerty: grown({
    title: 'Nhẫn Thần đúc rồng', level: (item) => ringRecord(item)?.castLev ?? 0, row: (item, level) => ringCasts.row(10 * ringOf(item) + level), mark: step,
  }),
  TPartHolyBeastUpStarProperty: grown({
    title: 'Thánh Thú tăng sao',
    level: (item) => placeLevel(item, 'param1'),
    // The item works out the row id itself; the level only decides whether the part shows and what
    // its mark says. The second argument, 1 here and 2 below, goes with param1 and param2.
    row: (item) => holyBeastForging.row(item.getHolyBeastCurJsonId(item.equipposition, 1)),
    mark: star,
  }),
  TPartHolyBeastTuTengProperty: grown({
    title: (item) => `Đồ đằng ${beastNames[item.equipposition - P.ITEMPOSITION_THERIONEQUIPB] ?? ''}`,
    level: (item) => placeLevel(item, 'param2'), row: (item) => holyBeastForging.row(item.getHolyBeastCurJsonId(item.equipposition, 2)), mark: step,
  }),
  TPartGodEquipStepProPerty: weapon('Thần Khí tăng bậc', 1_000_000, (item) => item.bless, 'Bậc'),
  TPartGodEquipDragonProPerty: weapon('Đúc rồng', 2_000_000, (item) => item.bless2, 'Cấp'),
  TPartZodiacBlessProperty: grown({
    // That of others is not told.
    title: 'Chúc phúc',
    level: (item) => (item.isOthers ? 0 : (Logics.commonLogic.zodiacBlessLev[zodiacBeast(item)] ?? 0)),
    row: (item, level) => blessings.row(1000 * zodiacBeast(item) + level),
    mark: star,
    lines: (row) => [[attributeName(PropertyEnum.PROPERTY_ATK), amountOf(PropertyEnum.PROPERTY_ATK, (row as { attrnum?: number }).attrnum ?? 0)]],
  }),
  TPartJinShenProperty: body,
  TPartRealmProperty: (item) =>
    item.typeData.param1 ? { lines: [['Thuộc tính cơ bản', coloured(`+${percent(item.typeData.param1)}`, tone.percent)]] } : undefined,
} satisfies Record<string, Part>;

