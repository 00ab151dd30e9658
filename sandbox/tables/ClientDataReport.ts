/*
 * Makes the table of reports from a short list of numbers and names, all of them open.
 */
import type { reports } from '#game/main/MainLogic';
import type { RowFor, Rows } from './Tables';

type ReportRow = RowFor<typeof reports>;

/** Which records go to the page's statistics. */
const list: readonly [id: number, name: string][] = [
  [3, 'task_step'], [4, 'killed_by_monster'], [5, 'skill_book'], [6, 'first_map'], [7, 'boss_map'], [8, 'boss_kill'], [9, 'activity'], [11, 'mall_buy'],
  [13, 'create_page'], [20, 'panel_time'], [21, 'panel_open'], [23, 'great_boss_kill'], [24, 'level_up'],
];

/**
 * The rows are keyed by the report's own number, which has gaps, and not by its place in the list.
 */
export const rows: Rows<ReportRow> = Object.fromEntries(list.map(([id, englishname]) => [id, { id, englishname, isopen: 1, conditiontype: 0, param1: 0, param2: 0 }]));
