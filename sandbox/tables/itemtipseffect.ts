import type { EquipLineName } from '#game/items/equipLines';
import type { shining } from '#game/ui/tips/item/effects';
import { growingPieces, RANKS } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const lights: Partial<Record<EquipLineName, string>> = { isIceSnowEquip: 'u_bxzb_tips', isFireEquip: 'u_liehuo_tips', isThunderEquip: 'u_ldzb_tips' };

/** The last rank of a line of gear shines. */
export const rows: Rows<RowFor<typeof shining>> = Object.fromEntries(
  growingPieces.filter(({ rank }) => rank === RANKS).map(({ name, type }) => [type, { effectname: lights[name] ?? 'u_jin_tips' }]),
);
