import { maybeNum, maybeText, num, type RowOf, table } from '#game/data/table';

/** Tasks of the title and the prizes of their chapters: 100 x chapter + place, a chapter's prize last. */
export const titleTasks = table('touxiantaskprize', { id: num, conditiontype: maybeNum, param: maybeNum, item: maybeText, img: maybeText });
export type TitleTask = RowOf<typeof titleTasks>;

export const chapterOf = ({ id }: TitleTask): number => Math.floor(id / 100);
export const placeOf = ({ id }: TitleTask): number => id % 100;

/** The rows of a chapter: its tasks, then its prize. */
export function rowsOf(chapter: number): { tasks: TitleTask[]; prize: TitleTask | undefined } {
  const tasks = titleTasks.rows().filter((row) => chapterOf(row) === chapter);
  return { prize: tasks.pop(), tasks };
}
export const chapterCount = (): number => new Set(titleTasks.rows().map(chapterOf)).size;

export const isTaken = (mask: number, row: TitleTask): boolean => (mask & (1 << (placeOf(row) - 1))) !== 0;

/** How far somebody is with the chapters. */
export interface Progress {
  /** The one that the player works on. */
  current: number;
  /** Tasks of all chapters before this one count as done. */
  open: number;
  mask(chapter: number): number;
  isMet(condition: number, today: boolean): boolean;
}

export const isDone = (row: TitleTask, { open, isMet }: Progress): boolean => chapterOf(row) < open || isMet(row.conditiontype ?? 0, Boolean(row.param));
export const canTake = (row: TitleTask, who: Progress): boolean => chapterOf(row) <= who.current && !isTaken(who.mask(chapterOf(row)), row) && isDone(row, who);

/** Whether a chapter's prize can be had: all its tasks were claimed. */
export function canTakePrize(chapter: number, who: Progress): boolean {
  const { prize, tasks } = rowsOf(chapter);
  const mask = who.mask(chapter);
  return prize !== undefined && chapter <= who.current && !isTaken(mask, prize) && tasks.every((row) => isTaken(mask, row));
}

/** Whether something of a chapter can be claimed. */
export const waitsIn = (chapter: number, who: Progress): boolean =>
  chapter <= who.current && (rowsOf(chapter).tasks.some((row) => canTake(row, who)) || canTakePrize(chapter, who));
