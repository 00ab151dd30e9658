import { powerIn } from '../powerIn';
import { type ItemRow, plain } from './itemtype';
import { lookStone, rows as looks } from './skinunreal';
import { worthOf } from './skinunrealstar';
import type { Rows } from './Tables';
import { rows as titles, titleToken } from './title';
import { lookShown } from './virtualitem.looks';
import { firstVeinItem } from './vlchangeshapespiritroot';

/** Four seasons' water: each vein has one that it drinks, and is called by it. */
const veins = ['Xuân Lộ', 'Hạ Vũ', 'Thu Sương', 'Đông Tuyết'];

/** Stones of the looks, each with its look and what that brings in its tip, what the veins drink, and tokens of titles. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  ...Object.values(looks).map((look) => ({
    ...thing(lookStone(look.id), `${look.name} Thạch`, Math.min(7, look.type ?? 1), 201 + look.fetterid!, `Dùng để kích hoạt và tăng sao ${look.name}.`, lookShown(look.id)), combateff: powerIn({ atk: worthOf(look), def: worthOf(look), life: 10 * worthOf(look) }),
  })),
  ...veins.map((name, i) => thing(firstVeinItem + i, name, 4 + Number(i === 3), 102, `Hứng đúng mùa mới có. Dùng để tăng Linh Mạch ${name} của Hóa Hình.`)),
  ...Object.values(titles).map(({ id, name }) => thing(titleToken(id), `Lệnh ${name}`, 4, 105, `Dùng để nhận và tăng sao danh hiệu ${name}.`)),
].map((row) => [row.id, row]));

function thing(id: number, name: string, color: number, icon: number, desc: string, rid3d?: number): ItemRow {
  return { ...plain(id, name, color, String(icon), desc), ...(rid3d && { rid3d }) };
}
