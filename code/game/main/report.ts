import { Logics } from '#game/Logics';

/**
 * What the page's statistics can hear of, where the table `ClientDataReport` asks for it: the row that does, then what the record
 * tells besides who plays. `docs/services.md` promises the same to publishers.
 */
export const happenings = {
  taskDone: [3, 'task_id', 'map_id', 'pos_x', 'pos_y', 'fps', 'today_online'],
  killedByMonster: [4, 'monster_type', 'monster_name'],
  skillBook: [5, 'index', 'today_online'],
  firstMap: [6, 'loading_time'],
  guildBossLeft: [7, 'boss_type', 'jinrushijian', 'likaishijian'],
  realmTask: [7, 'cond', 'taskid', 'taskname', 'power'],
  bossKill: [8, 'boss_type', 'monster_name'],
  titlePrize: [9, 'index'],
  activity: [9, 'activity_type'],
  mallBuy: [11, 'product_id', 'product_num'],
  contestClosed: [20, 'staytime'],
  contestOpened: [21, 'times'],
  guardianKill: [23, 'boss_type', 'monster_name'],
  levelUp: [24, 'today_online', 'map_id', 'pos_x', 'pos_y'],
} as const;

export type Happening = keyof typeof happenings;

/** Tells the page of something that has happened, the values in the order of the record. The last ones may be missing. */
export function report(what: Happening, ...values: readonly unknown[]): void {
  const [row, ...fields] = happenings[what];
  Logics.mainLogic.uploadTARecord(row, fields.slice(0, values.length), values);
}
