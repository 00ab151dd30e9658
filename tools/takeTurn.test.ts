/*
 * Tries `takeTurn` on real files in a temporary folder: a turn that is held, marks left behind by
 * owners that are gone, and a place where no mark can be written. A function as the answer means
 * that the work may begin, undefined that another is at it.
 */
import { spawnSync } from 'node:child_process';
import { mkdtempSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { takeTurn } from './takeTurn.mjs';

let folder: string;
beforeAll(() => { folder = mkdtempSync(join(tmpdir(), 'turns-')); });
afterAll(() => rmSync(folder, { recursive: true }));

test('a turn is held until it ends', () => {
  const mark = join(folder, 'held');
  const done = takeTurn(mark)!;
  expect(takeTurn(mark)).toBeUndefined();
  done();
  expect(takeTurn(mark)).toBeTypeOf('function');
});

// `spawnSync` returns after its process has ended, so that number is a dead one's. The others
// depend on the age of the mark.
test.each([
  ['a process that has ended', String(spawnSync(process.execPath, ['-e', '']).pid), 0],
  ['one that had our number before us', String(process.pid), 1],
  ['one from before the machine started, whose number is taken again', String(process.ppid), 20_000],
  ['one that ended before it could sign', '', 1],
])('%s holds no turn', (_who, written, daysAgo) => {
  const mark = join(folder, 'left');
  writeFileSync(mark, written);
  const atS = Date.now() / 1000 - daysAgo * 86_400;
  // The age of a mark is read from its file's time, which takes seconds here.
  utimesSync(mark, atS, atS);
  expect(takeTurn(mark)).toBeTypeOf('function');
  rmSync(mark);
});

test('where no mark can be written the work is done all the same', () => {
  // A file stands where the mark's folder would have to be, so making that folder fails.
  writeFileSync(join(folder, 'file'), '');
  expect(takeTurn(join(folder, 'file', 'mark'))).toBeTypeOf('function');
});
