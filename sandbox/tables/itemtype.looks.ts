import type { ItemRow } from './itemtype';
import { lookStone, rows as looks } from './skinunreal';
import type { Rows } from './Tables';
import { firstVeinItem } from './vlchangeshapespiritroot';

const veins = ['Thiên', 'Địa', 'Thủy', 'Linh'];

/** Stones of the looks, each with its look in its tip, and what the veins drink. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  ...Object.values(looks).map((look) => thing(lookStone(look.id), `${look.name} Thạch`, Math.min(7, look.type ?? 1), 201 + look.fetterid!, `Dùng để kích hoạt và tăng sao ${look.name}.`, lookStone(look.id))),
  ...veins.map((name, i) => thing(firstVeinItem + i, `${name} Mạch`, 4 + Number(i === 3), 102, 'Dùng để tăng Linh Mạch của Hóa Hình.')),
].map((row) => [row.id, row]));

function thing(id: number, name: string, color: number, icon: number, desc: string, rid3d?: number): ItemRow {
  return { id, name, color, rank: 1, equipposition: 0, equippositionname: '', equipsetid1: 0, sort: 0, sort1: 2, typeflag: 2, desc, rid: String(icon), reqlevel: 1, atk: 0, def: 0, life: 0, ...(rid3d && { rid3d }) };
}
