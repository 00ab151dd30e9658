/**
 * Breaks lines that are too long: `npm run format`, with `--check` it only tells them. What fits on its line stays as it was written,
 * short methods and lists among them. Tables keep a row on a line, however long it is.
 */
import { spawnSync } from 'node:child_process';
import { readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { format } from 'oxfmt';

const WIDTH = 160;
const root = fileURLToPath(new URL('..', import.meta.url));
const isChecked = (file: string): boolean => /\.(tsx?|mjs)$/.test(file) && !/^sandbox\/(art\/.*)?tables\/|^layouts\/knownLayouts/.test(file);

/** What a formatter may add or leave out besides the space between words. */
const loose = /[\s,;()|'"`\\]/;

interface Line {
  text: string;
  indent: number;
  /** So many of the characters that no formatter changes stand before it. */
  at: number;
  /** And so many open brackets. */
  depth: number;
}

function linesOf(text: string): Line[] {
  let [at, depth] = [0, 0];
  return text.split('\n').map((line) => {
    const one = { text: line, indent: line.search(/\S/), at, depth };
    for (const letter of line) {
      if (!loose.test(letter)) at += 1;
      if (letter === '(') depth += 1;
      if (letter === ')') depth -= 1;
    }
    return one;
  });
}

const wordsOf = (text: string): string => text.replace(new RegExp(loose, 'g'), '');
const isSure = ({ text, indent }: Line): boolean => indent >= 0 && !loose.test(text[indent]);

/** The text with its long lines as the formatter writes them, and around them as much as has to change with them. */
async function shorten(file: string, text: string): Promise<string> {
  const old = linesOf(text);
  if (!old.some((line) => line.text.length > WIDTH)) return text;
  const { code, errors } = await format(file, text, { printWidth: WIDTH, singleQuote: true, quoteProps: 'preserve', objectWrap: 'preserve' });
  if (errors.length) throw new Error(`${file}: ${errors[0].message}`);
  const made = linesOf(code);
  // Where a line begins in both, as deep as there: up to here each can be taken for the other.
  const begins = new Map(made.flatMap((line, i) => (isSure(line) ? [[line.at, i] as const] : [])));
  const meets = (i: number): number | undefined => {
    if (i === old.length) return made.length;
    const met = isSure(old[i]) ? begins.get(old[i].at) : undefined;
    return met !== undefined && made[met].indent === old[i].indent && made[met].depth === old[i].depth ? met : undefined;
  };
  const parts: string[] = [];
  let done = 0;
  for (let i = 0; i < old.length; i++) {
    if (old[i].text.length <= WIDTH) continue;
    let [first, end] = [i, i + 1];
    while (first > done && meets(first) === undefined) first -= 1;
    while (end < old.length && meets(end) === undefined) end += 1;
    const [from, to] = [meets(first), meets(end)];
    if (from === undefined || to === undefined) continue;
    parts.push(...old.slice(done, first).map((line) => line.text), ...made.slice(from, to).map((line) => line.text));
    done = end;
    i = end - 1;
  }
  const whole = [...parts, ...old.slice(done).map((line) => line.text)].join('\n');
  if (wordsOf(whole) !== wordsOf(text)) throw new Error(`${file}: the formatter writes more than lines in another way`);
  return whole;
}

const isCheck = process.argv.includes('--check');
const named = process.argv.slice(2).filter((word) => !word.startsWith('-'));
const listed = named.length
  ? named
  : spawnSync('git', ['ls-files', '-co', '--exclude-standard'], { cwd: root, encoding: 'utf8', maxBuffer: 1e8 }).stdout.split('\n');
const long: string[] = [];
for (const file of listed.filter(isChecked)) {
  const text = readFileSync(`${root}${file}`, 'utf8');
  const short = await shorten(file, text);
  if (short === text) continue;
  long.push(file);
  if (!isCheck) writeFileSync(`${root}${file}`, short);
}
if (isCheck && long.length) {
  console.error(`Lines of these files are longer than ${WIDTH} characters; "npm run format" breaks them:\n${long.join('\n')}`);
  process.exit(1);
}
