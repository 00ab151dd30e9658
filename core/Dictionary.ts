type Key = string | number | object;

/** A keyed store that takes texts, numbers and objects as keys and remembers their order. */
export class Dictionary<K extends Key = Key, V = unknown> {
  /** Name under which an object used as key carries its id. */
  static readonly Sign = '$_d_gid';
  private static lastId = 0;

  /** Next id of an object key; all dictionaries share the count. */
  static genUid(): string {
    return Dictionary.Sign + (Dictionary.lastId += 1);
  }

  /** The id stored on an object key, or the key itself. */
  static getUid(key: Key): string | number | undefined {
    return typeof key === 'object' || typeof key === 'function' ? (key as Record<string, string>)[Dictionary.Sign] : key;
  }

  disposed = false;
  keys: K[] = [];
  obj: Record<string, V> = Object.create(null);

  get count(): number {
    return this.disposed ? 0 : this.keys.length;
  }

  set(key: K, value: V): void {
    let id = Dictionary.getUid(key);
    if (id === undefined) {
      id = Dictionary.genUid();
      // Out of sight of copies of the object, which are other keys.
      Object.defineProperty(key, Dictionary.Sign, { value: id });
    }
    if (!(id in this.obj)) this.keys.push(key);
    this.obj[id] = value;
  }

  get(key: K): V | undefined {
    const id = Dictionary.getUid(key);
    return id === undefined ? undefined : this.obj[id];
  }

  has(key: K): boolean {
    const value = this.get(key);
    return value !== undefined && value !== null;
  }

  remove(key: K): void {
    const id = Dictionary.getUid(key);
    if (id === undefined || !(id in this.obj)) return;
    // 5 and '5' are one key.
    this.keys.splice(this.keys.findIndex((known) => String(Dictionary.getUid(known)) === String(id)), 1);
    delete this.obj[id];
  }

  /** Empties the store; with a method's name, calls that method of every value first. */
  clear(method?: string): void {
    if (method) {
      for (const value of Object.values(this.obj)) {
        const operation = (value as Record<string, unknown> | null)?.[method];
        if (typeof operation === 'function') operation.call(value);
      }
    }
    this.keys = [];
    this.obj = Object.create(null);
  }

  /** As `clear`; the dictionary is not used again. */
  dispose(method?: string): void {
    if (this.disposed) return;
    this.clear(method);
    this.disposed = true;
  }
}

export class Dictionary1<K extends Key = Key, V = unknown> extends Dictionary<K, V> {}
export class Dictionary2<K extends Key = Key, V = unknown> extends Dictionary<K, V> {}
export class Dictionary3<K extends Key = Key, V = unknown> extends Dictionary<K, V> {}
