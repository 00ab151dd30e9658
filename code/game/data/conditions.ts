import type { Item } from '#game/items/Item';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { suits } from '#game/items/suits';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import type { BaseAttribute } from './BaseAttribute';
import type { CommonConditions } from './CommonConditions';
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

/**
 * Whom a condition is asked of. The client answers for its own role from the common logic; the local server for anybody, as far
 * as its features tell the same values under `publishes`.
 */
export type Standing = CommonConditions;

interface ConditionKind {
  target(row: ConditionRow, who: Standing, award: boolean): number;
  progress(who: Standing, row: ConditionRow, today: boolean): number;
}

const first = (row: ConditionRow) => row.param1 ?? 0;
const second = (row: ConditionRow) => row.param2 ?? 0;
const third = (row: ConditionRow) => row.param3 ?? 0;
const kind = (target: ConditionKind['target'], progress: ConditionKind['progress']): ConditionKind => ({ target, progress });

/** Every kind of condition: what it asks for, and how far somebody is. A kind without a line asks for nothing. */
export const conditionKinds: Record<number, ConditionKind | undefined> = {
  1: kind(first, (who) => who.level),
  2: kind(first, (who, row) => wornOfGrade(who.worn, Math.floor(second(row) / 1000), second(row) % 1000, third(row))),
  3: kind((row) => Math.floor(second(row) / 10), (who, row) => Math.floor((who.waiGuanUpInfo[first(row) - 1]?.star ?? 0) / 10)),
  4: kind(first, (who) => Math.max(0, ...Object.values(who.kerunInfo).map((beast) => beast.skilllev))),
  5: kind(first, (who) => Math.floor(who.reincarnationLevel / 10)),
  6: kind(first, (who) => who.realmlevel),
  8: kind(first, (who) => who.kerunPower),
  9: kind(first, (who) => who.fightPower),
  10: kind(second, (who, row) => who.getDataByType(first(row))),
  11: kind(
    (row, who, award) => {
      const { share = 1, claimedAt = 0 } = who.realmDemands[row.id] ?? {};
      // How much it was is told after the award itself.
      return (award && claimedAt) || Math.max(Math.floor(second(row) * share), third(row));
    },
    (who, row) => who.getConditionFightPower(first(row)),
  ),
  12: kind((row) => Math.floor(first(row) / 10), (who) => who.touxianInfo?.degree ?? 0),
  13: kind((row) => Math.floor(second(row) / 10), (who, row) => who.getStep(first(row))),
  14: kind(second, (who, row) => who.dragonRingType[first(row)]?.star ?? 0),
  15: kind(second, (who, row) => who.diffInfo[first(row)] ?? 0),
  16: kind((row) => 10 * second(row), (who, row) => who.fabaoInfo[first(row)]?.level ?? 0),
  17: kind(second, (who, row) => (first(row) === PropertyEnum.ROLE_PROPERTY_BATI ? who.bati : 0)),
  18: kind(second, (who, row) => who.getConditionFightPower2(first(row))),
  19: kind(first, (who) => who.gmlev),
  20: kind(first, (who) => who.todayXiuwei),
  21: kind(first, (who) => who.huoyuePoint),
  23: kind(first, (who) => Math.max(0, ...Object.values(who.dragonRingType).map((ring) => ring.star))),
  24: kind(second, (who, row) => who.yuanshenInfo[first(row)]?.degree ?? 0),
  25: kind(second, (who, row) => who.tittleMap[first(row)]?.star ?? 0),
  // A god mount by its kind, or a mount's look by its id: the two never share a number.
  26: kind(second, (who, row) => who.godrideInfo[first(row)]?.star ?? who.waiGuanHxInfo[first(row)]?.star ?? 0),
  27: kind(first, (who) => who.zsXiuWeiByAct),
  29: kind(second, (who, row) => who.dropEquipInfo[first(row)] ?? 0),
  30: kind(first, (who) => who.fabaoNormalSkillBuyNum),
  31: kind(first, (who) => who.reincarnationLevel),
  32: kind(second, (who, row, today) => who.taskProInfo[first(row)]?.[today ? 'todaynum' : 'comnum'] ?? 0),
  33: kind(second, (who, row) => who.todayAwardJubaoding[first(row)] ?? 0),
  34: kind(second, (who, row) => who._todayDuplicateNum[first(row)] ?? 0),
  35: kind(first, (who) => who.singleCrossBattleTodayJoin),
  36: kind(second, (who, row) => who._todayBossKillNum[first(row)] ?? 0),
  37: kind(first, (who) => who.rechargedToday),
  38: kind(second, (who) => who.sjsdhasChallege),
  39: kind(second, (who, row) => who.equipSynTimes[first(row)] ?? 0),
  40: kind(first, (who, row) => wornOnBody(who.worn, second(row), third(row))),
  41: kind(first, (who) => who.bwTurnTimes),
  42: kind(first, (who) => who.krTurnTimes),
  43: kind(third, (who, row) => wornOfSuit(who.worn, second(row))),
  44: kind(first, (who) => who.mountainSeaGain()),
  45: kind(second, (who, row) => who.bossFightNum[first(row)] ?? 0),
  46: kind(first, (who) => who.shanhaiProLevel),
  47: kind(first, (who, row) => wornOfGrade(who.worn, Math.floor(second(row) / 1000), second(row) % 1000, third(row))),
  48: kind(first, (who, row) => wornOfColour(who.worn, second(row), third(row))),
  49: kind(first, (who) => who.shengshouTurnTimes),
};

/**
 * A further kind, which a feature tells in a file of its own: `modules/NAME/conditions.ts`, which imports only `#game`.
 *
 *     condition(numbers.killPrizes.other, ({ param1 = 0 }) => param1, (who) => who.bountyKills);
 */
export function condition(type: number, target: ConditionKind['target'], progress: ConditionKind['progress']): void {
  if (conditionKinds[type]) console.error(`kind ${type} of conditions is told twice`);
  else conditionKinds[type] = kind(target, progress);
}

/** Worn pieces of some places that reach a grade: a rank, or above 100 a colour and rank (5003: colour 5, rank 3). */
function wornOfGrade(worn: readonly Item[], firstPosition: number, lastPosition: number, grade: number): number {
  let count = 0;
  for (const item of worn) {
    if (item.position < firstPosition || item.position > lastPosition) continue;
    if ((grade > 100 ? item.itemTypeId % 100_000 : item.rank) >= grade) count += 1;
  }
  return count;
}

/** The same on one of the four golden bodies, or on all of them for 0. */
function wornOnBody(worn: readonly Item[], body: number, grade: number): number {
  const start = P.ITEMPOSITION_DEPUTYBODYEQUIPB + 16 * (body - 1);
  return body > 0 ? wornOfGrade(worn, start, start + 15, grade) : wornOfGrade(worn, P.ITEMPOSITION_DEPUTYBODYEQUIPB, P.ITEMPOSITION_VITALEQUIPE, grade);
}

function wornOfColour(worn: readonly Item[], colour: number, rank: number): number {
  return worn.filter((item) => item.color >= colour && item.rank >= rank).length;
}

/** Places of a suit that hold the suit's piece or a better one. */
function wornOfSuit(worn: readonly Item[], suit: number): number {
  let count = 0;
  for (const id of (suits.row(suit)?.part ?? '').split('-').map(Number)) {
    const position = itemTypes.row(id)?.equipposition;
    if (position && worn.some((item) => item.position === position && item.itemTypeId >= id)) count += 1;
  }
  return count;
}

const common = () => Logics.commonLogic;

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
