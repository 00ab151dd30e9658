// Runs in each test process before all else: where others wait, it lets them go first. The one process that translates for all
// does not: each test waits for it.
import { constants, setPriority } from 'node:os';

if (process.env.GIVE_WAY) setPriority(constants.priority.PRIORITY_LOW);
