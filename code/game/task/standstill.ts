import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { Game } from '#game/Game';
import { isBetterInPack } from '#game/items/offerBetterGear';
import { Logics } from '#game/Logics';
import { StatusType } from '#game/status/StatusType';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { leavesBosses, leavesMap } from './planOf';
import { AWAY_MS, isTyping, staysMs, typingMs } from './presence';
import { type TaskRow, TaskState } from './taskTables';
import { TaskStringtable } from './TaskStringtable';
import { TaskUtils } from './TaskUtils';

const { waits } = TaskStringtable;
const FEW_LEVELS = 5;
/** Ways to grow stronger that are named at a time. */
const MOST_WAYS = 2;
const WEAR_BETTER = 'Mặc trang bị tốt hơn trong ba lô';

/** What a task itself lacks. */
interface Obstacle {
  /** As the tracker tells it, with what ends it; empty where the task's line tells it already. */
  why: string;
  /** The role gains in the fields what it lacks, once the player is away. */
  hunts?: boolean;
  /** Tells more of it, as the player comes up against it. */
  tell?(): void;
}

/** Why a task cannot be gone on with now; nothing when it can. */
export function obstacleOf(row: TaskRow): Obstacle | undefined {
  const { autoFightLogic, autoTaskLogic, commonLogic, itemLogic, mapLogic, statusLogic, taskLogic } = Logics;
  const { id, level } = Game.player;
  const info = taskLogic.progressOf(row.id);
  if (info?.state === TaskState.finishable) {
    const award = TaskUtils.getTaskAward(row.id);
    if (!itemLogic.holds(award)) return { why: waits.room, tell: () => void itemLogic.holds(award, 'tell') };
  }
  if (!info && level < row.minlev) return row.minlev - level > FEW_LEVELS ? { why: '' } : { why: waits.level, hunts: true };
  const power = autoTaskLogic.defeats.waitsFor(row.id);
  if (power) return { why: StringUtils.format(waits.power, digits(power)), hunts: true, tell: () => tellWhatHelps(row) };
  if (!info && !taskLogic.suits(row)) return { why: (row.minrealm ?? 0) > commonLogic.moxiuLev ? waits.realm : '' };
  // From monsters the role breaks away by itself; another player's blows would go on, and fall on one who no longer fights.
  const breaksAway = autoFightLogic.autoFighting && !statusLogic.hasStatus(id, StatusType.fighting);
  // Queued for an arena, for one, the player would only be told again and again why the role cannot fly.
  return !breaksAway && leavesMap(row, info) && !mapLogic.isCanFly() ? { why: mapLogic.flyRefusal() ?? '' } : undefined;
}

/** Why the role does not go on with the main task by itself, as the tracker tells it; nothing while it does, or the player is spoken to. */
export function whyWaiting(): string | undefined {
  const { autoFightLogic, autoTaskLogic, driverLogic, mapLogic, npcLogic, taskLogic } = Logics;
  const { nextMainTask: row } = taskLogic;
  if (!row) return undefined;
  // Whom he has come to speaks once the player is done writing.
  if (npcLogic.isTalking && isTyping()) return StringUtils.format(waits.still, Math.ceil(typingMs() / 1000));
  if (driverLogic.isHeld('choose')) return undefined;
  const obstacle = obstacleOf(row);
  if (obstacle) return obstacle.why === waits.level ? (untilHunt() ?? obstacle.why) : obstacle.why;
  const { driver } = driverLogic;
  if (driver === 'hunt' || driver === 'assistant') return waits[driver];
  if (!autoFightLogic.autoFight) return waits.fightsByHand;
  const other = taskLogic.getAutoTask.otherThan(row);
  if (other) return StringUtils.format(waits.other, other.name);
  const info = taskLogic.progressOf(row.id);
  const waitMs = driverLogic.waitMs(leavesBosses(row, info));
  if (waitMs === Infinity) return waits.hand;
  // A role that has beaten all whom the task wanted strikes the next ones while it waits.
  const isAtIt = driverLogic.goesOn && !(autoFightLogic.autoFighting && !mapLogic.isAutoRuning && info?.state === TaskState.finishable);
  const mostMs = isAtIt ? autoFightLogic.unseenMs : Math.max(waitMs, autoTaskLogic.pauseMs, leavesMap(row, info) ? staysMs() : 0);
  const seconds = Math.ceil(mostMs / 1000);
  return seconds > 0 ? StringUtils.format(waits.still, seconds) : undefined;
}

/** Who lacks a level still stands, until the player presses the task or has been away for a while: then he hunts. */
function untilHunt(): string | undefined {
  const { autoFightLogic, driverLogic, taskLogic } = Logics;
  if (!autoFightLogic.autoFight || autoFightLogic.autoFighting || taskLogic.getAutoTask.isProcessing) return undefined;
  const seconds = Math.ceil(Math.max(stage.pressedAtMs + AWAY_MS - frames.time, driverLogic.waitMs()) / 1000);
  return seconds > 0 && seconds < Infinity ? StringUtils.format(waits.still, seconds) : undefined;
}

/** The next step of the main task begins by itself, if it has not begun. */
export const storyGoesOn = (): boolean => Logics.autoTaskLogic.isOn && Logics.taskLogic.nextMainTask !== null && whyWaiting() === undefined;

/** What the player owns and does not use. */
function tellWhatHelps({ name }: TaskRow): void {
  const ways = [...(isBetterInPack() ? [WEAR_BETTER] : []), ...Logics.hintMiniLogic.strengthens].slice(0, MOST_WAYS).join(', ');
  Logics.messageLogic.showSystemTips(`"${name}" còn quá sức. ${ways ? `Mạnh lên ngay: ${ways}.` : 'Luyện thêm rồi hãy tới!'}`);
}
