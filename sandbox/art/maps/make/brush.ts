// The ground is painted point by point, each with one colour that is laid down, covered and shaded.
import type { Colour } from './colours';

/** The colour of the point that is painted just now. */
export const point: [red: number, green: number, blue: number] = [0, 0, 0];

export function put(colour: Colour, light = 1): void {
  point[0] = colour[0] * light;
  point[1] = colour[1] * light;
  point[2] = colour[2] * light;
}

export function cover(colour: Colour, share: number): void {
  if (!(share > 0)) return;
  point[0] += (colour[0] - point[0]) * share;
  point[1] += (colour[1] - point[1]) * share;
  point[2] += (colour[2] - point[2]) * share;
}

export function shade(light: number): void {
  point[0] *= light;
  point[1] *= light;
  point[2] *= light;
}
