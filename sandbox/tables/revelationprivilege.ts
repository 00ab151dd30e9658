import type { revelationPrivileges } from '#game/boss/continents';
import { STAMINA_DEW } from '#game/boss/continents';
import { FREE, LUCKY } from '#modules/shenqiequipment/making';
import type { RowFor, Rows } from './Tables';

/** Each is brought by a token that the bosses of the gods' continents keep. */
export const rows: Rows<RowFor<typeof revelationPrivileges> & { needitem: number }> = Object.fromEntries(([
  [FREE, 'Thần Khởi bậc 1 đến bậc 3: ghép không tốn Thỏi Bạc'], [LUCKY, 'Thần Khởi: thêm 15% tỷ lệ ghép thành công'],
] as const).map(([id, name], i) => [id, { id, name, level: i + 1, needitem: STAMINA_DEW + 1 + i, neednum: 1, rank: i + 1 }]));
