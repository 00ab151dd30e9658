/*
 * Paints single pieces of umbrellas, cauldrons, seals, lamps, beasts and tools, each on the brush
 * that is handed in and without calling one another. Colours come partly from the brush (tone,
 * trim and body) and partly from fixed materials, which stay the same for every item. Within a
 * piece the layers go from back to front, and bands, knobs and balls often come late because they
 * cover the joins of what lies below. Shapes fill a field of about 100 by 100, with some overhang.
 */
import type { Brush } from './Brush';
import { materials, tones } from './colours';

const { wood, gold, iron, paper, bone, leather } = materials;

/** What treasures are put together from, and tools. */
export const parts = {
  // Of an umbrella
  grip: (b) => {
    b.cord('M62 10V66Q62 90 42 90Q22 88 26 70', wood, 13);
    b.part('M51 4H73V20H51ZM53 46H71V56H53Z', b.trim, 'metal', 2);
    // The ball caps the end of the crook, and its lower edge, 66 + 8, is the y 74 from which the
    // tassel hangs.
    b.ball(26, 66, 8, b.trim);
    b.tassel(26, 74, 20, b.tone);
  },
  ribs: (b) => {
    b.cord('M50 6V98', wood, 5);
    for (const [x, y] of [[2, 62], [20, 72], [38, 77], [62, 77], [80, 72], [98, 62]]) {
      // The bend lies at a weighted mean of the middle and the rib's tip: x = 2 gives about 20.5
      // and x = 98 about 79.5. At height 22 it makes the ribs bow outwards instead of running
      // straight.
      b.cord(`M50 10Q${(50 + x * 1.6) / 2.6} 22 ${x} ${y}`, bone, 3.4);
      b.ball(x, y, 4, b.tone, true);
    }
    b.cord('M26 36L50 58L74 36', b.trim, 3);
    // Painted last to hide two meeting points: the ribs' at y 10 and that of the struts at y 58.
    b.part('M43 2H57V16H43ZM44 52H56V64H44Z', b.trim, 'metal', 2);
  },
  canopy: (b) => {
    b.part('M0 74Q4 14 50 10Q96 14 100 74Q90 62 76 74Q64 62 50 76Q36 62 24 74Q10 62 0 74Z', b.tone, 'gloss', 5);
    // The seams end close to the points of the hem at x 24, 50 and 76, and the trim below follows
    // the same scallops. Move one of the three and the others must follow.
    b.cut('M50 12Q22 30 24 72M50 12V74M50 12Q78 30 76 72', b.tone, 3);
    b.cord('M2 72Q11 62 24 73Q36 62 50 75Q64 62 76 73Q89 62 98 72', b.trim, 3);
    for (const [x, y] of [[37, 46], [63, 46], [13, 54], [87, 54]]) b.star(x, y, 7, b.tone[0], 5, 0.5);
    b.ball(50, 9, 5, b.trim);
  },
  tassel: (b) => {
    b.cord('M50 -4Q36 6 50 18Q64 6 50 -4M50 18V28', b.trim, 4);
    b.part('M36 48H64L74 97Q50 104 26 97Z', b.tone, 'matt', 4);
    b.cut('M42 52L36 96M50 52V99M58 52L64 96', b.tone, 2.4);
    // The ball reaches from y 24 to 52 and so covers both the cord's end at 28 and the top of the
    // skirt at 48; the band then closes the lower join.
    b.ball(50, 38, 14, b.tone);
    b.part('M34 46H66V56H34Z', b.trim, 'metal', 2);
  },
  // Of a cauldron
  lid: (b) => {
    b.part('M8 66Q12 26 50 24Q88 26 92 66Z', b.body, 'gloss', 6);
    b.cut('M30 34Q22 46 22 62M50 28V62M70 34Q78 46 78 62', b.body, 3);
    // The rim starts at y 64 and the dome ends at 66, so the overlap leaves no gap.
    b.part('M2 64H98L94 78H6Z', b.trim, 'metal', 3);
    b.part('M42 24H58L62 14H38Z', b.trim, 'metal', 2);
    b.ball(50, 9, 10, b.tone);
  },
  potEar: (b) => {
    b.cord('M24 74Q10 12 50 10Q90 12 76 74', b.body, 15);
    b.cut('M28 30Q34 18 50 17Q66 18 72 30', b.body, 2.4);
    // The plate begins at y 70 and hides the open ends of the ear at 74.
    b.part('M10 70H90V92Q50 100 10 92Z', b.trim, 'metal', 4);
    for (const x of [22, 78]) b.ball(x, 82, 5, b.tone);
  },
  potFoot: (b) => {
    b.part('M18 4H82Q90 40 66 56Q62 72 78 84L76 97H26L28 84Q42 72 36 56Q10 40 18 4Z', b.body, 'gloss', 6);
    b.part('M14 0H86V14H14Z', b.trim, 'metal', 3);
    b.flat('M32 28Q40 20 46 32Q36 36 32 28ZM68 28Q60 20 54 32Q64 36 68 28Z', '#140d12');
    b.cut('M38 44Q50 52 62 44M42 86V96M52 86V96M62 86V96', b.body, 3);
  },
  pot: (b) => {
    b.part('M12 34H88Q100 76 68 92H32Q0 76 12 34Z', b.body, 'gloss', 6);
    b.flat('M12 30Q50 16 88 30Q50 46 12 30Z', '#1b1014');
    // Only the near lip is drawn, over the front edge of the dark opening; the far edge stays
    // bare, which gives the pot its depth.
    b.cord('M9 32Q50 50 91 32', b.trim, 8);
    b.cut('M24 62Q32 52 40 62Q48 72 56 62Q64 52 76 62', b.body, 3.4);
    b.gem(50, 76, 9, b.tone, 6);
  },
  bail: (b) => {
    b.cord('M12 78Q4 14 50 12Q96 14 88 78', b.body, 8);
    // A second, thicker cord over the middle of the same bow makes the grip.
    b.cord('M34 16Q50 9 66 16', b.tone, 14);
    // The rings' upper edge, 86 - 8, meets the handle's ends at y 78.
    for (const x of [12, 88]) b.hoop(x, 86, 7, 8, b.trim, 5);
  },
  flame: (b) => {
    // Three flames lie inside one another, so the largest has to come first or it would cover the
    // rest.
    b.part('M52 -4Q56 18 74 32Q80 26 78 16Q98 42 90 68Q82 97 50 98Q18 97 10 70Q4 44 24 24Q24 38 32 42Q30 16 52 -4Z', tones.orange, 'gloss', 5);
    b.part('M50 36Q54 50 66 58Q74 80 62 90Q50 98 38 90Q26 78 36 60Q40 62 42 64Q42 48 50 36Z', tones.gold, 'gloss', 1);
    b.flat('M50 62Q62 76 56 88Q50 94 44 88Q38 76 50 62Z', '#fffbe0');
  },
  // Of a seal
  knob: (b) => {
    b.part('M14 78Q2 48 22 34Q24 8 50 8Q76 8 78 34Q98 48 86 78Z', b.body, 'gloss', 6);
    b.part(b.twin('M58 16Q70 2 80 4Q82 18 70 26Z'), b.trim, 'gloss', 2);
    b.flat('M32 38Q40 30 45 42Q36 46 32 38ZM68 38Q60 30 55 42Q64 46 68 38Z', '#140d12');
    b.cut('M32 58Q50 70 68 58M18 56Q26 62 24 74M82 56Q74 62 76 74', b.body, 3);
    b.part('M8 76H92V92H8Z', b.trim, 'metal', 3);
  },
  block: (b) => {
    // The three faces share their corners, above all the one at 50, 54, so a corner has to be
    // moved in each face that uses it. The top takes a lighter mix of the ramp and the right side
    // a darker one, as if light fell from the upper left.
    b.part('M8 34L50 14L92 34L50 54Z', [b.body[0], b.body[0], b.body[1], b.body[2]], 'matt', 2);
    b.part('M8 34L50 54V98L8 78Z', b.body, 'matt', 4);
    b.part('M92 34L50 54V98L92 78Z', [b.body[1], b.body[2], b.body[3], b.body[3]], 'matt', 2);
    // The band keeps 32 below the upper edges: 34 becomes 66 at the sides and 54 becomes 86 at the
    // front corner.
    b.cord('M9 66L50 86L91 66', b.trim, 4);
  },
  sealFace: (b) => {
    b.part('M6 6H94V94H6Z', b.body, 'gloss', 5);
    b.part('M15 15H85V85H15Z', tones.red, 'matt', 3);
    b.cord('M26 46V26H46V46H36V36M54 26V46H74V26H64V36M26 54H46V74H26V64H36M74 54H54V74H74V64H64', paper, 4);
  },
  imprint: (b) => {
    b.part('M4 12L90 4L96 88L10 96Z', paper, 'matt', 4);
    b.flat('M24 26L74 22L78 74L28 78Z', '#c9271f');
    b.cord('M34 46V35L47 34V45M54 33V44L67 43V32M35 54L48 53V66L36 67M68 52L55 53V65L69 64', paper, 3.4);
  },
  // Of a lamp
  lampStand: (b) => {
    b.part('M4 18Q50 34 96 18Q90 46 60 48V72L84 92Q50 102 16 92L40 72V48Q10 46 4 18Z', b.body, 'gloss', 5);
    b.flat('M6 18Q50 4 94 18Q50 34 6 18Z', '#1b1014');
    b.cord('M4 18Q50 35 96 18', b.trim, 5);
    // The ring sits over the narrow neck, which runs from y 48 to 72.
    b.part('M36 48H64V58H36Z', b.trim, 'metal', 2);
  },
  wick: (b) => {
    b.cord('M8 82Q40 98 62 84Q84 66 54 60Q30 54 50 36', paper, 10);
    b.cut('M14 80L20 90M30 84L34 94M48 84L54 92M64 74L72 80M58 58L64 66M42 50L52 54', paper, 2.4);
    // The flame follows the wick because it has to cover the wick's tip at 50, 36.
    b.part('M54 -6Q76 16 68 32Q60 44 50 40Q36 34 40 20Q46 18 48 22Q48 4 54 -6Z', tones.orange, 'gloss', 3);
    b.flat('M55 14Q64 26 58 34Q52 38 49 32Q48 24 55 14Z', '#fff6c0');
  },
  shade: (b) => {
    b.part('M30 10H70L96 82H4Z', b.tone, 'gloss', 5);
    b.flat('M34 14H66L84 78H16Z', '#fff2b0', 0.5);
    b.cut('M42 12L34 80M58 12L66 80', b.tone, 3);
    // The two bands cover the ends of the seams, at y 12 and 80, and the edges of the light patch.
    b.part('M26 4H74V14H26ZM0 78H100V90H0Z', b.trim, 'metal', 3);
    for (const x of [10, 50, 90]) b.ball(x, 94, 4, b.tone);
  },
  // Of beasts
  beak: (b) => {
    // The lower half of the beak leaves out the lightest colour and comes first, so the upper half
    // overlaps it and seems to shade it.
    b.part('M10 62Q40 58 70 68Q58 92 30 86Q14 80 10 62Z', [b.tone[1], b.tone[2], b.tone[2], b.tone[3]], 'gloss', 3);
    b.part('M2 60Q0 22 36 16Q78 12 92 48Q98 68 88 90Q82 66 62 62Q34 58 2 60Z', b.tone, 'gloss', 6);
    b.flat('M26 36Q36 28 42 36Q34 42 26 36Z', '#140d12');
    b.part('M0 62Q-4 20 28 14Q16 34 18 62Z', paper, 'matt', 2);
  },
  tuft: (b) => b.turned(14, () => {
    b.part('M38 66Q4 50 12 14Q26 26 30 32Q28 8 44 -6Q50 10 54 24Q62 4 78 2Q76 18 74 32Q84 24 94 24Q94 54 62 66Z', b.tone, 'matt', 5);
    b.cut('M44 62Q24 44 22 28M48 62Q42 34 44 10M54 62Q62 36 72 14M58 62Q78 50 86 34', b.tone, 2.6);
    b.part('M40 72H60L66 98Q50 90 34 98Z', b.tone, 'matt', 3);
    // The band spans y 62 to 76 and hides where the hair, ending at 66, and the stub, starting at
    // 72, would show a gap.
    b.part('M34 62H66V76H34Z', b.trim, 'metal', 3);
  }),
  blood: (b) => {
    // The drop is drawn around its own origin, so place and size change without touching the path,
    // and the glint moves with it.
    const drop = (x: number, y: number, s: number): void => b.at(x, y, 0, s, () => {
      b.part('M0 -46Q30 -6 30 14Q28 42 0 43Q-28 42 -30 14Q-30 -6 0 -46Z', b.tone, 'gloss', 5);
      b.shine(-12, 8, 4, 10, 14);
    });
    // The rank's remainder adds small drops to the large one: rank 3 shows one drop, rank 4 two
    // and rank 5 three. The large drop comes last and stays in front.
    const count = b.rank % 3;
    if (count > 1) drop(18, 34, 0.46);
    if (count) drop(82, 30, 0.5);
    drop(50, 52, 1.04);
  },
  /** A dragon's pearl burns. */
  orb: (b) => {
    b.part('M14 66Q-4 36 18 16Q20 30 30 32Q30 10 50 -8Q70 10 70 32Q80 30 82 16Q104 36 86 66Z', tones.orange, 'gloss', 4);
    b.flat('M26 60Q18 44 24 34Q34 44 40 40Q42 22 50 12Q58 22 60 40Q66 44 76 34Q82 44 74 60Z', '#ffe680', 0.9);
    // The pearl covers the flat lower edges of both flames, so they seem to rise from behind it.
    b.ball(50, 62, 35, b.tone);
    b.flat('M50 40Q70 46 66 64Q60 78 48 72Q40 64 48 60Q36 56 34 68Q36 86 56 86Q28 90 28 66Q32 44 50 40Z', b.tone[0], 0.5);
  },
  bib: (b) => {
    b.cord('M26 26Q50 -20 74 26M8 54L-2 70M92 54L102 70', b.trim, 4);
    b.part('M26 22Q50 42 74 22L96 54L50 99L4 54Z', b.tone, 'matt', 5);
    b.cord('M27 24Q50 43 73 24', b.trim, 4);
    // Five petals, 72 degrees apart, start from one point, which the ball after them covers.
    for (let i = 0; i < 5; i++) b.at(50, 62, i * 72, 0.62, () => b.part('M0 0Q-18 -14 0 -28Q18 -14 0 0Z', b.trim, 'gloss', 2));
    b.ball(50, 62, 4, b.tone);
  },
  pillow: (b) => {
    // The corner balls go first, so the cushion hides their inner parts.
    for (const [x, y] of [[8, 30], [92, 30], [8, 74], [92, 74]]) b.ball(x, y, 8, b.trim);
    b.part('M8 28Q50 14 92 28Q84 52 92 76Q50 90 8 76Q16 52 8 28Z', b.tone, 'matt', 7);
    b.cut('M24 36Q30 52 24 68M76 36Q70 52 76 68', b.tone, 2.6);
    b.cord('M50 36Q64 36 62 50Q58 62 46 58Q40 50 48 48', b.trim, 4);
  },
  courtHat: (b) => {
    // The wings are written outwards from x = 50 and mirrored by side. They precede the cap, which
    // covers their inner ends at x 66 and 34.
    for (const side of [1, -1]) b.at(50, 0, 0, 1, () => {
      b.cord('M16 66L30 60', b.trim, 4);
      b.part('M28 60Q34 44 52 44Q56 52 50 62Q40 70 30 66Z', materials.dark, 'matt', 2.4);
      b.cut('M34 60Q42 54 49 52', materials.dark, 2);
    }, side);
    b.part(b.twin('M50 6Q68 4 70 28L71 56H50Z'), materials.dark, 'matt', 4);
    b.part(b.twin('M50 42Q68 40 74 52Q78 70 76 88H50Z'), materials.dark, 'matt', 4);
    b.cord('M25 85Q50 95 75 85', b.trim, 5);
    b.part('M50 48L62 62L50 78L38 62Z', b.trim, 'metal', 2);
    b.gem(50, 63, 8, b.tone, 8);
  },
  // Tools and boards
  shovel: (b) => b.turned(42, () => {
    // Drawn upright and about 116 long, more than the field holds; the turn and the scale of 0.86
    // apply to the whole tool and bring it to about 100.
    b.cord('M50 2V62', wood, 8);
    b.cord('M36 -4H64', b.tone, 9);
    b.part('M28 58H72V84Q70 100 50 112Q30 100 28 84Z', iron, 'gloss', 5);
    b.part('M42 50H58V74L50 80L42 74Z', b.trim, 'metal', 2);
  }, 0.86),
  plaque: (b) => {
    b.cord('M22 30L50 4L78 30', leather, 4);
    // The board hides the strap's ends at y 30, and the smaller field on top leaves a gold frame 8
    // wide.
    b.part('M2 28H98V84H2Z', gold, 'metal', 4);
    b.part('M10 36H90V76H10Z', b.tone, 'matt', 3);
    b.cord('M20 66V46H36V66H28V56M42 46V66H58V46H50V56M64 66V46H80V66H72V56', gold, 3.4);
    b.ball(50, 4, 5, b.trim);
  },
} as const satisfies Record<string, (brush: Brush) => void>;
