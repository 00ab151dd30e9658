/*
 * Turns a short table of pills into exported facts, `expItems`, and then into item rows from those
 * same facts.
 */
import { MEDECINE } from '#game/items/MEDECINE';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/**
 * Order matters: the index sets both id and colour, so inserting a kind shifts those after it.
 */
const kinds: readonly (readonly [upTo: number, exp: number, name: string])[] = [
  [15, 500, 'Linh Khí Đan'],
  [40, 5000, 'Tụ Linh Đan'],
  [100, 50_000, 'Ngưng Linh Đan'],
  [250, 500_000, 'Huyền Linh Đan'],
  [Infinity, 2_500_000, 'Thái Linh Đan'],
];

/** What raises the player's level: each kind up to a level, with the experience that one gives. */
export const expItems = kinds.map(([upTo, exp, name], i) => ({ id: MEDECINE.EXPPOINT_START + i, upTo, exp, name }));

/**
 * An endless bound prints no level hint.
 */
const wordsOf = ({ upTo, exp }: (typeof expItems)[number]): string =>
  `Mỗi viên cho ${exp.toLocaleString('vi')} EXP.${Number.isFinite(upTo) ? ` Hợp với cấp ${upTo} trở xuống.` : ''}`;

export const rows: Rows<ItemRow> = Object.fromEntries(
  expItems.map((item, i) => {
    const { id, name, exp } = item;
    // `param1` repeats the amount the text promises.
    return [id, { ...plain(id, name, 2 + i, '103', wordsOf(item)), sort: 2, sort1: 6, param1: exp }];
  }),
);
