import { pass } from '#engine/testTime';
import { Common } from '#game/Common';

/*
 * For which time somebody waits: what begins, ends and begins anew meanwhile, and what now runs twice.
 */

type Task = (typeof Common.timMgr)['tasks'][number];

const [SECOND_MS, SOON_MS] = [1000, 1e12];
/** What has begun and not ended. */
export const lasting = (): readonly Task[] => Common.timMgr['tasks'].filter(({ deleted }) => !deleted);
const isLong = ({ atMoment, delay, times }: Task): boolean => atMoment || !times || delay > SECOND_MS;

function timeOf({ atMoment, times, delay }: Task): string {
  if (!atMoment) return `${times ? 'waits' : 'works every'} ${delay} ms`;
  return `waits until ${Math.abs(delay - Common.timMgr.serverTime) < SOON_MS ? new Date(delay).toISOString().slice(0, 16) : delay}`;
}

/** Who begins to wait anew has to end what he waited for. */
const isBeside = (task: Task, other: Task): boolean =>
  other !== task && other.caller !== null && other.caller === task.caller && String(other.handler) === String(task.handler);

/** Looks from now on; what it gives tells what has changed until it is asked. Of what is over within a second nothing is told. */
export function watchWaits(): () => string[] {
  const before = new Map(lasting().map((task) => [task.id, isLong(task) && timeOf(task)]));
  return () => {
    const now = lasting();
    const begun = now.filter((task) => !before.has(task.id) && isLong(task));
    for (const { id } of now) before.delete(id);
    const ended = [...before.values()].filter(Boolean);
    const begins = begun.map((task) => {
      const time = timeOf(task);
      const at = ended.indexOf(time);
      if (at >= 0) ended.splice(at, 1);
      return `${time}${at >= 0 ? ' anew' : ''}${now.some((other) => isBeside(task, other)) ? ', beside another' : ''}`;
    });
    return [...new Set([...begins, ...ended.map((time) => `no longer ${String(time)}`)])];
  };
}

/** A second goes by, in which whatever takes longer does not come to its end. */
export function passSecond(): void {
  pass(SECOND_MS, SECOND_MS / 2);
  for (const task of Common.timMgr['tasks']) if (task.delay > SECOND_MS) task.last += SECOND_MS;
}

/** What has gone by since counts for nobody. */
export function holdTime(sinceMs: number): void {
  for (const task of Common.timMgr['tasks']) task.last += performance.now() - sinceMs;
}

const [MOST_RUNS, MONTH_MS] = [3, 30 * 86_400_000];
const dueIn = ({ atMoment, delay, last }: Task): number => Math.max(0, atMoment ? delay - Common.timMgr.serverTime : last + delay - performance.now());

/** Time goes by for what has begun after the task `since`, and for nobody else: no hour and no day ends. */
export function letPassFor(since: number, run: () => void): void {
  const { timMgr } = Common;
  const isOwn = ({ id }: Task): boolean => id > since;
  const others = timMgr['tasks'].filter((task) => !isOwn(task));
  const from = performance.now();
  timMgr['tasks'] = timMgr['tasks'].filter(isOwn);
  Object.assign(timMgr, { tick() {} });
  run();
  Reflect.deleteProperty(timMgr, 'tick');
  const own = timMgr['tasks'];
  timMgr['tasks'] = others;
  holdTime(from);
  others.push(...own);
}

/** Lets it come to its time, the earliest first; then what still goes on once more after a month. */
const letEnd = (since: number): void => letPassFor(since, () => {
  for (let i = 0; i < 2 * MOST_RUNS && lasting().length; i++) {
    if (i === MOST_RUNS) Common.timMgr.serverTime += MONTH_MS;
    const due = lasting().map(dueIn);
    const ms = Math.ceil(i < MOST_RUNS ? Math.min(...due) : Math.max(...due)) + 1;
    pass(ms, ms);
  }
});

export interface Waiting {
  /** All that comes of something. */
  readonly after: (run: () => void) => readonly string[];
  /** What makes somebody wait. */
  readonly tell: () => void;
  readonly leaveMap: () => void;
  readonly loseLine: () => void;
}
const isWait = /^(no longer )?(waits|works every) /;

/** Somebody waits: what becomes of it when he is told so again, on another map, and when the line was lost; and what comes once the time is over. */
export function* followWaits({ after, tell, leaveMap, loseLine }: Waiting): Generator<[how: string, facts: readonly string[]]> {
  const since = Common.timMgr['lastId'];
  const waits = (run: () => void): string[] => after(run).filter((fact) => isWait.test(fact));
  const over = (): string[] => after(() => letEnd(since)).filter((fact) => !isWait.test(fact));
  after(tell);
  yield ['again', waits(tell)];
  yield ['then on another map', waits(leaveMap)];
  after(tell);
  yield ['then the line is lost', waits(loseLine)];
  after(tell);
  const first = over();
  yield ['in the end', first];
  after(tell);
  after(leaveMap);
  const elsewhere = over();
  if (String(elsewhere) !== String(first)) yield ['in the end, on another map', elsewhere];
}
