/*
 * Builds the tooltip parts for skills that come from a line of gear, such as a whole set, a ring's
 * stars or a beast's place. Usually a small recipe works out a skill id from the item, its row is
 * looked up, and a test against worn gear or learned levels decides whether it is shown as
 * working. An id of 0 or one without a row leaves the part out. Two parts gather several skills
 * into one text instead. Several ids are built as 1000 times a skill type plus a level, so the
 * level must stay below 1000.
 */
import { skills } from '#game/fight/skills';
import type { LineSkill as LineSkillForm } from '#game/items/EquipLine';
import { equipLines } from '#game/items/equipLines';
import { learnRefusal } from '#game/items/gearSkills';
import type { Item } from '#game/items/Item';
import { weaponSkills } from '#game/items/lines/isGodWeaponEquip';
import { ringCasts, ringStars } from '#game/items/lineTables';
import { levelsIn } from '#game/items/lines/isHolyBeastEquip';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { spiritBeasts } from '#game/items/itemSums';
import { suits } from '#game/items/suits';
import { isWholeSuit } from '#game/items/suitPieces';
import { itemTypes } from '#game/items/itemTables';
import type { ItemEquipContainer } from '#game/items/ItemEquipContainer';
import { ownGear } from '#game/items/SlotStep';
import { Logics } from '#game/Logics';
import { heldColor } from '#game/shop/costs';
import { MessageUtils } from '#game/utils/MessageUtils';
import type { RowOf } from '#game/data/table';
import { miniBeastLevel } from '../miniBeastLevel';
import { coloured, digits, type Part, percent, type Showing, tone, unlessEmpty } from '../said';
import { ringOf, ringRecord } from './grown';
import { skillSaid, usualParts } from './usual';

type Skill = RowOf<typeof skills>;

interface LineSkill {
  title?: string;
  /** The skill's id; 0 leaves the part out. */
  id(item: Item): number;
  /**
   * Runs only after the skill's row was found, so a rule may rest on the row itself, as the ones
   * for learning demands and casting do.
   */
  isActive(item: Item, tip: Showing, row: Skill): boolean;
  /** What stands for %1 in the description. */
  value?(row: Skill): string;
  /** Its colour while the skill works. */
  valueTone?: string;
  /** Under the name while it does not work. */
  lack?: string;
  /** The level that stands on its picture. */
  level?(item: Item): number;
}

/** The skill that a line's growth or its worn pieces bring. */
const lineSkill = ({ title = 'Kỹ năng bộ', id, isActive, value, valueTone = tone.percent, lack, level }: LineSkill): Part => (item, tip) => {
  const skill = id(item);
  // That of an ordinary blow is 0, too.
  const row = skill ? skills.row(skill) : undefined;
  if (!row) return undefined;
  const isOn = isActive(item, tip, row);
  return skillSaid(row.id, isOn, { title, value: value && coloured(value(row), isOn ? valueTone : tone.bad) }, {
    status: isOn || !lack ? undefined : coloured(lack, tone.off), levInfo: level && `${level(item)}/${row.maxlev || 1}`,
  });
};

const hasWholeSet = (item: Item, tip: Showing): boolean => isWholeSuit(suits.row(item.equipsetid1)?.part, tip.gearOf(item));
const ofSet = (column: 'magic1_1' | 'magic1_2') => (item: Item): number => suits.row(item.equipsetid1)?.[column] ?? 0;

/**
 * Both ends of the range count, and an empty place fails the test just as an unfit piece does.
 */
function every(gear: ItemEquipContainer, first: number, last: number, holds: (piece: Item) => boolean): boolean {
  for (let position = first; position <= last; position++) {
    const piece = gear.get(position);
    if (!piece || !holds(piece)) return false;
  }
  return true;
}

const VALDOR_MAIN = 4_008_000;
const VALDOR_STAMP = 4_009_000;
const isMainValdor = ({ equipposition }: Item): boolean => equipposition >= P.ITEMPOSITION_PRIMITIVEEQUIPB && equipposition <= P.ITEMPOSITION_PRIMITIVEEQUIPE;

/** The three skills of each holy beast's place, in the order of the places. */
const HOLY_BEAST = 5601;
/**
 * Three types in a row belong to each beast place, and place counts from 1: the first beast's
 * skill 1 is 5601, the second beast's skill 3 is 5601 + 3 + 2 = 5606.
 */
const holyBeastSkillType = ({ equipposition }: Item, place: number): number => HOLY_BEAST + 3 * (equipposition - P.ITEMPOSITION_THERIONEQUIPB) + place - 1;
/** How far the piece's owner has learned one. */
function holyBeastSkillLevel(item: Item, place: number): number {
  // For others, the levels of a beast's skills come out of one stored entry by levelsIn; the list
  // counts from 0, hence place - 1.
  if (item.isOthers) return levelsIn(item.gear.lines?.holyBeastSkill[item.equipposition - P.ITEMPOSITION_THERIONEQUIPB] ?? 0)[place - 1];
  return Logics.skillLogic.skillsLearned[holyBeastSkillType(item, place)]?.level ?? 0;
}
const holyBeastSkill = (place: number): Part => (item) => {
  const level = holyBeastSkillLevel(item, place);
  // A skill not yet learned is described at level 1 but shown as not working: type 5601 at level 0
  // reads row 5601001, at level 4 row 5601004.
  return skillSaid(1000 * holyBeastSkillType(item, place) + Math.max(1, level), level > 0, { title: `Kỹ năng ${place}` });
};
export const hasHolyBeastSkill = (place: number) => (item: Item): boolean => holyBeastSkillLevel(item, place) > 0;

/** How far the mini rare beasts must suppress those of others before a piece's skill works. */
const suppressionFor = ({ itemTypeId }: Item): number => itemTypes.row(itemTypeId)?.param1 ?? 0;
/**
 * A piece without dragon casting is treated as level 1, so its tooltip previews the first level,
 * and the worn pieces must have reached that level before the skill works.
 */
const dragonLevel = (item: Item): number => item.bless2 || 1;

/** What the core lets its spirit do: the first entry is not told. */
const spiritSkills: Part = (item, tip) => {
  // The ids are joined by bars; from "a|b|c" only b and c are told, and ids without a row are
  // dropped. When nothing remains, the ordinary skill part takes over, so a core with a single
  // entry still shows its skill.
  const own = item.skill.split('|').slice(1).flatMap((id) => skills.row(id) ?? []);
  if (!own.length) return usualParts.TPartSkillInfo(item, tip);
  return { title: 'Kỹ năng Nguyên Thần', text: own.map(({ name, desc }) => `${coloured(name, tone.skill)}: ${MessageUtils.formatString(desc)}`).join('<br/>') };
};

/** What special divine weapons open together, and how many of them are good enough. */
const weaponSkillsOpened: Part = (item) => {
  const opened = equipLines.isGodWeaponEquip.skills.each.filter((skill: LineSkillForm) => !skill.isGranted);
  const lines = opened.flatMap(({ type, counts, asks }) => {
    const first = skills.row(1000 * type + 1);
    const count = first && counts?.(first, item.gear);
    // A skill is passed over when its first level has no row, when nothing is counted for it, or
    // when it has no text for what it asks.
    if (!count || !asks) return [];
    return `${coloured(first.name ?? '', tone.skill)}<br/>${asks(first, count, heldColor(count.have, count.of))}`;
  });
  return unlessEmpty({ title: 'Kỹ năng Thần Khí', text: lines.join('<br/>') });
};

/** Skills that lines of gear bring. */
export const lineSkillParts = {
  TPartGodEquipSuitSkill1: weaponSkillsOpened,
  TPartYuanShenSkillInfo: spiritSkills,
  TPartGodEquipSuitSkill2: lineSkill({
    // Rounding down to thousands strips the level from the stored id so that this item's level can
    // be added: 1234001 with level 5 becomes 1234005. Without row 3 the sum is NaN, which
    // lineSkill treats like 0, and the part is left out.
    id: (item) => 1000 * Math.floor(Number(weaponSkills.row(3)?.skillid) / 1000) + dragonLevel(item),
    isActive: (item, tip) =>
      every(tip.gearOf(item), P.ITEMPOSITION_GODWEAPONEQUIP_START, P.ITEMPOSITION_GODWEAPONEQUIP_END, ({ bless2 }) => bless2 >= dragonLevel(item)),
  }),
  TPartValdorSuitSkill: lineSkill({
    id: (item) => (isMainValdor(item) ? VALDOR_MAIN : VALDOR_STAMP) + item.rank,
    // A level asked of the places does not make up for the grade of the pieces.
    isActive: (_item, _tip, row) => !learnRefusal(row, ownGear) && !learnRefusal({ ...row, needlevel: 0 }, ownGear),
  }),
  TPartZodiacNormalSuitSkill: lineSkill({ id: ofSet('magic1_1'), isActive: hasWholeSet, value: ({ param1 = 0 }) => percent(param1) }),
  TPartZodiacNormalSuitSkill2: lineSkill({ id: ofSet('magic1_2'), isActive: hasWholeSet, value: ({ statuspower1 = 0 }) => digits(statuspower1) }),
  TPartZodiacSuitSkill: lineSkill({ id: ofSet('magic1_1'), isActive: hasWholeSet, value: ({ param0 = 0 }) => percent(param0), valueTone: '#45e100' }),
  TPartDragonRingUpStarSkill: lineSkill({
    title: 'Kỹ năng Nhẫn Thần', lack: 'Tăng sao để kích hoạt',
    // Ring 4 without a star tries row 400 and then 401, so the skill of the first star can be
    // previewed before it is earned. An item that raises a star takes the same path with the next
    // ring's number.
    id: (item) => { const key = 100 * ringOf(item) + (ringRecord(item)?.star ?? 0); return (ringStars.row(key) ?? ringStars.row(key + 1))?.magic ?? 0; },
    isActive: (item) => (ringRecord(item)?.star ?? 0) > 0,
  }),
  TPartDragonRingZhuLongSkill: lineSkill({
    title: 'Kỹ năng đúc rồng', lack: 'Đúc rồng để kích hoạt',
    // Casting level 0 is looked up as well, to preview the skill; an id ending in 00 marks one
    // that does not work yet.
    id: (item) => ringCasts.row(10 * ringOf(item) + (ringRecord(item)?.castLev ?? 0))?.magic ?? 0, isActive: (_item, _tip, { id }) => id % 100 > 0,
  }),
  TPartLingShouSkill: lineSkill({
    title: 'Kỹ năng Linh Thú',
    id: (item) => Number(spiritBeasts.row(item.itemTypeId)?.skillshow) || 0,
    // Compares types, not single items, so a beast in the pack shows its skill as working while
    // one of the same type is worn.
    isActive: (item) => item.gear.worn(item.equipposition)?.id === item.itemTypeId,
  }),
  TPartHolyBeastSkill1: holyBeastSkill(1),
  TPartHolyBeastSkill2: holyBeastSkill(2),
  TPartHolyBeastSkill3: holyBeastSkill(3),
  TPartMiniKerunSuitSkill2: lineSkill({
    title: 'Kỹ năng trấn áp', id: (item) => Number(item.skill) || 0,
    // The first test matters for a piece that asks for 0: without it, the skill would count as
    // working with no mini beast level at all.
    isActive: (item) => miniBeastLevel(item.gear) > 0 && miniBeastLevel(item.gear) >= suppressionFor(item), level: suppressionFor,
  }),
} satisfies Record<string, Part>;
