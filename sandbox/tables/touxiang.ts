import { PropertyEnum as A } from '#game/data/PropertyEnum';
import type { headLooks } from '#game/ui/head/headLooks';
import type { RowFor, Rows } from './Tables';

type HeadRow = RowFor<typeof headLooks>;

/** What all levels cost. */
export const headItem = 980_000_930;

/** Each of ten levels costs five jades and adds as much as the one before. */
const level = { item: headItem, num: 5, maxlev: 10, atk: 20, def: 20, life: 200 };

const avatars: HeadRow[] = ['Hồng Liên', 'Tử Vi'].map((name, i) => ({ id: 1001 + i, name, rid: `img_tx_tou${i + 1}_1`, rid2: `img_tx_tou${i + 1}_2`, effect: '', ...level }));
const frames: HeadRow[] = ['Khung Đồng Cổ', 'Khung Ngọc Bích', 'Khung Tử Điện'].map((name, i) => ({ id: 2001 + i, name, rid: `img_tx_kuang${i}`, effect: '', ...level }));

const bubbles: HeadRow[] = ['Lời Đồng', 'Lời Ngọc', 'Lời Mộng'].map((name, i) => ({ id: 3001 + i, name, rid: `img_tx_qp${i}`, effect: '', ...level, attr1: A.ROLE_PROPERTY_PARRY, attrnum1: 10 }));

/** Avatars (from 1001), the frames round them (from 2001) and those round chat lines (from 3001). */
export const rows: Rows<HeadRow> = Object.fromEntries([...avatars, ...frames, ...bubbles].map((row) => [row.id, row]));
