import type { EName } from '#core/EName';
import { Common } from '#game/Common';
import { ANSWER_MS, type UserListInfo } from './TeamUpRecords';

const TICK_MS = 1000;

/** Players who have asked something and wait for the answer. Each question lapses by itself. */
export class Asked {
  readonly people = new Map<number, UserListInfo>();

  /** `ends` is raised when a question ends without an answer. */
  constructor(private readonly ticks: EName<[userId: number]>, private readonly ends: readonly EName<[userId: number]>[]) {}

  /** Who asks again while he waits does not wait longer. */
  add(user: UserListInfo): void {
    if (this.people.has(user.userId)) return;
    this.people.set(user.userId, user);
    user.autoRefuseLeftTime = ANSWER_MS;
    user.autoRefuseTimer = Common.timMgr.setInterval(this, this.tick, TICK_MS, user);
  }

  /** The question has been answered. */
  drop(userId: number): void {
    const user = this.people.get(userId);
    if (!user) return;
    Common.timMgr.clearTask(user.autoRefuseTimer);
    user.autoRefuseTimer = -1;
    this.people.delete(userId);
  }

  /** Nobody waits any more: the line was lost. */
  clear(): void {
    for (const userId of [...this.people.keys()]) this.end(userId);
  }

  private tick(user: UserListInfo): void {
    const { userId } = user;
    user.autoRefuseLeftTime -= TICK_MS;
    if (user.autoRefuseLeftTime > 0) return void Common.evtMgr.dispatch(this.ticks, userId);
    this.end(userId);
  }

  private end(userId: number): void {
    this.drop(userId);
    for (const name of this.ends) Common.evtMgr.dispatch(name, userId);
  }
}
