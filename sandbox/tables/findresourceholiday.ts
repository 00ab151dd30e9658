import type { holidays } from '#modules/findresource/missed';
import type { RowFor, Rows } from './Tables';

const years = Array.from({ length: 12 }, (_, i) => 25 + i);

/** The last of April and the first days of May, and the turn of the year. */
export const rows: Rows<RowFor<typeof holidays>> = Object.fromEntries(years.flatMap((year) => [
  { id: 2 * year, start: 10_000 * year + 430, end: 10_000 * year + 508, name: 'Lễ Lao Động' },
  { id: 2 * year + 1, start: 10_000 * year + 1230, end: 10_000 * (year + 1) + 102, name: 'Năm Mới' },
]).map((row) => [row.id, row]));
