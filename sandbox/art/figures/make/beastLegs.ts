// Legs and tails of beasts on four legs.
import { ACROSS, type BeastBody, type BuildName, SIDE } from './beastBody';
import { LEGS } from './beastMotion';
import { GOLD, INK, PALE } from './kit';
import { abs, add, clamp, type Colour, dark, floor, max, min, mix, norm, PI, sin, smooth, sub, tint, type Vector, vmix } from './math';
import type { Joint, Station } from './mesh';

export function legs(body: BeastBody): void {
  for (const leg of LEGS) legOf(body, leg);
}

function legOf(body: BeastBody, name: (typeof LEGS)[number]): void {
  const { mesh, look, colours, shape, build, z } = body;
  const { high, half } = shape;
  const r = build.leg;
  const isFront = name[0] === 'f';
  const side = name[1] === 'l' ? 1 : -1;
  const [leg, shin, foot] = [`${name}_leg`, `${name}_shin`, `${name}_foot`];
  const [hip, knee, ankle] = [body.placeOf(leg), body.placeOf(shin), body.placeOf(foot)];
  // Front feet stand right under `z`, hind feet a tenth of the body's height further back than
  // `-z`.
  const ground = isFront ? z : -z - 0.1 * high;
  const top = add(hip, [-side * half * 0.15, high * 0.07, isFront ? 0 : -0.01]);
  const trunk = isFront ? 'chest' : 'hips';
  // From the top down, the weight passes from trunk to leg, shin and foot. The two highest
  // stations hang mostly on the trunk, so the shoulder or haunch stays in the body while the leg
  // swings. The colour is left out because it depends on the finished height: plain fur above 0.42
  // of `high`, darkest below 0.16.
  const path: Omit<Station, 'colour'>[] = [
    { at: add(top, [-side * r * 0.35, r * 0.95, 0]), r: [r * 0.35, r * 0.6], joint: { [trunk]: 0.85, [leg]: 0.15 } },
    { at: add(top, [-side * r * 0.12, r * 0.35, 0]), r: [r * 0.92, r * (isFront ? 1.25 : 1.55)], joint: { [trunk]: 0.7, [leg]: 0.3 } },
    { at: vmix(hip, knee, 0.3), r: [r * 1.2, r * (isFront ? 1.45 : 1.9)], joint: leg },
    { at: vmix(hip, knee, 0.85), r: [r * 0.95, r * 1.15], joint: { [leg]: 0.7, [shin]: 0.3 } },
    { at: vmix(knee, ankle, 0.25), r: [r * 0.8, r * 0.9], joint: shin },
    { at: vmix(knee, ankle, 0.88), r: r * 0.6, joint: { [shin]: 0.65, [foot]: 0.35 } },
    { at: add(ankle, [0, -ankle[1] * 0.3, 0]), r: r * 0.58, joint: foot },
    { at: [ankle[0], high * 0.045, ground], r: r * 0.62, joint: foot },
  ];
  const shaded = path.map((station): Station => ({ ...station, colour: tint(colours.fur, colours.dark, smooth(high * 0.42, high * 0.16, station.at[1])) }));
  mesh.tube(shaded, { sides: 8, side: ACROSS, line: 0.006 });
  // The hoof starts at 0.07 of `high`, above the leg's end at 0.045, so the two overlap and leave
  // no gap.
  if (build.hasHooves) hoof(body, foot, [ankle[0], high * 0.07, ground]);
  else paw(body, foot, ankle[0], ground);
  if (!look.metal) return;
  const ring = [[0.2, 1], [0.17, 1.1]].map(([y, wide]): Station => ({
    at: [ankle[0], high * y * (isFront ? 0.95 : 1), isFront ? z + 0.005 : mix(ankle[2], ground, 0.35)],
    r: r * 0.66 * wide,
    colour: GOLD,
    joint: foot,
  }));
  mesh.tube(ring, { sides: 8, side: ACROSS, line: 0.004, open: true });
}

function hoof({ mesh, look, colours, build }: BeastBody, joint: string, at: Vector): void {
  const r = build.leg;
  const path: Station[] = [
    { at, r: r * 0.66, colour: look.metal ? GOLD : dark(colours.dark, 0.6), joint },
    { at: [at[0], 0.004, at[2] + 0.014], r: [r * 0.85, r * 0.95], colour: look.metal ? PALE : INK, joint },
  ];
  mesh.tube(path, { sides: 8, side: ACROSS, line: 0.005 });
}

/** With three claws. */
function paw({ mesh, colours, build }: BeastBody, joint: string, x: number, z: number): void {
  const r = build.leg;
  const sock = colours.dark;
  // The paw runs forward, hence SIDE where the upright legs take ACROSS. Each height is close to
  // its half height, as in r * 0.46 for both, so the sole rests about at y = 0.
  const path: Station[] = [
    { at: [x, 0.03, z - r * 0.7], r: [r * 0.7, 0.026], colour: sock, joint },
    { at: [x, r * 0.55, z + r * 0.2], r: [r * 0.98, r * 0.58], colour: sock, joint },
    { at: [x, r * 0.46, z + r * 1.2], r: [r * 0.92, r * 0.46], colour: tint(sock, colours.belly, 0.2), joint },
    { at: [x, r * 0.3, z + r * 1.65], r: [r * 0.55, r * 0.28], colour: sock, joint },
  ];
  mesh.tube(path, { sides: 8, side: SIDE, line: 0.005 });
  for (const u of [-0.5, 0, 0.5]) {
    const claw: Station[] = [
      { at: [x + u * r, r * 0.35, z + r * 1.45], r: r * 0.13, colour: PALE, joint },
      { at: [x + u * r * 1.1, 0.006, z + r * 1.9], r: 0.001, colour: '#ffffff', joint },
    ];
    mesh.tube(claw, { sides: 4, line: 0 });
  }
}

/** How thick a tail is on its way. */
const thin = [0.9, 1, 1, 1, 0.95, 0.8];
const tufted = [0.9, 1, 1, 1, 0.95, 2.4];
const bushy = [0.4, 0.75, 1.1, 1.25, 1, 0.35];
/**
 * Six values, one for each station in tails(); a list must grow or shrink with that path. Beasts
 * without an entry have a bushy tail.
 */
const profiles: Partial<Record<BuildName, readonly number[]>> = { tiger: thin, buffalo: tufted };

/** Several open like a fan. */
export function tails(body: BeastBody): void {
  const { mesh, name, build, colours, look } = body;
  const count = look.tails ?? 1;
  const [first, second] = [body.placeOf('tail1'), body.placeOf('tail2')];
  const step = sub(second, first);
  const isFan = count > 1;
  const jointAt = (t: number): Joint => {
    // The whole part of `t` picks the joint, and up to half the weight passes to the next: t = 1.4
    // gives `tail2` 0.8 and `tail3` 0.2. The clamp keeps the index from going past `tail4`.
    const u = clamp(t, 0, 3.99);
    const i = floor(u);
    return { [`tail${i + 1}`]: 1 - (u - i) * 0.5, [`tail${min(4, i + 2)}`]: (u - i) * 0.5 };
  };
  const colourAt = (k: number): Colour => {
    if (name === 'tiger' && k % 2) return colours.dark;
    return k > 3 ? (colours.tip ?? colours.dark) : colours.fur;
  };
  for (let i = 0; i < count; i++) {
    // Five tails get -1, -0.5, 0, 0.5 and 1. A single one must not reach the division, where count
    // - 1 is 0.
    const aside = isFan ? (i / (count - 1) - 0.5) * 2 : 0;
    const long = isFan ? 0.95 - 0.12 * abs(aside) : 1;
    const rise = isFan ? 0.34 * (1 - abs(aside)) * (1 - abs(aside) * 0.3) + (i % 2 ? 0.05 : 0) : 0;
    // The first station lies a quarter step before the root and hangs on the hips, so the tail
    // grows out of the body.
    const path = [-0.25, 0.5, 1.4, 2.4, 3.3, 4].map((t, k): Station => {
      // Without max() the first station would have a negative `far`, and raising that to 1.2 gives
      // NaN.
      const far = max(0, t / 4);
      const bow = isFan ? sin(far * PI) * 0.06 * 2 : 0;
      return {
        at: [aside * 0.62 * far ** 1.2 * 1.1, first[1] + step[1] * t * long + rise * far * 1.5 + bow, first[2] + step[2] * t * long * (isFan ? 0.82 : 1)],
        r: build.tail * (profiles[name] ?? bushy)[k] * (count > 3 ? 0.8 : 1),
        colour: colourAt(k),
        next: k === 3 && name === 'fox' ? colours.tip : undefined,
        joint: t < 0 ? 'hips' : jointAt(t),
      };
    });
    mesh.tube(path, { sides: 8, side: SIDE, line: 0.006, glow: 0.1 });
  }
  if (name !== 'qilin') return;
  const end = add(body.placeOf('tail4'), step);
  for (let i = 0; i < 5; i++) {
    // Five flames spread sideways from -0.56 to 0.56. The middle one rises most, 0.35 before
    // norm(), and the outer ones 0.11.
    const flame = norm([(i - 2) * 0.28, 0.35 - abs(i - 2) * 0.12, -1]);
    body.tools.leaf(add(end, [0, 0, 0.06]), flame, 0.26, 0.05, 'tail4', colours.accent, PALE, { line: 0.004 });
  }
}
