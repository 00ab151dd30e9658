interface Point {
  x: number;
  y: number;
}

/** Distances, angles and places in a plane, in whatever unit goes in. */
export const Point2DUtils = {
  getDistance(x1: number, y1: number, x2: number, y2: number): number {
    return Math.hypot(x2 - x1, y2 - y1);
  },

  /** Whether both axes, taken apart, are at most `n` apart. */
  isInRangeNode(x1: number, y1: number, x2: number, y2: number, n: number): boolean {
    return Math.abs(x2 - x1) <= n && Math.abs(y2 - y1) <= n;
  },

  /** The point at a distance from the first one towards the second. */
  getNodePointByDistance(x1: number, y1: number, x2: number, y2: number, distance: number): Point {
    const whole = Math.hypot(x2 - x1, y2 - y1);
    if (whole === 0) return { x: x1, y: y1 };
    return { x: x1 + ((x2 - x1) * distance) / whole, y: y1 + ((y2 - y1) * distance) / whole };
  },

  /** The point that far away at an angle in degrees; without one, a random point no further than that. */
  getPointInDistance(x: number, y: number, distance: number, angle = NaN): Point {
    if (Number.isFinite(angle)) return Point2DUtils.getAnglePoint(x, y, angle, distance);
    return Point2DUtils.getAnglePoint(x, y, Math.random() * 360, Math.sqrt(Math.random()) * distance);
  },

  getAnglePoint(x: number, y: number, angle: number, length: number): Point {
    const turn = (angle * Math.PI) / 180;
    return { x: x + Math.cos(turn) * length, y: y + Math.sin(turn) * length };
  },

  /**
   * The angle, in degrees, at which whoever stands at the first scene point looks at the second, chosen so that he turns
   * the short way from `current`. Not a number when both are the same: then there is nothing to turn to.
   */
  getTurnAngle(x1: number, z1: number, x2: number, z2: number, current = 0): number {
    if (x1 === x2 && z1 === z2) return NaN;
    const angle = (Math.atan2(x2 - x1, z2 - z1) * 180) / Math.PI;
    return Point2DUtils.shortTurn(current, angle);
  },

  /** An angle that looks the way of `angle`, at most half a turn from `current`; degrees. */
  shortTurn(current: number, angle: number): number {
    return current + ((((angle - current) % 360) + 540) % 360) - 180;
  },

  /** Rotation, in degrees, of a picture that points right and is to point from the first place to the second. */
  getDirectionByUI(x1: number, y1: number, x2: number, y2: number): number {
    return (Math.atan2(y2 - y1, x2 - x1) * 180) / Math.PI;
  },
};
