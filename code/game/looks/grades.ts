import { numbersFrom } from '#engine/counts';
import { skinunreal } from '#game/actors/actorTables';
import { gainsOf } from '#game/data/gains';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { fixedRows, maybeNum, num, type RowOf, table } from '#game/data/table';
import { skills } from '#game/fight/skills';
import { equipLines } from '#game/items/equipLines';
import { type Gear, lowestCap } from '#game/items/growthSteps';
import { ItemPosition as I } from '#game/items/ItemPosition';
import { itemTypes } from '#game/items/itemTables';
import { PILLS_OF_A_LOOK } from '#game/items/quickUse';
import { spiritBeastShare } from '#game/items/spiritBeasts';
import { SPECIALITEM as S } from '#game/items/SPECIALITEM';
import type { CollectionForm } from './collection';
import type { ValueOf } from '#game/net/record';
import { rankings } from '#game/rank/RankStringTable';
import type { Cost } from '#game/shop/costs';
import type { gradeRecord } from '#modules/waiguan/WaiGuanProxy';

/** Grades, by 10000 x kind + star. */
export const gradeSteps = table('skinunreallevel', {
  id: num,
  /** The look that comes with it. */
  unreal: maybeNum,
  /** What a try at it costs, and the points that complete it. */
  item: maybeNum, num: maybeNum, maxprocess: maybeNum,
  attrtype1: maybeNum, attrvalue1: maybeNum, attrtype2: maybeNum, attrvalue2: maybeNum, attrtype3: maybeNum, attrvalue3: maybeNum,
  attrtype4: maybeNum, attrvalue4: maybeNum, attrtype5: maybeNum, attrvalue5: maybeNum,
  /** One more attribute, which nothing raises. */
  chartype: maybeNum, charact: maybeNum,
  /** About how many materials the next step still takes. */
  neednext: maybeNum,
  /** The colour that all revelation gear must have. */
  param1: maybeNum,
  // How its look stands in the window, where it differs.
  widthui: maybeNum, heightui: maybeNum, rotationx: maybeNum, rotationy: maybeNum, rotationz: maybeNum, scaleui: maybeNum,
});
export type GradeStep = RowOf<typeof gradeSteps>;

/** What a pellet adds for good, by 10 x kind + pellet; `charact` raises the grade's own attributes, in hundredths of a percent. */
export const pellets = table('pellet', { id: num, atk: maybeNum, def: maybeNum, life: maybeNum, charact: maybeNum });

export type Grade = ValueOf<typeof gradeRecord>;

/** What grows by grades, by the parts of looks. */
export interface Kind {
  id: number;
  name: string;
  /** Colour of the name. */
  type: number;
  fun?: number;
  /** What stars are tried with. */
  material?: number;
  /** Common and god pellet. */
  pellets?: readonly [number, number];
  /** The pill that raises it by some stars at once. */
  pill?: number;
  /** Its skill, the book that teaches it, and the function of the shop that has it. */
  skill?: number;
  book?: number;
  shop?: number;
  /** First and last place of its gear, and of its gold gear. */
  gear?: readonly [number, number];
  gold?: readonly [number, number];
}

const shops = [F.SHENGJIESKILLZQ, F.SHENGJIESKILLSB, F.SHENGJIESKILLSY, F.SHENGJIESKILLZJ];
const ordinary = (id: number, name: string, fun: number, gear: readonly [number, number], gold: readonly [number, number]): Kind => {
  const first = 950_000_100 + 200 * (id - 1);
  return {
    id,
    name,
    type: 4,
    fun,
    material: first,
    pellets: [first + 1, first + 2],
    pill: S.WAIGUANUPPELLETSTART + PILLS_OF_A_LOOK * (id - 1),
    skill: 1000 * (2054 + id) + 1,
    book: 950_000_005 + id,
    shop: shops[id - 1],
    gear,
    gold,
  };
};

export const kinds: readonly Kind[] = [
  ordinary(1, 'Chiến Kỵ', F.WAIGUAN_RIDE, [I.ITEMPOSITION_RIDEQUIPB, I.ITEMPOSITION_RIDEQUIPE], [I.WAIGUANEQUIP_ONE_B, I.WAIGUANEQUIP_ONE_E]),
  ordinary(2, 'Thần Binh', F.WAIGUAN_WEAPON, [I.ITEMPOSITION_GODARMEQUIPB, I.ITEMPOSITION_GODARMEQUIPE], [I.WAIGUANEQUIP_TWO_B, I.WAIGUANEQUIP_TWO_E]),
  ordinary(3, 'Thần Dực', F.WAIGUAN_WING, [I.ITEMPOSITION_WINGEQUIPB, I.ITEMPOSITION_WINGEQUIPE], [I.WAIGUANEQUIP_THREE_B, I.WAIGUANEQUIP_THREE_E]),
  ordinary(4, 'Chiến Giáp', F.WAIGUAN_FASHION, [I.ITEMPOSITION_FASHIONEQUIPB, I.ITEMPOSITION_FASHIONEQUIPE], [I.WAIGUANEQUIP_FOUR_B, I.WAIGUANEQUIP_FOUR_E]),
  { id: 5, name: 'Thần Vũ', type: 6 },
  { id: 6, name: 'Phi Kỵ', type: 6 },
];
/** Those with gear, pellets and a skill; the two others are worn in the divine land. */
export const ordinaryKinds = kinds.filter(({ fun }) => fun !== undefined) as readonly Required<Kind>[];

/** The places of a kind's gear: six plain ones, and four of gold. */
export const placesOf = ({ gear, gold }: Kind): number[] => (gear && gold ? [...numbersFrom(...gear), ...numbersFrom(...gold)] : []);

/** The ranking of a kind's grades. */
export const gradeRanking = (kind: number): number => numbers.otherPlayers.ranking + kind;

/** The kind that one of the table's rankings is of: by its function, and where they share one, by its place among them. */
export function rankedKind(type: number): number {
  const own = rankings.row(type);
  const alike = rankings.rows().filter(({ contentype }) => contentype === own?.contentype).sort((a, b) => a.sort - b.sort);
  return (ordinaryKinds.find(({ fun }) => fun === own?.funid) ?? ordinaryKinds[alike.findIndex(({ id }) => id === type)])?.id ?? 1;
}

export const STARS_OF_A_STEP = 10;
export const stepOf = (star: number): number => Math.floor(star / STARS_OF_A_STEP);
export const gradeAt = (kind: number, star: number): GradeStep | undefined => gradeSteps.row(10_000 * kind + star);

/** Behind it the next kind's rows begin. */
const LAST_STAR = 9999;

/** The look of a grade. Where its own is missing, the last one stays. */
export function lookOf(kind: number, star: number): number {
  for (let at = Math.min(star, LAST_STAR); at >= 0; at--) {
    const look = gradeAt(kind, at)?.unreal;
    if (look && skinunreal.row(look)) return look;
  }
  return 0;
}

/** Each of the suits' skills lifts a grade by so much. */
const LIFT_OF_A_SKILL = 0.02;
const WHOLE = 10_000;

/** By how much a grade's own attributes are lifted from outside: by so many skills of suits, and by the first spirit beast that helps it. */
export function liftOf(kind: number, gear: Gear, skillsOfSuits = 0): number {
  return kinds[kind - 1].gear ? LIFT_OF_A_SKILL * skillsOfSuits + spiritBeastShare(gear, 13 + kind) : 0;
}

/** `lift`: what raises a kind's own attributes from outside. */
export const gradesWith = (lift: (kind: number) => number): CollectionForm<Kind, Grade> => ({
  rows: fixedRows(kinds),
  steps: gradeSteps,
  key: (kind, star) => 10_000 * kind + star,
  /** Everybody has the ordinary ones, and a divine one is there for the asking, whatever its first row names. */
  isFree: () => true,
  points: (step) => (step as GradeStep).maxprocess ?? 0,
  refusal: (_kind, step, gear) => revelationRefusal((step as GradeStep).param1 ?? 0, gear),
  adds(add, kind, { star, pellet1, pellet2, skill }) {
    const eaten = [pellet1, pellet2].map((count, i) => ({ count, row: count ? pellets.row(10 * kind + i + 1) : undefined }));
    for (const { count, row } of eaten) for (const [type, value] of gainsOf(row)) add(type, value * count);
    const { skill: skillId } = kinds[kind - 1];
    if (skill && skillId) add(P.ROLE_PROPERTY_WAIGUAN1 + kind - 1, skills.row(skillId)?.power ?? 0);
    const row = gradeAt(kind, star);
    if (!row || (skillId && !star)) return;
    // Of the pellets the god ones decide.
    const share = eaten.reduce((sum, { count, row: pellet }) => (pellet?.charact ? pellet.charact * count : sum), 0);
    for (const [type, value] of gainsOf(row)) add(type, value * (1 + share / WHOLE + lift(kind)));
    if (row.chartype) add(row.chartype, row.charact ?? 0);
  },
});

function revelationRefusal(color: number, gear: Gear): string | undefined {
  const { first, last } = equipLines.isShenQiEquip;
  for (let place = first; color && place <= last; place++) if ((gear.worn(place)?.color ?? 0) < color) return 'Phẩm chất trang bị Thần Khởi chưa đủ';
  return undefined;
}

/** How many god pellets a kind may eat: its gold gear says it. */
export const godPelletCap = (kind: number, gear: Gear): number => lowestCap(gear, ...kinds[kind - 1].gold!);

/** Why a pellet cannot be eaten, by its place among the kind's two. */
export function pelletRefusal(kind: number, pellet: number, { pellet2 }: Grade, gear: Gear, count = 1): string | undefined {
  if (!pellet || pellet2 + count <= godPelletCap(kind, gear)) return undefined;
  return numbersFrom(...kinds[kind - 1].gold!).some((place) => !gear.worn(place))
    ? 'Còn ô trang bị vàng trống: chỉ dùng được 1 Thần Đan'
    : 'Trang bị vàng chưa cho dùng thêm Thần Đan';
}

/** The first and the last type of the pills that raise a kind; 0 for none. */
export const pillsOf = ({ pill = 0 }: Kind): readonly [first: number, last: number] => [pill, pill && pill + PILLS_OF_A_LOOK - 1];

/** Stars that a pill brings. */
const PILL_STARS = 3;

/** The star after so many pills; nothing when the grade is too far for one of them, or comes so far by the others. */
export function starAfter(kind: number, star: number, pills: number): number | undefined {
  const last = itemTypes.row(kinds[kind - 1].pill!)?.topequip ?? 0;
  if (stepOf(star + PILL_STARS * (pills - 1)) > last) return undefined;
  let after = star;
  while (after < star + PILL_STARS * pills && gradeAt(kind, after + 1)) after++;
  return after;
}

/** What a kind's skill costs. */
export function skillPrice({ skill }: Kind): Cost | undefined {
  const { needitemtype, needitemcount = 1 } = skills.row(skill ?? 0) ?? {};
  return needitemtype ? { item: needitemtype, num: needitemcount } : undefined;
}
