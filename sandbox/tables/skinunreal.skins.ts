import { skinLines, skinRows, skinSeen } from '../skins';

/** The skins of the lines as others see them on whoever wears one. */
export const rows = Object.fromEntries(skinLines.flatMap((line) => Object.values(skinRows(line)).map(({ id, rid3d }) => [skinSeen(line, id), { id: skinSeen(line, id), rid3d }])));
