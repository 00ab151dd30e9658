/*
 * Decides how each kind of floating number looks: which glyph sheet writes it, which sign and icon
 * go with it and which scheme moves it. `sheets` describes the pictures, `look` joins one of them
 * by name with the rest, and `numberLooks` holds the results by kind. `EffectItemTipsView` takes
 * some of the sheets directly, without going through the table.
 */
import { EEfectFontType as Kind, type NumberKind } from './EEfectFontType';

/** A picture of glyphs, all cells of one width. */
export interface GlyphSheet {
  skin: string;
  /**
   * The characters in the order of their cells. Their number also gives the cell width: twelve in
   * a picture 480 wide make cells of 40.
   */
  letters: string;
  /** Glyphs are narrower than their cells. */
  spaceX: number;
}

/**
 * A negative `spaceX` draws glyphs together: with cells of 40, -13 leaves 27 from one to the next
 * and -17 leaves 23. These letters end in `-+` but those of `gain` have `+-`, so the strings
 * cannot be exchanged.
 */
const fight = (name: string, spaceX = -13): GlyphSheet => ({ skin: `battlechars/digits_${name}.png`, letters: '0123456789-+', spaceX });
/**
 * The `x` is needed for counts such as `x3` in `EffectItemTipsView`.
 */
const gain = (name: string, letters = '0123456789+-x'): GlyphSheet => ({ skin: `battlechars/img_pz_${name}.png`, letters, spaceX: -11 });

/**
 * `satisfies` checks each sheet yet keeps the exact keys, so `look` accepts only names that exist
 * here. `silver` has a fourteenth glyph; leaving it out of the letters would shift the cells.
 */
export const sheets = {
  hit: fight('hit'),
  crit: fight('crit', -17),
  hurt: fight('hurt'),
  heal: fight('heal'),
  beast: fight('beast'),
  spirit: fight('spirit'),
  exp: fight('exp'),
  silver: gain('ydsz', '0123456789+-xw'),
  knb: gain('ybsz'),
  shells: gain('zbsz'),
  cultivation: gain('xw_sz'),
} satisfies Record<string, GlyphSheet>;

/** Ways to move, by the hundreds of `damagetypeface`. */
const Scheme = { hit: 1, rise: 2, heavy: 3, own: 4, word: 5, money: 6 } as const;

export interface NumberLook {
  /**
   * Leads to the rows of steps: scheme 2 goes through 201, 202 and so on. A number whose scheme
   * has no rows is gone at once.
   */
  scheme: number;
  sheet: GlyphSheet;
  /** Stands before the amount, whichever sign the caller gave; without one only the icon shows. */
  sign: '-' | '+' | '';
  /** Picture of the atlas, to the left of the number. */
  icon: string;
}

const look = (scheme: number, sheet: keyof typeof sheets, sign: NumberLook['sign'], icon = ''): NumberLook => ({ scheme, sheet: sheets[sheet], sign, icon });

/**
 * The `Record` type demands a row for each kind, so a new kind does not compile without a look.
 * One event may use two rows: `TIANJIANGHUOLIAN` shows only its word, `TIANJIANGHUOLIANHURT` an
 * amount without one. `FANTAN` and `FANTAN_RED` share an icon but differ in sheet and scheme.
 */
export const numberLooks: Readonly<Record<NumberKind, NumberLook>> = {
  // Hits on others
  [Kind.ATT_NORMAL]: look(Scheme.hit, 'hit', '-'),
  [Kind.ATT_BAO_JI]: look(Scheme.heavy, 'crit', '-', 'word_crit'),
  [Kind.GREAT]: look(Scheme.heavy, 'crit', '-', 'word_great'),
  [Kind.ATT_WU_SHI]: look(Scheme.heavy, 'crit', '-', 'word_pierce'),
  [Kind.ATT_SHEN_SHENG]: look(Scheme.heavy, 'spirit', '-', 'word_holy'),
  [Kind.SHENFA]: look(Scheme.heavy, 'spirit', '-', 'word_punish'),
  [Kind.BAWANG_ATK]: look(Scheme.heavy, 'crit', '-', 'word_tyrant'),
  [Kind.CHONGJI]: look(Scheme.hit, 'hit', '-', 'word_impact'),
  [Kind.MIAOSHA]: look(Scheme.heavy, 'crit', '-', 'word_kill'),
  [Kind.FUCHOU]: look(Scheme.heavy, 'crit', '-', 'word_revenge'),
  [Kind.BEICI]: look(Scheme.heavy, 'crit', '-', 'word_backstab'),
  [Kind.POJIA]: look(Scheme.hit, 'hit', '-', 'word_armour'),
  [Kind.JINGJIEYIJI]: look(Scheme.heavy, 'spirit', '-', 'word_realm'),
  [Kind.GM_DOUBLEATK_SKILL]: look(Scheme.heavy, 'crit', '-', 'word_double'),
  [Kind.TIANJIANGHUOLIAN]: look(Scheme.word, 'crit', '', 'word_lotus'),
  [Kind.TIANJIANGHUOLIANHURT]: look(Scheme.heavy, 'crit', '-'),
  // Hits of companions and gear
  [Kind.KERUN_ATT]: look(Scheme.hit, 'beast', '-', 'word_beast'),
  [Kind.KERUN_ATT_CRIT]: look(Scheme.heavy, 'beast', '-', 'word_beastcrit'),
  [Kind.BLOODKR]: look(Scheme.hit, 'hurt', '-', 'word_bloodbeast'),
  [Kind.HORSE_ATT]: look(Scheme.hit, 'beast', '-', 'word_mount'),
  [Kind.GODRIDERUSH]: look(Scheme.heavy, 'beast', '-', 'word_rush'),
  [Kind.LINGSHOU_ATK]: look(Scheme.hit, 'beast', '-', 'word_pet'),
  [Kind.SNAKE]: look(Scheme.hit, 'beast', '-', 'word_snake'),
  [Kind.MAGICWEAPON_HURT]: look(Scheme.hit, 'spirit', '-', 'word_relic'),
  [Kind.MAGICWEAPON_CRIT]: look(Scheme.heavy, 'spirit', '-', 'word_reliccrit'),
  [Kind.MAGICJX]: look(Scheme.heavy, 'spirit', '-', 'word_awake'),
  [Kind.FLYATK]: look(Scheme.hit, 'spirit', '-', 'word_sword'),
  [Kind.FENGSHENATK1]: look(Scheme.heavy, 'spirit', '-', 'word_gods1'),
  [Kind.FENGSHENATK2]: look(Scheme.heavy, 'spirit', '-', 'word_gods2'),
  [Kind.FENGSHENATK3]: look(Scheme.heavy, 'spirit', '-', 'word_gods3'),
  [Kind.FENGSHENATK4]: look(Scheme.heavy, 'spirit', '-', 'word_gods4'),
  // What the role itself suffers, and how it recovers
  [Kind.SELF_BE_ATT]: look(Scheme.own, 'hurt', '-'),
  [Kind.FANTAN]: look(Scheme.hit, 'hit', '-', 'word_reflect'),
  [Kind.FANTAN_RED]: look(Scheme.own, 'hurt', '-', 'word_reflect'),
  [Kind.FANSHANG]: look(Scheme.own, 'hurt', '-', 'word_counter'),
  [Kind.BLESS1]: look(Scheme.own, 'heal', '+'),
  [Kind.BLESS2]: look(Scheme.own, 'heal', '+', 'word_bless'),
  [Kind.BLESSTREE]: look(Scheme.own, 'heal', '+', 'word_tree'),
  [Kind.PARRY]: look(Scheme.word, 'hit', '', 'word_parry'),
  [Kind.DOGE]: look(Scheme.word, 'hit', '', 'word_dodge'),
  [Kind.JILUO]: look(Scheme.word, 'crit', '', 'word_fell'),
  // Gains
  [Kind.EXP]: look(Scheme.own, 'exp', '+', 'word_exp'),
  [Kind.JINGYAN]: look(Scheme.rise, 'exp', '+', 'word_exp'),
  [Kind.JG]: look(Scheme.own, 'knb', '+', 'word_merit'),
  [Kind.XIUWEI]: look(Scheme.rise, 'cultivation', '+', 'img_pz_xw'),
  [Kind.INTERGRAL]: look(Scheme.rise, 'knb', '+', 'word_score'),
  [Kind.YUANBAO]: look(Scheme.money, 'knb', '+', 'img_pz_yb'),
  [Kind.JINGYUAN]: look(Scheme.money, 'silver', '+', 'img_pz_jy'),
  [Kind.BLACKDIAMOND]: look(Scheme.money, 'silver', '+', 'img_pz_hz'),
  [Kind.ROSE]: look(Scheme.money, 'knb', '+', 'img_pz_mg'),
};
