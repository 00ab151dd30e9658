/*
 * Defines four ways tied to recharging, with ids exported by position in `ways`.
 */
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import type { sources } from '#game/module/sources';
import type { RowFor, Rows } from './Tables';

const { other: first } = numbers.recharging;
const ways = [['Kho Bá Vương', `${Fun.BWTREASURE}|297`], ['Gói Song Bội', `${Fun.SHUANGBEIRECHARGE}`], ['Tích nạp trợ lực', `${Fun.MEIRISHOUCHONG}`], ['Mốc Linh Lung', `${Fun.LINLANGWORLD}`]] as const;
/**
 * Ids begin one above the base, so `byHunt` is `first + 1` and `byTreasures` is `first + 4`; the
 * rows repeat the same sum.
 */
export const [byHunt, byPacks, byHelp, byTreasures] = ways.map((_, i) => first + 1 + i);

export const rows: Rows<RowFor<typeof sources>> = Object.fromEntries(ways.map(([txt, jointype], i) => [first + 1 + i, { id: first + 1 + i, txt, jointype, title: '', openday: '0' }]));
