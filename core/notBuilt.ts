const told = new Set<string>();

/** Says once in the console that something called on does not exist yet. */
export function notBuilt(name: string): void {
  if (told.has(name)) return;
  told.add(name);
  console.info(`not built yet: ${name}`);
}
