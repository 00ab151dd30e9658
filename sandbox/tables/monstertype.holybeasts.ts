/*
 * Makes level 1 rows for two groups of beasts through boss, matching ids to names and figures by
 * position, so the lists must keep the same order.
 */
import { equipLines } from '#game/items/equipLines';
import { HolyBeastEquipStringTable } from '#game/items/lines/isHolyBeastEquip';
import { beastFigures } from '#modules/holybeastequip/beasts';
import { littleBeasts } from '#modules/minikerun/beasts';
import { figureOf } from '../bossFamilies';
import type { MonsterRow } from './monstertype';
import { boss } from './monstertype.bosses';
import type { Rows } from './Tables';

const { names } = equipLines.isMiniKerunEquip.pages;
/**
 * One figure for each id in beastFigures, in that order; the little beasts take rids from 20_301
 * upwards instead.
 */
const figures = ['dragon', 'tiger', 'phoenix', 'turtle', 'qilin', 'roc'] as const;

/** The holy beasts and the little ones, as they stand in their windows. */
export const rows: Rows<MonsterRow> = Object.fromEntries([
  ...beastFigures.map((id, i) => boss([id, HolyBeastEquipStringTable.posName[i], 1, figureOf(figures[i])], 1, 1)),
  ...littleBeasts.map((id, i) => boss([id, names[i], 1, 20_301 + i], 1, 1)),
].map((row) => [row.id, row]));
