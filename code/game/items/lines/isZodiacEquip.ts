import { numbersFrom } from '#engine/counts';
import type { Gain } from '#game/data/gains';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { maybeNum, maybeText, num, table } from '#game/data/table';
import { type SkillRow, skills } from '#game/fight/skills';
import { StringUtils } from '#game/utils/StringUtils';
import type { EquipLine, LineSkill } from '../EquipLine';
import type { Gear } from '../growthSteps';
import { ItemPosition as P } from '../ItemPosition';
import { setGains, suits } from '../suits';

/** Stars of the two blessings: 1000 x beast + star, the tiger 1, the dragon 2. */
export const blessings = table('shengxiao', {
  id: num,
  needitem: maybeNum,
  neednum: maybeNum,
  equiprank: maybeNum,
  equipnum: maybeNum,
  attrnum: maybeNum,
  levname: maybeText,
});

export const ZodiacEquipStringTable = {
  skillNeedsColour: 'Tr.Bị Hộ Thần đạt 12 món %1 màu %2<br>Sách KN Hộ Thần*%3%4',
  skillNeedsBlessing: 'Chúc Phúc Hộ Thần Rồng, Hổ đạt %1%2<br>Sách KN Hộ Thần*%3%4',
  progress: "<font color='%1'>（%2/%3）</font>",
  notReached: 'Chưa đạt điều kiện!',
  guards: 'Thủ Hộ Hộ Thần: %1%',
  lessDamage: 'Giảm ST cuối cùng: %1',
  atTopLevel: 'Đã đạt Max cấp',
  blessNeeds: 'Điều kiện: %1 món Tr.Bị Hộ Thần đạt %2',
  blessLacks: 'Cần %1 món Tr.Bị Hộ Thần đạt %2!',
  wearFirst: 'Hãy Trang Bị Trước Nhé!',
  /** Of the colours that pieces have, by their number. */
  colours: ['Trắng', 'Lục', 'Lam', 'Tím', 'Cam', 'Vàng', 'Đỏ', 'Hồng', 'Thái', 'Đen', 'Hắc Kim'],
  atlasName: ['', 'zodiacequiptigereffect', 'zodiacequipdragoneffect'],
  /** By colour: gold, red, pink, rainbow, black, black-gold. */
  tigerFffecName: { 5: 'sszb_03jin_', 6: 'sszb_03hong_', 7: 'sszb_03fen_', 8: 'sszb_03cai_', 9: 'sszb_03hei_', 10: 'sszb_03hj_' } as Readonly<
    Record<number, string | undefined>
  >,
  dragonFffecName: { 5: 'sszb_04jin_', 6: 'sszb_04hong_', 7: 'sszb_04fen_', 8: 'sszb_04cai_', 9: 'sszb_04hei_', 10: 'sszb_04hj_' } as Readonly<
    Record<number, string | undefined>
  >,
} as const;
const { colours } = ZodiacEquipStringTable;
const { format } = StringUtils;

const [TIGER, DRAGON] = [P.ITEMPOSITION_ZODIACEQUIP_TIGER_START, P.ITEMPOSITION_ZODIACEQUIP_DRAGON_START];
const places = { first: P.ITEMPOSITION_ZODIACEQUIP_START, last: P.ITEMPOSITION_ZODIACEQUIP_END };
const sides = [{ first: TIGER + 1, last: P.ITEMPOSITION_ZODIACEQUIP_TIGER_END }, { first: DRAGON + 1, last: P.ITEMPOSITION_ZODIACEQUIP_DRAGON_END }];
const [normal, blessed] = [[1, 2, 3, 4, 5, 7, 8, 9, 10, 11].map((i) => places.first + i), [TIGER, DRAGON]];
const sets = [{ ...places, at: normal }, { ...places, at: blessed, skillShare: 'param0' as const }, ...sides];
const STARS_OF_A_COLOUR = 10;
/** The first colour that a blessing shines in. */
const GOLD = 5;

/** The place of each blessing, and the other way round. */
export const blessedPlace = (beast: number): number => (beast === 1 ? TIGER : DRAGON);
export const beastAt = (position: number): number => (position === TIGER ? 1 : 2);

/** The light that a blessing has with its stars; none below ten. `ahead`: with ten more. */
export function blessingLight(beast: number, star: number, ahead = 0): string | undefined {
  const names = beast === 1 ? ZodiacEquipStringTable.tigerFffecName : ZodiacEquipStringTable.dragonFffecName;
  return names[GOLD + Math.floor(star / STARS_OF_A_COLOUR) - 1 + ahead];
}

/** Pieces of a colour or a better one. */
export function piecesOfColour(colour: number, gear: Gear): number {
  let count = 0;
  for (let position = places.first; position <= places.last; position++) if ((gear.worn(position)?.color ?? -1) >= colour) count += 1;
  return count;
}

/** So many pieces every blessing asks for, and their colour before any star: the first blessing names both at its tenth star. */
export const blessingNeeds = (): { pieces: number; colour: number } => {
  const { equipnum = 0, equiprank = 0 } = blessings.row(1010) ?? {};
  return { pieces: equipnum, colour: equiprank };
};

/** Why there are too few pieces of a colour. */
export function colourRefusal(colour: number, pieces: number, gear: Gear): string | undefined {
  return colour && piecesOfColour(colour, gear) < pieces ? format(ZodiacEquipStringTable.blessLacks, pieces, colours[colour]) : undefined;
}

const counted = ({ have, of, colour }: { have: number; of: number; colour: string }): string => format(ZodiacEquipStringTable.progress, colour, have, of);
const bookPrice = ({ needitemtype = 0, needitemcount = 0 }: SkillRow) => [{ item: needitemtype, num: needitemcount }];
const starOf = ({ level = 1 }: Partial<SkillRow>): number => STARS_OF_A_COLOUR * level;
const guardian = (type: number, counts: LineSkill['counts'], name: (next: SkillRow) => string | undefined, text: string): LineSkill => ({
  type, counts, costs: bookPrice, costsFirst: true, lack: ZodiacEquipStringTable.notReached, top: ZodiacEquipStringTable.atTopLevel,
  asks: (next, count, colour, paid) => format(text, name(next), counted({ ...count, colour }), next.needitemcount, paid && counted(paid)),
});

/** The share that the set of the two blessed pieces adds, by its skill. */
function shareOf(gear: Gear): number {
  const set = Math.min(...blessed.map((position) => gear.worn(position)?.equipsetid1 ?? 0));
  const skill = skills.row(suits.row(set)?.magic1_1 ?? 0);
  return skill?.power === 1 ? (skill.param0 ?? 0) / 10_000 : 0;
}

/** Attack, defence and life of all pieces and of their four sets grow by that share. */
function raisedBySet(gear: Gear): Gain[] {
  const share = shareOf(gear);
  if (!share) return [];
  const columns = [['atk', PropertyEnum.PROPERTY_ATK], ['def', PropertyEnum.PROPERTY_PHYDEF], ['life', PropertyEnum.PROPERTY_LIFE]] as const;
  const ofSets = sets.flatMap((set) => {
    const at = 'at' in set ? set.at : numbersFrom(set.first, set.last);
    return setGains(at.map((position) => gear.worn(position)?.equipsetid1 ?? 0), at.length);
  });
  return columns.map(([column, type]): Gain => {
    let sum = 0;
    for (let position = places.first; position <= places.last; position++) sum += gear.worn(position)?.[column] ?? 0;
    for (const [gained, value] of ofSets) if (gained === type) sum += value;
    return [type, sum * share];
  });
}

export const line = {
  name: 'Hộ Thần', empty: ZodiacEquipStringTable.wearFirst, lowest: 4001, ...places, fn: F.ZODIACEQUIP, sum: ['row'], sets, also: raisedBySet,
  steps: {
    zodiacBlessing: {
      level: 'param1',
      part: 'isZodiacBlessEquip',
      rows: blessings,
      key: (position, star) => 1000 * beastAt(position) + star,
      gives: 'all',
      attack: 'attrnum',
      isBare: true,
      top: ZodiacEquipStringTable.atTopLevel,
      gate: ({ equiprank = 0 }: { equiprank?: number }, _position: number, gear: Gear) => {
        const { pieces, colour } = blessingNeeds();
        return colourRefusal(colour, pieces, gear) ?? colourRefusal(equiprank, pieces, gear);
      },
    },
  },
  skills: {
    each: [
      {
        ...guardian(
          4039,
          (next, gear) => ({ have: blessed.filter((position) => gear.growth(position).param1 >= starOf(next)).length, of: 2 }),
          (next) => blessings.row(1000 + starOf(next))?.levname,
          ZodiacEquipStringTable.skillNeedsBlessing,
        ),
        // The tiger's skill shows itself to who wears all twelve in gold.
        isThere: (gear) => piecesOfColour(GOLD, gear) > places.last - places.first,
      },
      guardian(
        4038,
        ({ needlevel = 0 }, gear) => ({ have: piecesOfColour(needlevel, gear), of: 12 }),
        ({ needlevel = 0 }) => colours[needlevel],
        ZodiacEquipStringTable.skillNeedsColour,
      ),
    ],
    theirs: ({ zodiacSkill }) => [1, 2].map((beast) => zodiacSkill.find(({ index }) => index === beast)?.value ?? 0),
  },
  parts: {
    // The first piece of the tiger and of the dragon carries the blessing.
    isZodiacBlessEquip: [TIGER, TIGER, DRAGON, DRAGON],
    isZodiacNormalEquip: [sides[0].first, sides[0].last, sides[1].first, sides[1].last],
  },
} as const satisfies EquipLine;
