/*
 * Makes up an effect's look from its name alone. The first form whose pattern matches gives
 * duration, repetition and parts. The colour comes from a colour word in the name, else from the
 * form, else from the palette by a hash, so the same name looks the same each time.
 */
import type { EffectLook, EffectPart } from '#engine/world/EffectModel';

/** Colour words in the names of effects: the colour, and the light in its middle. */
const colours: readonly [RegExp, number, number][] = [
  [/hong/, 0xff4a2e, 0xffd9a8],
  [/jin(?!g)/, 0xf2b33a, 0xfff4de],
  [/zi/, 0xa63df0, 0xf2d6ff],
  [/lan/, 0x2596f5, 0xd6f3ff],
  [/lv(?!l)/, 0x35c01c, 0xe2ffd0],
  [/cheng(?!hao)/, 0xff7a1a, 0xffe6b8],
  [/fen/, 0xff6fb4, 0xffe4f2],
  [/caise|san_/, 0x8f7bff, 0xffffff],
];

/** When no word tells: one of these, by the name. */
const palette: readonly [number, number][] = [[0xf2b33a, 0xfff4de], [0x3fb8a2, 0xd9fff4], [0x2596f5, 0xd6f3ff], [0xa63df0, 0xf2d6ff], [0xff7a1a, 0xffe6b8]];

const gold: [number, number] = [0xe0a63a, 0xfff0c4];
const jade: [number, number] = [0x3fb8a2, 0xd9fff4];

const rise = (count: number, radius: number, height: number, size = 0.06): EffectPart => ({ kind: 'sparks', way: 'rise', count, radius, height, size });
const swirl = (count: number, radius: number, height: number, size = 0.055): EffectPart => ({ kind: 'sparks', way: 'swirl', count, radius, height, size });
const burst = (count: number, radius: number, height: number, size = 0.09): EffectPart => ({ kind: 'sparks', way: 'burst', count, radius, height, size });

/**
 * The height is fixed, so the bolts of one form differ only in radius.
 */
const bolt = (radius: number): EffectPart => ({ kind: 'bolt', radius, height: 7 });

interface Form {
  /**
   * Tried in list order, so a narrow word must stand before a wider one: a name with chuansongmen
   * also matches chuansong, and behind that form it would play once for 1000 instead of repeating
   * every 4000.
   */
  when: RegExp;
  duration: number;
  loop: boolean;
  /**
   * Only a fallback: a colour word in the name goes before it, and without either the palette
   * decides.
   */
  colour?: [number, number];
  parts: readonly EffectPart[];
}

/**
 * What the words in an effect's name make of it; the first match wins. An effect that nobody foresaw plays once:
 * those who wait for its end must not wait for ever.
 */
const forms: readonly Form[] = [
  { when: /chuansongmen/, duration: 4000, loop: true, colour: gold, parts: [{ kind: 'ring', radius: 1.5, flat: true }, { kind: 'pillar', radius: 1, height: 2.6 }, swirl(26, 1.1, 2.4)] },
  { when: /tiaoyue/, duration: 3000, loop: true, colour: jade, parts: [{ kind: 'ring', radius: 0.95, flat: true }, rise(16, 0.7, 1.6)] },
  { when: /chuansong|_up$/, duration: 1000, loop: false, colour: gold, parts: [{ kind: 'ring', radius: 1.3, flat: true }, { kind: 'pillar', radius: 0.9, height: 5 }, rise(28, 0.8, 4)] },
  { when: /tuowei/, duration: 1000, loop: true, colour: gold, parts: [{ kind: 'glow', radius: 0.34, height: 0 }, swirl(10, 0.2, 0.3, 0.05)] },
  // The lightning of a breakthrough, stronger with each degree.
  { when: /dujie_1$/, duration: 1100, loop: false, colour: [0x3f9bff, 0xffffff], parts: [bolt(0.9), { kind: 'glow', radius: 1, height: 0.2 }, burst(24, 1.3, 0.2)] },
  { when: /dujie_2$/, duration: 1200, loop: false, colour: [0x9a4dff, 0xffffff], parts: [bolt(0.9), bolt(1.4), { kind: 'glow', radius: 1.3, height: 0.2 }, burst(36, 1.7, 0.2)] },
  { when: /dujie_3$/, duration: 1300, loop: false, colour: [0xffa52e, 0xffffff], parts: [bolt(0.8), bolt(1.3), bolt(1.9), { kind: 'glow', radius: 1.7, height: 0.2 }, burst(48, 2.2, 0.2)] },
  { when: /^c_.*shubiao/, duration: 900, loop: false, colour: jade, parts: [{ kind: 'ring', radius: 0.7, flat: true }] },
  { when: /_hurt$|^b_(?!shengji)/, duration: 3000, loop: true, parts: [swirl(9, 0.42, 0.9, 0.035)] },
  { when: /chenghao|title|qizhi|^t_/, duration: 3000, loop: true, colour: gold, parts: [{ kind: 'glow', radius: 0.42, height: 0 }, swirl(12, 0.5, 0.35, 0.04)] },
  { when: /^w_|faguang|_bg$|_fen$|_jin$|_hong$|tips[1-9]?$/, duration: 3000, loop: true, parts: [{ kind: 'glow', radius: 0.7, height: 0 }, rise(14, 0.6, 1.1, 0.045)] },
  { when: /sheng(ji|jie)|sjcg|sxcg/, duration: 1500, loop: false, colour: gold, parts: [{ kind: 'ring', radius: 1.2, flat: true }, { kind: 'pillar', radius: 0.8, height: 3.4 }, rise(30, 0.8, 2.8)] },
  { when: /_da$/, duration: 900, loop: false, parts: [{ kind: 'glow', radius: 1.5, height: 0.5 }, { kind: 'ring', radius: 1.7, flat: true }, burst(40, 2, 0.6)] },
  { when: /^s_/, duration: 700, loop: false, parts: [{ kind: 'glow', radius: 0.9, height: 0.4 }, burst(26, 1.2, 0.5)] },
  { when: /./, duration: 900, loop: false, parts: [{ kind: 'glow', radius: 0.7, height: 0 }, burst(20, 0.9, 0)] },
];

/** What an effect looks like, by its name. */
export function effectLook(name: string): EffectLook {
  // The last form matches any ordinary name, which is why the result is used unchecked; the name
  // must not be empty, for then no form matches.
  const { duration, loop, colour, parts } = forms.find((form) => form.when.test(name))!;
  // Words are sought anywhere in the name and the first in the list wins, so hong goes before jin.
  // The look-aheads keep jing, lvl and chenghao from counting as colours.
  const told = colours.find(([word]) => word.test(name));
  // The name "a" has neither colour word nor form colour: its hash is 7 x 31 + 97 = 314, and 314 %
  // 5 = 4 picks the last pair.
  const [color, core] = told ? [told[1], told[2]] : (colour ?? palette[hash(name) % palette.length]);
  // The parts are the form's own array, shared by all looks made from it, so they must not be
  // changed.
  return { duration, loop, color, core, parts };
}

function hash(text: string): number {
  let sum = 7;
  // Cutting to 32 unsigned bits after each letter keeps the next product exact and the sum from
  // going negative, which would give an index outside the palette.
  for (let i = 0; i < text.length; i++) sum = (sum * 31 + text.charCodeAt(i)) >>> 0;
  return sum;
}
