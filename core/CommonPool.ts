/** What a class must declare to live in a `CommonPool`: 0 new, 1 on loan, 2 back in the pool, 3 refused. */
interface Pooled {
  cacheStatus: number;
  reset?(): void;
  destroy?(): void;
}

/** A bounded ring of small reusable objects, for records that come and go in large numbers. */
export class CommonPool<T extends Pooled> {
  private readonly ring: Array<T | null> = [];
  private _nextIndex = 0;
  private _nullIndex = 0;
  private _elementCount = 0;
  private _count = 0;

  constructor(
    private readonly cls: new () => T,
    private _size = 30,
    private readonly maximum = 120,
    private readonly step = 10,
  ) {}

  get size(): number { return this._size; }
  /** Slot of the next request, slot of the next release. */
  get nextIndex(): number { return this._nextIndex; }
  get nullIndex(): number { return this._nullIndex; }
  /** Objects made for the ring so far. */
  get elementCount(): number { return this._elementCount; }
  /** Objects on loan. */
  get count(): number { return this._count; }

  request(): T {
    // The ring fills first; what came back meanwhile waits.
    if (this._elementCount < this._size) return this.lend(this.make());
    const object = this.ring[this._nextIndex];
    if (object) {
      this.ring[this._nextIndex] = null;
      this._nextIndex = (this._nextIndex + 1) % this._size;
      return this.lend(object);
    }
    if (this._size < this.maximum) {
      this._nextIndex = this._size;
      this._nullIndex = 0;
      this._size += this.step;
      return this.lend(this.make());
    }
    const extra = checked(new this.cls());
    extra.cacheStatus = 1;
    return extra;
  }

  /** Giving back twice is harmless. */
  release(object: T | null | undefined): void {
    if (!object || object.constructor !== this.cls) return;
    if (checked(object).cacheStatus === 2) return;
    if (this._count <= 0) {
      object.cacheStatus = 3;
      object.destroy?.();
      return;
    }
    object.reset?.();
    this.ring[this._nullIndex] = object;
    this._nullIndex = (this._nullIndex + 1) % this._size;
    object.cacheStatus = 2;
    this._count -= 1;
  }

  private make(): T {
    const object = checked(new this.cls());
    this._elementCount += 1;
    this._nextIndex = (this._nextIndex + 1) % this._size;
    return object;
  }

  private lend(object: T): T {
    this._count += 1;
    object.cacheStatus = 1;
    return object;
  }
}

function checked<T extends Pooled>(object: T): T {
  if (object.cacheStatus === undefined) throw new Error('result not has property cacheStatus which ts use CommonPool');
  return object;
}
