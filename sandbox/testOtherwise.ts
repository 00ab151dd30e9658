import { TimerManager } from '#core/TimerManager';
import { stage } from '#engine/Stage';
import { Logics } from '#game/Logics';
import { openFeatures } from '../tools/faults/families';

/*
 * Whatever screens ask the game that is answered by yes or no, or with a list, as a member of a feature, of one of its parts or of a logic: who asked it,
 * and what becomes of it when the answer is the other one, and the list empty.
 */

/** "vltask.isnowtaskok", and about what it was asked first and last, where that are several. */
const asked = new Map<string, [first: string, last: string]>();
/** Those that are answered with a list: it is empty then. */
const lists = new Set<string>();
export const isList = (question: string): boolean => lists.has(question);
let turned = '';
let isHeard = false;
/** Questions of a feature to itself count, too. */
let isDeep = false;
let depth = 0;
let isByClock = false;

/** What a thing answers by itself, and what all of them have in common. */
const isOwnKind = (kind: object | null): kind is object => kind !== null && kind !== Object.prototype && kind !== Array.prototype && kind !== Map.prototype;
/** Whoever asks whether there is something may go on with it. */
const leaves = /^(constructor|destroyed|_)/;

/** What a question is about, where that is told in a word. */
const aboutOf = (values: readonly unknown[]): string => (values.every((value) => /^(number|string|boolean)$/.test(typeof value)) ? values.join() : '');

function answer<T>(question: string, ask: () => T, values: readonly unknown[] = []): T {
  if (!isHeard && !turned) return ask();
  depth += 1;
  let known: T;
  try {
    known = ask();
  } finally {
    depth -= 1;
  }
  const isFilled = !isDeep && Array.isArray(known) && known.length > 0;
  if ((depth && !isDeep) || isByClock || !(isFilled || typeof known === 'boolean')) return known;
  const about = aboutOf(values);
  if (isHeard) {
    asked.set(question, [asked.get(question)?.[0] ?? about, about]);
    if (isFilled) lists.add(question);
  }
  if (question !== turned && `${question}(${about})` !== turned) return known;
  return (isFilled ? [] : !known) as T;
}

/** Hears each question to this one. Gives back what ends it. */
function hear(owner: object, name: string): () => void {
  const before = new Map<string, PropertyDescriptor | undefined>();
  const own = Object.getOwnPropertyDescriptors(owner);
  for (const [member, { value, writable, enumerable, get, set }] of Object.entries(own)) {
    if (leaves.test(member)) continue;
    // Somebody else watches it already.
    if (get && typeof get.call(owner) === 'boolean') {
      before.set(member, undefined);
      Object.defineProperty(owner, member, { get: () => answer(`${name}.${member}`, () => get.call(owner) as unknown), set, enumerable, configurable: true });
    }
    if (typeof value !== 'boolean' || !writable) continue;
    let known: unknown = value;
    before.set(member, undefined);
    Object.defineProperty(owner, member, { get: () => answer(`${name}.${member}`, () => known), set(next) { known = next; }, enumerable, configurable: true });
  }
  for (let kind = Object.getPrototypeOf(owner) as object | null; isOwnKind(kind); kind = Object.getPrototypeOf(kind) as object | null)
    for (const [member, { value, get, set }] of Object.entries(Object.getOwnPropertyDescriptors(kind))) {
      if (member in own || before.has(member) || leaves.test(member) || !(get || typeof value === 'function')) continue;
      const question = `${name}.${member}`;
      before.set(member, own[member]);
      const run = value as (...values: unknown[]) => unknown;
      const heard = (...values: unknown[]): unknown => answer(question, () => run.apply(owner, values), values);
      Object.defineProperty(owner, member, {
        configurable: true,
        ...(get
          ? { get: () => answer(question, () => get.call(owner) as unknown), set: set && ((next: unknown) => set.call(owner, next)) }
          : {
              get: () => heard,
              // Whoever puts another one there for a while takes it away again.
              set: (next: unknown) => void Object.defineProperty(owner, member, { value: next, writable: true, enumerable: true, configurable: true }),
            }),
      });
    }
  return () => {
    for (const [member] of before) {
      const isValue = member in own;
      const value = isValue ? (Reflect.get(owner, member) as unknown) : undefined;
      Reflect.deleteProperty(owner, member);
      if (isValue) Object.defineProperty(owner, member, own[member].get ? own[member] : { ...own[member], value });
    }
  };
}

const isOne = (value: unknown): value is object => typeof value === 'object' && value !== null && isOwnKind(Object.getPrototypeOf(value) as object);

/** Hears all questions to features and logics while this runs. */
export function hearing(run: () => void): void {
  const all = new Map<object, string>([[stage, 'stage']]);
  const add = (one: unknown, name: string): void => void (isOne(one) && !all.has(one) && Object.isExtensible(one) && all.set(one, name));
  for (const [name, logic] of Object.entries(Logics)) add(logic, name);
  for (const [name, { module }] of openFeatures() as [string, { module: object }][]) {
    add(module, name);
    for (const [part, one] of Object.entries(module)) add(one, `${name}.${part}`);
  }
  const ends = [...all].map(([one, name]) => hear(one, name));
  // What clocks ask is no matter of the screen that is open just then.
  const clocks = TimerManager.prototype as unknown as { timerPass(...given: unknown[]): void };
  const { timerPass } = clocks;
  clocks.timerPass = function (...given) {
    isByClock = true;
    try {
      timerPass.apply(this, given);
    } finally {
      isByClock = false;
    }
  };
  run();
  clocks.timerPass = timerPass;
  for (const end of ends) end();
}

/** What is asked meanwhile, beside what comes of it. */
export function questionsIn<T>(run: () => T): [result: T, questions: string[]] {
  asked.clear();
  isHeard = true;
  try {
    return [run(), [...asked].flatMap(([question, [first, last]]) => (first === last ? question : [question, `${question}(${last})`]))];
  } finally {
    isHeard = false;
  }
}

/** In all that is done meanwhile, questions of a feature to itself count, too. */
export function deeply<T>(run: () => T): T {
  isDeep = true;
  try {
    return run();
  } finally {
    isDeep = false;
  }
}

/** This question gets the other answer meanwhile, with "(5)" behind it where it is about 5. */
export function otherwise<T>(question: string, run: () => T): T {
  turned = question;
  try {
    return run();
  } finally {
    turned = '';
  }
}
