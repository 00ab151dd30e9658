/** What somebody has worked out from values that others keep: a total, a red dot. */
export interface Follower {
  /** One of the values that it has read is another one now. */
  dataChanged(): void;
}

const SWEPT_AT = 32;
let follower: Follower | undefined;
const refs = new WeakMap<Follower, WeakRef<Follower>>();

/** Works something out for a follower, who hears of the next change of anything that was read meanwhile. */
export function workOut<T>(who: Follower, work: () => T): T {
  const before = follower;
  follower = who;
  try {
    return work();
  } finally {
    follower = before;
  }
}

/**
 * Values that are followed, by key. Their keeper calls `read` as it hands one out and `changed` when it has stored another:
 * totals and red dots that depend on it need no call of anybody.
 */
export class Followed<Key = string> {
  private readonly followers = new Map<Key, Set<WeakRef<Follower>>>();
  /** One that has been told, to be used again: what changes in every fight makes none anew. */
  private spare: Set<WeakRef<Follower>> | undefined;

  read(key: Key): void {
    if (!follower) return;
    let ref = refs.get(follower);
    if (!ref) refs.set(follower, (ref = new WeakRef(follower)));
    const known = this.followers.get(key);
    if (!known) {
      this.followers.set(key, (this.spare ?? new Set()).add(ref));
      this.spare = undefined;
    } else if (!known.has(ref)) {
      known.add(ref);
      // Closed screens have read it too, and some values never change.
      if (known.size % SWEPT_AT === 0) for (const one of known) if (!one.deref()) known.delete(one);
    }
  }

  /** Each follower hears once, and again after it has read again. */
  changed(key: Key): void {
    const told = this.followers.get(key);
    if (!told) return;
    this.followers.delete(key);
    for (const ref of told) ref.deref()?.dataChanged();
    told.clear();
    this.spare = told;
  }

  allChanged(): void {
    for (const key of [...this.followers.keys()]) this.changed(key);
  }
}
