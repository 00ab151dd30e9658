import { fifthSleeper } from './fifthSleeperWords';
import { fourthSleeper } from './fourthSleeperWords';
import { secondSleeper } from './secondSleeperWords';
import type { Told } from './task';
import { thirdSleeper } from './thirdSleeperWords';

/** What leads on from level 61, in order: each sleeper's tasks wait for those of the one before. */
export const sleeperTasks: readonly Told[] = [...secondSleeper, ...thirdSleeper, ...fourthSleeper, ...fifthSleeper];
