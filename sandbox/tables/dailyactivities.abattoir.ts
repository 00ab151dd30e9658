/*
 * Schedules one half-hour event; without `days`, it runs every day.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { hours } from './dailyactivities';

export const rows = hours([[16, 'Bãi Tỉnh Mộng', '16:00:00-16:30:00', GameFunNumber.ABATTOIR, 'tsc', 'arena', 'red']]);
