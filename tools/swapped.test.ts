/*
 * Searches the text of the sources for values that stand in each other's places, which types
 * cannot tell when both are of one kind. While the file loads, the names of parameters are
 * gathered by function; the test then holds the names in calls against them, and the fields of
 * records against their own values. All of it goes by patterns, so code in a form they do not
 * match is passed over.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

const root = new URL('../', import.meta.url).pathname;
const folders = ['code/game', 'core', 'lander', 'modules', 'sandbox'];
const sources = folders
  .flatMap((folder) => readdirSync(root + folder, { recursive: true, encoding: 'utf8' }).map((file) => `${folder}/${file}`))
  .filter((file) => file.endsWith('.ts') && !/\.test\.ts$|\/test[A-Z]/.test(file))
  .map((file) => [file, readFileSync(root + file, 'utf8').replace(/\/\*[^]*?\*\/|(?<![:'])\/\/.*/g, '')] as const);

const folderOf = (file: string): string => file.slice(0, file.lastIndexOf('/'));
/** The names of what each function takes, by its own name and its folder: several may be called the same. */
const expected = new Map<string, { folder: string; names: string[] }[]>();
for (const [file, source] of sources) {
  // Parentheses may be nested once among the parameters, so `done: () => void` still fits.
  const functions = source.matchAll(
    /^\s*(?:(?:export|private|protected|static|override|async|function|const) )*(\w+)(?: = )?(?:<[^>(]*>)?\(((?:[^()]|\([^()]*\))*)\)(?:: [^={;]+)? (?:\{|=>)/gm,
  );
  for (const [, name, parameters] of functions) {
    // A comma inside brackets does not split: `pair: Map<string, number>, level: number` gives
    // `pair` and `level`.
    const names = parameters.split(/,(?![^<({[]*[>)}\]])/).map((one) => /^\s*(\w+)/.exec(one)?.[1] ?? '');
    // A parameter taken apart in braces has no name here, and its function is left out.
    if (names.length > 1 && names.every(Boolean)) expected.set(name, [...(expected.get(name) ?? []), { folder: folderOf(file), names }]);
  }
}

/** Two that stand in each other's places: (place, level) for (level, place). */
const isSwapped = (given: readonly string[], names: readonly string[]): boolean =>
  given.some((one, i) => {
    // For (place, level) given to (level, place), `place` at 0 is meant for 1, and 1 holds
    // `level`, the name of 0.
    const meant = names.indexOf(one);
    return meant > i && given[meant] === names[i];
  });

test('what has a name is handed over in the place of that name', () => {
  const wrong: string[] = [];
  for (const [file, source] of sources) {
    for (const [call, name, values] of source.matchAll(/\b(\w+)\(([\w.]+(?:, [\w.]+)+)\)/g)) {
      // Only the last part of a path counts: `this.level` is `level`.
      const given = values.split(', ').map((value) => value.split('.').at(-1)!);
      const all = expected.get(name) ?? [];
      const near = all.filter(({ folder }) => folder === folderOf(file));
      const meant = near.length ? near : all;
      // One function of that name which the call fits is enough to clear it.
      if (meant.length && meant.every(({ names }) => isSwapped(given, names))) wrong.push(`${file}: ${call}`);
    }
    // { level: place, place: level }
    for (const [record, fields] of source.matchAll(/\{ ((?:[\w]+(?:: [\w.]+)?, )+\w+(?:: [\w.]+)?) \}/g)) {
      const pairs = fields.split(', ').map((field) => field.split(': '));
      const names = pairs.map(([field]) => field);
      if (isSwapped(pairs.map(([field, value = field]) => value.split('.').at(-1)!), names)) wrong.push(`${file}: ${record}`);
    }
  }
  // There two pictures take turns, and a way leads back.
  expect(wrong).toEqual(['code/game/ui/RollNumSprite.ts: step(next, shown)', 'sandbox/art/maps/make/walk.ts: { x: tox, y: toy, tox: x, toy: y }']);
});
