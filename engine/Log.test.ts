/*
 * Feeds lines through the replaced `console.log`, presses the panel's buttons by label and reads
 * back its text and scroll bar. The console's own functions are put back after each run, and
 * `printed` collects what the log passes on.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Button } from './Button';
import { frames } from './frames';
import { Log } from './Log';
import type { ScrollPanel } from './ScrollPanel';
import { stage } from './Stage';
import type { Text } from './Text';

const printed: unknown[] = [];
const own = { ...console };

beforeEach(() => {
  // Must come before `enable`, which binds the `console.log` it finds: this recorder then receives
  // the raw values.
  Object.assign(console, { log: (...values: unknown[]) => void printed.push(...values) });
  Log.enable();
  Log.toggle();
});
afterEach(() => {
  Object.assign(console, own);
  stage.removeChildren();
  vi.restoreAllMocks();
});

const panel = (): ScrollPanel => Log.panel!.getChildAt(0) as ScrollPanel;
const shown = (): string[] => (panel().getChildAt(0) as Text).text.trimEnd().split('\n');
const press = (label: string): void => void (Log.panel!.children as Button[]).find((button) => button.label === label)!.event('click');

test('the panel keeps the last hundred lines of the console, the newest in sight', () => {
  // One line more than fits: the first drops out, leaving 2 to 101.
  for (let i = 1; i <= 101; i++) console.log('line', i);
  frames.step(16);
  expect([shown().length, shown()[0], shown().at(-1)]).toEqual([100, '[log] line,2', '[log] line,101']);
  expect(panel().vScrollBar?.value).toBe(panel().vScrollBar?.max);
  expect(panel().vScrollBar?.max).toBeGreaterThan(0);

  press('pasue');
  console.log('later');
  expect(shown().at(-1)).toBe('[log] line,101');
  press('pasue');
  console.log('now');
  expect(shown().slice(-2)).toEqual(['[log] later', '[log] now']);

  // Off the stage the panel takes no more lines, while printing goes on.
  press('close');
  console.log('unseen');
  expect([Log.panel!.text.includes('unseen'), printed.at(-1)]).toEqual([false, 'unseen']);
});
