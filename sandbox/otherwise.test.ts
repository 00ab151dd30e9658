import { vi } from 'vitest';
import { listMidway } from './testMidway';
import { tellOtherwise } from './testSays';
import { samples } from './testStates';

/**
 * What a screen asks the game by yes or no gets the other answer: `otherwise.txt` tells what it says then that it does not say else,
 * and what when tables have more columns filled than ours.
 * `npx vitest run sandbox/otherwise -u` writes the list anew.
 */

/** Where views stand on the main screen nobody sees here. */
vi.mock('#game/mainscreen/screenPlan', () => ({ standAs() {}, arrangeSoon() {}, arrangeScreen() {} }));

/** Which columns the game knows. */
vi.mock('#game/data/table', async (original) => (await import('./testColumns')).watchTables(await original<{ table: unknown }>()));

listMidway('otherwise.txt', 'each screen goes by what it asks the game as it is meant to', (play) => tellOtherwise(play, samples));
