import { vi } from 'vitest';
import { tellAmounts } from './testAmounts';
import { listMidway } from './testMidway';
import { samples } from './testStates';

/**
 * From which amounts on each screen says something else, and its buttons ask for something else, stands in `amounts.txt`: whoever asks for one more or
 * one less sees it there. `npx vitest run sandbox/amounts -u` writes the list anew.
 */

/** Where views stand on the main screen nobody sees here. */
vi.mock('#game/mainscreen/screenPlan', () => ({ standAs() {}, arrangeSoon() {}, arrangeScreen() {} }));

listMidway('amounts.txt', 'each screen turns at the amounts that it names', (play) => tellAmounts(play, samples));
