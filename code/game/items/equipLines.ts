import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { ItemPosition as P } from './ItemPosition';

/** What a worn piece of a line adds, in this order. The steps themselves stand in `itemSums.ts`. */
export type SumStep =
  | 'row' | 'special' | 'totem' | 'iceSnowStar' | 'enchant' | 'openLight' | 'setAndPills' | 'armoryLevel' | 'overlordBody' | 'colour'
  | 'allPercent' | 'spiritBeast' | 'realmMain' | 'divineWeaponMain' | 'activation';

/** Places whose pieces bring something together: as much as the weakest of them, or of the best so many (`need`). */
export interface GearSet {
  first: number;
  last: number;
  need?: number;
  /** Which of the two bonuses in the set's row; else the first. */
  bonus?: 1 | 2;
  /** So many pieces count only where the row of the best one names their number. */
  isFlagged?: boolean;
}

/** Skills that the pieces of a line open, by their types, and the acts of the forge channel that ask for all and learn one. */
export interface LineSkills {
  types: readonly number[];
  /** Functions that some of them wait for. */
  later?: Readonly<Record<number, number>>;
  query: number;
  learn: number;
}

export interface EquipLine {
  name: string;
  /** 1000 x colour + rank of its first pieces, which stand for an empty slot. */
  lowest?: number;
  first: number;
  last: number;
  /** The function whose total counts the worn pieces; without one the sum of the worn body gear does. */
  fn?: number;
  sum: readonly SumStep[];
  /** Of its pieces only the main attribute of their place counts. */
  isMainOnly?: boolean;
  sets?: readonly GearSet[];
  skills?: LineSkills;
  /** Its places come in groups of so many: each opens when all pieces of the one before are at their top. */
  pages?: number;
  /** Said where a place without a piece shall grow. */
  empty?: string;
  /** Main attributes of the positions, in order and again from the start: a attack, d defence, l life. */
  main?: string;
  /** Tests for a part of the line, by the first and last position of each range. */
  parts?: Readonly<Record<string, readonly number[]>>;
}

const NO_PIECE = 'Hãy trang bị đồ tương ứng trước';
/** What a piece gives when its line has no rule of its own. */
export const plainSum: readonly SumStep[] = ['row', 'activation'];
const rowOnly: readonly SumStep[] = ['row'];
const rowAndSpecial: readonly SumStep[] = ['row', 'special'];

/**
 * The equipment lines, each under the name of the test that an item answers. Positions of two lines never meet.
 * A new line is a new row here; a growth of its own kind is one more step in `itemSums.ts`.
 */
export const equipLines = {
  isPlayerEquip: { name: 'Trang Bị', lowest: 1, first: P.ITEMPOSITION_WRISTBANDS, last: P.ITEMPOSITION_CLOTH, main: 'adadadllllad', sum: plainSum },
  isMibaoEquip: { name: 'Mật Bảo', first: P.ITEMPOSITION_RARETREASUREEQUIPB, last: P.ITEMPOSITION_RARETREASUREEQUIPE, sum: rowAndSpecial },
  isMaoDunEquip: { name: 'Mâu Thuẫn', first: P.ITEMPOSITION_DAILYSPEAREQUIP, last: P.ITEMPOSITION_STARSHIELDEQUIP, main: 'ad', sum: rowAndSpecial },
  isJinShenSpecialEquip: { name: 'Kim Thân', first: P.ITEMPOSITION_DEPUTYBODYEQUIPB, last: P.ITEMPOSITION_VITALEQUIPE, main: 'adadadlllladadla', fn: F.JINSHENEQUIP, sum: plainSum },
  isValdorEquip: {
    name: 'Valdor', first: P.ITEMPOSITION_PRIMITIVEEQUIPB, last: P.ITEMPOSITION_GODBEASTSTAMPEQUIPE, fn: F.VALDOREQUIP, sum: plainSum, isMainOnly: true,
    sets: [
      { first: P.ITEMPOSITION_PRIMITIVEEQUIPB, last: P.ITEMPOSITION_PRIMITIVEEQUIP },
      { first: P.ITEMPOSITION_PRIMITIVEEQUIP + 1, last: P.ITEMPOSITION_PRIMITIVEEQUIPE },
      { first: P.ITEMPOSITION_GODBEASTSTAMPEQUIPB, last: P.ITEMPOSITION_GODBEASTSTAMPEQUIPE },
    ],
    skills: { types: [4008, 4009, 4010], later: { 4010: F.VALDOREQUIPUP }, query: Act.EquipForgeAction_QueryPrimitiverquipMagic, learn: Act.EquipForgeAction_earnPrimitiveEquipMagic },
  },
  isOverlordEquip: {
    name: 'Bá Vương', lowest: 4001, first: P.ITEMPOSITION_LORDEQUIPB, last: P.ITEMPOSITION_LORDEQUIPE, fn: F.OVERLORDEQUIP, sum: ['overlordBody', 'row'],
    sets: [
      { first: P.ITEMPOSITION_LORDEQUIPB, last: P.ITEMPOSITION_LORDEQUIP_PUTONG_END },
      { first: P.ITEMPOSITION_LORDEQUIP_PUTONG_END + 1, last: P.ITEMPOSITION_PUTONGEND },
      { first: P.ITEMPOSITION_LORDSPECIALEQUIPB, last: P.ITEMPOSITION_LORDSPECIALEQUIPE },
    ],
    parts: { isNormalBawang: [P.ITEMPOSITION_LORDEQUIPB, P.ITEMPOSITION_PUTONGEND] },
  },
  isRealmEquip: { name: 'Cảnh Giới', lowest: 2000, first: P.ITEMPOSITION_REALMEQUIPB, last: P.ITEMPOSITION_REALMEQUIPE, fn: F.REALMEQUIP, sum: ['realmMain'] },
  isLingShouEquip: { name: 'Linh Thú', first: P.ITEMPOSITION_LINGSHOUEQUIPB, last: P.ITEMPOSITION_LINGSHOUEQUIPE, main: 'aaddll', fn: F.REALMEQUIP, sum: ['spiritBeast'] },
  isGodWeaponEquip: {
    name: 'Thần Khí', lowest: 5003, first: P.ITEMPOSITION_GODWEAPONEQUIP_START, last: P.ITEMPOSITION_GODWEAPONEQUIP_END, fn: F.GODWEAPONEQUIP, sum: ['divineWeaponMain'],
    parts: {
      isGodWeaponComEquip: [P.ITEMPOSITION_GODWEAPONEQUIP_START, P.ITEMPOSITION_GODWEAPONSPEEQUIP_START - 1],
      isGodWeaponSpeEquip: [P.ITEMPOSITION_GODWEAPONSPEEQUIP_START, P.ITEMPOSITION_GODWEAPONEQUIP_END],
    },
  },
  isZodiacEquip: {
    name: 'Sinh Tiêu', first: P.ITEMPOSITION_ZODIACEQUIP_START, last: P.ITEMPOSITION_ZODIACEQUIP_END, fn: F.ZODIACEQUIP, sum: rowOnly,
    parts: {
      // The first piece of the tiger and of the dragon carries the blessing.
      isZodiacBlessEquip: [P.ITEMPOSITION_ZODIACEQUIP_TIGER_START, P.ITEMPOSITION_ZODIACEQUIP_TIGER_START, P.ITEMPOSITION_ZODIACEQUIP_DRAGON_START, P.ITEMPOSITION_ZODIACEQUIP_DRAGON_START],
      isZodiacNormalEquip: [P.ITEMPOSITION_ZODIACEQUIP_TIGER_START + 1, P.ITEMPOSITION_ZODIACEQUIP_TIGER_END, P.ITEMPOSITION_ZODIACEQUIP_DRAGON_START + 1, P.ITEMPOSITION_ZODIACEQUIP_DRAGON_END],
    },
  },
  isTouXianEquip: { name: 'Đầu Hàm', lowest: 5000, first: P.ITEMPOSITION_TOUXIANEQUIP_START, last: P.ITEMPOSITION_TOUXIANEQUIP_END, fn: F.TOUXIAN, sum: rowOnly },
  isReincarnationEquip: { name: 'Chuyển Sinh', lowest: 2000, first: P.ITEMPOSITION_REINCARNATIONEQUIP_START, last: P.ITEMPOSITION_REINCARNATIONEQUIP_END, fn: F.REINCARNATION, sum: rowOnly },
  isYuanShenEquip: {
    name: 'Nguyên Thần', first: P.ITEMPOSITION_YUANSHENEQUIP1_RARE1, last: P.ITEMPOSITION_YUANSHENEQUIP6_SPE, fn: F.YUANSHENEQUIP, sum: rowOnly,
    parts: {
      isRareYuanShen: everySpirit(P.ITEMPOSITION_YUANSHENEQUIP1_RARE1, P.ITEMPOSITION_YUANSHENEQUIP1_RARE3),
      isNormalYuanShen: everySpirit(P.ITEMPOSITION_YUANSHENEQUIP1_NORMAL1, P.ITEMPOSITION_YUANSHENEQUIP1_NORMAL6),
      isSpeYuanShen: everySpirit(P.ITEMPOSITION_YUANSHENEQUIP1_SPE, P.ITEMPOSITION_YUANSHENEQUIP1_SPE),
    },
  },
  isFengShenEquip: {
    name: 'Phong Thần', lowest: 6001, first: P.ITEMPOSITION_FENGSHENEQUIP_BEGIN, last: P.ITEMPOSITION_FENGSHENEQUIP_END, fn: F.FENGSEHNEQUIP, sum: rowAndSpecial, pages: 7,
    // The seventh piece of a hero is a special one.
    sets: [0, 1, 2, 3].map((hero) => P.ITEMPOSITION_FENGSHENEQUIP_BEGIN + 7 * hero).map((first) => ({ first, last: first + 5 })),
  },
  isShenQiEquip: { name: 'Khải Thị', first: P.ITEMPOSITION_GODREVELATIONEOUIPB, last: P.ITEMPOSITION_GODREVELATIONEOUIPE, fn: F.SHENQIEQUIPFORESHOW, sum: ['row', 'enchant', 'special'] },
  isHolyBeastEquip: { name: 'Thánh Thú', first: P.ITEMPOSITION_THERIONEQUIPB, last: P.ITEMPOSITION_THERIONEQUIPE, fn: F.HOLYBEASTEQUIP, sum: ['row', 'totem', 'special'] },
  isMiniKerunEquip: {
    name: 'Tiểu Dị Thú', first: P.ITEMPOSITION_MINIKERUN_BEGIN, last: P.ITEMPOSITION_MINIKERUN_END, fn: F.MINIKERUN, sum: ['row', 'special', 'setAndPills'],
    parts: {
      isMiniKerunNormalEquip: [P.ITEMPOSITION_MINIKERUN1_NORMAL1, P.ITEMPOSITION_MINIKERUN2_SPE1 - 1],
      isMiniKerunSpeEquip: [P.ITEMPOSITION_MINIKERUN2_SPE1, P.ITEMPOSITION_MINIKERUN_END],
    },
  },
  isIceSnowEquip: { name: 'Băng Tuyết', empty: NO_PIECE, first: P.ITEMPOSITION_ICEANDSNOWEQUIPB, last: P.ITEMPOSITION_ICEANDSNOWEQUIPE, fn: F.ICESNOWEQUIP, sum: ['row', 'iceSnowStar', 'special'] },
  isFireEquip: {
    name: 'Liệt Hỏa', empty: NO_PIECE, lowest: 18_001, first: P.ITEMPOSITION_FIRE_BEGIN, last: P.ITEMPOSITION_FIREE_END, fn: F.FIREEQUIP, sum: rowAndSpecial,
    sets: [{ first: P.ITEMPOSITION_FIRE_BEGIN, last: P.ITEMPOSITION_FIREE_END }],
    parts: { isFireSpeEquip: [P.ITEMPOSITION_FIREE_END - 1, P.ITEMPOSITION_FIREE_END] },
  },
  isThunderEquip: {
    name: 'Lôi Đình', empty: NO_PIECE, lowest: 19_001, first: P.ITEMPOSITION_THUNDER_BEGIN, last: P.ITEMPOSITION_THUNDER_END, fn: F.THUNDEREQUIP, sum: rowAndSpecial,
    sets: [{ first: P.ITEMPOSITION_THUNDER_BEGIN, last: P.ITEMPOSITION_THUNDER_END }],
    parts: { isThunderSpeEquip: [P.ITEMPOSITION_THUNDER_END - 1, P.ITEMPOSITION_THUNDER_END] },
  },
  isSnakeEquip: { name: 'Linh Xà', first: P.ITEMPOSITION_SNAKE_BEGIN, last: P.ITEMPOSITION_SNAKE_END, fn: F.SNAKEEQUIP, sum: rowAndSpecial },
  isRingWraithsEquip: { name: 'Giới Linh', first: P.ITEMPOSITION_RINGWRAITHSEQUIP_BEGIN, last: P.ITEMPOSITION_RINGWRAITHSEQUIP_END, fn: F.RINGWRAITHSEQUIP, sum: ['allPercent', 'row'] },
  isShanHaiEquip: { name: 'Sơn Hải', first: P.ITEMPOSITION_SHANHAI_ONEB, last: P.ITEMPOSITION_SHANHAI_FOURE, fn: F.SHANHAIEQUIP, sum: ['row', 'colour'] },
  isShanHaiGodEquip: { name: 'Sơn Hải Thần', first: P.ITEMPOSITION_SHANHAI_GOD_ONEB, last: P.ITEMPOSITION_SHANHAI_GOD_FOURE, fn: F.SHANHAIGODEQUIP, sum: rowOnly },
  isPutiEquip: { name: 'Bồ Đề', first: P.ITEMPOSITION_PUTI_BEGIN, last: P.ITEMPOSITION_PUTI_END, fn: F.PUTIEQUIP, sum: ['row', 'special', 'openLight'] },
  isWuKuEquip: { name: 'Vũ Khố', first: P.ITEMPOSITION_WUKUSYSTEM_START, last: P.ITEMPOSITION_WUKUSYSTEM_END, fn: F.WUKUSYSTEM, sum: ['row', 'armoryLevel', 'special'] },
  isWuKuSpeEquip: { name: 'Vũ Khố Hiếm', first: P.ITEMPOSITION_WUKUSPECIAL_START, last: P.ITEMPOSITION_WUKUSPECIAL_END, fn: F.WUKUSYSTEM, sum: rowAndSpecial },
  isKerunEquip: { name: 'Dị Thú', first: P.ITEMPOSITION_RAREANIMALSEQUIPB, last: P.ITEMPOSITION_RAREANIMALSEQUIPE, fn: F.KERUN, sum: plainSum },
  isFabaoEquip: { name: 'Pháp Bảo', first: P.ITEMPOSITION_FABAOEQUIP_START, last: P.ITEMPOSITION_FABAOEQUIP_END, fn: F.FABAO_VALDOR, sum: plainSum },
  isWaiGuanUpStepEquip: {
    sets: [P.ITEMPOSITION_RIDEQUIPB, P.ITEMPOSITION_GODARMEQUIPB, P.ITEMPOSITION_WINGEQUIPB, P.ITEMPOSITION_FASHIONEQUIPB].map((first) => ({ first, last: first + 5, isFlagged: true })),
    name: 'Ngoại Hình', lowest: 4001, first: P.ITEMPOSITION_RIDEQUIPB, last: P.ITEMPOSITION_FASHIONEQUIPE, fn: F.WAIGUAN, sum: plainSum,
    parts: {
      isWaiGuanUpRIDEStepEquip: [P.ITEMPOSITION_RIDEQUIPB, P.ITEMPOSITION_RIDEQUIPE],
      isWaiGuanUpGODARMStepEquip: [P.ITEMPOSITION_GODARMEQUIPB, P.ITEMPOSITION_GODARMEQUIPE],
      isWaiGuanUpWINGStepEquip: [P.ITEMPOSITION_WINGEQUIPB, P.ITEMPOSITION_WINGEQUIPE],
      isWaiGuanUpFASHIONStepEquip: [P.ITEMPOSITION_FASHIONEQUIPB, P.ITEMPOSITION_FASHIONEQUIPE],
    },
  },
  isWaiGuanUpLevelEquip: {
    name: 'Ngoại Hình Vàng', lowest: 5001, first: P.WAIGUANEQUIP_ONE_B, last: P.WAIGUANEQUIP_FOUR_E, fn: F.WAIGUAN, sum: plainSum,
    sets: [P.WAIGUANEQUIP_ONE_B, P.WAIGUANEQUIP_TWO_B, P.WAIGUANEQUIP_THREE_B, P.WAIGUANEQUIP_FOUR_B].flatMap((first) => [{ first, last: first + 3, need: 2, isFlagged: true }, { first, last: first + 3, bonus: 2, isFlagged: true } as const]),
  },
  isRidingEquip: {
    name: 'Yên Cương', first: P.ITEMPOSITION_RIDING_BEGIN, last: P.ITEMPOSITION_RIDING_END, fn: F.EXPLICIT_RIDE, sum: plainSum,
    sets: [{ first: P.ITEMPOSITION_RIDING_BEGIN, last: P.ITEMPOSITION_RIDING_END, need: 2 }, { first: P.ITEMPOSITION_RIDING_BEGIN, last: P.ITEMPOSITION_RIDING_END, bonus: 2 }],
  },
  isWingHarness: { name: 'Dực Cụ', first: P.ITEMPOSITION_WING_MADENG, last: P.ITEMPOSITION_WING_JIANGSHEN, fn: F.WAIGUAN_WING, sum: plainSum },
} as const satisfies Record<string, EquipLine>;

export type EquipLineName = keyof typeof equipLines;

type PartsOf<L> = L extends { parts: infer P } ? keyof P : never;
/** The names of all tests that ask for the position an item is worn at. */
export type PositionTest = EquipLineName | { [K in EquipLineName]: PartsOf<(typeof equipLines)[K]> }[EquipLineName];

function everySpirit(first: number, last: number): readonly number[] {
  return [0, 10, 20, 30, 40, 50].flatMap((step) => [first + step, last + step]);
}

const lineNames = Object.keys(equipLines) as EquipLineName[];
const lineByPosition: (EquipLineName | undefined)[] = [];
for (const name of lineNames) {
  const { first, last } = equipLines[name];
  for (let position = first; position <= last; position++) {
    if (lineByPosition[position]) throw new Error(`position ${position} belongs to ${lineByPosition[position]} and ${name}`);
    lineByPosition[position] = name;
  }
}

/** The line that a position belongs to, or nothing for containers and for no position at all. */
export function lineAt(position: number): EquipLine | undefined {
  const name = lineByPosition[position];
  return name && equipLines[name];
}

/** Which positions each test accepts, first and last in turn. */
export const positionTests = Object.fromEntries(
  lineNames.flatMap((name) => {
    const line: EquipLine = equipLines[name];
    return [[name, [line.first, line.last]], ...Object.entries(line.parts ?? {})];
  }),
) as Record<PositionTest, readonly number[]>;

const { PROPERTY_ATK, PROPERTY_PHYDEF, PROPERTY_LIFE } = PropertyEnum;
const attributeOfLetter: Record<string, number> = { a: PROPERTY_ATK, d: PROPERTY_PHYDEF, l: PROPERTY_LIFE };

/** The attribute that a position is there for: attack, defence or life. */
export function mainAttribute(position: number): number {
  const line = lineAt(position);
  const main = line?.main ?? 'adl';
  return attributeOfLetter[main[(position - (line?.first ?? 0)) % main.length]];
}

/** What pieces of a position carry, the main attribute first. Body gear carries that one alone. */
export function allAttributes(position: number): readonly number[] {
  const main = mainAttribute(position);
  const line = lineAt(position);
  if (!line) return [];
  if (line === equipLines.isPlayerEquip) return [main];
  return [main, ...[PROPERTY_ATK, PROPERTY_PHYDEF, PROPERTY_LIFE].filter((type) => type !== main)];
}
