import { readdirSync, readFileSync } from 'node:fs';
import { conditionKinds, type ConditionRow, type Standing } from '#game/data/conditions';
import { suits } from '#game/items/suits';
import { isLayout } from '#game/net/testLayouts';
import { tellingResults } from './testRules';

const root = new URL('..', import.meta.url).pathname;
const folders: Readonly<Record<string, string>> = { '#game': 'code/game', '#modules': 'modules', '#lander': 'lander', '#core': 'core' };
/** What starts the game has no figures, and how it looks in the world is no matter of the server. */
const holdsNone = /\.test\.ts$|\/(test[A-Z]|actors\/|floats\/|samples|Game\.ts|features\.ts)|EN?ame\.ts$/;
const isScreen = /\/ui\/|(List|View|Dialog|Render|Bar)\.ts$/;
/** What a line speaks of that uses a screen's own measures, moments and colours. */
const measures =
  /\b([xyz]|width|height|top|left|right|bottom|foot|size|gap|room|angle|alpha|pos|pivot|move|delay|seconds|rotate|skin|layout|play|wait)\b|scale|space|colou?r|tween|font|figure|filter|timeout|interval|later|math\.|Ms\b|_MS\b/i;
/** The list of messages has them, number by number; those of `numbers` stand where they are used. */
const toldElsewhere = /^(Commands|ActionId|actionRequests|ItemPosition|StatusType|ModuleEvent|positionTests|numbers|dayText)$/;
const [MOST_LETTERS, MOST_RESULTS, WIDTH] = [200, 8, 150];

/** What the local server takes from the game: names, by their modules. */
function taken(): ReadonlyMap<string, ReadonlySet<string>> {
  const found = new Map<string, Set<string>>();
  for (const file of readdirSync(`${root}sandbox`, { recursive: true, encoding: 'utf8' })) {
    if (!file.endsWith('.ts') || /\.test\.ts$|(^|\/)test/.test(file)) continue;
    const source = readFileSync(`${root}sandbox/${file}`, 'utf8');
    for (const [, names, from] of source.matchAll(/^import \{([^}]*)\} from '((?:#|(?:\.\.\/)+(?:modules|code))[^']*)'/gm)) {
      const module = from.replace(/^(\.\.\/)+/, '').replace(/^#\w+/, (alias) => folders[alias] ?? alias);
      const own = found.get(module) ?? found.set(module, new Set()).get(module)!;
      for (const name of names.split(',').map((one) => one.trim().split(' as ')[0])) if (name && !name.startsWith('type ')) own.add(name);
    }
  }
  return found;
}

/** A text's own numbers: neither the places for values in it nor what its markup looks like. */
const figuresIn = (text: string): boolean => /\d/.test(text.replace(/<[^>]*>|%\d/g, '')) && !/[/#]|\.\w{3,4}$|^[a-z_]+\d+$/i.test(text);
const isPlain = (value: object): boolean =>
  Array.isArray(value) || value instanceof Map || value instanceof Set || [Object.prototype, null].includes(Object.getPrototypeOf(value) as null);

/** The figures in a value, by their names; nothing where it is a table, a picture or a list of names. */
export function say(value: unknown, depth = 5): string | undefined {
  if (typeof value === 'number' || typeof value === 'boolean') return String(value);
  if (typeof value === 'string') return figuresIn(value) ? value : undefined;
  if (typeof value !== 'object' || value === null || !depth || !isPlain(value) || 'rows' in value || isLayout(value)) return undefined;
  const all = value instanceof Map || value instanceof Set ? [...(value as Set<unknown>)] : value;
  const told = Object.entries(all).flatMap(([name, one]) => {
    const said = say(one, depth - 1);
    return said === undefined ? [] : [Array.isArray(all) ? said : `${name} ${said}`];
  });
  if (!told.length) return undefined;
  return Array.isArray(all) ? `[${told.join(' ')}]` : `{${told.join(', ')}}`;
}

const numbers = [...Array.from({ length: 126 }, (_, i) => i), 180, 200, 300, 365, 500, 600, 1000, 1601, 3600, 10_000];
const isAmount = (value: unknown): boolean => typeof value === 'number' || typeof value === 'boolean' || value === undefined;

/** What a rule says of numbers: from which on it says something else. One that says another thing of each number is a formula. */
function resultsOf(rule: (value: number) => unknown): string | undefined {
  const told: string[] = [];
  let last: string | undefined;
  for (const number of numbers) {
    let result: string | undefined;
    try {
      const value = rule(number);
      result = isAmount(value) ? String(value ?? '-') : say(value);
    } catch {
      return undefined;
    }
    if (result === undefined) return undefined;
    if (result !== last) told.push(`${number}: ${result}`);
    last = result;
  }
  const all = told.slice(0, MOST_RESULTS).join(' | ');
  return told.length > 1 && all.length < MOST_LETTERS ? all : undefined;
}

/** Plain rules stand in files of their own; what belongs to no more than starting, sending and showing the game has none. */
const hasRules = /^(modules|code\/game\/(?!main\/|module\/|net\/|story\/|mainscreen\/)\w+)\/(.*\/)?[a-z]\w*$/;
/** It works with the game as it stands, or changes it, or goes on for as long as it is told: no rule that can be asked anything. */
const acts =
  /^async|\b(this|Common|Game|Logics|Date|random)\b|\.(set|push|add|delete|register|ask\w*)\(|\b(while|for|content|table|new \w+|confirm|choose|once|on[A-Z]\w*) ?\(|\w[\])]? ([-+|&*]|\?\?)?= (?!=)/;
const isRule = (value: unknown): value is (...values: never[]) => unknown =>
  typeof value === 'function' && value.length > 0 && !/^class/.test(String(value));

/** Figures that a module keeps to itself, as they stand there: `const PER_PILL = 100;`, and those of its classes. Of a screen all that are no measures. */
function ownFigures(source: string, isOfScreen: boolean): string[] {
  const code = source.replace(/\/\*[^]*?\*\/|(?<![:'])\/\/.*/g, '');
  const constants = code.matchAll(/^(export )?const (\w+|\[[\w, ]+\])(?:: [^=]+?)? = ((?:.|\n(?=[\s}\])]))*?);$/gm);
  const members = isOfScreen ? [] : code.matchAll(/^ {2}(?:(?:private|protected|static|override) )*()readonly (\w+)(?:: [^=]+?)? = (.*);$/gm);
  const isMeasure = (name: string): boolean => code.split('\n').some((line) => measures.test(line) && new RegExp(`\\b${name}\\b`).test(line));
  return [...constants, ...members].flatMap(([, isExported, name, value]) => {
    if ((isExported && !isOfScreen) || !/\b(?!0\b)\d/.test(value) || /^\(|^\w+ =>|\b(record|table|new|getNext)\b/.test(value)) return [];
    if (isOfScreen && name.match(/\w+/g)!.some(isMeasure)) return [];
    if (!/=>|["'`<]/.test(value)) return [`${name} = ${plainFigures(value)}`];
    // Of words and rules the figures alone.
    const told = isOfScreen ? [] : [...value.matchAll(/(\w+): ((?!0\b)\d[\d_.]*)\b/g)].map(([, of, figure]) => `${of} ${plainFigures(figure)}`);
    return told.length ? [`${name}: ${told.join(', ')}`] : [];
  });
}

/** Figures without a name by which something is decided, and what follows: "stars < 4", "packets === 2 ? 8 : 5". */
function decidesBy(source: string): string[] {
  const code = source.replace(/\/\*[^]*?\*\/|(?<![:'])\/\/.*/g, '');
  const found = [...code.matchAll(/(\w+)\W{0,3} ((?:===|!==|[<>]=?) (?![01]\b)\d[\d_]*(?:\.\d+)?\b(?: \? \d[\d_.]*)?(?: : \d[\d_.]*)?)/g)];
  return found.length ? [`decides by ${found.map(([, what, how]) => `${what} ${plainFigures(how)}`).join(', ')}`] : [];
}

const plainFigures = (text: string): string => text.replace(/(?<=\d)_(?=\d)/g, '').replace(/\s+/g, ' ');

/** Long lists go on in further lines. */
function broken(line: string): string[] {
  const lines = [' '];
  for (const part of line.split(line.includes(', ') ? /(?<=,) / : ' ')) {
    if (lines.at(-1)!.length + part.length > WIDTH) lines.push('   ');
    lines[lines.length - 1] += ` ${part}`;
  }
  return lines;
}

const PER_VALUE = 1230;
/** Stands for all that is known of somebody: each value is 1230, and `read` hears which of them a rule asks for. */
function anybody(read: Set<string>, path = ''): unknown {
  const value: object = new Proxy(() => 0, {
    get: (_none, name) => {
      if (name === Symbol.toPrimitive) return () => (read.add(path), PER_VALUE);
      if (name === 'worn') return Array.from({ length: 800 }, (_, position) => ({ position, itemTypeId: 100_005_003, color: 5, rank: 3 }));
      return typeof name === 'symbol' ? undefined : anybody(read, path ? `${path}.${name}` : name);
    },
    apply: (_none, _who, values) => anybody(read, `${path}(${values.join()})`),
    // Of several there is one.
    ownKeys: () => ['one'],
    getOwnPropertyDescriptor: () => ({ enumerable: true, configurable: true }),
  });
  return value;
}

/** What conditions ask for, by their kinds, and how far somebody is. Some kinds name a certain attribute, body, colour or suit. */
export function conditionsTold(): string {
  const rows = [[110, 2050, 3], [17, 2, 3], [1, suits.rows()[0].id, 3]].map(([param1, param2, param3]) => (
    { id: 1, type: 1, param1, param2, param3, desc: '', isfightcon: 0, function: '', realmjump: '' }
  ));
  const told = Object.entries(conditionKinds).map(([type, kind]) => {
    const read = new Set<string>();
    const progress = (row: ConditionRow): number => Number(kind!.progress(anybody(read) as Standing, row, false));
    const row = rows.find(progress) ?? rows[0];
    const ways = [...read].join(' and ');
    return `  ${type}: ${progress(row)} of ${kind!.target(row, anybody(new Set()) as Standing, false)}${ways && `, by ${ways}`}`;
  });
  return told.join('\n');
}

/** All figures and rules of the game: `shared` what its local server takes from it, which both would get wrong together, and `own` all else. */
export async function figures(): Promise<{ shared: string; own: string }> {
  const byServer = taken();
  const lines = { shared: [] as string[], own: [] as string[] };
  const told = new Set<unknown>();
  const files = Object.values(folders)
    .flatMap((folder) => readdirSync(root + folder, { recursive: true, encoding: 'utf8' }).map((file) => `${folder}/${file}`))
    .filter((file) => file.endsWith('.ts') && !holdsNone.test(file))
    .sort();
  for (const file of files) {
    const path = file.slice(0, -3);
    const names = byServer.get(path);
    const found = { shared: [] as string[], own: [] as string[] };
    const isOfScreen = isScreen.test(file);
    const module = isOfScreen || file.endsWith('/index.ts') ? {} : ((await import(/* @vite-ignore */ root + file)) as Record<string, unknown>);
    for (const [name, value] of Object.entries(module).sort(([one], [other]) => (one < other ? -1 : 1))) {
      const isShared = names?.has(name) ?? false;
      if (toldElsewhere.test(name) || (typeof value === 'object' && told.has(value))) continue;
      told.add(value);
      const kind = isShared ? 'shared' : 'own';
      if (isRule(value)) {
        if (!isShared && (!hasRules.test(path) || acts.test(String(value).replace(/\b(const|let) [^=]*=/g, '')))) continue;
        const results = (value.length === 1 && resultsOf(value as (value: number) => unknown)) || tellingResults(value);
        if (results) found[kind].push(`  ${name}() ${results}`);
      } else {
        const figure = say(typeof value === 'function' ? { ...value } : value);
        if (figure) found[kind].push(...broken(`${name} = ${figure}`));
      }
    }
    const source = readFileSync(root + file, 'utf8');
    found.own.push(...[...ownFigures(source, isOfScreen), ...(isOfScreen ? [] : decidesBy(source))].flatMap(broken));
    for (const kind of ['shared', 'own'] as const) if (found[kind].length) lines[kind].push('', path, ...found[kind]);
  }
  return { shared: lines.shared.join('\n'), own: lines.own.join('\n') };
}
