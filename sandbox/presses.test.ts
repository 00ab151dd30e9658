import { vi } from 'vitest';
import type * as modes from '#game/module/askMode';
import type * as net from '#game/net/once';
import type * as costs from '#game/shop/costs';
import { pressedEarlier } from './testEarlier';
import { listMidway } from './testMidway';
import { isAllowed, noteOnce, noteSilenced, PLENTY, pressEverything } from './testPresses';
import { watchDrawings } from './testSays';
import { shownByPresses } from './testShown';
import { samples } from './testStates';

/**
 * What every button of the game asks for stands in `presses.txt`, with the numbers beside it: whoever changes one sees there whether he meant it.
 * `npx vitest run sandbox/presses -u` writes the list anew.
 */

vi.mock('#game/shop/costs', async (original) => {
  const known = await original<typeof costs>();
  return {
    ...known,
    can: (refusal: costs.Refusal, tells?: boolean) => isAllowed() || known.can(refusal, tells),
    heldAmount: (kind: number) => (isAllowed() && kind !== known.JADE ? PLENTY : known.heldAmount(kind)),
    shortOf: (...asked: Parameters<typeof known.shortOf>) => (isAllowed() ? undefined : known.shortOf(...asked)),
  };
});

/** Where views stand on the main screen nobody sees here. */
vi.mock('#game/mainscreen/screenPlan', () => ({ standAs() {}, arrangeSoon() {}, arrangeScreen() {} }));

vi.mock('#game/module/askMode', async (original) => ({
  ...(await original<typeof modes>()),
  dontAskAgain: (...asked: Parameters<typeof modes.dontAskAgain>) => noteSilenced(...asked),
}));

vi.mock('#game/net/once', async (original) => {
  const known = await original<typeof net>();
  return {
    ...known,
    once: (...asked: Parameters<typeof known.once>) => noteOnce(asked[0], () => known.once(...asked), [asked[1] && `one at a time: ${asked[1]}`]),
    choose: (...asked: Parameters<typeof known.choose>) =>
      noteOnce(asked[0], () => known.choose(...asked), [`takes ${asked[1]?.join(' ') ?? 'what comes'}`, asked[2] && `one at a time: ${asked[2]}`]),
  };
});

listMidway('presses.txt', 'each press asks for what stands beside it', (play) => {
  watchDrawings();
  return pressEverything(samples, (id) => Boolean(play.host.world.file.withId(id)), shownByPresses, pressedEarlier);
});
