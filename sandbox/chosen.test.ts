import { vi } from 'vitest';
import { tellChosen } from './testChosen';
import { listMidway } from './testMidway';
import { samples } from './testStates';

/**
 * What the player has chosen on each screen, and what takes that from him, stands in `chosen.txt`.
 * `npx vitest run sandbox/chosen -u` writes the list anew.
 */

/** Where views stand on the main screen nobody sees here. */
vi.mock('#game/mainscreen/screenPlan', () => ({ standAs() {}, arrangeSoon() {}, arrangeScreen() {} }));

listMidway('chosen.txt', 'what he has chosen stays until he chooses otherwise', (play) => tellChosen(play, samples));
