import { equipLines, type EquipLine, type EquipLineName } from '#game/items/equipLines';
import { type GrowingLine, growingLines, growingPieces, materialOf, worthOf } from '../gearLines';
import { pictureOf, piece } from '../pieces';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

const colorOf = ({ codes }: GrowingLine, rank: number): number => (codes ? Math.floor(codes[rank - 1] / 1000) : 3 + Math.floor((rank - 1) / 2));

/** Of some pieces only the attribute of their place counts. */
const countsMain = ({ isMainOnly = false, sum }: EquipLine): boolean => isMainOnly || sum.includes('realmMain') || sum.includes('divineWeaponMain');

/** Lines of gear that grow from rank to rank, and what raises them. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  ...growingPieces.map(({ line, name, position, rank, rankName, set, set2, type, whose, word }) => piece(type, [word, whose, rankName].filter(Boolean).join(' '), word, position, colorOf(line, rank), line.codes ? type % 1000 : rank, line.about, {
    ...worthOf(position, rank, countsMain(equipLines[name])), equipsetid1: set, ...(set2 && { equipsetid2: set2 }), reqlevel: line.level, rid: pictureOf(word, position, line.family),
    ...(line.models && (([rid3d, scale]) => ({ rid3d, scale }))(line.models[position - equipLines[name].first])),
    ...line.more?.(position - equipLines[name].first, rank),
    ...(line.share && { param1: line.share * rank }),
    ...(line.special && { attrtype: line.special[0], attrnum: line.special[1] * (1 + Math.floor(rank / 3)) }),
  })),
  ...(Object.entries(growingLines) as [EquipLineName, { materials: readonly string[] }][]).flatMap(([name, { materials }]) =>
    materials.map((material, kind) => plain(materialOf(name, kind as 0 | 1), material, 5, kind ? '208' : '207', `Dùng để nâng cấp trang bị ${equipLines[name].name}.`))),
].map((row) => [row.id, row]));
