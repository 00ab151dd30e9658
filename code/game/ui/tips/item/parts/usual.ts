/*
 * Makes the tip parts for an item's attributes, random finds, set, skills, description, sources
 * and look. Each reads the item, the tables and the state in Logics when called, and returns
 * undefined when it has nothing to tell. The set parts also ask the tip for the gear of the item's
 * owner, so the pieces and skills they light follow that owner. Set skills and effects told by id
 * both end in skillSaid, which settles the colour and lets its caller replace the title.
 */
import { assign } from '#engine/assign';
import { attributeName } from '#game/data/attributeNames';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { StringTable } from '#game/data/StringTable';
import { skills } from '#game/fight/skills';
import { gainsOf, growsBy, type GrowthStep, growthSteps } from '#game/items/growthSteps';
import type { Item } from '#game/items/Item';
import { corralPoints } from '#game/items/itemLookups';
import { itemTypes, pairsOf, virtualItems } from '#game/items/itemTables';
import { setGains, suits } from '#game/items/suits';
import { isWholeSuit, setRule, suitPieces } from '#game/items/suitPieces';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { sourcesOf } from '#game/module/sources';
import { MessageUtils } from '#game/utils/MessageUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { attributeLine, basics, coloured, lit, type Line, amountOf, type Part, plus, type Said, type SkillSaid, tone, unlessEmpty, valueOf } from '../said';

/**
 * Keyed by ridtype. A number that isn't listed, such as 6 or 8, has no name, and look then leaves
 * its part out.
 */
const lookNames: Readonly<Record<number, string>> = {
  1: 'Hiệu ứng',
  2: 'Thú cưỡi',
  3: 'Vũ khí',
  4: 'Cánh',
  5: 'Trang phục',
  7: 'Danh hiệu',
  9: 'Vũ khí',
  10: 'Ma thần',
  11: 'Ma hồn',
  12: 'Dị thú',
  14: 'Huyết thú',
  15: 'Chân dung',
};

/** Growth of places that a part of its own tells. */
const toldApart: readonly GrowthStep[] = [
  growthSteps.bodyStar,
  growthSteps.holyBeastShape,
  growthSteps.holyBeastTotem,
  growthSteps.weaponStep,
  growthSteps.weaponDragon,
  growthSteps.zodiacBlessing,
];
/**
 * Growth marked isInPiece is left out here because attributes takes it from item.getAttribute;
 * listing it here too would count it twice.
 */
const toldHere = Object.values(growthSteps).filter((step: GrowthStep) => !step.isInPiece && !toldApart.includes(step));
/**
 * These are inside item.getAttribute but told by other parts, so attributes subtracts them again.
 */
const takenOut = toldApart.filter(({ isInPiece }) => isInPiece);

/** Attributes of the piece itself, and what its place has grown by. */
const attributes: Part = (item) => {
  const { position, typeData } = item;
  // Growth is reckoned as if this piece were worn: the new object inherits everything from
  // item.gear but answers worn with this type. Overriding worn on item.gear itself would change
  // the owner's gear for all who read it.
  const gear = assign(Object.create(item.gear) as typeof item.gear, { worn: () => typeData });
  const [here, out] = [toldHere, takenOut].map((steps) => gainsOf(gear, [position], steps));
  const lines: Line[] = [];
  // A type value shows with its growth in brackets; growth without a type value gets a green line
  // of its own. When neither is above zero there is no line.
  const tell = (type: number, own: number, grown: number): void => {
    if (own > 0) lines.push(attributeLine(type, own, grown > 0 ? `(${plus(grown)})` : ''));
    else if (grown > 0) lines.push([attributeName(type), coloured(plus(grown), tone.good)]);
  };
  for (const type of basics) {
    const own = valueOf(typeData, type);
    // A golden body takes only what the piece itself has.
    const inPiece = growsBy(growthSteps.bodyStar, position) ? 0 : Math.floor(item.getAttribute(type)) - own;
    // With 1000 from the type and 1250.6 from getAttribute, inPiece is 1250 - 1000 = 250. If here
    // gives 300 and out 50, the line reads 1000 with 500 in brackets.
    tell(type, own, inPiece + valueOf(here, type) - valueOf(out, type));
  }
  // Only overlord pieces count param1 as their own value; for others this line can still appear
  // through growth of the place.
  tell(PropertyEnum.ROLE_PROPERTY_BATI, item.isOverlordEquip() ? (typeData.param1 ?? 0) : 0, here.bati);
  return unlessEmpty({ title: 'Thuộc tính', lines });
};

/** What a piece was found with, apart from what all of its type have. */
const found: Part = (item) => {
  const pairs: [type: number, value: number][] = item.randompropertyList.map(({ type, value }) => [type, value]);
  // Up to eight further pairs follow those of the random list. A slot without a type is skipped;
  // the value isn't tested.
  for (const i of [1, 2, 3, 4, 5, 6, 7, 8] as const) if (item[`attribtype${i}`]) pairs.push([item[`attribtype${i}`], item[`attribvalue${i}`]]);
  return unlessEmpty({
    title: 'Thuộc tính ngẫu nhiên',
    lines: pairs.map(([type, value]) => [coloured(attributeName(type), tone.jade), coloured(amountOf(type, value), tone.jade)]),
  });
};

/**
 * Without pairs the part is left out; unlike extras in special.ts, it previews no other type.
 */
const special: Part = (item) => unlessEmpty({ title: 'Thuộc tính đặc biệt', lines: pairsOf(item.typeData).map(([type, value]) => attributeLine(type, value)) });

/** The pieces of a set, lit when worn, and what the whole gives. */
const suit =
  (idOf: (item: Item) => number | undefined): Part =>
  (item, tip) => {
    const row = suits.row(idOf(item) ?? 0);
    // The owner's gear decides which pieces count as worn, so another player's item is judged by
    // that player's set.
    const pieces = suitPieces(row?.part, tip.gearOf(item));
    if (!row || !pieces.length) return undefined;
    const worn = pieces.filter(({ isWorn }) => isWorn).length;
    // Gives one line for a step of the set, or an empty list when the step grants nothing, so that
    // the joined text gets no stray break.
    const bonus = (which: 1 | 2): string[] => {
      // A rule without a need asks for the whole set. In a set of six with four worn, a need of 4
      // is lit and a missing need, taken as 6, stays grey.
      const { need = pieces.length, counts } = setRule(item.equipposition, which);
      const gains = setGains([row.id], 1, which, counts).map(([type, value]) => `${attributeName(type)} ${amountOf(type, value)}`);
      return gains.length ? [lit(`(${need}) ${gains.join(' · ')}`, worn >= need)] : [];
    };
    // The trim removes the space left at the end when the set has no name.
    return {
      title: `Bộ ${row.name ?? ''}`.trim(),
      mark: `${worn}/${pieces.length}`,
      words: pieces.map(({ typeId, position, isWorn }) =>
        lit(itemTypes.row(typeId)?.equippositionname || (StringTable.EQUIP_POSITION_NAME[position] ?? ''), isWorn),
      ),
      text: [...bonus(1), ...bonus(2)].join('<br/>'),
    };
  };

interface SkillLook {
  /** The colour of what it does while it works, unless that is a share. */
  bright?: string;
  /** Stands for %1 in its description. */
  value?: string;
}

/** A skill that a whole set gives. */
const suitSkill =
  (
    columns: readonly ('magic1_1' | 'magic1_2' | 'magic2_1' | 'magic3_1')[],
    idOf: (item: Item) => number | undefined = (item) => item.equipsetid1,
    look: SkillLook = {},
  ): Part =>
  (item, tip) => {
    const row = suits.row(idOf(item) ?? 0);
    // The first column holding an id wins, and 0 or nothing is passed over: with magic1_1 and
    // magic2_1 listed, the second is shown only if the first is empty.
    const skill = columns.map((column) => row?.[column]).find(Boolean);
    // The skill is shown even when the set isn't complete; it is then merely grey.
    return skill ? skillSaid(skill, isWholeSuit(row?.part, tip.gearOf(item)), look) : undefined;
  };

/** What a skill does; bright when it works. */
export function skillSaid(
  id: number,
  isActive: boolean,
  { bright = tone.skill, value, ...more }: Partial<Said> & SkillLook = {},
  picture: Partial<SkillSaid> = {},
): Said | undefined {
  const row = skills.row(id);
  if (!row) return undefined;
  // Being inactive is tested first, so a skill that doesn't work is grey even if it is a share.
  // For a share the caller's bright colour has no effect.
  const colour = !isActive ? tone.off : row.percent ? tone.share : bright;
  // The caller's fields are spread last and replace the defaults, which is how effect puts its own
  // title in place of the one for sets. In the same way picture can add to or replace the skill's
  // fields.
  return {
    title: 'Kỹ năng bộ',
    skill: { id, name: row.name ?? '', isActive, ...picture },
    text: coloured(StringUtils.format(MessageUtils.formatString(row.desc), value), colour),
    ...more,
  };
}

const described: Part = (item) => {
  const text = MessageUtils.formatString(item.desc);
  // Equipment gets the quote colour; other items keep their text uncoloured.
  return text ? { text: item.isEquip ? coloured(text, tone.quote) : text } : undefined;
};

/** Where to get it. */
const had: Part = (item) => {
  // Prefers the name of the function whose id stands before the first '|' in jointype, then the
  // source's own txt. A source with neither yields an empty list and disappears.
  const names = sourcesOf(item.itemTypeId).flatMap(({ jointype, txt }) => functionTable.row(jointype?.split('|')[0] ?? 0)?.name ?? txt ?? []);
  // Several sources can lead to the same name; the Set keeps the first of each, in order.
  return names.length ? { title: 'Tìm ở đâu', text: [...new Set(names)].join(' · ') } : undefined;
};

/** An effect that the type tells in words, or by the id of a skill. */
const effect: Part = (item) => {
  // The text '0' also means no effect and needs its own test, since a string that isn't empty
  // counts as true.
  if (!item.skill || item.skill === '0') return undefined;
  // Words turn into NaN, which is false, and so are shown as text. A skill id is shown as working,
  // since no set has to be complete for it.
  return Number(item.skill) ? skillSaid(Number(item.skill), true, { title: 'Kỹ năng' }) : { title: 'Hiệu quả', text: MessageUtils.formatString(item.skill) };
};

/** Points that a piece earns in the guild's corral. */
const corral: Part = ({ equipposition, rank }) => {
  const row = corralPoints.row(Logics.itemLogic.gangCorral[equipposition]);
  // The rank multiplies only rankpoint: a foundation of 10 and a rankpoint of 2 give 20 at rank 5.
  // Without a row the part is left out.
  return row && { lines: [['Điểm Chuồng Thú mỗi phút', plus((row.foundation ?? 0) + (row.rankpoint ?? 0) * rank)]] };
};

const look: Part = (item) => {
  // An item without a look falls to 0, which lookNames doesn't list.
  const name = lookNames[virtualItems.row(item.rid3d)?.ridtype ?? 0];
  return name ? { lines: [['Ngoại hình', name]] } : undefined;
};

/** Parts that most families share. */
export const usualParts = {
  TPartBaseProperty: attributes,
  TPartRandomProperty: found,
  TPartSpecialProperty: special,
  TPartTaoZhuang: suit((item) => item.equipsetid1),
  TPartTaoZhuang1: suit((item) => item.typeData.equipsetid2),
  TPartSuitSkill: suitSkill(['magic1_1', 'magic2_1']),
  TPartSuitSkill1: suitSkill(['magic1_2']),
  TPartSuitSkill2: suitSkill(['magic2_1']),
  TPartSuitSkill3: suitSkill(['magic2_1'], undefined, { bright: '#e2e2e2' }),
  TPartWaiGuanSkill: suitSkill(['magic3_1']),
  TPartSecondSuitSkill: suitSkill(['magic1_1'], (item) => item.typeData.equipsetid2),
  TpartItemGangCorral: corral,
  TPartItemDesc: described,
  TPartResource: had,
  TPartSkillInfo: effect,
  TpartItemdescSpecial: effect,
  TPartJJLabel: look,
} satisfies Record<string, Part>;
