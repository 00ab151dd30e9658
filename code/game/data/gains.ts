import { attributes } from './attributes';

/** What something adds: attribute type and value. */
export type Gain = readonly [type: number, value: number];

/** How tables call the columns of an attribute and its value, alone or numbered. No row has more pairs than 9. */
const pairs = [['attrtype', 'attrvalue'], ['attribtype', 'attribvalue']]
  .flatMap(([type, value]) => ['', 1, 2, 3, 4, 5, 6, 7, 8, 9].map((n) => [`${type}${n}`, `${value}${n}`] as const));
const known = new WeakMap<object, readonly Gain[]>();

/** All that a table row adds: its attribute columns (`atk`, `life` ...), and pairs such as `attrtype1`, `attrvalue1`. */
export function gainsOf(row: object | undefined): readonly Gain[] {
  if (!row) return [];
  let made = known.get(row);
  if (!made) known.set(row, (made = read(row as Readonly<Record<string, unknown>>)));
  return made;
}

function read(cells: Readonly<Record<string, unknown>>): Gain[] {
  const made: Gain[] = [];
  const add = (type: unknown, value: unknown): void => {
    if (Number(type) && Number(value)) made.push([Number(type), Number(value)]);
  };
  for (const { type, column } of attributes) if (column in cells) add(type, cells[column]);
  for (const [type, value] of pairs) if (type in cells) add(cells[type], cells[value]);
  return made;
}
