import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import type { EventPlay } from './testEvents';
import { MainIcons } from './testIcons';
import { startMidway } from './testMidway';
import { countsBy, meansOwnServer } from './testPlay';
import { tellScreens } from './testSays';
import { samples } from './testStates';

/**
 * What every screen says stands in `says.txt`: of a role in mid-growth, of other pages and things that he chooses, on event maps, and after answers in
 * which no two numbers are alike. Whoever changes a line sees there whether he meant it. `npx vitest run sandbox/says -u` writes the list anew.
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
  told = await tellScreens(play, samples);
});
afterAll(() => play.stop());

test('each screen says what it is meant to say', async () => {
  await expect(`${told.join('\n')}\n`).toMatchFileSnapshot('says.txt');
});
