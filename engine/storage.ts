/** Small settings that outlast the visit. Pages that may keep nothing keep them until they are closed. */
const memory = new Map<string, string>();

export const storage = {
  get(key: string): string | null {
    try {
      return globalThis.localStorage?.getItem(key) ?? memory.get(key) ?? null;
    } catch {
      return memory.get(key) ?? null;
    }
  },

  set(key: string, value: string): void {
    memory.set(key, value);
    try {
      globalThis.localStorage?.setItem(key, value);
    } catch {
      // Full or forbidden.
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
