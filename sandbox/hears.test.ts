import { afterAll, beforeAll, test, vi } from 'vitest';
import type * as costs from '#game/shop/costs';
import type { EventPlay } from './testEvents';
import { tellHears } from './testHears';
import { startMidway } from './testMidway';
import { countsBy, meansOwnServer } from './testPlay';
import { begin, isAllowed, PLENTY } from './testPresses';
import { hearAll, tellRests, tellWaiting } from './testRests';
import { expectList, samples } from './testStates';

/**
 * What every screen draws anew when news comes stands in `hears.txt`; which buttons rest by themselves, and for how long, in `rests.txt`.
 * `npx vitest run sandbox/hears -u` writes both lists anew.
 */

vi.mock('#game/shop/costs', async (original) => {
  const known = await original<typeof costs>();
  return {
    ...known,
    can: (...asked: Parameters<typeof known.can>) => isAllowed() || known.can(...asked),
    heldAmount: (kind: number) => (isAllowed() && kind !== known.JADE ? PLENTY : known.heldAmount(kind)),
    shortOf: (...asked: Parameters<typeof known.shortOf>) => (isAllowed() ? undefined : known.shortOf(...asked)),
  };
});

/** Where views stand on the main screen nobody sees here. */
vi.mock('#game/mainscreen/screenPlan', () => ({ standAs() {}, arrangeSoon() {}, arrangeScreen() {} }));

/** Both lists are made before the first test, on busy machines, too. */
const PATIENCE_MS = 15 * 60_000;

let play: EventPlay;
let heard: string[];
let rests: string[];

meansOwnServer();
countsBy();

beforeAll(async () => {
  // No figure comes here: what fails is told without that.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  hearAll();
  play = await startMidway();
  await begin((id) => Boolean(play.host.world.file.withId(id)));
  heard = await tellHears(samples);
  rests = [...tellRests(samples), ...(await tellWaiting(samples, play))];
}, PATIENCE_MS);
afterAll(() => play.stop());

test('each screen does what it is meant to when news comes', () => expectList(heard, 'hears.txt'));

test('each button rests as long as it is meant to', () => expectList(rests, 'rests.txt'));
