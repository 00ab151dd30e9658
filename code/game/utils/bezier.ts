interface Point {
  x: number;
  y: number;
}

/** The point at `t`, from 0 to 1, of the curve that starts at the first point, ends at the last and is drawn to those between. */
export function bezier(points: readonly Point[], t: number, out: Point): Point {
  const last = points.length - 1;
  out.x = 0;
  out.y = 0;
  let ways = 1;
  for (let i = 0; i <= last; i++) {
    const share = ways * (1 - t) ** (last - i) * t ** i;
    out.x += points[i].x * share;
    out.y += points[i].y * share;
    ways = (ways * (last - i)) / (i + 1);
  }
  return out;
}
