import { vi } from 'vitest';
import { listMidway } from './testMidway';
import { tellScreens } from './testSays';
import { samples } from './testStates';

/**
 * What every screen says stands in `says.txt`: of a role in mid-growth, of other pages and things that he chooses, on event maps, and after answers in
 * which no two numbers are alike. Whoever changes a line sees there whether he meant it. `npx vitest run sandbox/says -u` writes the list anew.
 */

/** Where views stand on the main screen nobody sees here. */
vi.mock('#game/mainscreen/screenPlan', () => ({ standAs() {}, arrangeSoon() {}, arrangeScreen() {} }));

listMidway('says.txt', 'each screen says what it is meant to say', (play) => tellScreens(play, samples));
