import { listOf } from '#engine/counts';
import type { Rectangle } from '#engine/Sprite';
import type { ItemList } from './ItemList';

/** Larger than so they would look empty. */
const MOST = 1.5;

/** Puts the cells of a list into the middle of a room, as large as it allows; the most that there can be fill it. */
export function fillRoom<Data>(list: ItemList<Data>, room: Rectangle, cell: { width: number; height: number }, most: number): void {
  const { length, spaceX, spaceY } = list;
  const sizeOf = (columns: number): [number, number, number] => {
    const [width, height] = [columns * (cell.width + spaceX) - spaceX, Math.ceil(length / columns) * (cell.height + spaceY) - spaceY];
    return [Math.min(MOST, room.width / width, room.height / height), width, height];
  };
  const ways = listOf(Math.max(1, Math.min(most, length)), (i) => i + 1);
  const columns = ways.reduce((best, one) => (sizeOf(one)[0] >= sizeOf(best)[0] ? one : best));
  const [scale, width, height] = sizeOf(columns);
  list.repeatX = columns;
  list.size(width, height).scale = scale;
  list.pos(Math.round(room.x + (room.width - width * scale) / 2), Math.round(room.y + (room.height - height * scale) / 2));
}
