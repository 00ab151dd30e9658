/*
 * Checks that `MagicDamage` reads back what the `magicDamage` record wrote, and that pooled
 * objects come back from `release` as good as new.
 */
import { expect, test } from 'vitest';
import { MagicDamage } from './MagicDamage';
import { MagicEffect } from './MagicEffect';
import { magicDamage } from './MagicRecords';
import { XByteArray } from './XByteArray';

test('the largest hits are read as they were sent', () => {
  // 3_000_000_000 is above 2 ** 31 - 1 and 200 above 127, so a signed read would give negative
  // numbers; the ids do not fit in 32 bits.
  const sent = { type: 64, roleId: 2 ** 40, data1: 2 ** 41, data2: 3_000_000_000, skillSegment: 200, buklenumb: 3_000_000_000 };
  const body = new XByteArray();
  magicDamage.write(body, sent);
  body.pos = 0;
  const { type, roleId, data1, data2, skillSegment, buklenumb } = MagicDamage.fromBytes(body);
  expect({ type, roleId, data1, data2, skillSegment, buklenumb }).toEqual(sent);
});

test.each([{ Kind: MagicDamage }, { Kind: MagicEffect }])('a $Kind.name that is used again keeps nothing of the last time', ({ Kind }) => {
  const used = Kind.request();
  const asNew = { ...used };
  // `cacheStatus` stays as it is, since `release` returns early for an object that is not marked
  // as in use.
  const filled = Object.entries(asNew).filter(([key, value]) => typeof value === 'number' && !/cacheStatus|deadline|Ms$/.test(key));
  Object.assign(used, Object.fromEntries(filled.map(([key]) => [key, 7])));
  Kind.release(used as never);
  const again = Kind.request();
  expect(again).toBe(used);
  expect({ ...again }).toEqual(asNew);
});
