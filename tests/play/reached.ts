import { readdirSync, readFileSync } from 'node:fs';
import { activityOf, activityRows, indexOf } from '#game/activity/activityTables';
import { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import type { CommonActivityRewardData } from '#game/activity/CommonActivityRewardData';
import { answerForm } from '#game/activity/contentTypes';
import { readAnswer } from '#game/activity/words';

/*
 * From which number on a reward of an activity is reached, and in which field of the answer that stands: whoever asks for one more, or goes by another
 * field, is seen there.
 */

const root = new URL('../../', import.meta.url).pathname;
const FIELDS = 10;

/** Contents that features add to those of the game. */
async function readContents(): Promise<void> {
  const files = ['code/game/activity', 'modules'].flatMap((folder) =>
    readdirSync(root + folder, { recursive: true, encoding: 'utf8' }).map((file) => `${folder}/${file}`),
  );
  for (const file of files.filter((one) => /(?<!test)\.ts$/.test(one)).sort())
    if (/^\s*(content|sells)(<.*>)?\(/m.test(readFileSync(root + file, 'utf8'))) await import(/* @vite-ignore */ root + file);
}

/** Amounts that a row may ask for, and those beside them; money comes in hundredths. */
function amountsIn(row: { id: number }): number[] {
  const texts = Object.entries(row).flatMap(([column, value]) => (/^(id|items?\d*|fun|name|desc|stamp)$/.test(column) ? [] : [String(value ?? '')]));
  const told = new Set(texts.flatMap((text) => text.match(/\d+/g) ?? []).map(Number).filter((amount) => amount > 0 && amount < 1e7));
  // Some go by their place: a day for each.
  return [...new Set([indexOf(row.id), ...told].flatMap((amount) => [amount, 100 * amount]).flatMap((amount) => [amount - 1, amount, amount + 1]))].sort(
    (a, b) => a - b,
  );
}

/** "5 20 60 in 1": three rewards, by the first field. */
function rewardsOf(record: CommonActivityMainData, answer: (fields: readonly number[]) => void): string {
  const isReached = (row: CommonActivityRewardData, amount: number, at?: number): boolean => {
    record.forget();
    answer(Array.from({ length: FIELDS }, (_, i) => (at === undefined || at === i ? amount : 0)));
    return row.checkAcheive();
  };
  const found = new Map<string, string[]>();
  for (const row of record.rewards()) {
    const amounts = amountsIn(activityRows.row(row.id) ?? row);
    const next = amounts.findIndex((amount, i) => i && isReached(row, amount) && !isReached(row, amounts[i - 1]));
    if (next < 0) continue;
    let [below, from] = [amounts[next - 1], amounts[next]];
    // What it goes by may stand elsewhere.
    while (from - below > 1) {
      const middle = Math.floor((below + from) / 2);
      if (isReached(row, middle)) from = middle;
      else below = middle;
    }
    const fields = Array.from({ length: FIELDS }, (_, i) => i).filter((i) => isReached(row, from, i)).map((i) => i + 1).join(' or ') || 'several';
    found.set(fields, [...(found.get(fields) ?? []), `${row.index}: ${from}`]);
  }
  return [...found].map(([fields, rows]) => `${rows.join(', ')} in ${fields}`).join('; ');
}

/** A line for all activities of a kind whose rewards are reached alike. */
export async function rewardsReached(): Promise<string> {
  await readContents();
  const lines = new Map<string, number[]>();
  for (const main of activityRows.rows()) {
    if (indexOf(main.id) || !main.contenttype) continue;
    const id = activityOf(main.id);
    const record = new CommonActivityMainData(id);
    for (const row of activityRows.rows()) if (activityOf(row.id) === id) record.fromConfig(row);
    const form = answerForm(main.contenttype, { id, fun: main.fun });
    const kinds = Array.isArray(form) ? [[]] : Object.keys(form).map((kind) => [kind]);
    const told = rewardsOf(record, (fields) => { for (const kind of kinds) readAnswer(form, record, [...kind, ...fields.map(String)]); });
    if (told) lines.set(`${main.contenttype}: ${told}`, [...(lines.get(`${main.contenttype}: ${told}`) ?? []), id]);
  }
  return [...lines].map(([told, activities]) => `  ${activities.join(' ')} of ${told}`).join('\n');
}
