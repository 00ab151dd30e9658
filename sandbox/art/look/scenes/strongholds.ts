/*
 * Paints twelve backdrops of strongholds and wild places, each as a function that gets a Brush and
 * returns nothing. A scene works from back to front, because later strokes cover earlier ones:
 * bands of sky or wall first, then what stands far off, then the near things, with lights and
 * sparks mostly last. What is symmetrical is given for the left side only and drawn through
 * `b.twice`; pairs that differ are written out with coordinates that mirror about 470. Scenes
 * share nothing but the brush, so one that moves, turns or clips its pen has to restore it before
 * going on. The object at the end gathers them by name.
 */
import { type Brush, faint, FOOT, MIDDLE, type Point, WIDTH } from './Brush';
import { brazier, courses, crown, flame, floor, hanging, lantern, leaf, lotus, pagoda, pillar, rays, ripples, rock, roof, stairs } from './things';

/**
 * A scene has no result; its whole effect is what it leaves on the brush, so the order of calls
 * inside it is part of the picture.
 */
type Scene = (b: Brush) => void;

/** Carved posts in a ring, each with the head of a holy beast, over green fires. */
const totems: Scene = (b) => {
  b.band(0, 400, '#08161c', '#1c4a4c', '#5aa878');
  b.glow(MIDDLE, 250, 300, '#9af0b0', 0.42);
  b.ridge(400, 150, ['#123438', '#2c6a5c'], { count: 8, form: 2.2, gap: 0.5 });
  b.mist(386, 50, '#a8f0c0', 0.4);
  floor(b, 398, '#3c6a5a', '#081412', faint('#04100c', 0.5));
  courses(b, 398, faint('#04100c', 0.5));
  // Draws one post from its foot: `x` is its middle, `y` the ground, `w` and `h` its width and
  // height. Ornaments and head are measured in `w`, so a wider post gets a larger beast without
  // further numbers. `light` colours the carving, the glow and the head alike.
  const post = (
    x: number,
    y: number,
    w: number,
    h: number,
    beast: 'tiger-head' | 'spiked-dragon-head' | 'eagle-emblem' | 'sea-turtle',
    light: string,
    mirrored: boolean,
  ): void => {
    b.oval(x, y + 4, w, w * 0.2, faint('#000000', 0.5));
    pillar(b, x, w, y - h, y, '#2a2420', '#8a6c4c');
    b.times(5, (i) => {
      // Five collars sit at 0.14, 0.31, 0.48, 0.65 and 0.82 of the height. On a post of 210 with
      // its foot at 404 the lowest is at about 375 and the highest at about 232.
      const foot = y - h * (0.14 + i * 0.17);
      b.box(x - w * 0.56, foot, w * 1.12, w * 0.1, ['#c9a35a', '#4a3418']);
      // Three small triangles stand on the collar, their tips at -0.36, 0 and +0.36 of the width
      // from the middle.
      b.times(3, (n) =>
        b.shape(
          [
            [x - w * 0.36 + n * w * 0.36, foot - w * 0.34],
            [x - w * 0.24 + n * w * 0.36, foot - w * 0.12],
            [x - w * 0.48 + n * w * 0.36, foot - w * 0.12],
          ],
          faint(light, 0.55),
        ),
      );
    });
    // The glow comes before the head, so that the beast stands out against it and is not washed
    // over.
    b.glow(x, y - h - w * 0.5, w * 2.4, light, 0.5);
    b.lit(beast, x, y - h - w * 0.42, w * 1.9, '#241c14', light, mirrored);
  };
  // The far pair is drawn before the near pair, which is larger and stands lower. Both pairs lie
  // evenly about 470 (118 and 192 away), but they can't go through `b.twice`, since each post has
  // its own beast and light.
  post(352, 404, 30, 210, 'eagle-emblem', '#ff9a6a', false);
  post(588, 404, 30, 210, 'sea-turtle', '#7ac0ff', true);
  post(278, 446, 46, 280, 'spiked-dragon-head', '#6affc0', false);
  post(662, 446, 46, 280, 'tiger-head', '#f4f4ff', true);
  b.oval(MIDDLE, 440, 170, 34, ['#5a9a7c', '#1c4038']);
  // Height is a fifth of the width, as in the oval of 170 by 34 below them; another ratio would
  // make the rings seem to lie on a different floor.
  for (const r of [160, 112]) b.ring(MIDDLE, 440, r, r * 0.2, 2, faint('#d0ffdc', 0.6));
  b.glow(MIDDLE, 436, 210, '#a8ffc8', 0.4, 0.3);
  b.twice(() => brazier(b, 330, 470, 30, '#3ae08a'));
  b.strew(34, '#d0ffb0', [270, 100, 670, 430], 1.8);
};

/** Tablets of stone float round a well of light, each with its sign. */
const runeHall: Scene = (b) => {
  b.band(0, 400, '#0a0a1c', '#261e54', '#3c3a80');
  b.glow(MIDDLE, 230, 320, '#7a8aff', 0.4);
  b.twice(() => {
    // The inner pillar comes first and the outer one second: the outer is wider, darker and
    // reaches down to 520 instead of 462, which makes it the nearer.
    pillar(b, 212, 52, 0, 462, '#17163a', '#4a4a94', '#5a5090');
    pillar(b, 96, 70, 0, 520, '#0c0c22', '#2a2a64', '#3c3670');
  });
  floor(b, 398, '#38366c', '#0a0a18', faint('#06061a', 0.5));
  // Seven nearly transparent boxes lie over one another, each 22 narrower than the last, from 164
  // down to 32. Their light adds up, so the shaft is brightest along its middle and has soft
  // sides.
  b.times(7, (i) => b.box(MIDDLE - 82 + i * 11, 0, 164 - i * 22, 440, ['#9ab0ff00', '#a8bcff12', '#d0dcff24']));
  for (const r of [206, 172, 96]) b.ring(MIDDLE, 440, r, r * 0.2, 2.4, faint('#b0c4ff', 0.7));
  b.oval(MIDDLE, 440, 94, 18, ['#f0f4ff', '#7a90ff']);
  b.glow(MIDDLE, 436, 230, '#a0b4ff', 0.5, 0.34);
  const { pen } = b;
  // The strokes from which signs are put together, drawn about the origin and at most 9 wide and
  // 16 high to either side, so that they stay within a tablet.
  const strokes: readonly Point[][] = [
    [
      [0, -16],
      [0, 16],
    ],
    [
      [-9, -10],
      [9, 2],
    ],
    [
      [9, -10],
      [-9, 2],
    ],
    [
      [-9, 14],
      [0, 4],
      [9, 14],
    ],
    [
      [-8, -16],
      [8, -16],
    ],
    [
      [-9, 6],
      [9, 6],
    ],
  ];
  b.times(11, (i) => {
    // The angle runs from 0.94 to 2.06 of pi. As y grows downwards, this goes from the left over
    // the top to the right: tablet 5 is at 1.5 pi, straight above the middle at y 86, and the
    // outer two hang a little below the centre, at about 295.
    const turn = Math.PI * (0.94 + (i / 10) * 1.12);
    const [x, y] = [MIDDLE + 178 * Math.cos(turn), 262 + 176 * Math.sin(turn)];
    // Each tablet is drawn about its own origin. Without the save here and the restore at the end
    // of the round, the shifts, turns and scales of the eleven tablets would add up.
    pen.save();
    pen.translate(x, y);
    // The tilt goes from -0.75 to 0.75 radians and is nil for the topmost tablet, so they fan
    // outwards.
    pen.rotate((i / 10 - 0.5) * 1.5);
    // Size is 1.14 at both ends of the arc and 0.86 at its top, which makes the ends seem nearer.
    const k = 0.86 + 0.28 * Math.abs(i / 5 - 1);
    pen.scale(k, k);
    b.glow(0, 0, 56, '#8aa4ff', 0.5);
    b.shape([[-21, -30], [17, -34], [22, 27], [-16, 33]], ['#8a8ac8', '#3a3a74', '#1a1a3c']);
    b.line([[-21, -30], [17, -34], [22, 27]], 1.4, '#c8d0ff90', false);
    // Picks up to three strokes by the tablet's number: tablet 2 gets 2, 0 and 5. The first and
    // third always differ, being three apart; for tablets 1, 4, 7 and 10 the second equals the
    // first, so those show two strokes.
    for (const at of [i % 6, (i * 5 + 2) % 6, (i + 3) % 6]) b.line(strokes[at], 3, '#e4ecff', false);
    pen.restore();
  });
  b.strew(44, '#dce4ff', [360, 60, 590, 420], 1.6);
};

/** An empty seat of black stone under a red moon. */
const bloodThrone: Scene = (b) => {
  b.band(0, 400, '#0c0508', '#34101c', '#7a2230');
  b.glow(MIDDLE, 180, 280, '#ff4a50', 0.44);
  b.oval(MIDDLE, 166, 112, 112, ['#ff8a70', '#b02c38']);
  // A smaller disc in the colours of the sky, moved 44 right and 20 up, covers part of the moon
  // and leaves a sickle that is thickest at the lower left. It must follow the moon directly,
  // before anything stands in front of it.
  b.oval(MIDDLE + 44, 146, 98, 98, ['#5a1820', '#6a1c28']);
  // A crown of thorns round the seat
  b.twice(() => {
    // From the seat outwards the thorns get shorter and lean further: the first ends at 398 - 34 =
    // 364, the last at 280 - 92 = 188. At about 0.6 of the height only 0.4 of the lean is reached,
    // which bends the tips outwards.
    for (const [x, h, lean] of [[398, 320, -34], [360, 270, -62], [322, 214, -80], [280, 160, -92]] as const) {
      b.shape(
        [
          [x - 17, 410],
          [x + lean * 0.4 - 11, 410 - h * 0.6],
          [x + lean, 410 - h],
          [x + lean * 0.4 + 10, 410 - h * 0.58],
          [x + 17, 410],
        ],
        ['#3c1a24', '#140a10'],
      );
      // Only the edge towards the seat gets the red line, as if lit from the middle.
      b.line([[x + 17, 410], [x + lean * 0.4 + 10, 410 - h * 0.58], [x + lean, 410 - h]], 1.6, '#ff6a6a90', false);
    }
    hanging(b, 240, 40, 44, 230, ['#a02430', '#340a12'], '#e6a05a');
    hanging(b, 172, 0, 56, 300, ['#6a1822', '#20060c'], '#a87840');
  });
  b.shape([[404, 404], [404, 210], [428, 120], [MIDDLE, 86], [512, 120], [536, 210], [536, 404]], ['#2c1820', '#4a2430', '#140a10']);
  b.ring(MIDDLE, 196, 40, 40, 3, '#c9744a');
  b.emblem('daemon-skull', MIDDLE, 196, 62, ['#ffb070', '#a02c30']);
  stairs(b, MIDDLE, 360, 410, 200, 340, 4, '#6a3a44', '#20101a');
  // The floor comes after thorns, seat and stairs, whose lower ends reach to about 410, so that
  // they seem to stand on it and not to end in the air.
  floor(b, 408, '#4a2430', '#0c0609', faint('#080306', 0.6));
  b.glow(MIDDLE, 440, 230, '#ff7a70', 0.36, 0.3);
  b.twice(() => brazier(b, 296, 450, 34, '#ff3a34'));
  b.strew(50, '#ff8a70', [270, 80, 670, 430], 1.7);
};

/** Where the cells of a page of gear lie beside the figure: how far to the sides, and the heights of their middles. */
const niches = { aside: 181, heights: [181, 252, 324, 396], size: 52 };

/** A furnace of black stone burns violet; on both sides stand racks whose niches hold what was forged. */
const darkForge: Scene = (b) => {
  const { pen } = b;
  const [night, stone, edge, ember, gold] = ['#07050d', '#2b2040', '#6e5898', '#c07aff', '#c9a35a'];
  b.band(0, 400, '#0a0713', '#1d1230', '#2c1842');
  // Eleven rows of 38 reach down to 418, past the start of the floor at 398, so no gap shows
  // between wall and floor.
  for (let row = 0; row < 11; row++)
    for (let i = 0; i < 12; i++) {
      // Odd rows start half a brick further left, which breaks the joints as in real masonry.
      const [x, y] = [i * 92 - (row % 2) * 46, row * 38];
      // How strongly the fire lights a brick: a bell curve over the distance of its middle from
      // the furnace, times its depth in the picture. In the row at y 380 a brick right at the
      // middle gets 0.95 and one 230 aside about 0.35; the top row gets 0.
      const lit = Math.exp(-(((x + 45 - MIDDLE) / 230) ** 2)) * (y / 400);
      // A brick is 2 smaller than its place of 92 by 38, so the dark band behind shows through as
      // the joint.
      b.box(x + 1, y + 1, 90, 36, [faint(edge, 0.1 + 0.34 * lit + b.next(0, 0.05)), faint(stone, 0.16 + 0.3 * lit)]);
      b.box(x + 1, y + 1, 90, 1.4, faint('#c8a8ff', 0.05 + 0.24 * lit));
    }
  floor(b, 398, '#3a2754', '#08060e', faint('#04030a', 0.66), 9);
  courses(b, 398, faint('#04030a', 0.5));

  // The mouth of the furnace: rings of wedges round the fire
  const arch = (wide: number, top: number, paint: readonly string[]): void => {
    // Straight sides with a half circle on top, whose centre lies at `top + wide`. The four sizes
    // used below all give 254 (138 + 116, 130 + 124, 103 + 151, 99 + 155), so the arches are
    // concentric; change `wide` and `top` together. The path stays on the pen after the fill,
    // which the clip below needs.
    pen.beginPath();
    pen.moveTo(MIDDLE - wide, 402);
    pen.lineTo(MIDDLE - wide, top + wide);
    pen.arc(MIDDLE, top + wide, wide, Math.PI, 2 * Math.PI);
    pen.lineTo(MIDDLE + wide, 402);
    pen.fillStyle = b.paint(paint, top, 402);
    pen.fill();
  };
  b.glow(MIDDLE, 300, 330, '#a04aff', 0.5);
  arch(138, 116, ['#5a4580', '#2c2044', '#150e22']);
  arch(130, 124, ['#3c2c5a', '#241838', '#110b1c']);
  // Joints between the wedges, 15 degrees apart, from radius 102 to 137 about the same centre at
  // 254. They are drawn before the gold rim and the fire, which cover their inner ends.
  b.times(13, (i) => {
    const turn = Math.PI * (1 + i / 12);
    const [dx, dy] = [Math.cos(turn), Math.sin(turn)];
    b.line([[MIDDLE + 102 * dx, 254 + 102 * dy], [MIDDLE + 137 * dx, 254 + 137 * dy]], 2.4, faint(night, 0.8));
  });
  // The joints go on down the straight sides, over the same width.
  for (const y of [292, 330, 368]) b.twice(() => b.line([[MIDDLE - 137, y], [MIDDLE - 102, y]], 2.4, faint(night, 0.8)));
  // The opening drawn next is 4 smaller, so just a narrow gold rim of this arch remains.
  arch(103, 151, [gold, '#7d5d2b', '#4a3418']);
  arch(99, 155, ['#1c0a30', '#5a1ca0', '#b45cff', '#f6dcff']);
  pen.save();
  // Paints nothing, as both colours are fully transparent; it is called for its path, which `clip`
  // takes over. No other path may be begun between these two lines.
  arch(99, 155, ['#00000000', '#00000000']);
  pen.clip();
  b.glow(MIDDLE, 404, 130, '#ffffff', 0.8, 0.8);
  // Four layers of tongues, from few words of light at the back to the core: the tall ones are
  // dark violet and faint, the short ones white and denser. Drawn the other way round, the violet
  // would cover the white.
  for (const [count, high, colour, alpha] of [[9, 170, '#6a22c8', 0.5], [8, 124, '#a84cff', 0.6], [7, 84, '#e0a8ff', 0.7], [6, 48, '#ffffff', 0.75]] as const)
    b.times(count, (i) => {
      // The mouth is 184 wide and is split into `count` equal parts. Each tongue stands somewhere
      // in the middle 0.6 of its part, so they look irregular but neither bunch up nor leave a
      // hole.
      const x = MIDDLE - 92 + (184 * (i + b.next(0.2, 0.8))) / count;
      const [h, w, lean] = [high * b.next(0.6, 1), 11 + high * 0.09, b.next(-14, 14)];
      // The tongues start at 408, below the end of the arch at 402, so the clip cuts off their
      // flat feet. Their tips fade out through the colour with alpha 0.
      b.shape(
        [
          [x - w, 408],
          [x - w * 0.9, 408 - h * 0.4],
          [x + lean * 0.2, 408 - h * 0.7],
          [x + lean, 408 - h],
          [x + w * 0.5, 408 - h * 0.55],
          [x + w, 408 - h * 0.25],
          [x + w, 408],
        ],
        [faint(colour, 0), faint(colour, alpha * 0.6), faint(colour, alpha)], true);
    });
  // Lifts the clip; without this the keystone, the racks and the rest would be drawn only inside
  // the mouth.
  pen.restore();
  b.shape([[MIDDLE - 20, 112], [MIDDLE + 20, 112], [MIDDLE + 13, 158], [MIDDLE - 13, 158]], ['#fff0c0', gold, '#5a3e1a']);
  b.shape([[MIDDLE, 118], [MIDDLE + 9, 134], [MIDDLE, 152], [MIDDLE - 9, 134]], ['#ffffff', ember, '#4a1a86']);

  // The racks
  b.twice(() => {
    // `x` is the middle of the left rack; measures come from `niches`, so that the frames agree
    // with the cells that lie over them.
    const [x, half] = [MIDDLE - niches.aside, niches.size / 2];
    b.glow(x, 446, 74, '#000000', 0.6, 0.24, true);
    pillar(b, x, 82, 96, 440, '#1c132c', '#6a5490');
    for (const y of [100, 430]) {
      b.box(x - 47, y, 94, 16, ['#8a70b8', '#2c2044']);
      b.box(x - 47, y, 94, 2, '#d8c0ff');
      b.box(x - 47, y + 14, 94, 2, gold);
    }
    b.shape([[x - 47, 100], [x - 30, 78], [x, 66], [x + 30, 78], [x + 47, 100]], ['#7c64a8', '#2c2044']);
    b.emblem('spiked-dragon-head', x, 86, 26, [gold, '#6a4a20']);
    // Frames are 62 square, 10 more than a cell, while the heights are 71 or 72 apart, which
    // leaves 9 or 10 between two of them. A larger `size` needs wider steps, or the frames run
    // into each other.
    for (const y of niches.heights) {
      b.box(x - half - 5, y - half - 5, 2 * half + 10, 2 * half + 10, ['#e8c880', gold, '#5a3e1a']);
      // Smaller than the gold square under it by 2 on each side, so that the gold remains as a
      // rim.
      b.box(x - half - 3, y - half - 3, 2 * half + 6, 2 * half + 6, [night, '#1c1030', '#5a2a94']);
      b.glow(x, y + half, half * 1.1, ember, 0.75, 0.5);
      // The studs sit at 36 from the middle, between the frame, which ends at 31, and the edge of
      // the pillar at 41.
      for (const side of [-1, 1]) b.oval(x + side * 36, y, 2.6, 2.6, ['#fff0c0', gold]);
    }
    // Lamps on chains between rack and furnace
    const lamp = MIDDLE - 150 + 14;
    // Links alternate between narrow and wide, as a chain shows its links by turns from the edge
    // and from the front. The last is at 96, just above the top of the lamp at 98.
    b.times(11, (i) => b.ring(lamp, 6 + i * 9, i % 2 ? 1.4 : 3, 5, 1.7, i % 2 ? '#5a4a74' : '#a690cc'));
    b.glow(lamp, 118, 46, ember, 0.6);
    b.shape([[lamp - 10, 108], [lamp, 98], [lamp + 10, 108], [lamp + 7, 130], [lamp, 138], [lamp - 7, 130]], ['#ffffff', '#d49aff', '#6a2ac0']);
    for (const side of [-1, 0, 1]) b.line([[lamp + side * 9, 108], [lamp + side * 6, 131]], 1.6, '#2c2044');
  });

  // A circle of runes in the floor throws the light back
  b.glow(MIDDLE, 440, 240, '#b86aff', 0.5, 0.26);
  for (const [r, wide, alpha] of [[128, 2.4, 0.8], [116, 1, 0.6], [84, 1.4, 0.5]] as const) b.ring(MIDDLE, 442, r, r * 0.2, wide, faint('#e8c4ff', alpha));
  // Sixteen marks on a radius of 100, between the rings of 84 and 116, flattened by the same fifth
  // (100 to 20).
  b.times(16, (i) => {
    const turn = (i / 16) * 2 * Math.PI;
    b.oval(MIDDLE + 100 * Math.cos(turn), 442 + 20 * Math.sin(turn), 4, 1.6, faint('#fff0ff', 0.8));
  });

  // On the anvil lies a blade that still glows
  const [ax, ay] = [846, 476];
  // The anvil and the blade are measured from `ax` and `ay`, so both move together. They stand on
  // one side only and are therefore outside `b.twice`.
  b.glow(ax, ay - 50, 150, '#b05cff', 0.55);
  b.oval(ax, ay + 6, 74, 12, faint('#000000', 0.6));
  b.shape([[ax - 40, ay + 4], [ax - 24, ay - 26], [ax + 24, ay - 26], [ax + 40, ay + 4]], ['#54456e', '#171022']);
  b.shape(
    [
      [ax - 92, ay - 56],
      [ax - 56, ay - 60],
      [ax + 66, ay - 60],
      [ax + 66, ay - 36],
      [ax + 26, ay - 24],
      [ax - 30, ay - 24],
      [ax - 58, ay - 42],
    ],
    ['#a690cc', '#4a3a68', '#1c142a'],
  );
  b.line([[ax - 88, ay - 57], [ax + 64, ay - 59]], 2, '#e8d8ff', false);
  // A broad half-transparent line under a thin, almost white one gives the glow round the hot
  // blade. Its lower edge is at about `ay - 62`, just above the top of the anvil at `ay - 60`.
  b.line([[ax - 108, ay - 68], [ax + 46, ay - 66]], 11, faint(ember, 0.6), false);
  b.line([[ax - 106, ay - 68], [ax + 40, ay - 66]], 5, '#fff4ff', false);
  b.line([[ax + 40, ay - 78], [ax + 42, ay - 54]], 6, gold, false);
  b.line([[ax + 46, ay - 66], [ax + 84, ay - 65]], 6, '#3a2450', false);
  b.strew(60, '#f0c8ff', [340, 60, 600, 420], 1.6);
  // The box is left, top, right, bottom; this one keeps the second lot of sparks above the anvil.
  b.strew(26, '#f0c8ff', [ax - 90, ay - 150, ax + 70, ay - 60], 1.5);
};

/** Great rings turn within each other, and somebody lives in each. */
const ringVault: Scene = (b) => {
  b.band(0, 400, '#04121a', '#0e3a48', '#1c6a70');
  b.glow(MIDDLE, 220, 320, '#5ae0f0', 0.36);
  b.strew(90, '#c8fff8', [0, 0, WIDTH, 380], 1, 0.7);
  floor(b, 398, '#1c5a60', '#051014', faint('#021014', 0.5));
  b.oval(MIDDLE, 442, 220, 42, ['#2c7a7c', '#0c2c34']);
  for (const r of [210, 150]) b.ring(MIDDLE, 442, r, r * 0.19, 2, faint('#f0d890', 0.7));
  const { pen } = b;
  // Draws one hoop about its own origin. `flat` is height over width: 0.96 is seen nearly from the
  // front, 0.5 from well aside. `turn` is in radians, and a positive one leans it to the right.
  const hoop = (x: number, y: number, r: number, flat: number, turn: number, gold: string, soul: string): void => {
    pen.save();
    pen.translate(x, y);
    pen.rotate(turn);
    // Three strokes on the same line, each thinner than the one before: dark edge, metal, shine.
    // For a radius of 172 they are about 26, 19 and 5 wide.
    for (const [wide, colour] of [[r * 0.15, '#2c2010'], [r * 0.11, gold], [r * 0.03, '#fff4d0']] as const) b.ring(0, 0, r, r * flat, wide, colour);
    // The stone sits at the top of the hoop, at `-r * flat`, and is drawn before the restore, so
    // it leans along with the hoop.
    b.shape([[-r * 0.13, -r * flat], [0, -r * flat - r * 0.2], [r * 0.13, -r * flat], [0, -r * flat + r * 0.12]], ['#ffffff', soul]);
    b.glow(0, -r * flat, r * 0.5, soul, 0.8);
    pen.restore();
  };
  // The three great hoops share the centre at 230 and differ in size, flatness and turn. They
  // don't truly interlock: each lies wholly over those drawn before it.
  hoop(MIDDLE, 230, 172, 0.96, 0.2, '#c9a35a', '#6affe0');
  hoop(MIDDLE, 230, 132, 0.5, -0.7, '#b8c4d8', '#c890ff');
  hoop(MIDDLE, 230, 104, 0.86, 0.9, '#d88a5a', '#ff8a6a');
  hoop(304, 396, 36, 0.5, -0.3, '#b8c4d8', '#8ab4ff');
  hoop(642, 396, 40, 0.5, 0.3, '#c9a35a', '#ffd06a');
  for (const [x, y, s, tone] of [
    [300, 340, 60, '#a0d8ff'],
    [646, 336, 64, '#ffe0a0'],
    [262, 230, 44, '#b0ffe8'],
  ] as const) {
    b.glow(x, y, s, tone, 0.4);
    b.emblem('ghost', x, y, s, [faint(tone, 0.8), faint(tone, 0.05)], x > MIDDLE);
  }
  b.glow(MIDDLE, 438, 220, '#8af0f0', 0.36, 0.3);
};

/** Tents and banners before the battle, beacons on the hills. */
const warCamp: Scene = (b) => {
  b.band(0, 400, '#1c1828', '#5c3440', '#d8703c', '#ffc070');
  b.glow(MIDDLE, 330, 290, '#ffb060', 0.5);
  b.ridge(398, 150, ['#4a2c38', '#a05a40'], { count: 7, form: 2.2, gap: 0.4 });
  for (const [x, y] of [[290, 268], [404, 322], [566, 316], [668, 262]] as const) flame(b, x, y, 10);
  b.ridge(402, 60, ['#34202a', '#6a3c30'], { count: 6, form: 2 });
  floor(b, 398, '#7a4a34', '#0f0a0a', faint('#000000', 0), 1);
  // `x` and `y` are the middle of the tent's foot and `h` is the height of the cloth; the pole
  // rises 34 above it.
  const tent = (x: number, y: number, w: number, h: number, light: string, dark: string): void => {
    b.line([[x, y - h - 34], [x, y]], 3, '#1c1210');
    // The pennant points towards the middle of the picture from either side.
    b.shape([[x, y - h - 34], [x + (x < MIDDLE ? 40 : -40), y - h - 25], [x, y - h - 14]], '#d03c28');
    // At 0.62 of the height the cloth is only 0.24 of its full width, so the sides hang inwards as
    // canvas does from a pole.
    b.shape(
      [
        [x, y - h],
        [x + w * 0.12, y - h * 0.62],
        [x + w * 0.34, y - h * 0.26],
        [x + w * 0.5, y],
        [x - w * 0.5, y],
        [x - w * 0.34, y - h * 0.26],
        [x - w * 0.12, y - h * 0.62],
      ],
      [light, dark],
    );
    for (const at of [-0.3, 0.3]) b.line([[x, y - h], [x + w * at * 0.4, y - h * 0.5], [x + w * at, y]], 2, faint('#ffd890', 0.3));
    b.shape([[x, y - h * 0.56], [x + w * 0.13, y], [x - w * 0.13, y]], ['#fff0b0', '#c8702c']);
    b.glow(x, y - h * 0.16, w * 0.4, '#ffc060', 0.4);
  };
  // Small tents far off first, then the large ones in front, which may cover them.
  tent(366, 408, 96, 86, '#a8543c', '#4a1c18');
  tent(584, 406, 90, 82, '#a8543c', '#4a1c18');
  tent(272, 448, 190, 170, '#8a3c2c', '#2c100f');
  tent(692, 450, 200, 176, '#8a3c2c', '#2c100f');
  b.twice(() => {
    // Four spears lean together: their feet are 15 apart, their upper ends only 6. The points in
    // the next line use the same step of 6 and must change with it.
    b.times(4, (i) => b.line([[330 + i * 15, 470], [352 + i * 6, 326]], 3.4, '#3c2418'));
    b.times(4, (i) => b.shape([[349 + i * 6, 328], [354 + i * 6, 298], [358 + i * 6, 328]], ['#fff0e0', '#a87c64']));
  });
  // Not a mirrored pair: the poles stand 274 and 296 from 470 and differ in height. The cloth
  // hangs on the inner side of each.
  for (const [x, h] of [[196, 330], [766, 340]] as const) {
    b.line([[x, 500], [x, 500 - h - 20]], 6, '#20120e');
    hanging(b, x + (x < MIDDLE ? 28 : -28), 500 - h, 54, 190, ['#c03a28', '#4a120e'], '#ffd070');
  }
  b.glow(MIDDLE, 440, 230, '#ffb878', 0.36, 0.3);
  b.strew(44, '#ffc27a', [270, 120, 670, 430], 1.6);
};

/** A fortress on a crag, its gate lit from within, ravens round its towers. */
const blackKeep: Scene = (b) => {
  b.band(0, 410, '#060b10', '#14302c', '#3c7a4c', '#a0c86a');
  b.glow(MIDDLE, 300, 300, '#b4e07a', 0.4);
  b.ridge(410, 200, ['#10201f', '#2c4a38'], { count: 11, form: 1.5, gap: 0.3 });
  // `x` is the middle of the tower and `foot` its base; battlements and roof are measured in `w`,
  // windows in `h`.
  const tower = (x: number, foot: number, w: number, h: number): void => {
    b.box(x - w / 2, foot - h, w, h, ['#26343a', '#10181c']);
    // The bright edge is on the side towards the middle, where the glow behind the keep is.
    b.box(x + (x < MIDDLE ? w / 2 - 4 : -w / 2), foot - h, 4, h, faint('#b8e090', 0.5));
    b.times(4, (i) => b.box(x - w * 0.62 + (i * w * 1.24) / 4, foot - h - w * 0.3, w * 0.2, w * 0.34, '#1c282c'));
    // Drawn after the battlements to hide their lower ends.
    b.box(x - w * 0.62, foot - h - w * 0.05, w * 1.24, w * 0.22, ['#34464a', '#141e22']);
    b.shape([[x - w * 0.5, foot - h - w * 0.05], [x, foot - h - w * 1.6], [x + w * 0.5, foot - h - w * 0.05]], ['#1c2a2e', '#0a1012']);
    // Windows at 0.84, 0.6 and 0.36 of the height; on the tower of 250 with its foot at 392 they
    // come at 182, 242 and 302.
    b.times(3, (i) => { b.box(x - 4, foot - h * (0.84 - i * 0.24), 8, 16, '#e0ff8a'); b.glow(x, foot - h * (0.84 - i * 0.24) + 8, 24, '#c8ff6a', 0.5); });
  };
  b.shape([[220, 470], [270, 380], [340, 350], [600, 350], [676, 384], [730, 470]], ['#2c3a38', '#0c1214']);
  tower(372, 360, 36, 190);
  tower(568, 360, 36, 190);
  tower(306, 392, 52, 250);
  tower(634, 392, 52, 250);
  // The wall goes over the towers. It starts at 230 and so hides the lower two windows of the
  // inner pair, at about 246 and 292; the top one at 200 stays in sight.
  b.box(330, 230, 280, 180, ['#2a383c', '#121a1e']);
  b.times(9, (i) => b.box(330 + i * 32, 214, 20, 20, '#2a383c'));
  // The bright opening is laid on the wall first, then the bars of the gate, which stand dark
  // against it. The floor afterwards covers their ends at 412.
  b.shape([[404, 412], [404, 310], [424, 268], [MIDDLE, 248], [516, 268], [536, 310], [536, 412]], ['#5a7a4a', '#d8ff8a', '#7aa04a']);
  b.times(7, (i) => b.line([[416 + i * 18, 256], [416 + i * 18, 412]], 3, '#10181a'));
  b.times(4, (i) => b.line([[404, 290 + i * 32], [536, 290 + i * 32]], 3, '#10181a'));
  floor(b, 408, '#34483c', '#070c0d', faint('#040808', 0.5));
  b.glow(MIDDLE, 440, 230, '#c8ff8a', 0.4, 0.3);
  for (const [x, y, s] of [
    [420, 120, 14],
    [500, 86, 18],
    [546, 140, 12],
    [380, 70, 11],
    [450, 168, 10],
  ] as const)
    b.shape(
      [
        [x - s, y - s * 0.4],
        [x, y],
        [x + s, y - s * 0.4],
        [x + s * 0.2, y + s * 0.24],
      ],
      '#060a0c',
    );
  b.strew(26, '#e0ff9a', [280, 100, 660, 420], 1.4);
};

/** Golden bodies sit in the niches of a rock, with a lamp before each. */
const goldenCave: Scene = (b) => {
  b.band(0, 400, '#120c06', '#3c2812', '#6a4a1c');
  b.glow(MIDDLE, 220, 320, '#ffc860', 0.42);
  b.times(80, () => b.oval(b.next(0, WIDTH), b.next(0, 390), b.next(20, 60), b.next(8, 24), faint('#a87838', b.next(0.03, 0.12))));
  // `y` is the foot of the niche and `r` half its width; it is 2.2 `r` high. The great one, with
  // `r` 104 and its foot at 372, thus reaches up to about 143, with its halo centred at about 224.
  const niche = (x: number, y: number, r: number): void => {
    b.shape(
      [
        [x - r, y],
        [x - r, y - r * 1.1],
        [x - r * 0.6, y - r * 1.9],
        [x, y - r * 2.2],
        [x + r * 0.6, y - r * 1.9],
        [x + r, y - r * 1.1],
        [x + r, y],
      ],
      ['#1c1006', '#5a3a14'],
      false,
    );
    b.ring(x, y - r * 1.42, r * 0.56, r * 0.56, r * 0.06, '#ffe49a');
    b.glow(x, y - r * 1.2, r * 1.5, '#ffd070', 0.55);
    b.emblem('meditation', x, y - r * 0.86, r * 1.66, ['#fff0b8', '#e0a838', '#7a4c14']);
    // The flame comes last, because the lamp stands in front of the figure.
    flame(b, x, y + 1, r * 0.14);
  };
  for (const [x, y, r] of [
    [290, 150, 40],
    [364, 130, 34],
    [576, 130, 34],
    [650, 150, 40],
    [276, 272, 46],
    [664, 272, 46],
    [180, 210, 50],
    [760, 210, 50],
    [170, 360, 56],
    [776, 360, 56],
  ] as const)
    niche(x, y, r);
  niche(MIDDLE, 372, 104);
  floor(b, 398, '#7a5420', '#0d0805', faint('#100804', 0.5));
  courses(b, 398, faint('#100804', 0.4));
  b.oval(MIDDLE, 440, 190, 34, ['#c89440', '#4a2e10']);
  b.ring(MIDDLE, 440, 190, 34, 2, '#ffe8a8');
  b.glow(MIDDLE, 438, 240, '#ffd884', 0.4, 0.3);
  b.twice(() => { lotus(b, 322, 452, 34, '#e8b04a', '#fff0c0'); flame(b, 288, 470, 12); });
  rays(b, MIDDLE, -40, 480, '#ffe8a8', 0.24, 6, 0.9);
  b.strew(30, '#fff2c0', [280, 80, 660, 420], 1.5);
};

/** Stone serpents raise their heads over a green pool. */
const snakeTemple: Scene = (b) => {
  b.band(0, 400, '#050f0c', '#143c2c', '#4a8a4a');
  b.glow(MIDDLE, 230, 290, '#b0f07a', 0.4);
  b.twice(() => { b.times(5, (i) => crown(b, 60 + i * 50, 20 + i * 8, 90 - i * 8, '#081a12', '#1c4a2c', 0.7, 16)); });
  b.shape([[330, 404], [356, 210], [584, 210], [610, 404]], ['#4a6a4c', '#1c3024']);
  roof(b, MIDDLE, 214, 330, 64, ['#3c5a44', '#14241c'], '#a0c878');
  b.shape([[428, 404], [428, 272], [MIDDLE, 246], [512, 272], [512, 404]], ['#06100c', '#1c3c28']);
  b.emblem('snake-totem', MIDDLE, 318, 96, ['#d8ff9a', '#3c7a3c']);
  stairs(b, MIDDLE, 372, 420, 150, 280, 5, '#7a9a74', '#24382c');
  // The water starts at 408 and covers the foot of the stairs, which therefore seem to lead down
  // into it.
  b.band(408, FOOT, '#3c7a5a', '#0a241c', '#04100c');
  ripples(b, 414, '#d0ffb0', 50, 0.4);
  b.oval(MIDDLE, 442, 150, 28, ['#8ab084', '#2c4a38']);
  b.ring(MIDDLE, 442, 150, 28, 2, '#d8f8b8');
  b.glow(MIDDLE, 440, 220, '#c0ff90', 0.36, 0.3);
  const serpent = (x: number, y: number, h: number): void => {
    // Forty points from the ground up to exactly `h`. The sine makes almost one full wave (39 /
    // 6.2 is about 6.29), so the head ends nearly above the foot, and the swing shrinks towards
    // the top to about a third.
    const body: Point[] = Array.from({ length: 40 }, (_, i): Point => [x + Math.sin(i / 6.2) * h * 0.13 * (1 - i / 60), y - (i / 39) * h]);
    // Ovals are closer together than they are high, so they merge into one body that tapers from
    // 0.085 to about 0.054 of `h`. Every third one is darker, which gives the bands.
    body.forEach(([px, py], i) => b.oval(px, py, h * (0.085 - i * 0.0008), h * 0.05, [i % 3 ? '#8aac74' : '#5a7c54', '#1c3424']));
    const [hx, hy] = body.at(-1)!;
    // Measure for hood, face and eyes: 24 for a serpent of 150, 40 for one of 250.
    const k = h * 0.16;
    // Its hood is spread; it looks at whoever stands in the ring
    b.shape(
      [
        [hx - k * 0.5, hy + k * 2.3],
        [hx - k * 1.25, hy + k * 1.1],
        [hx - k * 1.1, hy - k * 0.1],
        [hx, hy - k * 0.6],
        [hx + k * 1.1, hy - k * 0.1],
        [hx + k * 1.25, hy + k * 1.1],
        [hx + k * 0.5, hy + k * 2.3],
      ],
      ['#a8cc84', '#4a7450', '#1c3424'],
      true,
    );
    // Five lines across the hood, lower in the middle, from 0.5 `k` to either side at the top down
    // to 0.3 `k` at the bottom, as the hood narrows there too.
    b.times(5, (i) =>
      b.line(
        [
          [hx - k * (0.5 - i * 0.05), hy + k * (0.75 + i * 0.3)],
          [hx, hy + k * (0.85 + i * 0.3)],
          [hx + k * (0.5 - i * 0.05), hy + k * (0.75 + i * 0.3)],
        ],
        2,
        '#d8f0a870',
      ),
    );
    b.shape(
      [
        [hx - k * 0.5, hy - k * 0.2],
        [hx, hy - k * 0.62],
        [hx + k * 0.5, hy - k * 0.2],
        [hx + k * 0.46, hy + k * 0.24],
        [hx, hy + k * 0.72],
        [hx - k * 0.46, hy + k * 0.24],
      ],
      ['#d0e8a0', '#5a8458'],
      true,
    );
    for (const side of [-1, 1]) {
      b.glow(hx + side * k * 0.25, hy, k * 0.6, '#ffe04a', 0.8);
      // The outer corner of each eye is higher than the inner one, and `side` mirrors this, which
      // gives the angry look.
      b.shape([[hx + side * k * 0.1, hy + k * 0.1], [hx + side * k * 0.38, hy - k * 0.12], [hx + side * k * 0.34, hy + k * 0.1]], '#fff4a0');
    }
  };
  // The small serpent further back is drawn before the tall one in front.
  b.twice(() => { serpent(366, 420, 150); serpent(276, 470, 250); });
  b.strew(30, '#e8ff9a', [270, 120, 670, 430], 1.8);
};

/** A burning tree on a peak, and the nest of the bird of fire in it. */
const phoenixNest: Scene = (b) => {
  b.band(0, 420, '#240c1c', '#7a2430', '#f0803c', '#ffd070');
  b.glow(MIDDLE, 220, 300, '#ffd070', 0.55);
  b.ridge(420, 170, ['#5a1c2c', '#c85a3c'], { count: 9, form: 2, gap: 0.6, rim: '#ffb87060' });
  b.mist(404, 44, '#ffd8a0', 0.5);
  // The discs lie on one another and their alphas build up: about 0.16 at the rim, 0.41 further in
  // and 0.76 at the heart.
  for (const [r, alpha] of [[150, 0.16], [118, 0.3], [86, 0.6]] as const) b.oval(MIDDLE, 232, r, r, faint('#ffe0a0', alpha));
  // Feathers stand round the nest like flames, and fall from the sky
  b.twice(() => b.times(9, (i) => {
    // `part` goes from 0 for the innermost feather to 1 for the outermost. Meanwhile the foot
    // moves from 382 to 286, the length falls from 190 to 120 and the direction tips from upright
    // to 36 degrees outwards.
    const part = i / 8;
    const [x, long, turn] = [382 - part * 96, 190 - part * 70, -Math.PI * (0.5 + part * 0.2)];
    leaf(b, x, 446, long, turn, i % 2 ? '#e8502c' : '#ff9a3c', 0.1);
    // Quill and eye follow the same angle and length as the feather, at 0.92 and 0.8 of the way,
    // so they stay on it when those numbers change.
    b.line([[x, 446], [x + Math.cos(turn) * long * 0.92, 446 + Math.sin(turn) * long * 0.92]], 2, '#ffe8b0b0');
    b.oval(x + Math.cos(turn) * long * 0.8, 446 + Math.sin(turn) * long * 0.8, 6, 8, ['#fff0b0', '#c8402f']);
  }));
  b.times(12, () => leaf(b, b.next(290, 650), b.next(70, 330), b.next(18, 34), b.next(0.6, 2.4), b.next() < 0.5 ? '#ffd080' : '#ff8a4a', 0.14));
  b.shape([[240, FOOT], [300, 470], [380, 436], [560, 436], [640, 470], [704, FOOT]], ['#8a4434', '#2c1018']);
  b.line([[300, 470], [380, 436], [560, 436], [640, 470]], 3, '#ffd08a');
  // Twigs lie almost level, at most 0.4 radians off. About half of them are turned by pi, so that
  // the nest bristles to both sides.
  b.times(60, () =>
    leaf(
      b,
      b.next(350, 590),
      b.next(420, 440),
      b.next(30, 60),
      b.next(-0.4, 0.4) + (b.next() < 0.5 ? Math.PI : 0),
      b.next() < 0.5 ? '#5a2c1c' : '#a85a2c',
      0.05,
    ),
  );
  b.twice(() => { rock(b, 250, 520, 150, 130, '#7a3a34', '#200c14'); flame(b, 316, 450, 20); });
  b.strew(70, '#ffd88a', [260, 60, 680, 430], 1.8);
};

/** A high meadow with a fence, a hut and a brook. */
const meadow: Scene = (b) => {
  b.band(0, 330, '#2a5a84', '#7ab4c8', '#e0ecc0');
  b.glow(600, 120, 200, '#fff4c8', 0.5);
  b.ridge(330, 150, ['#5a8a9c', '#a0c4b0'], { count: 7, form: 2.2, gap: 0.3 });
  b.ridge(340, 60, ['#4a7a54', '#8ab46a'], { count: 5, form: 2 });
  b.band(326, FOOT, '#a8cc6a', '#5a8a44', '#1c3c24');
  b.shape([[560, 326], [600, 326], [540, 380], [640, 440], [560, FOOT], [330, FOOT], [500, 440], [480, 380]], ['#d0f0f4', '#5a9ab0', '#2c5a70'], true);
  b.twice(() => crown(b, 190, 250, 90, '#1c4a2c', '#6aa04a', 0.9, 30));
  b.twice(() => b.box(180, 300, 20, 130, ['#5a4028', '#2c1c10']));
  b.box(632, 270, 74, 62, ['#8a6440', '#4a3018']);
  roof(b, 669, 276, 130, 44, ['#c89a50', '#6a4420'], '#f0d080');
  b.box(660, 296, 20, 36, '#ffd890');
  // Posts first, then the rails across them. Both come after the brook, which thus flows on behind
  // the fence.
  b.times(26, (i) => { const x = i * 40; b.box(x, 366, 7, 46, ['#c89c64', '#5a3c20']); });
  for (const y of [376, 394]) b.box(0, y, WIDTH, 5, ['#d8ac74', '#6a4828']);
  // Blades grow from below the fence at 420 and point upwards, between -2.2 and -0.9 radians,
  // where -1.57 is straight up. The longest can reach up over the feet of the posts.
  b.times(150, () => {
    const [x, y] = [b.next(0, WIDTH), b.next(420, 590)];
    leaf(b, x, y, b.next(10, 26), b.next(-2.2, -0.9), b.next() < 0.5 ? '#8ac05a' : '#2c5a2c', 0.1);
  });
  b.times(50, () => {
    const [x, y] = [b.next(0, WIDTH), b.next(410, 580)];
    // The index is 0, 1 or 2 as long as `b.next(0, 3)` stays below 3; a tone added to the list
    // needs the 3 raised as well.
    b.oval(x, y, 3, 2.4, ['#ffffff', ['#ffd06a', '#ff9ab0', '#c0b0ff'][Math.floor(b.next(0, 3))]]);
  });
  lantern(b, 612, 300, 7, '#ffc060', 20);
};

/** The road through the mountains, way stations alight along it. */
const pilgrimRoad: Scene = (b) => {
  b.band(0, 400, '#12183a', '#3c3c74', '#c07a7c', '#ffcf98');
  b.glow(MIDDLE, 330, 250, '#ffd8a0', 0.5);
  b.ridge(400, 230, ['#34406c', '#8a6a88'], { count: 8, form: 1.8, gap: 0.5, rim: '#ffdcc050' });
  b.ridge(410, 110, ['#242c54', '#5a4a70'], { count: 7, form: 2, gap: 0.4 });
  b.band(400, FOOT, '#4a4468', '#0c0e1c');
  // The road winds by shifting its middle from 470 to 520, 401, 465 and back to 470, while its
  // width grows from 16 to 40, 58, 110 and 340. Points go down the right edge and up the left, so
  // a bend must be changed in both halves.
  b.shape(
    [
      [462, 400],
      [478, 400],
      [540, 424],
      [430, 452],
      [520, 490],
      [640, FOOT],
      [300, FOOT],
      [410, 490],
      [372, 452],
      [500, 424],
    ],
    ['#ffe0b0', '#b08a74', '#4a3c44'],
    true,
  );
  pagoda(b, MIDDLE, 400, 90, 3, '#3a2c44', ['#4a3858', '#241c38'], '#ffdc90', '#ffc890');
  // From far to near: size grows with `y`, from 34 at 420 to 76 at 506, and the nearer stations
  // may cover the farther ones.
  for (const [x, y, s] of [
    [372, 420, 34],
    [584, 436, 44],
    [300, 474, 60],
    [676, 506, 76],
  ] as const) {
    pagoda(b, x, y, s * 1.5, 1, '#2c2238', ['#4a3858', '#1c1630'], '#ffdc90', '#ffc890');
    b.glow(x, y - s * 0.3, s * 1.6, '#ffc870', 0.5);
  }
  // Sixteen lights swing from side to side, wider and larger the nearer they are: the sway grows
  // from 10 to 145 and the radius from 10 to 25, while `y` goes from 404 to 539.
  b.times(16, (i) => b.glow(MIDDLE + Math.sin(i * 0.9) * (10 + i * 9), 404 + i * 9, 10 + i, '#ffd890', 0.6));
};

/**
 * The constants' own names become the keys, so renaming a scene also changes the name by which it
 * is asked for. It has to stand below the scenes, as it reads them when the module loads.
 */
export const strongholds = {
  totems,
  runeHall,
  bloodThrone,
  darkForge,
  ringVault,
  warCamp,
  blackKeep,
  goldenCave,
  snakeTemple,
  phoenixNest,
  meadow,
  pilgrimRoad,
};
