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

/** Sword and belt change their look with each ten levels. */
const [LOOKS, IN_LOOK] = [5, 10];
const getImageIndex = (level: number): number => Math.min(LOOKS, 1 + Math.floor(level / IN_LOOK));
export const armPicture = (part: 'sword' | 'belt', level: number): string => `wukusystem/img_wk_dk_tb${part === 'sword' ? 10 : 20}${getImageIndex(level)}.png`;
/** The title that a level of the armory brings. */
export const titlePicture = (level: number): string => {
  const { title } = armoryLevels.row(level) ?? {};
  return title ? `title/${title}.png` : '';
};
