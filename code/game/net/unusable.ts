/** So many things are told; a server that is wrong in all it says would fill the console. */
const MOST_TOLD = 100;
const told = new Set<string>();

/** For who writes a server or its tables: what has come and the game cannot use stands in the console, once. */
export function tellUnusable(what: string): void {
  if (told.has(what) || told.size >= MOST_TOLD) return;
  told.add(what);
  console.warn(`the server's word cannot be used: ${what}`);
}
