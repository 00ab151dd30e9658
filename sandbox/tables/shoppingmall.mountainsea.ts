import { ItemConst } from '#game/items/ItemConst';
import { pills } from '#game/items/mountainSeaPills';
import { cardSeries, mountainSeaItems, rows as items, worthOfBook } from './itemtype.mountainsea';
import { growthItems } from './itemtype.pills';
import { shelf } from './shoppingmall';

const { jade, stones } = mountainSeaItems;
/** A stone opens a card: hunts bring one or two for their price. */
const dearer = new Map([[jade, 50], ...cardSeries.map((_, book) => [stones + book, 100 * worthOfBook(book)] as const)]);

/** What one of a thing costs in KNB. */
export const mountainSeaPrice = (item: number): number => dearer.get(item) ?? 20;

/** What mountain-sea lines and the snake's year are raised with. */
export const rows = shelf(7, 1, [
  ...[...Object.keys(items).map(Number), growthItems.snake].map((id) => [id, 1, mountainSeaPrice(id)] as const),
  ...[...pills, ItemConst.SNAKEPELLET_START].map((id) => [id, 1, 300] as const),
]);
