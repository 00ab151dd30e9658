import { Common } from '#game/Common';

/** A player who hits the own role. */
export interface EnermyInfo {
  roleId: number;
  /** This one hit last. */
  attacking: boolean;
  /** Server time, in ms. */
  recordTime: number;
}

export const ENERMY_MAXCOUNT = 3;
/** In a crowd of attackers the list changes at most this often. */
const CHANGE_MS = 3000;

/** Who attacks the player, oldest first. */
export class EnermyList {
  readonly entries: EnermyInfo[] = [];

  /** Notes a hit. Tells whether there is something new to show. */
  note(roleId: number): boolean {
    const { entries } = this;
    for (const entry of entries) entry.attacking = entry.roleId === roleId;
    if (entries.some((entry) => entry.attacking)) return true;
    const now = Common.timMgr.serverTime;
    if (entries.length >= ENERMY_MAXCOUNT) {
      if (now - entries[0].recordTime < CHANGE_MS) return false;
      entries.shift();
      entries[0].recordTime = now;
    }
    entries.push({ roleId, attacking: true, recordTime: now });
    return true;
  }

  remove(roleId: number): boolean {
    const at = this.entries.findIndex((entry) => entry.roleId === roleId);
    if (at >= 0) this.entries.splice(at, 1);
    return at >= 0;
  }
}
