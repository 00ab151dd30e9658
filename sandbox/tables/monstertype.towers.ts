/*
 * Turns the lists of masters into boss rows and keys them all by id. A master's floor is his place
 * in his list, so reordering a list moves masters to other floors. The ladder's list is used three
 * times, 20 levels higher each time: level 50 would become 50, 70 and 90.
 */
import { bodhiBoss, bodhiMaster, ladderMaster, ladderMasters, type Master, richMaster, richMasters, roadMaster, roadMasters, towerMaster, towerMasters, trialMaster, trialMasters } from '../towers';
import { boss } from './monstertype.bosses';
import type { MonsterRow } from './monstertype';
import type { Rows } from './Tables';

const BOSS = 3;
/**
 * `idOf` gets floors counted from 1. `richMaster` is given places from 0, which is why its caller
 * takes one off again.
 */
const made = (masters: readonly Master[], idOf: (floor: number) => number, seconds: number): MonsterRow[] => masters.map(([name, level, rid], i) => boss([idOf(i + 1), name, level, rid], BOSS, seconds));

/** The masters of the floors. */
export const rows: Rows<MonsterRow> = Object.fromEntries([
  ...made(trialMasters, trialMaster, 12),
  ...made(roadMasters, roadMaster, 8),
  ...made(towerMasters, towerMaster, 30),
  ...[0, 1, 2].flatMap((ladder) => made(ladderMasters.map(([name, level, rid]) => [name, level + 20 * ladder, rid]), (stage) => ladderMaster(ladder, stage), 12)),
  ...made(richMasters, (place) => richMaster(place - 1), 15),
  // He never falls, and nobody shall fall before him.
  { ...boss([bodhiBoss, ...bodhiMaster], BOSS, 1), life: 1e13, atk: 1, def: 0 },
].map((row) => [row.id, row]));
