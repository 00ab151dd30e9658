const LATEST_MS = 3000;

/** Runs `call` when the page has nothing more urgent to do, but after three seconds in any case. */
export function whenIdle(call: () => void): void {
  if ('requestIdleCallback' in globalThis) requestIdleCallback(call, { timeout: LATEST_MS });
  else setTimeout(call, LATEST_MS);
}
