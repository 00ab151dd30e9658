import { DHTowerConst } from '#modules/dahuangtower/road';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

export const [bead, bestBead] = [960_000_963, 960_000_964];
const [shard] = DHTowerConst.lossItem;

/** What trial and road bring, and take. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  plain(bead, 'Châu EXP', 4, '202', 'Thêm một lượt càn quét Luyện Mộng mỗi ngày. Luyện xong là của riêng, không bỏ vào túi.'),
  plain(bestBead, 'Châu EXP Cực Phẩm', 6, '202', 'Thêm hai lượt càn quét Luyện Mộng mỗi ngày.'),
  plain(DHTowerConst.ZLId, 'Phong Thần Lệnh', 5, '111', 'Nâng Chiến Lệnh của Phong Thần Lộ. Vượt tầng mới là có.'),
  plain(shard, 'Mảnh Thần Vị', 5, '202', 'Một góc ghế của vị thần nào đó. Ghép đủ thì ngồi được, nhưng chẳng ai dám.'),
].map((row) => [row.id, row]));
