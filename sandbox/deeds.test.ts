/*
 * Records what features and logics do when asked, and what they answer, in two snapshots:
 * deeds.txt and answers.txt. Both come from one call of tellDeeds, which gets the scripts and
 * tables loaded beforehand. Chance and clock are fixed first, so that the lists can be the same on
 * every run.
 */
import { expect, test, vi } from 'vitest';
import { tellDeeds } from './testDeeds';
import { allScripts } from './testKnown';
import { loadTables } from './testTables';

const HEAD = `What comes of all that features and the game's logics can be asked to do: what is asked of the server, with its numbers ("once": not again before
the answer), what the player reads, what opens, what is told to others (~), whether red dots and offers follow, what begins (in, at, every), and, behind |, what
is another one then. In brackets stands in which state it is so. "new": the server has told nothing yet; "two", "much": all that the feature counts is 2, or 99,
not 1; "poor", "one": he has nothing, or one of each thing; "full": his pack is; "known": features have told each other something of all; "beginner"; "turned":
what was so is not, and the other way round; "on its map"; "enough": how much it takes to have the usual outcome; "again": a quick second time ("twice in 1 s": what the first has begun goes on beside it). Others are
those of its samples.ts. Written by "npx vitest run sandbox/deeds -u": read whether you meant each line that has changed.
`;
const ANSWERS = `What features answer in the states of the list of deeds, each question in a line: the usual answer, then those that are another one. A long one ends with
a sum. Written by "npx vitest run sandbox/deeds -u".
`;
const NOON = Date.UTC(2026, 2, 11, 5);

test('what features are asked to do has the outcome that the list names', async () => {
  for (const level of ['error', 'warn', 'log'] as const) vi.spyOn(console, level).mockReturnValue();
  // Always the middle of the range: a draw by chance comes out the same each time.
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  const scripts = await allScripts();
  const tables = await loadTables();
  // Only the clock stands still; setTimeout and its kin stay real. Loading is finished by now and
  // ran on the real clock.
  vi.useFakeTimers({ toFake: ['Date', 'performance'], now: NOON });
  // Where both folders have a table of the same name, the one from "modules" wins.
  const { deeds, answers } = tellDeeds(scripts, { ...tables.all('res'), ...tables.all('modules') });
  vi.useRealTimers();
  // If this comparison fails, the test ends here and answers.txt is not compared in that run.
  await expect([HEAD, ...deeds, ''].join('\n')).toMatchFileSnapshot('deeds.txt');
  await expect([ANSWERS, ...answers, ''].join('\n')).toMatchFileSnapshot('answers.txt');
}, 240_000);
