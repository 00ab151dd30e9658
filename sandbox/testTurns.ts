import { Sprite } from '#engine/Sprite';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Derived } from '#game/data/Derived';
import { Followed } from '#game/data/Followed';
import { Dots } from '#game/module/Dots';
import { Hub } from '#game/module/hub';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { gainsIn } from './testHolding';
import { readBy, readersOf } from './testReads';
import { sumOf } from './testRules';

/*
 * At which amounts what features answer turns: each number that they keep grows alone, and so does each of the player's own.
 */

/** Names of what only answers. */
const asks = /^(is|can|has|may|check|cost|price|left|times|worth|prize|need|next|power|level|lock)([A-Z]|$)|([a-z](Refusal|Of|At|For)|^refusal)$/;
/** What only names or draws something, or hands over what is kept as it is. */
const asksNothing = /^(text|words|name|icon|title|now|eaten|state|line|pages|awayFor)$|Text$/;
/** Functions, moments and rows of tables are no amounts. */
const isNoAmount = /^(icon|fun|type|sort|form|rows|all|task|moment|interesting)$|(Ms|At|Id|ID|Time|Timer|Clock)$/;
const [AMOUNTS, KINDS] = [[0, 1, 2, 3, 4, 5, 6, 7, 8, 20, 100, 1000, 10_000, 1_000_000], [0, 1, 2]];
/** So often one thing that an answer reads leads to another. */
const [MOST_ROUNDS, PLENTY] = [2, 1e5];
const [MOST_TURNS, MOST_LETTERS, MOMENT, IN_A_LIST] = [14, 120, 1e10, 2];

type Owner = Record<string, unknown>;
/** A number that somebody keeps. */
export interface Kept { name: string; owner: object; key: string }
type Answer = readonly [name: string, ask: () => unknown];

const isPlain = (value: object): boolean => Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype;
const isPart = (value: unknown): value is Owner =>
  typeof value === 'object' && value !== null && ![Sprite, FeatureHandler, BaseAttribute, Derived, Followed, Dots, Hub].some((kind) => value instanceof kind);

const keptBy = (owner: Owner, path = '', depth = 1): Kept[] => Object.entries(owner).flatMap(([key, value]): Kept[] => {
  if (isNoAmount.test(key)) return [];
  if (typeof value === 'number') return Object.getOwnPropertyDescriptor(owner, key)!.writable ? [{ name: `${path}${key}`, owner, key }] : [];
  const own = depth && isPart(value) && isPlain(value) ? keptBy(value, `${path}${key}.`, depth - 1) : [];
  return Array.isArray(value) ? own.slice(0, IN_A_LIST) : own;
});

function answersOf(owner: Owner, path: string): Answer[] {
  const found = new Map<string, () => unknown>();
  if (owner.dots instanceof Dots) for (const [name, check] of Object.entries(owner.dots['checks'])) found.set(`${path} • ${name}`, check);
  for (let proto = Object.getPrototypeOf(owner) as object; proto && proto !== Object.prototype; proto = Object.getPrototypeOf(proto) as object)
    for (const [name, { get, value }] of Object.entries(Object.getOwnPropertyDescriptors(proto))) {
      if (asksNothing.test(name) || found.has(`${path}.${name}`)) continue;
      if (get) found.set(`${path}.${name}`, () => get.call(owner) as unknown);
      else if (typeof value === 'function' && asks.test(name) && value.length < 3)
        for (const kind of value.length ? KINDS : [undefined])
          found.set(`${path}.${name}(${kind ?? ''})`, () => (value as (...values: unknown[]) => unknown).call(owner, kind, 1));
    }
  return [...found];
}

function plain(value: unknown, depth = 2): string | undefined {
  if (value === undefined || value === null) return '-';
  // How far he is says the amount itself.
  if (typeof value === 'string') return value.replace(/<[^>]*>|\(\d[^)]*\/[^)]*\)/g, '').trim();
  if (typeof value === 'number') return value > MOMENT ? 'then' : String(value);
  if (typeof value === 'boolean') return String(value);
  if (typeof value !== 'object' || !depth || !isPlain(value)) return undefined;
  if ('item' in value && 'num' in value) return `${value.num as number} of ${value.item as number}`;
  return `[${Object.values(value).slice(0, 6).map((one) => plain(one, depth - 1)).join(' ')}]`;
}

function told(ask: () => unknown): string | undefined {
  try {
    return plain(ask());
  } catch {
    // It needs more than there is here.
    return undefined;
  }
}

/** From which amounts on an answer is another one; where it turns between two that were tried, the first of them is looked for. */
function turnsOf({ owner, key }: Kept, ask: () => unknown): string[] {
  const at = (amount: number): string | undefined => (Reflect.set(owner, key, amount), told(ask));
  let last = at(0);
  const found = [`0: ${last}`];
  for (const [i, amount] of AMOUNTS.slice(1).entries()) {
    const now = at(amount);
    for (let before = AMOUNTS[i]; last !== now && found.length < MOST_TURNS;) {
      let first = amount;
      while (first - before > 1) {
        const middle = Math.floor((before + first) / 2);
        if (at(middle) === last) before = middle;
        else first = middle;
      }
      last = at(first);
      found.push(`${first}: ${last}`);
      before = first;
    }
  }
  return found;
}

function inALine(turns: readonly string[]): string {
  const all = turns.join(', ');
  return all.length <= MOST_LETTERS ? all : `${all.slice(0, MOST_LETTERS)} … ${sumOf(turns)}`;
}

/** Things and places by number: members of a family differ in them. */
const ids = /\b\d{8,}\b|(?<=worn |grown )\d+|(?<=\()\d(?=\))/g;

/** A line for each answer that turns, with the number that turns it. What a whole family has in common one member tells. */
export function turningAnswers(features: readonly (readonly [name: string, feature: object])[], ofPlayer: readonly Kept[]): string[] {
  const lines = new Map<string, string>();
  for (const [name, feature] of features) {
    // Of a list of like things the first stands for all.
    const members = Object.entries(feature).map(([part, one]): [string, unknown] => [part, Array.isArray(one) ? one[0] : one]);
    const parts = members.filter(([, part]) => isPart(part) && !isPlain(part)) as [string, Owner][];
    const own = [...keptBy(feature as Owner), ...parts.flatMap(([part, one]) => keptBy(one, `${part}.`))];
    const kept = [...own, ...ofPlayer];
    const all = [feature as Owner, ...parts.map(([, part]) => part)].flatMap((one, i) => answersOf(one, i ? `${name}.${parts[i - 1][0]}` : name));
    const answers = all.filter(([, ask]) => told(ask) !== undefined);
    const note = noteIn(lines, name);
    // Once nothing else has happened yet, then once of all else there is some: an event whose state is 2 runs.
    for (const others of [undefined, 1, 2]) {
      const before = kept.map(({ owner, key }) => Reflect.get(owner, key) as number);
      if (others) for (const { owner, key } of own) Reflect.set(owner, key, others);
      const reading = readersOf(kept, answers.map(([, ask]) => ask));
      for (const one of kept) {
        const stood = Reflect.get(one.owner, one.key) as number;
        for (const [i, answer] of answers.entries()) if (reading[i].has(one)) note(one, answer);
        Reflect.set(one.owner, one.key, stood);
      }
      for (const answer of answers) noteReads(answer, ofPlayer, note);
      for (const [i, { owner, key }] of kept.entries()) Reflect.set(owner, key, before[i]);
    }
  }
  // What makes the role strong goes by what others tell and he holds.
  for (const total of [...BaseAttribute.joined].sort((one, other) => orderOf(one) - orderOf(other))) {
    const { id, part = 0 } = total.joining!;
    const ask = (): string => (total.dataChanged(), gainsIn([total]));
    noteReads([`total ${functions.get(id) ?? id}${part ? ` ${part}` : ''}`, ask], ofPlayer, noteIn(lines, ''));
  }
  return [...lines.values()];
}

const functions = new Map(Object.entries(GameFunNumber).map(([name, id]) => [id as number, name]));
const orderOf = ({ joining }: BaseAttribute): number => 1000 * joining!.id + (joining!.part ?? 0);

/** Keeps what turns an answer, unless another member of the family has told the same. */
const noteIn = (lines: Map<string, string>, name: string) => (one: Kept, [path, ask]: Answer): void => {
  const turns = turnsOf(one, ask);
  const said = `${path}  ${one.name} ${inALine(turns)}`;
  const like = `${path}  ${one.name} ${turns.join()}`.slice(name.length).replace(ids, '');
  if (turns.length > 1 && !turns.some((turn) => turn.endsWith(': undefined')) && !turns.every((turn) => /^(\d+): \1$/.test(turn)) && !lines.has(like))
    lines.set(like, said);
};

/** What an answer reads besides grows, too, while there is plenty of all else that it reads: the second price shows once the first can be paid. */
function noteReads(answer: Answer, ofPlayer: readonly Kept[], note: (one: Kept, answer: Answer) => void): void {
  const stood = new Map<Kept, number>();
  for (let round = 0; round < MOST_ROUNDS; round++)
    for (const one of readBy(answer[1])) {
      // Of places one tells for all.
      const kind = /^(worn|grown) /.exec(one.name)?.[0];
      if ([...stood.keys()].some(({ name }) => (kind ? name.startsWith(kind) : name === one.name)) || ofPlayer.some(({ name }) => name === one.name)) continue;
      stood.set(one, Reflect.get(one.owner, one.key) as number);
      Reflect.set(one.owner, one.key, PLENTY);
    }
  for (const one of stood.keys()) {
    note(one, answer);
    Reflect.set(one.owner, one.key, PLENTY);
  }
  for (const [{ owner, key }, amount] of stood) Reflect.set(owner, key, amount);
}
