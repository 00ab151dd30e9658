import { listOf } from '#engine/counts';
import { maybeNum, maybeText, num, type RowOf, table, text } from '#game/data/table';
import { numbers } from '#game/data/numbers';
import { VipCardType } from '#game/player/VipCardType';
import { mostActiveness } from '#game/task/activeness';

/** What can be done each day, and the activeness that each time brings. */
export const dailyRows = table('activetasks', {
  id: num,
  name: text,
  desc: maybeText,
  /** The function whose icon it shows. */
  icon: maybeNum,
  /** What its corner says. */
  tag: maybeText,
  exp: num,
  /** Times a day that count. */
  times: num,
  npcid: maybeNum,
  /** "function-page"; several with "|" between them. */
  linktype: maybeText,
});
export type DailyRow = RowOf<typeof dailyRows>;

/** The row of boss challenges: how many are left is known by their own feature. */
export const CHALLENGES = 20;
/** They bring activeness only to those who hold the third card and so high a GM privilege. */
const [CARD, GM_LEVEL] = [VipCardType.VIP_KING_CARD, 3];
export const challengesCount = (gm: number, hasCard: (kind: number) => boolean): boolean => gm >= GM_LEVEL && hasCard(CARD);

/** Chests, from 1: "type-count,type-count", and the free cells that they need. They open in even steps up to 400 activeness, from the third day of the server on up to 800. */
export const chestRows = table('activetasksaward', { id: num, item: text, num });

/** The activeness that opens each chest: even steps up to the day's most. */
export const chestSteps = (serverDay: number, count: number): number[] => listOf(count, (i) => Math.round((mostActiveness(serverDay) * (i + 1)) / count));

/** Its request, an act and a chest; and its answers, `row` with how often it was done, `chests` with a bit for each that was taken. */
export const ACTIVENESS = numbers.daily.action;
export const ActivenessAct = { query: 1, take: 2 } as const;
export const ActivenessAnswer = { row: 1, chests: 2 } as const;
