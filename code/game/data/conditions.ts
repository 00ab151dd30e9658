import { Game } from '#game/Game';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { suits } from '#game/items/suits';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import type { BaseAttribute } from './BaseAttribute';
import { GameFunNumber as F } from './GameFunNumber';
import { PropertyEnum } from './PropertyEnum';
import { maybeNum, maybeText, num, type RowOf, table, text } from './table';

/** Requirements that gate layers, rewards, bosses and skills all over the game. */
export const conditionRows = table('conditionalunlocking', {
  id: num,
  type: num,
  param1: maybeNum,
  param2: maybeNum,
  param3: maybeNum,
  desc: text,
  /** The progress stands on a line of its own. */
  isfightcon: maybeNum,
  /** Function and parameter of the screen where the player can work on it. */
  function: maybeText,
  /** Ways to work on it: rows of `sources`, with "|" between them. */
  realmjump: maybeText,
});
export type ConditionRow = RowOf<typeof conditionRows>;

interface ConditionKind {
  target(row: ConditionRow, award: boolean): number;
  progress(row: ConditionRow, today: boolean): number;
}

const common = () => Logics.commonLogic;
const first = (row: ConditionRow) => row.param1 ?? 0;
const second = (row: ConditionRow) => row.param2 ?? 0;
const third = (row: ConditionRow) => row.param3 ?? 0;
const kind = (target: ConditionKind['target'], progress: ConditionKind['progress']): ConditionKind => ({ target, progress });

/** Every kind of condition: what it asks for, and how far the player is. A kind without a row asks for nothing. */
export const conditionKinds: Readonly<Record<number, ConditionKind>> = {
  1: kind(first, () => Game.player?.level ?? 0),
  2: kind(first, (row) => wornOfGrade(Math.floor(second(row) / 1000), second(row) % 1000, third(row))),
  3: kind((row) => Math.floor(second(row) / 10), (row) => Math.floor((common().waiGuanUpInfo[first(row) - 1]?.star ?? 0) / 10)),
  4: kind(first, () => Math.max(0, ...Object.values(common().kerunInfo).map((beast) => beast.skilllev))),
  5: kind(first, () => common().getReinLevel()),
  6: kind(first, () => common().realmlevel),
  8: kind(first, () => common().kerunPower),
  9: kind(first, () => Game.player?.fightPower ?? 0),
  10: kind(second, (row) => common().getDataByType(first(row))),
  11: kind(
    (row, award) => (award ? common().fightpowershow : Math.max(Math.floor(second(row) * common().fightpowermu), third(row))),
    (row) => common().getConditionFightPower(first(row)),
  ),
  12: kind((row) => Math.floor(first(row) / 10), () => common().touxianInfo?.degree ?? 0),
  13: kind((row) => Math.floor(second(row) / 10), (row) => common().getStep(first(row))),
  14: kind(second, (row) => common().dragonRingType[first(row)]?.star ?? 0),
  15: kind(second, (row) => common().diffInfo[first(row)] ?? 0),
  16: kind((row) => 10 * second(row), (row) => common().fabaoInfo[first(row)]?.level ?? 0),
  17: kind(second, (row) => (first(row) === PropertyEnum.ROLE_PROPERTY_BATI ? (Game.player?.bati ?? 0) : 0)),
  18: kind(second, (row) => common().getConditionFightPower2(first(row))),
  19: kind(first, () => common().gmlev),
  20: kind(first, () => common().todayXiuwei),
  21: kind(first, () => common().huoyuePoint),
  23: kind(first, () => Math.max(0, ...Object.values(common().dragonRingType).map((ring) => ring.star))),
  24: kind(second, (row) => common().yuanshenInfo[first(row)]?.degree ?? 0),
  25: kind(second, (row) => common().tittleMap[first(row)]?.star ?? 0),
  // A god mount by its kind, or a mount's look by its id: the two never share a number.
  26: kind(second, (row) => common().godrideInfo[first(row)]?.star ?? common().waiGuanHxInfo[first(row)]?.star ?? 0),
  27: kind(first, () => common().zsXiuWeiByAct),
  29: kind(second, (row) => common().dropEquipInfo[first(row)] ?? 0),
  30: kind(first, () => common().fabaoNormalSkillBuyNum),
  31: kind(first, () => common().reincarnationLevel),
  32: kind(second, (row, today) => common().taskProInfo[first(row)]?.[today ? 'todaynum' : 'comnum'] ?? 0),
  33: kind(second, (row) => common().todayAwardJubaoding[first(row)] ?? 0),
  34: kind(second, (row) => common()._todayDuplicateNum[first(row)] ?? 0),
  35: kind(first, () => common().singleCrossBattleTodayJoin),
  36: kind(second, (row) => common()._todayBossKillNum[first(row)] ?? 0),
  37: kind(first, () => Logics.rechargeLogic.dailyRecharge2),
  38: kind(second, () => common().sjsdhasChallege),
  39: kind(second, (row) => common().equipSynTimes[first(row)] ?? 0),
  40: kind(first, (row) => wornOnBody(second(row), third(row))),
  41: kind(first, () => common().bwTurnTimes),
  42: kind(first, () => common().krTurnTimes),
  43: kind(third, (row) => wornOfSuit(second(row))),
  44: kind(first, () => common().mountainSeaGain()),
  45: kind(second, (row) => common().bossFightNum[first(row)] ?? 0),
  46: kind(first, () => common().shanhaiProLevel),
  47: kind(first, (row) => wornOfGrade(Math.floor(second(row) / 1000), second(row) % 1000, third(row))),
  48: kind(first, (row) => wornOfColour(second(row), third(row))),
  49: kind(first, () => common().shengshouTurnTimes),
};

/** Worn pieces of some places that reach a grade: a rank, or above 100 a colour and rank (5003: colour 5, rank 3). */
export function wornOfGrade(firstPosition: number, lastPosition: number, grade: number): number {
  let count = 0;
  for (const item of Object.values(Logics.itemLogic.itemEquip.container)) {
    if (item.position < firstPosition || item.position > lastPosition) continue;
    if ((grade > 100 ? item.itemTypeId % 100_000 : item.rank) >= grade) count += 1;
  }
  return count;
}

/** The same on one of the four golden bodies, or on all of them for 0. */
function wornOnBody(body: number, grade: number): number {
  const start = P.ITEMPOSITION_DEPUTYBODYEQUIPB + 16 * (body - 1);
  return body > 0 ? wornOfGrade(start, start + 15, grade) : wornOfGrade(P.ITEMPOSITION_DEPUTYBODYEQUIPB, P.ITEMPOSITION_VITALEQUIPE, grade);
}

function wornOfColour(colour: number, rank: number): number {
  return Object.values(Logics.itemLogic.itemEquip.container).filter((item) => item.color >= colour && item.rank >= rank).length;
}

/** Places of a suit that hold the suit's piece or a better one. */
function wornOfSuit(suit: number): number {
  let count = 0;
  for (const id of (suits.row(suit)?.part ?? '').split('-').map(Number)) {
    const position = itemTypes.row(id)?.equipposition;
    const worn = position ? Logics.itemLogic.itemEquip.get(position) : undefined;
    if (worn && worn.itemTypeId >= id) count += 1;
  }
  return count;
}

/** The line totals that conditions compare combat power with. */
export const powerOfKind: Readonly<Record<number, () => number>> = {
  1: () => common().fabaoAllAttr?.fightPower ?? 0,
  2: () => lineTotal(F.KERUN),
  3: () => common().realmEquipAttr?.fightPower ?? 0,
  4: () => lineTotal(F.JINSHENEQUIP),
  5: () => Logics.itemLogic.equipProperty.fightPower,
  6: () => common().getWaiGuanFightPowerByType(1),
  7: () => common().getWaiGuanFightPowerByType(2),
  8: () => common().getWaiGuanFightPowerByType(3),
  9: () => common().getWaiGuanFightPowerByType(4),
  10: () => common().ValdorEquipFightPower,
  11: () => lineTotal(F.GODWEAPONEQUIP),
  12: () => lineTotal(F.ZODIACEQUIP),
  13: () => Logics.forgeLogic.forgeBless?.fightPower ?? 0,
  14: () => lineTotal(F.DRAGONRING),
  19: () => lineTotal(F.SHENQIEQUIPFORESHOW),
};

function lineTotal(funID: number): number {
  return (common().attributeMap[funID] as BaseAttribute | undefined)?.fightPower ?? 0;
}
