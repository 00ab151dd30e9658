/*
 * Runs all scripts against the loaded tables and compares the lines that come back with the stored
 * text in told.txt. A line that changes, appears or goes missing makes the test fail until the
 * snapshot is written anew.
 */
import { expect, test, vi } from 'vitest';
import { allScripts } from './testKnown';
import { loadTables } from './testTables';
import { tellAnswers } from './testTold';

/**
 * It is written at the top of the snapshot itself, so a changed word here fails the test just as a
 * changed answer does.
 */
const HEAD = `What comes of what features are told: a line names who reads it, the message, what he keeps, answers ("?"), says, asks for, opens and tells others then.
Its numbers are 2, 3, 4 and so on, in their order, names among them, and lists have two items; where somebody looks for a thing by its number, it is one that there is.
In brackets stands how it differs, with what else comes of it then: "more" of everything but the first number, "of 3" in the first place, "moments" an hour from now; "known": the second
number names something that he keeps. "anew" is a time for which he waits again, "no longer" one that has been given up, "beside another" one of which two run now.
"unheard": whoever has drawn that answer does not hear that it has become another one.
Behind what a feature hears stands what becomes of such a time when he is told it "again", "then on another map" or when "then the line is lost", and what comes "in the end".
"begins" is the start of a feature, with the news that it listens to; "hears" is what it does at those; "on its map" it thinks that the player is wherever it asks.
Written by "npx vitest run sandbox/told -u"; read whether you meant each line that has changed.
`;

test('what the server tells is kept, shown and told to others as the list says', async () => {
  for (const level of ['error', 'warn', 'log'] as const) vi.spyOn(console, level).mockReturnValue();
  const [scripts, tables] = [await allScripts(), await loadTables()];
  // Where both sets have a table of the same name, that of "modules" wins, being spread last.
  const lines = await tellAnswers(scripts, { ...tables.all('res'), ...tables.all('modules') });
  // The empty string ends the text with a line break. Without the await, the test could finish
  // before the comparison has.
  await expect([HEAD, ...lines, ''].join('\n')).toMatchFileSnapshot('told.txt');
}, 300_000);
