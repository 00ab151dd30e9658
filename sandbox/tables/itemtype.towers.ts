/*
 * Builds the rows for the EXP beads, the road's pass token and the throne shard, and exports the
 * ids and the shard's worth so that other tables can use the same values.
 */
import { DHTowerConst } from '#modules/dahuangtower/road';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

export const [bead, bestBead] = [960_000_963, 960_000_964];
/**
 * Only the first element of lossItem is taken, as the item id.
 */
export const [shard] = DHTowerConst.lossItem;
/** The cultivation that a shard of a throne brings. */
export const shardWorth = 100;

/** What trial and road bring, and take. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  plain(bead, 'Châu EXP', 4, '202', 'Thêm một lượt càn quét Luyện Mộng mỗi ngày. Luyện xong là của riêng, không nằm trong ba lô.'),
  plain(bestBead, 'Châu EXP Cực Phẩm', 6, '202', 'Thêm hai lượt càn quét Luyện Mộng mỗi ngày.'),
  plain(DHTowerConst.ZLId, 'Phong Thần Lệnh', 5, '111', 'Nâng Chiến Lệnh của Phong Thần Lộ. Vượt tầng mới là có.'),
  { ...plain(shard, 'Mảnh Thần Vị', 5, '202', `Một góc ghế của vị thần nào đó. Không ai dám ngồi, chỉ ngắm thôi cũng được ${shardWorth} Tu Vi.`), sort: 2 },
].map((row) => [row.id, row]));
