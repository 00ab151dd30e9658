import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { StatusAct } from '#game/net/WorldRecords';

const CHECK_MS = 100;

interface SimulatorStatus {
  roleId: number;
  type: number;
  value: number;
  keep: number;
  times: number;
  level: number;
  param: number;
  /** Local clock, in ms, when the present period ends. */
  end: number;
  /** Its end has been told; the next check drops it. */
  deleted: boolean;
}

/** Statuses that the client makes up itself, for a time: casting, in fight, a trial. The registry hears of them as of the server's. */
export class StatusSimulatorLogic extends LogicBase {
  private statuses: SimulatorStatus[] = [];
  private task = -1;

  /** Starts or renews a status that runs `times` periods of `keep` ms. */
  addStatus(roleId: number, type: number, keep: number, times = 1, value = 0, level = 0, param = 0): void {
    const status: SimulatorStatus = { roleId, type, keep, times, value, level, param, end: performance.now() + keep, deleted: false };
    const known = this.find(type, roleId);
    if (known) assign(known, status);
    else this.statuses.push(status);
    this.send(known ? StatusAct.renew : StatusAct.add, status);
  }

  removeStatus(type: number, roleId: number): void {
    const status = this.find(type, roleId);
    if (status && !status.deleted) this.end(status);
  }

  removeAllStatus(roleId: number): void {
    for (const status of this.statuses) if (status.roleId === roleId && !status.deleted) this.end(status);
  }

  override loginOk(): void {
    if (this.task < 0) this.task = Common.timMgr.setInterval(this, this.check, CHECK_MS);
  }

  override onServerClose(): void {
    if (Game.player) this.removeAllStatus(Game.player.id);
  }

  private check(): void {
    if (!this.statuses.length) return;
    const now = performance.now();
    this.statuses = this.statuses.filter(({ deleted }) => !deleted);
    for (const status of [...this.statuses]) {
      // The end of another may have taken it away.
      if (status.deleted || status.end > now) continue;
      const { roleId, type, keep, times, value, level, param } = status;
      if (times > 1) this.addStatus(roleId, type, keep, times - 1, value, level, param);
      else this.end(status);
    }
  }

  private end(status: SimulatorStatus): void {
    status.deleted = true;
    this.send(StatusAct.remove, status);
  }

  private find(type: number, roleId: number): SimulatorStatus | undefined {
    return this.statuses.findLast((status) => status.type === type && status.roleId === roleId);
  }

  private send(id: number, { roleId, type, value, keep, times, level, param }: SimulatorStatus): void {
    Logics.statusLogic.onStatusAction({ id, roleId, infos: [[type, value, keep, times, level, param]] });
  }
}
