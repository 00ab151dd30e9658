import type { FlightEvent } from '#modules/flysword/flight';
import { flightEvents, swordItems } from '../swords';
import type { Rows } from './Tables';

/** What happens in the air. */
export const rows: Rows<FlightEvent> = Object.fromEntries(flightEvents.map(({ type, name, desc, link = '' }, i) => [i + 1, {
  id: i + 1, eventtype: type, eventname: name, eventdesc: desc, linkid: link, eventreward: `${swordItems.own}*${2 * type + i},${swordItems.star}*${4 * type + i},${swordItems.skill}*${type}`,
}]));
