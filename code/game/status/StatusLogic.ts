import { Followed } from '#game/data/Followed';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import type { StatusAction } from '#game/net/StatusAction';
import { StatusAct } from '#game/net/WorldRecords';
import { WorldEvent } from '#game/WorldEvent';
import { forbids, type Forbids } from './forbids';
import { StatusCell } from './StatusCell';
import { StatusType } from './StatusType';

const none: Readonly<Record<number, StatusCell>> = {};

/** What every actor in view carries: buffs, debuffs and marks, from the server and from the client itself. */
export class StatusLogic extends LogicBase {
  /** By actor, then by type. The own role keeps its statuses without standing on a map. */
  readonly statusByActorId: Record<number, Record<number, StatusCell> | undefined> = {};
  /** By actor. */
  private readonly followed = new Followed<number>();
  /** Types of the own role that have not been told again since the last login. */
  private untold: readonly number[] = [];

  /** A login has begun: what is not told again until the player stands on a map has ended meanwhile. */
  expectAll(): void {
    this.untold = Object.keys(this.statusByActorId[Game.player.id] ?? {}).map(Number);
  }

  override onMapChanged(): void {
    const { untold } = this;
    if (!untold.length) return;
    this.untold = [];
    this.onStatusAction({ id: StatusAct.remove, roleId: Game.player.id, infos: untold.map((type) => [type]) });
  }

  /** Applies a record; it is read during the call only. */
  onStatusAction({ id, roleId, infos }: Pick<StatusAction, 'id' | 'roleId' | 'infos'>): void {
    const changed: number[] = [];
    if (this.untold.length && roleId === Game.player.id) this.untold = this.untold.filter((type) => !infos.some(([told]) => told === type));
    let statuses = this.statusByActorId[roleId];
    if (!statuses) {
      // Of somebody who has left it would keep a place for ever.
      if (id === StatusAct.remove || !infos.length) return;
      this.statusByActorId[roleId] = statuses = {};
    }
    for (const entry of infos) {
      const [type] = entry;
      const cell = statuses[type];
      if (id === StatusAct.remove) {
        if (!cell) continue;
        delete statuses[type];
        StatusCell.release(cell);
      } else if (cell) {
        if (!cell.updateFromSegmentString(entry)) continue;
      } else {
        const fresh = (statuses[type] = StatusCell.fromSegmentString(entry));
        fresh.roleid = roleId;
      }
      changed.push(type);
    }
    this.tell(roleId, changed);
  }

  /** What somebody carries now, by type. Followed, as is all that is asked here. */
  statusesOf(actorId: number): Readonly<Record<number, StatusCell>> {
    this.followed.read(actorId);
    return this.statusByActorId[actorId] ?? none;
  }

  hasStatus(actorId: number, type: number): boolean {
    return this.getStatus(actorId, type) !== undefined;
  }

  getStatus(actorId: number, type: number): StatusCell | undefined {
    return this.statusesOf(actorId)[type];
  }

  isCannotMoveStatus(type: number): boolean { return !!forbids[type]?.moving; }
  hasCannotMoveStatus(actorId: number): boolean { return this.isKeptFrom(actorId, 'moving'); }
  hasCannotPlayMagicStatus(actorId: number): boolean { return this.isKeptFrom(actorId, 'casting'); }
  hasCannotAutoFightStatus(actorId: number): boolean { return this.isKeptFrom(actorId, 'autoFight'); }
  hasCannotShowTimerBarStatus(actorId: number): boolean { return this.isKeptFrom(actorId, 'timerBar'); }
  isPVPAttackStatus(actorId: number): boolean { return this.hasStatus(actorId, StatusType.inFight); }
  isOnMonutStatus(actorId: number): boolean { return this.hasStatus(actorId, StatusType.mounted); }

  isSeriousStatus(type: number): boolean {
    return type <= StatusCell.SERIOUR_BUFF_MAX || StatusCell.EXTRA_SERIOUS_BUFF_ARR.includes(type);
  }

  /** The actor leaves the view. What hangs on its statuses lets go: it can still be found, but holds none of them any more. */
  onActorDisppear(actorId: number): void {
    if (actorId !== Game.player?.id) this.tell(actorId, this.forget(actorId));
  }

  /** An actor is shown whose statuses came before him: what they do to his figure happens now. */
  onActorShown(actorId: number): void {
    this.tell(actorId, Object.keys(this.statusByActorId[actorId] ?? {}).map(Number));
  }

  /** The server tells all of them anew. */
  clearAllMyselfStatus(): void {
    const id = Game.player?.id;
    if (id) this.tell(id, this.forget(id));
  }

  private forget(actorId: number): number[] {
    // Nobody need be told any more of one who has gone.
    this.followed.changed(actorId);
    const statuses = this.statusByActorId[actorId];
    if (!statuses) return [];
    delete this.statusByActorId[actorId];
    const types = Object.keys(statuses).map(Number);
    for (const type of types) StatusCell.release(statuses[type]);
    return types;
  }

  private isKeptFrom(actorId: number, what: keyof Forbids): boolean {
    const statuses = this.statusesOf(actorId);
    for (const type in statuses) if (forbids[Number(type)]?.[what]) return true;
    return false;
  }

  private tell(actorId: number, types: number[]): void {
    if (!types.length) return;
    this.followed.changed(actorId);
    Logics.execute(WorldEvent.onStatusChanged, actorId, types);
  }
}
