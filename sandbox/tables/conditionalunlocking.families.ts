/*
 * Builds the entry conditions for the layers of several boss families. There are gates of level,
 * of worn gear and of power, and each takes its id from a helper in `bossFamilies`. The power
 * gates read the strength of a layer's first boss from the monster rows, so that boss must have a
 * row with a `fightpower`.
 */
import { equipLines } from '#game/items/equipLines';
import { ItemPosition } from '#game/items/ItemPosition';
import { gateLevels, gearGate, levelGate, powerGate, rareLand, swordTemple, valdorGate, valdorLand } from '../bossFamilies';
import { type ConditionRow, powerCondition } from './conditionalunlocking';
import { rankFor } from './itemtype.gear';
import { rows as monsters } from './monstertype.families';
import type { Rows } from './Tables';

const Kind = { level: 1, worn: 2 } as const;
const PIECES = 6;
/** Gear may be a little behind its owner's level. */
const BEHIND = 2;
/**
 * The first and last of twelve places in a row.
 */
const body = [ItemPosition.ITEMPOSITION_WRISTBANDS, ItemPosition.ITEMPOSITION_WRISTBANDS + 11] as const;

const row = (id: number, type: number, desc: string, param1: number, param2 = 0, param3 = 0): [number, ConditionRow] => [id, { id, type, param1, param2, param3, desc, isfightcon: 0, function: '' }];
/**
 * Packs a range of places into one number: 5 to 16 becomes 5016. The last place must stay below
 * 1000.
 */
const between = ([first, last]: readonly [number, number]): number => 1000 * first + last;

/** What the layers of the boss families ask for; where that is power, as much as beats the first who lives there. */
export const rows: Rows<ConditionRow> = Object.fromEntries([
  ...gateLevels.map((level) => row(levelGate(level), Kind.level, `Cấp nhân vật đạt ${level}`, level)),
  ...swordTemple.map(({ level }, i) => {
    // The lowest rank is 1, even where `rankFor` gives 1 or 2 and two less would be 0 or below.
    const rank = Math.max(1, rankFor(level) - BEHIND);
    return row(gearGate(i), Kind.worn, `Mặc ${PIECES} món bậc ${rank}`, PIECES, between(body), rank);
  }),
  ...rareLand.map(({ bosses: [first] }, i): [number, ConditionRow] => [powerGate(i), powerCondition(powerGate(i), monsters[first.id].fightpower!)]),
  ...valdorLand.map((_layer, i) => row(valdorGate(i), Kind.worn, `Mang ${2 * i} món Valdor`, 2 * i, between([equipLines.isValdorEquip.first, equipLines.isValdorEquip.last]), 1)),
]);
