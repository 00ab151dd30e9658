/*
 * Makes one stone row per skin line, with its id from skinStone.
 */
import { lines } from '#modules/skin/lines';
import { skinLines, skinStone } from '../skins';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/** What skins are owned and raised with. */
export const rows: Rows<ItemRow> = Object.fromEntries(skinLines.map((line, i) => {
  // Lines whose key starts with "hx" get a prefix before their name.
  const name = line.startsWith('hx') ? `Huyễn Hóa ${lines[line].name}` : lines[line].name;
  // Pictures cycle from 202 to 206, so the sixth line shows 202 again.
  return [skinStone(line), plain(skinStone(line), `${name} Tinh`, 4, String(202 + (i % 5)), `Dùng để kích hoạt và tăng sao ${name}.`)];
}));
