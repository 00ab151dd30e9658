import { Followed, type Follower, workOut } from './Followed';

/** Something worked out from values that are followed, and kept until one of them changes; it is followed itself. */
export class Derived<T> implements Follower {
  private known: { value: T } | undefined;
  private readonly followed = new Followed<'value'>();

  constructor(private readonly work: () => T) {}

  get value(): T {
    this.followed.read('value');
    return (this.known ??= { value: workOut(this, this.work) }).value;
  }

  dataChanged(): void {
    this.known = undefined;
    this.followed.changed('value');
  }
}
