// What falls from the belt: skirts, coats, hems and the bands before them.
import { GOLD, PALE } from './kit';
import { abs, clamp, type Colour, cos, dark, max, mix, PI, sin, smooth, tint, type Vector, vmix } from './math';
import type { Joint, Vertex } from './mesh';
import { INK, type Person, skirtJoints } from './peopleMeasures';

const hems = { robe: [0.085, 0.035], gown: [0.03, 0.03], coat: [0.085, 0.04], tunic: [0.5, 0.5], short: [0.62, 0.62], none: [0, 0] };
/** Half the width of the panel in front, as an angle. */
const panels = { robe: 0.24, gown: 0.2, coat: 0.46, tunic: 0.2, short: 0, none: 0 };
/** Of the gold beside the panel. */
const EDGE = 0.055;

interface Column {
  angle: number;
  zone: 'panel' | 'gold' | 'main';
  /** From the valley of a fold, 0, to its ridge, 1. */
  fold: number;
}
type Kind = 'cloth' | 'gold' | 'band' | 'teeth';
interface Row {
  y: number;
  kind: Kind;
  /** Goes up and down from fold to fold. */
  isSawn?: boolean;
}

/** The measures of one skirt. */
interface Cut {
  top: number;
  hem: number;
  /** Height of the woven border. */
  border: number;
  wide: number;
  isShort: boolean;
  columns: Column[];
  /** Where the cloth has rows. */
  heights: number[];
}

/**
 * `cutOf` sets the measures and `netOf` makes the cloth from them. The lozenges are read off that
 * very net, so they need it first; pendants and the upper layer ask `skirtAt` again and lie
 * outside the cloth by margins of their own.
 */
export function skirt(who: Person): void {
  const { look } = who;
  if (look.cut === 'none') return;
  const cut = cutOf(who);
  const net = netOf(who, cut);
  who.mesh.grid(net, { wrap: true, flip: true });
  if (look.motif) lozenges(who, cut, net);
  if (look.cut !== 'short' && !look.plain) pendants(who, cut);
  if (look.cut === 'coat' || look.cut === 'gown') upperLayer(who, cut);
}

function cutOf({ look, sex, skirtGirth }: Person): Cut {
  const isGown = look.cut === 'gown';
  const isShort = look.cut === 'tunic' || look.cut === 'short';
  const hem = look.hem ?? hems[look.cut][sex];
  const border = look.torn ? 0.03 : isShort ? 0.07 : 0.095;
  const top = isGown ? 1.09 : 1;
  // `heights` leaves out cloth rows that would crowd the border: a tunic with its hem at 0.5 and a
  // border of 0.07 keeps those above 0.63, which are 1, 0.88 and 0.68.
  return {
    top,
    hem,
    border,
    wide: (isGown ? 1.04 : 1) * skirtGirth,
    isShort,
    columns: columnsOf(panels[look.cut], isShort ? 16 : 22),
    heights: [top, 0.88, 0.68, 0.46, 0.24].filter((y) => y > hem + border + 0.06),
  };
}

function columnsOf(panel: number, folds: number): Column[] {
  const column = (angle: number, zone: Column['zone'], fold: number): Column => ({ angle, zone, fold });
  // Without a panel the columns share the circle evenly. `folds` must be even, so that valley and
  // ridge still take turns where the last column meets the first.
  if (!panel) return Array.from({ length: folds }, (_, i) => column((i / folds) * 2 * PI, 'main', i % 2));
  const columns = [
    column(-panel, 'panel', 0.35),
    column(0, 'panel', 1),
    column(panel, 'panel', 0.35),
    column(panel, 'gold', 0.6),
    column(panel + EDGE, 'gold', 0.6),
  ];
  // One column more than `folds`, so that the cloth begins and ends in a valley against the gold.
  // Where zones meet, two columns share an angle, one in each colour, which keeps the edge sharp.
  for (let i = 0; i <= folds; i++) columns.push(column(panel + EDGE + ((2 * PI - 2 * panel - 2 * EDGE) * i) / folds, 'main', i % 2));
  return [...columns, column(2 * PI - panel - EDGE, 'gold', 0.6), column(2 * PI - panel, 'gold', 0.6)];
}

/** Below the cloth a woven border: gold thread, a dark band with saw teeth like those of the bronze drum, gold thread. */
function rowsOf({ look }: Person, { hem, border, heights }: Cut): Row[] {
  const row = (y: number, kind: Kind, isSawn?: boolean): Row => ({ y, kind, isSawn });
  const cloth = [...heights.map((y) => row(y, 'cloth')), row(hem + border, 'cloth')];
  if (look.torn) return [...cloth, row(hem, 'cloth')];
  if (look.plain) return [...cloth, row(hem + border, 'band'), row(hem, 'band')];
  const thread = hem + border - 0.013;
  // Two rows lie here, one of the band and one of the teeth, and `netOf` shifts both alike, so the
  // zigzag between the colours has no gap. With a hem of 0.085 and a border of 0.095 it is at
  // 0.1325.
  const middle = hem + border * 0.5;
  return [
    ...cloth,
    row(hem + border, 'gold'),
    row(thread, 'gold'),
    row(thread, 'band'),
    row(middle, 'band', true),
    row(middle, 'teeth', true),
    row(hem + 0.014, 'teeth'),
    row(hem + 0.014, 'gold'),
    row(hem, 'gold'),
  ];
}

function netOf(who: Person, cut: Cut): Vertex[][] {
  const { look, sex } = who;
  const { top, hem, border, wide } = cut;
  const paint = painterOf(who, cut);
  return rowsOf(who, cut).map(({ y, kind, isSawn }) =>
    cut.columns.map(({ angle, zone, fold }) => {
      const [rx, rz] = who.skirtAt(y);
      const t = smooth(top - 0.04, 0.45, y);
      // Folds deepen from nothing near the top to full depth at 0.45: there a woman's ridge stands
      // 0.11 * 0.45, about 5 per cent, out and a valley 6 per cent in. The panel lies a little
      // deeper.
      const r = wide * (1 + (sex ? 0.11 : 0.09) * (fold - 0.55) * t) - (zone === 'panel' ? 0.012 * t : 0);
      const rag = look.torn && y < hem + 0.1 ? look.torn * (0.5 + 0.5 * sin(angle * 13)) * 0.16 : 0;
      // With a border of 0.095 a ridge goes up by 0.019 and a valley down by 0.0152, which stays
      // between the gold threads; the upright gold beside the panel is left straight.
      const tooth = isSawn && zone !== 'gold' ? (fold > 0.5 ? 0.02 : -0.016) * border * 10 : 0;
      const step = y < 0.3 ? 0.022 * max(0, cos(angle)) : 0;
      return { at: [rx * r * sin(angle), y + (rag + tooth) + step, rz * r * cos(angle)], colour: paint(zone, kind, y, fold), joint: skirtJoints(angle, y) };
    }),
  );
}

function painterOf(who: Person, { top, hem }: Cut): (zone: Column['zone'], kind: Kind, y: number, fold: number) => Colour {
  const { main, fade, panel } = who.look.colours;
  const band = tint(panel, INK, 0.12);
  const teeth = who.woven();
  return (zone, kind, y, fold) => {
    const t = clamp((top - y) / (top - hem));
    const shade = 1.06 - 0.5 * (1 - fold) * smooth(0, 0.35, t);
    // Asked first, so gold columns stay gold through every row and gold rows through every column.
    if (kind === 'gold' || zone === 'gold') return dark(tint(GOLD, PALE, 0.35 * fold), 0.7 + 0.3 * shade);
    if (kind === 'band') return dark(zone === 'panel' ? fade : band, shade);
    if (kind === 'teeth') return dark(teeth, 0.4 + 0.6 * shade);
    return dark(zone === 'panel' ? tint(panel, dark(panel, 0.5), t) : tint(main, fade, smooth(0.25, 1, t)), shade);
  };
}

/** Woven lozenges on the ridges of the folds; they lie on the net, so they bend with it. */
function lozenges({ mesh, look }: Person, { columns, heights }: Cut, net: readonly Vertex[][]): void {
  const rim = tint(look.colours.accent, GOLD, 0.5);
  const ridges = columns.flatMap(({ zone, fold }, i) => (zone === 'main' && fold === 1 ? [i] : []));
  ridges.forEach((column, i) => {
    // Starts at row 2 or 1 by turns, so lozenges on neighbouring ridges are staggered: five
    // heights give rows 2 and 4, then 1 and 3. This counts on the net beginning with the rows of
    // `heights` and having at least one more, so that the rows above and below exist.
    for (let row = 2 - (i % 2); row < heights.length; row += 2) {
      const middle = net[row][column];
      const corners = [
        between(middle, net[row - 1][column], 0.17),
        between(middle, net[row][(column + 1) % columns.length], 0.36),
        between(middle, net[row + 1][column], 0.17),
        between(middle, net[row][column - 1], 0.36),
      ];
      const outline = corners.map((corner) => ({ ...lifted(corner, 0.005), colour: rim }));
      // The second row is the middle four times over, which closes the outline into four
      // triangles; it is raised 0.002 more than the rim.
      mesh.grid([outline, outline.map(() => ({ ...lifted(middle, 0.007), colour: PALE }))], { wrap: true, flip: true, line: 0, glow: 0.3 });
    }
  });
}
type Spot = Pick<Vertex, 'at' | 'joint'>;
function between(a: Spot, b: Spot, t: number): Spot {
  // A joint can also be a bare name, as on hats. The cast holds because the net's points carry the
  // records of weights from `skirtJoints`; a name missing from one of them counts as 0.
  const [from, to] = [a.joint, b.joint] as Readonly<Record<string, number>>[];
  const names = new Set([...Object.keys(from), ...Object.keys(to)]);
  const joint: Joint = Object.fromEntries([...names].map((name) => [name, mix(from[name] ?? 0, to[name] ?? 0, t)]));
  return { at: vmix(a.at, b.at, t), joint };
}
/**
 * Scales outward from the axis rather than along the surface's normal: at 0.2 from the axis the
 * point moves by `off`, further out by more.
 */
const lifted = ({ at: [x, y, z], joint }: Spot, off: number): Spot => ({ at: [x * (1 + off / 0.2), y, z * (1 + off / 0.2)], joint });

/** What hangs at the belt: women have two thin bands, men a jade ring with a tassel, before a tunic also a broad band. */
function pendants(who: Person, cut: Cut): void {
  const { sash, accent, panel } = who.look.colours;
  if (who.sex) {
    strip(who, cut, 0.02, 0.5, 0.012, tint(sash, accent, 0.35), 0.01);
    strip(who, cut, -0.022, 0.4, 0.012, tint(sash, accent, 0.35), 0.01);
    return;
  }
  if (cut.isShort) strip(who, cut, 0, 0.34, 0.04, dark(panel, 0.8), 0.03);
  const angle = 0.62;
  const place = (y: number): Vector => {
    const [rx, rz] = who.skirtAt(y);
    return [(rx * cut.wide + 0.03) * sin(angle), y, (rz * cut.wide + 0.03) * cos(angle)];
  };
  // Height, radius, colour, and the height whose joints carry the bead.
  const beads = [
    [1, 0.005, accent, 1],
    [0.9, 0.005, accent, 0.9],
    [0.885, [0.026, 0.007], '#d8f4e4', 0.9],
    [0.85, [0.026, 0.007], '#6fc4a8', 0.86],
    [0.835, 0.008, GOLD, 0.84],
    [0.7, [0.017, 0.009], accent, 0.7],
  ] as const;
  who.mesh.tube(beads.map(([y, r, colour, hangsAt]) => ({ at: place(y), r, colour, joint: skirtJoints(angle, hangsAt) })), { sides: 6, line: 0.003 });
}

/** A hanging band of cloth in front, so long and half as wide, with a tip. */
function strip(who: Person, { top, wide }: Cut, x: number, long: number, half: number, colour: Colour, tip: number): void {
  // A height not below the one before it is dropped, so rows do not double back. With the lengths
  // used here, 0.34 to 0.5, all five remain.
  const heights = [top - 0.01, 0.86, 0.72, top - long, top - long - 0.045].filter((y, i, all) => !i || y < all[i - 1]);
  const rows = heights.map((y, i) => {
    const isTip = i === heights.length - 1;
    const z = who.skirtAt(y)[1] * wide * (1 + 0.05 * smooth(1, 0.45, y)) + 0.014;
    return [-1, -0.7, -0.7, 0.7, 0.7, 1].map((side, j): Vertex => ({
      at: [x * (1 + 1.1 * (1 - y)) + side * half * (1 + 0.35 * (1 - y)), y - (isTip ? (1 - abs(side)) * tip : 0), z],
      colour: isTip ? PALE : j % 5 ? colour : GOLD,
      joint: skirtJoints(x * 8, y),
    }));
  });
  who.mesh.grid(rows, { line: 0, flip: true });
}

/** A short upper layer round the hips, open in front. */
function upperLayer(who: Person, { top, wide }: Cut): void {
  const { panel, accent } = who.look.colours;
  const last = 18;
  const rows = [top, 0.92, 0.82, 0.73, 0.73, 0.705].map((y, i) =>
    Array.from({ length: last + 1 }, (_, q): Vertex => {
      const isRim = q === 0 || q === last;
      // Columns 1 to 17 go from 0.42 to 2 * PI - 0.42; the first and the last lie 0.06 beyond
      // them, at 0.36 and 2 * PI - 0.36, and make the gold rim.
      const angle = 0.42 + (2 * PI - 0.84) * clamp((q - 1) / 16) - (q ? 0 : 0.06) + (q === last ? 0.06 : 0);
      const [rx, rz] = who.skirtAt(y);
      const low = smooth(1, 0.7, y);
      const r = wide * 1.1 + 0.075 * low + 0.03 * low * ((q % 2) - 0.5);
      // Tilts the layer: at full `low` the front rises by 0.05 and the back sinks by 0.16 - 0.05 =
      // 0.11.
      const drop = (0.16 * smooth(1, -1, cos(angle)) - 0.05) * low;
      return {
        at: [rx * r * sin(angle), y - drop, rz * r * cos(angle)],
        colour: i > 3 || isRim ? GOLD : dark(tint(panel, accent, 0.3 * (1 - i / 3)), q % 2 ? 1.04 : 1 - 0.12 * i),
        joint: skirtJoints(angle, y),
      };
    }),
  );
  who.mesh.grid(rows, { flip: true, line: 0 });
}
