/*
 * Works out what one piece of gear adds to a sum of attributes. Adding a piece looks up the line
 * of its place and runs that line's steps in the order listed, each either named in the step table
 * or a function of the line's own. The steps share one sum, and some grow what it holds so far, so
 * their order changes the result. Levels, worn pieces and counts come from the Gear passed in; the
 * exported helpers fall back on ownGear. Percentages are kept in ten-thousandths, so 500 means 5%.
 */
import { EProperty } from '#game/data/attributes';
import type { BaseAttribute } from '#game/data/BaseAttribute';
import { FightPowerConst } from '#game/data/FightPowerConst';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { maybeNum, maybeText, num, table } from '#game/data/table';
import { skills } from '#game/fight/skills';
import { Game } from '#game/Game';
import { awakeningGains, levelsUpTo, realmAwakenings } from './activationTables';
import type { SumStep } from './EquipLine';
import { lineAt, mainAttribute, plainSum } from './equipLines';
import { ownGear } from './gearOf';
import type { Gear } from './growthSteps';
import type { Item } from './Item';
import { ItemPosition as P } from './ItemPosition';
import { enchants, type ItemTypeRow, pairsOf } from './itemTables';
import { armoryLevels, openLights } from './lineTables';
import { divineWeaponSteps } from './lines/isGodWeaponEquip';
import { forgingRow, holyBeastForging } from './lines/isHolyBeastEquip';
import { iceSnowStars } from './lines/isIceSnowEquip';
import { mountainSeaColours, setOf } from './lines/isShanHaiEquip';
import { valdorLevels } from './lines/isValdorEquip';
import { suits } from './suits';

const { PROPERTY_ATK, PROPERTY_PHYDEF, PROPERTY_LIFE, PROPERTY_ATK_PER, PROPERTY_PHYDEF_PER, PROPERTY_LIFE_PER, ROLE_PROPERTY_BATI } = PropertyEnum;

const castings = table('godweapondragon', { id: num, attr: maybeNum });
/**
 * The effecttype and effectvalue columns are not declared here, which is why effectsOf reads them
 * through a cast.
 */
export const spiritBeasts = table('spiritbeastequip', { id: num, desc: maybeText, skillshow: maybeText, activitydesc: maybeText });

/** What pieces are summed up in: the piece itself, or the total of whoever wears it. */
export type Sum = Pick<BaseAttribute, 'addPropertyByObject' | 'addValue' | 'getAttribute'>;
type Piece = ItemTypeRow;
/** Something that a piece adds, as part of somebody's gear. */
export type SumRule = (sum: Sum, piece: Piece, gear: Gear) => void;

/** Attack, defence and life grow by a share of what the piece has so far. */
function growBy(sum: Sum, share: number): void {
  // The share is taken of whatever the sum holds at this moment, so two calls compound: 100 grown
  // by 0.1 twice ends at 121, not 120.
  for (const type of [PROPERTY_LIFE, PROPERTY_ATK, PROPERTY_PHYDEF]) sum.addValue(type, sum.getAttribute(type) * share);
}

/** The type's value of the attribute that its place is there for. */
const mainOf = (piece: Piece): number => valueOf(piece, mainAttribute(piece.equipposition ?? 0));

/** Key of the forging row at the present level of a holy beast's slot: kind 1 its shape, 2 its totem. */
export const holyBeastRow = (position: number, kind: number, gear: Gear): number =>
  forgingRow(kind)(position, gear.growth(position)[kind === 1 ? 'param1' : 'param2']);

/** A missing row or worn piece leaves out its own step only. */
const sumSteps: Readonly<Record<SumStep, SumRule>> = {
  row: (sum, piece) => sum.addPropertyByObject(piece),
  special: (sum, piece) => { for (const [type, value] of pairsOf(piece)) sum.addValue(type, value); },

  overlordBody: (sum, { param1 = 0 }) => sum.addValue(ROLE_PROPERTY_BATI, param1),

  allPercent(sum, { param1 = 0 }) {
    for (const type of [PROPERTY_ATK_PER, PROPERTY_PHYDEF_PER, PROPERTY_LIFE_PER]) sum.addValue(type, param1);
  },

  totem: (sum, { equipposition = 0 }, gear) => sum.addPropertyByObject(holyBeastForging.row(holyBeastRow(equipposition, 2, gear))),

  iceSnowStar: (sum, { equipposition = 0 }, gear) => sum.addPropertyByObject(iceSnowStars.row(1000 * equipposition + gear.growth(equipposition).param1)),

  enchant(sum, { equipposition = 0 }, gear) {
    const { shenqipro: progress = {}, shenqiproisMax: isPerfect = {} } = gear.growth(equipposition);
    for (let slot = 1; slot <= 9; slot++) {
      // A slot without progress compares as undefined > 0, which is false, so it is skipped like
      // one at 0.
      const row = progress[slot] > 0 ? enchants.row(100 * equipposition + slot) : undefined;
      if (!row) continue;
      sum.addValue(row.attrtype, progress[slot] * row.attrvalue);
      // The extra for a perfect slot hangs on the flag in the growth data; the progress is not
      // compared with maxprogess here.
      if (isPerfect[slot] && row.maxaddattrtype) sum.addValue(row.maxaddattrtype, row.maxaddattrvalue ?? 0);
    }
  },

  openLight(sum, { equipposition = 0 }, gear) {
    const row = openLights.row(100 * equipposition + gear.growth(equipposition).param2);
    if (!row) return;
    // Growth comes before the row's own attributes, so that these are not grown too: 200 attack
    // with baseadd 1000 and atk 7 gives 220 + 7 = 227, while the other order would give 227.7.
    growBy(sum, (row.baseadd ?? 0) / 10_000);
    sum.addPropertyByObject(row);
  },

  armoryLevel: (sum, _piece, gear) => growBy(sum, (armoryLevels.row(gear.armoryLevel ?? 0)?.baseadd ?? 0) / 10_000),

  colour(sum, { equipposition = 0 }, gear) {
    // Sets are counted from 0 but their rows from 1: set 0 at level 3 reads row 103.
    const row = mountainSeaColours.row(100 * (setOf(equipposition) + 1) + gear.growth(equipposition).param1);
    const type = mainAttribute(equipposition);
    if (row) sum.addValue(type, valueOf(row, type) * (1 + (row.baseadd ?? 0) / 10_000));
  },

  setAndPills(sum, { equipposition = 0 }, gear) {
    // A piece can be summed without being worn; it then gets neither the set's share nor that of
    // the pills.
    if (!gear.worn(equipposition)) return;
    // All shares are gathered first and applied once, so they add up instead of compounding: 0.1
    // from a set and 0.02 from pills make 1.12.
    let percent = 0;
    // The last three special pieces of each page are a set.
    for (let group = 0; group < 3; group++) {
      const first = P.ITEMPOSITION_MINIKERUN2_SPE1 + 3 + 6 * group;
      // An incomplete group has set 0. Where any row on the way from suit to skill is absent, the
      // group adds 0.
      const skill = skills.row(suits.row(wornSet(first, first + 2, gear))?.magic1_1 ?? 0);
      percent += (skill?.param0 ?? 0) / 10_000;
    }
    // The first pill count is passed over. Counts of [0, 2, 1] give 50 x 2 + 100 x 1 = 200, which
    // is 2%.
    const [, second = 0, third = 0] = gear.miniBeastPills ?? [];
    growBy(sum, percent + (50 * second + 100 * third) / 10_000);
  },

  realmMain(sum, piece, gear) {
    const { equipposition: position = 0, param1 = 0 } = piece;
    // This param1 is the growth of the place and tells whether it is awakened; the param1 taken
    // from the piece above is a percentage.
    const awakening = gear.growth(position).param1 ? realmAwakenings.row(position) : undefined;
    const type = mainAttribute(position);
    // The 1 in the factor carries the base value itself, so a line that also took this attribute
    // through the row step would count it twice.
    sum.addValue(type, mainOf(piece) * (1 + (param1 + (awakening?.addbaseper ?? 0)) / 10_000));
    if (awakening) sum.addValue(type, (awakening.atk ?? 0) + (awakening.life ?? 0) + (awakening.def ?? 0));
  },

  divineWeaponMain(sum, piece, gear) {
    const { equipposition: position = 0 } = piece;
    // The first part is shared by all divine weapons through their least casting level, the second
    // belongs to the place's own level.
    const percent =
      (castings.row(divineWeaponCasting(gear))?.attr ?? 0) + (divineWeaponSteps.row(1_000_000 + 1000 * position + gear.growth(position).param1)?.attr2 ?? 0);
    sum.addValue(mainAttribute(position), mainOf(piece) * (1 + percent / 10_000));
  },

  activation(sum, piece, gear) {
    const awakening = gear.awakening?.(piece.equipposition ?? 0);
    if (!awakening) return;
    const levels = levelsUpTo(awakening.kind, awakening.level);
    for (const [type, value] of awakeningGains(levels, mainOf(piece))) if (type) sum.addValue(type, value);
    // The first level's row names the attribute for what was gathered; with no levels there is
    // nothing to add it to.
    const gathered = levels[0]?.attrtype2;
    if (gathered) sum.addValue(gathered, awakening.gathered);
  },

  spiritBeast(sum, { id = 0, equipposition = 0 }, gear) {
    for (const { kind, p1, p2 } of effectsOf({ itemTypeId: id })) {
      // Kind 50 is a plain attribute p1 with amount p2. For the other kinds p1 is what each
      // counted unit is worth: p1 = 10 with two counted pieces adds 20.
      const counted = kind === 50 ? undefined : spiritBeastEffect(equipposition, kind, p2, gear);
      if (kind === 50) sum.addValue(p1, p2);
      else if (counted) sum.addValue(counted.attribute, p1 * counted.value);
    }
  },
};

/** Adds what a piece gives by the rules of its line. */
export function addPiece(sum: Sum, piece: Piece, gear: Gear): void {
  for (const step of lineAt(piece.equipposition ?? 0)?.sum ?? plainSum) (typeof step === 'function' ? step : sumSteps[step])(sum, piece, gear);
}

/** Adds what it gives the total of the line that it is worn in. A golden body takes of body gear only attack, defence and life. */
export function addToLine(sum: Sum, piece: Piece, gear: Gear, position = piece.equipposition): void {
  const { atk, def, life } = piece;
  if (position !== piece.equipposition) return sum.addPropertyByObject({ atk, def, life });
  // A main-only line passes on the bare type value, without any of the growth that the steps of
  // addPiece would add.
  if (lineAt(piece.equipposition ?? 0)?.isMainOnly) sum.addValue(mainAttribute(piece.equipposition ?? 0), mainOf(piece));
  else addPiece(sum, piece, gear);
}

/** The lowest set that a whole group of places belongs to; 0 while one of them is empty. */
export function wornSet(first: number, last: number, gear: Gear = ownGear): number {
  // A worn piece without a set counts as 0 like an empty place, so sets 9, 8 and 9 give 8, but 9,
  // none and 9 give 0.
  let set = Infinity;
  for (let position = first; position <= last; position++) set = Math.min(set, gear.worn(position)?.equipsetid1 ?? 0);
  return set;
}

/** The least dragon-casting level of all divine weapons; 0 while a place is empty. */
export function divineWeaponCasting(gear: Gear = ownGear): number {
  // The level belongs to the place and can outlast the piece, hence the check that something is
  // worn there.
  let least = Infinity;
  for (let position = P.ITEMPOSITION_GODWEAPONEQUIP_START; position <= P.ITEMPOSITION_GODWEAPONEQUIP_END; position++)
    least = Math.min(least, gear.worn(position) ? Math.floor(gear.growth(position).param2) : 0);
  return least;
}

export function valdorValue(item: Item): number {
  if (!item.isValdorEquip()) return 0;
  return valueOf(valdorLevels.row(1000 * item.equipposition + item.bless), mainAttribute(item.equipposition));
}

/** What percentages on the role's own attributes are worth. */
export function spiritBeastPower(item: Item): number {
  const role = Game.player;
  const base: Record<number, readonly [type: number, amount: number]> = {
    [PROPERTY_ATK_PER]: [PROPERTY_ATK, role.atk],
    [PROPERTY_PHYDEF_PER]: [PROPERTY_PHYDEF, role.def],
    [PROPERTY_LIFE_PER]: [PROPERTY_LIFE, role.life],
  };
  let power = 0;
  for (const { p1, p2 } of effectsOf(item)) {
    // Effects on anything but the three percentages have no worth here.
    if (!base[p1]) continue;
    const [type, amount] = base[p1];
    // The share is rounded down before it is priced: 5% (p2 = 500) of 1,999 attack counts as 99.
    // The total is rounded once more at the end.
    power += FightPowerConst.getAttrByType(Math.floor((amount * p2) / 10_000), type) * FightPowerConst.getFactor(type);
  }
  return Math.floor(power / 10_000);
}

function valueOf(row: object | undefined, type: number): number {
  // EProperty turns the number into a column name. An absent row or column becomes NaN and so 0.
  return Number((row as Record<string, unknown> | undefined)?.[EProperty[type]]) || 0;
}

// ---- Spirit beasts

interface BeastEffect {
  kind: number;
  p1: number;
  p2: number;
}

export function effectsOf({ itemTypeId }: { itemTypeId: number }): BeastEffect[] {
  const row = spiritBeasts.row(itemTypeId) as Record<string, unknown> | undefined;
  const effects: BeastEffect[] = [];
  for (let i = 1; row && i <= 8; i++) {
    const kind = Number(row[`effecttype${i}`]) || 0;
    // A column without a kind is skipped and does not end the search, so gaps between the eight
    // effects do no harm.
    if (kind) effects.push({ kind, p1: Number(row[`effectvalueone${i}`]) || 0, p2: Number(row[`effectvaluetwo${i}`]) || 0 });
  }
  return effects;
}

/** What an effect counts: an attribute, and a type of the common data, which differs in the place named. */
const counters: Readonly<Record<number, { attribute: number; common: number; at?: number; elsewhere?: number }>> = {
  5: { attribute: PROPERTY_ATK, common: 3, at: 488, elsewhere: 10 },
  6: { attribute: PROPERTY_ATK, common: 4 },
  7: { attribute: PROPERTY_PHYDEF, common: 5, at: 490, elsewhere: 12 },
  8: { attribute: PROPERTY_PHYDEF, common: 6 },
  9: { attribute: PROPERTY_LIFE, common: 7, at: 492, elsewhere: 14 },
  10: { attribute: PROPERTY_LIFE, common: 8 },
  19: { attribute: PROPERTY_ATK, common: 9, at: 494, elsewhere: 16 },
  20: { attribute: PROPERTY_PHYDEF, common: 11 },
  21: { attribute: PROPERTY_LIFE, common: 13 },
  22: { attribute: PROPERTY_ATK, common: 15 },
};

/**
 * Tells which attribute an effect raises and how many units count for it; undefined for a kind
 * that is not known here, which callers must skip.
 */
export function spiritBeastEffect(
  position: number,
  kind: number,
  p2: number,
  gear: Gear = ownGear,
): { attribute: number; common: number; value: number } | undefined {
  if (kind === 2 || kind === 3) {
    const colour = kind === 2 ? 5 : 6;
    // p2 holds cap and page together: 305 means at most 3 pieces of page 5, whose twelve places
    // start 48 after the first.
    const first = P.ITEMPOSITION_REALMEQUIPB1 + 12 * ((p2 % 100) - 1);
    let count = 0;
    for (let slot = first; slot < first + 12; slot++) if ((gear.worn(slot)?.color ?? 0) >= colour) count += 1;
    return { attribute: PROPERTY_LIFE, common: 1, value: Math.min(count, Math.floor(p2 / 100)) };
  }
  const counter = counters[kind];
  if (!counter) return undefined;
  // Kind 5 reads type 3 at place 488 and type 10 at any other. A counter with a place must also
  // name its type elsewhere.
  const common = counter.at === undefined || counter.at === position ? counter.common : counter.elsewhere!;
  return { attribute: counter.attribute, common, value: gear.counted?.(common) ?? 0 };
}
