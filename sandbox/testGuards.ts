import { Sprite } from '#engine/Sprite';
import { Logics } from '#game/Logics';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import { Question } from '#game/net/Question';
import { openFeatures } from '../tools/faults/families';

/*
 * Who asks for something but once, however quickly one presses: by `once` and `choose`, an `AwaitedAnswer` or a `Question`; and whom presses have reached.
 */

const files = import.meta.glob<Record<string, unknown>>([
  '../code/game/**/*.ts',
  '../modules/**/*.ts',
  '!../code/game/index.ts',
  '!**/{test*,*.test,*.d}.ts',
]);
const GUARD = /\.(?:once|choose)\)\(/;

/** What has been asked for by `once`, by its text. */
const asked = new Set<string>();
const waited = new Set<object>();
export const guardsMet = (): number => asked.size + waited.size;
export const meetGuard = (ask: () => void): void => void asked.add(String(ask));
export const meetWaiting = (answer: object): void => void waited.add(answer);

/** How much a function asks for by itself; what it is handed others have written. */
function guardsIn(run: unknown): number {
  const text = String(run);
  const isOwn = (rest: string): boolean => {
    const name = /^(\w+)[,)]/.exec(rest)?.[1];
    return !name || text.includes(`const ${name} = `);
  };
  return text.split(GUARD).slice(1).filter(isOwn).length;
}

const isMet = (run: unknown): boolean => {
  const text = String(run);
  return [...asked].filter((ask) => text.includes(ask)).length >= guardsIn(run);
};

const membersOf = (owner: object): [name: string, value: unknown][] =>
  Object.entries(Object.getOwnPropertyDescriptors(owner)).flatMap(([name, { value, get }]) => (name === 'constructor' ? [] : [[name, value ?? get]]));

/** The operations of something that ask so. */
export function guardedDeeds(owner: object): string[] {
  const kind = Object.getPrototypeOf(owner) as object | null;
  if (!kind || kind === Object.prototype) return [];
  return [...membersOf(kind).flatMap(([name, run]) => (typeof run === 'function' && guardsIn(run) ? name : [])), ...guardedDeeds(kind)];
}

/** "GuildMarket.toSell": who could ask so, and has never done it. */
export async function unmetGuards(): Promise<string[]> {
  const found = new Set<string>();
  const seen = new Set<unknown>();
  const look = (name: string, value: unknown, depth: number): void => {
    if (!value || value instanceof Sprite || seen.has(value)) return;
    seen.add(value);
    if (value instanceof AwaitedAnswer || value instanceof Question) {
      if (!waited.has(value)) found.add(name);
    } else if (typeof value === 'function') {
      if (!/^class\b/.test(String(value))) return void (guardsIn(value) && !isMet(value) && found.add(name));
      for (const [member, one] of [...membersOf(value), ...membersOf(value.prototype as object)]) look(`${name}.${member}`, one, 0);
    } else if (typeof value === 'object' && depth) for (const [member, one] of Object.entries(value)) look(`${name}.${member}`, one, depth - 1);
  };
  for (const [name, { module }] of openFeatures() as [string, { module: object }][]) look(name, module, 2);
  for (const [name, logic] of Object.entries(Logics)) look(name, logic, 2);
  for (const load of Object.values(files)) for (const [name, value] of Object.entries(await load())) look(name, value, 3);
  return [...found].sort();
}
