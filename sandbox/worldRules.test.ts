/*
 * Compares the text that tellWorld makes of the opened world with the stored worldRules.txt, and
 * expects leftOnFigures to find nothing. The world is opened once, before both tests.
 */
import { beforeAll, expect, test } from 'vitest';
import { openWorld } from './testInWorld';
import { leftOnFigures } from './testUsedAgain';
import { tellWorld } from './testWorldRules';

const HEAD = `What the world does with what happens in it. Written by "npx vitest run sandbox/worldRules -u": read there whether you meant each line that has changed.
"usually" is what most of them say, the lines below who says something else; "asks" is what the server is asked, "opens" which screen comes, in quotes
what he reads, with "?" what he is asked; behind it stands what follows when he agrees, behind "then" what the second of two quick presses brings, if that is
something else. Seconds in brackets: when that happens.
`;

beforeAll(openWorld, 100_000);

test('the world does what stands in its list', async () => {
  const only = process.env.ONLY;
  const told = [...tellWorld(only), ''].join('\n');
  // With ONLY set, the told text goes to the terminal and nothing is compared, so such a run
  // leaves the stored file alone, even with -u.
  if (only) process.stdout.write(told);
  else await expect(`${HEAD}\n${told}`).toMatchFileSnapshot('worldRules.txt');
}, 400_000);

test('who comes in the figure of somebody who has left has nothing of his', () => {
  expect(leftOnFigures()).toEqual([]);
}, 100_000);
