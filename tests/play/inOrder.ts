import { test as single } from 'vitest';
import { testPatienceMs } from '../../tools/testPatience';

type Step = () => Promise<unknown>;
const steps: Step[] = [];
const hooks: (() => unknown)[] = [];

/** Runs what has not run yet of all that stands before it, then itself. What fails there fails under its own name. */
function after(earlier: readonly Step[], run: () => unknown): () => Promise<void> {
  let ran: Promise<unknown> | undefined;
  const own = (): Promise<unknown> => (ran ??= (async () => {
    for (const hook of hooks) await hook();
    await run();
  })());
  steps.push(own);
  return async () => {
    for (const step of earlier) await step().catch(() => undefined);
    await own();
  };
}

interface Tests {
  (name: string, run: () => unknown, timeoutMs?: number): void;
  each: typeof single.each;
}

const patience = (timeoutMs = testPatienceMs): number => steps.length * testPatienceMs + timeoutMs;

function each(rows: readonly unknown[]) {
  return (name: string, run: (...values: unknown[]) => unknown, timeoutMs?: number): void => {
    const cases = rows.map((row) => {
      const values = Array.isArray(row) ? (row as unknown[]) : [row];
      return [...values, after([...steps], () => run(...values))];
    });
    single.each(cases)(name, async (...values) => void await (values.at(-1) as Step)(), patience(timeoutMs));
  };
}

/**
 * In place of vitest's, for a file whose tests follow one player, each from where the last one has left him: whichever of them runs, alone or in
 * any order, those before it have run, once.
 */
export const test = Object.assign(
  (name: string, run: () => unknown, timeoutMs?: number): void => single(name, after([...steps], run), patience(timeoutMs)),
  { each },
) as Tests;

/** Runs before each of them. */
export const beforeEach = (hook: () => unknown): void => void hooks.push(hook);
