// What solids are made of.
import { type Colour, rgb } from './colours';
import { noise, smooth } from './noise';

/** Red, green, blue, and how much it shines by itself; from 0 to 1. */
export type Paint = [red: number, green: number, blue: number, shine: number];

/**
 * Paints one point: (u, v) on the map of its face, (x, y, z) in the solid, (nx, ny, nz) the way the face looks. What does not shine
 * leaves the last number of `out` alone.
 */
export type Surface = (u: number, v: number, x: number, y: number, z: number, nx: number, ny: number, nz: number, out: Paint) => void;

function put(out: Paint, colour: Colour, light: number): void {
  out[0] = colour[0] * light;
  out[1] = colour[1] * light;
  out[2] = colour[2] * light;
}
export function putBetween(out: Paint, a: Colour, b: Colour, share: number, light = 1): void {
  for (let k = 0; k < 3; k++) out[k] = (a[k] + (b[k] - a[k]) * share) * light;
}
const partOf = (x: number): number => x - Math.floor(x);

export function plain(hex: string, grain = 0.12): Surface {
  const colour = rgb(hex);
  return (u, v, x, y, z, nx, ny, nz, out) => put(out, colour, 1 - grain / 2 + grain * noise((x + y) * 0.11, z * 0.11 + y * 0.05));
}

export function metal(hex: string): Surface {
  const colour = rgb(hex);
  return (u, v, x, y, z, nx, ny, nz, out) => put(out, colour, 0.7 + 0.75 * Math.max(0, nz * 0.75 + ny * 0.35 - nx * 0.25));
}

export function shine(hex: string, much: number): Surface {
  const colour = rgb(hex);
  return (u, v, x, y, z, nx, ny, nz, out) => {
    put(out, colour, 0.9 + 0.2 * ny);
    out[3] = much;
  };
}

/** Rows of half-round tiles running down the slope; u along the ridge, v down, in pixels. */
export function tiles(hex: string, mossy: string): Surface {
  const colour = rgb(hex);
  const moss = rgb(mossy);
  return (u, v, x, y, z, nx, ny, nz, out) => {
    const row = u / 15;
    const step = v / 24;
    const round = Math.sin(partOf(row) * Math.PI);
    const age = noise(Math.floor(row) * 7.3, Math.floor(step) * 3.1);
    putBetween(out, colour, moss, age * age * 0.5, (0.52 + 0.62 * round) * (0.86 + 0.2 * partOf(step)) * (0.88 + age * 0.22));
  };
}

/** Cut stones in courses. */
export function blocks(hex: string, wide = 46, high = 17): Surface {
  const colour = rgb(hex);
  return (u, v, x, y, z, nx, ny, nz, out) => {
    const row = Math.floor(v / high);
    const along = u / wide + (row & 1) * 0.5;
    const down = v / high - row;
    const joint = partOf(along) < 0.035 || down < 0.09 ? 0.62 : down < 0.2 ? 1.12 : 1;
    put(out, colour, joint * (0.86 + 0.2 * noise(Math.floor(along) * 5.7, row * 9.1) + 0.1 * noise(x * 0.2, y * 0.2 + z * 0.2)));
  };
}

interface Front {
  post: string;
  glow: string;
  frame?: string;
  gold?: string;
  /** How wide a bay is, and how high the wall. */
  bay: number;
  height: number;
}
/** Front of a hall: lacquered posts, lattice doors with light behind, a beam with gold. */
export function front({ post, glow, frame = '#3c2320', gold = '#c9a35a', bay, height }: Front): Surface {
  const [lacquer, wood, light, trim] = [post, frame, glow, gold].map(rgb);
  return (u, v, x, y, z, nx, ny, nz, out) => {
    const column = Math.floor(u / bay);
    const across = (u / bay - column) * bay;
    if (v < 13) return put(out, v > 4 && v < 8 ? trim : lacquer, 1);
    if (across < 7 || across > bay - 7 || v > height - 9) return put(out, lacquer, 0.95);
    const door = (across - 7) / ((bay - 14) / 4);
    const onDoor = partOf(door);
    if (onDoor < 0.09 || onDoor > 0.91 || v < 20) return put(out, wood, 1);
    if (v > height * 0.66) return put(out, v < height * 0.69 ? trim : lacquer, 0.72);
    if (partOf((across + v) / 8) < 0.2 || partOf((across - v) / 8) < 0.2) return put(out, wood, 1.1);
    put(out, light, 0.62 + 0.38 * noise(column * 13.7 + Math.floor(door) * 0.4, 4.2) - (v / height) * 0.22);
    out[3] = 0.75;
  };
}

/** Living rock: layers, cracks, moss on what looks up; the higher `cover`, the less of it. */
export function rock(hex: string, top: string, deep: string, cover: number): Surface {
  const [stone, moss, dark] = [hex, top, deep].map(rgb);
  return (u, v, x, y, z, nx, ny, nz, out) => {
    const rough = noise((x - y) * 0.11, z * 0.05 + 7);
    const along = (x * 0.9 + y * 0.55) / 33 + (noise(x * 0.018 + y * 0.01, z * 0.011) - 0.5) * 1.8;
    const slab = Math.floor(along);
    const onSlab = along - slab;
    const ledge = z / 78 + noise(slab * 3.7 + 0.5, 5.5) * 4 + onSlab * 0.2;
    const row = Math.floor(ledge);
    const onLedge = ledge - row;
    const own = noise(slab * 5.3 + 0.5, row * 2.9 + 0.5);
    const cut = nz > 0.55 ? 1 : onSlab < 0.06 ? 0.7 : onSlab < 0.13 ? 1.1 : onLedge > 0.95 ? 0.74 : onLedge > 0.88 ? 1.14 : 1;
    putBetween(out, dark, stone, 0.42 + own * 0.5 + (0.5 - onSlab) * 0.2 + rough * 0.2, cut * (0.86 + 0.2 * rough));
    const green = smooth(cover - 0.12, cover + 0.16, nz + (rough - 0.5) * 0.35);
    for (let k = 0; k < 3; k++) out[k] += (moss[k] * (0.8 + 0.4 * rough) - out[k]) * green;
  };
}

export function crystal(hex: string, glow: number): Surface {
  const colour = rgb(hex);
  return (u, v, x, y, z, nx, ny, nz, out) => {
    put(out, colour, 0.55 + 0.6 * Math.max(0, nz * 0.5 - nx * 0.6 + 0.3) + 0.12 * noise(x * 0.1, z * 0.07));
    out[3] = glow;
  };
}

/** Two colours in stripes. */
export function cloth(a: string, b: string, width = 22): Surface {
  const [odd, even] = [a, b].map(rgb);
  return (u, v, x, y, z, nx, ny, nz, out) => put(out, Math.floor(u / width) & 1 ? odd : even, 0.9 + 0.2 * noise(x * 0.05, y * 0.05));
}

/** Two colours in soft bands along a winding body, or in folds round it. */
export function banded(a: string, b: string, wide: number, isFolded = false): Surface {
  const [one, other] = [a, b].map(rgb);
  return (u, v, x, y, z, nx, ny, nz, out) => {
    const wave = 0.5 + 0.5 * Math.sin((isFolded ? u : v) / wide + noise(x * 0.04, z * 0.04) * 2.4);
    putBetween(out, one, other, smooth(0.35, 0.65, wave));
  };
}

/** Coin upon coin: each throws the light its own way. */
export function coins(): Surface {
  const [dark, middle, light] = ['#8a5420', '#dca03a', '#ffeeb0'].map(rgb);
  return (u, v, x, y, z, nx, ny, nz, out) => {
    const height = (z * 0.77 - y * 0.64) / 7.5;
    const row = Math.floor(height);
    const along = x / 11 + (row & 1) * 0.5 + noise(row * 3.3, 1) * 2;
    const column = Math.floor(along);
    const own = noise(column * 7.3 + 0.5, row * 5.1 + 0.5);
    const far = Math.hypot((along - column - 0.5) * 1.05, (height - row - 0.5) * 0.95);
    const lit = far > 0.5 ? 0 : far > 0.4 ? 0.3 : 0.35 + own * 0.75;
    if (lit < 0.5) putBetween(out, dark, middle, lit * 2);
    else putBetween(out, middle, light, Math.min(1, lit * 2 - 1));
    out[3] = own > 0.72 && far < 0.4 ? 0.6 : 0.14;
  };
}

/** Steel with ice on it. */
export function iced(hex: string): Surface {
  const steel = rgb(hex);
  const ice = rgb('#9fe6ff');
  return (u, v, x, y, z, nx, ny, nz, out) => {
    putBetween(out, steel, ice, smooth(0.5, 0.62, noise(x * 0.03, z * 0.02)) * 0.6);
    out[3] = 0.2;
  };
}

/** The ribs of a fan shell. */
export function ribbed(hex: string): Surface {
  const skin = rgb(hex);
  const pale = rgb('#f6e6cc');
  return (u, v, x, y, z, nx, ny, nz, out) =>
    putBetween(out, skin, pale, smooth(0.2, 0.8, 0.5 + 0.3 * Math.sin(v * 17) + 0.3 * Math.cos(u * Math.PI * 22)));
}
