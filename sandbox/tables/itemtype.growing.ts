/*
 * Creates a row for each entry of `growingPieces`, then adds the materials that raise each line. A
 * piece starts as a basic row and is filled in steps from its line's optional settings, where a
 * later step may overwrite an earlier one.
 */
import { assign } from '#engine/assign';
import type { EquipLine } from '#game/items/EquipLine';
import { equipLines, type EquipLineName } from '#game/items/equipLines';
import { type GrowingLine, growingLines, growingPieces, materialOf, worthOf } from '../gearLines';
import { pictureOf, piece } from '../pieces';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/**
 * With codes, the thousands give the colour, so 6012 would mean 6; without them it rises every
 * second rank, from 3 at ranks 1 and 2.
 */
const colorOf = ({ codes }: GrowingLine, rank: number): number => (codes ? Math.floor(codes[rank - 1] / 1000) : 3 + Math.floor((rank - 1) / 2));

/** Of some pieces only the attribute of their place counts. */
const countsMain = ({ isMainOnly = false, sum }: EquipLine): boolean => isMainOnly || sum.includes('realmMain') || sum.includes('divineWeaponMain');

/** Thousands of pieces: each is filled in place, which takes a third of the time. */
const pieces = growingPieces.map(({ line, name, position, rank, rankName, set, set2, type, whose, word }): ItemRow => {
  const row = piece(type, [word, whose, rankName].filter(Boolean).join(' '), word, position, colorOf(line, rank), line.codes ? type % 1000 : rank, line.about);
  assign(row, worthOf(position, rank, countsMain(equipLines[name])));
  row.equipsetid1 = set;
  if (set2) row.equipsetid2 = set2;
  row.reqlevel = line.level;
  row.rid = pictureOf(word, position, line.family);
  // Places count from the line's first position, so `models` needs an entry for each, or the
  // destructuring throws.
  if (line.models) [row.rid3d, row.scale] = line.models[position - equipLines[name].first];
  if (line.more) assign(row, line.more(position - equipLines[name].first, rank));
  // Comes after `more`, so a share replaces any `param1` set there.
  if (line.share) row.param1 = line.share * rank;
  if (line.special) {
    row.attrtype = line.special[0];
    // Grows at every third rank: once the base at ranks 1 and 2, twice at 3 to 5, three times at
    // 6.
    row.attrnum = line.special[1] * (1 + Math.floor(rank / 3));
  }
  return row;
});

/** Lines of gear that grow from rank to rank, and what raises them. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  ...pieces,
  ...(Object.entries(growingLines) as [EquipLineName, { materials: readonly string[] }][]).flatMap(([name, { materials }]) =>
    materials.map((material, kind) => plain(materialOf(name, kind as 0 | 1), material, 5, kind ? '208' : '207', `Dùng để nâng cấp trang bị ${equipLines[name].name}.`))),
].map((row) => [row.id, row]));
