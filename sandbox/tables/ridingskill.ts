import { rows as mounts } from './ridingtype';

/** Stars that the three skills of a mount need. */
export const rows = Object.fromEntries(Object.values(mounts).flatMap(({ id }) => [1, 3, 4].map((needlev, i) => [1000 * id + i + 1, { id: 1000 * id + i + 1, needlev }])));
