/*
 * Words the set bonus that is worn, in at most two lines; without a matching row the list is
 * empty.
 */
import { skills } from '#game/fight/skills';
import { equipLines } from '#game/items/equipLines';
import { setsWorn } from '#game/items/growthSteps';
import { ZodiacEquipStringTable } from '#game/items/lines/isZodiacEquip';
import { ownGear } from '#game/items/SlotStep';
import { suits } from '#game/items/suits';
import { StringUtils } from '#game/utils/StringUtils';

const { format } = StringUtils;

/** What the set of the ten ordinary pieces does besides. */
export function setTexts(): string[] {
  const [normal] = equipLines.isZodiacEquip.sets;
  const set = suits.row(Math.min(...setsWorn(ownGear, normal)));
  // An id of 0 or none leaves its line out. The guards' param1 is divided by 100, so 300 reads as
  // 3.
  const [guards, softens] = [set?.magic1_1, set?.magic1_2].map((id) => (id ? skills.row(id) : undefined));
  return [
    ...(guards ? [format(ZodiacEquipStringTable.guards, (guards.param1 ?? 0) / 100)] : []),
    ...(softens ? [format(ZodiacEquipStringTable.lessDamage, softens.statuspower1 ?? 0)] : []),
  ];
}
