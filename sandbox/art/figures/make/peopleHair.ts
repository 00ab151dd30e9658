// Hair and beards.
import { type Bead, GOLD, PALE, round } from './kit';
import { abs, add, clamp, type Colour, cos, dark, max, min, mix, mul, PI, rgb, sin, smooth, tint, type Vector, vmix } from './math';
import type { Joint, Station, Tube, Vertex } from './mesh';
import { measuresAt, type Person } from './peopleMeasures';
import { bothSides } from './sides';

/** A place in a lock: half its width and half its depth there, and the joints where those of its height do not carry it. */
type Wisp = readonly [x: number, y: number, z: number, wide: number, deep: number, joint?: Joint];

/** From the forehead to the nape, as angle and height on the head. Men comb it back and show their ears; women part it or wear a fringe. */
const hairlines = {
  man: [[0, 0.64], [0.4, 0.56], [0.8, 0.6], [1, 0.4], [1.18, -0.16], [1.4, 0.1], [1.58, 0.16], [1.97, -0.4], [2.4, -0.66]],
  woman: [[0, 0.74], [0.4, 0.52], [0.8, 0.36], [1.18, -0.08], [1.5, -0.42], [2.2, -0.84]],
  fringe: [[0, 0.3], [0.42, 0.4], [0.8, 0.26], [1.2, -0.3], [1.5, -0.46], [2.2, -0.84]],
};

/** The joints that carry long hair at a height. */
function hairJoints(y: number): Joint {
  const first = smooth(1.56, 1.42, y);
  const second = smooth(1.4, 1.26, y);
  const third = smooth(1.2, 1.06, y);
  return { head: 1 - first, hair1: first * (1 - second), hair2: second * (1 - third), hair3: third };
}
const strands = (waves: number, low: number, high: number) => (colour: Vector, x: number): Colour =>
  mul(colour, low + high * abs(cos(Math.acos(clamp(x, -1, 1)) * waves)));
const flowing: Tube = { sides: 8, paint: strands(3, 0.72, 0.5) };

export function hair(who: Person): void {
  if (who.look.hair !== 'bald') new Hair(who).comb();
}

class Hair {
  private readonly colour: Vector;
  private readonly shine: Vector;
  /** The crown of the head. */
  private readonly top: number;

  constructor(private readonly who: Person) {
    this.colour = rgb(who.look.hairColour);
    this.shine = tint(this.colour, '#9fb6c8', 0.3);
    [, this.top] = who.headAt(0, 1);
  }

  comb(): void {
    const { look, sex } = this.who;
    const { hair: style, colours } = look;
    this.cap();
    if (style === 'long' || style === 'half' || style === 'loose') this.fall(style);
    if (look.hat && look.hat !== 'crown') return;
    if (style === 'knot' || style === 'half') this.knot();
    if (style === 'buns') this.buns();
    if (style === 'loops') this.loops();
    if (style === 'braid') this.braid();
    if (style === 'tail') this.tail();
    if (style === 'wild') this.wild();
    if ((!sex && style === 'loose') || look.headband) this.headband(look.headband ?? colours.accent);
    if (sex && style === 'long') this.courtKnot();
  }

  private cap(): void {
    const { who } = this;
    const line = hairlines[who.sex ? (who.look.fringe ? 'fringe' : 'woman') : 'man'].map(([angle, t]) => [-angle, t]);
    const rows = [0, 0.3, 0.6, 0.88, 1, 1].map((share, row) =>
      round(16, (angle, i): Vertex => {
        const [edge] = measuresAt(line, -abs(angle > PI ? angle - 2 * PI : angle));
        const t = mix(1, edge, share);
        const thick = (who.sex ? 0.013 : 0.011) + 0.009 * smooth(0, 0.6, share) * (1 + 0.5 * cos(i * PI)) * (row === 4 && !who.sex ? 0.5 : 1);
        const lit = Math.exp(-(((t - 0.62) / 0.16) ** 2)) * (0.6 + 0.4 * cos(i * PI));
        return { at: who.headAt(angle, t, row === 5 ? -0.004 : thick), colour: tint(this.colour, this.shine, lit), joint: 'head' };
      }),
    );
    who.mesh.grid(rows, { wrap: true, flip: true, line: 0.005, glow: 0.15 });
  }

  private lock(wisps: readonly Wisp[], tube: Tube = {}): void {
    const path = wisps.map(([x, y, z, wide, deep, joint]): Station => ({
      at: [x, y, z],
      r: [wide, deep],
      colour: tint(this.colour, this.shine, 0.25 * smooth(1.5, 1.1, y)),
      joint: joint ?? hairJoints(y),
    }));
    this.who.mesh.tube(path, { sides: 8, up: [0, 0, 1], line: 0.005, glow: 0.15, ...tube });
  }

  /** Down the back, and a strand on either side of the face. */
  private fall(style: 'long' | 'half' | 'loose'): void {
    const { sex } = this.who;
    const wide = sex ? 1 : 0.84;
    const end = sex ? 0.9 : 1.06;
    const back: Wisp[] = [
      [0, 1.64, -0.075, 0.075 * wide, 0.035],
      [0, 1.52, -0.105, 0.094 * wide, 0.04],
      [0, 1.4, -0.128, 0.098 * wide, 0.036],
      [0, 1.26, -0.15, 0.092 * wide, 0.032],
      [0, end + 0.1, -0.166, 0.062 * wide, 0.022],
      [0, end - 0.04, -0.17, 0.008, 0.005],
    ];
    this.lock(back, { ...flowing, sides: 9 });
    const front = (share: number): Joint => ({ head: 1 - share, chest: share });
    for (const side of bothSides) {
      const long: Wisp[] = [
        [0.09 * side, 1.61, 0.035, 0.012, 0.018, front(0)],
        [0.1 * side, 1.52, 0.045, 0.013, 0.015, front(0.1)],
        [0.098 * side, 1.4, 0.085, 0.011, 0.011, front(0.7)],
        [0.088 * side, 1.25, 0.116, 0.003, 0.003, front(1)],
      ];
      const short: Wisp[] = [
        [0.07 * side, 1.69, 0.085, 0.008, 0.012, 'head'],
        [0.104 * side, 1.63, 0.08, 0.01, 0.014, 'head'],
        [0.108 * side, 1.53, 0.07, 0.003, 0.003, 'head'],
      ];
      if (sex) this.lock(long, { sides: 5, line: 0.003 });
      else if (style === 'loose') this.lock(short, { sides: 4, line: 0.003 });
    }
  }

  private bun(x: number, y: number, z: number, r: number): void {
    const paint = (height: number): Colour => tint(this.colour, this.shine, max(0, height) * 0.5);
    this.who.mesh.ball([x, y, z], [r, r * 0.95, r], paint, 'head', { sides: 8, rows: 4, line: 0.005 });
  }

  /** A pin through a knot, half as long. */
  private pin(y: number, z: number, half: number, colour: Colour, tip: Colour): void {
    const path = [-1, -0.92, 0.92, 1].map((side): Station => {
      const isTip = abs(side) === 1;
      return { at: [side * half, y, z], r: isTip ? 0.004 : 0.0065, colour: isTip ? tip : colour, joint: 'head' };
    });
    this.who.mesh.tube(path, { sides: 6, line: 0.003, up: [0, 1, 0] });
  }

  /** A ring round a knot. */
  private band(y: number, z: number, r: number, high: number, colour: Colour): void {
    const path: Station[] = [
      { at: [0, y, z], r: r * 0.98, colour: PALE, next: colour, joint: 'head' },
      { at: [0, y + high, z], r: r * 1.05, colour, next: PALE, joint: 'head' },
      { at: [0, y + high + 0.006, z], r: r * 1.02, colour: PALE, joint: 'head' },
    ];
    this.who.mesh.tube(path, { sides: 9, up: [0, 0, 1], line: 0, open: true });
  }

  /** Two layers of five petals. */
  private flower(at: Vector, r: number, colour: Colour): void {
    for (const [size, turn, off] of [[r, 0, 0], [r * 0.6, 0.5, 0.006]]) {
      const petals = Array.from({ length: 10 }, (_, i): Vertex => {
        const angle = ((i + turn) / 5) * PI;
        const far = i % 2 ? size * 0.5 : size;
        return { at: add(at, [far * sin(angle), far * cos(angle), off + 0.3 * far]), colour, joint: 'head' };
      });
      const middle: Vertex = { at: add(at, [0, 0, off]), colour: off ? PALE : dark(colour, 0.6), joint: 'head' };
      this.who.mesh.grid([petals, petals.map(() => middle)], { wrap: true, flip: true, line: 0, glow: 0.7 });
    }
  }

  private headband(colour: Colour): void {
    const rows = [[0.51, GOLD], [0.49, colour], [0.41, dark(colour, 0.7)]] as const;
    const ring = ([t, shade]: (typeof rows)[number]): Vertex[] =>
      round(16, (angle) => ({ at: this.who.headAt(angle, t - 0.1 * (1 - cos(angle)), 0.025), colour: shade, joint: 'head' }));
    this.who.mesh.grid(rows.map(ring), { wrap: true, flip: true, line: 0.003 });
  }

  /** Women pin it with a flower, men wear it in a small crown. */
  private knot(): void {
    const { top } = this;
    const { mesh, look, sex } = this.who;
    const { accent } = look.colours;
    if (sex) {
      this.bun(0, top + 0.012, -0.06, 0.046);
      this.pin(top + 0.03, -0.055, 0.088, GOLD, accent);
      this.flower(this.who.headAt(0.95, 0.5, 0.034), 0.034, accent);
    } else {
      const crown = look.crown ?? GOLD;
      this.bun(0, top + 0.046, -0.022, 0.036);
      this.band(top + 0.002, -0.022, 0.037, 0.032, crown);
      this.pin(top + 0.022, -0.02, 0.08, crown, PALE);
      const leaf = [[-0.03, 0], [-0.034, 0.034], [-0.014, 0.026], [0, 0.058], [0.014, 0.026], [0.034, 0.034], [0.03, 0]];
      mesh.fan(leaf.map(([x, y]): Vector => [x, top + 0.004 + y, 0.022 - abs(x) * 0.5]), crown, 'head', { flip: true, glow: 0.5, mid: accent });
    }
    if (look.ribbon) this.ribbon();
  }

  /** Two ends that fall behind. */
  private ribbon(): void {
    const { accent, panel } = this.who.look.colours;
    for (const side of bothSides) {
      const beads: Bead[] = [
        [0.02 * side, 1.73, -0.09, 0.018],
        [0.04 * side, 1.6, -0.165, 0.02],
        [0.052 * side, 1.42, -0.195, 0.024],
        [0.066 * side, 1.23, -0.215, 0.022],
      ];
      const path = beads.map(([x, y, z, r]): Station => ({
        at: [x, y, z],
        r: [r, 0.004],
        colour: tint(accent, panel, smooth(1.7, 1.1, y) * 0.6),
        joint: hairJoints(y),
      }));
      this.who.mesh.tube(path, { sides: 5, line: 0.003 });
    }
  }

  private buns(): void {
    const { top, who } = this;
    for (const side of bothSides) {
      this.bun(0.07 * side, top - 0.008, -0.03, 0.042);
      const ribbon: Bead[] = [[0.07 * side, top - 0.03, -0.05, 0.012], [0.112 * side, 1.6, -0.06, 0.014], [0.118 * side, 1.45, -0.04, 0.008]];
      who.mesh.tube(
        ribbon.map(([x, y, z, r]): Station => ({ at: [x, y, z], r: [r, 0.004], colour: who.look.colours.accent, joint: 'head' })),
        { sides: 5, line: 0.003 },
      );
    }
  }

  /** Two high loops, as fairies wear them. */
  private loops(): void {
    const { top } = this;
    const loop = [[0.03, 0, -0.03], [0.06, 0.08, -0.035], [0.1, 0.125, -0.04], [0.135, 0.09, -0.045], [0.115, 0.02, -0.045], [0.06, -0.02, -0.04]];
    for (const side of bothSides) this.lock(loop.map(([x, y, z], i) => [x * side, top + y, z, i ? 0.016 : 0.024, 0.015, 'head']), { sides: 6 });
    this.bun(0, top + 0.016, -0.03, 0.03);
    this.flower([0, top + 0.01, 0.035], 0.034, this.who.look.colours.accent);
    this.lock([[0, 1.62, -0.085, 0.07, 0.03], [0, 1.46, -0.125, 0.08, 0.034], [0, 1.28, -0.15, 0.066, 0.028], [0, 1.1, -0.165, 0.006, 0.005]], flowing);
  }

  /** One thick plait: women wear it over the left shoulder, men down the back. */
  private braid(): void {
    const { who } = this;
    const { accent } = who.look.colours;
    const way: Vector[] = who.sex
      ? [[0.05, 1.5, -0.1], [0.105, 1.45, -0.02], [0.115, 1.37, 0.085], [0.1, 1.26, 0.135], [0.088, 1.14, 0.13]]
      : [[0, 1.56, -0.115], [0, 1.44, -0.14], [0, 1.3, -0.16], [0, 1.16, -0.17], [0, 1.02, -0.175]];
    const wisps = Array.from({ length: 9 }, (_, i): Wisp => {
      const far = (i / 8) * 4;
      const from = min(3, Math.floor(far));
      const r = (i % 2 ? 0.019 : 0.029) * (1 - i * 0.04);
      return [...vmix(way[from], way[from + 1], far - from), r, r * 0.85, who.sex ? { head: 1 - smooth(0, 2, i), chest: smooth(0, 2, i) } : undefined];
    });
    this.lock(wisps, { sides: 6 });
    const end = way[4];
    const joint = who.sex ? 'chest' : hairJoints(end[1]);
    const tassel: Station[] = [
      { at: add(end, [0, 0.01, 0]), r: 0.016, colour: accent, joint },
      { at: add(end, [0, -0.02, 0]), r: 0.014, colour: GOLD, next: this.colour, joint },
      { at: add(end, [0, -0.1, 0]), r: 0.004, colour: this.colour, joint },
    ];
    who.mesh.tube(tassel, { sides: 5, line: 0.003 });
    if (who.sex) this.flower(who.headAt(-0.95, 0.5, 0.034), 0.034, accent);
  }

  /** A high horse tail; men let two strands fall over the temples. */
  private tail(): void {
    const { top, who } = this;
    this.band(top - 0.03, -0.055, 0.03, 0.028, who.look.crown ?? GOLD);
    const tail: Wisp[] = [
      [0, top - 0.02, -0.06, 0.024, 0.024, 'head'],
      [0, top + 0.045, -0.1, 0.036, 0.032, 'head'],
      [0, 1.7, -0.18, 0.048, 0.036, { head: 0.5, hair1: 0.5 }],
      [0, 1.5, -0.21, 0.054, 0.036],
      [0, 1.3, -0.205, 0.046, 0.03],
      [0, 1.02, -0.18, 0.005, 0.005],
    ];
    this.lock(tail, flowing);
    if (who.sex) return;
    for (const side of bothSides) {
      const strand: Wisp[] = [
        [0.035 * side, 1.725, 0.09, 0.012, 0.01, 'head'],
        [0.07 * side, 1.68, 0.115, 0.012, 0.01, 'head'],
        [0.086 * side, 1.6, 0.104, 0.002, 0.002, 'head'],
      ];
      this.lock(strand, { sides: 4, line: 0.003 });
    }
  }

  /** Cropped and never combed. */
  private wild(): void {
    const { who } = this;
    for (let i = 0; i < 11; i++) {
      const angle = i * 2.4;
      const t = 0.9 - i * 0.075;
      const root = who.headAt(angle, t, -0.01);
      const end = who.headAt(angle + 0.3, t + 0.06, 0.042);
      const tuft: Station[] = [
        { at: root, r: 0.032, colour: dark(this.colour, 0.8), joint: 'head' },
        { at: vmix(root, end, 0.55), r: 0.024, colour: this.colour, joint: 'head' },
        { at: add(end, [0, 0.012, -0.016]), r: 0.002, colour: this.shine, joint: 'head' },
      ];
      who.mesh.tube(tuft, { sides: 5, up: [0, 1, 0.01], line: 0.003 });
    }
  }

  /** High, with pins. */
  private courtKnot(): void {
    const { top, who } = this;
    const { accent } = who.look.colours;
    this.bun(0, top + 0.018, -0.045, 0.05);
    this.bun(0.042, top + 0.056, -0.05, 0.03);
    this.bun(-0.042, top + 0.056, -0.05, 0.03);
    this.pin(top + 0.03, -0.03, 0.115, GOLD, accent);
    who.mesh.ball([0, top + 0.03, 0.008], [0.018, 0.022, 0.01], accent, 'head', { sides: 6, rows: 4, line: 0.003, glow: 0.5 });
  }
}

/** A height in a beard with its depth, half its width and half its depth; `low`: how far it follows the chest. */
type Tuft = readonly [y: number, z: number, wide: number, deep: number, low: number];
export function beard(who: Person): void {
  const { mesh, look } = who;
  const long = look.beard ?? 0;
  const colour = tint(look.hairColour, look.browColour ?? look.hairColour, 0.3);
  const [, , z] = who.headAt(0, -0.8);
  const short: Tuft[] = [
    [1.5, z - 0.016, 0.046, 0.024, 0],
    [1.455, z - 0.004, 0.044, 0.024, 0],
    [1.425 - long * 0.2, z + 0.004, 0.016, 0.012, 0],
    [1.4 - long * 0.3, z + 0.008, 0.002, 0.002, 0.1],
  ];
  const full: Tuft[] = [
    [1.51, z - 0.02, 0.05, 0.024, 0],
    [1.46, z - 0.002, 0.054, 0.026, 0.1],
    [1.4, z + 0.014, 0.048, 0.022, 0.4],
    [1.3, z + 0.028, 0.034, 0.015, 0.8],
    [1.22 - long * 0.1, z + 0.032, 0.003, 0.003, 1],
  ];
  if (long) {
    const path = (long < 0.3 ? short : full).map(([y, ahead, wide, deep, low]): Station => ({
      at: [0, y, ahead],
      r: [wide, deep],
      colour: dark(colour, 1 - low * 0.12),
      joint: { head: 1 - low * 0.75, chest: low * 0.75 },
    }));
    mesh.tube(path, { sides: 8, up: [0, 0, 1], line: 0.004, glow: 0.2, paint: strands(2, 0.78, 0.3) });
  }
  for (const side of bothSides) {
    const moustache = [[0.004, -0.47, 0.009], [0.026, -0.5, 0.01], [0.044, long ? -0.78 : -0.6, 0.003]];
    const path = moustache.map(([x, t, r]): Station => ({ at: who.onFace(x * side, t, 0.005), r: [r, r * 0.7], colour, joint: 'head' }));
    mesh.tube(path, { sides: 5, line: 0.003, glow: 0.2 });
  }
}
