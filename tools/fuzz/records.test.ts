/*
 * Checks that record layouts write what they read: random bytes go through a layout's read, the
 * value through its write, and reading the result must give an equal value. The layouts are
 * gathered from the exports of the record modules, so a new one in a matching file is tried
 * without being listed here. Faults collect under file and export name and are judged at the end,
 * so one bad layout doesn't hide the others.
 */
import { expect, test } from 'vitest';
import type { Field } from '#game/net/record';
import { XByteArray } from '#game/net/XByteArray';
import { randomOf } from '../faults/Clock';

/** Small features have their records beside their tables. */
const files = import.meta.glob<Record<string, unknown>>(
  ['../../code/game/net/*Records.ts', '../../modules/**/*Records.ts', '../../modules/*/{cart,floors,lords,points}.ts'],
  { eager: true },
);
const isLayout = (value: unknown): value is Field<unknown> =>
  typeof (value as Field<unknown> | undefined)?.read === 'function' && typeof (value as Field<unknown>).write === 'function';
/** No pill has the number 0, and its request is read by that. */
const isSkipped = (name: string): boolean => name === 'pillsAsked';
const layouts = Object.entries(files).flatMap(([path, all]) =>
  Object.entries(all).flatMap(([name, layout]): [string, Field<unknown>][] =>
    isLayout(layout) && !isSkipped(name) ? [[`${path.split('/').at(-1)} ${name}`, layout]] : [],
  ),
);

function written(layout: Field<unknown>, value: unknown): XByteArray {
  const body = new XByteArray();
  layout.write(body, value);
  return new XByteArray(body.block.slice());
}

function withoutTexts(value: unknown): unknown {
  if (typeof value === 'string') return '';
  if (Array.isArray(value)) return value.map(withoutTexts);
  // Only plain objects are rebuilt; an instance of a class comes back as it is, with its texts.
  const isPlain = typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;
  return isPlain ? Object.fromEntries(Object.entries(value).map(([key, one]) => [key, withoutTexts(one)])) : value;
}

test('whatever a record reads out of random bytes, its other end reads the same once more', () => {
  const random = randomOf(1);
  const wrong: string[] = [];
  let read = 0;
  for (const [name, layout] of layouts) {
    for (let i = 0; i < 30; i++) {
      // Small bytes make short lists and texts of letters; the end comes anywhere.
      const limit = [2, 4, 128][i % 3];
      const bytes = Uint8Array.from({ length: Math.floor(random() * 1500) }, () => Math.floor(random() * limit));
      let value: unknown;
      try {
        value = layout.read(new XByteArray(bytes));
      } catch (error) {
        // Running out of bytes is expected and only ends this round; another kind of error counts
        // against the layout.
        if (!(error instanceof RangeError)) wrong.push(`${name}: ${String(error)}`);
        continue;
      }
      read += 1;
      try {
        // Names that are still empty end sooner.
        for (const one of [value, withoutTexts(value)]) expect(layout.read(written(layout, one))).toEqual(one);
      } catch (error) {
        wrong.push(`${name}: ${String(error).slice(0, 300)}`);
        break;
      }
    }
  }
  expect(wrong).toEqual([]);
  // Of 30 tries per layout more than 10 must be readable on average, or the comparison would prove
  // little. Without any layouts this fails too, as 0 is not greater than 0.
  expect(read).toBeGreaterThan(10 * layouts.length);
});
