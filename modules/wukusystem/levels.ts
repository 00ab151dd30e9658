import { type Gain, gainsOf } from '#game/data/gains';
import { armoryArms, armoryLevels } from '#game/items/lineTables';

/** Levels of the armory, its sword and its belt. */
export interface ArmoryLevels {
  level: number;
  sword: number;
  belt: number;
}
export type ArmoryPart = keyof ArmoryLevels;

/** What the server calls sword and belt. */
export const armOf = { sword: 1, belt: 2 } as const;

/** What the next level costs and asks for; nothing at the top. Sword and belt have none. */
export const nextLevel = (part: ArmoryPart, { level }: Pick<ArmoryLevels, 'level'>): { id: number; conditiontype?: number } | undefined =>
  (part === 'level' ? armoryLevels.row(level + 1) : armoryArms.row(armOf[part]));

/** What sword and belt give. */
export const armGains = (levels: Omit<ArmoryLevels, 'level'>): Gain[] =>
  (['sword', 'belt'] as const).flatMap((part) => gainsOf(armoryArms.row(armOf[part])).map(([type, value]): Gain => [type, value * levels[part]]));
