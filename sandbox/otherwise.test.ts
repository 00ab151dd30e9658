import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import type { EventPlay } from './testEvents';
import { MainIcons } from './testIcons';
import { startMidway } from './testMidway';
import { countsBy, meansOwnServer } from './testPlay';
import { tellOtherwise } from './testSays';
import { samples } from './testStates';

/**
 * What a screen asks the game by yes or no gets the other answer: `otherwise.txt` tells what it says then that it does not say else.
 * `npx vitest run sandbox/otherwise -u` writes the list anew.
 */

/** Where views stand on the main screen nobody sees here. */
vi.mock('#game/mainscreen/screenPlan', () => ({ standAs() {}, arrangeSoon() {}, arrangeScreen() {} }));

let play: EventPlay;
let told: string[];

meansOwnServer();
countsBy();

beforeAll(async () => {
  play = await startMidway();
  MainIcons.all = play.icons;
  told = await tellOtherwise(play, samples);
});
afterAll(() => play.stop());

test('each screen goes by what it asks the game as it is meant to', async () => {
  await expect(`${told.join('\n')}\n`).toMatchFileSnapshot('otherwise.txt');
});
