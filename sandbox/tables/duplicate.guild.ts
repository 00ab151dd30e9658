/*
 * Turns each guild boss into a stage of one step with a single monster, all on the same map.
 * `maps` must hold that map's ground, because `stageRow` looks there for the camp nearest to the
 * arrival point.
 */
import { BOSS_DUNGEON } from '#modules/xianmeng/BossRecords';
import type { MapFacts } from '../art/maps/makeMap';
import { stageRow, type StepRow } from './duplicate';
import { guildBossMap } from './map.guild';
import { guildBossCount, guildBossType } from './monstertype.guild';
import type { Rows } from './Tables';

/** The guild's bosses, one after the other. */
export function rows(maps: MapFacts[]): Rows<StepRow> {
  return Object.fromEntries(Array.from({ length: guildBossCount }, (_, i) => {
    const boss = guildBossType(i + 1);
    const row = stageRow(maps, BOSS_DUNGEON, i + 1, guildBossMap, { name: 'BOSS Tiên Minh', monstertype1: boss, monstertypenum1: 1, icon1: boss, boss1step: 1 });
    return [row.id, row];
  }));
}
