/*
 * Numbers and builds the conditions behind the competition's goals. The ids lie in three blocks,
 * one behind the other: themes, gear by stage, and spending by ranking. The exported functions
 * work out an id from its block, and the rows are built through the same functions, so both agree.
 * Goals come from the lists in `competition`, while the wording and type of a theme's goals come
 * from `asked`.
 */
import { numbers } from '#game/data/numbers';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { gearGoals, spendingGoals, subjects } from '../competition';
import type { ConditionRow } from './conditionalunlocking';
import type { Rows } from './Tables';
import { realmName } from './upmoxiulev';

const { other: first } = numbers.competition;
/**
 * Five ids are kept for each theme. A sixth goal would take the first id of the next theme: theme
 * 1 with n = 5 gives the same number as theme 2 with n = 0.
 */
const perTheme = 5;
const ofGear = first + perTheme * subjects.length;
/**
 * The gear block takes 18 ids, six stages of three goals. More stages or goals need more room
 * here, or they run into the spending block.
 */
const ofSpending = ofGear + 18;
const three = 3;

/** The goals of each theme, of the gear that is made, and of what is spent: by their number, from 0. */
export const goalOf = (theme: number, n: number): number => first + perTheme * (theme - 1) + n;
/**
 * Stages count from 0 here, though the row's `param1` holds the stage from 1.
 */
export const gearGoalOf = (stage: number, n: number): number => ofGear + three * stage + n;
export const spendingGoalOf = (ranking: number, n: number): number => ofSpending + three * ranking + n;

const shown = (need: number): string => need.toLocaleString('vi-VN');
type Asked = Pick<ConditionRow, 'type' | 'desc'> & Partial<ConditionRow>;
/**
 * These conditions share one type, which is the same number as the first id; `param1` tells the
 * themes apart and `param2` holds the need.
 */
const inTheme = (theme: number, desc: string) => (need: number): Asked => ({ type: first, param1: theme, param2: need, desc: `${desc} ${shown(need)}` });

/** What each theme asks for. Of three the number is told by who shows it. */
const asked: readonly ((need: number) => Asked)[] = [
  (need) => ({ type: 1, param1: need, desc: `Cấp nhân vật đạt ${need}` }),
  (need) => ({ type: 9, param1: need, desc: `Lực Chiến đạt ${shown(need)}`, function: String(F.FORGE_BASE) }),
  (need) => ({ type: 6, param1: need, desc: `Cảnh Giới đạt ${realmName(need)}` }),
  inTheme(4, 'Số yêu thú đã hạ đạt'),
  inTheme(5, 'Số BOSS đã hạ đạt'),
  (need) => ({ type: 27, param1: need, param2: need, desc: 'Tu Vi nhận được đạt' }),
  (need) => ({ type: 31, param1: need, desc: `Sao chuyển sinh đạt ${need}` }),
  (need) => ({ ...inTheme(8, '')(need), desc: 'Số đồ cam đang mặc đạt' }),
  inTheme(9, 'KNB đã tiêu đạt'),
  (need) => ({ ...inTheme(10, '')(need), desc: 'Số đồ bậc 10 đang mặc đạt' }),
  inTheme(11, 'Số đồ đã hợp thành đạt'),
  inTheme(12, 'Sôi Nổi đạt'),
  (need) => ({ type: 9, param1: need, desc: `Lực Chiến đạt ${shown(need)}` }),
];

/**
 * `function` cannot be the name of a variable, so it is taken out as `leads`. What is not given
 * becomes 0 or an empty text.
 */
const row = (id: number, { type, desc, param1 = 0, param2 = 0, function: leads = '' }: Asked): ConditionRow => ({ id, type, param1, param2, param3: 0, desc, isfightcon: 0, function: leads });

/** The third of these rankings counts as the first does. */
const [BW_TURNS, KR_TURNS] = [41, 42];

/**
 * `asked` is read by the subject's place, so both lists must keep the same order, and `asked` must
 * be at least as long.
 */
export const rows: Rows<ConditionRow> = Object.fromEntries([
  ...subjects.flatMap(({ goals }, i) => goals.map((need, n) => row(goalOf(i + 1, n), asked[i](need)))),
  ...Array.from({ length: 6 }, (_, stage) => gearGoals.map((need, n) => row(gearGoalOf(stage, n), { type: 39, param1: stage + 1, param2: need, desc: `Hợp thành ${need} món đồ` }))).flat(),
  ...[BW_TURNS, KR_TURNS, BW_TURNS].flatMap((type, i) => spendingGoals.map((need, n) => row(spendingGoalOf(i, n), { type, param1: need, desc: `Hôm nay tiêu ${shown(need)} KNB` }))),
].map((one) => [one.id, one]));
