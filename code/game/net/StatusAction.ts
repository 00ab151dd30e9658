import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { XByteArray } from './XByteArray';

/** Statuses that an actor gets, renews or loses. One record serves all packets: copy what you keep. */
export class StatusAction {
  cacheStatus = 0;
  /** 1 add, 2 renew, 3 remove; 5 says that all of the own role's are gone first. */
  id = 0;
  roleId = 0;
  /** How many the packet carried; `infos` holds those that count. */
  statusCount = 0;
  /** Six numbers each: type, value, keep, times, level, param. */
  infos: number[][] = [];

  private readonly entries: number[][] = [];

  reset(): void {
    this.id = 0;
    this.roleId = 0;
    this.statusCount = 0;
    this.infos.length = 0;
  }

  /** Reads the statuses behind the role's id. Those of actors out of view do not matter. */
  toStatusInfos(body: XByteArray): void {
    const { storyLogic, statusLogic } = Logics;
    const { infos, entries, roleId } = this;
    infos.length = 0;
    // The own role has statuses before it stands in a map; its VIP level is one of them.
    if (roleId !== Game.player?.id && !storyLogic.hasActor(roleId)) return;
    this.statusCount = body.readUint8();
    const isIgnored = storyLogic.ignoreTargetStatus(roleId);
    for (let i = 0; i < this.statusCount; i++) {
      const type = body.readUint32();
      if (isIgnored && !statusLogic.isSeriousStatus(type)) {
        body.skip(24);
        continue;
      }
      const entry = (entries[infos.length] ??= [0, 0, 0, 0, 0, 0]);
      entry[0] = type;
      entry[1] = body.readUint32();
      entry[2] = body.readInt64();
      entry[3] = body.readUint32();
      entry[4] = body.readUint32();
      entry[5] = body.readUint32();
      infos.push(entry);
    }
  }
}
