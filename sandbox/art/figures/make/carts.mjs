// Carts of the road, from one of bamboo to one with a dragon's head. They stand at zero and roll along +z.
import { add, norm, sin, cos, PI, abs, tint, dark } from './math';
import { Mesh } from './mesh';
import { turned } from './turned';
import { GOLD, JADE, PALE, kit } from './kit';

/**
 * `T` is a full turn, and `SIDES` mirrors a part by multiplying its x.
 */
const T = 2 * PI, WOOD = '#8a5a38', IRON = '#4d5766', SIDES = [1, -1];

/** A cart on one axle with wheels of that size; `build` puts on it what it is. */
function cart(name, R, wheel, build) {
  // Body and wheels both hang from the root at the height of the axle, so the body can rock or tip
  // over without taking the wheels along. In `roll`, `k` is how many turns the wheels make in a
  // clip and `b` how far the body jolts; `abs` keeps the jolts upward, four in each clip. With
  // both at 0 the cart stands still.
  const j = [['root', null, [0, 0, 0]], ['body', 'root', [0, R, 0]], ['wheels', 'root', [0, R, 0]]], roll = (k, b) => u => ({ wheels: [T * u * k, 0, 0], 'body+': [0, b * abs(sin(T * u * 2)), 0], body: [b * sin(T * u * 2), 0, 0] });
  // `hurt` and `head` hang from the body and so follow it when it tips in `die`. The joints in `j`
  // also name those of the mesh, so every `joint` given to a surface must be one of these three.
  const motion = turned(name, j, [['hurt', 'body', [0, .8, 0]], ['head', 'body', [0, 1.7, 0]]], {
    stand: [2, 4, roll(0, 0)], run: [1.2, 16, roll(1, .02), { speed: 2 }], hurt: [.4, 14, { body: [[.1, [0, 0, .1]], [.25, [0, 0, -.06]]] }],
    die: [1.1, 14, { 'body+': [[.5, [.2, .05, 0]], [1.1, [.25, .05, 0]]], body: [[.5, [0, 0, -.6]], [.8, [0, 0, -1]], [1.1, [0, 0, -.95]]] }, { home: false }], appear: [.8, 14, { 'body+': [[0, [0, .5, 0]], [.35, [0, -.03, 0]], [.5, [0, .03, 0]]] }, { from: false }],
  }), m = new Mesh(j.map(q => q[0])), K = kit(m), { rim, spoke, hub = GOLD, spokes = 4, thick = .045, far = .58, glow = .2 } = wheel;
  // The axle ends at the middle of each wheel and turns with them.
  m.tube([-far, far].map(x => ({ at: [x, R, 0], r: .04, colour: dark(spoke, .6), joint: 'wheels' })), { sides: 6, up: [0, 1, 0] });
  for (const s of SIDES) {
    // Radius and thickness add up to `R`, so the rim just touches the ground at y = 0. Every third
    // piece is lighter, which lets one see the wheel turn.
    K.ring([s * far, R, 0], R - thick, thick, i => i % 3 ? rim : tint(rim, '#ffffff', .25), 'wheels', { a: [0, 1, 0], b: [0, 0, 1], steps: 24, line: .008, glow });
    // Each bar goes right across the wheel, so angles cover only half a turn: 4 spokes look like 8
    // arms, 3 like 6.
    for (let i = 0; i < spokes; i++) { const a = i / spokes * PI, d = [0, (R - thick) * cos(a), (R - thick) * sin(a)]; m.tube([add([s * far, R, 0], d), add([s * far, R, 0], d.map(x => -x))].map(p => ({ at: p, r: .024, colour: spoke, joint: 'wheels' })), { sides: 5, up: [1, 0, 0], line: .005 }); }
    m.ball([s * (far + .03), R, 0], [.06, .085, .085], u => tint(hub, '#ffffff', .25 * (u + 1) / 2), 'wheels', { sides: 8, rows: 5 });
  }
  // Comes last and adds to the mesh that already has wheels; `build` is to use the joint 'body'
  // for whatever should rock with the cart.
  build(m, K);
  return { mesh: m, motion, scale: 1 };
}

/** Two shafts to pull it by. */
const shafts = (K, y, z, col, grip) => { for (const s of SIDES) K.horn([[s * .32, y, z, .03], [s * .3, y + .04, z + .5, .03], [s * .24, y + .12, z + .78, .026]], 'body', col, { up: [0, 1, 0], plain: 1 }); K.horn([[-.3, y + .12, z + .74, .026], [.3, y + .12, z + .74, .026]], 'body', grip, { up: [0, 1, 0], plain: 1 }); };
/**
 * The ball reaches 0.08 r below `y`, so a sack sinks a little into what it stands on and leaves no
 * gap. Of the three rings at its neck the lowest is the red band, the middle one pinches, and the
 * top one opens again.
 */
const sack = (m, x, y, z, r, col) => { m.ball([x, y + r * .7, z], [r, r * .78, r], u => tint(dark(col, .75), col, (u + 1) / 2), 'body', { sides: 9, rows: 6, line: .008 }); m.tube([[.6, .3], [.72, .14], [.84, .26]].map(([h, k]) => ({ at: [x, y + r * (h + .72), z], r: r * k, colour: h > .7 ? tint(col, '#ffffff', .2) : '#a83a2a', joint: 'body' })), { sides: 7, up: [0, 0, 1], line: .005 }); };
/**
 * Half as wide as `a` says on each side, and 1.5 a high. Only the corner posts use `x` and `z`,
 * the box itself is built around zero; that is why callers pass 0 for both and shift the whole
 * crate with `at`.
 */
const crate = (K, x, y, z, a, col, band = IRON) => { K.hollow([[y, a * .98, a * .98, dark(col, .7)], [y, a, a, col], [y + a * 1.5, a, a, tint(col, '#ffffff', .08)], [y + a * 1.5, 0, 0, tint(col, '#ffffff', .16)]].map(([h, p, q, c]) => [h, p, q, c]), 'body', { power: .12 }); for (const s of SIDES) for (const t of SIDES) K.horn([[x + s * a, y, z + t * a, .018], [x + s * a, y + a * 1.5, z + t * a, .018]], 'body', band, { sides: 4, plain: 1, up: [0, 0, 1] }); };
/** Moves what `make` builds. */
const at = (m, x, z, make) => { const k = m.points.length; make(); for (let i = k; i < m.points.length; i++) m.points[i] = add(m.points[i], [x, 0, z]); };
/**
 * Stands on `y` and is 0.2 high, so what it hangs from should end just above that.
 */
const lantern = (K, x, y, z, col = '#ffb040') => K.lathe([[0, .02, GOLD], [.02, .06, PALE, col], [.08, .085, tint(col, '#ffffff', .35)], [.14, .06, col, GOLD], [.17, .03, PALE], [.2, .01, GOLD]], 'body', { x, y, z, sides: 8, glow: .75, line: .005 });
/** A roof with corners that turn up: half width, half depth. */
function roof(m, K, y, a, b, tile, edge, ball = JADE) {
  // Rows go from the eaves up: height, half width, half depth, colour. Two rows at nearly one
  // height make an edge, and the last one with zero width closes the top at y + 0.37.
  K.hollow([[y, a * .94, b * .94, dark(tile, .5)], [y + .02, a * 1.04, b * 1.04, edge], [y + .06, a, b, PALE], [y + .07, a * .97, b * .97, tile], [y + .17, a * .62, b * .62, tint(tile, '#ffffff', .14)], [y + .3, a * .26, b * .26, tile], [y + .33, a * .24, b * .24, edge], [y + .37, 0, 0, edge]], 'body', { power: .2, sides: 20 });
  // One ridge for each corner. It comes down to y + 0.09 at the eaves and then rises again to y +
  // 0.2 at 1.2 times the half width, which gives the tip its upward curl.
  for (const s of SIDES) for (const t of SIDES) K.curve([[s * a * .24, y + .34, t * b * .24, .024], [s * a * .7, y + .17, t * b * .7, .026], [s * a * 1.02, y + .09, t * b * 1.02, .03], [s * a * 1.2, y + .2, t * b * 1.2, .006]], 'body', edge, { sides: 6 });
  K.lathe([[0, .05, GOLD], [.04, .07, PALE], [.07, .03, GOLD]], 'body', { y: y + .36, sides: 8 }); K.orb([0, y + .49, 0], .07, ball, 'body');
}

/**
 * Each entry is a function, so a cart is built only when it is asked for. The key is repeated as
 * the name of its motion.
 */
export const CARTS = {
  bamboocart: () => cart('bamboocart', .4, { rim: '#a8a050', spoke: '#c8bc68', hub: '#7a8a3c', spokes: 3, far: .5 }, (m, K) => {
    // Nine points make a cane, with knots at the second, fifth and eighth, 1.18 times as thick. An
    // odd `i` makes it greener. The small z in `up` keeps that vector from running exactly along
    // upright canes.
    const cane = (from, to, r, i = 0) => { const col = i % 2 ? '#a4b450' : '#c4c468', n = 9; m.tube(Array.from({ length: n }, (_, k) => { const t = k / (n - 1), knot = k % 3 === 1; return { at: from.map((x, q) => x + (to[q] - x) * t), r: r * (knot ? 1.18 : 1), colour: knot ? '#6f7a34' : col, joint: 'body' }; }), { sides: 7, up: [0, 1, .01], line: .006, glow: .15 }); };
    // Eight canes, 0.1 apart and 0.05 in radius, just touch and form a closed floor with its top
    // at 0.57.
    for (let i = 0; i < 8; i++) cane([-.35 + i * .1, .52, -.66], [-.35 + i * .1, .52, .66], .05, i);
    // On each side two rails, three posts and a shaft; the shafts draw together from 0.3 to 0.26
    // towards the front, where the next cane joins them.
    for (const s of SIDES) { for (const y of [.66, .8]) cane([s * .4, y, -.66], [s * .4, y, .6], .032, y > .7 ? 1 : 0); for (const z of [-.6, 0, .56]) cane([s * .4, .48, z], [s * .4, .88, z], .032); cane([s * .3, .52, .6], [s * .26, .66, 1.4], .036, 1); }
    cane([-.34, .65, 1.34], [.34, .65, 1.34], .03);
    for (const [x, z, r, col] of [[-.18, -.4, .22, '#d8c090'], [.19, -.36, .2, '#c8a878'], [.02, -.02, .23, '#e0cca0']]) sack(m, x, .56, z, r, col);
    // The wall goes up to 0.24, turns inward at the same height and ends at a green filling.
    // Leaves are 2.4 radians apart, near the golden angle, so seven of them spread round without
    // lining up.
    K.lathe([[0, .15, '#8a6a3a'], [.05, .18, '#b08a50'], [.2, .21, '#c8a060', '#8a6a3a'], [.24, .22, '#d8b478'], [.24, .18, '#7a5a30'], [.2, .01, '#7fae4a']], 'body', { x: .1, y: .57, z: .38, sides: 12 }); for (let i = 0; i < 7; i++) K.leaf([.1 + .08 * sin(i * 2.4), .78, .38 + .08 * cos(i * 2.4)], norm([sin(i * 2.4) * .6, 1, cos(i * 2.4) * .6]), .18, .05, 'body', '#5f9a3c', '#c8e88a');
  }),
  woodcart: () => cart('woodcart', .44, { rim: '#6a4228', spoke: WOOD, hub: IRON, far: .6 }, (m, K) => {
    // The outline climbs the outside to 0.82, crosses the rim and goes down inside to the floor at
    // 0.62, where zero width closes it. The load below is placed by that floor.
    K.hollow([[.5, .44, .68, dark(WOOD, .6)], [.5, .46, .7, WOOD], [.78, .5, .74, tint(WOOD, '#ffffff', .08)], [.78, .52, .76, dark(WOOD, .55)], [.82, .52, .76, '#a87a4c'], [.82, .45, .69, dark(WOOD, .6)], [.62, .44, .68, dark(WOOD, .4)], [.62, 0, 0, dark(WOOD, .4)]], 'body', { power: .14 });
    // Stakes lean out from 0.475 to 0.525, along with the walls.
    for (const z of [-.62, -.2, .2, .62]) for (const s of SIDES) K.horn([[s * .475, .48, z, .026], [s * .525, .9, z * 1.04, .026]], 'body', '#5a3a24', { sides: 4, up: [0, 0, 1], plain: 1 });
    // `at` shifts only the points that its function adds, so each crate must be built inside its
    // own call. The third stands on the first, whose top is at 0.64 + 1.5 × 0.24 = 1.0.
    at(m, -.18, -.36, () => crate(K, 0, .64, 0, .24, '#b8844c')); at(m, .22, -.3, () => crate(K, 0, .64, 0, .17, '#9a6a3c')); at(m, -.12, -.36, () => crate(K, 0, 1.0, 0, .16, '#c8965a'));
    // Widest at half its height, as a barrel is, with iron and wood taking turns for the hoops.
    K.lathe([[0, .15, IRON, WOOD], [.06, .18, WOOD, IRON], [.1, .195, IRON, WOOD], [.2, .21, '#a87044', IRON], [.3, .195, IRON, WOOD], [.38, .16, WOOD, IRON], [.4, .15, '#c8965a'], [.4, .001, '#b8844c']], 'body', { x: .19, y: .64, z: .2, sides: 12 }); sack(m, -.2, .62, .26, .22, '#d8c090');
    // The cloth is one sheet without thickness, so it is made twice, once flipped, to be seen from
    // both sides. Its middle row is 0.5 long and the outer ones 0.36, which makes a point at the
    // end.
    K.horn([[.46, .8, -.7, .022], [.5, 1.9, -.78, .016]], 'body', '#5a3a24', { plain: 1 }); for (const f of [true, false]) m.grid([0, .5, 1].map(t => [0, .33, .66, 1].map(u => ({ at: [.5 - .02 * t, 1.86 - .3 * t - .04 * sin(u * 4), -.78 - u * (.5 - .14 * abs(t * 2 - 1))], colour: u > .7 ? GOLD : '#b8382c', joint: 'body' }))), { flip: f, line: 0, glow: .3 });
    shafts(K, .56, .68, '#7a4e30', '#5a3a24');
  }),
  bronzecart: () => cart('bronzecart', .46, { rim: '#b87838', spoke: '#8a4a2a', hub: '#f0b860', spokes: 5, far: .62 }, (m, K) => {
    const red = '#7a2a24', bronze = '#d0904a', light = '#ffd898';
    K.hollow([[.5, .42, .66, bronze], [.5, .46, .72, bronze], [.56, .47, .73, light], [.56, .46, .72, red], [.8, .49, .75, '#8c342c'], [.8, .51, .77, bronze], [.86, .52, .78, light], [.86, .44, .7, bronze], [.7, .43, .69, dark(red, .5)], [.7, 0, 0, dark(red, .5)]], 'body', { power: .16 });
    // The canopy is a tube along z, slightly narrower and darker at its ends. `paint` leaves the
    // lower half at 0.78 of its brightness and raises it to 1.08 at the top.
    m.tube([-.72, -.7, .66, .68].map((z, i) => ({ at: [0, .84, z], r: [i % 3 ? .46 : .44, i % 3 ? .56 : .54], colour: i % 3 ? '#d8b070' : '#8a5a30', joint: 'body' })), { sides: 20, side: [1, 0, 0], line: .012, paint: (q, x, y) => q.map(c => c * (.78 + .3 * Math.max(0, y))) });
    // Hoops are 0.485 wide against 0.46 for the canopy; the factor 1.19 makes them about 0.577
    // high against 0.56, so they stand just clear of it.
    for (const z of [-.66, -.22, .22, .62]) K.ring([0, .84, z], .485, .034, i => i % 4 ? bronze : light, 'body', { a: [1, 0, 0], b: [0, 1.19, 0], steps: 24 });
    // The bright disc lies 0.005 ahead of the dark one and both are ahead of the canopy's end at
    // 0.68, so that none of them share a plane.
    K.disc([0, .98, .695], [0, 0, 1], .28, .3, '#2a1414', 'body', .005, { glow: .6 }); K.disc([0, .98, .7], [0, 0, 1], .19, .2, '#ffb45a', 'body', .008, { mid: '#ffe9b0', glow: 1 });
    // The arm bends forward to z = 0.98 and ends at 1.24, just above the lantern, whose top is at
    // 1.2.
    for (const s of SIDES) { K.horn([[s * .44, .84, .74, .018], [s * .5, 1.2, .84, .016], [s * .44, 1.24, .98, .014]], 'body', bronze, { plain: 1 }); lantern(K, s * .44, 1.0, .98); K.disc([s * .475, .68, 0], [s, 0, 0], .1, .1, bronze, 'body', .012, { mid: light }); }
    shafts(K, .56, .72, red, bronze);
  }),
  silvercart: () => cart('silvercart', .48, { rim: '#c8d8e8', spoke: '#6f94c0', hub: '#ffffff', spokes: 6, far: .64, glow: .3 }, (m, K) => {
    const blue = '#2a4f86', silver = '#b8c8dc', light = '#ffffff';
    K.hollow([[.52, .4, .64, silver], [.52, .47, .74, silver], [.57, .48, .75, light], [.57, .47, .74, blue], [.74, .5, .77, '#3a68a8'], [.74, .52, .8, silver], [.8, .53, .81, light], [.8, .46, .73, silver], [.78, .45, .72, '#1c3358'], [.78, 0, 0, '#24426e']], 'body', { power: .18 });
    // Posts start at 0.78 and are 0.64 high, which brings them to 1.42, the height given to `roof`
    // below.
    for (const s of SIDES) for (const z of [-.62, .62]) K.lathe([[0, .05, light], [.04, .035, silver], [.6, .032, light], [.64, .055, silver]], 'body', { x: s * .42, y: .78, z, sides: 8 });
    // Curtains hang from 1.4 to 0.82 and narrow from 0.34 to 0.2 on the way. `u` goes in quarters,
    // so the test gives 0, 1, 0, 1, 0 and the folds alternate light and dark. Like the flag, each
    // is made for both faces.
    for (const s of SIDES) for (const z of [-.42, .42]) for (const f of [true, false]) m.grid([0, .5, 1].map(t => [0, .25, .5, .75, 1].map(u => ({ at: [s * (.43 - .03 * sin(t * PI)), 1.4 - .58 * t, z + (u - .5) * (.34 - .14 * t) + .02 * sin(u * 12)], colour: tint('#a8c8f0', '#f4f8ff', (u * 4) % 2 ? .2 : .8), joint: 'body' }))), { flip: f, line: 0, glow: .45 });
    // The orb's lowest point is at 1.17 - 0.12 = 1.05, a touch inside the stand's top at 1.06.
    K.hollow([[.8, .26, .3, silver], [1.0, .24, .28, '#7fa8e0'], [1.04, .26, .3, light], [1.06, 0, 0, light]], 'body', { power: .3 }); K.orb([0, 1.17, 0], .12, '#8fe0ff', 'body');
    // Pendants hang near the curled roof corners. Their rows are written from the top down and
    // then reversed, so that heights rise as in the other lathes.
    roof(m, K, 1.42, .62, .86, '#5f8cc8', silver, '#9fe8ff'); for (const s of SIDES) for (const z of [-1, 1]) K.lathe([[0, .004, silver], [-.05, .02, light], [-.1, .04, '#8fe0ff'], [-.14, .01, silver], [-.26, .025, '#dff0ff']].reverse(), 'body', { x: s * .7, y: 1.56, z: z * .98, sides: 6, line: .003, glow: .5 });
    shafts(K, .58, .76, silver, blue);
  }),
  dragoncart: () => cart('dragoncart', .5, { rim: '#ffc83a', spoke: '#d8502a', hub: '#fff0a0', spokes: 6, far: .66, glow: .5 }, (m, K) => {
    const red = '#b8322a', gold = '#f0b840', light = '#fff0b0', jade = '#2f9c8a';
    K.hollow([[.48, .3, .5, gold], [.54, .46, .78, gold], [.6, .5, .84, light], [.6, .49, .83, red], [.78, .53, .88, '#d84a38'], [.78, .55, .91, gold], [.85, .56, .92, light], [.85, .47, .8, gold], [.82, .46, .79, '#5a1418'], [.82, 0, 0, '#7a1c1c']], 'body', { power: .3 });
    // Posts end at 1.52, slightly inside the roof that starts at 1.5. The flames along each side
    // point back, against the way the cart rolls.
    for (const s of SIDES) { for (const z of [-.6, .55]) K.lathe([[0, .06, light], [.05, .04, red], [.62, .038, '#d84a38', gold], [.68, .065, light]], 'body', { x: s * .42, y: .84, z, sides: 8 }); for (let i = 0; i < 5; i++) K.leaf([s * .56, .72, -.7 + i * .3], norm([s * .35, .35, -1]), .3, .07, 'body', '#ff8a2a', '#fff0a0', { glow: .8 }); }
    // Gems start at 1.0, below the stand's top at 1.05, so their feet are hidden; each leans away
    // from the middle.
    K.hollow([[.84, .28, .34, gold], [.98, .24, .3, red], [1.02, .27, .33, light], [1.05, 0, 0, light]], 'body', { power: .3 }); for (const [x, z, c, l] of [[0, 0, '#ffd24a', .3], [-.13, .1, '#3fd8c0', .22], [.14, .08, '#ff5a5a', .22], [.04, -.16, '#b870ff', .24]]) K.spike([x, 1.0, z], norm([x, 1, z]), l, .07, 'body', c, '#ffffff', { glow: .8 });
    // The lower roof closes at 1.87. The red piece from 1.84 to 1.96 covers that and carries the
    // smaller roof at 1.94, so moving one of them means moving all three.
    roof(m, K, 1.5, .66, .84, jade, gold, '#ff6a4a'); K.hollow([[1.84, .3, .38, red], [1.96, .28, .36, '#d84a38']], 'body', { power: .2 }); roof(m, K, 1.94, .42, .54, jade, gold, '#ffd24a');
    // its head looks ahead
    K.curve([[0, .74, .72, .2], [0, .86, .98, .17], [0, 1.08, 1.08, .14], [0, 1.24, 1.14, .13]], 'body', gold); const h = [0, 1.3, 1.2], o = (x, y, z) => add(h, [x, y, z]);
    // Rows are z, y, half width and half height from the back of the skull to the snout, all
    // measured from `h` by `o`. Moving `h` moves the whole head, but not the neck that leads up to
    // it.
    m.tube([[-.14, .02, .06, .07], [-.05, .05, .15, .14], [.06, .04, .14, .12], [.14, 0, .1, .08], [.27, -.02, .09, .06], [.36, 0, .1, .065], [.41, -.03, .05, .03]].map(([z, y, a, b]) => ({ at: o(0, y, z), r: [a, b], colour: gold, joint: 'body' })), { sides: 10, side: [-1, 0, 0], line: .009, glow: .25 });
    // The lower jaw is a tube of its own, set lower and ending at 0.32 where the snout reaches
    // 0.41.
    m.tube([[.0, -.1, .09, .04], [.16, -.13, .08, .03], [.32, -.12, .05, .02]].map(([z, y, a, b]) => ({ at: o(0, y, z), r: [a, b], colour: '#d84a38', joint: 'body' })), { sides: 7, side: [-1, 0, 0] });
    // Everything here is mirrored by `s`: eye, horn, whisker, five leaves of mane and a fang. In
    // horns and curves the fourth number is the radius, so `o` gives the place and the thickness
    // follows it; 0.002 at the end makes a point.
    for (const s of SIDES) { K.eye(o(s * .12, .07, .12), [s * .9, .2, .6], .035, '#ff3a2a', 'body'); K.curve([[...o(s * .07, .13, .0), .035], [...o(s * .14, .26, -.1), .03], [...o(s * .2, .4, -.2), .022], [...o(s * .16, .52, -.32), .002]], 'body', '#fff6d8'); K.horn([[...o(s * .07, -.01, .38), .016], [...o(s * .26, .04, .42), .012], [...o(s * .36, -.1, .3), .002]], 'body', '#ff8a4a', { sides: 5, plain: 1 }); for (let i = 0; i < 5; i++) K.leaf(o(s * .12, .08 - i * .07, -.06 - i * .04), norm([s * .7, .5 - i * .2, -.8]), .3, .07, 'body', jade, '#c8ffe0', { glow: .5 }); K.horn([[...o(s * .05, -.08, .3), .012], [...o(s * .05, -.15, .31), .002]], 'body', '#ffffff', { sides: 4 }); }
    // The orb floats ahead of the snout. At the back the pole ends at 1.46, over the lantern that
    // reaches from 1.2 to 1.4.
    K.orb(o(0, -.02, .56), .07, '#fff0a0', 'body'); lantern(K, 0, 1.2, -.98, '#ff6a3a'); K.horn([[0, .84, -.86, .02], [0, 1.46, -.98, .016]], 'body', gold, { plain: 1 });
  }),
};
