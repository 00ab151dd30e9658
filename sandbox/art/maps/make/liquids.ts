// What has no firm ground: the depths below the edge of the world, rivers, lakes and the sea.
import { cover, put, shade } from './brush';
import type { Colour } from './colours';
import { clouds, noise, smooth } from './noise';

/** Three colours; each liquid lays them on in its own way. */
export type Triad = readonly [Colour, Colour, Colour];
export type Depth = 'cloud' | 'lava' | 'dark' | 'sea';
export type Liquid = 'water' | 'lava' | 'sea';

/** 1 on the vein that runs through a noise. */
const veinOf = (flow: number): number => 1 - Math.abs(flow * 2 - 1);

export const depths: Readonly<Record<Depth, (x: number, y: number, colours: Triad) => void>> = {
  /** Soft mist; the cloud banks themselves are painted on top. */
  cloud(x, y, [deep, mist, light]) {
    const wide = clouds(x * 0.0006, y * 0.0012, 2);
    const flow = clouds(x * 0.0016 + wide * 1.5, y * 0.0031 + wide, 3);
    put(deep);
    cover(mist, smooth(0.3, 0.72, flow) * 0.75);
    cover(light, smooth(0.55, 0.85, flow) * 0.25);
  },
  lava(x, y, [crust, fire, light]) {
    const wide = clouds(x * 0.002, y * 0.004, 2);
    const vein = veinOf(clouds(x * 0.004 + wide * 2, y * 0.0075 + wide, 3));
    put(crust, 0.8 + wide * 0.4);
    cover(fire, smooth(0.72, 0.93, vein));
    cover(light, smooth(0.9, 0.99, vein));
  },
  dark(x, y, [deep, mist, light]) {
    const flow = clouds(x * 0.0016, y * 0.0034, 4);
    put(deep);
    cover(mist, smooth(0.42, 0.8, flow) * 0.7);
    cover(light, smooth(0.62, 0.9, flow) * 0.35);
  },
  sea(x, y, [deep, water, foam]) {
    const wide = noise(x * 0.004, y * 0.008);
    const flow = clouds(x * 0.0042 + wide, y * 0.019 + wide, 3);
    put(deep);
    cover(water, smooth(0.3, 0.75, flow));
    cover(foam, smooth(0.66, 0.74, flow) * 0.3);
  },
};

/** `deep`: how far from the shore; `shallow`: 1 at a ford. */
export function liquid(kind: Liquid, x: number, y: number, deep: number, shallow: number, colours: Triad): void {
  if (kind === 'lava') lava(x, y, deep, colours);
  else water(kind === 'sea', x, y, deep, shallow, colours);
}

function lava(x: number, y: number, deep: number, [crust, fire, light]: Triad): void {
  const vein = veinOf(clouds(x * 0.006, y * 0.012, 3));
  put(fire);
  cover(crust, smooth(0.86, 0.6, vein) * smooth(6, 40, deep));
  cover(light, smooth(0.88, 1, vein) + smooth(16, 0, deep) * 0.6);
}

function water(isOpen: boolean, x: number, y: number, deep: number, shallow: number, [dark, clear, foam]: Triad): void {
  const ripple = noise(x * 0.011 + noise(x * 0.02, y * 0.03) * 1.6, y * 0.06);
  const glint = noise(x * 0.018 + 40, y * 0.13 + noise(x * 0.01, y * 0.01) * 5);
  put(clear);
  cover(dark, smooth(6, isOpen ? 400 : 95, deep) * (1 - 0.78 * shallow));
  shade(0.94 + ripple * 0.12);
  if (isOpen) {
    // The swell breaks before the beach.
    const swell = (deep + noise(x * 0.0021, y * 0.004) * 150) / 92;
    const crest = swell - Math.floor(swell);
    const torn = noise(x * 0.013, y * 0.03);
    cover(foam, smooth(0.8, 0.97, crest) * smooth(1, 0.985, crest) * smooth(0.3, 0.6, torn) * smooth(400, 60, deep) * 0.75);
    shade(0.96 + crest * 0.07);
  }
  if (shallow > 0) {
    shade(1 + 0.12 * shallow * smooth(0.62, 0.7, noise(x * 0.05, y * 0.085)));
    cover(foam, 0.12 * shallow);
  }
  cover(foam, smooth(0.78, 0.86, glint) * 0.3);
  const shore = deep + (ripple - 0.5) * 12;
  cover(foam, smooth(11, 3, Math.abs(shore - 5)) * 0.62 + smooth(5, 1, Math.abs(shore - 21)) * 0.22);
}
