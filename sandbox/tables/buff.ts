/*
 * Spells out the buffs that have a name and a text as short tuples and widens them into full rows.
 * The id serves three times: as key, as `id` and as icon number.
 */
import type { buffs } from '#game/actors/actorTables';
import type { RowFor, Rows } from './Tables';

type BuffRow = RowFor<typeof buffs> & {
  name: string;
  /** Icon number. */
  rid: number;
  /**
   * `%1` and `%2` stay in the text as marks for values. The texts whose `valuetype` is 0 have no
   * such mark.
   */
  desc: string;
  /** How the value is shown: 1 as it is, 2 in hundredths of a percent, 3 as a percentage. */
  valuetype: number;
};

const list: readonly [id: number, name: string, desc: string, valuetype: number][] = [
  [1, 'Giao Chiến', 'Đang giao chiến, HP chưa tự hồi phục', 0],
  [3, 'Choáng', 'Không thể di chuyển và xuất chiêu', 0],
  [4, 'Đóng Băng', 'Không thể di chuyển', 0],
  [7, 'Cưỡi Thú', 'Tốc độ di chuyển tăng hơn một nửa', 0],
  [50, 'Miễn Khống', 'Không bị hiệu ứng khống chế', 0],
  [118, 'Cấp Thế Giới', 'Từ cấp 800, ai thấp hơn cấp thế giới nhận thêm EXP', 0],
  [151, 'VIP', 'Đặc quyền VIP cấp %1', 1],
  [578, 'Song Tu', 'EXP tăng %1%, Tu Vi tăng %2%', 1],
  [901, 'Thánh Quang', 'Quái được thánh quang che chở, người có Thánh Quang đủ cấp mới làm nó bị thương', 0],
  [905, 'Buff Kênh', 'Nhận thêm EXP khi hạ quái', 0],
  [69899999, 'Tân Thủ Thần Tốc', 'Tốc độ di chuyển tăng mạnh', 0],
];

/**
 * `rid` repeats the id, so a buff that gets a new number also points to another icon.
 */
export const rows: Rows<BuffRow> = Object.fromEntries(list.map(([id, name, desc, valuetype]) => [id, { id, name, rid: id, desc, valuetype }]));
