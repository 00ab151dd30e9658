/** What the page could not keep: full, or forbidden. */
const memory = new Map<string, string>();

/** Small settings that outlast the visit. Pages that may keep nothing keep them until they are closed. */
export const storage = {
  get(key: string): string | null {
    const held = memory.get(key);
    if (held !== undefined) return held;
    try {
      return globalThis.localStorage?.getItem(key) ?? null;
    } catch {
      return null;
    }
  },

  set(key: string, value: string): void {
    try {
      globalThis.localStorage.setItem(key, value);
      memory.delete(key);
    } catch {
      memory.set(key, value);
    }
  },

  remove(key: string): void {
    memory.delete(key);
    try {
      globalThis.localStorage?.removeItem(key);
    } catch {
      // Forbidden.
    }
  },

  /** A record that was kept with `setJson`; null when there is none or it cannot be read. The caller checks its form. */
  getJson(key: string): unknown {
    try {
      return JSON.parse(storage.get(key) ?? 'null');
    } catch {
      return null;
    }
  },

  setJson(key: string, value: unknown): void {
    storage.set(key, JSON.stringify(value));
  },
};

/** What the page still knows when it is loaded anew; closed, it forgets it. Pages that may keep nothing forget it at once. */
export const visit = {
  /** The caller checks its form. */
  getJson(key: string): unknown {
    try {
      return JSON.parse(globalThis.sessionStorage?.getItem(key) ?? 'null');
    } catch {
      return null;
    }
  },

  setJson(key: string, value: unknown): void {
    try {
      globalThis.sessionStorage?.setItem(key, JSON.stringify(value));
    } catch {
      // Full, or forbidden.
    }
  },
};
