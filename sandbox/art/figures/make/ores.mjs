// What is dug in a mine, as it lies before its vein: stones with nothing in them, green crystals, silver, gold, and what has fallen from the stars. Standing at zero.
import { norm, sin, cos, tint } from './math';
import { Mesh } from './mesh';
import { kit } from './kit';

/** Colours of the stones, of the ore and of its edges, and how much it shines by itself. */
const KINDS = {
  rubble: ['#6f6a68'], greenore: ['#56645e', '#35c46a', '#d8ffd0', .45], silverore: ['#5c6474', '#b4c4d8', '#ffffff', .3], goldore: ['#6a5548', '#f0a82c', '#fff2a8', .5], starore: ['#43486a', '#3f8cf8', '#dff4ff', .75],
};

const heap = ([stone, ore, edge, glow]) => () => {
  const m = new Mesh(['root']), K = kit(m), w = 'root';
  for (let i = 0; i < 15; i++) {
    const a = i * 2.4, far = .13 * Math.sqrt(i), r = .25 - .009 * i;
    K.rock([far * sin(a), .12 + .3 * Math.max(0, 1 - far * 2.2), far * .8 * cos(a)], [r, r * .8, r * .9], tint(stone, i % 3 ? '#ffffff' : '#1a1620', .1 + .03 * (i % 4)), w, { sides: 7, rows: 5, line: .01 });
  }
  if (!ore) return m;
  for (const [x, y, z, l, r] of [[0, .36, .08, .62, .13], [-.19, .3, .12, .46, .1], [.2, .28, .1, .5, .11], [-.34, .16, .16, .3, .08], [.36, .14, .18, .32, .085], [.05, .22, .32, .3, .08], [-.08, .34, -.16, .4, .09]]) {
    K.spike([x, y, z], norm([x * 1.5, 1, z * .7]), l, r, w, ore, edge, { glow, line: .008 });
  }
  return m;
};

export const ORES = Object.fromEntries(Object.entries(KINDS).map(([name, colours]) => [name, heap(colours)]));
