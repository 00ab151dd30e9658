import type { MountRow } from '#modules/ride/mounts';
import { mountSkillIds } from './magiceffecttype.mounts';
import { rows as looks } from './skinunreal';
import type { Rows } from './Tables';

/** Mounts: one for each mount look. Those of the best group are legends, with five stars. */
export const rows: Rows<MountRow> = Object.fromEntries(Object.values(looks).filter(({ fetterid }) => fetterid === 1)
  .map(({ id, name, type, color = 1 }) => [id, { id, name, type, maxstar: color === 3 ? 5 : 4, skill: mountSkillIds.join('|') }]));
