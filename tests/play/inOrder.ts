import { test as single } from 'vitest';
import { testPatienceMs } from '../../tools/testPatience';

type Run = () => unknown;
const steps: Run[] = [];
const hooks: Run[] = [];
/** What came of those that have run: always the first ones. */
const ran: Promise<unknown>[] = [];

async function begin(step: Run): Promise<void> {
  for (const hook of hooks) await hook();
  await step();
}

/** Adds a step; gives what runs all that has not run yet up to it. What fails on the way fails under its own name. */
function add(step: Run): () => Promise<void> {
  const place = steps.push(step) - 1;
  return async () => {
    while (ran.length <= place) await ran[ran.push(begin(steps[ran.length])) - 1].catch(() => undefined);
    await ran[place];
  };
}

interface Tests {
  (name: string, run: Run, timeoutMs?: number): void;
  each: typeof single.each;
}

const patience = (timeoutMs = testPatienceMs): number => steps.length * testPatienceMs + timeoutMs;

function each(rows: readonly unknown[]) {
  return (name: string, run: (...values: unknown[]) => unknown, timeoutMs?: number): void => {
    const cases = rows.map((row) => {
      const values = Array.isArray(row) ? (row as unknown[]) : [row];
      return [...values, add(() => run(...values))];
    });
    single.each(cases)(name, async (...values) => void await (values.at(-1) as Run)(), patience(timeoutMs));
  };
}

/**
 * In place of vitest's, for a file whose tests follow one player, each from where the last one has left him: whichever of them runs, alone or in
 * any order, those before it have run, once.
 */
export const test = Object.assign((name: string, run: Run, timeoutMs?: number): void => single(name, add(run), patience(timeoutMs)), { each }) as Tests;

/** Runs before each of them. */
export const beforeEach = (hook: Run): void => void hooks.push(hook);
