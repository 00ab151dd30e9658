/*
 * Turns the font files into tables of widths and kerning, one weight after the other. Characters
 * are measured alone and in pairs, `classes` folds equal rows of the pair table together, by left
 * character and then by right one, and the result is written as TypeScript source.
 */
import { writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { GlobalFonts, createCanvas } from '@napi-rs/canvas';
import { LETTERS } from '../engine/dom/letterRanges';

// Measures the game's font and writes `engine/text/fontMetrics.ts`. To run again only when the font changes:
// node --import tsx tools/fontMetrics.ts

const weights = [400, 600, 700];

/**
 * The first two characters of a range are dropped unread, and a single code is a range of one.
 * What then reads `41-43` gives A, B and C.
 */
const all = LETTERS.split(',').flatMap((range) => {
  const [from, to = from] = range.slice(2).split('-').map((code) => parseInt(code, 16));
  return Array.from({ length: to - from + 1 }, (_, i) => String.fromCharCode(from + i));
});

const pen = createCanvas(8, 8).getContext('2d');
// Letters set apart do not join into ligatures, which the interface draws without.
pen.letterSpacing = '100px';
/**
 * The spacing is measured once per character, so a pair has 200 taken off again.
 */
const widthOf = (text: string): number => pen.measureText(text).width - 100 * text.length;

const lines: string[] = [];
for (const weight of weights) {
  GlobalFonts.registerFromPath(fileURLToPath(new URL(`../engine/dom/letters/${weight}.woff2`, import.meta.url)), `letters${weight}`);
  pen.font = `1000px letters${weight}`;
  const widths = all.map(widthOf);
  // 1200 together, 650 and 600 alone, makes -50. The widths are not rounded yet, or their rounding
  // would pass for kerning.
  const pairs = all.map((left, i) => all.map((right, j) => Math.round(widthOf(left + right) - widths[i] - widths[j]) || 0));
  // Characters that draw closer to all others alike form a class: the table holds classes only.
  const left = classes(pairs);
  // Turned round to merge the right side too; the rows left out equal kept ones, so nothing is
  // lost.
  const columns = all.map((_, j) => left.kept.map((row) => row[j]));
  const right = classes(columns);
  // Turned back: read as `kern[left class][right class]`.
  const kern = left.kept.map((_, i) => right.kept.map((column) => column[i]));
  lines.push(
    `  ${weight}: {`,
    `    widths: ${JSON.stringify(widths.map(Math.round))},`,
    `    left: ${JSON.stringify(left.of)},`,
    `    right: ${JSON.stringify(right.of)},`,
    `    kern: ${JSON.stringify(kern)},`,
    '  },',
  );
  console.log(weight, all.length, 'characters', left.kept.length, 'x', right.kept.length, 'classes');
}

const head = `// Made by tools/fontMetrics.ts: do not change by hand.

export interface WeightMetrics {
  /** Per character of \`metricChars\`, in thousandths of the font size. */
  readonly widths: readonly number[];
  /** Class of each character as the left and as the right one of a pair, and what a pair of classes adds to the width. */
  readonly left: readonly number[];
  readonly right: readonly number[];
  readonly kern: readonly (readonly number[])[];
}

export const metricChars = ${JSON.stringify(all.join(''))};

export const fontMetrics: Readonly<Record<400 | 600 | 700, WeightMetrics>> = {
`;
writeFileSync(fileURLToPath(new URL('../engine/text/fontMetrics.ts', import.meta.url)), `${head}${lines.join('\n')}\n};\n`);

/**
 * Classes are numbered as they first come up: rows [0,-50], [0,0], [0,-50] give `of` 0, 1, 0 and
 * two kept rows.
 */
function classes(rows: number[][]): { of: number[]; kept: number[][] } {
  const known = new Map<string, number>();
  const kept: number[][] = [];
  const of = rows.map((row) => {
    const key = row.join();
    let at = known.get(key);
    if (at === undefined) {
      at = kept.push(row) - 1;
      known.set(key, at);
    }
    return at;
  });
  return { of, kept };
}
