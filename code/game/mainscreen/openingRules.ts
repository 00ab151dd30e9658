import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { Progress } from '#game/player/progress';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import type { FunctionRow } from './functionTable';

const SERVER_DAY = 2;
/** The legendary lord comes so many days earlier with his privilege. */
const LORD_EARLIER_DAYS = 10;

/** The player himself, and what he is told of. */
export const viewer: Progress = {
  get level() { return Game.player.level; },
  get map() { return Logics.mapLogic?.mapId; },
  get realm() { return Logics.commonLogic.realmlevel; },
  get rebirth() { return Logics.commonLogic.getReinLevel(); },
  get gmLevel() { return Logics.commonLogic.gmlev; },
  get serverDay() { return Common.timMgr.openServerDay; },
  get isRevealed() { return Logics.commonLogic.isShenQiMaskOpen; },
  get isLordEarly() { return Boolean(Logics.commonLogic.legendaryPrivilege1); },
  hasDone: (task) => Logics.taskLogic.isTaskFinished(task),
  opens: (fun) => Logics.distributeLogic.isFunctionOpen(fun),
};

/** The first rule of a function. A kind without a row never passes. */
const primary: Readonly<Record<number, (who: Progress, least: number) => boolean>> = {
  1: ({ level }, least) => level >= least,
  2: ({ realm }, least) => realm >= least,
  3: ({ rebirth }, least) => rebirth >= least,
  6: (who, task) => who.hasDone(task),
};

/** The second rule. A kind without a row asks for nothing. */
const secondary: Readonly<Record<number, (who: Progress, least: number) => boolean>> = {
  1: ({ serverDay }, least) => serverDay >= least,
  [SERVER_DAY]: ({ serverDay }, least) => serverDay >= least,
  3: ({ realm }, least) => realm >= least,
  4: ({ rebirth }, least) => rebirth >= least,
};

/** Whether a function's own rules hold now for a player; the function it belongs to and its season are asked elsewhere. */
export function rulesPass(row: FunctionRow, who: Progress = viewer): boolean {
  if (isSet(row.openstring)) return who.isRevealed;
  const first = primary[row.opentype ?? 0]?.(who, row.openparam ?? 0) ?? false;
  const second = secondary[row.opentype1 ?? 0]?.(who, serverDayOf(row, who)) ?? true;
  if (!row.opentype2) return first && second;
  return first || second || (row.opentype3 === 5 && who.gmLevel >= (row.openparam3 ?? 0));
}

function serverDayOf({ id, opentype1, openparam1 = 0 }: FunctionRow, { isLordEarly }: Progress): number {
  return id === GameFunNumber.LEGENDARYLORD && opentype1 === SERVER_DAY && isLordEarly ? openparam1 - LORD_EARLIER_DAYS : openparam1;
}

/** "0" and an empty text are no value. */
export function isSet(text: string | undefined): text is string {
  return Boolean(text) && text !== '0';
}

/**
 * Whether a season may run now. There is none in the month in which the server opened, and none in the following month
 * when the season's days at its end would begin before the server is old enough.
 */
export function seasonRuns({ seasontime = '', openparam1 = 0 }: Pick<FunctionRow, 'seasontime' | 'openparam1'>): boolean {
  // The server tells its age only after the login.
  if (!Common.timMgr.openServerTime) return false;
  const opened = TimeUtils.millSecondByTimeString(Common.timMgr.openServerTime);
  const from = TimeUtils.timesToZone(opened);
  const now = TimeUtils.timesToZone();
  const months = 12 * (now.year - from.year) + now.month - from.month;
  if (months === 0) return false;
  if (months !== 1) return true;
  const days = Number(seasontime.split('|')[1]) || 0;
  const monthEnds = Date.UTC(now.year, now.month, 1) - Common.timMgr.serverTimeZone * 60_000 - 1;
  return monthEnds - days * DAY_MS >= opened + openparam1 * DAY_MS;
}
