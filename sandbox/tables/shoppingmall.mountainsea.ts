import { ItemConst } from '#game/items/ItemConst';
import { pills } from '#game/items/mountainSeaPills';
import { rows as items } from './itemtype.mountainsea';
import { growthItems } from './itemtype.pills';
import { shelf } from './shoppingmall';

/** What mountain-sea lines and the snake's year are raised with. */
export const rows = shelf(7, 1, [...[...Object.keys(items).map(Number), growthItems.snake].map((id) => [id, 1, 20] as const), ...[...pills, ItemConst.SNAKEPELLET_START].map((id) => [id, 1, 300] as const)]);
