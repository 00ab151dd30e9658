import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import type { ActivityGroup } from './FunnyActLogic';
import { CommonActivityMainData } from './CommonActivityMainData';

const HOUR_MS = 3_600_000;

/** For tests and pages of samples: an activity of a function that runs now, with something to take, something taken and something to buy. */
export function sampleActivity(fun: number = GameFunNumber.TREEPLANTDAY, contenttype = 1, more: object = {}): CommonActivityMainData {
  const record = new CommonActivityMainData(304);
  const row = { fun, id: 30_400 };
  record.fromConfig({
    ...row,
    contenttype,
    actionid: 3188,
    name: 'Tích Lũy Nạp',
    desc: 'Nạp đủ mỗi mốc là nhận quà.',
    infotype: 1,
    infomodel: 'Đã nạp: %1',
    stamp: 'img_tag_hot.png',
    ...more,
  } as never);
  for (const [i, condition] of ['10', '20', '500'].entries())
    record.fromConfig({ ...row, id: row.id + i + 1, num: 1, condition, items: '960000010*5,980000715*20', desc: `Đạt mốc ${condition}` } as never);
  record.setWindow({ startTime: Common.timMgr.serverTime - HOUR_MS, endTime: Common.timMgr.serverTime + HOUR_MS });
  record.onServerInfo(['25', '1']);
  // Nobody has taken it more often than it can be had.
  for (const row of record.rewards()) row.hasNum = Math.min(row.hasNum, row.num);
  (Logics.funnyActLogic.datas() as Record<number, ActivityGroup>)[fun] = { list: [record], isOpen: true, mapdata: { [record.id]: record } };
  return record;
}
