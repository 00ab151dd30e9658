import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { content } from '#game/activity/contentTypes';
import { pickList } from '#game/activity/recharges';
import { numbers } from '#game/data/numbers';
import { Logics } from '#game/Logics';
import { DAY_MS } from '#game/utils/TimeUtils';

/** Content types of the gods' festival. */
export const FsContent = { progress: numbers.themedEvents.content + 30 } as const;

/** How far the festival is, and what comes next: a row for each of its days, which shows what there is to win then. */
content(FsContent.progress, {
  row: { pick: (text) => pickList(text, Logics.commonLogic.fsActivityType) },
  banner: { values: (record) => [dayOf(record), record.rewards().length] },
  lines: (record) =>
    record.rewards().map((row) => {
      const today = dayOf(record);
      const when =
        row.index < today
          ? 'Đã qua'
          : row.index === today
            ? '<font color="#6bff1b">Hôm nay</font>'
            : row.index === today + 1
              ? '<font color="#fc9010">Ngày mai</font>'
              : `Còn ${row.index - today} ngày`;
      return { words: `Ngày ${row.index} · ${row.desc}<br/>${when}`, parts: [{ items: row.getItems(), isGone: false, isLocked: row.index < today }] };
    }),
});

/** The day of an event, from 1. The next one is waited for. */
function dayOf(record: CommonActivityMainData): number {
  let day = 1;
  while (day < record.rewards().length && record.isPast(record.openTime + day * DAY_MS)) day += 1;
  return day;
}
