import type { EName } from '#core/EName';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';

const values = new Map<number, number>();
const followed = new Followed<number>();

/** What the rows of activities count in other parts of the game (the stars of mounts, the spent KNB), by `OTHERSYSTEMTYPE`. */
export const systemValues = {
  get(type: number): number | undefined {
    followed.read(type);
    return values.get(type);
  },

  /** A part of the game has another value: rows that ask for it are counted anew. */
  set(type: number, value: number): void {
    if (values.get(type) === value) return;
    values.set(type, value);
    followed.changed(type);
    Common.evtMgr.dispatch(`systemattrchanged${type}` as EName<[]>);
  },
};
