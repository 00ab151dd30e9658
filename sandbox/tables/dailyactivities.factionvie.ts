/*
 * Schedules the same evening contest as two rows, 18 and 19, which differ in nothing but id and
 * days, so each follows its own calendar.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { type Event, hours } from './dailyactivities';

const contest = (id: number, days: Event[8]): Event => [id, 'Tranh Lãnh Địa', '20:00:00-20:30:00', GameFunNumber.FACTIONVIE, 'ldvie', 'temple-gate', 'gold', 1, days];

/** On the server's third day, then on Mondays. */
export const rows = hours([contest(18, { serverdays: '3' }), contest(19, { serverdays: '4-', weekdays: '1' })]);
