/**
 * Tells developers of an error after which the game goes on: one failing listener, timer or feature. Whatever the console
 * has been replaced by, the report itself never stops those who wait behind it.
 */
export function reportError(what: string, error: unknown, of: object | null | undefined = null): void {
  try {
    console.error(of ? `${what}: ${of.constructor?.name || 'an object without a class'}` : what, error);
  } catch {
    // Nobody is left to be told.
  }
}
