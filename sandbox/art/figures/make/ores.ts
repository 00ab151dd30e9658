// What is dug in a mine, as it lies before its vein: stones with nothing in them, green crystals, silver, gold, and what has fallen from the stars.
import { kit, ROOT } from './kit';
import { cos, max, norm, sin, sqrt, tint } from './math';
import { Mesh } from './mesh';

interface Vein {
  stone: string;
  /** The crystals, their tips, and how much they shine by themselves. */
  ore?: string;
  tip?: string;
  glow?: number;
}
const veins = {
  rubble: { stone: '#6f6a68' },
  greenore: { stone: '#56645e', ore: '#35c46a', tip: '#d8ffd0', glow: 0.45 },
  silverore: { stone: '#5c6474', ore: '#b4c4d8', tip: '#ffffff', glow: 0.3 },
  goldore: { stone: '#6a5548', ore: '#f0a82c', tip: '#fff2a8', glow: 0.5 },
  starore: { stone: '#43486a', ore: '#3f8cf8', tip: '#dff4ff', glow: 0.75 },
} satisfies Record<string, Vein>;
export type Ore = keyof typeof veins;
export const isOre = (name: string): name is Ore => name in veins;

/** Where each crystal grows, how long and how thick it is. */
const crystals = [
  [0, 0.36, 0.08, 0.62, 0.13], [-0.19, 0.3, 0.12, 0.46, 0.1], [0.2, 0.28, 0.1, 0.5, 0.11], [-0.34, 0.16, 0.16, 0.3, 0.08],
  [0.36, 0.14, 0.18, 0.32, 0.085], [0.05, 0.22, 0.32, 0.3, 0.08], [-0.08, 0.34, -0.16, 0.4, 0.09],
];

export function ore(name: Ore): Mesh {
  const { stone, ore: colour, tip, glow }: Vein = veins[name];
  const mesh = new Mesh([ROOT]);
  const tools = kit(mesh);
  for (let i = 0; i < 15; i++) {
    const angle = i * 2.4;
    const far = 0.13 * sqrt(i);
    const r = 0.25 - 0.009 * i;
    const shade = tint(stone, i % 3 ? '#ffffff' : '#1a1620', 0.1 + 0.03 * (i % 4));
    tools.rock([far * sin(angle), 0.12 + 0.3 * max(0, 1 - far * 2.2), far * 0.8 * cos(angle)], [r, r * 0.8, r * 0.9], shade, ROOT, {
      sides: 7,
      rows: 5,
      line: 0.01,
    });
  }
  if (!colour) return mesh;
  for (const [x, y, z, long, r] of crystals) tools.spike([x, y, z], norm([x * 1.5, 1, z * 0.7]), long, r, ROOT, colour, tip, { glow, line: 0.008 });
  return mesh;
}
