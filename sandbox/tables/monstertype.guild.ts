/*
 * Builds each guild boss in a run of strengths, one row per step, with ids counted up from
 * guildBossType.
 */
import { numbers } from '#game/data/numbers';
import { bossOffset } from '#modules/xianmeng/BossRecords';
import type { MonsterRow } from './monstertype';
import { boss, forMany } from './monstertype.bosses';
import type { Rows } from './Tables';

const names: readonly [name: string, rid: number][] = [['Chim Mơ Nắng', 20_203], ['Bằng Ngáy Sấm', 20_209], ['Côn Nằm Nghiêng', 20_211], ['Núi Trở Mình', 20_213], ['Long Vương Ngáp', 20_216]];
const guildBoss = 125;
const highest = 1700;
/** Each boss in so many strengths, as players grow. */
const steps = bossOffset(highest) + 1;
const firstLevel = 50;
const hardens = 8;

/**
 * Counts bosses from 1 and leaves each 100 ids, so steps must not exceed 100.
 */
export const guildBossType = (n: number): number => numbers.guild.monster + 100 * n;
export const guildBossCount = names.length;

export const rows: Rows<MonsterRow> = Object.fromEntries(names.flatMap(([name, rid], n) => Array.from({ length: steps }, (_, i) => {
  // The third boss, n = 2, starts at 50 + 16 = 66, then jumps to 216 and 266.
  const level = (i ? 150 + 50 * i : firstLevel) + hardens * n;
  const row = forMany(boss([guildBossType(n + 1) + i, name, level, rid, 2], guildBoss, 45));
  // Taken after forMany, which cuts life to a quarter.
  return [row.id, { ...row, maxlife: row.life }];
})));
