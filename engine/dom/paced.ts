/** Sixty pictures a second are smooth. What a phone draws beyond them costs battery and heat. */
const SMOOTH_MS = 1000 / 60;
/** Screens are no exact clocks. */
const JITTER_MS = 1;

/** Tells of each picture that a screen asks for whether it is drawn: of a fast one every second, or third, as long as sixty are left. */
export function paced(): (atMs: number) => boolean {
  let askedMs = -Infinity;
  let drawnMs = -Infinity;
  let beforeMs = Infinity;
  return (atMs) => {
    const sinceMs = atMs - askedMs;
    // Some browsers tell whole milliseconds only: of two waits the shorter one is nearer to the truth.
    const nextMs = atMs + Math.min(sinceMs, beforeMs);
    askedMs = atMs;
    beforeMs = sinceMs;
    if (nextMs - drawnMs <= SMOOTH_MS + JITTER_MS) return false;
    drawnMs = atMs;
    return true;
  };
}
