import { mountainSeaGoods, mountainSeaPills } from './shoppingmall.mountainsea';
import type { Rows } from './Tables';

const [shop, bosses] = ['1', '2'];

export const rows: Rows = Object.fromEntries([...mountainSeaGoods, ...mountainSeaPills].map((id) => [id, { id, linktype: `${shop}|${bosses}` }]));
