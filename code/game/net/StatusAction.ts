import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ReusedList } from './ReusedList';
import { longAt, type XByteArray } from './XByteArray';

/** Statuses that an actor gets, renews or loses. One record serves all packets: copy what you keep. */
export class StatusAction {
  cacheStatus = 0;
  /** One of `StatusAct`. */
  id = 0;
  roleId = 0;
  /** How many the packet carried; `infos` holds those that count. */
  statusCount = 0;
  /** Six numbers each: type, value, keep, times, level, param. */
  infos: number[][] = [];

  private readonly entries = new ReusedList(() => [0, 0, 0, 0, 0, 0]);

  reset(): void {
    this.id = 0;
    this.roleId = 0;
    this.statusCount = 0;
    this.infos = this.entries.first(0);
  }

  /** Reads the statuses behind the role's id. Those of actors out of view do not matter, those of a player who is not drawn yet do. */
  toStatusInfos(body: XByteArray): void {
    const { storyLogic, statusLogic } = Logics;
    const { entries, roleId } = this;
    // The own role has statuses before it stands in a map; its VIP level is one of them.
    if (roleId !== Game.player?.id && !storyLogic.hasActor(roleId) && !storyLogic.isHidePlayerRole(roleId)) return;
    this.statusCount = body.readUint8();
    const isIgnored = storyLogic.ignoreTargetStatus(roleId);
    const { data } = body;
    let kept = 0;
    for (let i = 0; i < this.statusCount; i++) {
      const at = body.take(28);
      const type = data.getUint32(at, true);
      if (isIgnored && !statusLogic.isSeriousStatus(type)) continue;
      const entry = entries.item(kept++);
      entry[0] = type;
      entry[1] = data.getUint32(at + 4, true);
      entry[2] = longAt(data, at + 8);
      entry[3] = data.getUint32(at + 16, true);
      entry[4] = data.getUint32(at + 20, true);
      entry[5] = data.getUint32(at + 24, true);
    }
    this.infos = entries.first(kept);
  }
}
