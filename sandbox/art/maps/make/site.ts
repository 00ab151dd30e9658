import type { Point } from './camera';
import type { Chance } from './chance';
import { clouds } from './noise';
import { type Plan, USUAL_SIZE } from './plan';
import type { Disc } from './shapes';
import type { Terrain } from './terrain';

/** A map whose land is shaped: its measures, and lines that look as if nature had drawn them. */
export class Site {
  readonly terrain: Terrain;
  readonly width: number;
  readonly height: number;
  /** 1 where the map has its usual size. */
  readonly unit: number;
  private readonly isMirrored: boolean;

  constructor(
    readonly plan: Plan,
    readonly random: Chance,
  ) {
    const [width, height] = plan.look.size ?? USUAL_SIZE;
    this.terrain = plan.terrain;
    this.width = plan.width;
    this.height = plan.height;
    this.unit = Math.min(plan.width / width, plan.height / height);
    this.isMirrored = random.sign() < 0;
  }

  /** Half of the maps are the other way round. */
  mirror(x: number): number {
    return this.isMirrored ? this.width - x : x;
  }

  /** A share of the width, mirrored. */
  x(share: number): number {
    return (this.isMirrored ? 1 - share : share) * this.width;
  }

  y(share: number): number {
    return share * this.height;
  }

  at(x: number, y: number): Point {
    return [this.x(x), this.y(y)];
  }

  /** Circles, by shares and by radii on a map of the usual size. */
  discs(places: readonly Disc[]): Disc[] {
    return places.map(([x, y, r]) => [this.x(x), this.y(y), r * this.unit]);
  }

  /** Clearings of one size, by shares. */
  camps(places: readonly Point[], r: number): Disc[] {
    return this.discs(places.map(([x, y]) => [x, y, r]));
  }

  /** Edges that are not drawn with a ruler. */
  wave(x: number, y: number, size = 1): number {
    return (clouds(x * 0.0011 * size + this.plan.shift, y * 0.0017 * size, 3) - 0.5) * 900 * this.unit;
  }
}
