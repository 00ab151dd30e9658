import type { Point } from '#engine/Sprite';
import { realms } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { conditionRows } from '#game/data/conditions';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { maybeText, num, table } from '#game/data/table';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { showWays } from '#game/module/sources';

/** What the shop of the realms sells to help with a condition, by its id: types of items with "|" between them. */
export const realmHelp = table('realmshop', { id: num, items: maybeText });

/** One of up to four things that a realm asks for before the next. */
export interface RealmTask {
  /** 1 to 4. */
  slot: number;
  condition: number;
  isMet: boolean;
  /** Its reward was taken; nothing until the server has told. */
  isClaimed?: boolean;
}

/** The tasks of a realm, by slot; nothing where a realm has none. */
export function realmTasks(level = Logics.commonLogic.realmlevel): (RealmTask | undefined)[] | undefined {
  const { commonLogic } = Logics;
  const { moxiuMask: taken } = commonLogic;
  const row = realms.row(level);
  return (
    row &&
    [row.cond1, row.cond2, row.cond3, row.cond4].map((condition, i) => {
      return condition
        ? { slot: i + 1, condition, isMet: commonLogic.isCompeletVL(condition), isClaimed: taken === undefined ? undefined : (taken & (1 << i)) > 0 }
        : undefined;
    })
  );
}

/** It is done, and its reward can be taken. */
export const isReady = (task: RealmTask | undefined): boolean => task !== undefined && task.isMet && task.isClaimed === false;

/** Something is done towards the next realm, and not handed in. On the highest level tasks lead nowhere. */
export function hasRealmTaskToHandIn(): boolean {
  return realms.row(Logics.commonLogic.realmlevel + 1) !== undefined && (realmTasks() ?? []).some(isReady);
}

/** How many of a realm's tasks are done. */
export function realmCount(level: number): string {
  const tasks = (realmTasks(level) ?? []).filter((task) => task !== undefined);
  const met = tasks.filter(({ isMet }) => isMet).length;
  return `<font color='${met >= tasks.length ? '#6bff1b' : '#ff0000'}'>(${met}/${tasks.length})</font>`;
}

/** What is met is claimed at the realm's own window; else the player is led to where he can work on it. */
export function workOn({ condition, isMet }: Pick<RealmTask, 'condition' | 'isMet'>): void {
  Common.hotSpotManager.resetCurrentHotspot();
  if (isMet) DialogUtils.show(GameFunNumber.MOXIU);
  else leadTo(condition, GameFunNumber.MOXIUTASK);
}

/** Shows ways to work on a condition, for the function that asks and at a place of the screen, or goes there. */
export function leadTo(condition: number, fun: number, at?: Point): void {
  const row = conditionRows.row(condition);
  if (row?.realmjump) return showWays(row.realmjump, fun, at);
  const [funId, parameter, boss] = (row?.function ?? '').split('|').map(Number);
  if (funId === GameFunNumber.FIGHTBOSS && boss) Logics.fightBossLogic.toFight(boss);
  else if (funId) DialogUtils.show(funId, parameter ?? null);
}

/** Whether something is on sale that helps with a task. */
export function hasHelp({ condition, isMet }: RealmTask): boolean {
  return !isMet && realmHelp.row(condition) !== undefined && Logics.distributeLogic.isFunctionOpen(GameFunNumber.REALMSHOP);
}

/** Shows it at a place of the screen. */
export function showHelp(condition: number, point: Point): void {
  Common.dlgMgr.openByName('realmshop', 'RealmHintDialog', { info: condition, point });
}
