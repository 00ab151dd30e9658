/*
 * Lists gifts by type and keys them by an id that `family` makes of the type and the gift's place
 * within it.
 */
import { type dravoGifts, DravoGiftType as Type } from '#modules/dravoaward/gifts';
import type { RowFor, Rows } from './Tables';

type Row = RowFor<typeof dravoGifts>;
/**
 * Places count from 1, so the second gift of a type gets 100 x type + 2. A gift put in between
 * renumbers those after it, and a hundredth would take an id of the next type's range.
 */
const family = (type: number, ...gifts: readonly (readonly [level: number, items: string])[]): Row[] => gifts.map(([level, items], i) => ({ id: 100 * type + i + 1, type, level, items }));

const all: readonly Row[] = [
  ...family(Type.day, [1, '980000715*3'], [3, '980000715*5,960000601*10'], [5, '980000761*2,5*50'], [8, '980000930*1,5*100']),
  ...family(Type.level, [10, '980000715*5,5*50'], [50, '980000715*10,5*100'], [100, '980000761*5,5*200'], [200, '980000930*5,5*300']),
  ...family(Type.desktop, [0, '980000715*10,5*100']), ...family(Type.phone, [0, '980000761*3,5*200']), ...family(Type.identity, [0, '980000715*10,5*200']),
];

export const rows: Rows<Row> = Object.fromEntries(all.map((row) => [row.id, row]));
