import { EProperty } from '#game/data/attributes';
import { FightPowerConst } from '#game/data/FightPowerConst';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { skills } from '#game/data/skills';
import { maybeNum, maybeText, num, table } from '#game/data/table';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { awakeningGains, levelsUpTo, realmAwakenings } from './activationTables';
import { mainAttribute, type SumStep } from './equipLines';
import { type KnownGear, ownGear } from './gearOf';
import type { Gear } from './growthSteps';
import type { Item } from './Item';
import { ItemPosition as P } from './ItemPosition';
import { enchants } from './itemTables';
import { iceSnowStars } from './lines/isIceSnowEquip';
import { valdorLevels } from './lines/isValdorEquip';
import { suits } from './suits';

const { PROPERTY_ATK, PROPERTY_PHYDEF, PROPERTY_LIFE, PROPERTY_ATK_PER, PROPERTY_PHYDEF_PER, PROPERTY_LIFE_PER, ROLE_PROPERTY_BATI } = PropertyEnum;

const threeValues = { id: num, atk: maybeNum, def: maybeNum, life: maybeNum };
export const holyBeastForging = table('therionequipforging', threeValues);
export const openLights = table('bodhiequipopenlight', { ...threeValues, baseadd: maybeNum, colorname: maybeText });
const armoryLevels = table('weaponstorageuplev', { id: num, baseadd: maybeNum });
const mountainSeaColours = table('shanhaicolor', { ...threeValues, baseadd: maybeNum });
const castings = table('godweapondragon', { id: num, attr: maybeNum });
/** Divine weapons: 1000000 (steps) or 2000000 (dragon) + 1000 x place + level. */
export const divineWeaponSteps = table('godweapon', { id: num, attr2: maybeNum, name: maybeText, attrtype: maybeNum, attr: maybeNum });
export const spiritBeasts = table('spiritbeastequip', { id: num, desc: maybeText, skillshow: maybeText });

/** Attack, defence and life grow by a share of what the piece has so far. */
function growBy(item: Item, share: number): void {
  for (const type of [PROPERTY_LIFE, PROPERTY_ATK, PROPERTY_PHYDEF]) item.addValue(type, item.getAttribute(type) * share);
}

/** Key of the forging row at the present level of a holy beast's slot: kind 1 its shape, 2 its totem. */
export const holyBeastRow = (position: number, kind: number, gear: Gear = ownGear): number => 100_000 * kind + 100 * position + gear.growth(position)[kind === 1 ? 'param1' : 'param2'];

/** What a piece adds in somebody's gear. A missing row or worn piece leaves out its own step only. */
export const sumSteps: Readonly<Record<SumStep, (item: Item, gear: KnownGear) => void>> = {
  row: (item) => item.addPropertyByObject(item.typeData),
  special: (item) => item.getSpeAttr(),

  overlordBody: (item) => item.addValue(ROLE_PROPERTY_BATI, item.typeData.param1 ?? 0),

  allPercent(item) {
    for (const type of [PROPERTY_ATK_PER, PROPERTY_PHYDEF_PER, PROPERTY_LIFE_PER]) item.addValue(type, item.typeData.param1 ?? 0);
  },

  totem: (item, gear) => item.addPropertyByObject(holyBeastForging.row(holyBeastRow(item.equipposition, 2, gear))),

  iceSnowStar: (item, gear) => item.addPropertyByObject(iceSnowStars.row(1000 * item.equipposition + gear.growth(item.equipposition).param1)),

  enchant(item, gear) {
    const { shenqipro: progress = {}, shenqiproisMax: isPerfect = {} } = gear.growth(item.equipposition);
    for (let slot = 1; slot <= 9; slot++) {
      const row = progress[slot] > 0 ? enchants.row(100 * item.equipposition + slot) : undefined;
      if (!row) continue;
      item.addValue(row.attrtype, progress[slot] * row.attrvalue);
      if (isPerfect[slot] && row.maxaddattrtype) item.addValue(row.maxaddattrtype, row.maxaddattrvalue ?? 0);
    }
  },

  openLight(item, gear) {
    const row = openLights.row(100 * item.equipposition + gear.growth(item.equipposition).param2);
    if (!row) return;
    growBy(item, (row.baseadd ?? 0) / 10_000);
    item.addPropertyByObject(row);
  },

  armoryLevel: (item, gear) => growBy(item, (armoryLevels.row(gear.armoryLevel)?.baseadd ?? 0) / 10_000),

  // The pieces come in sets of nine.
  colour(item, gear) {
    const set = Math.floor((item.equipposition - P.ITEMPOSITION_SHANHAI_ONEB) / 9) + 1;
    const row = mountainSeaColours.row(100 * set + gear.growth(item.equipposition).param1);
    if (!row) return;
    const type = mainAttribute(item.equipposition);
    item.addValue(type, valueOf(row, type) * (1 + (row.baseadd ?? 0) / 10_000));
  },

  setAndPills(item, gear) {
    if (!gear.worn(item.equipposition)) return;
    let percent = 0;
    // The last three special pieces of each page are a set.
    for (let group = 0; group < 3; group++) {
      const first = P.ITEMPOSITION_MINIKERUN2_SPE1 + 3 + 6 * group;
      const skill = skills.row(suits.row(wornSet(first, first + 2, gear))?.magic1_1 ?? 0);
      percent += (skill?.param0 ?? 0) / 10_000;
    }
    const pills = gear.miniBeastPills;
    percent += (50 * (pills[1] || 0) + 100 * (pills[2] || 0)) / 10_000;
    growBy(item, percent);
  },

  realmMain(item, gear) {
    const position = item.equipposition;
    const awakening = gear.growth(position).param1 ? realmAwakenings.row(position) : undefined;
    const percent = (item.typeData.param1 ?? 0) + (awakening?.addbaseper ?? 0);
    const type = mainAttribute(position);
    item.addValue(type, item.getPropertyBase() * (1 + percent / 10_000));
    if (awakening) item.addValue(type, (awakening.atk ?? 0) + (awakening.life ?? 0) + (awakening.def ?? 0));
  },

  divineWeaponMain(item, gear) {
    const position = item.equipposition;
    const percent = (castings.row(divineWeaponCasting(gear))?.attr ?? 0) + (divineWeaponSteps.row(1_000_000 + 1000 * position + gear.growth(position).param1)?.attr2 ?? 0);
    item.addValue(mainAttribute(position), item.getPropertyBase() * (1 + percent / 10_000));
  },

  activation(item) {
    const logic = Logics.gEquipActLogic;
    const type = logic.getPositionType[item.equipposition];
    if (!type) return;
    const theirs = item.isOthers ? logic.recordOf(item) : undefined;
    const level = theirs ? logic.getActLev(theirs) : logic.getTypeActLev(item.equipposition);
    const levels = levelsUpTo(type, level);
    for (const [kind, value] of awakeningGains(levels, item.getPropertyBase())) if (kind) item.addValue(kind, value);
    const gathered = levels[0]?.attrtype2;
    if (gathered) item.addValue(gathered, (theirs ? theirs.attr : logic.activationInfoAttr[type]?.sum) ?? 0);
  },

  spiritBeast(item, gear) {
    for (const { kind, p1, p2 } of effectsOf(item)) {
      if (kind === 50) {
        item.addValue(p1, p2);
        continue;
      }
      const counted = spiritBeastEffect(item.equipposition, kind, p2, gear);
      if (!counted) continue;
      item.addValue(counted.attribute, p1 * counted.value);
      item.uParam1 = counted.common;
      item.uParam2 = counted.value;
    }
  },
};

/** The lowest set that a whole group of places belongs to; 0 while one of them is empty. */
export function wornSet(first: number, last: number, gear: Gear = ownGear): number {
  let set = Infinity;
  for (let position = first; position <= last; position++) set = Math.min(set, gear.worn(position)?.equipsetid1 ?? 0);
  return set;
}

/** The least dragon-casting level of all divine weapons; 0 while a place is empty. */
export function divineWeaponCasting(gear: Gear = ownGear): number {
  let least = Infinity;
  for (let position = P.ITEMPOSITION_GODWEAPONEQUIP_START; position <= P.ITEMPOSITION_GODWEAPONEQUIP_END; position++) least = Math.min(least, gear.worn(position) ? Math.floor(gear.growth(position).param2) : 0);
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
    if (!base[p1]) continue;
    const [type, amount] = base[p1];
    power += FightPowerConst.getAttrByType(Math.floor((amount * p2) / 10_000), type) * FightPowerConst.getFactor(type);
  }
  return Math.floor(power / 10_000);
}

function valueOf(row: object | undefined, type: number): number {
  return Number((row as Record<string, unknown> | undefined)?.[EProperty[type]]) || 0;
}

// ---- Spirit beasts

export interface BeastEffect {
  kind: number;
  p1: number;
  p2: number;
}

export function effectsOf({ itemTypeId }: { itemTypeId: number }): BeastEffect[] {
  const row = spiritBeasts.row(itemTypeId) as Record<string, unknown> | undefined;
  const effects: BeastEffect[] = [];
  for (let i = 1; row && i <= 8; i++) {
    const kind = Number(row[`effecttype${i}`]) || 0;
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

export function spiritBeastEffect(position: number, kind: number, p2: number, gear: Gear = ownGear): { attribute: number; common: number; value: number } | undefined {
  if (kind === 2 || kind === 3) {
    const colour = kind === 2 ? 5 : 6;
    const first = P.ITEMPOSITION_REALMEQUIPB1 + 12 * ((p2 % 100) - 1);
    let count = 0;
    for (let slot = first; slot < first + 12; slot++) if ((gear.worn(slot)?.color ?? 0) >= colour) count += 1;
    return { attribute: PROPERTY_LIFE, common: 1, value: Math.min(count, Math.floor(p2 / 100)) };
  }
  const counter = counters[kind];
  if (!counter) return undefined;
  const common = counter.at === undefined || counter.at === position ? counter.common : counter.elsewhere!;
  return { attribute: counter.attribute, common, value: Logics.commonLogic.getDataByType(common) };
}
