import { pass } from '#engine/testTime';
import type { View } from '#engine/View';
import { askFreely, deedsOn, endWaiting, quietly, type Sample, type Screen, show, stands } from './testPresses';
import { close, differenceOf, openEarlier, saidBy, standStill } from './testSays';

/*
 * A screen that stands open asks for the same as one that is opened now: nothing that it has looked up as it opened may be left in its buttons.
 */

const MOST_ALIKE = 3;
/** So much later nothing rests any more. */
const RESTED_MS = 11_000;

/** What each button asks for; of a list the first ones. */
function asksOn(view: View): Map<string, string> {
  const found = new Map<string, string>();
  for (const { path, node } of deedsOn(view)) {
    if (!stands(view) || [...path.matchAll(/\[(\d+)/g)].some(([, place]) => Number(place) >= MOST_ALIKE)) continue;
    endWaiting();
    found.set(path, askFreely(node).join(' | '));
  }
  quietly(() => pass(RESTED_MS, RESTED_MS));
  return found;
}

/** What buttons ask for where their screen was open before a state came about, and would not though a new one says the same. */
export function pressedEarlier(Screen: Screen, sample: Sample, begin: () => unknown): string[] {
  let [said, asked]: [readonly string[], ReadonlyMap<string, string>] = [[], new Map()];
  openEarlier(Screen, sample, begin, (view) => { [said, asked] = [[...saidBy(view)], asksOn(view)]; });
  if (![...asked.values()].some(Boolean)) return [];
  standStill();
  const view = show(new Screen(), begin);
  const now = differenceOf([...saidBy(view)], said) ? asked : asksOn(view);
  close(Screen);
  return [...asked].flatMap(([path, what]) => {
    const other = now.get(path) ?? what;
    // The same payment rests for long.
    const rests = (!what || !other) && /^pays /.test(what + other);
    return what === other || rests ? [] : `${path}: ${what || 'nothing'}`;
  });
}
