/** One place within another: a × b, of which neither leans or fades into the distance, so that the last row stays as it is. */
export function placeIn(a: ArrayLike<number>, b: ArrayLike<number>, out: { [at: number]: number }, at = 0): void {
  const a0 = a[0], a1 = a[1], a2 = a[2], a4 = a[4], a5 = a[5], a6 = a[6], a8 = a[8], a9 = a[9], a10 = a[10];
  for (let column = 0; column < 16; column += 4) {
    const x = b[column], y = b[column + 1], z = b[column + 2];
    out[at + column] = a0 * x + a4 * y + a8 * z;
    out[at + column + 1] = a1 * x + a5 * y + a9 * z;
    out[at + column + 2] = a2 * x + a6 * y + a10 * z;
  }
  out[at + 12] += a[12];
  out[at + 13] += a[13];
  out[at + 14] += a[14];
}
