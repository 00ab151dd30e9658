import { fashiontype } from '#game/actors/actorTables';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { type Gain, gainsOf } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { maybeNum, maybeText, num, type RowOf, type Table, table } from '#game/data/table';
import { skills } from '#game/fight/skills';
import { type CollectionForm, legendStar, type Owned, stepOf } from '#game/looks/collection';
import type { Part } from '#game/looks/SkinLogic';
import { Commands } from '#game/net/Commands';
import type { SceneName } from '#game/ui/scenery';

/** Skins of a line: their model, the group or colour that they have, and their last star. */
const skin = { id: num, name: maybeText, rid3d: maybeNum, type: maybeNum, color: maybeNum, maxstar: maybeNum };
/** A star: what it costs and brings, and the skills that a skin then has. `alladd`: hundredths of a percent for all weapons. */
const star = {
  id: num,
  item1: maybeNum, num1: maybeNum, item2: maybeNum, num2: maybeNum,
  atk: maybeNum, def: maybeNum, life: maybeNum,
  attribtype1: maybeNum, attribvalue1: maybeNum,
  skill1: maybeNum, skill2: maybeNum, skill3: maybeNum,
  alladd: maybeNum,
};
export type SkinRow = RowOf<typeof wingtype>;
export type StarRow = RowOf<typeof wingStars>;

const wingtype = table('wingtype', skin);
const wingStars = table('wingunreal', star);
const weaponStars = table('godarmsunreal', star);
const clothesStars = table('fashionunreal', star);
const haloStars = table('halounreal', star);

/** Skins of the second window have their category in front of their number: 1101. Their stars stand in the same tables. */
export const FIRST_SECOND = 1000;
/** The tables hold other rows below a hundred. */
export const isSkin = (id: number): boolean => id % FIRST_SECOND >= 100;
const FREE = 126;
/** These weapons make all others stronger. */
const lenders = [136, 137];

const attributes = [[P.PROPERTY_ATK, 'atk'], [P.PROPERTY_PHYDEF, 'def'], [P.PROPERTY_LIFE, 'life']] as const;

/** What all lines have in common. */
const formOf = (rows: Table<SkinRow>, steps: Table<StarRow>): CollectionForm<SkinRow, Owned> => ({
  rows,
  steps,
  colour: ({ color }) => color,
  top: ({ maxstar }) => maxstar,
  from: ({ id, maxstar }) => (id > FIRST_SECOND ? legendStar(maxstar) : 0),
  isFree: (id) => id === FREE,
  listed: ({ id }) => isSkin(id),
});

/** What dresses the role: the further attribute of a star does not count, and its skill does. With halos it is the other way round. */
function dressOf(rows: Table<SkinRow>, steps: Table<StarRow>) {
  const brings = (id: number, star: number): readonly Gain[] => {
    const row = steps.row(100 * id + star);
    return gainsOf(row?.attribtype1 ? { ...row, attribtype1: 0 } : row);
  };
  return {
    ...formOf(rows, steps),
    brings,
    adds(add, id, { star }) {
      for (const [type, value] of brings(id, star)) add(type, value);
      const { skill1, skill2, skill3 } = steps.row(100 * id + star) ?? {};
      const skill = skill3 || skill2 || skill1;
      if (skill) for (const [type, value] of gainsOf(skills.row(1000 * Math.floor(skill / 1000) + 1))) add(type, value);
    },
  } satisfies CollectionForm<SkinRow, Owned>;
}

/** Weapons, each made stronger by those that lend. */
function weaponsOf(rows: Table<SkinRow>): CollectionForm<SkinRow, Owned> {
  const form = dressOf(rows, weaponStars);
  return {
    ...form,
    adds(add, id, own, ownOf) {
      form.adds(add, id, own);
      const row = weaponStars.row(100 * id + own.star);
      const lent = lenders.reduce((sum, one) => sum + (weaponStars.row(100 * one + (ownOf(one)?.star ?? 0))?.alladd ?? 0), 0);
      for (const [type, column] of attributes) add(type, Math.floor(((row?.[column] ?? 0) * lent) / 10_000));
    },
  };
}

interface LineFacts {
  name: string;
  scene: SceneName;
  /** Its answers and requests go by this command; the first and the second line of a kind share it. */
  command: number;
  /** The function that opens it, and the window that shows it. */
  fun?: number;
  window: number;
  /** What it dresses; halos are no part of the role. */
  part?: Part;
  /** What it is to a showcase. */
  figure: number;
  /** The small pictures in its list, by the number that a skin has there. */
  head?(number: number, profession: number): string;
  /** How it stands there. */
  place?: { widthui?: number; heightui: number; scaleui?: number };
  /** How it turns there by itself. */
  spins?: number;
  form: CollectionForm<SkinRow, Owned>;
}

const { FASHION, GODARMS, HALO, HUAN_HUA, SKIN_BASE } = GameFunNumber;
const wings = { command: Commands.MSG_WING, part: 'wing', figure: 4, place: { heightui: -40 } } as const;
const weapons = { command: Commands.MSG_GODARMS, part: 'weapon', figure: 3, place: { widthui: 45, heightui: -66, scaleui: 1.9 } } as const;
const clothes = { command: Commands.MSG_FASHION, part: 'fashion', figure: 5 } as const;

const headsOf = (kind: string) => (number: number): string => `huanhua/img_tx_${kind}_0${number}.png`;
/** Armour is cut in two ways. */
const armourHead = (number: number, profession: number): string =>
  `huanhua/img_tx_zj_${String(2 * number - Number(profession !== 3)).padStart(2, '0')}.png`;

/** All lines of skins, in the order of their tabs. */
export const lines = {
  wing: { ...wings, name: 'Vũ Dực', scene: 'cliff', window: SKIN_BASE, form: dressOf(wingtype, wingStars) },
  godArms: { ...weapons, name: 'Thần Binh', scene: 'forge', fun: GODARMS, window: SKIN_BASE, spins: 1, form: weaponsOf(table('godarmstype', skin)) },
  fashion: { ...clothes, name: 'Thời Trang', scene: 'silkRoom', fun: FASHION, window: SKIN_BASE, form: dressOf(fashiontype, clothesStars) },
  halo: {
    name: 'Hào Quang',
    scene: 'lotusPond',
    command: Commands.MSG_HALO,
    figure: 1,
    fun: HALO,
    window: SKIN_BASE,
    spins: 0,
    form: formOf(table('halotype', skin), haloStars),
  },
  hxWing: { ...wings, name: 'Thần Dực', scene: 'cloudSea', window: HUAN_HUA, head: headsOf('sy'), form: dressOf(table('hxwingtype', skin), wingStars) },
  hxZhanjia: {
    ...clothes,
    name: 'Chiến Giáp',
    scene: 'armoury',
    window: HUAN_HUA,
    head: armourHead,
    form: dressOf(table('hxfashiontype', skin), clothesStars),
  },
  hxShenbin: {
    ...weapons,
    name: 'Thần Binh',
    scene: 'thunder',
    window: HUAN_HUA,
    head: headsOf('sb'),
    form: dressOf(table('hxgodarmstype', skin), weaponStars),
  },
} satisfies Record<string, LineFacts>;
export type LineName = keyof typeof lines;
export const lineFacts: Readonly<Record<LineName, LineFacts>> = lines;

/** The number that a skin has among those of its line, from 1 on. */
export const numberInLine = (id: number): number => (id % FIRST_SECOND) - 100;

/** The line that a number of a command is of. */
export function lineOf(command: number, id: number): LineName | undefined {
  const window = id >= FIRST_SECOND ? HUAN_HUA : SKIN_BASE;
  return (Object.keys(lineFacts) as LineName[]).find((name) => lineFacts[name].command === command && lineFacts[name].window === window);
}

/** The skills that a skin has at its last star. */
export function skillsOf(form: CollectionForm<SkinRow, Owned>, id: number): number[] {
  const row = form.rows.row(id);
  const top = row && (stepOf(form, id, row.maxstar ?? 0) as StarRow | undefined);
  return [top?.skill1, top?.skill2, top?.skill3].filter((skill): skill is number => Boolean(skill));
}
