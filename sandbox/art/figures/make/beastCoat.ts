// What grows on beasts and what they wear: manes, ruffs, stripes, scales, shells; saddles and collars.
import { type BeastBody, type BuildName, SIDE } from './beastBody';
import { LEGS } from './beastMotion';
import { GOLD, PALE, round } from './kit';
import { abs, add, type Colour, cos, cross, dark, floor, mix, mul, norm, PI, sin, smooth, sub, tint, type Vector, vmix } from './math';
import type { Joint, Station, Vertex } from './mesh';
import { bothSides } from './sides';

/** A lock of mane or flame. */
function lock(
  body: BeastBody,
  at: Vector,
  along: Vector,
  long: number,
  wide: number,
  joint: Joint,
  colour: Colour = body.colours.accent,
  tip: Colour = PALE,
): void {
  body.tools.leaf(at, along, long, wide, joint, colour, tip, { line: 0.004 });
}
/** A point at the head, half its sizes counted in x and y. */
const onHead = (body: BeastBody, x: number, y: number, z: number): Vector => add(body.head, mul([x, y, z], body.size));

/**
 * The entries are function declarations, which are hoisted, so both tables can name them above
 * their bodies; as `const` arrows they would throw when the module loads. A beast without an entry
 * is passed over by the `?.` call in coat().
 */
const coats: Partial<Record<BuildName, (body: BeastBody) => void>> = { tiger: stripes, buffalo: curls };
const looks: Partial<Record<BuildName, (body: BeastBody) => void>> = { deer: spots, qilin: flamesAndScales };

export function coat(body: BeastBody): void {
  const { name, look } = body;
  coats[name]?.(body);
  // `look.ruff` adds the mane from brow to shoulders, while the hair round the throat, two lines
  // below, goes by name alone. A tiger whose look sets it therefore wears both.
  if (name === 'wolf' || name === 'qilin' || look.ruff) mane(body);
  if (name === 'fox' || name === 'wolf') cheeks(body);
  if (name === 'fox' || name === 'wolf' || name === 'tiger' || name === 'deer') ruff(body);
  looks[name]?.(body);
  if (look.saddle) saddle(body, look.saddle);
  if (look.collar) collar(body, look.collar);
}

function stripes(body: BeastBody): void {
  const { mesh, z, colours, build } = body;
  const { wide, high } = build.skull;
  for (const side of bothSides) {
    for (let i = 0; i < 8; i++) {
      const at = mix(-z - 0.06, z * 0.95, i / 7);
      // Four rows of two points run down the flank. The half width falls from 0.032 at the back to
      // about 0.0005 at k = 3, so a stripe ends almost in a point while its last two vertices stay
      // apart. Odd and even stripes lean opposite ways along z, and the odd ones reach further
      // down, to 2.05 instead of 1.5. The lift of 0.006 holds them off the fur.
      const rows = [0.04, 0.45, 0.9, i % 2 ? 2.05 : 1.5].map((angle, k) =>
        [-1, 1].map((u): Vertex => ({
          at: body.trunkAt(at + u * 0.032 * (1 - k / 3.05) - angle * 0.03 * (i % 2 ? 1 : -1), side * angle, 0.006),
          colour: colours.dark,
          joint: body.trunkJoints(at),
        })),
      );
      // Taking the angle times -1 mirrors the grid and so reverses its winding; `flip` turns it
      // back on that side, so that both flanks face outwards.
      mesh.grid(rows, { line: 0, flip: side < 0, glow: 0.2 });
    }
    for (const [y, ahead] of [[0.6, 0.04], [0.35, 0]]) {
      const stripe: Station[] = [
        { at: onHead(body, side * wide * 0.62, high * y + 0.035, ahead + 0.02), r: [0.012, 0.004], colour: colours.dark, joint: 'head' },
        { at: onHead(body, side * wide * 1.02, high * (y - 0.35), ahead - 0.01), r: 0.002, colour: colours.dark, joint: 'head' },
      ];
      mesh.tube(stripe, { sides: 4, line: 0 });
    }
    for (const low of [0, 0.5]) {
      // The second tuft, at low = 0.5, starts 0.04 lower in head units and hangs more steeply: its
      // y is -0.75 before norm(), against -0.45 for the first.
      const along = norm([side * 0.8, -0.45 - low * 0.6, -0.15]);
      lock(body, onHead(body, side * wide * 0.85, -0.03 - low * 0.08, 0), along, 0.12, 0.035, 'head', colours.belly, '#ffffff');
    }
  }
  // Each row holds how far down the bone the stripe sits, its radius in leg thicknesses, and 1 for
  // the shin or 0 for the upper leg. The 0.092 repeats the tiger's `leg` in `builds`: change both
  // together, or the stripes sink into the legs or float off them.
  for (const leg of LEGS)
    for (const [t, r, isLow] of [
      [0.25, 1.35, 0],
      [0.62, 1.2, 0],
      [0.2, 0.92, 1],
      [0.6, 0.76, 1],
    ])
      legStripe(body, leg, t, 0.092 * r, isLow === 1);
}
function legStripe(body: BeastBody, leg: (typeof LEGS)[number], t: number, r: number, isLow: boolean): void {
  const joint = `${leg}_${isLow ? 'shin' : 'leg'}`;
  // The stripe sits at `t` of the way from its own joint to the next one down: leg to shin, or
  // shin to foot.
  const [x, y, z] = vmix(body.placeOf(joint), body.placeOf(`${leg}_${isLow ? 'foot' : 'shin'}`), t);
  const side = leg[1] === 'l' ? 1 : -1;
  // Hind thighs are deeper from front to back than the other parts, as in legOf(), so a band there
  // needs a factor of 1.5 to lie outside them.
  const deep = r * (leg[0] === 'b' && !isLow ? 1.5 : 1.15);
  // Angle 0 points away from the body, and the band stops at 1.25 on either side, so it covers the
  // outer face alone. Its half height shrinks from 0.0208 in the middle to 0.0008 at the ends, and
  // the sine term sets the front end lower than the rear.
  const rows = [-1, 1].map((u) =>
    [-1.25, -0.6, 0, 0.6, 1.25].map((a): Vertex => ({
      at: [x + side * (r + 0.006) * cos(a), y + u * 0.016 * (1.3 - abs(a)) - 0.02 * sin(a), z + (deep + 0.006) * sin(a)],
      colour: body.colours.dark,
      joint,
    })),
  );
  body.mesh.grid(rows, { line: 0, flip: side > 0, glow: 0.1 });
}

/** On a buffalo's brow and neck, with a ring through its nose. */
function curls(body: BeastBody): void {
  const { colours, shape, z, build } = body;
  const crown = add(body.head, [0, build.skull.high * 0.8 * body.size, 0.03]);
  const withers: Vector = [0, shape.high + shape.girth[1] * 0.98, z * 0.75];
  for (let i = 0; i < 9; i++) {
    // Nine locks make three rows of three: `t` is 0, 0.5 or 1 from brow to withers, and `u` is -1,
    // 0 or 1 across. For i = 5 that gives t = 0.5 and u = 1, a lock on the neck 0.06 to one side.
    const t = floor(i / 3) / 2;
    const u = (i % 3) - 1;
    const joint = t < 0.4 ? 'head' : t < 0.8 ? 'neck' : 'chest';
    const root = add(vmix(crown, withers, t), [u * 0.06, -abs(u) * 0.02, 0]);
    lock(body, root, norm([u * 0.5, 0.1, -1]), 0.17, 0.05, joint, colours.dark, tint(colours.dark, colours.belly, 0.5));
  }
  const ring = Array.from({ length: 8 }, (_, i): Station => {
    // The angle runs from -135 to 135 degrees with 0 at the lowest point, which leaves a quarter
    // of the circle open at the top, towards the nose.
    const angle = (i / 7) * PI * 1.5 - PI * 0.75;
    return { at: onHead(body, 0.042 * sin(angle), -0.15 - 0.042 * cos(angle), 0.1 + build.skull.snout * 0.86), r: 0.008, colour: GOLD, joint: 'head' };
  });
  // The ring lies flat in x and y, so z is at right angles to its path all the way round and can
  // serve as `up` throughout.
  body.mesh.tube(ring, { sides: 5, up: [0, 0, 1], line: 0.004 });
}

/** From the brow to the shoulders. */
function mane(body: BeastBody): void {
  const { shape, z, colours, build, look } = body;
  const isFire = body.name === 'qilin';
  const colour = look.mane ?? colours.accent;
  const last = isFire ? 6 : 4;
  const crown = add(body.head, [0, build.skull.high * 0.75 * body.size, -0.01]);
  const withers: Vector = [0, shape.high + shape.girth[1] * 0.9, z * 0.55];
  for (let i = 0; i <= last; i++) {
    const t = i / last;
    const root = vmix(crown, withers, t);
    // The joint must follow the root's place between head and shoulders, or locks would come away
    // from the neck as it bends. A mane of five rows has t = 0 and 0.25 on the head, 0.5 on
    // `neck2`, 0.75 on `neck` and 1 on the chest.
    const joint = t < 0.3 ? 'head' : t < 0.6 ? 'neck2' : t < 0.85 ? 'neck' : 'chest';
    // Odd rows have two locks and even rows three, so the locks of one row cover the gaps of the
    // next: 13 in five rows, 18 in a qilin's seven.
    for (const u of i % 2 ? [-1, 1] : [0, -1.6, 1.6]) {
      const long = (isFire ? 0.24 : 0.17) * (1 - 0.2 * abs(t - 0.4));
      const tip = isFire ? PALE : tint(colour, '#ffffff', 0.4);
      lock(body, add(root, [u * 0.034, -abs(u) * 0.028, 0]), norm([u * 0.32, 0.32, -1]), long, 0.04, joint, colour, tip);
    }
  }
}

function cheeks(body: BeastBody): void {
  for (const side of bothSides) {
    for (const low of [0, 1]) {
      const root = onHead(body, side * body.build.skull.wide * 0.8, -0.03 - low * 0.02, 0.02);
      lock(body, root, norm([side * 0.9, -0.5 - low * 0.4, -0.35]), 0.09, 0.028, 'head', body.colours.belly, '#ffffff');
    }
  }
}

/** Longer hair round the throat. */
function ruff(body: BeastBody): void {
  const { head, neck, neckHalf, colours, shape } = body;
  const [wide, high] = shape.girth;
  const along = norm(sub(head, neck));
  // With SIDE pointing along -x, this gives the direction at right angles to the neck on its upper
  // side. The minus before the cosine below then puts angle 0 at the throat, and larger angles
  // climb towards the nape.
  const up = cross(SIDE, along);
  const isShort = body.name === 'deer' || body.name === 'tiger';
  for (const ring of isShort ? [0] : [0, 1]) {
    for (let i = 0; i < 11; i++) {
      // The second ring is turned by half a step, so its locks fall between those of the first. A
      // short ruff spans 1.1 PI with one ring and leaves the nape bare.
      const angle = ((i + ring * 0.5) / 11 - 0.5) * PI * (isShort ? 1.1 : 1.75);
      const out = add([sin(angle), 0, 0], mul(up, -cos(angle)));
      // `up` has no x part, so x goes with the neck's half width, and y and z with its half
      // height. The factor 0.8 keeps the roots within those half sizes, so no gap shows beneath
      // the hair.
      const root = add(vmix(neck, head, 0.3 + ring * 0.32), [out[0] * neckHalf[0] * 0.8, out[1] * neckHalf[1] * 0.8, out[2] * neckHalf[1] * 0.8]);
      const direction = norm(add(mul(out, 0.55), add(mul(along, -0.75), [0, -0.25, 0])));
      const long = high * (isShort ? 0.75 : 1) * (0.75 + 0.35 * cos(angle));
      const colour = tint(colours.belly, colours.fur, smooth(0.3, 1, abs(angle) / 2.4) * 0.85);
      lock(body, root, direction, long, wide * 0.3, ring ? 'neck2' : { chest: 0.5, neck: 0.5 }, colour, tint(colours.belly, '#ffffff', 0.4));
    }
  }
}

function spots(body: BeastBody): void {
  const { z } = body;
  for (const side of bothSides) {
    for (let i = 0; i < 9; i++) {
      // The first five spots lie at angle 0.6, the other four at angle 1 and 0.05 further forward,
      // so the two rows are staggered.
      const isLow = i > 4;
      const angle = side * (isLow ? 1 : 0.6);
      const at = body.trunkAt(mix(-z, z * 0.6, (i % 5) / 4) + (isLow ? 0.05 : 0), angle, 0.005);
      // The same place lifted to 0.03, less the one lifted to 0.005, gives the way out of the
      // body. Crossing z with it yields a direction that runs round the trunk, so the spot lies
      // flat on the hide.
      const across = norm(cross([0, 0, 1], norm(sub(body.trunkAt(at[2], angle, 0.03), at))));
      const rim = round(6, (angle) => add(at, add(mul(across, 0.017 * cos(angle)), [0, 0, 0.02 * sin(angle)])));
      // `across` is built from the outward direction, so the rim turns the same way as seen from
      // outside on both flanks, and no side needs a flip.
      body.mesh.fan(rim, '#fff6e2', body.trunkJoints(at[2]), { flip: false, glow: 0.3 });
    }
  }
}

/** A qilin's: fire at its heels, a beard, scales. */
function flamesAndScales(body: BeastBody): void {
  const { mesh, z, colours } = body;
  for (const leg of LEGS) {
    const foot = body.placeOf(`${leg}_foot`);
    for (const u of [-0.5, 0.5]) lock(body, add(foot, [0, -foot[1] * 0.25, -0.04]), norm([u, 0.55, -0.9]), 0.19, 0.04, `${leg}_foot`);
  }
  // The beard hangs on `jaw` and not on `head`, so it moves with the mouth.
  for (const u of [-0.4, 0, 0.4]) lock(body, onHead(body, u * 0.04, -0.075, 0.12), norm([u, -1, -0.1]), 0.13, 0.026, 'jaw');
  for (const side of bothSides) {
    for (let row = 0; row < 3; row++) {
      for (let i = 0; i < 7; i++) {
        const at = mix(-z - 0.02, z * 0.8, i / 6) + (row % 2) * 0.05;
        const angle = 0.5 + row * 0.42;
        // A diamond whose side corners lie 0.05 * 3.4 = 0.17 radians from its middle. The middle
        // row is shifted 0.05 along z, which sets its scales between those above and below.
        const rim = [[0, 0.05], [0.05, 0], [0, -0.045], [-0.05, 0]].map(([turn, far]) => body.trunkAt(at + far, side * (angle + turn * 3.4), 0.005));
        mesh.fan(rim, tint(colours.dark, colours.fur, 0.35), body.trunkJoints(at), { flip: side < 0, mid: tint(colours.fur, PALE, 0.45), glow: 0.2 });
      }
    }
  }
}

/** Of plates in rows, with golden seams; the neck comes out of it. */
export function shell(body: BeastBody): void {
  const { mesh, shape, z, colours, throat } = body;
  const { fur, belly, accent } = colours;
  const { high } = shape;
  const middle = 0;
  const inTurns = (i: number): Colour => (i % 2 ? accent : dark(accent, 0.6));
  const ring = (y: number, wide: number, deep: number, colour: Colour | ((i: number) => Colour)): Vertex[] =>
    Array.from({ length: 24 }, (_, j) => {
      // Each of the twelve plates has two vertices of its own: j = 1 and j = 2 share one place but
      // belong to plates 0 and 1, so colours change sharply at the edge instead of blending.
      // Twelve is even, so the two colours still alternate where the ring closes.
      const i = j >> 1;
      const angle = ((i + (j % 2)) / 12) * 2 * PI;
      return { at: [wide * sin(angle), high + y, middle + deep * cos(angle)], colour: typeof colour === 'function' ? colour(i) : colour, joint: 'spine' };
    });
  // Rings run from the top down to the belly. Two rings of equal size differ in colour alone and
  // make a sharp edge, which is how the golden seams stay crisp. The first and last have no radius
  // and close the shell. As every ring hangs on `spine`, it moves as one stiff piece.
  const rows = [
    ring(0.36, 0, 0, tint(accent, PALE, 0.5)),
    ring(0.345, 0.13, 0.16, inTurns),
    ring(0.345, 0.13, 0.16, GOLD),
    ring(0.335, 0.145, 0.175, GOLD),
    ring(0.335, 0.145, 0.175, inTurns),
    ring(0.25, 0.29, 0.35, (i) => dark(inTurns(i + 1), 0.95)),
    ring(0.25, 0.29, 0.35, GOLD),
    ring(0.235, 0.302, 0.365, GOLD),
    ring(0.235, 0.302, 0.365, inTurns),
    ring(0.08, 0.4, 0.49, (i) => dark(inTurns(i), 0.8)),
    ring(0.08, 0.4, 0.49, GOLD),
    ring(0.03, 0.44, 0.53, PALE),
    ring(-0.02, 0.43, 0.52, dark(GOLD, 0.6)),
    ring(-0.06, 0.36, 0.45, belly),
    ring(-0.17, 0.26, 0.36, dark(belly, 0.7)),
    ring(-0.18, 0, 0, belly),
  ];
  mesh.grid(rows, { wrap: true, flip: true, line: 0.009 });
  const neck: Station[] = [
    { at: [0, high - 0.05, z], r: [0.1, 0.09], colour: fur, joint: 'chest' },
    { at: throat[0], r: 0.085, colour: fur, joint: { chest: 0.3, neck: 0.7 } },
    { at: throat[1], r: 0.08, colour: fur, joint: 'neck2' },
    { at: add(body.head, [0, 0.01, 0]), r: 0.07, colour: fur, joint: 'head' },
  ];
  mesh.tube(neck, { sides: 9, side: SIDE, paint: body.fur });
}

/** A cloth with golden edges, and on it the seat; a turtle carries only the cloth. */
function saddle(body: BeastBody, colour: Colour): void {
  const { mesh, shape } = body;
  const isTurtle = body.name === 'turtle';
  const place = (z: number, angle: number, off: number): Vector =>
    isTurtle ? [sin(angle) * 0.42, shape.high + 0.1 + cos(angle) * 0.27 * (1 - z * z * 2) + off, z] : body.trunkAt(z, angle, off);
  // The doubled values -0.21, 0.17 and 1.36 put two vertices in one place, one golden and one of
  // cloth, so the border ends sharply. The colour test counts on these indices: add a row or
  // column and its limits must move too.
  const cloth = [-0.24, -0.21, -0.21, -0.08, 0.06, 0.17, 0.17, 0.2].map((z, i) =>
    [-1.5, -1.36, -1.36, -0.9, -0.45, 0, 0.45, 0.9, 1.36, 1.36, 1.5].map((angle, j): Vertex => ({
      at: place(z * (shape.long / 0.8), angle, 0.014 + 0.012 * Number(abs(angle) < 0.5)),
      colour: i < 2 || i > 5 || j < 2 || j > 8 ? GOLD : tint(colour, dark(colour, 0.5), abs(angle) / 1.6),
      joint: body.trunkJoints(z),
    })),
  );
  mesh.grid(cloth, { flip: true, line: 0.006 });
  if (isTurtle) return;
  // The second number is how far the seat rises at its middle line: 0.05 behind, 0.06 in front,
  // 0.014 between, which makes a hollow. With its base of 0.03 it stays above the cloth, whose
  // lift is at most 0.026.
  const seat = [[-0.15, 0.05], [-0.1, 0.03], [0, 0.014], [0.09, 0.03], [0.13, 0.06]].map(([z, high], i) =>
    [-0.75, -0.4, 0, 0.4, 0.75].map((angle): Vertex => ({
      at: place(z, angle, 0.03 + high * cos(angle)),
      colour: i === 0 || i === 4 ? PALE : dark(colour, 0.55),
      joint: body.trunkJoints(z),
    })),
  );
  mesh.grid(seat, { flip: true, line: 0.006 });
}

/** With a bell. */
function collar(body: BeastBody, colour: Colour): void {
  const { mesh, throat, neckHalf } = body;
  // These are the weights trunk() gives its station at `throat[0]`, so the collar follows the neck
  // there without sliding through it.
  const joint = { chest: 0.35, neck: 0.65 };
  const [wide, high] = [neckHalf[0] * 1.1, neckHalf[1] * 1.06];
  const along = norm(sub(body.head, body.neck));
  const band = [-0.028, -0.02, 0.02, 0.028].map((far, i): Station => {
    const off = i % 3 ? 0.012 : 0.006;
    return { at: add(throat[0], mul(along, far)), r: [wide + off, high + off], colour: i % 3 ? colour : GOLD, joint };
  });
  mesh.tube(band, { sides: 12, side: SIDE, line: 0.004, open: true });
  // cross(SIDE, along) points to the upper side of the neck, so the negative length hangs the bell
  // below the throat, just past the band.
  mesh.ball(add(throat[0], mul(cross(SIDE, along), -high - 0.035)), [0.034, 0.036, 0.034], GOLD, joint, { sides: 8, rows: 5, line: 0.005 });
}
