/** Drops what was put in first, until no more than so many are left. */
export function keepLatest<Key>(map: Map<Key, unknown>, most: number): void {
  for (const key of map.keys()) {
    if (map.size <= most) return;
    map.delete(key);
  }
}
