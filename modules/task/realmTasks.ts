import { realms } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { conditionRows } from '#game/data/conditions';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { RenderData } from '#game/data/RenderData';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { openShared } from '#game/module/screens';
import { sources } from '#game/module/sources';
import { ModuleEvent } from '#game/ModuleEvent';

const SLOTS = 4;

/** One of up to four things that a realm asks for before the next. */
export interface RealmTask {
  /** 1 to 4. */
  slot: number;
  condition: number;
  isMet: boolean;
  /** Its reward was taken. */
  isClaimed: boolean;
}

/** The tasks of a realm, by slot; nothing where a realm has none. */
export function realmTasks(level = Logics.commonLogic.realmlevel): (RealmTask | undefined)[] | undefined {
  const { commonLogic } = Logics;
  const row = realms.row(level);
  return row && [row.cond1, row.cond2, row.cond3, row.cond4].map((condition, i) => {
    if (!condition) return undefined;
    Common.evtMgr.dispatch(ModuleEvent.fightpowemulchange, i + 1);
    return { slot: i + 1, condition, isMet: commonLogic.isCompeletVL(condition), isClaimed: Boolean(commonLogic.moxiuMask & (1 << i)) };
  });
}

/** How many of a realm's tasks are done. */
export function realmCount(level: number): string {
  const met = (realmTasks(level) ?? []).filter((task) => task?.isMet).length;
  return `<font color='${met >= SLOTS ? '#6bff1b' : '#ff0000'}'>(${met}/${SLOTS})</font>`;
}

/** A condition's progress alone; fights for power have none. */
export const progressOf = (condition: number): string => (conditionRows.row(condition)?.isfightcon ? '' : Logics.commonLogic.getCompeleteDesc(condition, 3, 15));

/** What is met is claimed at the realm's own window: nobody is led there before it is there. */
export const canClaim = (): boolean => Common.moduleMgr.featuresOf(GameFunNumber.MOXIU).length > 0;

/** Where the player claims what is met; else he is led to where he can work on it. */
export function workOn({ condition, isMet }: RealmTask): void {
  Common.hotSpotManager.resetCurrentHotspot();
  if (isMet) return void (canClaim() && DialogUtils.openDialogBySystmeId(GameFunNumber.MOXIU));
  const row = conditionRows.row(condition);
  if (row?.realmjump) {
    const ways = row.realmjump.split('|').flatMap((id) => sources.row(id) ?? []);
    return openShared('MobileHintDialog', [ways.map((data, id) => Object.assign(RenderData.request(), { id, data })), GameFunNumber.MOXIUTASK]);
  }
  const [funId, parameter, boss] = (row?.function ?? '').split('|').map(Number);
  if (funId === GameFunNumber.FIGHTBOSS && boss) {
    const { autoFightLogic, fightBossLogic, mapLogic, walkLogic } = Logics;
    walkLogic.player?.stopMoving(false);
    mapLogic.stopAutoRun();
    autoFightLogic.stop();
    fightBossLogic.toFight(boss);
  } else if (funId) DialogUtils.openDialogBySystmeId(funId, parameter ?? null);
}
