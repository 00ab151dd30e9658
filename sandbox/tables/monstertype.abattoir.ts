/*
 * Lists three fighters and builds their monster rows through boss; worth stays in the list and
 * doesn't reach the rows.
 */
import type { MonsterRow } from './monstertype';
import { boss } from './monstertype.bosses';
import type { Rows } from './Tables';

/** Who waits on the slaughter field, and what a kill counts. */
export const gladiators = [
  { id: 3_250_001, name: 'Đấu Nô', level: 30, rid: 20_006, worth: 400 }, { id: 3_250_002, name: 'Đấu Sĩ', level: 70, rid: 20_008, worth: 900 }, { id: 3_250_003, name: 'Đấu Vương', level: 120, rid: 20_009, worth: 2500 },
];

/**
 * Four seconds is below IN_PASSING, so boss mixes in inPassing(level).
 */
export const rows: Rows<MonsterRow> = Object.fromEntries(gladiators.map(({ id, name, level, rid }) => [id, { ...boss([id, name, level, rid], 1, 4), showtube: 0, scale: 1 }]));
