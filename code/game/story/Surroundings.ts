import { assign } from '#engine/assign';
import type { MsgInfoBase } from '#game/net/MsgInfoBase';
import { MsgMonsterInfo } from '#game/net/MsgMonsterInfo';

/**
 * Whom the server has told of on this map. Most servers tell of somebody once, when he comes near, and then only that he has left; what
 * they call near is wider than the picture. So whom the picture lets go of waits here until it comes back to him.
 */
export class Surroundings {
  private readonly told = new Map<number, MsgInfoBase>();
  /** This server tells again of whoever comes into the picture. Of others it may not even say that they have left. */
  private isRetold = false;

  /** `isSeen`: he stands in the picture already. Gives those whom nobody needs to remember any more. */
  tell(record: MsgInfoBase, isSeen: boolean): MsgInfoBase[] {
    const before = this.told.get(record.id);
    if (!isSeen && before instanceof MsgMonsterInfo && isSame(before, record)) {
      this.isRetold = true;
      const all = [...this.told.values()];
      this.told.clear();
      return all;
    }
    if (!this.isRetold) this.told.set(record.id, assign(Object.create(Object.getPrototypeOf(record) as object) as MsgInfoBase, record));
    return [];
  }

  get(id: number): MsgInfoBase | undefined {
    return this.told.get(id);
  }

  get all(): Iterable<MsgInfoBase> {
    return this.told.values();
  }

  /** The actor has left, or is dead. Tells whether he was known. */
  forget(id: number): boolean {
    return this.told.delete(id);
  }
}

const isSame = (one: MsgInfoBase, other: MsgInfoBase): boolean =>
  (Object.keys(other) as (keyof MsgInfoBase)[]).every((name) => one[name] === other[name]);
