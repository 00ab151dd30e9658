import { Common } from '#game/Common';
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { goHunting } from '#game/fight/goAfter';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { DialogUtils } from '#game/module/DialogUtils';
import { levels } from '#game/player/levels';
import { levelWays } from '#game/task/levelWays';
import { TaskStringtable as T } from '#game/task/TaskStringtable';
import { worthyMonster } from '#game/task/worthyMonster';
import { StringUtils } from '#game/utils/StringUtils';

/** A way to gain levels. */
export interface LevelHint {
  desc: string;
  /** What it would bring now, as far as that is known. */
  exp: number;
  go(): void;
}

const { LEVEL_PROMISE } = T;
/** In the order in which they are offered, with what else must hold. */
const ways: readonly (readonly [functionId: number, desc: string, holds?: () => boolean])[] = [
  [Fun.FINDRESOURCE, T.expBack, () => lossFillsLevel(Fun.FINDRESOURCE)],
  [Fun.LABORFINDRESOURCE, T.expBack, () => lossFillsLevel(Fun.LABORFINDRESOURCE)],
  [Fun.EXPTEST, T.expDungeon],
  [Fun.LIMITEDTIMEPACKAGE, T.goldenHours],
  [Fun.EXPVASE, T.expBottle, () => Logics.dotLogic.waits(Fun.EXPVASE)],
  [Fun.VLTASK, T.dailyHunt, () => hasDailyKill()],
  [Fun.ATTACKCITY, ''],
  [Fun.DAHUANGTOWER, ''],
  [Fun.FIGHTBOSS, T.huntBosses],
];

/** What was missed would bring the next level. */
const lossFillsLevel = (functionId: number): boolean => {
  const need = levels.row(Game.player.level)?.exp;
  return need !== undefined && (levelWays.get(functionId)?.() ?? 0) >= need - Game.player.exp;
};

const hasDailyKill = (): boolean => {
  const {
    taskTotalTime = 0,
    todayFinished = 0,
    currTaskBossID = 0,
  } = (Logics.commonLogic.vlTaskInfo ?? {}) as { taskTotalTime?: number; todayFinished?: number; currTaskBossID?: number };
  return taskTotalTime > todayFinished && Number(currTaskBossID) > 0;
};

/** Ways that are open now, of features that are there, what brings most first; one can always go hunting. */
export function levelHints(): LevelHint[] {
  const monster = worthyMonster();
  const hunting = monster ? [{ desc: 'Đi diệt quái', exp: 0, go: () => goHunting(monster) }] : [];
  const open = ways
    .filter(
      ([id, , holds]) =>
        Logics.distributeLogic.isFunctionOpen(id) && Common.moduleMgr.featuresOf(id).length > 0 && (!holds || holds()) && levelWays.get(id)?.() !== 0,
    )
    .map(([id, desc]) => ({
      desc: desc || (functionTable.row(id)?.name ?? ''),
      exp: levelWays.get(id)?.() ?? 0,
      go: () => void DialogUtils.show(id),
    }))
    .sort((a, b) => b.exp - a.exp);
  return [...open, ...hunting];
}

/** What the tracker says of the best way: where it leads and how much of a level that brings. */
export function promiseOf({ desc, exp }: LevelHint): string {
  const need = levels.row(Game.player.level)?.exp ?? 0;
  return exp && need ? StringUtils.format(LEVEL_PROMISE, desc, Math.max(1, Math.round((100 * exp) / need))) : desc;
}
