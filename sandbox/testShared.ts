import { readdirSync, readFileSync } from 'node:fs';
import { isLayout } from '#game/net/testLayouts';
import { tellingResults } from './testRules';

const root = new URL('..', import.meta.url).pathname;
const folders: Readonly<Record<string, string>> = { '#game': 'code/game', '#modules': 'modules', '#lander': 'lander' };
/** What the lists of messages and tables have, and what is no more than words, pictures and places. */
const toldElsewhere =
  /(Records|Proxy|Const|StringTable|ItemPosition|game\/Game|Attrib|Type|Kind|Enum|numbers|attributes|channels?|stores|placeTests|beastGroups)$|game\/(net|chat)\//;
const [MOST_LETTERS, MOST_RESULTS] = [200, 8];

/** What the local server takes from the game: names, by their modules. */
function taken(): [module: string, names: ReadonlySet<string>][] {
  const found = new Map<string, Set<string>>();
  for (const file of readdirSync(`${root}sandbox`, { recursive: true, encoding: 'utf8' })) {
    if (!file.endsWith('.ts') || /\.test\.ts$|(^|\/)test/.test(file)) continue;
    const source = readFileSync(`${root}sandbox/${file}`, 'utf8');
    for (const [, names, from] of source.matchAll(/^import \{([^}]*)\} from '((?:#|(?:\.\.\/)+(?:modules|code))[^']*)'/gm)) {
      const module = from.replace(/^(\.\.\/)+/, '').replace(/^#\w+/, (alias) => folders[alias] ?? alias);
      if (module.startsWith('#') || toldElsewhere.test(module)) continue;
      const own = found.get(module) ?? found.set(module, new Set()).get(module)!;
      for (const name of names.split(',').map((one) => one.trim().split(' as ')[0])) if (name && !name.startsWith('type ')) own.add(name);
    }
  }
  return [...found].sort(([one], [other]) => (one < other ? -1 : 1));
}

const isAmount = (value: unknown): boolean => typeof value === 'number' || typeof value === 'boolean' || value === undefined;

/** A value in few words; nothing where it is a table, a picture or a list of names. */
function say(value: unknown): string | undefined {
  if (isAmount(value)) return value === undefined ? '-' : String(value);
  if (typeof value === 'string') return /^\d+\*\d+/.test(value) ? value : undefined;
  if (typeof value !== 'object' || value === null || 'rows' in value || isLayout(value)) return undefined;
  const all = Object.entries(value).map(([name, one]) => [name, say(one)] as const);
  if (!all.length || all.some(([, one]) => one === undefined)) return undefined;
  return Array.isArray(value) ? `[${all.map(([, one]) => one).join(' ')}]` : `{${all.map((one) => one.join(' ')).join(', ')}}`;
}

/** Acts and kinds: each name has a small number of its own, which the list of messages tells. */
const isNames = (name: string, value: unknown): boolean =>
  /^[A-Z]+$|^[A-Z]\w*[a-z]/.test(name) && typeof value === 'object' && value !== null && !Array.isArray(value) && Object.values(value).every(Number.isInteger);

const numbers = [...Array.from({ length: 126 }, (_, i) => i), 180, 200, 300, 365, 500, 600, 1000, 1601, 3600, 10_000];

/** What a rule says of numbers: from which on it says something else. One that says another thing of each number is a formula. */
function resultsOf(rule: (...values: number[]) => unknown): string | undefined {
  const told: string[] = [];
  let last: string | undefined;
  for (const number of numbers) {
    let result: string | undefined;
    try {
      result = say(rule(number));
    } catch {
      return undefined;
    }
    if (result === undefined) return undefined;
    if (result !== last) told.push(`${number}: ${result}`);
    last = result;
  }
  return told.length > 1 ? told.slice(0, MOST_RESULTS).join(' | ') : undefined;
}

/** Figures and rules that the local server takes from the game: what both sides would get wrong together. */
export async function sharedRules(): Promise<string> {
  const lines: string[] = [];
  for (const [path, names] of taken()) {
    const module = (await import(/* @vite-ignore */ `${root}${path}.ts`)) as Record<string, unknown>;
    const own = [...names].sort().flatMap((name) => {
      const value = module[name];
      if (typeof value === 'function') {
        if (!value.length || String(value).startsWith('class')) return [];
        const rule = value as (...values: never[]) => unknown;
        const ofNumbers = rule.length === 1 ? resultsOf(rule as (value: number) => unknown) : undefined;
        const told = ofNumbers && ofNumbers.length < MOST_LETTERS ? ofNumbers : tellingResults(rule);
        return told ? `  ${name}() ${told}` : [];
      }
      const told = isNames(name, value) ? undefined : say(value);
      return told && told.length < MOST_LETTERS ? `  ${name} = ${told}` : [];
    });
    if (own.length) lines.push('', path, ...own);
  }
  return lines.join('\n');
}
