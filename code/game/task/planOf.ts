import { monstertype, npcs } from '#game/actors/actorTables';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { TaskInfo } from '#game/net/TaskInfo';
import { FAR_AWAY, targetsLeft, type TaskRow, TaskState, TaskType } from './taskTables';

export interface Place {
  map: number;
  column: number;
  row: number;
}

/** What the client does for a task, one after the other. */
export type Step =
  /** `about`: the monster, item or NPC that it leads to; `fights`: it fights on arrival; `flies`: the player is flown to the monsters, on their own map too. */
  | { kind: 'run'; to: Place; about: number; npc?: number; fights?: boolean; flies?: boolean }
  | { kind: 'talk'; npc: number }
  | { kind: 'kill'; monster: number; npc?: undefined }
  | { kind: 'gather'; monster: number; npc?: undefined }
  | { kind: 'use'; item: number; npc?: undefined };

/** From this real map id on there is nobody to go back to after a kill. */
const COPIES = 1_000_000;

/** The steps that are left of a task. */
export function planOf(row: TaskRow, info: TaskInfo | null): Step[] {
  if (!info) return visit(npcs.row(row.startnpc) ? row.startnpc : FAR_AWAY);
  if (info.state === TaskState.finishable) return npcs.row(row.finishnpc) ? visit(row.finishnpc) : [];
  switch (row.type) {
    case TaskType.gather:
    case TaskType.ownMonsters: return planGathering(row);
    case TaskType.useItem: return [{ kind: 'run', to: placeOf(row), about: row.item1 ?? 0 }, { kind: 'use', item: row.item1 ?? 0 }];
    case TaskType.timedTalk:
    case TaskType.talk: return visit(row.finishnpc);
    case TaskType.kill:
    case TaskType.kills: return planKills(row, info);
    case TaskType.killThenTalk:
      return [...planKills(row, info), ...(Logics.mapLogic.realMapId < COPIES ? [{ kind: 'talk', npc: row.finishnpc } as const] : [])];
    default: return [];
  }
}

/** Whether a task would take the player away from bosses to whom he has gone; not from the one for whom it has sent him. */
export function leavesBosses(row: TaskRow, info: TaskInfo | null): boolean {
  const { mapLogic } = Logics;
  const isSent = info?.state === TaskState.finishable && row.mapid === mapLogic.mapId;
  return mapLogic.isFightBossMap() && !isSent && leavesMap(row, info);
}

/** Whether what comes next of a task is on another map. */
export function leavesMap(row: TaskRow, info: TaskInfo | null): boolean {
  const [step] = planOf(row, info);
  return step?.kind === 'run' && step.to.map !== Logics.mapLogic.mapId;
}

const placeOf = ({ mapid = 0, posx = 0, posy = 0 }: { mapid?: number; posx?: number; posy?: number }): Place => ({ map: mapid, column: posx, row: posy });

/** To somebody's own place, and a talk there. */
function visit(npc: number): Step[] {
  const row = npcs.row(npc);
  if (!row) return [];
  return npc === FAR_AWAY ? [{ kind: 'talk', npc }] : [{ kind: 'run', to: placeOf(row), about: npc, npc }, { kind: 'talk', npc }];
}

function planGathering(row: TaskRow): Step[] {
  const monster = monstertype.row(row.monster1 ?? 0);
  if (!monster) return [];
  const step: Step = { kind: 'gather', monster: monster.id };
  if (Logics.taskLogic.isShowTimerbar) return [step];
  return [{ kind: 'run', to: placeOf(row.posx && row.posy ? row : monster), about: monster.id }, step];
}

/** To a camp, and a fight there; nothing for a monster that no camp has. */
export function huntFor(monster: number, flies = false): Step[] {
  const place = Game.jsons.getMonsterLocation(monster);
  return place ? [{ kind: 'run', to: placeOf(place), about: monster, fights: true, flies }, { kind: 'kill', monster }] : [];
}

function planKills(row: TaskRow, info: TaskInfo): Step[] {
  if (row.linknpc) return info.state === TaskState.accepted ? [] : visit(row.linknpc);
  return targetsLeft(row, info).flatMap(({ kind }) => huntFor(kind));
}
