import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import type * as costs from '#game/shop/costs';
import type { EventPlay } from './testEvents';
import { startMidway } from './testMidway';
import { countsBy, meansOwnServer } from './testPlay';
import { begin, isAllowed, PLENTY } from './testPresses';
import { hearAll, tellRests } from './testRests';
import { samples } from './testStates';

/**
 * Which buttons rest by themselves, and for how long, stands in `rests.txt`: who presses again so soon neither pays nor asks twice.
 * `npx vitest run sandbox/rests -u` writes the list anew.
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

let play: EventPlay;
let told: string[];

meansOwnServer();
countsBy();

beforeAll(async () => {
  hearAll();
  play = await startMidway();
  await begin((id) => Boolean(play.host.world.file.withId(id)));
  told = tellRests(samples);
});
afterAll(() => play.stop());

test('each button rests as long as it is meant to', async () => {
  await expect(`${told.join('\n')}\n`).toMatchFileSnapshot('rests.txt');
});
