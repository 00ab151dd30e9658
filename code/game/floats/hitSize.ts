const SMALLEST = 0.6;
/** What the greatest hit of late is still worth with the next one. */
const FADES = 0.98;
/** Longer numbers take no more room than so many digits. */
const DIGITS = 5;
let greatest = 1;

/** How large a hit's number stands there: small beside much greater ones, and never long enough to cover a crowd. */
export function hitSize(value: number): number {
  const hit = Math.abs(value);
  greatest = Math.max(1, hit, greatest * FADES);
  const fit = Math.min(1, DIGITS / String(hit).length);
  return fit * (SMALLEST + (1 - SMALLEST) * Math.min(1, (2 * hit) / greatest));
}
